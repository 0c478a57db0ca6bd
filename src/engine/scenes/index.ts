export { create, type StagedScene } from './create.ts';
export { definitions, type SceneDefinition, type SceneKey } from './definitions.ts';

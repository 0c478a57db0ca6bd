export { vestirBola } from './ball.ts';
export { carregarGlb, type ModelSource } from './loading.ts';
export { ModelAthletes } from './modelAthletes.ts';

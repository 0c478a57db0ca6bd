/** Shows an athlete in one way everywhere. */
export { ATTR_LABEL } from './attributes.ts';
export { ficha, partida } from './ficha.ts';
export { fmt } from './fmt.ts';
export { faceUrl, newShirt, portrait, setFaces } from './portrait.ts';

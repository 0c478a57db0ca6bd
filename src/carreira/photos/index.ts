import { fillWith } from './fill.ts';
import { photoStore } from './photoStore.ts';

/* The photos on this device. Taken whole, this is what screens know as CarreiraFotos. */
export const { putAll, get } = photoStore();
export const fill = (screen: ParentNode | null | undefined): void => fillWith(get, screen);

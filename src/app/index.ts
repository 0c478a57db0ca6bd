import { publish } from '#common';
import { load } from './loader.ts';
import { playSplash } from './splash.ts';

publish('Pelmora', playSplash());
void load(document.getElementById('shell') as HTMLElement);

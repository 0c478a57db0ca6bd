import { publish } from '#common';
import { load } from './loader.ts';
import { playSplash } from './splash.ts';

// A mouse that moves while it clicks would carry a picture off, and the click be lost.
addEventListener('dragstart', (event) => event.preventDefault());
publish('Pelmora', playSplash());
void load(document.getElementById('shell') as HTMLElement);

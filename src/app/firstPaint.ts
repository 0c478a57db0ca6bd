import { markDevice, markFontScale } from '#common';
import { noticeLostStart } from './lostStart.ts';

markDevice();
markFontScale();
noticeLostStart();

import { markDevice, markFontScale } from '#common';

markDevice();
markFontScale();

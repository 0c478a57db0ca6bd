import { markDevice } from '#common';

markDevice();

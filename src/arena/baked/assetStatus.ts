import * as v from 'valibot';
import { HALL_FILES } from '../assetContract.ts';
import { readJson } from './readJson.ts';

const assetStatus = v.object({
  /** The hall is there and may be shown. */
  ready: v.boolean(),
  /** Its model, lamps and lightmaps, as seen from the page. */
  url: v.string(),
  fixturesUrl: v.string(),
  lightmaps: v.string(),
});

/** Where the modelled hall lies, beside the page. */
export const readAssetStatus = () =>
  readJson(new URL(HALL_FILES.status, document.baseURI), assetStatus);

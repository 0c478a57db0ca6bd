/*
 * A row of frames of a staged play, of a ceremony, or of an event of a match, as one picture:
 * npm run frames -- duel --from 0.2 --to 1 --at defender
 * npm run frames -- keeper-dive --where altura=high --seed 3 --from=-0.3
 * npm run frames -- card-ceremony --to 7 --pin none --size 844x390 --columns 2
 * npm run frames -- goal --screen --mode play --from=-1 --to 9 --size 844x390 --columns 4
 */
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import sharp from 'sharp';
import type { CameraMode } from '#arena';
import { launchBrowser } from '../testing/browser.ts';
import { caller } from '../testing/caller.ts';
import { serve } from '../testing/site.ts';
import type * as camera from './film.page.ts';
import { filmScreen } from './screen.ts';

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: {
    /** Seconds, of the play or from the event on. */
    from: { type: 'string', default: '0' },
    to: { type: 'string', default: '1' },
    count: { type: 'string', default: '12' },
    /** actor, defender, mate, gk, ball or pitch, which is its middle; an event has no other athletes. */
    at: { type: 'string', default: 'actor' },
    /** Eye, target, field of view: metres from `at`, X to the right, Y up, Z to the near side. "none": the game's own. */
    pin: { type: 'string', default: '2.5,1.4,3.5,0,0.9,0,35' },
    where: { type: 'string', multiple: true, default: [] },
    skip: { type: 'string', default: '0' },
    seed: { type: 'string', default: '42' },
    /** Two clubs, like KIV,QVM. */
    pair: { type: 'string' },
    size: { type: 'string', default: '320x320' },
    /** An event on the game's whole screen, and how that match is played: watch, coach or play. */
    screen: { type: 'boolean', default: false },
    mode: { type: 'string', default: 'watch' },
    /** tv, action, detail or tactical; on a phone. */
    camera: { type: 'string' },
    touch: { type: 'boolean', default: false },
    columns: { type: 'string', default: '6' },
    out: { type: 'string', default: join(tmpdir(), 'frames.png') },
  },
});

const [width = 0, height = 0] = values.size.split('x').map(Number);
const take: camera.Take = {
  subject: positionals[0] ?? 'shot',
  where: Object.fromEntries(values.where.map((condition) => condition.split('='))),
  skip: Number(values.skip),
  seed: Number(values.seed),
  pair: values.pair?.split(',') ?? null,
  from: Number(values.from),
  to: Number(values.to),
  count: Number(values.count),
  pin: values.pin === 'none' ? null : values.pin.split(',').map(Number),
  at: values.at as camera.Take['at'],
  width,
  height,
};

async function film(): Promise<camera.Frame[]> {
  const { site, close } = await serve();
  const browser = await launchBrowser();
  try {
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
    page.on('pageerror', (error) => console.error(error));
    const inPage = caller<typeof camera>(new URL('film.page.ts', import.meta.url));
    return await inPage(page, site, 'film', take);
  } finally {
    await browser.close();
    await close();
  }
}

const label = (time: number): Buffer =>
  Buffer.from(`<svg width="80" height="20"><rect width="80" height="20" fill="#000a"/>
    <text x="6" y="15" font-family="sans-serif" font-size="13" fill="#fff">${time.toFixed(3)} s</text></svg>`);

function sheet(frames: readonly camera.Frame[]): Promise<unknown> {
  const columns = Math.min(Number(values.columns), frames.length);
  const rows = Math.ceil(frames.length / columns);
  const pieces = frames.flatMap(({ time, image }, i) => {
    const place = { left: (i % columns) * width, top: Math.floor(i / columns) * height };
    const picture = Buffer.from(image.slice(image.indexOf(',') + 1), 'base64');
    return [picture, label(time)].map((input) => ({ input, ...place }));
  });
  const size = { width: columns * width, height: rows * height };
  return sharp({ create: { ...size, channels: 3, background: '#000' } })
    .composite(pieces)
    .png()
    .toFile(values.out);
}

const { screen, touch, mode } = values;
const cameraMode = (values.camera ?? null) as CameraMode | null;
await sheet(await (screen ? filmScreen({ ...take, mode, camera: cameraMode, touch }) : film()));
console.log(values.out);

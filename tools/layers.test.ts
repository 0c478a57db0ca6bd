/*
 * Reads the sources under src/ as plain text and holds them to three rules: the order of the
 * folders, index files free of stylesheets, and keyframe names used only once. For the first,
 * importsOf tells public faces from direct paths and levelOf ranks the two folders. Offenders are
 * gathered in a list that must be empty, so a failure names them.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { relative, resolve } from 'node:path';
import { expect, test } from 'vitest';

/** The folders of `src/` from top to bottom, and what their tests share; those on one line may import each other. */
const LAYERS = [
  ['app', 'scenes'],
  ['careerScreens'],
  ['shell'],
  ['match'],
  ['arena', 'audio', 'broadcast'],
  ['carreira'],
  ['competition'],
  ['engine'],
  ['clubs'],
  ['common'],
  ['testing'],
];
/**
 * 0 is the top, and larger numbers lie deeper. A folder missing from LAYERS gives -1, so a listed
 * folder that imports it is refused.
 */
const levelOf = (folder: string) => LAYERS.findIndex((layer) => layer.includes(folder));
/** The only other face of a folder: how everything looks. */
const LOOK = 'look';

/**
 * Packages and node: modules begin with neither # nor a dot and so pass by; matchAll needs the g
 * flag.
 */
const IMPORT = /(?:from|import)\s*\(?\s*'([#.][^']*)'/g;
const source = resolve('src');

function* importsOf(file: string): Generator<{ from: string; to: string; direct: boolean }> {
  const from = file.split('/')[0]!;
  for (const [, target = ''] of readFileSync(resolve(source, file), 'utf8').matchAll(IMPORT)) {
    const face = target.startsWith('#');
    const path = face ? target.slice(1) : relative(source, resolve(source, file, '..', target));
    const to = path === LOOK ? 'common' : path.split('/')[0]!;
    // What a folder's tests are built with, those of folders above it may use.
    const direct = !face && !path.endsWith('.fixture.ts');
    if (to !== from) yield { from, to, direct };
  }
}

test('folders import downwards only, and each other by their public faces', () => {
  const refused = [];
  const files = readdirSync(source, { recursive: true, encoding: 'utf8' });
  for (const file of files.filter((name) => name.endsWith('.ts'))) {
    for (const { from, to, direct } of importsOf(file)) {
      // engine (7) importing '#match' (3) is refused, as 3 < 7; match importing '#engine' is fine,
      // and so are equals such as arena and audio.
      if (direct || levelOf(to) < levelOf(from)) refused.push(`${file} imports ${to}`);
    }
  }
  expect(refused).toEqual([]);
});

test('no public face brings styles: a build leaves out files that only hand on', () => {
  const files = readdirSync(source, { recursive: true, encoding: 'utf8' });
  const faces = files.filter((name) => /(^|\/)index\.ts$/.test(name));
  const styled = faces.filter((name) => /\.css'/.test(readFileSync(resolve(source, name), 'utf8')));
  expect(styled).toEqual([]);
});

test('animations have names of their own: the whole game shares them', () => {
  const files = readdirSync(source, { recursive: true, encoding: 'utf8' });
  const names = files
    .filter((name) => name.endsWith('.css'))
    .flatMap((name) => [
      ...readFileSync(resolve(source, name), 'utf8').matchAll(/@keyframes (\S+)/g),
    ])
    .map(([, name]) => name);
  // indexOf finds the first of equal names, so only the repeats remain.
  expect(names.filter((name, i) => names.indexOf(name) !== i)).toEqual([]);
});

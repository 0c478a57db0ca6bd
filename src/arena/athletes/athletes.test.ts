import { Vector3 } from 'three';
import { beforeAll, expect, test } from 'vitest';
import { type MatchView, NimbraEngine } from '#engine';
import { testTeam } from '../../engine/match.fixture.ts';
import { Company, openTemplate } from './athletes.fixture.ts';
import type { Template } from './cast.ts';

const FRAME = 1 / 60;
let template: Template;
/** A second of play, and half a second in which a keeper dives. */
let play: MatchView[];
let dive: MatchView[];

beforeAll(async () => {
  template = await openTemplate();
  const match = new NimbraEngine([testTeam('AZU'), testTeam('RUB')], { rate: 10, seed: 5 });
  const views = (count: number) =>
    Array.from({ length: count }, () => {
      match.step();
      match.step();
      return match.getView();
    });
  while (match.clock < 320 || match.stage !== 'live') match.step();
  play = views(60);
  while (!match.getView().players.some(({ gkMove }) => gkMove?.kind === 'dive')) match.step();
  dive = views(30);
});

/** Where every joint of everybody is, in millimetres. */
function poses(company: Company): number[] {
  const place = new Vector3();
  return [...company.actors.values()].flatMap(({ rig, nodes }) => {
    rig.group.updateMatrixWorld(true);
    return [...nodes.values()].flatMap((node) =>
      node
        .getWorldPosition(place)
        .toArray()
        .map((value) => Math.round(1000 * value)),
    );
  });
}

function watch(company: Company, views: MatchView[]): number[] {
  for (const view of views) company.play({ view, dt: FRAME, events: [] });
  return poses(company);
}

test('what corrects a pose does not pile up while its clips hold still', () => {
  const company = new Company(template);
  watch(company, play);
  for (const { mixer } of company.actors.values()) mixer.timeScale = 0;
  const view = { ...play.at(-1)! };
  const hold = (frames: number) => {
    for (let i = 0; i < frames; i++) {
      view.elapsed += FRAME;
      company.play({ view, dt: FRAME, events: [] });
    }
    return poses(company);
  };
  expect(hold(300)).toEqual(hold(60));
});

test('after a reset nobody remembers the match before', () => {
  const company = new Company(template);
  const first = watch(company, play);
  watch(company, dive);
  company.reset();
  expect(watch(company, play)).toEqual(first);
});

test('a frame drawn again changes nobody, though the arena has turned him meanwhile', () => {
  const company = new Company(template);
  const before = watch(company, play);
  for (const { rig } of company.actors.values()) rig.group.rotation.y += 1;
  company.play({ view: play.at(-1)!, dt: 0, events: [] });
  expect(poses(company)).toEqual(before);
});

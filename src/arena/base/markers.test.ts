import { Group } from 'three';
import { expect, test } from 'vitest';
import type { MatchView } from '#engine';
import { Markers } from './markers.ts';
import { ArenaScene } from './scene.ts';

test('the aim of the person’s penalty is seen, but not in its replay', () => {
  const scene = new ArenaScene(1);
  const markers = new Markers(scene);
  const aim = scene.children.find((part) => part instanceof Group)!;
  const setPiece = { kind: 'penalty', manual: true, attackingTeam: 0, kicked: false, aim: 1.5 };
  const view = { stage: 'setpiece-live', setPiece, userTeam: 0, dir: [1, -1], players: [] };
  for (const replay of [false, true]) {
    markers.update({ ...view, elapsed: 1 } as unknown as MatchView, replay);
    expect(aim.visible).toBe(!replay);
  }
});

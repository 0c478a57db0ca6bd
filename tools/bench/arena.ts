import { type CanvasTexture, MeshStandardMaterial, Texture } from 'three';
import { kitSetFor } from '#clubs';
import { NimbraEngine } from '#engine';
import { Company, openTemplate } from '../../src/arena/athletes/athletes.fixture.ts';
import { animate, moveTo } from '../../src/arena/base/athlete/move.ts';
import type { Wardrobe } from '../../src/arena/base/athlete/outfit.ts';
import { buildPlayer } from '../../src/arena/base/athlete/rig.ts';
import { CELLS } from '../../src/arena/base/athlete/sheet.ts';
import { ArenaScene } from '../../src/arena/base/scene.ts';
import { testTeam } from '../../src/engine/match.fixture.ts';
import type { Benchmark } from './main.ts';

/** Two seconds of play, seven a side. */
const match = new NimbraEngine([testTeam('AZU'), testTeam('RUB')], { rate: 10, seed: 1 });
while (match.clock < 400) match.step();
const views = Array.from({ length: 120 }, () => {
  match.step();
  match.step();
  return match.getView();
});

// Figures as they are, but undressed: there is nothing to paint on here.
const scene = new ArenaScene(1);
scene.texture = () => new Texture() as CanvasTexture;
const cloth = new MeshStandardMaterial();
const wardrobe = { material: () => cloth, number: () => CELLS.plain } as unknown as Wardrobe;
const kits = kitSetFor('KIV', 'home');
const rigs = new Map(
  views[0]!.players.map((p, i) => [p.id, buildPlayer(scene, p, i, wardrobe, kits)]),
);

const company = new Company(await openTemplate());

let frame = 0;

export const benchmarks: Benchmark[] = [
  {
    name: 'athletes',
    measures: 'a frame of fourteen athletes: placed, turned, moved, and every joint bent',
    run: () => {
      const view = views[frame++ % views.length]!;
      for (const player of view.players) {
        if (!player.active) continue;
        const rig = rigs.get(player.id)!;
        moveTo(rig, player, 1 / 60);
        animate(rig, player, view, 1 / 60, false);
        rig.group.updateMatrixWorld(true);
        rig.pose.skeleton.update();
      }
    },
  },
  {
    name: 'skinned athletes',
    measures: 'a frame of fourteen athletes: clips mixed, and feet, hands and faces put right',
    run: () => {
      const view = views[frame++ % views.length]!;
      company.play({ view, dt: 1 / 60, events: [] });
    },
  },
];

import { html, type TemplateResult } from 'lit-html';
import type { Position } from '#clubs';
import { portrait } from '../athleteCard/index.ts';
import * as TacticsBoard from '../plan/tacticsBoard.ts';
import type { Panel } from './panel.ts';

/** Those on the pitch, where the plan has them now. */
function boardPlayers({ view, services }: Panel): TacticsBoard.BoardPlayer[] {
  const { coach, players, teams } = view;
  return players
    .filter(({ team, active, president }) => team === 0 && active && !president)
    .map(({ id, name, number, pos, keeper }) => {
      const plan = coach[0].plan[id];
      return {
        key: id,
        name,
        portrait: portrait(services.roster(0, name) ?? { nome: name }, teams[0].abbr),
        number,
        pos: pos as Position,
        gk: keeper,
        zones: {
          withBall: plan?.with ?? undefined,
          withoutBall: plan?.without ?? undefined,
        },
        instr: plan?.instr ?? null,
      };
    });
}

export function boardTab(panel: Panel): TemplateResult {
  const { choices, services, choose, send } = panel;
  const players = boardPlayers(panel);
  const move = (playerId: string, plan: TacticsBoard.BoardPhase, zone: string, done: string) =>
    send({ kind: 'tacticsPatch', payload: { zone: { playerId, plan, zone } }, done });
  const board = TacticsBoard.render(
    {
      which: choices.which,
      selected: choices.player,
      kit: services.kit(0) ?? undefined,
      players,
    },
    {
      select: (player) => choose({ player }),
      setWhich: (which) => choose({ which }),
      setZone(key, which, zone) {
        const old = players.find((player) => player.key === key)?.zones[which];
        const holder = players.find(
          (player) => !player.gk && player.key !== key && player.zones[which] === zone,
        );
        const moved = move(key, which, zone, `Zona ${zone}`);
        if (moved && holder && old) move(holder.key, which, old, 'Zonas trocadas');
      },
      setInstr: (playerId, patch) =>
        send({
          kind: 'tacticsPatch',
          payload: { instr: { playerId, ...patch } },
          done: 'Instrução ajustada',
        }),
    },
  );
  return html`<div class="body">${board}</div>`;
}

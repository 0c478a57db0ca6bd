/*
 * Puts the audio's own debug state on a panel, next to the ball's play state and the match clock,
 * and draws nothing when there is no VelboAudio or it has no state to give.
 */
import { find } from '#common';
import { type DebugFrame, f2 } from './frame.ts';
import type { Surface } from './surface.ts';

export function drawAudio(surface: Surface, { view }: DebugFrame): void {
  const audio = find('VelboAudio')?.debugState();
  if (!audio) return;
  const { ambiencia, eventos, orfas } = audio;
  const sounds = eventos.map(
    ({ audio, dono, loop, tempo, duracao }) =>
      `  FAIXA ${audio} · dono ${dono ?? 'SEM DONO'} · laço ${loop ? 'SIM' : 'não'} · ${f2(tempo)} / ${f2(duracao)} s`,
  );
  const lines = [
    `ÁUDIO · AMBIENTE ${ambiencia.camada} · nível ${f2(ambiencia.nivel)} · ducking ${f2(ambiencia.duck)}`,
    ...(sounds.length > 0 ? sounds : ['  FAIXA DE EVENTO: nenhuma']),
    `  ÓRFÃS ${orfas} · bola ${view.playState ?? '-'} · relógio ${view.clock?.toFixed(3) ?? '-'}`,
  ];
  const colour = orfas > 0 ? '#ff6b6b' : '#fff3c4';
  // y grows with the panel's own height: a panel 60 high is placed at 151.
  surface.panel(lines, colour, ({ height }) => ({ x: 250, y: 91 + height }));
}

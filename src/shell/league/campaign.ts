import { html, type TemplateResult } from 'lit-html';
import { allFixtures, placement, winnerOf } from '#competition';
import type { UserLeague } from './userLeague.ts';

/** Whether a club won each of its games so far, playoffs included, in their order. */
const games = (league: UserLeague, abbr: string): boolean[] =>
  allFixtures(league)
    .filter(({ home, away, result }) => result && (home === abbr || away === abbr))
    .map((fixture) => winnerOf(fixture) === abbr);

/** A club's way so far in a few figures. */
export function campaignText(league: UserLeague, abbr: string): string {
  const played = games(league, abbr);
  if (played.length === 0) return 'Estreia';
  const wins = played.filter((won) => won).length;
  return `${placement(league, abbr)}º · ${wins}V ${played.length - wins}D`;
}

export const resultMark = (won: boolean) =>
  won
    ? html`<abbr class="badge teal" title="Vitória">V</abbr>`
    : html`<abbr class="badge red" title="Derrota">D</abbr>`;

/** How the last five games went, oldest first. */
export function formMarks(league: UserLeague, abbr: string): TemplateResult {
  const last = games(league, abbr).slice(-5);
  return html`<span class="form">${last.length > 0 ? last.map(resultMark) : 'Sem jogos'}</span>`;
}

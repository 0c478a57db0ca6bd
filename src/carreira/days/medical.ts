import { playsOn } from '#competition';
import {
  type FixtureEffects,
  GRADE,
  type InjuryNotice,
  type InjuryReturn,
} from '../athletes/index.ts';
import { counted, fmtDate, fmtShort } from '../base/index.ts';
import { addStory, note, outdate } from '../core/journals.ts';
import { once } from '../core/once.ts';
import { teamName } from '../core/readings.ts';
import { inRound } from '../core/roundTexts.ts';
import { injury as article } from '../news/index.ts';
import type { CareerState } from '../state/index.ts';
import { RULES, type TrainingDayResult } from '../training/index.ts';

const { cond, dias } = RULES.carga;

/** Tells the user of an injury: news until the athlete is back. */
function noteInjury(c: CareerState, title: string, { nome, grade, until, days }: InjuryNotice) {
  const prognosis = `${GRADE[grade]} · volta ${fmtDate(until)} (${counted(days, 'dia', 'dias')}).`;
  note(c, 'medico', title, prognosis, { important: true, alvo: nome });
}

/** Tells who got hurt in a round. Of other clubs, only what is severe is news. */
function tellInjury(c: CareerState, injury: InjuryNotice, label: string) {
  const { nome, club, grade, until, days } = injury;
  if (club === null || (club !== c.user && grade !== 'grave')) return;
  const name = teamName(c, club);
  const where = `${GRADE[grade]} ${inRound(label)}`;
  const more = article(c, injury, label);
  if (club !== c.user) {
    const title = `${nome}, do ${name}, fica fora por ${counted(days, 'dia', 'dias')}`;
    addStory(c, 'lesao', title, `${where}.`, [club], more);
    return;
  }
  noteInjury(c, `${nome} está fora por lesão`, injury);
  const lead = `${where}. Retorno previsto para ${fmtDate(until)}.`;
  addStory(c, 'lesao', `${nome} sofre lesão e desfalca o ${name}`, lead, [club], more);
}

/** Tells whom a round's games have cost their clubs. */
export function tellLosses(c: CareerState, { injuries, bans }: FixtureEffects, label: string) {
  for (const injury of injuries) tellInjury(c, injury, label);
  for (const { nome, club, games } of bans) {
    // A new edition begins without bans.
    if (club !== c.user || !playsOn(c.comp, club)) continue;
    const title = `${nome} suspenso por ${counted(games, 'jogo', 'jogos')}`;
    note(c, 'liga', title, `Cartões ${inRound(label)}.`, { alvo: nome });
  }
}

function tellTrainingInjury(c: CareerState, injury: InjuryNotice) {
  const { nome, club, grade, until, days } = injury;
  if (club === null || (club !== c.user && grade !== 'grave')) return;
  const name = teamName(c, club);
  if (club !== c.user) {
    const lead = `${GRADE[grade]}; fora por ${counted(days, 'dia', 'dias')}.`;
    addStory(c, 'lesao', `${nome}, do ${name}, se lesiona no treino`, lead, [club]);
    return;
  }
  noteInjury(c, `${nome} se machuca no treino`, injury);
  const lead = `${GRADE[grade]}. Retorno previsto para ${fmtDate(until)}.`;
  addStory(c, 'lesao', `${nome} se lesiona no treino do ${name}`, lead, [club]);
}

/** Tells whom training has hurt, and which squads it has worn out. */
export function tellTraining(c: CareerState, result: TrainingDayResult | null) {
  for (const injury of result?.injuries ?? []) tellTrainingInjury(c, injury);
  for (const abbr of result?.overload ?? []) {
    if (abbr === c.user || !once(c, `gos:carga:${c.season}:${abbr}`)) continue;
    const name = teamName(c, abbr);
    addStory(
      c,
      'bastidores',
      `Elenco do ${name} sente a carga de treino`,
      `Condição média abaixo de ${cond}% depois do treino; a moral do grupo caiu.`,
      [abbr],
      {
        sec: 'bastidores',
        ph: { k: 'crest', abbr },
        cap: name,
        body: [
          `A comissão técnica pesou a mão na semana e o grupo sentiu: condição baixa antes do próximo jogo e moral em queda por ${dias} dias.`,
        ],
      },
    );
  }
  const { overload, day } = result?.mine ?? {};
  if (overload === undefined || !day) return;
  const body = `Condição média ${overload}% depois do treino de ${fmtShort(day)}. Moral do grupo cai por ${dias} dias.`;
  note(c, 'vestiario', 'Elenco sente a carga de treino', body, { important: true });
}

/** Tells the user who of his can play again. */
export function tellReturns(c: CareerState, returns: readonly InjuryReturn[]) {
  for (const { nome, club, until } of returns) {
    outdate(c, ({ from, alvo }) => from === 'medico' && alvo === nome);
    if (club !== c.user) continue;
    note(
      c,
      'medico',
      `${nome} liberado pelo departamento médico`,
      `Em retorno até ${fmtDate(until)}.`,
      { alvo: nome },
    );
  }
}

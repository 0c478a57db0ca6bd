import { unmetDemand } from '../../athletes/contracts.ts';
import {
  askSalary,
  avgOf,
  canRelease,
  playerOf,
  release,
  renew,
  renewals,
  renewTerms,
  score,
} from '../../athletes/index.ts';
import { decimal, fmtMoney } from '../../base/index.ts';
import { addStory } from '../../core/journals.ts';
import { teamName } from '../../core/readings.ts';
import type { CareerState } from '../../state/index.ts';
import { tellTogether } from '../tellTogether.ts';
import { type Decision, decide, openDecisions, rewrite } from './decisions.ts';
import type { SceneData } from './scenes.ts';

type Renewal = Decision & { def: 'renewal' };
export const isRenewal = (decision: Decision): decision is Renewal => decision.def === 'renewal';
const nameIn = ({ data }: Renewal): string => (data as unknown as SceneData['renewal']).nome;

/** What the user has to know about an athlete of his whose contract has run out. */
function termsFor(c: CareerState, nome: string): SceneData['renewal'] | null {
  const rostered = playerOf(c, nome);
  if (rostered?.abbr !== c.user) return null;
  const { p, pos, abbr } = rostered;
  const { salary, seasons } = renewTerms(c, abbr, p);
  const least = unmetDemand(c, abbr, p);
  const totals = c.ath[nome]?.tot;
  const mean = totals ? avgOf(totals) : null;
  return {
    nome,
    pos,
    nota: decimal(score(c, abbr, p)),
    jogos: totals?.j ?? 0,
    media: mean === null ? null : decimal(mean),
    pede: fmtMoney(askSalary(c, abbr, p)),
    salario: fmtMoney(salary),
    temporadas: seasons,
    minimo: least === null ? null : fmtMoney(least),
    libera: canRelease(c, abbr, nome),
  };
}

function tellReleases(c: CareerState, released: readonly { nome: string; club: string }[]) {
  const [first, ...others] = released;
  if (!first) return;
  if (others.length > 0) {
    const title = `${released.length} atletas ficam livres no mercado`;
    tellTogether(c, title, 'Os contratos venceram, e os clubes não renovaram.', released);
    return;
  }
  const { nome, club } = first;
  const lead = 'Contrato encerrado; atleta livre no mercado.';
  addStory(c, 'mercado', `${nome} deixa o ${teamName(c, club)}`, lead, [club]);
}

/** Settles the contracts that have run out, and asks the user about his. */
export function renewalStage(c: CareerState) {
  const free = c.free.length;
  const own = renewals(c);
  tellReleases(
    c,
    c.free.slice(free).map(({ nome, from }) => ({ nome, club: from! })),
  );
  for (const nome of own) {
    const terms = termsFor(c, nome);
    if (terms) decide(c, 'renewal', terms, { key: `s${c.season}:${nome}` });
  }
}

/** Gives what is still to be renewed the terms that the club's payroll and squad allow today. */
export function refreshRenewals(c: CareerState) {
  for (const renewal of openDecisions(c).filter(isRenewal)) {
    const terms = termsFor(c, nameIn(renewal));
    if (terms) rewrite(renewal, terms);
  }
}

/** Renews a contract or lets the athlete go; answers whether it could be done. */
export function settleRenewal(c: CareerState, renewal: Renewal, option: string): boolean {
  const nome = nameIn(renewal);
  const { user } = c;
  if (option === 'renew') {
    if (!renew(c, user, nome)) return false;
  } else {
    if (!canRelease(c, user, nome) || !release(c, user, nome)) return false;
    const between = c.comp.kind === 'cup';
    const lead = between
      ? 'Contrato encerrado; atleta livre no mercado.'
      : 'Contrato encerrado na pré-temporada.';
    addStory(c, 'mercado', `${nome} deixa o ${teamName(c, user)}`, lead, [user]);
  }
  return true;
}

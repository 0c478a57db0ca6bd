import { payroll } from '../athletes/index.ts';
import { where } from '../athletes/whereabouts.ts';
import { isWildcard } from '../athletes/wildcards.ts';
import { fmtMoney } from '../base/index.ts';
import { clubOf } from '../core/readings.ts';
import type { CareerState, PromisedRole } from '../state/index.ts';
import { canSpare, vacancy, wcOf } from './places.ts';
import { cashOf, noCash } from './prices.ts';
import { RULES } from './rules.ts';

export interface TransferOrder {
  nome: string;
  to: string;
  /** 0 for a free agent. */
  fee: number;
  /** One of the buyer's wildcards, given in exchange. */
  swap?: string | null;
  salary: number;
  seasons?: number;
  parcelas?: number;
  /** Share of the seller in the next sale, in per cent. */
  sellOn?: number;
  /** For the seller, once the athlete has played or scored often enough. */
  bonusJogos?: number;
  bonusGols?: number;
  luvas?: number;
  role?: PromisedRole | null;
}

/** A fee at once, a salary and nothing else. */
export const PLAIN_TERMS = {
  swap: null,
  parcelas: 1,
  sellOn: 0,
  bonusJogos: 0,
  bonusGols: 0,
  luvas: 0,
  role: null,
};

/**
 * The first reason that forbids a transfer. It names the club that can't, or speaks to the user when he
 * is the buyer.
 */
export function check(c: CareerState, o: TransferOrder): string | null {
  const w = where(c, o.nome);
  if (!w) return 'Atleta não encontrado';
  if (w.abbr !== null && !isWildcard(w.p)) return 'Atleta do Draft não é negociável';

  const buyer = clubOf(c, o.to);
  const fault = (users: string, theirs: string) =>
    o.to === c.user ? users : `O ${buyer.name} ${theirs}`;
  const swap = o.swap ? wcOf(buyer).find(({ p }) => p.nome === o.swap) : null;
  if (swap === undefined) return fault('Troca inválida', `não tem mais ${o.swap} para a troca`);
  if (swap && w.abbr === null) return 'Atleta livre só entra com vaga de wildcard';
  if (!swap && vacancy(buyer) === 0) {
    return fault('Sem vaga de wildcard: precisa de troca', 'não tem mais vaga de wildcard');
  }

  const { cap, maxSalary } = RULES;
  const atOnce = o.fee / (o.parcelas ?? 1) + (o.luvas ?? 0);
  const given = swap?.p.salary || 0;
  if (atOnce > cashOf(c, o.to)) return fault(noCash(c), 'não tem mais caixa');
  if (o.salary > maxSalary) return 'Salário acima do máximo';
  if (payroll(buyer) - given + o.salary > cap) {
    return fault(`Passa do teto de ${fmtMoney(cap)}`, `passaria do teto de ${fmtMoney(cap)}`);
  }
  if (swap && !canSpare(buyer, swap.pos, w.pos)) {
    return fault('O seu elenco ficaria sem uma posição', 'ficaria sem uma posição');
  }

  const seller = w.abbr === null ? null : clubOf(c, w.abbr);
  if (!seller) return null;
  if (!canSpare(seller, w.pos, swap?.pos)) return `O ${seller.name} ficaria sem uma posição`;
  const passesCap = swap && payroll(seller) - (w.p.salary || 0) + given > cap;
  return passesCap ? `O ${seller.name} passaria do teto com a troca` : null;
}

import type { Position } from '#clubs';
import type {
  MarketNegotiation,
  MarketState,
  MarketWindow,
  PromisedRole,
  RolePromise,
  TransferTerms,
} from '../state/index.ts';

/** A transfer that was made. */
export interface TransferDeal extends TransferTerms {
  ok: true;
  pos: Position;
  score: number;
  parcelas: number;
  sellOn: number;
  luvas: number;
  role: PromisedRole | null;
  bonusJogos: number;
  bonusGols: number;
}

/** What happened on the market, for the career's core to tell. */
export type MarketEvent =
  | { type: 'parcela'; pay: MarketState['pay'][number] }
  /** The user didn't answer; the talk has no object any more; the others gave up; they answered. */
  | { type: 'expirou' | 'encerrada' | 'recusa' | 'resposta'; neg: MarketNegotiation }
  /** `auto`: only to fill a place when the window closed. */
  | { type: 'transfer'; deal: TransferDeal; neg?: MarketNegotiation; auto?: true }
  | { type: 'abertura' | 'fechamento'; window: MarketWindow }
  /** A computer club bids for one of the user's athletes. */
  | { type: 'oferta'; neg: MarketNegotiation }
  /** Whom a club will go for when the next window opens. */
  | { type: 'boato'; club: string; nome: string; from: string }
  /** A draft athlete fills a wildcard's place. */
  | { type: 'promocao'; club: string; nome: string }
  | { type: 'bonus'; bonus: MarketState['bonus'][number] }
  | { type: 'promessa-ok' | 'promessa-quebrada'; nome: string; pr: RolePromise };

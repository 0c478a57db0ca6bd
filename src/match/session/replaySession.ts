import { type ReplayDescriptor, VelboEngine } from '#engine';
import { engineOf } from './earlierEngine.ts';
import { MatchSession, type SessionAnswer, type SessionView } from './matchSession.ts';

interface PlayedMatch extends ReplayDescriptor {
  /** Of the engine that played it; the earlier one kept none. */
  version?: string;
  fixtureId?: string | null;
  context?: string;
}

/** A played match for a spectator: it goes as it went, whatever he does. */
class ReplaySession extends MatchSession {
  readonly #tick: () => boolean;

  constructor(match: PlayedMatch) {
    const { version = VelboEngine.VERSION, fixtureId, context, ...descriptor } = match;
    const { engine, tick } = engineOf(version).replayDriver(descriptor);
    super({ engine, fixtureId, context, matchId: `replay-${engine.seed.toString(16)}` });
    this.#tick = tick;
  }

  protected override advance(): boolean {
    return this.#tick();
  }

  override setInput(): void {}

  override command(): SessionAnswer {
    return { accepted: false, reason: 'replay' };
  }

  /** The recorded shot goes on charging. */
  override pause(): void {
    this.paused = true;
  }

  override getView(): SessionView {
    return Object.assign(super.getView(), {
      mode: 'watch',
      userTeam: null,
      athleteControl: false,
      caps: { mode: 'replay', athletes: false, decisions: false, replay: true },
    } as const);
  }
}

export const createReplay = (match: PlayedMatch): MatchSession => new ReplaySession(match);

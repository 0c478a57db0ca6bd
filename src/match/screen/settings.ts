import { attempt, isTouchDevice, store } from '#common';
import { ASSIST_MODES, type Assist, type Difficulty, PARAMS } from '#engine';
import type { SessionView } from '../session/matchSession.ts';
import { redraw } from './frameClock.ts';
import { emit, type MatchOnScreen, type MatchScreen } from './matchScreen.ts';

export interface VelboSettings {
  difficulty: Difficulty;
  /** How much of the aiming is done for the person. */
  assist: Assist;
  quality: 'high' | 'low';
  sound: boolean;
}

/** What each setting may be set to. */
const VALUES = {
  difficulty: Object.keys(PARAMS.DIFFICULTY) as Difficulty[],
  pass: ASSIST_MODES,
  shot: ASSIST_MODES,
  quality: ['high', 'low'],
  sound: [true, false],
} as const;
export type SettingName = keyof typeof VALUES;

const KEYS: Readonly<Record<SettingName, string>> = {
  difficulty: 'velboNimbra.difficulty',
  pass: 'velboNimbra.assist',
  shot: 'velboNimbra.assist',
  quality: 'velboNimbra.quality',
  sound: 'torvane.sound',
};

const valid = <Name extends SettingName>(name: Name, value: unknown) =>
  VALUES[name].find((known): known is (typeof VALUES)[Name][number] => known === value);

/** The stored settings; what is missing or unknown has its default. */
export function readSettings(): VelboSettings {
  const { pass, shot } = readAssist();
  return {
    difficulty: valid('difficulty', store.get(KEYS.difficulty)) ?? 'medio',
    assist: { pass: valid('pass', pass) ?? 'semi', shot: valid('shot', shot) ?? 'semi' },
    quality: valid('quality', store.get(KEYS.quality)) ?? (isTouchDevice() ? 'low' : 'high'),
    sound: store.get(KEYS.sound) !== 'off',
  };
}

function readAssist(): { pass?: unknown; shot?: unknown } {
  try {
    return JSON.parse(store.get(KEYS.pass)!) ?? {};
  } catch {
    return {};
  }
}

/** Sets and stores a setting; false, and nothing happens, when there is no such one or value. */
export function changeSetting(settings: VelboSettings, name: SettingName, value: unknown): boolean {
  if (!Object.hasOwn(VALUES, name) || valid(name, value) === undefined) return false;
  if (name === 'pass' || name === 'shot') {
    Object.assign(settings.assist, { [name]: value });
    store.set(KEYS[name], JSON.stringify(settings.assist));
  } else {
    Object.assign(settings, { [name]: value });
    store.set(KEYS[name], name === 'sound' ? (value ? 'on' : 'off') : String(value));
  }
  return true;
}

/** Changes a setting for good and at once. */
export function setSetting(s: MatchScreen, name: SettingName, value: unknown): void {
  if (changeSetting(s.settings, name, value)) apply(s, name);
  emit(s, 'settings', structuredClone(s.settings));
}

function apply(s: MatchScreen, name: SettingName): void {
  const { difficulty, assist, quality, sound } = s.settings;
  const played = s.match?.mode === 'play' ? s.match.session : null;
  if (name === 'difficulty') played?.command('difficulty', { level: difficulty });
  if (name === 'pass' || name === 'shot') played?.command('assist', { [name]: assist[name] });
  if (name === 'quality') {
    s.arena?.renderer.setQuality(quality === 'low');
    redraw(s);
  }
  if (name === 'sound') {
    attempt('VelboAudio', (audio) => {
      audio.unlock();
      audio.setEnabled(sound);
    });
  }
}

/** The match refuses orders now and then: whatever setting it lacks is sent again, once a second. */
export function syncSettings(
  { settings }: MatchScreen,
  match: MatchOnScreen,
  view: SessionView,
): void {
  if (view.elapsed < match.settingsDue) return;
  const { difficulty, assist } = settings;
  const aims = view.assist.pass === assist.pass && view.assist.shot === assist.shot;
  if (aims && view.difficulty === difficulty) return;
  match.settingsDue = view.elapsed + 1;
  if (!aims) match.session.command('assist', { ...assist });
  else match.session.command('difficulty', { level: difficulty });
}

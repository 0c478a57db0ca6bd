/** Keys by their place on the keyboard; the second one of an action is an older key that still works. */
const BINDINGS = {
  MOVE_UP: ['ArrowUp'],
  MOVE_DOWN: ['ArrowDown'],
  MOVE_LEFT: ['ArrowLeft'],
  MOVE_RIGHT: ['ArrowRight'],
  ACTION_SWITCH: ['KeyW', 'KeyE'],
  ACTION_DRIBBLE: ['KeyA', 'KeyK'],
  ACTION_PASS: ['KeyS', 'KeyJ'],
  ACTION_SHOOT: ['KeyD', 'Space'],
  ACTION_FEINT: ['KeyQ'],
  ACTION_SPRINT: ['ShiftLeft', 'ShiftRight'],
  PAUSE: ['KeyP'],
  SOUND: ['KeyM'],
} as const satisfies Record<string, readonly string[]>;

export type Action = keyof typeof BINDINGS;

type Bindings = { readonly [Name in Action]?: readonly string[] };

declare module '#common' {
  interface Modules {
    InputManager: typeof InputManager;
  }
}

/** Which keys are held, told as actions. */
export class InputManager {
  readonly #keys: Bindings;
  readonly #actions = new Map<string, Action>();
  readonly #down = new Set<string>();

  constructor(bindings: Bindings = BINDINGS) {
    this.#keys = bindings;
    for (const action of Object.keys(bindings) as Action[]) {
      for (const code of bindings[action] ?? []) this.#actions.set(code, action);
    }
  }

  actionFor(code: string): Action | undefined {
    return this.#actions.get(code);
  }

  /** `start` is false while another key of the action is held, and for a key's own repeats. */
  press(code: string): { action: Action; start: boolean } | undefined {
    const action = this.actionFor(code);
    if (!action) return undefined;
    const start = !this.isDown(action);
    this.#down.add(code);
    return { action, start };
  }

  /** `end` is false while another key of the action is held. */
  release(code: string): { action: Action; end: boolean } | undefined {
    const action = this.actionFor(code);
    if (!this.#down.delete(code) || !action) return undefined;
    return { action, end: !this.isDown(action) };
  }

  isDown(action: Action): boolean {
    return this.#keys[action]?.some((code) => this.#down.has(code)) ?? false;
  }

  /** Direction of the arrow keys, x to the right and y down, at most 1 long. */
  axis(): { x: number; y: number } {
    const x = Number(this.isDown('MOVE_RIGHT')) - Number(this.isDown('MOVE_LEFT'));
    const y = Number(this.isDown('MOVE_DOWN')) - Number(this.isDown('MOVE_UP'));
    const length = x && y ? Math.SQRT2 : 1;
    return { x: x / length, y: y / length };
  }

  clear(): void {
    this.#down.clear();
  }
}

/**
 * The page's modules by the names they are published under. Each adds itself where it is defined:
 * `declare module '#common' { interface Modules { VelboAudio: typeof VelboAudio } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: its members are declared by the modules.
export interface Modules {}

export type ModuleName = keyof Modules;

const published: Partial<Modules> = {};

/** For start-up, once a module is set up. */
export function publish<Name extends ModuleName>(name: Name, module: Modules[Name]): void {
  published[name] = module;
}

/** Look a module up at each use: it may come later, be missing or have been switched off. */
export function find<Name extends ModuleName>(name: Name): Modules[Name] | undefined {
  return published[name];
}

/**
 * Calls a module that the caller can do without; answers undefined when it is missing. One that
 * throws is logged and switched off.
 */
export function attempt<Name extends ModuleName, Result>(
  name: Name,
  call: (module: Modules[Name]) => Result,
): Result | undefined {
  const module = published[name];
  if (module === undefined) return undefined;
  try {
    return call(module);
  } catch (error) {
    delete published[name];
    console.error(`${name} falhou e foi desligado.`, error);
    return undefined;
  }
}

/** What a match is: its fields, records, constants, events and the small readings of them. */
export * from './ball.ts';
export * from './commands.ts';
export * from './events.ts';
export * from './field.ts';
export * from './match.ts';
export * from './maths.ts';
export * from './params/index.ts';
export * from './phases.ts';
export * from './player.ts';
export * from './readings.ts';
export * from './teamSpec.ts';

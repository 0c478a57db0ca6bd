import { type Game, play } from './match.ts';

process.on('message', (game: Game) => process.send!(play(game)));

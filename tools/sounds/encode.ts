import { createMp3Encoder } from 'wasm-media-encoders';
import { RATE, type Signal } from './signal.ts';

/** Samples in a frame, and those the encoder runs ahead with. */
const FRAME = 1152;
const DELAY = 576;
/** From 0, the best, to 9. */
const QUALITY = 4;
/** Of the first frame: 64 kbit/s at 44.1 kHz, which has room for all it says. */
const INFO_BITRATE = 5;
const INFO_SIZE = 208;

const encoder = await createMp3Encoder();

/**
 * A silent first frame that tells players what the encoder added at both ends. They cut it off, and
 * every sound falls where it was put.
 */
function infoFrame(music: Buffer, frames: number, samples: number): Buffer {
  const frame = Buffer.alloc(INFO_SIZE);
  music.copy(frame, 0, 0, 4);
  frame[2] = (frame[2]! & 0x0c) | (INFO_BITRATE << 4);
  const mono = frame[3]! >> 6 === 3;
  let at = frame.write('Xing', mono ? 21 : 36, 'latin1') + (mono ? 21 : 36);
  // Which fields follow: the numbers of frames and of bytes.
  at = frame.writeUInt32BE(0b11, at);
  at = frame.writeUInt32BE(frames, at);
  at = frame.writeUInt32BE(music.length + INFO_SIZE, at);
  frame.write('LAME3.100', at, 'latin1');
  const padding = frames * FRAME - DELAY - samples;
  frame.writeUIntBE((DELAY << 12) | padding, at + 21, 3);
  return frame;
}

/** kbit/s by the number that a frame's header gives. */
const KILOBITS = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320];

function countFrames(music: Buffer): number {
  let frames = 0;
  for (let at = 0; at + 4 <= music.length; frames++) {
    const rates = music[at + 2]!;
    at += Math.floor((144_000 * KILOBITS[rates >> 4]!) / RATE) + ((rates >> 1) & 1);
  }
  return frames;
}

/** MP3. */
export function encode(channels: Signal[]): Buffer {
  encoder.configure({
    sampleRate: RATE,
    channels: channels.length as 1 | 2,
    vbrQuality: QUALITY,
    outputSampleRate: RATE,
  });
  const start = Buffer.from(encoder.encode(channels));
  const music = Buffer.concat([start, Buffer.from(encoder.finalize())]);
  return Buffer.concat([infoFrame(music, countFrames(music), channels[0]!.length), music]);
}

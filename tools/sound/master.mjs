// What is done to every recording before it is kept. A recording is { samples, channels }, the channels interleaved.
import { RATE } from './synth.mjs';

// The highest peak that is let through. Encoding adds a little, and several sounds play at once.
const CEILING = -3;
const toDecibels = (amplitude) => 20 * Math.log10(amplitude);

export function measure({ samples, channels }) {
  const window = Math.round(0.1 * RATE) * channels;
  let [peak, energy, loudest, total] = [0, 0, 0, 0];
  samples.forEach((sample, i) => {
    peak = Math.max(peak, Math.abs(sample));
    total += sample ** 2;
    energy += sample ** 2 - (i >= window ? samples[i - window] ** 2 : 0);
    loudest = Math.max(loudest, energy);
  });
  return {
    seconds: samples.length / channels / RATE,
    peak: toDecibels(peak),
    loudness: toDecibels(Math.sqrt(loudest / window)),
    mean: toDecibels(Math.sqrt(total / samples.length)),
  };
}

// Brings the loudest tenth of a second to `loudness` decibels, or as near as the ceiling allows.
export function level(recording, loudness) {
  const now = measure(recording);
  if (!Number.isFinite(now.peak)) throw new Error('the recording is silent');
  const gain = 10 ** (Math.min(loudness - now.loudness, CEILING - now.peak) / 20);
  return { ...recording, samples: recording.samples.map((sample) => sample * gain) };
}

// Lays what rings on after `seconds` over the beginning, so that the loop has no seam.
export function fold({ samples, channels }, seconds) {
  const loop = samples.slice(0, Math.round(seconds * RATE) * channels);
  samples.subarray(loop.length).forEach((sample, i) => (loop[i % loop.length] += sample));
  return { samples: loop, channels };
}

// Cuts off the end that can't be heard any more.
export function trim(recording) {
  const { samples, channels } = recording;
  const floor = 10 ** ((measure(recording).peak - 54) / 20);
  const frames = Math.ceil((samples.findLastIndex((sample) => Math.abs(sample) > floor) + 1) / channels);
  return { samples: samples.slice(0, frames * channels), channels };
}

// What is done to every recording before it is kept. A recording is { samples, channels }, the channels interleaved.
import { RATE } from './synth.mjs';

// The highest peak that is let through. Encoding adds a little, and several sounds play at once.
const CEILING = -3;
const toDecibels = (amplitude) => 20 * Math.log10(amplitude);
// In LUFS, for two loudspeakers.
const toLoudness = (energy) => 10 * Math.log10(2 * energy) - 0.691;

// The ear hears treble louder than bass. These two filters in a row imitate it (ITU-R BS.1770, at 44100 samples a second).
function asHeard({ samples, channels }) {
  const heard = new Float64Array(samples.length);
  for (let channel = 0; channel < channels; channel++) {
    let [raw1, raw2, lifted1, lifted2, cut1, cut2] = [0, 0, 0, 0, 0, 0];
    for (let i = channel; i < samples.length; i += channels) {
      const raw = samples[i];
      const lifted = 1.53084123 * raw - 2.65097999 * raw1 + 1.16907908 * raw2 + 1.66365511 * lifted1 - 0.71259543 * lifted2;
      const cut = lifted - 2 * lifted1 + lifted2 + 1.98916967 * cut1 - 0.98919904 * cut2;
      heard[i] = cut;
      raw2 = raw1;
      raw1 = raw;
      lifted2 = lifted1;
      lifted1 = lifted;
      cut2 = cut1;
      cut1 = cut;
    }
  }
  return heard;
}

function peakOf(samples) {
  let peak = 0;
  for (const sample of samples) peak = Math.max(peak, Math.abs(sample));
  return toDecibels(peak);
}

export function measure(recording) {
  const { samples, channels } = recording;
  const window = Math.round(0.4 * RATE) * channels;
  const heard = asHeard(recording);
  let [energy, loudest, total] = [0, 0, 0];
  for (let i = 0; i < heard.length; i++) {
    total += heard[i] ** 2;
    energy += heard[i] ** 2 - (i >= window ? heard[i - window] ** 2 : 0);
    loudest = Math.max(loudest, energy);
  }
  return {
    seconds: samples.length / channels / RATE,
    peak: peakOf(samples),
    loudest: toLoudness(loudest / window),
    mean: toLoudness(total / samples.length),
  };
}

// Brings what `measure` calls `part` to `loudness` decibels, or as near as the ceiling allows.
export function level(recording, loudness, part = 'loudest') {
  const now = measure(recording);
  if (!Number.isFinite(now.peak)) throw new Error('the recording is silent');
  const gain = 10 ** (Math.min(loudness - now[part], CEILING - now.peak) / 20);
  return { ...recording, samples: recording.samples.map((sample) => sample * gain) };
}

// Lays what rings on after `seconds` over the beginning, so that the loop has no seam.
export function fold({ samples, channels }, seconds) {
  const loop = samples.slice(0, Math.round(seconds * RATE) * channels);
  samples.subarray(loop.length).forEach((sample, i) => (loop[i % loop.length] += sample));
  return { samples: loop, channels };
}

// Cuts off the end that can't be heard any more.
export function trim({ samples, channels }) {
  const floor = 10 ** ((peakOf(samples) - 54) / 20);
  const frames = Math.ceil((samples.findLastIndex((sample) => Math.abs(sample) > floor) + 1) / channels);
  return { samples: samples.slice(0, frames * channels), channels };
}

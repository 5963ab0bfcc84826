// A small synthesiser for effects. An effect is a list of layers that are added up; a layer is plain data:
//
//   wave      sine, triangle, saw, bell, string or noise
//   pitch     hertz, or [from, to] for a glide; for noise, the middle of the band that is let through
//   length    seconds until it has died away; `at` delays it, `attack` is the time it takes to swell, `gain` its weight
//   narrow    noise only: how narrow the band is (0.5 a rumble or hiss, 10 a whistle)
//   vibrato   [hertz, depth] wobbles the pitch; `flutter` does the same to the volume

export const RATE = 44100;
const TURN = 2 * Math.PI;

// Seeded, so that a recipe always gives the same file.
function whiteNoise(seed) {
  return () => ((seed = (seed * 16807) % 2147483647) / 2147483647) * 2 - 1;
}

// A wave made of [multiple of the pitch, weight, how much sooner it fades] partials.
const partials = (list) => () => {
  let phase = 0;
  return (pitch, progress) => {
    phase += (TURN * pitch) / RATE;
    return list.reduce((sum, [multiple, weight, fade = 0]) => sum + weight * Math.sin(phase * multiple) * Math.exp(-fade * progress), 0);
  };
};

const WAVES = {
  sine: partials([[1, 1]]),
  triangle: partials([
    [1, 0.9],
    [3, -0.1],
    [5, 0.036],
  ]),
  saw: partials([1, 2, 3, 4, 5, 6, 7, 8].map((n) => [n, 0.55 / n])),
  bell: partials([
    [1, 0.8],
    [2.76, 0.25, 5],
    [5.4, 0.07, 10],
  ]),
  string: partials([1, 2, 3, 4, 5, 6].map((n) => [n, 0.6 / n, 2 * (n - 1)])),
  noise: ({ narrow = 1 }, seed) => {
    const next = whiteNoise(seed);
    let [band, low, smooth] = [0, 0, 0];
    return (pitch) => {
      const g = Math.tan((Math.PI * pitch) / RATE);
      const out = (band + g * (next() - low)) / (1 + g * (g + 1 / narrow));
      band = 2 * out - band;
      low += 2 * g * out;
      // A band-pass alone leaves too much hiss above it.
      smooth += (out - smooth) * Math.min(1, 4 * g);
      return smooth / Math.sqrt(g * narrow);
    };
  },
};

function addLayer(samples, layer, seed) {
  const { wave, pitch, length, at = 0, attack = 0.003, gain = 1, vibrato = [0, 0], flutter = [0, 0] } = layer;
  const [from, to = from] = [pitch].flat();
  const next = WAVES[wave](layer, seed);
  for (let i = 0; i < Math.floor(length * RATE); i++) {
    const time = i / RATE;
    const progress = time / length;
    const wobble = ([hertz, depth]) => 1 + depth * Math.sin(TURN * hertz * time);
    const fading = (time - attack) / (length - attack);
    const envelope = time < attack ? time / attack : Math.exp(-3 * fading) * (1 - fading);
    samples[Math.floor(at * RATE) + i] +=
      gain * envelope * wobble(flutter) * next(from * (to / from) ** progress * wobble(vibrato), progress);
  }
}

export function synthesise(layers) {
  const samples = new Float32Array(Math.ceil(Math.max(...layers.map(({ at = 0, length }) => at + length)) * RATE) + 1);
  layers.forEach((layer, index) => addLayer(samples, layer, 987654321 + 7919 * index));
  return samples;
}

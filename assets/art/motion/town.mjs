// What the houses and the workers of the town do.
import { EASE, each, keyed, layered, sine } from './keys.mjs';

const IDLE_SECONDS = 12;
const SPELL_SECONDS = 0.75;

// The loop must close, so every part takes the nearest period that fits into it a whole number of times.
const fitted = (seconds) => IDLE_SECONDS / Math.max(1, Math.round(IDLE_SECONDS / seconds));
const IDLING = {
  breathe: (percent, wave) => ({ sy: (percent / 100) * wave, sx: (-percent / 300) * wave }),
  sway: (degrees, wave) => ({ r: degrees * wave }),
  float: (units, wave) => ({ y: units * wave }),
  slide: (units, wave) => ({ x: units * wave }),
  turn: (degrees, _, t, seconds) => (seconds > IDLE_SECONDS ? {} : { r: (degrees * t) / fitted(seconds) }),
};

export const houseAnimations = (puppet) => {
  const moving = puppet.parts.filter((part) => part.idle);
  const those = (how) => moving.filter((part) => part.idle[0] === how).map((part) => part.n);
  const idle = (t) =>
    Object.fromEntries(
      moving.map(({ n, idle: [how, far, seconds] }, i) => [n, IDLING[how](far, sine(t, fitted(seconds), i * 0.3), t, seconds)]),
    );
  const stretched = (by) => ({
    root: { sy: by, sx: -by * 0.6 },
    ...each(those('breathe'), { sy: by }),
    ...each(those('sway'), { r: by * 160 }),
    ...each(those('float'), { y: -by * 160 }),
  });
  const hop = keyed([0, {}], [0.12, stretched(-0.06)], [0.3, stretched(0.06), EASE.out], [0.5, stretched(-0.02)], [SPELL_SECONDS, {}]);
  const shine = keyed([0, {}], [0.3, { aura: { a: 0.9 } }], [SPELL_SECONDS, { aura: { sx: 0.4, sy: 0.4 } }]);
  const beats = [0.12, 0.3, 0.7].map((time) => ({ name: 'spell', time }));
  return [
    { name: 'idle', duration: IDLE_SECONDS, samplesPerSecond: 10, events: [], motion: idle },
    { name: 'spell', duration: SPELL_SECONDS, events: beats, motion: layered(hop, shine) },
  ];
};

const pickRaised = { core: { r: -12 }, head: { r: -4 }, armU: { r: -150 }, armL: { r: 30 }, weapon: { r: 175 }, armF: { r: -30 } };
const pickDown = {
  root: { sy: -0.05, sx: 0.03 },
  core: { r: 22 },
  head: { r: -10 },
  hat: { r: 6 },
  armU: { r: -80 },
  armL: { r: 20 },
  weapon: { r: 230 },
  basket: { r: 8 },
};

export const dig = {
  name: 'dig',
  duration: 1,
  events: [{ name: 'strike', time: 0.6 }],
  motion: keyed([0, pickDown], [0.45, pickRaised], [0.6, pickDown, EASE.in], [1, pickDown]),
};

// Dyes a puppet: the same drawing in other colours, for a hero's other classes and an elite's cousins.
import { INK, SKIN } from './palette.mjs';
import { styled } from './shapes.mjs';

// Outline, skin, and the shade and light that part() lays over every fill.
const FAST = new Set([INK, SKIN, '#4A1460', '#FFF6D8']);

const clamp = (share) => Math.min(1, Math.max(0, share));

const toHsl = (hex) => {
  const [r, g, b] = [1, 3, 5].map((at) => parseInt(hex.slice(at, at + 2), 16) / 255);
  const [most, least] = [Math.max(r, g, b), Math.min(r, g, b)];
  const [span, light] = [most - least, (most + least) / 2];
  if (!span) return { hue: 0, saturation: 0, light };
  const sixth = most === r ? (g - b) / span : most === g ? 2 + (b - r) / span : 4 + (r - g) / span;
  return { hue: (sixth * 60 + 360) % 360, saturation: span / (1 - Math.abs(2 * light - 1)), light };
};

const toHex = ({ hue, saturation, light }) => {
  const reach = saturation * Math.min(light, 1 - light);
  const channel = (offset) => {
    const k = (offset + hue / 30) % 12;
    return Math.round(255 * (light - reach * Math.max(-1, Math.min(k - 3, 9 - k, 1))));
  };
  return `#${[0, 8, 4].map((offset) => channel(offset).toString(16).padStart(2, '0')).join('')}`;
};

const within = (value, [least, most]) => value >= least && value <= most;

// A bath takes the colours whose `hue` lies in a range (degrees; one that wraps round red starts below 0), and within the ranges
// `saturation` and `light` if it has them. It turns them `to` a hue, keeping some of their spread, `lighter` and more `vivid` (a factor).
const soak = (hex, baths) => {
  if (FAST.has(hex.toUpperCase())) return hex;
  const colour = toHsl(hex);
  for (const { hue, saturation = [0.15, 1.01], light = [0, 0.95], to, lighter = 0, vivid = 1 } of baths) {
    const own = [colour.hue, colour.hue - 360].find((degrees) => within(degrees, hue));
    if (own === undefined || !within(colour.saturation, saturation) || !within(colour.light, light)) continue;
    const spread = (own - (hue[0] + hue[1]) / 2) * 0.4;
    return toHex({ hue: (to + spread + 360) % 360, saturation: clamp(colour.saturation * vivid), light: clamp(colour.light + lighter) });
  }
  return hex;
};

// Any drawing in other colours.
export const inDye = (baths, draw) => {
  const dye = { key: JSON.stringify(baths), apply: (svg) => svg.replace(/#[0-9A-F]{6}\b/gi, (hex) => soak(hex, baths)) };
  return dye.apply(styled({ dye }, draw));
};

export const dyed = (puppet, baths) => ({
  ...puppet,
  isDyed: true,
  parts: puppet.parts.map((part) => ({ ...part, d: () => inDye(baths, part.d) })),
});

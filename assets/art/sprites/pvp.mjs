// The arena: the cards of its window, and the clock over its battles.
import { RANKS } from '../items/frames.mjs';
import { C } from '../kit/interface.mjs';
import { DUSKD, GOLDL, INK } from '../kit/palette.mjs';
import { el, f, lg, rr } from '../kit/shapes.mjs';

const [WIDTH, HEIGHT, CORNER] = [90, 160, 26];
const edge = (colour, width) => `stroke="${colour}" stroke-width="${width}" paint-order="stroke"`;
const face = (inset = 0) => rr(inset, inset, WIDTH - 2 * inset, HEIGHT - 2 * inset, CORNER - inset * 0.7);

// Stretches in nine slices, with `margin` round the face for its edge.
const sheet = (margin, draw) => ({
  box: [-margin, -margin, WIDTH + 2 * margin, HEIGHT + 2 * margin],
  border: Array(4).fill(CORNER + margin + 4),
  scale: 1.5,
  draw,
});

const rivalCard = (metal) =>
  sheet(
    12,
    () =>
      f(rr(-2, 8, WIDTH + 4, HEIGHT + 3, CORNER), INK, 'fill-opacity=".25"') +
      f(face(), lg(metal), edge(INK, 10)) +
      f(face(11), lg(['#FFFDF4', '#FBE9C8'])),
  );

export default {
  ...Object.fromEntries(RANKS.map(([name, metal]) => [`pvp/card-${name}`, rivalCard(metal)])),
  'pvp/cover': sheet(12, () => f(face(), INK, 'fill-opacity=".62"')),
  'pvp/gold-card': sheet(4, () => f(face(), lg(['#FFF6C8', '#FFD98A']), `stroke="${C.gold[1]}" stroke-width="5"`)),
  'pvp/team-well': sheet(0, () => f(rr(0, 0, WIDTH, HEIGHT, 18), '#7A4468', 'fill-opacity=".9"')),
  'pvp/clock': {
    box: [-80, -80, 160, 160],
    scale: 1.5,
    draw: () => f(el(0, 0, 64), lg([GOLDL, C.gold[1]]), edge(INK, 10)) + f(el(0, 0, 55), lg([DUSKD, INK]), edge(INK, 4)),
  },
};

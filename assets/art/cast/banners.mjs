// The flag and the banners.
import { acorn } from '../kit/body.mjs';
import { leafS, petals } from '../kit/dress.mjs';
import { CORAL, GOLD, GOLDL, WOOD } from '../kit/palette.mjs';
import { el, f, g, lg, ln, part, rr, sm } from '../kit/shapes.mjs';

// the flag on the highest roof; the cloth has two halves, so that it can wave
export const windle = () => ({
  name: 'Windle',
  w: 40,
  parts: [
    {
      n: 'tip',
      p: 'cloth',
      at: [50, 0],
      z: 1,
      d: () => part(sm('-8,-27! 14,-34 40,-26 62,-34! 46,-10! 64,12! 38,16 14,8 -8,16!'), CORAL, { s: 5, h: 2.5 }),
    },
    {
      n: 'cloth',
      p: 'pole',
      at: [4, -124],
      z: 2,
      d: () =>
        part(sm('0,-32! 18,-37 38,-31 57,-26! 57,17! 38,12 18,8 0,16!'), CORAL, { s: 5, h: 2.5, inn: f('M0-50H9V40H0Z', GOLD) }) +
        acorn(32, -13, 1.1),
    },
    {
      n: 'pole',
      p: null,
      at: [0, 0],
      z: 3,
      d: () =>
        part(rr(-5, -158, 10, 158, 4), WOOD, { s: 3, h: 1.5 }) +
        leafS(4, -6, 52, 26, 8) +
        leafS(-4, -4, -50, 24, 8) +
        part(sm('0,-186! 11,-170 0,-154 -11,-170'), GOLD, { s: 3, h: 1.5 }),
    },
  ],
});

// banners hang from 0,0; each has its own hem
const banner =
  (name, c, hem, emblem, ends, edge = 1) =>
  () => ({
    name,
    w: 0,
    parts: [
      {
        n: 'cloth',
        p: 'rod',
        at: [0, 4],
        z: 1,
        d: () =>
          part(hem, lg(c), { s: 9, h: 4, inn: edge ? f('M-60-10H-37V170H-60ZM37-10H60V170H37Z', GOLD) : f('M-60 0H60V9H-60Z', GOLD) }) +
          emblem(),
      },
      { n: 'rod', p: null, at: [0, 0], z: 2, d: () => part(rr(-56, -8, 112, 17, 7), WOOD, { s: 4, h: 2 }) + ends() },
    ],
  });

const knobs = () => [-57, 57].map((x) => part(el(x, 0, 10), GOLD, { s: 3, h: 2 })).join('');

export const redMorning = banner(
  'Red Morning',
  ['#FF8A6E', '#D63E4E'],
  'M-46 0H46V150L0 104L-46 150Z',
  () => g('translate(0 52)', petals(8, 12, 16, 7, GOLD, { s: 3, tip: '!' }), part(el(0, 0, 13), GOLDL, { s: 3, h: 1.5, ow: 4 })),
  knobs,
);

// an oak leaf of cloth
export const oldroot = banner(
  'Oldroot',
  ['#3FC8C4', '#128594'],
  sm(
    '-30,0! 30,0! 30,14 54,26 56,46 34,54! 52,70 50,92 28,96! 34,116 22,134 0,152! -22,134 -34,116 -28,96! -50,92 -52,70 -34,54! -56,46 -54,26 -30,14',
  ),
  () => ln('M0 96V136M0 108l14-12M0 108l-14-12', 5, GOLD) + acorn(0, 50, 2.2),
  () => leafS(-54, 0, -80, 26, 9) + leafS(54, 0, 80, 26, 9),
  0,
);

export const threeThorns = banner(
  'Three Thorns',
  ['#B79AF5', '#6A4BC0'],
  'M-46 0H46L38 40L48 46L30 72L38 80L20 106L26 114L0 160L-26 114L-20 106L-38 80L-30 72L-48 46L-38 40Z',
  () =>
    [-34, 34, 0]
      .map((a) => g(`translate(0 84) rotate(${a})`, part(sm('0,0! -8,-18 -6,-42 0,-62! 6,-42 8,-18'), GOLD, { s: 4, h: 2, ow: 4 })))
      .join('') + part(rr(-14, 72, 28, 11, 5), CORAL, { s: 3, h: 1.5, ow: 4 }),
  () => [-1, 1].map((m) => part(`M${m * 50}-10L${m * 78} 0L${m * 50} 10Z`, GOLD, { s: 3, h: 1.5 })).join(''),
  0,
);

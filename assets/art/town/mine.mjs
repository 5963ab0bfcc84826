// The mine and its workers.
import { moss } from '../castle/garden.mjs';
import { arch, beam, lantern } from '../castle/masonry.mjs';
import { armFar, armL, armU, blush, eye, leg } from '../kit/body.mjs';
import { CREAM, GOLD, INK, STEEL, WOOD } from '../kit/palette.mjs';
import { el, f, g, glow, lg, ln, part, rg, rr, sm } from '../kit/shapes.mjs';
import { CYAN, P, PINK, crystal, house } from './fittings.mjs';

const pick = (k = 1) =>
  // pickaxe, held at 0,0, head up
  g(
    `scale(${k})`,
    P(rr(-5, -70, 10, 100, 4), WOOD, { s: 3, h: 1.5 }),
    P(sm('-44,-50! -30,-70 0,-78 30,-70 44,-50! 20,-60 0,-62 -20,-60'), STEEL, { s: 4, h: 2 }),
    P(rr(-10, -80, 20, 22, 5), '#8089A8', { s: 3, h: 1.5 }),
  );

// Mine
export const cart = (c = GOLD) =>
  // 0,0 on the rails
  [-17, 17].map((x) => P(el(x, -8, 9), '#8089A8', { s: 3, h: 1.5 }) + f(el(x, -8, 2.6), INK)).join('') +
  P(sm('-34,-38! -28,-60 -12,-66 2,-58 14,-68 30,-56 34,-38!'), c, {
    s: 6,
    h: 3,
    inn: f(el(-14, -52, 6, 4), '#fff', 'fill-opacity=".6"'),
  }) +
  P('M-40-42H40L31-14H-31Z', '#A5653A', { s: 7, h: 3, inn: f('M-50-42H50v7H-50ZM-4-50h8v50h-8Z', '#6A7292') });

export const mine = () =>
  house('Mine', 250, [
    [
      'body',
      [0, 0],
      1,
      () =>
        P(sm('-140,4! -146,-70 -116,-138 -56,-178 16,-184 84,-152 128,-92 138,4!'), '#B0A2B8', {
          s: 15,
          h: 5,
          inn:
            f('M-160-100L-110-112L-84-190H-170ZM30-200L44-150L96-128L140-160V-210Z', '#CFC6D6', 'fill-opacity=".75"') +
            ln('M-118-70l22 10l-10 26M104-104l-18 22l20 20', 3.4, '#857794'),
        }) +
        P(arch(0, 0, 122, 118, 0.6) + 'Z', lg(['#1E1030', '#45275E', '#7A4468']), { s: 0, h: 0, inn: glow(0, -10, 70, '#FFB45A', 0.5) }) +
        beam('M-64 0V-112M64 0V-112', 13) +
        beam('M-84 -118H84', 15) +
        g(
          'translate(0 -146)',
          P(rr(-38, -17, 76, 34, 9), '#FFF1D2', { s: 4, h: 2 }),
          g('rotate(-40) translate(0 12)', pick(0.4)),
          g('rotate(40) translate(0 12)', pick(0.4)),
        ) +
        lantern(-84, -84, -1) +
        lantern(84, -84) +
        moss(-116, -2, 28, 3) +
        moss(118, 0, 24, 5) +
        crystal(108, -28, 32, 10, 14, CYAN) +
        crystal(92, -14, 24, 9, -12, PINK),
    ],
  ]);

// Workers of the mine: the standard rig, pick in the near hand, basket on the back
export const worker = ({ c = '#F0B428', d = '#B8761C', ore = GOLD } = {}) => ({
  name: 'Worker',
  w: 108,
  parts: [
    {
      n: 'basket',
      p: 'torso',
      at: [-24, -30],
      z: 1,
      r: -8,
      d: () =>
        part(sm('-26,-26! -20,-46 0,-52 16,-44 22,-26!'), ore, { s: 5, h: 3, inn: f(el(-8, -40, 5, 3.5), '#fff', 'fill-opacity=".7"') }) +
        part(sm('-30,-28! 26,-28! 20,24 0,28 -22,24'), '#C98A52', {
          s: 7,
          h: 3,
          inn: ln('M-40-12H40M-40 4H40M-12-30V30M8-30V30', 3, '#8A5A30'),
        }),
    },
    { n: 'armF', p: 'torso', at: [18, -40], z: 2, r: -40, d: armFar(CREAM, '#C97F4B', WOOD) },
    { n: 'legF', p: null, at: [17, -42], z: 3, d: leg(d, '#7A4A45', '#A5653A') },
    { n: 'legN', p: null, at: [-16, -42], z: 4, d: leg(c, '#8A5550', '#BC7343') },
    {
      n: 'torso',
      p: null,
      at: [0, -42],
      z: 5,
      d: () =>
        part(sm('-23,-46 0,-54 23,-46 29,-14 30,10! 12,16 -12,16 -30,10! -29,-14'), CREAM, {
          inn: f('M-40-20H40V40H-40ZM-22-60H-10V-10H-22ZM12-60H24V-10H12Z', c) + ln('M-8-6H12', 3.4, d),
        }) +
        part(el(-14, -20, 4.5), GOLD, { s: 1, h: 0, ow: 3.4 }) +
        part(el(18, -20, 4.5), GOLD, { s: 1, h: 0, ow: 3.4 }),
    },
    {
      n: 'head',
      p: 'torso',
      at: [2, -50],
      z: 7,
      d: () =>
        part(sm('-42,-34 -34,-6 -8,7 22,6 42,-8 48,-34 38,-62 0,-74 -36,-62'), '#F2B98C', { inn: blush(-8, -14) + blush(40, -16, 6) }) +
        eye(8, -32, 6.2, 9.6) +
        eye(34, -33, 5.6, 9.2) +
        part(sm('-42,-36! -46,-14 -34,2 -24,-2! -26,-20 -24,-38!'), '#B8602C', { s: 3, h: 1 }) +
        part(el(24, -21, 8.5, 7.5), '#F09A72', { s: 3, h: 2 }) +
        ln('M12-7q10 8 20 0', 3.6),
    },
    {
      n: 'hat',
      p: 'head',
      at: [2, -48],
      z: 8,
      r: -4,
      d: () =>
        // half a walnut shell with a glow-worm lamp
        part(sm('-50,6! -50,-20 -30,-42 2,-48 34,-42 52,-20 54,6! 2,0'), '#CF9A5E', {
          s: 9,
          inn: ln('M2-50V4M-30-40q10 12 0 22q-8 8 2 20M-14-44q-8 12 2 20q8 8-2 22M26-42q-10 12 0 20q8 8-2 20', 3, '#94602F'),
        }) +
        part(sm('-56,4 0,-4 60,4 60,14 0,6 -56,14'), '#E3B87C', { s: 4, h: 2 }) +
        f(
          el(36, -12, 24),
          rg([
            [0, '#F4FF9A', 0.8],
            [1, '#F4FF9A', 0],
          ]),
        ) +
        part(el(36, -12, 10.5), '#F4FFB0', { s: 3, h: 0, ow: 4 }),
    },
    { n: 'armU', p: 'torso', at: [-20, -40], z: 9, r: 30, d: armU(CREAM) },
    { n: 'weapon', p: 'armL', at: [0, 24], z: 10, r: -60, d: () => g('scale(1.12)', pick()) },
    { n: 'armL', p: 'armU', at: [0, 21], z: 11, r: -60, d: armL(CREAM, '#C97F4B', WOOD) },
  ],
});

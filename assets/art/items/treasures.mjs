// What the Treasure House, the Gem Store and the market sell; 100 x 100 round 0,0.
import { ICON } from '../kit/icons.mjs';
import { BONE, CORAL, CREAM, GOLD, GOLDD, GOLDL, INK, LEAF, LEAFD, STEEL, TEAL, WINE, WOOD, WOODD } from '../kit/palette.mjs';
import { el, f, g, glow, ln, part, rr, sm } from '../kit/shapes.mjs';
import { spark } from '../kit/sparks.mjs';

const SMALL = { s: 3, h: 1.5, ow: 4 };
const [GRAPE, STONE, STONED, FLAME, PAPER] = ['#9A6BE8', '#B9B4CC', '#7A728F', '#FF9A2E', '#3DB9DC'];
const FRESH = '#FF7F9E';

const leaf = (x, y, angle, size = 1) =>
  g(
    `translate(${x} ${y}) rotate(${angle}) scale(${size})`,
    part(sm('0,0! 10,-11 24,-10 34,0! 24,10 10,11'), LEAF, { ...SMALL, inn: ln('M2 0H24', 2.5, LEAFD) }),
  );
const stick = (path, width, colour) => ln(path, width + 8) + ln(path, width, colour);
const heart = (x, y, k) =>
  sm(
    [
      [0, -20, '!'],
      [14, -36],
      [36, -32],
      [44, -10],
      [28, 18],
      [0, 42, '!'],
      [-28, 18],
      [-44, -10],
      [-36, -32],
      [-14, -36],
    ]
      .map(([px, py, corner = '']) => `${x + px * k},${y + py * k}${corner}`)
      .join(' '),
  );

const BERRIES = [
  [0, 37],
  [-12, 20],
  [12, 20],
  [-23, 1],
  [23, 1],
  [0, 3],
  [-13, -15],
  [13, -15],
];
const grape = () =>
  stick('M0-22Q-2-38-12-46', 5, WOOD) +
  BERRIES.map(([x, y]) =>
    part(el(x, y, 14), GRAPE, { s: 5, h: 0, ow: 4, inn: f(el(x - 5, y - 5, 3.5), '#fff', 'fill-opacity=".8"') }),
  ).join('') +
  leaf(-1, -32, -18, 1.1) +
  spark(-34, -26, 10);

const shoe = () =>
  part(sm('-26,-8! -40,-22 -46,-44! -32,-37! -32,-46 -22,-58! -14,-48 2,-43 14,-28 8,-8!'), FLAME, {
    ...SMALL,
    inn: f(sm('-22,-10! -26,-26 -20,-42! -6,-32 2,-10!'), GOLDL),
  }) +
  part(sm('-30,-14! 8,-14! 9,6 26,13 40,10 48,-2! 50,22 38,36! -32,36! -34,14'), CORAL, { inn: ln('M-4 0H9M-2 10L13 8', 3.5, GOLDL) }) +
  part(rr(-36, 32, 80, 12, 6), WOODD, SMALL) +
  part(rr(-36, -22, 50, 15, 7), CREAM, SMALL) +
  part(el(47, -5, 6), GOLD, SMALL);

const goblet = () =>
  part(sm('-26,48! -20,38 -6,32! -6,6! 6,6! 6,32! 20,38 26,48!'), GOLD, SMALL) +
  part(el(0, 22, 12, 6), GOLDD, SMALL) +
  part(sm('-36,-28! 36,-28! 30,0 0,16 -30,0'), GOLD, { inn: part(heart(0, -4, 0.24), WINE, { s: 0, h: 0, ow: 3 }) }) +
  part(el(0, -28, 36, 10), WINE, { s: 0, h: 0, inn: f(el(-8, -29, 16, 3), FRESH) }) +
  part(sm('0,-57! 8,-44 0,-35 -8,-44'), FRESH, SMALL) +
  spark(38, -44, 10);

const shield = () =>
  part(sm('0,-52! 20,-42 43,-40! 40,10 22,38 0,53! -22,38 -40,10 -43,-40! -20,-42'), STEEL) +
  part(sm('0,-40! 16,-32 32,-31! 29,8 16,29 0,40! -16,29 -29,8 -32,-31! -16,-32'), TEAL, { s: 5, h: 0, ow: 3 }) +
  part(sm('-13,-4! 13,-4! 11,13 0,24! -11,13'), GOLD, { ...SMALL, ow: 3 }) +
  stick('M0-16L2-23', 2, WOOD) +
  part(sm('-17,-2! -13,-14 0,-18 13,-14 17,-2!'), WOOD, { ...SMALL, ow: 3 });

const hammer = () =>
  g(
    'rotate(32) scale(.95)',
    part(rr(-6, -20, 12, 70, 5), WOOD, { ...SMALL, inn: ln('M-6 26l12 4M-6 35l12 4', 3, WOODD) }),
    part(rr(-30, -44, 60, 34, 6), PAPER, { inn: ln('M-14-27H14M0-37V-17', 3, CREAM) + ln(el(0, -27, 6), 3, CREAM) }),
    part(rr(-39, -48, 15, 42, 6), GOLD, SMALL),
    part(rr(24, -48, 15, 42, 6), GOLD, SMALL),
  ) +
  spark(-36, 12, 11) +
  spark(36, 30, 8);

const box = () =>
  glow(0, -14, 46, GOLDL, 0.9) +
  part(rr(-35, -8, 70, 56, 7), GRAPE, { inn: ln('M-9 11Q-8 2 1 2Q11 3 10 12Q9 17 1 21V26', 7, GOLDL) + f(el(1, 37, 4.5), GOLDL) }) +
  g(
    'translate(0 -24) rotate(-9)',
    part(sm('0,-8! -12,-25 -26,-22 -22,-9'), GOLD, SMALL),
    part(sm('0,-8! 12,-25 26,-22 22,-9'), GOLD, SMALL),
    part(rr(-42, -9, 84, 19, 7), GRAPE, { s: 4, inn: f('M-7-10h14v22h-14Z', GOLD) }),
  ) +
  spark(44, -14, 10);

const crown = () =>
  [
    [-44, -24],
    [-22, -36],
    [0, -44],
    [22, -36],
    [44, -24],
  ]
    .map(([x, y]) => part(el(x, y, 6.5), GOLDL, SMALL))
    .join('') +
  part('M-36 32L-44-20L-29-4L-22-32L-11-12L0-40L11-12L22-32L29-4L44-20L36 32Z', GOLD) +
  part(rr(-41, 26, 82, 15, 7), CORAL, SMALL) +
  part(sm('0,-6 8,-2! 17,-1 18,8! 23,16 18,23! 16,32 8,33! 0,38 -8,33! -16,32 -18,23! -23,16 -18,8! -17,-1 -8,-2!'), GOLDD, SMALL) +
  part(el(0, 17, 13), GOLDL, {
    s: 2,
    h: 0,
    ow: 3,
    inn: f(el(-5, 13, 2), INK) + f(el(5, 13, 2), INK) + f('M-3.5 17h7L0 21.5Z', INK) + ln('M-5 24Q0 26 0 21Q0 26 5 24', 1.6),
  });

const horn = () =>
  stick('M-33 0Q-14-56 26-24', 4, LEAF) +
  part(sm('-48,-16! -39,-19! -26,6 -2,10 16,-6 22,-32! 50,-12! 34,22 2,38 -32,24'), BONE, { inn: ln('M-22 2L-36 24M8 0L30 30', 9, GOLD) }) +
  g('translate(36 -22) rotate(36)', part(el(0, 0, 21, 9), GOLD, { ...SMALL, inn: f(el(0, -1, 14, 4), WOODD) })) +
  part(el(-44, -19, 8, 6), GOLD, SMALL);

const stoneHeart = () =>
  part(heart(0, 4, 1.08), STONE, {
    s: 8,
    inn: ln('M-48-6H48M-36 18H36M-22-36V-6M24-36V-6M0-6V18M-12 18V40M14 18V34', 3, STONED) + glow(0, 6, 26, FRESH, 0.9),
  }) +
  part(heart(0, 5, 0.32), CORAL, { ...SMALL, ow: 3 }) +
  leaf(20, -34, -50, 0.6) +
  leaf(20, -34, -130, 0.5);

const goose = () =>
  part(sm('28,-38! 50,-31! 28,-24!'), CORAL, SMALL) +
  part(sm('-48,-10! -26,0 2,-2 6,-16 2,-36 16,-49 31,-40 29,-22 27,-8 36,12 24,34 -10,38 -38,22'), GOLD, {
    inn: f(el(20, -36, 3.2), INK),
  }) +
  part(sm('-30,8! -8,6 12,12 6,26 -16,24'), GOLDL, { ...SMALL, ow: 3 }) +
  part(sm('-42,30! 0,35 42,30! 30,48 -30,48'), WOOD, { ...SMALL, inn: ln('M-30 38l16 5M-6 39l16 5M16 38l14 3', 2.5, WOODD) }) +
  spark(-24, -30, 12);

// A cut stone with the sign of whom it calls.
const gem =
  (outline, [light, base, dark], sign) =>
  () =>
    glow(0, 0, 58, light, 0.8) +
    part(outline, base, {
      s: 0,
      h: 0,
      inn:
        f('M0 0L-70-20L-40-70L10-70Z', light) +
        f('M0 0L70 0L60 70L-14 70Z', dark) +
        g('scale(.66)', f(outline, base, `stroke="${light}" stroke-width="4" stroke-linejoin="round"`)) +
        sign,
    }) +
    spark(30, -36, 13, '#fff');
const paw =
  f(sm('0,0 12,10 9,19 0,17 -9,19 -12,10'), CREAM) +
  [
    [-16, -2],
    [-6, -12],
    [6, -12],
    [16, -2],
  ]
    .map(([x, y]) => f(el(x, y, 4.5, 6), CREAM))
    .join('');
const bricks = [
  [-19, 2],
  [1, 2],
  [-9, -13],
]
  .map(([x, y]) => f(rr(x, y, 18, 13, 4), CREAM))
  .join('');

const sack = () =>
  g('translate(-10 -34) scale(.42)', ICON.coin()) +
  g('translate(12 -38) scale(.42)', ICON.coin()) +
  part(sm('-26,-32! 0,-27 26,-32! 16,-14! 38,8 40,36 0,48 -40,36 -38,8 -16,-14!'), WOOD) +
  part(rr(-20, -19, 40, 9, 4), CORAL, SMALL) +
  g('translate(0 18) scale(.5)', ICON.coin());

export const TREASURE = {
  grape,
  shoe,
  goblet,
  shield,
  hammer,
  box,
  crown,
  horn,
  heart: stoneHeart,
  goose,
  'gem-wolf': gem('M0-52L40-26V26L0 52L-40 26V-26Z', ['#BDEFFF', '#3F9BE8', '#2560B4'], paw),
  'gem-golem': gem('M-22-44H22L44-22V22L22 44H-22L-44 22V-22Z', ['#D4F59A', LEAF, LEAFD], bricks),
  'gem-fairy': gem('M0-54L44-6L30 34L0 50L-30 34L-44-6Z', ['#FFF3A8', '#FFB02E', '#E0742A'], spark(0, 2, 22, '#fff')),
  sack,
};

// The colours, faces, limbs and weapons that the garden folk share.
import { CORAL, FLUFF, FLUFFD, GOLD, INK, LEAF, SKIN, STEEL, TEAL, WOOD, WOODD } from './palette.mjs';
import { STYLE, el, f, g, ln, part, rr, sm } from './shapes.mjs';

// faces
export const eye = (x, y, rx = 6.6, ry = 10.5, c = INK) =>
  STYLE.shut
    ? ln(`M${x - rx} ${y - 3}q${rx} 9 ${2 * rx} 0`, 4)
    : f(el(x, y, rx, ry), c) +
      f(el(x - 1.9 * STYLE.lx, y - ry * 0.38, rx * 0.43), '#fff') +
      f(el(x + 1.8 * STYLE.lx, y + ry * 0.44, rx * 0.24), '#fff', 'fill-opacity=".75"');

export const blush = (x, y, rx = 8) => f(el(x, y, rx, rx * 0.62), '#FF6F61', 'fill-opacity=".42"');

export const acorn = (x, y, k = 1, c = GOLD, c2 = '#9A5A2C') =>
  g(
    `translate(${x} ${y}) scale(${k})`, // the player's crest
    f(sm('-8,0 8,0 8,9 0,19! -8,9'), c),
    f(el(-3, 6, 2, 4), '#fff', 'fill-opacity=".6"'),
    f(sm('-11,2 -9,-6 0,-10 9,-6 11,2 0,4'), c2),
    ln('M0-9q0-4 3-6', 3.4, c2),
  );

// limbs
const sole = `<path d="M-30 40H50v12H-30Z" fill="${INK}" fill-opacity=".3"/>`;

export const leg =
  (trouser, boot, cuff = '') =>
  () =>
    part(sm('-11,-10 11,-10 11,26 -11,26'), trouser) +
    part(sm('-12,18! 10,18! 11,28 20,32 23,46! -13,46!'), boot, { inn: sole }) +
    (cuff ? part(rr(-15, 12, 28, 11, 5), cuff, { s: 3, h: 1 }) : '');

export const armU =
  (c, pad = '') =>
  () =>
    part(sm('-11,-6 0,-13 11,-6 11,20 0,27 -11,20'), c) + pad;

export const armL =
  (c, fist = SKIN, cuff = '') =>
  () =>
    part(sm('-10,-7 10,-7 10,16 -10,16'), c) +
    (cuff ? part(rr(-13, 6, 26, 10, 5), cuff, { s: 3, h: 1 }) : '') +
    part(el(0, 24, 12.5, 12), fist, { s: 5, h: 2 });

export const armFar =
  (c, fist = SKIN, cuff = '') =>
  () =>
    part(sm('-10,-8 0,-12 10,-8 10,32 -10,32'), c) +
    (cuff ? part(rr(-12.5, 26, 25, 10, 5), cuff, { s: 3, h: 1 }) : '') +
    part(el(0, 43, 12, 11.5), fist, { s: 5, h: 2 });

// weapons
export const arrow = (len = 74, c = '#fff', head = STEEL) =>
  ln(`M0 0H${len}`, 7.5) +
  ln(`M0 0H${len}`, 3.4, '#E8B06A') +
  part(`M${len - 4}-8L${len + 16} 0L${len - 4} 8Z`, head, { s: 2, h: 1, ow: 3.6 }) +
  part('M-9-9H8L15 0L8 9H-9L-2 0Z', c, { s: 2, h: 0, ow: 3.6 });

// a dandelion's seed on its parachute
export const fluff = () =>
  ln('M0 14V0', 8) +
  ln('M0 14V0', 2.4, FLUFF) +
  part(sm('0,3! -12,-3 -23,-7! -15,-13! -16,-23! -6,-20! 0,-29! 6,-20! 16,-23! 15,-13! 23,-7! 12,-3'), FLUFF, {
    s: 4,
    h: 0,
    so: 0.16,
    inn: ln('M0 0V-20M0 0L-11-16M0 0L11-16M0 0L-15-6M0 0L15-6', 2.2, FLUFFD),
  }) +
  part(sm('0,8! 6,14 0,26! -6,14'), WOOD, { s: 2, h: 1, ow: 4 });

export const bow =
  (pull = 0, c = WOOD, tip = GOLD, grip = CORAL) =>
  () => {
    // grip at 0,0; shoots right; the string is pulled left by `pull`
    const drawn = pull || STYLE.pull,
      b = drawn * 0.2,
      d = sm(`${-14 - b},-58! ${-2 - b},-53 9,-30 9,0 9,30 ${-2 - b},53 ${-14 - b},58! ${-13 - b},48 0,28 -1,0 0,-28 ${-13 - b},-48`);
    return (
      ln(`M${-14 - b}-56L${-14 - drawn} 0L${-14 - b} 56`, 5, INK, 'stroke-opacity=".55"') +
      ln(`M${-14 - b}-56L${-14 - drawn} 0L${-14 - b} 56`, 2.8, '#FFF7E0') +
      part(d, c, { s: 3, h: 1.5 }) +
      part(el(-15 - b, -57, 5.5), tip, { s: 2, h: 1 }) +
      part(el(-15 - b, 57, 5.5), tip, { s: 2, h: 1 }) +
      part(rr(-4, -11, 14, 22, 5), grip, { s: 3, h: 1 }) +
      (pull ? g(`translate(${-14 - pull} 0)`, arrow(pull + 26)) : '')
    );
  };

export const staff = () =>
  part(sm('-5,-84 5,-84 5,66 -5,66'), WOOD, { s: 3, h: 1.5 }) +
  part(sm('-4,-30! 14,-42 30,-36! 20,-24 2,-24'), LEAF, { s: 3, h: 1, ow: 4 }) +
  f(el(0, -110, 36), '#7FF3FF', 'fill-opacity=".25"') +
  f(el(0, -110, 26), '#BFFBFF', 'fill-opacity=".3"') +
  part('M0-138L17-115L10-88H-10L-17-115Z', '#48DDF2', {
    s: 4,
    h: 0,
    inn: f('M0-138L-17-115L-4-110Z', '#fff', 'fill-opacity=".8"') + f('M-4-110L-10-88H4Z', '#fff', 'fill-opacity=".35"'),
  }) +
  part(sm('-24,-108! -19,-90 -6,-78 6,-78 19,-90 24,-108! 11,-95 0,-92 -11,-95'), GOLD, { s: 3, h: 1.5 });

export const sword = () =>
  part('M-9-14L-9.500-88L0-108L9.500-88L9-14Z', '#E8F0FC', {
    s: 0,
    h: 0,
    inn: f('M1-14V-112L12-92V-14Z', '#9FB5D6') + f('M-5-20V-86h3v66Z', '#fff'),
  }) +
  part(rr(-5, 0, 10, 22, 4), WOODD, { s: 2, h: 1 }) +
  part(rr(-23, -11, 46, 12, 6), GOLD, { s: 3, h: 1.5 }) +
  part(el(0, 24, 7.5), CORAL, { s: 3, h: 1.5 });

export const shield = () =>
  part(sm('-34,-36! 0,-44 34,-36! 36,0 24,28 0,46! -24,28 -36,0'), GOLD, { s: 5 }) +
  part(sm('-24,-27! 0,-33 24,-27! 26,0 17,21 0,34! -17,21 -26,0'), TEAL, {
    s: 5,
    ow: 4,
    inn: f('M0-60H60V60H0Z', '#0B5F78', 'fill-opacity=".25"'),
  }) +
  acorn(0, -4, 1.45);

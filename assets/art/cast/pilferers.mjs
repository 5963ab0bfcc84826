// The first Pilferers that come down the road.
import { arrow } from '../kit/body.mjs';
import { bad } from '../kit/dress.mjs';
import { BONE, DUSK, DUSKD, GOLD, INK, STEEL, WINE, WINED, WOOD, WOODD } from '../kit/palette.mjs';
import { STYLE, el, f, g, ln, part, rr, sm, styled } from '../kit/shapes.mjs';

export const foot =
  (c, boot, k = 1) =>
  () =>
    g(
      `scale(${k})`,
      part(sm('-10,-10 10,-10 10,18 -10,18'), c),
      part(sm('-13,12 8,11 24,20 27,32! -14,32!'), boot, { inn: f('M-30 27H50v12H-30Z', INK, 'fill-opacity=".3"') }),
    );

export const limb =
  (c, fist, w = 9, l1 = 26) =>
  () =>
    part(sm(`${-w},-6 0,-11 ${w},-6 ${w},${l1 - 6} 0,${l1} ${-w},${l1 - 6}`), c) +
    (fist ? part(el(0, l1 + 3, w * 1.35, w * 1.3), fist, { s: 5, h: 2 }) : '');

// goblin: a loot sack and a candlestick as club
export const goblin = (C = '#6CC98B', D = '#35895F') => {
  return {
    name: 'Goblin',
    foe: 1,
    w: 110,
    parts: [
      {
        n: 'sack',
        p: 'torso',
        at: [-16, -22],
        z: 1,
        r: -6,
        d: () =>
          part(sm('2,-30! -14,-26 -46,-18 -52,12 -34,30 -8,28 8,8'), '#D8A566', {
            s: 8,
            inn:
              ln('M-6-20Q-20-10-22 6', 3, '#A06E3C') +
              g('rotate(-14 -28 8)', f(rr(-40, -4, 22, 20, 4), '#C48A4E'), ln('M-40 4h-4M-18 2h4M-32-4v-5M-26 16v5', 3, '#8A5A30')),
          }) + part(sm('-4,-30 6,-44! 14,-34 18,-42! 20,-26 8,-22'), '#E8BC80', { s: 3, ow: 4 }),
      },
      { n: 'armF', p: 'torso', at: [16, -34], z: 2, r: -52, d: limb(D, C, 8, 30) },
      { n: 'legF', p: null, at: [14, -32], z: 3, d: foot(D, WOODD) },
      { n: 'legN', p: null, at: [-12, -32], z: 4, d: foot(C, WOOD) },
      {
        n: 'torso',
        p: null,
        at: [0, -32],
        z: 5,
        d: () =>
          part(sm('-17,-40 0,-46 17,-40 24,-10 26,10! 14,4 6,14! -4,5 -14,14! -20,4 -28,9! -24,-12'), WINE, {
            inn: f(sm('-40,-10 0,-6 40,-10 40,-1 0,3 -40,-1'), GOLD),
          }),
      },
      {
        n: 'head',
        p: 'torso',
        at: [4, -38],
        z: 7,
        d: () =>
          part(sm('32,-46! 58,-76 80,-74! 70,-44 42,-24!'), D, { s: 4, inn: f(sm('42,-46! 60,-66 72,-68! 62,-46 46,-34!'), '#F2A0A0') }) +
          part(sm('-46,-40 -38,-8 -8,4 26,4 46,-8 52,-36 38,-66 0,-76 -36,-66'), C, {
            inn:
              f(el(-8, -14, 8, 5), '#FF6F61', 'fill-opacity=".4"') +
              f(el(-24, -58, 4), D, 'fill-opacity=".5"') +
              f(el(-14, -66, 3), D, 'fill-opacity=".5"'),
          }) +
          f(sm('-4,-16! 14,-8 40,-12! 32,4 10,4'), '#7C1D4B', `stroke="${INK}" stroke-width="4" stroke-linejoin="round"`) +
          f('M4-12L10-2L15-10ZM26-9L30-1L34-11Z', '#fff') +
          bad(8, -40, 13, 4, C) +
          bad(38, -41, 11, -4, C) +
          part(sm('18,-34 30,-38 62,-20! 44,-12 24,-18'), C, { s: 4, h: 2 }),
      },
      {
        n: 'ear',
        p: 'head',
        at: [-30, -40],
        z: 7.5,
        d: () =>
          part(sm('4,-14! -32,-40 -58,-38! -48,-8 -20,12 6,12!'), C, {
            s: 5,
            inn: f(sm('-4,-8! -30,-28 -48,-31! -38,-8 -14,4!'), '#F2A0A0'),
          }) +
          ln('M-36-2a7 7 0 1 0 10 6', 3.6, INK) +
          ln('M-36-2a7 7 0 1 0 10 6', 2, GOLD),
      },
      {
        n: 'weapon',
        p: 'armL',
        at: [0, 22],
        z: 10,
        r: -50,
        d: () =>
          part(rr(-5, -58, 10, 74, 4), GOLD, { s: 3, h: 1.5 }) +
          part(sm('-16,-56! 16,-56! 12,-46 -12,-46'), GOLD, { s: 3, h: 1 }) +
          part(rr(-7, -76, 14, 20, 4), '#fff', { s: 3, h: 0, ow: 4 }) +
          part(sm('0,-100! 10,-84 0,-76 -9,-84'), '#FF9A2E', { s: 0, h: 0, ow: 4, inn: f(el(0, -81, 4, 6), '#FFF3A0') }),
      },
      { n: 'armU', p: 'torso', at: [-16, -34], z: 9, r: 56, d: limb(C, '', 9, 24) },
      { n: 'armL', p: 'armU', at: [0, 18], z: 11, r: -24, d: limb(C, C, 9, 20) },
    ],
  };
};

// bone archer
const bone =
  (l = 26, fist = 0, c = BONE) =>
  () =>
    part(sm(`-7,-6 0,-9 7,-6 4.500,4 4.500,${l - 8} 8,${l - 2} 0,${l + 3} -8,${l - 2} -4.500,${l - 8} -4.500,4`), c, { s: 3, h: 1.5 }) +
    (fist ? part(el(0, l + 5, 10, 9), c, { s: 4, h: 1.5, inn: ln(`M-3 ${l + 8}v-6M3 ${l + 8}v-6`, 2, '#B79C86') }) : '');

export const boneArcher = (o = {}) => ({
  name: 'Bone archer',
  foe: 1,
  w: 100,
  parts: [
    {
      n: 'cape',
      p: 'torso',
      at: [-8, -42],
      z: 1,
      r: 6,
      d: () => part(sm('-8,-8! 20,-8! 14,30 16,54! 4,44 -6,62! -16,46 -32,58! -30,20'), DUSKD, { s: 6 }),
    },
    {
      n: 'weapon',
      p: 'armF',
      at: [0, 42],
      z: 2,
      r: 84,
      d: () => {
        const p = o.pull || 0;
        return (
          ln(`M-14-54L${-14 - (p || STYLE.pull)} 0L-14 54`, 2.6, '#E7D9FF') +
          part(sm('-16,-58! -2,-50 8,-28 6,0 8,28 -2,50 -16,58! -12,46 -2,26 -4,0 -2,-26 -12,-46'), BONE, { s: 3, h: 1.5 }) +
          part(rr(-7, -10, 15, 20, 5), WINE, { s: 3, h: 1 }) +
          (p ? g(`translate(${-14 - p} 0)`, arrow(p + 24, '#D48BFF', '#8E5BE0')) : '')
        );
      },
    },
    { n: 'armF', p: 'torso', at: [17, -42], z: 3, r: -84, d: bone(36, 1, '#E5D3BC') },
    {
      n: 'legF',
      p: null,
      at: [13, -48],
      z: 4,
      d: () => bone(32, 0, '#E5D3BC')() + part(sm('-10,36 0,32 20,38 22,48! -11,48!'), '#E5D3BC', { s: 3, h: 1.5 }),
    },
    {
      n: 'legN',
      p: null,
      at: [-11, -48],
      z: 5,
      d: () => bone(32)() + part(sm('-10,36 0,32 20,38 22,48! -11,48!'), BONE, { s: 3, h: 1.5 }),
    },
    {
      n: 'torso',
      p: null,
      at: [0, -48],
      z: 6,
      d: () =>
        part(sm('-20,-44 0,-52 20,-44 20,-22 10,-12 14,2 0,8 -14,2 -10,-12 -20,-22'), BONE, {
          s: 6,
          inn: ln('M-12-36Q2-30 16-36M-12-26Q2-20 16-26', 4, INK) + f('M-3-10h8v6h-8Z', INK, 'fill-opacity=".35"'),
        }) + part(sm('-20,-4! 0,0 20,-4! 22,14! 10,8 2,18! -8,8 -20,15!'), WINE, { s: 4 }),
    },
    {
      n: 'head',
      p: 'torso',
      at: [2, -48],
      z: 8,
      d: () =>
        part(sm('-14,-4! 34,-4! 36,6 26,14 4,14 -10,8'), BONE, { s: 4, inn: ln('M6-2v14M14-2v14M22-2v14', 2.6, '#A98B78') }) +
        part(sm('-40,-40 -36,-14 -18,0 6,0 32,2 44,-10 48,-36 36,-66 0,-78 -34,-66'), BONE, {
          s: 8,
          inn: ln('M-10-76L-4-62L-12-54', 3, '#A98B78'),
        }) +
        f(el(8, -32, 12, 14), INK) +
        f(el(36, -33, 9.5, 13), INK) +
        f(el(10, -30, 5.5), '#E05BFF') +
        f(el(37, -31, 4.8), '#E05BFF') +
        f(el(8.5, -32, 2), '#fff') +
        f(el(36, -33, 1.8), '#fff') +
        f('M22-20L26-12L19-12Z', INK),
    },
    {
      n: 'hood',
      p: 'head',
      at: [-2, -50],
      z: 9,
      r: -3,
      d: () =>
        part(sm('-30,40! -50,20 -50,-14 -30,-38 4,-44 40,-30 52,0! 34,-12 8,-14 -14,-4! -24,16 -20,42!'), DUSK, {
          s: 7,
          inn: ln('M-36 22C-40-6-26-24 0-32', 3, DUSKD),
        }) + part(sm('-24,-40! -50,-48 -66,-34 -72,-8! -58,-16 -50,-22 -44,-10!'), DUSK, { s: 4 }),
    },
    { n: 'armU', p: 'torso', at: [-18, -40], z: 10, r: 52, d: bone(24) },
    { n: 'armL', p: 'armU', at: [0, 24], z: 11, r: -142, d: bone(18, 1) },
  ],
});

// wolf
const paw =
  (c, t = '#E9E3F5') =>
  () =>
    part(sm('-14,-14 12,-14 10,12 8,30 -9,30 -9,12'), c) + part(sm('-11,24 8,22 20,30 21,40! -12,40!'), t, { s: 3, h: 1.5 });

export const wolf = () => {
  const C = '#6E7FB5',
    D = '#4A578C',
    B = '#E9E3F5';
  return {
    name: 'Wolf',
    foe: 1,
    w: 170,
    sx: 0,
    parts: [
      {
        n: 'tail',
        p: 'body',
        at: [-52, -14],
        z: 1,
        r: 0,
        d: () =>
          part(sm('8,-10 -20,-28 -50,-30! -44,-18! -64,-10! -40,4 -10,12'), C, {
            s: 7,
            inn: f(sm('-40,-40! -36,-18 -44,4! -90,0 -80,-50'), B),
          }),
      },
      { n: 'legBF', p: 'body', at: [-30, 14], z: 2, r: 6, d: paw(D, '#C9C2DE') },
      { n: 'legFF', p: 'body', at: [44, 14], z: 2.5, r: -8, d: paw(D, '#C9C2DE') },
      {
        n: 'body',
        p: null,
        at: [0, -54],
        z: 3,
        d: () =>
          part(sm('-58,-14 -30,-28 10,-34! 14,-44! 30,-38 56,-30 62,0 40,24 10,20 -24,22 -54,16'), C, {
            s: 9,
            inn: f(sm('-40,20 0,10 40,12 70,0 60,40 -40,40'), B),
          }),
      },
      {
        n: 'legBN',
        p: 'body',
        at: [-42, 14],
        z: 4,
        r: 4,
        d: () =>
          part(sm('-18,-18 4,-24 18,-8 10,10 8,30 -9,30 -10,12'), C) + part(sm('-11,24 8,22 20,30 21,40! -12,40!'), B, { s: 3, h: 1.5 }),
      },
      { n: 'legFN', p: 'body', at: [30, 14], z: 5, r: -4, d: paw(C) },
      {
        n: 'jaw',
        p: 'head',
        at: [16, 12],
        z: 6,
        r: 8,
        d: () => part(sm('-12,-8! 44,-4! 40,10 14,16 -8,10'), B, { s: 4, inn: f('M6-10L40-8L36 2L10 4Z', '#E85C7A') }),
      },
      {
        n: 'head',
        p: 'body',
        at: [50, -26],
        z: 7,
        d: () =>
          part(sm('22,-34! 26,-64 34,-70! 46,-48 44,-28!'), D, { s: 4 }) +
          part(sm('-28,-22 -14,-42 16,-46 44,-34 54,-16 82,-8 84,6 60,16 30,14! 12,18 4,30! -6,18 -22,26! -22,10 -38,8! -30,-6'), C, {
            s: 8,
            inn: f(sm('-40,30 -10,4 20,2 50,-4 90,2 90,40 -20,50'), B),
          }) +
          part(sm('-16,-30! -18,-64 -10,-74! 10,-54 14,-34!'), C, { s: 4, inn: f(sm('-8,-34! -10,-58 -7,-64! 4,-50 6,-36!'), '#F2A0A0') }) +
          part(el(80, -4, 8, 7), INK, { s: 0, h: 0, ow: 3 }) +
          f(el(78, -7, 2.5, 1.8), '#fff') +
          bad(26, -14, 10.5, 4, C) +
          bad(50, -15, 8, -3, C) +
          f('M38 14L43 25L49 14ZM62 14L66 24L71 12Z', '#fff', `stroke="${INK}" stroke-width="2.6" stroke-linejoin="round"`),
      },
      {
        n: 'collar',
        p: 'body',
        at: [46, -14],
        z: 6.5,
        r: 20,
        d: () => part(rr(-8, -26, 14, 50, 6), WINE, { s: 4 }) + part('M4-14l12 4-12 5ZM4 6l12 4-12 5Z', STEEL, { s: 1, h: 0, ow: 3 }),
      },
    ],
  };
};

// bat
const wing = (c, m) => () =>
  part(sm('0,-6! -22,-40 -62,-56! -58,-40 -82,-22! -64,-14 -66,10! -46,2 -38,20! -22,8 0,14!'), m, {
    s: 7,
    inn: ln('M-4 0L-62-52M-6 2L-78-20M-6 4L-62 8M-4 6L-36 16', 4.5, c),
  });

export const bat = () => {
  const C = '#8A55C7',
    D = '#5C3592',
    M = '#C05BA8';
  return {
    name: 'Bat',
    foe: 1,
    w: 84,
    sy: 0,
    parts: [
      { n: 'wingF', p: 'body', at: [18, -8], z: 1, r: 0, d: () => g('scale(-.92 .92)', wing(D, '#973F8E')()) },
      {
        n: 'feet',
        p: 'body',
        at: [0, 28],
        z: 2,
        d: () =>
          part(sm('-14,-6 -6,-6 -4,8! -10,6 -16,9!'), GOLD, { s: 2, h: 1, ow: 4 }) +
          part(sm('6,-6 14,-6 16,8! 10,6 4,9!'), GOLD, { s: 2, h: 1, ow: 4 }),
      },
      { n: 'earF', p: 'body', at: [20, -28], z: 3, r: 12, d: () => part(sm('-12,6! -6,-30 4,-44! 14,-22 12,8!'), D, { s: 4 }) },
      {
        n: 'body',
        p: null,
        at: [0, -130],
        z: 4,
        d: () =>
          part(sm('-36,-6 -26,-32 2,-38 30,-32 40,-6 32,22 4,34 -26,24'), C, {
            s: 8,
            inn: f(sm('-10,34 -6,12 12,4 32,10 34,40'), '#D9A8F0'),
          }) +
          f(sm('0,8! 14,13 30,8! 26,20 8,20'), WINED, `stroke="${INK}" stroke-width="3.6" stroke-linejoin="round"`) +
          f('M4 10L8 19L12 12ZM20 12L24 19L27 10Z', '#fff') +
          bad(6, -9, 12.5, 4, C) +
          bad(31, -10, 9.5, -3, C),
      },
      {
        n: 'ear',
        p: 'body',
        at: [-16, -28],
        z: 5,
        r: -12,
        d: () => part(sm('-13,8! -12,-28 -4,-46! 12,-22 14,6!'), C, { s: 4, inn: f(sm('-6,4! -6,-24 -3,-34! 6,-18 8,4!'), '#F2A0C8') }),
      },
      { n: 'wingN', p: 'body', at: [-24, -2], z: 6, r: 4, d: wing(D, M) },
      {
        n: 'key',
        p: 'feet',
        at: [0, 6],
        z: 1.5,
        d: () =>
          ln('M0 0V34M0 26h9M0 34h9', 8) +
          ln('M0 0V34M0 26h9M0 34h9', 3.6, GOLD) +
          f(el(0, 4, 7), 'none', `stroke="${INK}" stroke-width="8"`) +
          f(el(0, 4, 7), 'none', `stroke="${GOLD}" stroke-width="3.6"`),
      },
    ],
  };
};

// a yellower goblin under a sack twice his size
export const swag = () => {
  const fig = goblin('#C4CF5A', '#87963A'),
    sack = fig.parts.find((p) => p.n === 'sack'),
    small = sack.d,
    coin = ([x, y]) => part(el(x, y, 10), GOLD, { s: 3, h: 1.5, ow: 4 });
  sack.d = () => {
    const big = g('translate(4 -30) scale(1.9)', styled({ ow: STYLE.ow / 1.9 }, small));
    return (
      [
        [-62, -70],
        [-44, -80],
        [-24, -84],
      ]
        .map(coin)
        .join('') + big
    );
  };
  return { ...fig, name: 'Swag', parts: fig.parts.filter((p) => p.n !== 'weapon') };
};

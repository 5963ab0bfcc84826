// The plain forms from which heroes, guards and guns are dressed up.
import { acorn, armFar, armL, armU, blush, bow, eye, leg, shield, staff, sword } from '../kit/body.mjs';
import { CORAL, CREAM, GOLD, INK, LEAF, LEAFD, SKIN, STEEL, TEAL, WOOD, WOODD } from '../kit/palette.mjs';
import { weld } from '../kit/puppet.mjs';
import { el, f, g, ln, part, rr, scales, sm, star } from '../kit/shapes.mjs';

// archer: acorn-cup cap, leaf cape
export const archer = (o = {}) => {
  const HAIR = '#F58A2E',
    HD = '#C9561C',
    pull = o.pull || 0,
    D = o.skin || {},
    G = D.g || LEAF,
    GD = D.gd || LEAFD;
  return {
    name: 'Archer',
    w: 112,
    parts: weld(
      'torso',
      'quiver',
      'cape',
    )([
      {
        n: 'quiver',
        p: 'torso',
        at: [-20, -34],
        z: 1,
        r: -26,
        d: () =>
          g(
            'translate(-6 -34)',
            [-9, 2, 12].map((x, i) => part(`M${x - 6}-16l6-9 6 9v18h-12Z`, ['#fff', CORAL, '#fff'][i], { s: 2, h: 0, ow: 4 })).join(''),
          ) + part(rr(-20, -32, 30, 62, 9), WOOD, { inn: f('M-30-24H20v9H-30Z', GOLD) + f('M-30 14H20v7H-30Z', WOODD) }),
      },
      { n: 'weapon', p: 'armF', at: [0, 43], z: 2, r: pull ? 90 : 76, d: bow(pull) },
      { n: 'armF', p: 'torso', at: [18, -42], z: 3, r: pull ? -90 : -64, d: armFar(CREAM, SKIN, WOOD) },
      { n: 'legF', p: null, at: [18, -46], z: 4, d: leg('#7A4A45', '#A05A38', '#C97F4B') },
      { n: 'legN', p: null, at: [-16, -46], z: 5, d: leg('#8A5550', '#BC7343', '#E8A461') },
      {
        n: 'torso',
        p: null,
        at: [0, -46],
        z: 6,
        d: () =>
          part(sm('-20,-50 0,-58 20,-50 25,-16 33,10! 12,17 -12,17 -33,10! -25,-16'), CREAM, {
            inn: f(sm('-50,-4 0,0 50,-4 50,40 -50,40'), G) + f(sm('-40,-14 0,-9 40,-14 40,-3 0,2 -40,-3'), WOODD),
          }) + part(rr(2, -15, 15, 15, 4), GOLD, { s: 3, h: 1.5, ow: 4 }),
      },
      {
        n: 'cape',
        p: 'torso',
        at: [0, -48],
        z: 6.5,
        d: () =>
          part(sm('-22,-8 0,-14 22,-8 34,14! 22,12 16,24! 4,14 -8,26! -16,13 -34,20! -32,4'), G, {
            s: 4,
            inn: ln('M-8-8L-10 20M10-8L17 18', 2.6, GD),
          }),
      },
      {
        n: 'braid',
        p: 'head',
        at: [-34, -30],
        z: 6.8,
        r: 10,
        d: () =>
          part(sm('6,-18 -10,-12 -20,2 -18,20 -26,36 -16,48! -2,38 6,20 12,2'), HAIR, { inn: ln('M-2-6C-12 6-10 18-14 34', 3, HD) }) +
          part(rr(-24, 17, 25, 10, 5), TEAL, { s: 2, h: 1, ow: 4 }),
      },
      {
        n: 'head',
        p: 'torso',
        at: [2, -54],
        z: 7,
        d: () =>
          part(sm('-40,-46 -37,-16 -18,3 12,6 36,-6 46,-32 42,-62 4,-84 -34,-72'), SKIN, { inn: blush(-6, -12) + blush(39, -14, 6) }) +
          eye(8, -30) +
          eye(34, -31, 5.8, 10) +
          ln('M0-46q7-5 14-2M30-48q6-3 11 1', 3.4, HD) +
          ln('M17-11q7 7 14 1', 3.4) +
          f(el(25, -21, 3.4, 2.6), '#F0916A') +
          part(sm('-40,-18! -47,-44 -38,-74 4,-88 44,-70 50,-42! 36,-50 22,-64! 8,-50 -14,-46! -20,-34 -24,-8 -36,2!'), HAIR, {
            inn: ln('M-30-62C-38-44-36-28-32-10M2-82C-12-70-20-60-24-50', 3, HD),
          }),
      },
      {
        n: 'cap',
        p: 'head',
        at: [2, -68],
        z: 8,
        r: -7,
        d: () =>
          part(sm('-4,-42! -8,-58 -18,-66! -8,-72 4,-62 6,-42!'), WOODD, { s: 3, h: 1 }) +
          part(sm('4,-44! 14,-66 40,-72 60,-62! 48,-44 26,-38'), G, { s: 4, h: 2, inn: ln('M8-46Q30-58 54-61', 2.6, GD) }) +
          part(sm('-46,4! -44,-24 -22,-42 4,-46 30,-42 48,-22 50,4!'), '#C08149', { s: 9, inn: scales(-62, -56, 124, 72, 18, '#8F5730') }) +
          part(sm('-54,4 -46,-8 0,-12 50,-8 58,4 50,13 0,8 -46,13'), '#D79A5B', { s: 5, h: 2 }),
      },
      { n: 'armU', p: 'torso', at: [-18, -42], z: 9, r: pull ? 66 : 26, d: armU(CREAM) },
      { n: 'armL', p: 'armU', at: [0, 21], z: 10, r: pull ? -152 : -64, d: armL(CREAM, SKIN, WOOD) },
    ]),
  };
};

// wizard: bluebell hat
const slipper = (c) => () =>
  part(sm('-12,-6! 12,-6! 13,8 24,8 34,-2! 35,14 27,24! -14,24!'), c, { inn: f('M-30 18H50v12H-30Z', INK, 'fill-opacity=".3"') });

export const wizard = (o = {}) => {
  const { B, BD, BL } = { B: '#6C63E6', BD: '#4A3FB8', BL: '#8E86FF', ...o.skin },
    H = '#F6F3FF';
  return {
    name: 'Wizard',
    w: 118,
    parts: [
      { n: 'weapon', p: 'armF', at: [0, 44], z: 1, r: 94, d: staff },
      {
        n: 'armF',
        p: 'torso',
        at: [22, -40],
        z: 2,
        r: -78,
        d: () =>
          part(sm('-11,-8 0,-12 11,-8 18,36! 0,40 -18,36!'), BD, { inn: f('M-30 27H30v20H-30Z', '#D99A26') }) +
          part(el(0, 42, 12, 11), SKIN, { s: 5, h: 2 }),
      },
      { n: 'legF', p: null, at: [16, -24], z: 3, d: slipper('#A05A38') },
      { n: 'legN', p: null, at: [-15, -24], z: 3.5, d: slipper('#BC7343') },
      {
        n: 'torso',
        p: null,
        at: [0, -46],
        z: 4,
        d: () =>
          part(sm('-20,-48 0,-56 20,-48 27,-12 41,33! 20,38 0,35 -20,38 -41,33! -27,-12'), B, {
            inn: f(sm('-50,23 0,27 50,23 50,42 0,44 -50,42'), GOLD) + star(-22, 6, 7) + star(27, 10, 6),
          }),
      },
      {
        n: 'head',
        p: 'torso',
        at: [2, -50],
        z: 7,
        d: () =>
          part(sm('-40,-30 -30,-4 0,6 34,-4 47,-30 38,-62 0,-78 -36,-62'), SKIN, { inn: blush(-6, -18) + blush(44, -20, 6) }) +
          part(sm('-42,-52! -52,-26 -40,4 -28,8! -18,-6 -20,-34!'), H, { s: 4, so: 0.2 }) +
          eye(9, -38, 6.4, 10.2) +
          eye(36, -39, 5.6, 9.6) +
          part(sm('-10,-54! 0,-66 14,-64 20,-54! 6,-54'), '#fff', { s: 2, so: 0.2, h: 0, ow: 4 }) +
          part(sm('27,-55! 32,-65 44,-64 52,-56! 40,-54'), '#fff', { s: 2, so: 0.2, h: 0, ow: 4 }),
      },
      {
        n: 'beard',
        p: 'head',
        at: [22, -11],
        z: 8,
        d: () =>
          part(sm('-42,-14! -30,4 -34,24 -20,36 -16,56 4,72! 12,54 28,44 26,24 34,8 30,-14! 8,-2 -10,-6'), H, {
            s: 7,
            so: 0.2,
            inn: ln('M-16 16C-12 28-12 34-6 44M10 14C10 26 10 32 6 44', 3, '#B9B2DC'),
          }) +
          part(sm('-32,4! -24,-12 -6,-14 2,-8 8,-14 22,-13 34,2! 16,5 2,-1 -14,7'), '#fff', { s: 4, so: 0.2, h: 0, ow: 4 }) +
          part(el(3, -10, 11, 9.5), '#FFB48A', { s: 4, h: 2, ow: 4 }),
      },
      {
        n: 'hat',
        p: 'head',
        at: [2, -68],
        z: 10,
        r: -5,
        d: () =>
          ln('M-54-90C-76-84-84-66-74-56S-54-58-60-66', 11) +
          ln('M-54-90C-76-84-84-66-74-56S-54-58-60-66', 4.5, LEAF) +
          part(sm('-40,2! -32,-34 -24,-58 -36,-80 -58,-84! -44,-104 -14,-104 14,-78 30,-38 42,2!'), B, {
            s: 8,
            inn: ln('M-14 0C-12-40-8-70-30-98M20 0C14-40 8-64-6-88', 3, BD) + star(3, -34, 9) + star(-14, -78, 6) + star(-26, -22, 5),
          }) +
          part(sm('-62,-76! -52,-92 -58,-108! -42,-106 -28,-112! -28,-100 -16,-92! -34,-88 -40,-76! -50,-82'), LEAF, {
            s: 3,
            h: 1.5,
            ow: 4,
          }) +
          part(
            sm('-42,-10! -58,-8 -70,-20! -68,4 -50,12 -34,7 -26,16! -10,7 10,7 20,16! 34,7 50,12 66,2 68,-18! 56,-7 42,-10! 0,-16'),
            BL,
            { s: 5, h: 2.5 },
          ),
      },
      { n: 'armU', p: 'torso', at: [-20, -38], z: 10.5, r: 34, d: armU(B) },
      {
        n: 'armL',
        p: 'armU',
        at: [0, 20],
        z: 12,
        r: -74,
        d: () =>
          part(sm('-11,-7 11,-7 20,16! 0,21 -20,16!'), B, { inn: f('M-24 9H24v14H-24Z', GOLD) }) +
          part(el(0, 25, 12.5, 12), SKIN, { s: 5, h: 2 }),
      },
    ],
  };
};

// warrior: thistle plume
const greave = (c, t) => () =>
  part(sm('-13,-10 13,-10 13,24 -13,24'), t) +
  part(sm('-14,12! 12,12! 13,27 23,31 26,44! -15,44!'), c, {
    inn: ln('M-20 26H18', 3, '#7F90B5') + `<path d="M-30 38H50v12H-30Z" fill="${INK}" fill-opacity=".3"/>`,
  });

export const warrior = (o = {}) => {
  const { R, RD, P, PD } = { R: '#EE5A45', RD: '#B03238', P: '#E65BB0', PD: '#A8348A', ...o.skin },
    HAIR = '#9A5228',
    HD = '#6A331B';
  return {
    name: 'Warrior',
    w: 136,
    parts: weld(
      'head',
      'helm',
    )([
      {
        n: 'cape',
        p: 'torso',
        at: [-14, -46],
        z: 1,
        r: 8,
        d: () => part(sm('-6,-8! 20,-6! 16,30 12,74! -6,66 -22,78! -42,64! -26,24'), R, { s: 8, inn: ln('M-4 10Q-8 40-18 66', 3, RD) }),
      },
      { n: 'legF', p: null, at: [21, -44], z: 3, d: greave('#AFBFDA', '#5A5F86') },
      { n: 'legN', p: null, at: [-19, -44], z: 4, d: greave(STEEL, '#686E99') },
      {
        n: 'torso',
        p: null,
        at: [0, -46],
        z: 5,
        d: () =>
          part(sm('-30,-46 0,-58 30,-46 33,-14 36,12! 12,19 -12,19 -36,12! -33,-14'), R, { inn: f('M-40-8H40v10H-40Z', WOODD) }) +
          part(sm('-29,-48 0,-60 29,-48 31,-24 20,-11 0,-7 -20,-11 -31,-24'), STEEL, { inn: ln('M4-58V-8', 3, '#8FA2C6') }) +
          part(rr(-6, -12, 18, 17, 4), GOLD, { s: 3, h: 1.5, ow: 4 }),
      },
      {
        n: 'head',
        p: 'torso',
        at: [4, -50],
        z: 7,
        d: () =>
          part(sm('-38,-34 -32,-6 -6,6 26,5 44,-10 47,-36 38,-62 0,-74 -34,-62'), SKIN, { inn: blush(-6, -20) + blush(44, -22, 5) }) +
          eye(8, -34, 6.4, 10) +
          eye(35, -35, 5.6, 9.6) +
          ln('M-1-50L15-48M30-49L42-52', 5.5, HD) +
          part(sm('-40,-30! -43,-4 -24,18 4,25 30,19 47,0 49,-20! 38,-12 24,-16! 4,-8 -14,-14 -24,-36!'), HAIR, {
            inn: ln('M-22 0Q-14 10-6 12M8 10Q14 15 20 9', 3, HD),
          }) +
          part(sm('-6,-4! 4,-17 18,-17 24,-13 30,-17 42,-15 52,-6! 38,0 23,-6 8,3'), '#BC6B35', { s: 3, h: 2, ow: 4 }) +
          part(el(25, -22, 9, 8), '#FFB48A', { s: 3, h: 2, ow: 4 }),
      },
      {
        n: 'helm',
        p: 'head',
        at: [2, -52],
        z: 8,
        r: -4,
        d: () =>
          part(sm('0,-38! -26,-46 -62,-36! -46,-50 -66,-62! -42,-66 -46,-86! -26,-76 -18,-96! -6,-78 10,-92! 10,-72 24,-74! 16,-54'), P, {
            s: 6,
            inn: ln('M-4-44L-50-60M0-46L-30-80M4-46L4-84', 3, PD),
          }) +
          part(sm('-18,-36 -14,-54 2,-62 18,-52 20,-36'), LEAF, { s: 4, h: 2, inn: ln('M-16-48L20-40M-12-40L14-56', 2.4, LEAFD) }) +
          part(sm('-46,26! -49,-4 -38,-32 0,-44 40,-32 52,-4! 54,6 -22,8 -28,26!'), STEEL, { inn: ln('M12-44Q16-24 12 2', 3, '#8FA2C6') }) +
          part(sm('-51,-6! 0,-14 54,-6! 57,7! 0,1 -51,9!'), GOLD, { s: 3, h: 1.5 }),
      },
      { n: 'armF', p: 'torso', at: [26, -36], z: 9, r: -58, d: armFar('#686E99', STEEL) },
      { n: 'shield', p: 'armF', at: [0, 36], z: 9.5, r: 56, d: shield },
      {
        n: 'armU',
        p: 'torso',
        at: [-30, -36],
        z: 10,
        r: 50,
        d: armU('#686E99', part(sm('-19,4 -18,-14 0,-23 18,-14 19,4 0,9'), STEEL, { s: 5, inn: ln('M-18-2Q0 4 18-2', 3, '#8FA2C6') })),
      },
      { n: 'weapon', p: 'armL', at: [0, 24], z: 11, r: -44, d: sword },
      { n: 'armL', p: 'armU', at: [0, 21], z: 12, r: -32, d: armL('#686E99', STEEL, GOLD) },
    ]),
  };
};

// leader: marigold crown, standard
export const flagCloth = (c = TEAL, k = 1) =>
  g(
    `scale(${k})`,
    part(sm('0,-28! 20,-34 44,-24 70,-30! 58,-8! 72,16! 46,20 22,10 0,18!'), c, { s: 5, inn: f('M0-40H9V40H0Z', GOLD) }) +
      acorn(33, -9, 1.05),
  );

export const leader = () => {
  const W = '#FFFAF0',
    B = '#2E6FD0',
    BD = '#1F4C9E',
    HAIR = '#7A3F2A',
    HD = '#4E2419',
    petals = (n, r, w, h, c) =>
      Array.from({ length: n }, (_, i) =>
        g(
          `rotate(${-78 + (i * 156) / (n - 1)})`,
          part(sm(`0,${-r}! ${-w},${-r - h * 0.55} 0,${-r - h}! ${w},${-r - h * 0.55}`), c, { s: 3, h: 1.5, ow: 4 }),
        ),
      ).join('');
  return {
    name: 'Leader',
    w: 128,
    parts: weld(
      'head',
      'crown',
    )([
      {
        n: 'cape',
        p: 'torso',
        at: [-12, -46],
        z: 1,
        r: 8,
        d: () =>
          part(sm('-8,-8! 24,-6! 20,30 16,80! -4,74 -24,84! -44,74! -28,24'), TEAL, {
            s: 8,
            inn: ln('M-4 10Q-8 40-20 74', 3, '#0E6F80') + f('M-70 64L40 76V100H-70Z', GOLD),
          }),
      },
      {
        n: 'weapon',
        p: 'armF',
        at: [0, 43],
        z: 2,
        r: 58,
        d: () =>
          part(rr(-4.5, -124, 9, 186, 4), WOOD, { s: 3, h: 1.5 }) +
          g('translate(4 -84)', flagCloth()) +
          part(sm('0,-150! 10,-136 0,-120 -10,-136'), GOLD, { s: 3, h: 1.5 }),
      },
      { n: 'armF', p: 'torso', at: [20, -42], z: 3, r: -58, d: armFar(B, '#fff', GOLD) },
      { n: 'legF', p: null, at: [18, -46], z: 4, d: leg('#E3D9EA', BD, GOLD) },
      { n: 'legN', p: null, at: [-16, -46], z: 5, d: leg('#F5EEF8', B, GOLD) },
      {
        n: 'torso',
        p: null,
        at: [0, -46],
        z: 6,
        d: () =>
          part(sm('-21,-50 0,-58 21,-50 25,-16 38,14! 20,22 6,8! -8,22 -38,14! -25,-16'), B, {
            inn: f('M-8-70L20-70L10 12L2 12Z', W) + ln('M5-40V4', 3, GOLD) + f(sm('-40,-14 0,-9 40,-14 40,-4 0,1 -40,-4'), GOLD),
          }) +
          part(sm('-26,-46 -14,-56 14,-56 26,-46 12,-38 4,-34! -8,-38'), W, { s: 4, h: 2 }) +
          part(el(5, -38, 6.5), CORAL, { s: 3, h: 1.5, ow: 4 }),
      },
      {
        n: 'hair',
        p: 'head',
        at: [-26, -36],
        z: 6.5,
        r: 6,
        d: () =>
          part(sm('14,-30 -14,-24 -26,4 -24,34 -34,52! -14,54 0,62! 16,50 22,20'), HAIR, {
            s: 8,
            inn: ln('M-8-8C-16 12-12 30-16 46M6 0C0 20 2 34-2 52', 3, HD),
          }),
      },
      {
        n: 'head',
        p: 'torso',
        at: [2, -54],
        z: 7,
        d: () =>
          part(sm('-40,-46 -37,-16 -18,3 12,6 36,-6 46,-32 42,-62 4,-84 -34,-72'), '#E9A878', { inn: blush(-6, -12) + blush(39, -14, 6) }) +
          eye(8, -30) +
          eye(34, -31, 5.8, 10) +
          ln('M0-47q7-5 14-2M30-49q6-3 11 1', 3.4, HD) +
          f(sm('16,-12! 24,-10 32,-13! 26,-4 20,-4'), '#fff', `stroke="${INK}" stroke-width="3"`) +
          f(el(25, -21, 3.4, 2.6), '#C97850') +
          part(sm('-42,-14! -48,-44 -38,-74 4,-90 44,-72 52,-38! 40,-46 30,-62! 10,-48 -14,-44! -20,-34 -24,-6 -38,4!'), HAIR, {
            inn: ln('M-30-62C-38-44-36-28-32-10M6-84C-8-72-18-62-22-50', 3, HD),
          }),
      },
      {
        n: 'crown',
        p: 'head',
        at: [4, -62],
        z: 8,
        r: -6,
        d: () =>
          g('translate(0 14) scale(1 .9)', petals(7, 24, 14, 48, '#FF8A2A'), petals(6, 24, 12, 32, '#FFB52E')) +
          part(sm('-46,0! 0,-12 48,0! 46,16! 0,4 -44,16!'), GOLD, { s: 4, h: 2 }) +
          part(el(4, -1, 7.5, 8), CORAL, { s: 3, h: 1.5, ow: 4 }),
      },
      { n: 'armU', p: 'torso', at: [-20, -42], z: 9, r: 34, d: armU(B) },
      { n: 'armL', p: 'armU', at: [0, 21], z: 10, r: -104, d: armL(B, '#fff', GOLD) },
    ]),
  };
};

// town archer: a simple guard for the walls
export const guard = (o = {}) => {
  const pull = o.pull || 0,
    C = o.c || TEAL,
    D = o.d || '#0E7482';
  return {
    name: 'Town archer',
    w: 104,
    parts: [
      { n: 'weapon', p: 'armF', at: [0, 43], z: 2, r: pull ? 90 : 76, d: bow(pull, '#E3A860', GOLD, C) },
      { n: 'armF', p: 'torso', at: [18, -42], z: 3, r: pull ? -90 : -64, d: armFar(CREAM, SKIN, WOODD) },
      { n: 'legF', p: null, at: [18, -46], z: 4, d: leg('#5A5F86', '#8A4E3A') },
      { n: 'legN', p: null, at: [-16, -46], z: 5, d: leg('#686E99', '#A5623F') },
      {
        n: 'torso',
        p: null,
        at: [0, -46],
        z: 6,
        d: () =>
          part(sm('-21,-50 0,-58 21,-50 25,-16 32,14! 0,18 -32,14! -25,-16'), C, {
            inn: f('M-12-70H20V40H-12Z', CREAM, 'fill-opacity=".95"') + f(sm('-40,-14 0,-9 40,-14 40,-3 0,2 -40,-3'), WOODD),
          }) + acorn(4, -32, 0.8),
      },
      {
        n: 'head',
        p: 'torso',
        at: [2, -54],
        z: 7,
        d: () =>
          part(sm('-40,-46 -37,-16 -18,3 12,6 36,-6 46,-32 42,-62 4,-84 -34,-72'), SKIN, { inn: blush(-6, -12) + blush(39, -14, 6) }) +
          eye(8, -32) +
          eye(34, -33, 5.8, 10) +
          ln('M17-12q6 5 12 1', 3.4) +
          f(el(25, -22, 3.4, 2.6), '#F0916A'),
      },
      {
        n: 'hood',
        p: 'head',
        at: [2, -50],
        z: 8,
        d: () =>
          part(sm('-26,50! -50,28 -52,-10 -34,-36 -40,-58! -4,-48 34,-38 52,-2! 40,-14 10,-20 -12,-8! -24,16 -16,44!'), C, {
            s: 7,
            inn: ln('M-38 20C-42-6-30-24-6-32', 3, D),
          }),
      },
      { n: 'armU', p: 'torso', at: [-18, -42], z: 9, r: pull ? 66 : 26, d: armU(CREAM) },
      { n: 'armL', p: 'armU', at: [0, 21], z: 10, r: pull ? -152 : -64, d: armL(CREAM, SKIN, WOODD) },
    ],
  };
};

// tower weapon: the bellflower cannon
const wheel = (r) =>
  part(el(0, 0, r), WOOD, { s: 5, h: 2.5 }) +
  part(el(0, 0, r * 0.66), '#6E3D2B', { s: 0, h: 0, ow: 4 }) +
  [0, 45, 90, 135].map((a) => g(`rotate(${a})`, ln(`M${-r * 0.62} 0H${r * 0.62}`, 6, '#D58B52'))).join('') +
  part(el(0, 0, r * 0.26), GOLD, { s: 2, h: 1, ow: 4 });

const BELL = { B: '#F7B733', S: TEAL, SL: '#7FE3E0', P: CORAL, PL: '#FF8F78', PP: '#FFB09A', PD: '#D8474E' };

export const cannon = (o = {}) => {
  const { B, S, SL, P, PL, PP, PD } = { ...BELL, ...o.skin };
  return {
    name: 'Bellflower cannon',
    w: 190,
    parts: [
      {
        n: 'barrel',
        p: 'cart',
        at: [-12, -44],
        z: 2,
        r: -12,
        d: () =>
          part(el(-56, 0, 11), GOLD, { s: 4, h: 2 }) +
          [-118, 118, -72, 72, -26, 26]
            .map((t) => {
              const c = Math.cos((t * Math.PI) / 180),
                s = Math.sin((t * Math.PI) / 180);
              return g(
                `translate(${(106 + 13 * c).toFixed(1)} ${(44 * s).toFixed(1)}) rotate(${((Math.atan2(s, c * 0.55 + 0.12) * 180) / Math.PI).toFixed(0)})`,
                part(sm('-14,-19! 8,-17 30,0! 8,17 -14,19!'), PL, { s: 4, h: 2, inn: ln('M-8 0H18', 3, PD) }),
              );
            })
            .join('') +
          part(sm('44,-29! 72,-30 104,-52! 116,-30 120,0 116,30 104,52! 72,30 44,29!'), P, { s: 9, h: 5 }) +
          part(el(106, 0, 18, 51), PP, { s: 0, h: 3 }) +
          part(el(108, 0, 12, 38), '#5A2348', { s: 0, h: 0, ow: 4, inn: f(el(102, 8, 9, 26), '#FFB52E', 'fill-opacity=".8"') }) +
          part(sm('-50,-26 -20,-34 30,-28 80,-40! 92,-20 94,20 80,40! 30,28 -20,34 -50,26 -58,0'), B, {
            s: 12,
            h: 5,
            inn: f('M-22-50H-6V50H-22ZM26-50H40V50H26Z', S) + f('M-22-50H-18V50H-22ZM26-50H30V50H26Z', SL),
          }) +
          ln('M-36-30q-6-18 8-24', 8) +
          ln('M-36-30q-6-18 8-24', 3.4, '#FFF1D2'),
      },
      {
        n: 'cart',
        p: null,
        at: [0, -26],
        z: 3,
        d: () =>
          part(sm('-74,-12! -20,-14 16,-34 34,-34! 62,-8! 66,10! -70,12!'), '#8E5432', { s: 7, h: 3, inn: ln('M-80 0H80', 3, '#5E3420') }) +
          part(el(-4, -26, 9), GOLD, { s: 3, h: 1.5, ow: 4 }),
      },
      { n: 'wheelB', p: 'cart', at: [-46, 6], z: 4, d: () => wheel(21) },
      { n: 'wheelF', p: 'cart', at: [38, 2], z: 5, d: () => wheel(25) },
    ],
  };
};

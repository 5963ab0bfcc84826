// The town archer and the tower weapons.
import { CORAL, FLUFF, FLUFFD, GOLD, GOLDD, GOLDL, INK, LEAF, LEAFD, STEEL, TEAL, WOOD, WOODD } from '../kit/palette.mjs';
import { cannon, guard } from './folk.mjs';
import { blush, eye, fluff } from '../kit/body.mjs';
import { bloom, dress, gem, leafS, petals, rod, twinkle } from '../kit/dress.mjs';
import { STYLE, el, f, g, glow, ln, n1, part, puff, rr, sm } from '../kit/shapes.mjs';

// a001: ten looks for the levels, three from the shop
// hood, its shade, trim, what is added: 1 brooch, 2 feather, 3 shoulder leaf, 4 gold cap
const LOOKS = {
  'lv 01': ['#1BA5B0', '#0E7482', '', 0],
  'lv 02': ['#1BA5B0', '#0E7482', '#FFF1D2', 0],
  'lv 03': ['#5BB04A', '#2F7A3C', '#FFF1D2', 1],
  'lv 04': ['#5BB04A', '#2F7A3C', '#E08A4E', 2],
  'lv 05': ['#3F8FE0', '#2560A8', '#CBD8EC', 2],
  'lv 06': ['#3F8FE0', '#2560A8', '#CBD8EC', 3],
  'lv 07': ['#F2705A', '#B53A44', '#CBD8EC', 3],
  'lv 08': ['#F2705A', '#B53A44', GOLD, 3],
  'lv 09': ['#8A62D8', '#5A3A9E', GOLD, 4],
  'lv 10': ['#4A3FB8', '#2F2680', GOLD, 5],
  ranger: ['#6E8F3A', '#46622A', '#C98A4E', 'ranger'],
  frost: ['#9AD8F5', '#4F9AD0', '#FFFFFF', 'frost'],
  royal: ['#C8306E', '#8A1A50', GOLD, 'royal'],
};

export const SPROUTS = Object.keys(LOOKS);

export const sprout = (look = 'lv 01') => {
  const [c, d, trim, add] = LOOKS[look] || LOOKS['lv 01'],
    fig = guard({ c, d }),
    n = typeof add === 'number' ? add : 0,
    edge = (col, w = 0) =>
      part(
        sm(
          `-16,${44 + w}! -26,14 -13,-10! 10,-22 40,-16 53,-4! 52,${-14 - w}! 40,${-27 - w} 8,${-33 - w} -20,${-18 - w}! ${-36 - w},12 -27,47!`,
        ),
        col,
        { s: 3, h: 1.5, ow: 4 },
      );
  fig.name = 'Sprout';
  return dress(fig, {
    hood: [
      () =>
        add === 'royal'
          ? part('M-40-26L-50-66L-24-50L-2-82L18-52L44-68L38-24Z', GOLD, { s: 6, h: 3 })
          : add === 'frost'
            ? [
                [-46, -24, -52],
                [-30, -42, -28],
                [-4, -48, -4],
                [22, -44, 18],
                [42, -30, 40],
              ]
                .map(([x, y, a]) =>
                  g(`translate(${x} ${y}) rotate(${a})`, part('M-9 8L0-34L9 8Z', '#DFFBFF', { s: 4, h: 1, ow: 4, sc: '#2F6FC8' })),
                )
                .join('')
            : '',
      () =>
        (trim ? edge(trim, add === 'frost' ? 5 : 0) : '') +
        (n > 1
          ? g(
              'translate(-40 -22) rotate(-34)',
              part(sm('0,4! -12,-18 -8,-44 4,-58! 12,-40 10,-16'), n > 3 ? GOLD : n > 2 ? '#FF8F78' : '#fff', {
                s: 4,
                h: 2,
                ow: 4,
                inn: ln('M0 0L3-48', 2.4, '#B98D92'),
              }),
            )
          : '') +
        (n > 3
          ? g('translate(-34 -26) rotate(-8)', part(sm('0,4! -11,-16 -7,-38 4,-50! 11,-36 10,-16'), '#FF8F78', { s: 4, h: 2, ow: 4 }))
          : '') +
        (n > 4
          ? leafS(16, -30, 20, 30, 9, GOLD, GOLDD) + leafS(2, -32, -14, 32, 9, GOLD, GOLDD) + leafS(30, -24, 46, 28, 9, GOLD, GOLDD)
          : '') +
        (add === 'ranger'
          ? // a broad leaf hat with a long feather
            part(sm('-66,-10 -30,-22 10,-28 50,-26 72,-14! 60,0 20,-8 -30,-4 -58,6'), '#8FB04A', { s: 6, h: 3 }) +
            part(sm('-30,-18! -26,-46 -2,-58 24,-50 36,-24! 0,-30'), '#8FB04A', {
              s: 6,
              h: 3,
              inn: f('M-60-34L60-40V-24L-60-18Z', '#7A4A34'),
            }) +
            part(sm('-24,-34! -44,-66 -80,-80 -96,-68! -74,-48 -40,-30'), CORAL, { s: 5, h: 2, inn: ln('M-26-36L-84-68', 2.6, '#B02A3E') })
          : ''),
    ],
    torso: [
      null,
      () =>
        (n > 0 ? gem(-10, -44, 5.5, n > 3 ? CORAL : GOLD) : '') +
        (n > 2 || add === 'royal'
          ? part(sm('-34,-40! -30,-56 -12,-58 -8,-44 -20,-34'), n > 3 || add === 'royal' ? GOLD : LEAF, { s: 3, h: 2, ow: 4 }) +
            part(sm('34,-40! 30,-56 14,-58 12,-44 22,-34'), n > 3 || add === 'royal' ? GOLD : LEAF, { s: 3, h: 2, ow: 4 })
          : '') +
        (add === 'frost'
          ? part(sm('-28,-44 -14,-56 14,-56 28,-44 18,-34 8,-38 0,-32 -10,-38 -20,-33'), '#fff', { s: 4, so: 0.2, h: 0, ow: 4 })
          : ''),
    ],
    weapon: [null, () => (n > 3 || add === 'royal' ? part(el(6, 0, 8, 12), GOLD, { s: 3, h: 1.5, ow: 4 }) : '')],
  });
};

// w001: throws seed balls
export const boombell = (t = 1) => {
  const fig = cannon(
    t === 1
      ? {}
      : {
          skin:
            t === 2
              ? { B: '#F7A733', P: '#E8505A', PL: '#FF7F80' }
              : { B: GOLD, S: '#6A4BC0', SL: '#B79AF5', P: '#D8306E', PL: '#FF6FA0', PP: '#FFB8D0', PD: '#9A1A50' },
        },
  );
  fig.name = 'Boombell';
  if (t === 1) return fig;
  return dress(fig, {
    barrel: [
      t > 2 && (() => glow(60, 0, 110, '#FFB0C8', 0.95)),
      () =>
        part(rr(64, -40, 13, 80, 5), GOLD, { s: 4, h: 2 }) +
        leafS(-40, -26, -30, 30, 9) +
        leafS(-34, -28, 24, 30, 9) +
        (t > 2 ? bloom(-2, -30, 1.2, '#fff') : ''),
    ],
    cart: [
      null,
      () =>
        part(sm('-76,-14! -20,-16 14,-36 34,-36! 34,-26! 18,-26 -18,-6 -74,-4!'), GOLD, { s: 3, h: 1.5, ow: 4 }) +
        (t > 2 ? leafS(-64, -8, -60, 24, 8) + bloom(-58, -10, 1, '#FFB3D1') : ''),
    ],
  });
};

// w002: a dragon-mouthed blossom over a kettle of embers
export const toasty = (t = 1) => {
  const [C, CL, CD] = [
      ['#F0703A', '#FF9A5A', '#B53E1E'],
      ['#EE5A34', '#FF8A50', '#A8321E'],
      ['#E23E3E', '#FF7050', '#94202C'],
    ][t - 1],
    G = '#5FAE4A',
    GD = '#2F7A3C',
    flame = (x, y, k, a = 0) =>
      g(
        `translate(${x} ${y}) rotate(${a}) scale(${k})`,
        part(sm('-13,0! -15,-16 -6,-28 2,-48! 12,-28 16,-14 13,0! 0,6'), '#FF8A2A', {
          s: 0,
          h: 0,
          ow: 4,
          inn: f(sm('-8,2! -9,-10 0,-30! 9,-10 8,2'), '#FFD25A') + f(sm('-4,3! -4,-6 0,-16! 4,-6 4,3'), '#FFF6C0'),
        }),
      );
  return {
    name: 'Toasty',
    w: 170,
    parts: [
      {
        n: 'leaves',
        p: 'kettle',
        at: [-6, -34],
        z: 1,
        d: () =>
          (t > 2 ? glow(20, -40, 130, '#FFB04A', 0.9) : '') +
          leafS(-26, 6, -62, 64, 16, G, GD) +
          leafS(24, 6, 68, 56, 14, G, GD) +
          (t > 1 ? leafS(-18, 0, -32, 66, 14, '#8FD858', GD) : ''),
      },
      {
        n: 'stem',
        p: 'kettle',
        at: [0, -26],
        z: 2,
        d: () =>
          part(sm('-22,8! -28,-14 -20,-36 0,-44! 16,-38! 6,-24 4,-8 6,8!'), G, { s: 6, h: 3, inn: ln('M-24-6H2M-22-20L4-14', 3, GD) }),
      },
      {
        n: 'kettle',
        p: null,
        at: [0, -32],
        z: 3,
        d: () =>
          [-34, 32].map((x) => part(rr(x - 8, 14, 16, 18, 5), '#4A4668', { s: 4, h: 1.5 })).join('') +
          part(sm('-50,-26! 48,-26! 58,-4 44,18 20,27 -22,27 -46,18 -60,-4'), '#6A6690', {
            s: 11,
            h: 4,
            inn: f('M-80-6H80v9H-80Z', t > 1 ? GOLD : '#4A4668'),
          }) +
          [-30, 0, 30]
            .map((x) =>
              part(sm(`${x - 8},20! ${x - 8},10 ${x},5 ${x + 8},10 ${x + 8},20!`), '#FFB52E', {
                s: 0,
                h: 0,
                ow: 4,
                inn: f(el(x, 18, 5, 6), '#FFF3A0'),
              }),
            )
            .join('') +
          part(sm('-56,-36! 0,-42 54,-36! 56,-22! 0,-28 -58,-22!'), t > 1 ? GOLD : '#8A86B0', { s: 4, h: 2 }),
      },
      {
        n: 'ruff',
        p: 'head',
        at: [-10, -4],
        z: 3.5,
        d: () =>
          (t > 1 ? petals(7, 20, 40, 15, CD, { from: -152, to: 28, s: 4, tip: '!' }) : '') +
          petals(6, 16, 40, 17, CL, { from: -136, to: 14, s: 5, vein: C }),
      },
      {
        n: 'jaw',
        p: 'head',
        at: [-4, 10],
        z: 4,
        r: 14,
        d: () =>
          part(sm('-14,-10! 10,-8 40,-6 66,-12! 72,2 58,15 42,11 28,21 12,13 -6,14 -18,4'), GOLD, {
            s: 6,
            h: 3,
            inn: f(sm('-10,-12! 30,-8 74,-14 60,-2 30,4 0,0'), '#FF8A5A'),
          }),
      },
      {
        n: 'head',
        p: 'stem',
        at: [14, -46],
        z: 5,
        r: -4,
        d: () =>
          flame(44, 5, 0.95, 84) +
          // upper lip of the blossom
          part(sm('-24,12! -30,-8 -18,-27 6,-32 24,-24 38,-36 56,-34 66,-22 74,-16 72,-4! 48,-2 24,2 4,10'), C, {
            s: 8,
            h: 4,
            inn: ln('M-16-4Q10-20 34-14M40-10Q52-18 62-14', 3, CD),
          }) +
          eye(16, -12, 5.6, 7.6) +
          part(sm('-28,16! -32,2 -20,-8 -8,-2 -8,12'), G, { s: 4, h: 2 }) +
          (t > 2 ? bloom(-14, -24, 1, '#FFE27A', '#FF9A3A') : ''),
      },
    ],
  };
};

// w003: a gourd that waters thieves until their boots stick
export const drizzle = (t = 1) => {
  const [C, CD, CL] = [
      ['#5FC0A0', '#2F8474', '#A5E6C8'],
      ['#4FB8B0', '#267A80', '#9CE8DC'],
      ['#4AA8D8', '#2668A0', '#A0DCF8'],
    ][t - 1],
    DEW = '#9CEBFF',
    drop = (x, y, k = 1) =>
      g(
        `translate(${x} ${y}) scale(${k})`,
        part(sm('0,-14! 8,-2 6,8 0,11 -6,8 -8,-2'), DEW, { s: 3, h: 0, ow: 4, sc: '#2F6FC8', inn: f(el(-2, 2, 2, 4), '#fff') }),
      );
  return {
    name: 'Drizzle',
    w: 180,
    parts: [
      {
        n: 'spout',
        p: 'gourd',
        at: [30, 14],
        z: 1,
        d: () =>
          (t > 2 ? glow(50, -60, 96, '#8FF0FF', 0.9) : '') +
          part(sm('-10,14! 16,4 34,-24 44,-62! 58,-58! 52,-16 30,18 -6,34!'), CD, { s: 6, h: 3 }) +
          g(
            'translate(52 -64) rotate(26)',
            part(sm('-10,4! -24,-12 0,-18 24,-12 10,4! 0,8'), t > 1 ? GOLD : '#8089A8', { s: 4, h: 2 }),
            part(el(0, -14, 23, 8), t > 1 ? '#FFE99A' : STEEL, {
              s: 0,
              h: 1,
              inn: [-13, -5, 4, 13].map((x) => f(el(x, -14, 2.4), INK)).join(''),
            }),
          ) +
          drop(80, -72, 0.9) +
          drop(88, -42, 1.05),
      },
      { n: 'handle', p: 'gourd', at: [-30, -24], z: 2, d: () => rod('M18-38C-30-66-62-30-40 0C-32 12-22 18-8 20', 9, t > 1 ? GOLD : WOOD) },
      {
        n: 'gourd',
        p: null,
        at: [-10, -56],
        z: 3,
        d: () =>
          part(sm('-14,-66! 16,-66! 18,-48 30,-34 46,-12 46,20 26,38 0,42 -28,38 -48,20 -48,-10 -32,-32 -20,-46'), C, {
            s: 12,
            h: 5,
            inn: ln('M-18-30C-36-10-38 16-24 40M2-60C-4-20-4 10 2 42M18-34C36-12 38 14 26 38', 4, CL, 'stroke-opacity=".75"'),
          }) +
          (t > 1 ? part(sm('-52,8! 0,18 50,8! 50,20! 0,31 -50,20!'), GOLD, { s: 3, h: 1.5 }) + gem(0, 20, 8, '#5FDDF2') : '') +
          (t > 2 ? bloom(-28, -28, 1.2, '#fff') + bloom(26, -26, 1, '#FFB3D1') : ''),
      },
      {
        n: 'leaf',
        p: 'gourd',
        at: [1, -62],
        z: 4,
        d: () =>
          // a leaf that gathers the dew
          part(sm('-42,-18! -30,-4 -12,6 12,6 32,-4 44,-20! 22,-12 0,-10 -22,-12'), LEAF, {
            s: 5,
            h: 2,
            inn: ln('M-30-8Q0 4 32-10', 3, LEAFD),
          }) +
          g('translate(2 -16) scale(1.25)', drop(0, 0, 1.1)) +
          (t > 2 ? drop(-22, -18, 0.8) + drop(26, -20, 0.8) : ''),
      },
      {
        n: 'rack',
        p: null,
        at: [0, 0],
        z: 5,
        d: () =>
          part(sm('-74,-24! -56,-18 0,-12 40,-18 58,-24! 60,-8! 40,0 -54,0 -76,-8!'), '#8E5432', {
            s: 5,
            h: 2.5,
            inn: ln('M-70-12Q0 0 56-12', 3, '#5E3420'),
          }) +
          leafS(-66, -14, -50, 26, 9) +
          leafS(50, -16, 48, 26, 9) +
          (t > 1 ? gem(-10, -9, 6, GOLD) : ''),
      },
    ],
  };
};

// w004: saves up the sun and lets it go in one beam
export const noon = (t = 1) => {
  const P1 = ['#FFB52E', '#FFA928', '#FF9A2E'][t - 1],
    P2 = ['#FFD25A', '#FFD25A', '#FFE27A'][t - 1],
    G = '#4FA546',
    GD = '#2A6E3C';
  return {
    name: 'Noonflower',
    w: 150,
    parts: [
      {
        n: 'stand',
        p: null,
        at: [-10, -44],
        z: 1,
        d: () =>
          (t > 2 ? glow(14, -36, 140, '#FFF08A', 1) : '') +
          rod('M0-10L-46 38M0-10L40 38M-4-6L-4 40', 8, t > 1 ? GOLD : WOOD) +
          rod('M-24 16H20', 6, t > 1 ? GOLDD : WOODD) +
          leafS(-20, 30, -72, 46, 13, G, GD) +
          leafS(18, 30, 70, 42, 12, '#62BE45', GD),
      },
      {
        n: 'flower',
        p: 'stand',
        at: [0, -38],
        z: 3,
        r: -8,
        d: () =>
          (t > 1 ? petals(10, 34, 22, 10, P1, { from: 18, to: 18 + 324, s: 4, tip: '!' }) : '') +
          petals(10, 28, 42, 11, P2, { s: 4, tip: '!', vein: P1 }),
      },
      {
        n: 'disc',
        p: 'flower',
        at: [0, 0],
        z: 3.5,
        d: () =>
          part(el(0, 0, 35), '#8A5030', {
            s: 8,
            h: 3,
            inn: ln('M-26-14h.1M-14-26h.1M2-30h.1M-29 2h.1M-24 16h.1M-12 27h.1M4 30h.1M18 24h.1M18-24h.1', 6, '#5E3020'),
          }) + part(el(0, 0, 22), '#A8663C', { s: 5, h: 2, ow: 4 }),
      },
      {
        n: 'lens',
        p: 'flower',
        at: [0, 0],
        z: 4,
        d: () =>
          (t > 1 ? twinkle(78, 0, t > 2 ? 28 : 20, '#FFF3A0') : '') +
          part(sm('-14,-13! 22,-11 58,-19! 60,19! 22,11 -14,13! -19,0'), t > 1 ? GOLD : '#C98A4E', {
            s: 6,
            h: 3,
            inn: f('M14-30H25V30H14Z', t > 1 ? '#FFE99A' : WOODD),
          }) +
          part(el(60, 0, 12, 24), t > 1 ? '#FFE99A' : GOLD, { s: 3, h: 2 }) +
          part(el(62, 0, 7.5, 17.5), '#FFFBE0', { s: 0, h: 0, ow: 4, inn: f(el(64, 0, 5, 13), '#FFE27A') }),
      },
    ],
  };
};

// w005: a monkshood that swings its censer over the road
export const hoodwink = (t = 1) => {
  const [C, CL] = [
      ['#4A68E2', '#86A0FF'],
      ['#415BD6', '#7E96FC'],
      ['#364AC8', GOLD],
    ][t - 1],
    PALE = '#8AA4FF',
    G = '#5FAE4A',
    BRASS = t > 1 ? GOLD : '#E0A050',
    FUME = '#B4F25A',
    EYE = '#FFF8DF',
    silk = { s: 7, h: 3.5, hc: '#C4D2FF', ho: 0.6 },
    put = ([x, y, a, k = 1], ...drawn) => g(`translate(${x} ${y}) rotate(${a}) scale(${k})`, ...drawn),
    petal = (a, l, w) =>
      put(
        [6, -14, a],
        part(sm(`-8,0 ${-w},${-l * 0.6} 0,${-l} ${w},${-l * 0.6} 8,0`), PALE, {
          ...silk,
          ow: 4.5,
          inn: ln(`M0 0V${-l * 0.75}M0-12L${-w * 0.5} ${-l * 0.66}M0-12L${w * 0.5} ${-l * 0.66}`, 2.6, C),
        }),
      ),
    bud = (...place) =>
      put(
        place,
        part(sm('-8,2! -16,10 -10,18 0,14 8,18 14,10 8,0!'), PALE, { ...silk, s: 3, h: 2, ow: 4 }),
        part(sm('-12,8! -17,-6 -10,-20 6,-20 15,-8 22,6! 10,1 0,2'), C, { ...silk, s: 4, h: 2, ow: 4 }),
      ),
    palm = (...place) =>
      put(
        place,
        part(
          sm(
            '0,4! -14,8 -32,14! -32,-2 -16,-10! -30,-18 -36,-34! -18,-34 -8,-22! -11,-38 0,-56! ' +
              '11,-38 8,-22! 18,-34 36,-34! 30,-18 16,-10! 32,-2 32,14! 14,8',
          ),
          G,
          { s: 4, h: 2, inn: ln('M0 0V-38M-2-4L-22-24M2-4L22-24M-2 0L-22 5M2 0L22 5', 2.6, '#2F7A3C') },
        ),
      ),
    wisp = (n, x, y, r) => ({ n, p: 'censer', at: [x, y], z: 7, d: () => part(puff(0, 0, r, r * 0.9, 7, 2), FUME, { s: 4, h: 2, ow: 4 }) });
  return {
    name: 'Hoodwink',
    w: 180,
    muzzle: [130, -130],
    parts: [
      {
        n: 'armF',
        p: 'torso',
        at: [20, -14],
        z: 2,
        d: () =>
          (t > 2 ? glow(80, -30, 110, '#B4FF5A', 0.9) : '') +
          rod('M0 0C40-4 50-34 50-60C50-98 74-102 80-82', 9, G) +
          bud(50, -88, -24, 0.9) +
          (t > 1 ? bud(75, -96, 14, 0.7) : ''),
      },
      { n: 'torso', p: null, at: [-34, -30], z: 3, d: () => palm(-24, -18, -62, 0.98) },
      {
        n: 'pot',
        p: null,
        at: [-34, 0],
        z: 6,
        d: () =>
          part(sm('-36,-26! 36,-26! 29,0! -29,0!'), '#E08A5A', { inn: t > 1 ? f('M-50-13H50V-6H-50Z', GOLD) : '' }) +
          part(rr(-42, -32, 84, 13, 5), t > 2 ? GOLD : '#F2A070', { s: 3, h: 1.5 }) +
          palm(32, -32, 112, 0.72),
      },
      wisp('wispN', 30, 20, 12),
      wisp('wispF', 25, -4, 8),
      {
        n: 'head',
        p: 'torso',
        at: [-2, -22],
        z: 7,
        d: () =>
          petal(-108, 62, 22) +
          petal(100, 56, 22) +
          petal(-152, 46, 17) +
          petal(148, 46, 17) +
          part(sm('-30,-40! 4,-60 38,-54 50,-32 40,-6 12,4 -18,-2'), '#2A2360', { s: 0, h: 0 }) +
          (STYLE.shut ? ln('M0-29q8 9 15-1', 5, EYE) : f(el(7, -29, 11, 13), EYE) + eye(10, -28, 6.4, 9)) +
          ln('M27-29q8 9 15-1', 5, EYE) +
          // stamens for a beard
          ln('M11-12L-6 2M11-12L5 7M11-12L17 7M11-12L28 1', 3, EYE) +
          part(el(-6, 2, 4.6) + el(5, 7, 4.6) + el(17, 7, 4.6) + el(28, 1, 4.6), GOLD, { s: 1, h: 0, ow: 3 }),
      },
      {
        n: 'hood',
        p: 'head',
        at: [-6, -14],
        z: 7.5,
        d: () =>
          part(sm('68,-26! 54,-34 44,-40 22,-42 0,-30 -10,-10 -12,10! -28,12 -42,0 -50,-24 -46,-58 -24,-82 8,-84 36,-72 54,-48'), C, {
            ...silk,
            s: 9,
            inn:
              ln('M-34-2C-44-28-32-54-6-66M-22 2C-30-20-18-50 18-58', 3, CL) +
              (t > 1 ? ln('M72-28C50-40 22-42 2-32C-12-22-12-6-14 12', 15, GOLD) : ''),
          }) + (t > 2 ? gem(28, -46, 7) : ''),
      },
      {
        n: 'censer',
        p: 'armF',
        at: [80, -84],
        z: 8,
        d: () =>
          part(puff(1, 49, 29, 17, 9, 2), FUME) +
          rod('M0 2L-25 58M0 2L25 58', 3, GOLDL, 3) +
          part(sm('-14,30! -9,16 0,8! 9,16 14,30!'), BRASS, { s: 4, h: 2 }) +
          part(el(0, 1, 5), BRASS, { s: 2, h: 1, ow: 4 }) +
          part(sm('-12,84! 12,84! 15,93! -15,93!'), BRASS, { s: 3, h: 1 }) +
          part(sm('-26,60! 26,60! 24,74 12,86 -12,86 -24,74'), BRASS, { s: 8 }) +
          part(rr(-30, 55, 60, 10, 5), t > 1 ? GOLDL : GOLD, { s: 3, h: 1 }) +
          (t > 2 ? gem(0, 74, 6.5) : ''),
      },
    ],
  };
};

// w006: a dandelion clock in a copper jar, charged until his hair stands on end
export const dandy = (t = 1) => {
  const COPPER = ['#E0814C', '#E07C44', '#D2643A'][t - 1],
    COPPERD = '#9C4A2C',
    G = '#5FAE4A',
    GD = '#2F7A3C',
    HAIRS = 11,
    // by the number of a hair, counted from the crown, and its distance from the middle
    at = (hair, r) => {
      const a = (hair / HAIRS) * 2 * Math.PI;
      return `${n1(r * Math.sin(a))},${n1(-r * Math.cos(a))}`;
    },
    hairs = (draw, most = 5) => Array.from({ length: 2 * most + 1 }, (_, i) => draw(i - most)).join(' '),
    fluffy = (i) => `${at(i - 0.5, 43)}! ${at(i - 0.3, 56)}! ${at(i, 51)} ${at(i + 0.3, 56)}!`,
    onEnd = (i) => `${at(i - 0.5, 46)}! ${at(i, Math.max(60, 72 - 4 * Math.abs(i)))}!`,
    ribs = hairs((i) => [-0.24, 0, 0.24].map((u) => `M${at(i, 36)}L${at(i + u, 48)}`).join('')),
    seeds = hairs((i) => `M${at(i, 33)}L${at(i, 37)}`, 3),
    bolt = (x, y, a) => g(`translate(${x} ${y}) rotate(${a})`, part('M3-19L-11 3H-2L-4 17L11-5H2L6-19Z', '#FFE25A', { s: 0, h: 0, ow: 4 })),
    // lion's teeth, which point back to the stalk
    jagged = (x, y, a, k) =>
      g(
        `translate(${x} ${y}) rotate(${a}) scale(${k})`,
        part(
          sm(
            '-4,4! -5,-12! -18,-5! -14,-20 -6,-30! -21,-25! -16,-42 -7,-50! -19,-47! -14,-66 0,-86! 14,-66 19,-47! 7,-50! 16,-42 21,-25! 6,-30! 14,-20 18,-5! 5,-12! 4,4!',
          ),
          G,
          { s: 5, h: 2, ow: 4 / k, inn: ln('M0 0V-68', 3, GD) },
        ),
      ),
    blossom = (x, y, r) =>
      part(puff(x, y, r, r, 9, 2), '#FFD23A', {
        s: 4,
        h: 2,
        ow: 4,
        inn: g(`translate(${x} ${y})`, ln('M0-9V-4M8-4L4-2M5 8L2 4M-5 8L-2 4M-8-4L-4-2', 2.8, '#F09A2E')),
      });
  return {
    name: 'Dandy',
    w: 150,
    muzzle: [60, -142],
    parts: [
      {
        n: 'leaves',
        p: 'jar',
        at: [0, -26],
        z: 1,
        d: () => (t > 2 ? glow(4, -70, 130, '#FFF08A', 1) : '') + jagged(-16, 9, -86, 0.9) + jagged(-16, 4, -54, 0.95),
      },
      { n: 'stem', p: 'jar', at: [0, -42], z: 2, d: () => part(sm('-10,10! -8,-20! 8,-20! 10,10!'), '#A5D86A', { s: 5, h: 2 }) },
      {
        n: 'jar',
        p: null,
        at: [-6, 0],
        z: 3,
        d: () =>
          // its foil is cut like a waistcoat
          part(sm('-18,-45! 18,-45! 21,-41 38,-32 41,-18 28,-2! 0,0 -28,-2! -41,-18 -38,-32 -21,-41'), '#D8F6F6', {
            s: 9,
            h: 4,
            inn:
              part('M-60-50H-19L2-14L23-50H60V10H-60Z', COPPER, { s: 0, h: 0, ow: 3, ink: COPPERD }) +
              ln('M-30-26Q-32-16-26-8', 5, '#F8BC92') +
              ln('M2-14V4', 3, COPPERD) +
              (t > 1 ? ln('M10-13Q22-2 36-18', 3.4, GOLD) : '') +
              f(el(10, -17, 3.4) + el(10, -8, 3.4), GOLD),
          }) +
          part(rr(-32, -5, 64, 8, 4), t > 1 ? GOLD : COPPERD, { s: 3, h: 1.5, ow: 4 }) +
          (t > 1 ? blossom(-23, -30, 12.5) : ''),
      },
      { n: 'seed', p: 'head', at: [66, -40], z: 4, r: 56, d: fluff },
      {
        n: 'hair',
        p: 'head',
        at: [0, 0],
        z: 5,
        d: () =>
          part(sm(hairs(STYLE.pull ? onEnd : fluffy)), FLUFF, { s: 8, h: 0, so: 0.16, inn: ln(ribs, 2.2, FLUFFD) + ln(seeds, 4, WOOD) }) +
          (t > 2
            ? g(
                `translate(-26 ${STYLE.pull ? -60 : -44}) rotate(-26)`,
                part(sm('-15,-28! 0,-31 15,-28! 12,-2! -12,-2!'), TEAL, { s: 5, h: 3, inn: f('M-30-12H30V0H-30Z', GOLD) }) +
                  part(sm('-24,-5! 0,-1 24,-5! 22,4 0,7 -22,4'), TEAL, { s: 3, h: 1.5 }) +
                  blossom(13, -10, 9.5),
              )
            : ''),
      },
      { n: 'sparks', p: 'head', at: [0, 0], z: 6, d: () => bolt(20, -55, 20) + bolt(-48, -33, -56) + (t > 1 ? bolt(-57, 14, -106) : '') },
      {
        n: 'head',
        p: 'stem',
        at: [0, -60],
        z: 7,
        d: () =>
          f(el(5, 5, 30, 28), '#FFF1D2') +
          blush(-14, 13, 6) +
          blush(33, 12, 5) +
          ln('M-13-13q6-6 13-3', 3.6, WOOD) +
          eye(-4, 0, 5.8, 8.8) +
          // a dewdrop in a ring
          f(el(21, -1, 12), '#BFF3FF', 'fill-opacity=".6"') +
          eye(21, -1, 5.2, 8.4) +
          ln(el(21, -1, 12), 3.6, GOLDD) +
          part(sm('8,11! 0,9 -10,15 -20,13 -23,6! -25,18 -16,25 -4,22 8,16! 20,22 31,23 39,15 36,4! 32,13 24,14 16,9'), GOLD, {
            s: 3,
            h: 1.5,
            ow: 4,
          }),
      },
      {
        n: 'tie',
        p: 'stem',
        at: [2, 3],
        z: 8,
        d: () => leafS(0, 0, -82, 28, 13, '#9BDD5C', GD) + leafS(0, 0, 82, 28, 13, '#9BDD5C', GD) + gem(0, 0, 7, GOLD),
      },
      {
        n: 'weapon',
        p: 'jar',
        at: [62, -30],
        z: 9,
        r: 8,
        d: () =>
          (t > 1 ? twinkle(0, -52, 25) : '') + rod('M0 28V-44', 6, t > 1 ? GOLD : COPPER) + part(el(0, -52, 10), GOLD, { s: 4, h: 2 }),
      },
      { n: 'arm', p: 'jar', at: [26, -24], z: 10, d: () => jagged(0, 0, 78, 0.6) },
    ],
  };
};

// Pilferers of the later waves.
import { bad, gem, limb, ring, rod } from '../kit/dress.mjs';
import { BONE, CORAL, GOLD, INK, STEEL, WINE, WINED, WOOD } from '../kit/palette.mjs';
import { el, f, g, ln, part, puff, rr, sm } from '../kit/shapes.mjs';

export const STONE = '#EBD6B4';
export const STONED = '#B79A78';
export const mouth = (d, w = 4) => f(sm(d), WINED, `stroke="${INK}" stroke-width="${w}" stroke-linejoin="round"`);

// e009: anything that shines
export const pinch = () => {
  const C = '#4A4590',
    D = '#332E6C',
    SH = '#3FA8C8';
  // long feathers, then the short ones over them
  const wing = (c, sheen) => () =>
    [
      [-62, 74],
      [-44, 86],
      [-26, 88],
      [-8, 78],
    ]
      .map(([a, l]) =>
        g(
          `rotate(${a})`,
          part(sm(`-8,0! -12,${-l * 0.6} -9,${-l + 6} 0,${-l} 9,${-l + 6} 12,${-l * 0.6} 8,0!`), sheen, {
            s: 4,
            h: 2,
            inn: ln(`M0-20V${-l + 14}`, 2.6, D),
          }),
        ),
      )
      .join('') +
    part(sm('18,8! 20,-20 8,-42 -8,-46 -26,-42 -38,-28 -34,-12 -22,6!'), c, {
      s: 6,
      h: 3,
      inn: ln('M-22-22q8 8 16 0q8 8 16 0M-12-6q8 8 16 0', 3, D),
    });
  return {
    name: 'Pinch',
    foe: 1,
    w: 84,
    sy: 0,
    parts: [
      { n: 'wingF', p: 'body', at: [-2, -16], z: 1, r: -22, d: () => g('scale(.9)', wing(D, '#2A7C9C')()) },
      {
        n: 'tail',
        p: 'body',
        at: [-36, 0],
        z: 2,
        d: () =>
          part(sm('10,-12! -34,-8 -84,2 -104,16! -82,20 -86,30! -44,24 8,14!'), C, {
            s: 6,
            h: 3,
            inn: f(sm('-120,14 -60,6 0,2 0,30 -120,40'), SH) + ln('M4 2Q-50 4-92 20', 3, D),
          }),
      },
      {
        n: 'feet',
        p: 'body',
        at: [2, 18],
        z: 2.5,
        d: () =>
          rod('M-8-4L-4 12M10-4L6 12', 5, '#F2A63A') +
          // a queen's ring
          part(ring(2, 30, 18, 10), GOLD, { s: 3, h: 1.5 }) +
          part('M-8 12L-2 4H8L14 12L3 22Z', '#FF5FA8', { s: 0, h: 0, ow: 4, inn: f('M-8 12L-2 4H4L0 12Z', '#FFD0E6') }),
      },
      {
        n: 'body',
        p: null,
        at: [0, -112],
        z: 3,
        d: () =>
          part(sm('-46,-8 -26,-26 6,-30 36,-24 46,0 30,20 0,24 -30,14'), C, {
            s: 7,
            inn: f(sm('-30,30 -22,8 0,0 20,6 30,-10 60,-10 50,40 -20,40'), '#F7F2FF'),
          }),
      },
      {
        n: 'head',
        p: 'body',
        at: [36, -14],
        z: 5,
        d: () =>
          part(sm('16,-22! 44,-22 74,-6 78,4! 48,2 18,6!'), '#F2A63A', { s: 4, h: 2, inn: ln('M16-8Q46-10 74 2', 3, '#A8641C') }) +
          part(sm('-30,-20 -24,-42 4,-50 28,-38 34,-14 20,6 -8,8 -28,0'), C, { s: 7, h: 3 }) +
          bad(4, -20, 10.5, 4, C) +
          bad(24, -20, 8, -3, C),
      },
      {
        n: 'goblet',
        p: 'head',
        at: [-2, -38],
        z: 6,
        r: -14,
        d: () =>
          // a goblet for a helmet
          part(sm('-16,-46! 16,-46! 10,-38 -10,-38'), GOLD, { s: 2, h: 1 }) +
          part(rr(-4, -40, 8, 18, 3), GOLD, { s: 2, h: 1 }) +
          part(sm('-28,8! -26,-12 -10,-26 10,-26 26,-12 28,8! 0,0'), GOLD, { s: 6, h: 3 }) +
          gem(2, -8, 5.5, '#5FDDF2'),
      },
      { n: 'wingN', p: 'body', at: [-8, -14], z: 7, r: 0, d: wing(C, SH) },
    ],
  };
};

// e010: all fork, no manners
export const skitter = () => {
  const C = '#B79AC8',
    D = '#85689C',
    P = '#FF9FB4',
    shoe = (c, d) => () =>
      part(sm('-9,-10 9,-10 8,16 6,30 -6,30 -8,16'), c) + part(sm('-10,22! 8,20! 24,30 34,30! 34,42! -11,42!'), d, { s: 4, h: 1.5 });
  return {
    name: 'Skitter',
    foe: 1,
    w: 122,
    parts: [
      { n: 'tail', p: 'torso', at: [-20, 0], z: 1, d: () => rod('M8 4C-26 18-54 6-62-18S-94-50-104-26', 7, P) },
      { n: 'armF', p: 'torso', at: [18, -34], z: 2, r: -74, d: limb(D, P, 7, 30) },
      { n: 'legF', p: null, at: [14, -42], z: 3, r: -16, d: shoe(D, '#D97B92') },
      { n: 'legN', p: null, at: [-12, -42], z: 4, r: 12, d: shoe(C, P) },
      {
        n: 'torso',
        p: null,
        at: [0, -44],
        z: 5,
        r: 14,
        d: () =>
          part(sm('-16,-46 2,-52 18,-44 22,-16 24,10! 10,18 -8,16 -22,8! -22,-18'), C, { s: 6 }) +
          // a tea towel for a coat
          part(sm('-20,-44 0,-54 20,-44 24,-14 30,14! 16,8 6,22! -6,10 -18,20! -26,8 -26,-14'), '#FFF3DC', {
            s: 6,
            inn: ln('M-40-30H40M-40-12H40M-40 6H40', 5, CORAL) + ln('M-12-60V30M10-60V30', 4, CORAL, 'stroke-opacity=".6"'),
          }),
      },
      {
        n: 'scarf',
        p: 'torso',
        at: [-4, -46],
        z: 6,
        r: 4,
        d: () =>
          part(sm('-8,-4! -40,-14 -70,-2 -96,-14! -88,6 -100,20! -64,18 -36,12 -6,12!'), WINE, {
            s: 4,
            h: 2,
            inn: ln('M-10 4Q-50-2-88 4', 2.6, WINED),
          }) + part(sm('-18,-8! 4,2 26,-8! 26,8! 4,16 -18,8!'), WINE, { s: 3, h: 1.5 }),
      },
      {
        n: 'head',
        p: 'torso',
        at: [8, -50],
        z: 8,
        r: -12,
        d: () =>
          part(el(30, -56, 20, 22), D, { s: 4, h: 2, inn: f(el(32, -54, 12, 14), P) }) +
          part(sm('-32,-22 -26,-50 4,-60 36,-48 56,-24 84,-10! 82,4 52,10 14,10 -18,4'), C, {
            s: 8,
            h: 3,
            inn: f(sm('20,20 30,-2 60,-8 100,-10 100,30'), '#E8D6F0'),
          }) +
          part(el(84, -6, 8, 7), P, { s: 3, h: 1.5 }) +
          part('M54 8h12v13h-12Z', '#fff', { s: 1, h: 0, ow: 3.4 }) +
          ln('M60 2q-12 5-24 0', 3.2) +
          ln('M70-4l22 8M70-2l18 14', 2.6) +
          bad(14, -28, 11, 4, C) +
          bad(40, -28, 9, -4, C) +
          part(el(-24, -62, 25, 27), C, { s: 5, h: 2, inn: f(el(-22, -58, 15, 17), P) }),
      },
      {
        n: 'weapon',
        p: 'armL',
        at: [0, 22],
        z: 10,
        r: 0,
        d: () =>
          // a toasting fork, held like a lance
          part(rr(-5, -62, 10, 112, 5), WOOD, { s: 3, h: 1.5 }) +
          part('M-5 46H5V62H20V92L14 108L9 92V72H5V98L0 114L-5 98V72H-9V92L-14 108L-20 92V62H-5Z', STEEL, { s: 3, h: 2 }),
      },
      { n: 'armU', p: 'torso', at: [-14, -34], z: 11, r: 30, d: limb(C, '', 8, 24) },
      { n: 'armL', p: 'armU', at: [0, 18], z: 12, r: -122, d: limb(C, P, 8, 20) },
    ],
  };
};

// e011: bath night ended early
export const tubs = () => {
  const C = '#A8B84A',
    D = '#728030',
    L = '#E6E8A0';
  const foot = (c) => () =>
    part(sm('-13,-10 13,-10 13,12 -13,12'), c) +
    part(sm('-18,8! 12,6 34,18 42,28! -20,28!'), c, { s: 5, h: 2, inn: ln('M20 28V18M32 28V20', 3, D) });
  return {
    name: 'Tubs',
    foe: 1,
    w: 200,
    parts: [
      { n: 'legF', p: null, at: [32, -32], z: 1, d: foot(D) },
      { n: 'legN', p: null, at: [-30, -32], z: 2, d: foot(C) },
      { n: 'armF', p: 'tub', at: [56, -66], z: 3, r: -66, d: limb(D, D, 12, 42) },
      {
        n: 'head',
        p: 'tub',
        at: [10, -94],
        z: 4,
        d: () =>
          part(sm('-62,24 -66,-14 -46,-44 -4,-52 40,-48 68,-22 70,14 40,30 -30,32'), C, {
            s: 11,
            h: 4,
            inn:
              f(sm('-40,40 -20,6 20,0 60,-2 90,0 80,50'), L) +
              [
                [-50, -8],
                [-40, -26],
                [-52, 10],
              ]
                .map((p) => f(el(...p, 5), D, 'fill-opacity=".6"'))
                .join(''),
          }) +
          ln('M-18 8Q24 22 68 2', 5) +
          part(el(2, -44, 18), C, { s: 5, h: 2 }) +
          part(el(44, -44, 16), C, { s: 5, h: 2 }) +
          bad(4, -44, 12.5, 4, C) +
          bad(45, -44, 11, -4, C) +
          f(el(52, -12, 2.6, 3.4), INK) +
          f(el(62, -13, 2.2, 3.2), INK) +
          // soap suds for hair
          part(puff(-42, -46, 27, 15, 7, 5), '#F4FBFF', { s: 5, h: 0, so: 0.16 }),
      },
      {
        n: 'tub',
        p: null,
        at: [0, -44],
        z: 5,
        d: () =>
          part(sm('-84,-66! 86,-66! 80,-26 60,2 30,12 -28,12 -58,2 -78,-26'), '#F4EEFA', {
            s: 14,
            h: 6,
            inn: f(sm('-100,-34 0,-26 100,-34 100,-22 0,-14 -100,-22'), '#B79AE0') + ln('M34-8l10 8l-4 8', 3.4, '#9C95B8'),
          }) +
          [-52, 50]
            .map((x) => part(sm(`${x - 14},-2! ${x + 12},-2! ${x + 8},12 ${x + 14},22! ${x - 14},22! ${x - 8},12`), GOLD, { s: 4, h: 2 }))
            .join('') +
          part(sm('-96,-76 -84,-82 0,-72 86,-82 98,-74 92,-60 0,-54 -90,-60'), GOLD, { s: 6, h: 3 }) +
          part(puff(62, -80, 22, 11, 7, 8), '#F4FBFF', { s: 4, h: 0, so: 0.16 }) +
          // he kept the duck
          g(
            'translate(-50 -92) scale(.95)',
            part(sm('-22,2! -24,-12 -6,-12 -4,-24 10,-28 18,-16 14,-6 16,4 0,10 -16,10'), '#FFD84A', { s: 4, h: 2, ow: 4 }),
            part('M17-18L29-14L17-10Z', '#FF8A2A', { s: 0, h: 0, ow: 3.4 }),
            f(el(8, -18, 2.2), INK),
          ),
      },
      {
        n: 'weapon',
        p: 'armL',
        at: [0, 38],
        z: 6,
        r: -128,
        d: () =>
          // the back brush
          part(rr(-6, -84, 12, 116, 6), WOOD, { s: 3, h: 1.5 }) +
          [-26, -17, -8, 1].map((y) => part(rr(12, -108 + y + 26, 17, 7, 3), BONE, { s: 1, h: 0, ow: 3.4 })).join('') +
          part(sm('-16,-134 0,-144 16,-134 18,-100 12,-72 -12,-72 -18,-100'), '#D58B52', { s: 6, h: 3 }),
      },
      { n: 'armU', p: 'tub', at: [-74, -58], z: 8, r: 60, d: limb(C, '', 14, 36) },
      { n: 'armL', p: 'armU', at: [0, 30], z: 9, r: 66, d: limb(C, C, 13, 36) },
    ],
  };
};

// The elite Pilferers.
import { BONE, CORAL, DUSKD, GOLD, GOLDL, INK, WINE, WINED } from '../kit/palette.mjs';
import { STONE, STONED, mouth } from './rascals.mjs';
import { bad, grow, limb } from '../kit/dress.mjs';
import { el, f, g, glow, ln, part, puff, rr, sm } from '../kit/shapes.mjs';

// e101: took the chandelier, left the hook
export const dangle = () => grow(croc(), 1.18);

const croc = () => {
  const C = '#3FA09A',
    D = '#256A70',
    L = '#D8E8B0';
  const foot = (c) => () =>
    part(sm('-18,-16 18,-16 18,20 -18,20'), c) +
    part(sm('-22,16! 14,12 40,26 48,40! -24,40!'), c, { s: 6, h: 2 }) +
    part('M22 41l6-13 8 13ZM36 41l6-11 7 11Z', BONE, { s: 0, h: 0, ow: 3.6 });
  const candle = (x, y) =>
    part(rr(x - 6, y - 26, 12, 26, 3), '#fff', { s: 3, h: 0, ow: 4 }) +
    part(sm(`${x},${y - 54}! ${x + 8},${y - 36} ${x},${y - 27} ${x - 8},${y - 36}`), '#FF9A2E', {
      s: 0,
      h: 0,
      ow: 4,
      inn: f(el(x, y - 34, 3.4, 5), '#FFF3A0'),
    });
  return {
    name: 'Lord Dangle',
    foe: 1,
    w: 190,
    parts: [
      {
        n: 'tail',
        p: 'torso',
        at: [-34, -2],
        z: 1,
        d: () =>
          part('M-26 0L-34-16L-12-10ZM-52 12L-62-4L-38 2Z', CORAL, { s: 2, h: 1, ow: 4.5 }) +
          part(sm('20,-26! -20,-2 -56,18 -90,20 -112,8! -104,34 -80,42 -40,42 10,30!'), D, { s: 9, h: 3 }),
      },
      { n: 'armF', p: 'torso', at: [36, -66], z: 2, r: -50, d: limb(D, D, 13, 42) },
      { n: 'legF', p: null, at: [26, -40], z: 3, d: foot(D) },
      { n: 'legN', p: null, at: [-24, -40], z: 4, d: foot(C) },
      {
        n: 'torso',
        p: null,
        at: [0, -42],
        z: 5,
        d: () =>
          part(sm('-40,-82 0,-98 38,-82 48,-40 46,2 18,16 -22,16 -48,2 -50,-42'), C, {
            s: 11,
            h: 5,
            inn: f(sm('0,-100 -6,-50 -4,20 60,20 60,-100'), L) + ln('M-10-40H60M-10-18H60M-10-62H60', 4, '#A8BE84'),
          }) +
          // someone's portrait, frame and all
          part('M-18-74L36-78L38-28L-16-26Z', GOLD, { s: 5, h: 3 }) +
          part('M-9-66L28-69L29-37L-8-35Z', '#5A4A86', {
            s: 0,
            h: 0,
            ow: 4,
            inn: f(el(10, -52, 8, 9), '#FFD0A6') + f(el(10, -34, 14, 9), CORAL) + f('M2-58L4-68L10-61L16-68L18-58Z', GOLD),
          }) +
          part(sm('-52,-8! 0,6 50,-8! 52,8! 0,22 -52,8!'), WINE, { s: 4, h: 2 }) +
          part(sm('28,2! 44,0 46,34! 36,26 26,36!'), WINE, { s: 3, h: 1.5, inn: f('M0 26H60V50H0Z', GOLD) }),
      },
      {
        n: 'jaw',
        p: 'head',
        at: [6, 2],
        z: 6,
        r: 12,
        d: () =>
          part(sm('-20,-8! 40,-6 94,-8! 98,6 70,16 10,18 -18,10'), D, { s: 6, h: 2, inn: f('M0-14H100V-2H0Z', '#E85C7A') }) +
          part('M30-8L36-24L43-8ZM54-8L60-23L67-8ZM76-8L82-21L88-8Z', '#fff', { s: 0, h: 0, ow: 3.6 }),
      },
      {
        n: 'head',
        p: 'torso',
        at: [16, -84],
        z: 7,
        r: -4,
        d: () =>
          part('M-34-22L-54-40L-28-42ZM-24-46L-36-68L-10-58Z', CORAL, { s: 2, h: 1, ow: 4.5 }) +
          part(sm('-38,-6 -36,-40 -10,-58 22,-54 46,-34 84,-32 108,-22 110,-4! 70,2 20,4 -16,12'), C, {
            s: 10,
            h: 4,
            inn: f(el(-18, -6, 7), D, 'fill-opacity=".5"') + f(el(-26, -22, 5), D, 'fill-opacity=".5"'),
          }) +
          part('M44 0L51 17L58 0ZM70-2L76 14L83-2ZM94-5L99 9L106-6Z', '#fff', { s: 0, h: 0, ow: 3.6 }) +
          part(el(96, -30, 11, 9), C, { s: 4, h: 2 }) +
          f(el(100, -31, 3, 3.6), INK) +
          bad(8, -38, 13.5, 5, C) +
          bad(38, -36, 11, -4, C),
      },
      {
        n: 'weapon',
        p: 'armL',
        at: [0, 40],
        z: 9,
        r: -146,
        d: () =>
          ln('M0 0V34', 13) +
          ln('M0 0V34', 6, GOLDL, 'stroke-dasharray="7 5"') +
          candle(0, 62) +
          candle(-40, 66) +
          candle(40, 66) +
          part(sm('-8,30! 8,30! 10,52 16,74 0,86! -16,74 -10,52'), GOLD, { s: 4, h: 2 }) +
          part(sm('-54,62! -40,70 0,62 40,70 54,62! 46,84 18,86 0,98! -18,86 -46,84'), GOLD, { s: 6, h: 3 }) +
          [-32, 0, 32]
            .map((x) =>
              part(sm(`${x},${x ? 82 : 96}! ${x + 7},${x ? 95 : 109} ${x},${x ? 102 : 116} ${x - 7},${x ? 95 : 109}`), '#9FE8FF', {
                s: 2,
                h: 1,
                ow: 3.6,
              }),
            )
            .join(''),
      },
      { n: 'armU', p: 'torso', at: [-38, -76], z: 10, r: 112, d: limb(C, '', 15, 38) },
      {
        n: 'armL',
        p: 'armU',
        at: [0, 30],
        z: 11,
        r: 34,
        d: () => limb(C, C, 14, 36)() + part(rr(-18, 12, 36, 13, 6), GOLD, { s: 4, h: 2 }),
      },
    ],
  };
};

// e102: moths eat carpets; this one flies on them
export const rugwing = () => {
  const F = '#F2E2C8',
    FD = '#C9A884';
  const rug = (c, c2, c3) =>
    part('M-118-8L-132-10M-116 6L-130 6M-114 20L-128 22M-112 34L-126 38', 'none', { s: 0, h: 0, ow: 0 }) +
    ln('M-112-62L-128-68M-112-46L-129-50M-111-30L-128-32M-110-14L-127-14M-109 2L-126 4M-108 18L-124 22', 9) +
    ln('M-112-62L-128-68M-112-46L-129-50M-111-30L-128-32M-110-14L-127-14M-109 2L-126 4M-108 18L-124 22', 4, GOLDL) +
    part(sm('4,-14! -40,-58 -114,-74! -112,-20 -104,28! -50,20 6,16!'), c, {
      s: 9,
      h: 4,
      inn:
        f('M-122-84L-96-76L-92 32L-112 40ZM-10-40L6-20V24L-12 20Z', c2) +
        f('M-54-48L-28-12L-52 16L-80-16Z', c2) +
        f('M-54-30L-42-13L-53 2L-66-15Z', c3) +
        f('M-88-60h9v9h-9ZM-84 8h9v9h-9ZM-30 4h9v9h-9ZM-36-34h9v9h-9Z', c3),
    });
  return {
    name: 'Rugwing',
    foe: 1,
    w: 130,
    sy: 0,
    parts: [
      { n: 'wingF', p: 'body', at: [16, -16], z: 1, r: 0, d: () => g('scale(-.9 .9)', rug('#8E2A5A', DUSKD, '#D9A03A')) },
      {
        n: 'lamp',
        p: 'body',
        at: [18, 30],
        z: 2,
        d: () =>
          glow(6, 30, 56, '#FFD76A', 0.9) +
          ln('M0-6C2 4 6 4 6 10', 8) +
          ln('M0-6C2 4 6 4 6 10', 3.6, GOLD) +
          part('M-8 16H20L16 44H-4Z', '#FFE98A', { s: 3, h: 2, ow: 4.5 }) +
          part(rr(-11, 9, 34, 9, 4), '#6A7292', { s: 2, h: 1, ow: 4 }) +
          part(rr(-8, 42, 28, 8, 4), '#6A7292', { s: 2, h: 1, ow: 4 }),
      },
      {
        n: 'tail',
        p: 'body',
        at: [-8, 18],
        z: 3,
        r: 10,
        d: () =>
          part(sm('-20,-10! 20,-10! 24,16 10,44 -4,54! -18,42 -26,16'), F, {
            s: 6,
            h: 3,
            inn: ln('M-40 8Q0 18 40 6M-40 26Q0 36 40 22', 7, FD),
          }),
      },
      {
        n: 'body',
        p: null,
        at: [0, -142],
        z: 4,
        d: () =>
          part(puff(0, 8, 34, 24, 10, 4, 0.6), '#fff', { s: 6, h: 0, so: 0.2 }) +
          part(sm('-34,-20 -26,-46 2,-54 30,-46 40,-20 30,2 4,10 -24,4'), F, { s: 8, h: 3 }) +
          mouth('6,-8! 16,-4 26,-9! 22,0 11,1', 3.4) +
          bad(6, -24, 12.5, 5, F) +
          bad(29, -25, 10, -4, F),
      },
      {
        n: 'feelers',
        p: 'body',
        at: [0, -46],
        z: 5,
        d: () =>
          [
            [-10, -22, 1],
            [16, 26, 0.92],
          ]
            .map(([x, a, k]) =>
              g(
                `translate(${x} 0) rotate(${a}) scale(${k})`,
                part(sm('-3,4! -16,-14 -18,-36 -4,-56! 2,-36 4,4!'), '#D98AB0', {
                  s: 3,
                  h: 2,
                  ow: 4.5,
                  inn: ln('M0 0Q-6-26-5-50M-2-10l-10-4M-4-22l-11-5M-5-34l-8-5', 2.6, WINED),
                }),
              ),
            )
            .join(''),
      },
      { n: 'wingN', p: 'body', at: [-18, -10], z: 6, r: 2, d: () => rug(WINE, '#5A3D8C', GOLD) },
    ],
  };
};

// e103: carries the wall it stole, and hides behind it
export const wallop = () => {
  const C = '#9AAE5A',
    D = '#66783A';
  const leg = (c) => () =>
    part(sm('-22,-18 22,-18 24,18 24,40! -24,40! -24,18'), c, { s: 7, h: 3, inn: ln('M-10 40V30M4 40V30M17 40V31', 4, D) });
  return {
    name: 'Wallop',
    foe: 1,
    w: 240,
    parts: [
      { n: 'tail', p: 'shell', at: [-92, -4], z: 0.5, d: () => part(sm('10,-10! -14,-4 -36,10! -12,16 10,14!'), D, { s: 4, h: 2 }) },
      { n: 'legBF', p: null, at: [-38, -40], z: 1, d: leg(D) },
      { n: 'legFF', p: null, at: [74, -40], z: 2, d: leg(D) },
      {
        n: 'head',
        p: 'shell',
        at: [92, -14],
        z: 3,
        d: () =>
          part(sm('-30,-18 0,-34 18,-52 46,-58 72,-44 78,-20 66,0 34,8 0,20 -30,16'), C, {
            s: 9,
            h: 4,
            inn: f(sm('0,30 20,0 50,-8 90,-14 90,30'), '#DDE4A0'),
          }) +
          ln('M50-6Q66-6 76-18', 4) +
          bad(34, -34, 11.5, 4, C) +
          bad(59, -35, 9, -4, C) +
          // a bucket from the well
          g(
            'translate(40 -52) rotate(10)',
            part(sm('-30,2! -24,-34! 26,-34! 32,2! 0,-6'), '#8E5432', {
              s: 6,
              h: 3,
              inn: f('M-40-14H40v8H-40Z', '#8089A8') + ln('M-10-40V4M10-40V4', 2.6, '#5E3420'),
            }),
            ln('M-24-34Q0-62 26-34', 9),
            ln('M-24-34Q0-62 26-34', 4, '#8089A8'),
          ),
      },
      {
        n: 'shell',
        p: null,
        at: [0, -52],
        z: 4,
        d: () =>
          // a round tower top for a shell
          part(sm('-98,14! -92,-40 -70,-78! 72,-78! 92,-40 98,14! 0,26'), STONE, {
            s: 15,
            h: 6,
            inn: ln(
              'M-110-8H110M-110-34H110M-110-58H110M-60-8v30M-14-8v30M36-8v30M-84-34v26M-36-34v26M12-34v26M60-34v26M-58-58v24M-10-58v24M38-58v24',
              3.4,
              STONED,
            ),
          }) +
          part('M-86-72V-118H-56V-98H-36V-118H-6V-98H14V-118H44V-98H60V-118H88V-72Q0-58-86-72Z', '#F6E7CB', {
            s: 9,
            h: 5,
            inn: ln('M-90-90H90', 3.4, STONED),
          }) +
          part(sm('-12,-14! -12,-40 0,-52 12,-40 12,-14!'), '#4A2F55', {
            s: 0,
            h: 0,
            inn: f('M0-60H20V-10H0Z', GOLD, 'fill-opacity=".3"'),
          }) +
          ln('M48-44l-10 14l12 8l-6 16', 4) +
          part(sm('-104,12 -60,22 0,26 60,22 104,12 104,26 60,38 0,42 -60,38 -104,26'), '#C9A27A', { s: 5, h: 3 }),
      },
      {
        n: 'flag',
        p: 'shell',
        at: [-46, -112],
        z: 3.5,
        d: () =>
          ln('M0 0V-56', 9) +
          ln('M0 0V-56', 4, GOLD) +
          part(sm('0,-56! -20,-62 -46,-50! -28,-42 -42,-28! -18,-32 0,-26!'), WINE, { s: 4, h: 2 }),
      },
      { n: 'legBN', p: null, at: [-64, -40], z: 6, d: leg(C) },
      { n: 'legFN', p: null, at: [50, -40], z: 7, d: leg(C) },
    ],
  };
};

// e104: moved into the clock, and time has been odd since
export const oclock = () => {
  const C = '#A86A4A',
    D = '#73402F',
    O = '#8E7AC8',
    OD = '#5F4C9A';
  const wing = (c) => () =>
    part(sm('-12,-8 0,-16 13,-8 20,20 16,50! 6,42 0,54! -8,42 -16,48! -18,20'), c, {
      s: 7,
      h: 3,
      inn: ln('M-8 10q8 8 16 0M-9 24q9 8 18 0', 3, OD),
    });
  return {
    name: "Count O'Clock",
    foe: 1,
    w: 128,
    parts: [
      {
        n: 'weapon',
        p: 'wingF',
        at: [2, 46],
        z: 1,
        r: 74,
        d: () =>
          glow(0, -84, 70, '#D48BFF', 0.95) +
          part(rr(-4.5, -62, 9, 104, 4), '#4A4668', { s: 3, h: 1 }) +
          // the hour hand
          part(sm('0,-122! 18,-92 14,-74 4,-68 4,-58! -4,-58! -4,-68 -14,-74 -18,-92'), '#C98AFF', {
            s: 4,
            h: 3,
            inn: f(el(0, -84, 5, 8), '#F3DCFF'),
          }) +
          part(el(0, -56, 9), GOLD, { s: 3, h: 1.5, ow: 4 }),
      },
      { n: 'wingF', p: 'case', at: [40, -110], z: 2, r: -78, d: wing(OD) },
      {
        n: 'feet',
        p: null,
        at: [0, -16],
        z: 3,
        d: () =>
          [-24, 20]
            .map((x) =>
              part(`M${x - 12} 16L${x - 6}-2H${x + 8}L${x + 20} 16L${x + 8} 12L${x + 3} 17L${x - 2} 12Z`, '#F2A63A', {
                s: 2,
                h: 1,
                ow: 4.5,
              }),
            )
            .join(''),
      },
      {
        n: 'case',
        p: null,
        at: [0, -16],
        z: 4,
        d: () =>
          part(sm('-44,0! -44,-20! -34,-28! -34,-112! 38,-112! 38,-28! 48,-20! 48,0!'), C, { s: 10, h: 4, inn: ln('M-50-22H60', 4, D) }) +
          part(sm('-20,-34! -20,-84 2,-98 24,-84 24,-34!'), '#3A2458', { s: 0, h: 0 }),
      },
      {
        n: 'pendulum',
        p: 'case',
        at: [2, -92],
        z: 5,
        r: 8,
        d: () => ln('M0 0V34', 7) + ln('M0 0V34', 3, GOLDL) + part(el(0, 41, 11), GOLD, { s: 3, h: 2, ow: 4 }),
      },
      {
        n: 'head',
        p: 'case',
        at: [2, -106],
        z: 6,
        d: () =>
          // pediment and the round window he looks out of
          part(sm('-54,-66! -50,-84 -24,-86 -10,-102 0,-112! 10,-102 24,-86 50,-84 54,-66!'), D, { s: 6, h: 3 }) +
          part(el(0, -110, 9), GOLD, { s: 3, h: 2 }) +
          [-46, 46]
            .map((x) => part(sm(`${x - 7},-82! ${x - 6},-96 ${x},-108! ${x + 6},-96 ${x + 7},-82!`), GOLD, { s: 2, h: 1.5 }))
            .join('') +
          part(rr(-52, -74, 104, 82, 12), C, { s: 10, h: 4 }) +
          part(el(0, -33, 43), GOLD, { s: 5, h: 3 }) +
          part(el(0, -33, 35), '#FFF6E2', {
            s: 5,
            h: 0,
            ow: 4,
            inn: [0, 30, 60, 90, 120, 150]
              .map((a) => `<g transform="translate(0 -33) rotate(${a})">${ln('M0-33V-26M0 33V26', 4, '#7B5A6B')}</g>`)
              .join(''),
          }) +
          // owl
          part(sm('0,-44! -12,-56 -26,-58! -27,-36 -20,-16 0,-6 20,-16 27,-36 26,-58! 12,-56'), O, {
            s: 5,
            h: 2,
            ow: 4,
            inn: f(el(0, -8, 14, 8), '#D9CCF5'),
          }) +
          bad(-10, -34, 11, 4, O) +
          bad(13, -34, 10, -4, O) +
          part('M-4-28H7L2-14Z', '#F2A63A', { s: 1, h: 1, ow: 3.6 }),
      },
      { n: 'wingN', p: 'case', at: [-38, -104], z: 8, r: 34, d: wing(O) },
    ],
  };
};

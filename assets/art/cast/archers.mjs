// Heroes with bows.
import { CREAM, GOLD, GOLDD, GOLDL, INK, LEAF, LEAFD, SKIN, STEEL, TEAL, WOOD, WOODD } from '../kit/palette.mjs';
import { archer } from './folk.mjs';
import { bloom, dress, face, gem, leafS, limbs, rod } from '../kit/dress.mjs';
import { el, f, g, glow, ln, n1, part, puff, rr, sm } from '../kit/shapes.mjs';

// bow with curled tips; grip at 0,0, shoots right
const recurve = (c, tip, grip, h = 56) =>
  ln(`M-16 ${2 - h}V${h - 2}`, 5, INK, 'stroke-opacity=".55"') +
  ln(`M-16 ${2 - h}V${h - 2}`, 2.8, '#FFF7E0') +
  part(
    sm(
      `-20,${4 - h}! -14,${-h - 6} -4,${-h - 8} 0,${2 - h}! -6,${6 - h} 6,${n1(-h * 0.56)} 11,${n1(-h * 0.22)} 8,0 11,${n1(h * 0.22)} 6,${n1(h * 0.56)} -6,${h - 6} 0,${h - 2}! -4,${h + 8} -14,${h + 6} -20,${h - 4}! -8,${h - 10} -4,${n1(h * 0.5)} 0,${n1(h * 0.2)} -2,0 0,${n1(-h * 0.2)} -4,${n1(-h * 0.5)} -8,${10 - h}`,
    ),
    c,
    { s: 3, h: 1.5 },
  ) +
  part(rr(-5, -11, 15, 22, 5), grip, { s: 3, h: 1 }) +
  (tip ? part(el(-10, -h - 2, 6), tip, { s: 2, h: 1, ow: 4 }) + part(el(-10, h + 2, 6), tip, { s: 2, h: 1, ow: 4 }) : '');

// h001: acorn cap
export const hazel = (t = 1) => {
  const fig = archer(t === 1 ? {} : { skin: t === 2 ? { g: '#3FAE5A', gd: '#1F7A48' } : { g: '#2FA870', gd: '#16705A' } });
  fig.name = 'Hazel';
  if (t === 1) return fig;
  const oak = (x, y, a, k = 1) =>
    g(
      `translate(${x} ${y}) rotate(${a}) scale(${k})`,
      part(sm('0,0! -8,-8 -14,-10 -10,-18 -17,-26 -10,-32 -11,-42 0,-50 11,-42 10,-32 17,-26 10,-18 14,-10 8,-8'), '#7CCB52', {
        s: 3,
        h: 1.5,
        ow: 4,
        inn: ln('M0 0V-40M0-14l8-6M0-14l-8-6M0-26l7-5M0-26l-7-5', 2.2, LEAFD),
      }),
    );
  return dress(fig, {
    weapon: [
      t > 2 && (() => glow(0, 0, 96, '#C8FF7A', 0.9)),
      () =>
        part(sm('-4,-50! 6,-48 15,-30 14,-14! 4,-16 2,-34'), GOLD, { s: 2, h: 1, ow: 4 }) +
        part(sm('-4,50! 6,48 15,30 14,14! 4,16 2,34'), GOLD, { s: 2, h: 1, ow: 4 }),
    ],
    cap: [
      () => oak(-28, -32, -54, 1) + oak(-8, -42, -22, 0.95) + (t > 2 ? oak(34, -34, 72, 1) : ''),
      () => part(sm('-52,-4! 0,-15 56,-4! 57,7! 0,-4 -53,8!'), GOLD, { s: 3, h: 1.5, ow: 4 }) + (t > 2 ? gem(4, -7, 8, '#5BD65A') : ''),
    ],
    torso: [null, () => (t > 2 ? part(sm('-28,-42! -12,-56 12,-56 28,-42! 10,-34 0,-24! -10,-34'), GOLD, { s: 4, h: 2, ow: 4 }) : '')],
  });
};

// h005: a hood with leaf ears, a tail of foxtail grass, a whistle
export const russet = (t = 1) => {
  const [C, CD] = [
      ['#F28A3A', '#B8501C'],
      ['#EE6F2E', '#A83F18'],
      ['#E8512E', '#98281C'],
    ][t - 1],
    TAN = '#EDB184',
    ear = (d, rib) => part(sm(d), C, { s: 5, h: 2.5, inn: rib }),
    mapleLeaf = (x, y, a, k, c = '#FFC04A') =>
      g(
        `translate(${x} ${y}) rotate(${a}) scale(${k})`,
        part('M0 4L-12 0L-22-8L-14-12L-20-24L-9-20L0-36L9-20L20-24L14-12L22-8L12 0Z', c, {
          s: 3,
          h: 1.5,
          ow: 4,
          inn: ln('M0 4V-26M0-4L-14-14M0-4L14-14', 2.2, CD),
        }),
      );
  return {
    name: 'Russet',
    w: 118,
    parts: [
      ...limbs({
        sleeve: CREAM,
        far: '#E6CFA6',
        cuff: t > 1 ? GOLD : '#A8622E',
        fist: TAN,
        pants: '#7A4A45',
        pantsF: '#6A3E3C',
        boot: '#C9642E',
        bootF: '#A84E22',
        top: '#FFE3B8',
        rU: 28,
        rL: -70,
      }),
      {
        n: 'tail',
        p: 'torso',
        at: [-16, 0],
        z: 1,
        r: 0,
        d: () =>
          (t > 2 ? glow(-60, -40, 88, '#FFB04A', 0.8) : '') +
          part(sm('14,8! -14,22 -48,20 -76,0 -88,-34 -82,-66 -62,-92! -56,-76 -44,-84! -44,-58 -40,-34 -28,-16 4,-14!'), C, {
            s: 9,
            h: 4,
            inn: f('M-120-120H-20V-56L-38-46L-46-58L-58-44L-68-58L-80-44L-120-60Z', '#FFF1D2') + ln('M-10 8C-40 6-60-12-66-36', 3, CD),
          }) +
          (t > 1 ? part(sm('-34,-22! -22,-8 -22,20! -32,22 -38,20! -38,0 -46,-14'), GOLD, { s: 3, h: 1.5, ow: 4 }) : ''),
      },
      {
        n: 'weapon',
        p: 'armF',
        at: [0, 43],
        z: 2,
        r: 74,
        d: () =>
          (t > 2 ? glow(0, 0, 84, '#FFB04A', 0.7) : '') +
          recurve(t > 2 ? '#FFD76A' : '#C9642E', t > 1 ? GOLD : '#FFE3B8', t > 1 ? TEAL : '#7A4A45', 46),
      },
      {
        n: 'torso',
        p: null,
        at: [0, -46],
        z: 6,
        d: () =>
          part(sm('-20,-50 0,-58 20,-50 25,-16 34,11! 12,17 -12,17 -34,11! -25,-16'), CREAM, {
            inn:
              f(sm('-50,-4 0,0 50,-4 50,40 -50,40'), '#B5622E') + f(sm('-40,-14 0,-9 40,-14 40,-4 0,1 -40,-4'), t > 1 ? GOLD : '#7A4A34'),
          }) +
          part(sm('-24,-46 0,-58 24,-46 40,-32! 27,-30 23,-16! 10,-26 0,-10! -10,-26 -23,-16! -27,-30 -40,-32!'), C, {
            s: 5,
            inn: ln('M0-50V-18M-8-48L-20-24M8-48L20-24', 2.6, CD),
          }) +
          (t > 1 ? mapleLeaf(2, -32, 0, 0.62) : gem(1, -42, 5, '#FFE3B8')),
      },
      {
        n: 'head',
        p: 'torso',
        at: [2, -54],
        z: 7,
        d: () =>
          face({
            skin: TAN,
            nose: '#C97850',
            brow: '#6A331B',
            mouth: 'whistle',
            inn: f('M-12-20h3v3h-3ZM-4-23h3v3h-3ZM-5-15h3v3h-3Z', '#C97850', 'fill-opacity=".7"'),
          }) +
          part(sm('-40,-40! -34,-68 4,-80 44,-62 50,-40! 34,-52 20,-62! 8,-50 -10,-48! -20,-38 -26,-24!'), '#8E3A1E', {
            inn: ln('M6-74C-6-68-14-60-18-50', 3, '#5E2414'),
          }),
      },
      {
        n: 'hood',
        p: 'head',
        at: [2, -50],
        z: 8,
        r: -2,
        d: () =>
          (t > 2 ? mapleLeaf(2, -50, 6, 1.25) : '') +
          ear('18,-36! 26,-66 46,-96! 56,-68 46,-28!', f(sm('28,-36! 34,-60 45,-82! 48,-60 42,-32!'), '#FFE3B8')) +
          part(sm('-28,50! -52,28 -54,-10 -36,-36 0,-48 36,-38 54,-2! 40,-16 10,-22 -12,-8! -24,16 -16,44!'), C, {
            s: 7,
            inn: ln('M-40 22C-44-6-30-26-4-36', 3, CD),
          }) +
          ear('-44,-20! -56,-66 -48,-102! -22,-80 -2,-42!', f(sm('-38,-28! -46,-62 -43,-86! -26,-68 -14,-42!'), '#FFE3B8')) +
          f(sm('-53,-84! -48,-104! -34,-92! -40,-86 -44,-90 -48,-82'), INK, 'fill-opacity=".75"') +
          f(sm('40,-84! 46,-98! 53,-82! 48,-84 45,-80'), INK, 'fill-opacity=".75"') +
          (t > 1
            ? part(sm('-14,-12! 10,-26 42,-20 55,-4! 54,4! 40,-10 10,-16 -10,-2!'), GOLD, { s: 2, h: 1, ow: 4 }) +
              mapleLeaf(-34, -8, -26, 1.05)
            : ''),
      },
    ],
  };
};

// h008: a flytrap for a hat
export const nettle = (t = 1) => {
  const [C, CD] = [
      ['#9A7AE0', '#6A4FB8'],
      ['#A066E0', '#6C40B4'],
      ['#B054D8', '#7832AC'],
    ][t - 1],
    G = ['#7CC64E', '#7CC64E', '#9BDB4A'][t - 1],
    GD = '#3F8A34',
    HAIR = '#46B89E',
    HD = '#247F76',
    DARK = '#B87A58',
    jag = (d, c = G) => part(d, c, { s: 4, h: 2, inn: '' }),
    LIP = ['#9A52D0', '#A850DC', '#C04FE0'][t - 1],
    bristles = (a) =>
      a
        .map(([x, y, r]) => g(`translate(${x} ${y}) rotate(${r})`, part('M-4.500 6L0-22L4.500 6Z', '#E9FFB8', { s: 0, h: 0, ow: 3.6 })))
        .join('');
  // a trap that is still shut
  const bud = (stem, x, y, a) =>
    rod(stem, 6, G) +
    g(
      `translate(${x} ${y}) rotate(${a})`,
      part(sm('0,4! -16,-8 -15,-28 0,-40! 15,-28 16,-8'), G, { s: 4, h: 2, ow: 4 }),
      ln('M0-2V-34M-5-8h10M-5-17h10M-5-26h10', 3, t > 2 ? GOLDL : '#E9FFB8'),
    );
  const thorn = (x, y, a) => g(`translate(${x} ${y}) rotate(${a})`, part('M-5 2L0-13L5 2Z', GOLD, { s: 1, h: 0, ow: 3.6 }));
  return {
    name: 'Nettle',
    w: 108,
    parts: [
      ...limbs({
        sleeve: C,
        far: CD,
        cuff: t > 1 ? GOLD : G,
        fist: DARK,
        pants: '#5A4088',
        pantsF: '#4A3478',
        boot: '#5E8A3A',
        bootF: '#4A7030',
        top: t > 1 ? GOLD : G,
        rU: 24,
        rL: -74,
      }),
      {
        n: 'weapon',
        p: 'armF',
        at: [0, 43],
        z: 2,
        r: 76,
        d: () =>
          (t > 2 ? glow(4, 0, 88, '#B8FF4A', 0.85) : '') +
          recurve(t > 1 ? '#8AD03E' : '#5E9A3A', '', C, 60) +
          [
            [10, -34, 62],
            [12, 30, 118],
            [0, -56, 40],
            [0, 54, 140],
          ]
            .map(([x, y, a]) =>
              t > 1 ? thorn(x, y, a) : g(`translate(${x} ${y}) rotate(${a})`, part('M-5 2L0-13L5 2Z', G, { s: 1, h: 0, ow: 3.6 })),
            )
            .join('') +
          part(sm('-14,58! -8,68 -14,75 -20,68'), '#C8FF5A', { s: 2, h: 1, ow: 3.6 }),
      },
      {
        n: 'torso',
        p: null,
        at: [0, -46],
        z: 6,
        d: () =>
          part(sm('-19,-50 0,-58 19,-50 23,-16 32,11! 12,17 -12,17 -32,11! -23,-16'), C, {
            inn: f(sm('-40,-12 0,-7 40,-12 40,-3 0,2 -40,-3'), CD),
          }) +
          // vials on the belt
          [-14, 2, 18]
            .map((x, i) =>
              part(rr(x - 5, -12, 10, 17, 4), ['#C8FF5A', t > 1 ? '#FF8FC0' : '#C8FF5A', '#C8FF5A'][i], {
                s: 2,
                h: 1,
                ow: 3.6,
                inn: f(rr(x - 5, -14, 10, 6, 1), WOODD),
              }),
            )
            .join('') +
          // collar of toothed leaves
          jag('M0-60L26-46L40-30L30-30L32-20L21-25L18-13L9-23L0-10L-8-23L-18-13L-20-25L-33-20L-30-30L-41-30L-26-46Z') +
          ln('M0-54V-18M6-52L24-26M-6-52L-24-26', 2.6, GD) +
          (t > 2 ? gem(1, -40, 7, '#FF5FB0') : ''),
      },
      {
        n: 'head',
        p: 'torso',
        at: [2, -54],
        z: 7,
        d: () =>
          part(sm('-40,-60! -52,-34 -50,-6 -34,12! -28,-4 -16,-12!'), HAIR, { s: 5, inn: ln('M-42-40C-46-24-42-8-36 2', 3, HD) }) +
          face({ skin: DARK, nose: '#8E4E3A', brow: HD, mouth: 'sly', tilt: 2, lash: 1 }) +
          part(sm('-38,4! -50,-30 -42,-72 2,-92 46,-74 54,-30! 42,-24! 40,-50! 24,-44 -4,-46! -16,-40 -18,-14 -26,2!'), HAIR, {
            inn: ln('M-30-62C-38-44-36-26-32-8M14-86C24-74 28-62 28-50', 3, HD),
          }),
      },
      {
        n: 'hat',
        p: 'head',
        at: [0, -78],
        z: 8,
        r: -4,
        d: () =>
          leafS(-22, 8, -76, 36, 11, G, GD) +
          leafS(24, 6, 74, 36, 11, G, GD) +
          (t > 1 ? bud('M34 0C66-4 76-24 66-44', 66, -42, -14) : '') +
          (t > 2 ? bud('M-30 2C-60 2-74-10-74-30', -74, -28, -8) : '') +
          // the trap: lid thrown open, bristles that lock when it shuts
          part(sm('-40,-14! -20,-40 8,-66! 16,-50 34,-42 44,-36! 20,-20'), '#4A2080', { s: 0, h: 0, ow: 4 }) +
          g(
            'rotate(-18 -40 -12)',
            bristles([
              [14, -76, 74],
              [4, -61, 80],
              [-6, -47, 88],
              [-17, -35, 98],
            ]),
            part(sm('-40,-12! -60,-34 -54,-66 -28,-84 14,-84! 10,-66 -2,-46 -20,-26'), G, {
              s: 6,
              h: 3,
              inn: f(sm('22,-92! -2,-76 -20,-56 -34,-34 -44,-14! -20,-10 40,-50'), LIP),
            }),
          ) +
          bristles([
            [2, -24, -4],
            [19, -29, 4],
            [36, -34, 12],
            [51, -40, 22],
          ]) +
          part(sm('-42,-14! -8,-20 26,-28 58,-42! 62,-18 42,6 6,14 -26,8'), G, {
            s: 7,
            h: 3,
            inn: f(sm('-50,-20! -8,-26 26,-34 64,-50! 64,-26 30,-10 -4,-4 -44,-4'), LIP),
          }) +
          (t > 2 ? gem(-34, -8, 7, GOLD) : ''),
      },
    ],
  };
};

// hair that grows wider the longer it gets
const BUSH =
  'M-5.4 -59.4A19.8 19.8 0 0 1 30.6 -55.8A19.8 19.8 0 0 1 55.8 -30.6A19.8 19.8 0 0 1 64.8 3.6A21.6 21.6 0 0 1 63 43.2A21.6 21.6 0 0 1 32.4 68.4A21.6 21.6 0 0 1 -9 72A23.4 23.4 0 0 1 -54 70.2A22.5 22.5 0 0 1 -82.8 39.6A21.6 21.6 0 0 1 -75.6 0A20.7 20.7 0 0 1 -59.4 -34.2A19.8 19.8 0 0 1 -34.2 -55.8A18 18 0 0 1 -5.4 -59.4Z';

// h012: a bramble bush of hair and one enormous thorn
export const thimble = (t = 1) => {
  const HAIR = ['#8A4A7E', '#7E3F86', '#74348C'][t - 1],
    HD = '#552560',
    BR = '#C98A62',
    [C, CD] = [
      ['#E8587A', '#A82E56'],
      ['#E2426E', '#9C2250'],
      ['#D62E66', '#8A1A4C'],
    ][t - 1],
    berry = (x, y, k = 1) =>
      g(
        `translate(${x} ${y}) scale(${k})`,
        part(puff(0, 0, 12, 13, 8, 4), '#D8345E', {
          s: 4,
          h: 0,
          ow: 4,
          inn: [
            [-5, -5],
            [4, -6],
            [0, 2],
            [-6, 4],
            [6, 4],
          ]
            .map(([a, b]) => f(el(a, b, 2.6), '#FF9AB0', 'fill-opacity=".8"'))
            .join(''),
        }),
        leafS(0, -9, -60, 13, 4, LEAF),
        leafS(0, -9, 50, 13, 4, LEAF),
      );
  return {
    name: 'Thimble',
    w: 120,
    parts: [
      ...limbs({
        sleeve: '#FFF1D2',
        far: '#E6CFA6',
        cuff: t > 1 ? GOLD : C,
        fist: BR,
        pants: '#5E7A4A',
        pantsF: '#4A6440',
        boot: '#8E5432',
        bootF: '#74442A',
        top: t > 1 ? GOLD : '#C48A4E',
        rF: -76,
        rU: 30,
        rL: -92,
      }),
      {
        n: 'weapon',
        p: 'armF',
        at: [0, 40],
        z: 2,
        r: 24,
        d: () =>
          (t > 2 ? glow(74, 0, 96, '#FF8FB0', 0.85) : '') +
          // crossbow of a rose stem; 0,0 is the far hand, the thorn looks right
          ln('M28-66L-18 0L28 66', 5, INK, 'stroke-opacity=".55"') +
          ln('M28-66L-18 0L28 66', 2.8, '#FFF7E0') +
          part(sm('-26,-20! 6,-22 44,-20 84,-10 128,12! 92,12 50,12 10,14 -26,12!'), ['#D8405E', '#D8345E', '#C8246A'][t - 1], {
            s: 7,
            h: 3,
            inn: f('M78-30H140V30H88Z', t > 2 ? GOLDL : '#FFE3C0') + ln('M-14-10Q36-14 70-6', 4, '#FF9AB0'),
          }) +
          part(
            sm('22,-72! 34,-76 40,-66 44,-40 50,-14 50,14 44,40 40,66 34,76 22,72! 28,54 32,30 33,0 32,-30 28,-54'),
            t > 1 ? '#4FAE4A' : '#5E9A3A',
            { s: 4, h: 2 },
          ) +
          part('M46-34L62-42L48-22ZM46 34L62 42L48 22Z', GOLD, { s: 1, h: 0, ow: 3.6 }) +
          part(rr(-62, 6, 110, 14, 6), WOOD, { s: 4, h: 2, inn: f('M-20 0H-10V30H-20ZM20 0H30V30H20Z', t > 1 ? GOLD : WOODD) }) +
          leafS(30, -66, -64, 26, 8) +
          leafS(30, 66, 250, 26, 8),
      },
      {
        n: 'bush',
        p: 'head',
        at: [-4, -46],
        z: 1,
        d: () =>
          (t > 2 ? glow(0, 0, 120, '#FFB0D0', 0.5) : '') +
          part(BUSH, HAIR, {
            s: 10,
            h: 4,
            inn: ln('M-58-10q10-14 22-4M-52 24q12-8 18 6M-30-50q14-8 20 6M10-58q14-4 16 10M44-34q12 2 8 16M-60-30q4-12 14-12', 3.4, HD),
          }) +
          leafS(-52, -40, -58, 30, 9) +
          leafS(48, -44, 44, 30, 9) +
          (t > 1 ? leafS(-66, 10, -96, 28, 9) + leafS(-6, -66, -8, 30, 9, '#7CCB52') : ''),
      },
      {
        n: 'torso',
        p: null,
        at: [0, -46],
        z: 6,
        d: () =>
          part(sm('-20,-50 0,-58 20,-50 25,-16 36,12! 18,17 0,14 -18,17 -36,12! -25,-16'), '#FFF1D2', { s: 6 }) +
          part(sm('-16,-56! -10,-34 10,-34 17,-56! 24,-50 25,-16 36,12! 18,17 0,14 -18,17 -36,12! -25,-16 -24,-50'), C, {
            s: 6,
            inn: f(sm('-40,-14 0,-9 40,-14 40,-5 0,0 -40,-5'), t > 1 ? GOLD : CD) + (t > 2 ? ln('M-40 8Q0 20 40 8', 5, GOLD) : ''),
          }),
      },
      { n: 'head', p: 'torso', at: [2, -54], z: 7, d: () => face({ skin: BR, nose: '#9A5638', brow: HD, mouth: 'grin' }) },
      {
        n: 'fringe',
        p: 'head',
        at: [2, -66],
        z: 8,
        d: () =>
          part(
            sm(
              '-44,44! -56,24 -50,4 -54,-14 -34,-24 -22,-36 -4,-30 12,-38 28,-28 44,-24 50,-6 54,14 46,26! 38,18 40,6 24,10 14,2 2,12 -12,6 -20,18 -30,22 -30,36',
            ),
            HAIR,
            { s: 6, inn: ln('M-40 12q8-12 18-4M-20-14q12-8 18 4M14-20q12-2 14 8', 3.4, HD) },
          ) +
          (t > 2
            ? part(sm('-40,2! -20,-18 4,-24 28,-20 44,-4! 40,4! 24,-10 4,-14 -18,-9 -34,9!'), GOLD, { s: 2, h: 1, ow: 4 }) +
              gem(6, -19, 7, '#FF5F8F')
            : '') +
          berry(-36, -6, 1) +
          (t > 1 ? berry(-18, -24, 0.9) + bloom(36, -12, 1, '#fff') : '') +
          (t > 2 ? bloom(-48, 18, 1, '#fff') : ''),
      },
    ],
  };
};

const PLUME = sm('10,-18! -8,-50 -44,-68 -78,-54 -88,-24 -70,-6 -54,-18 -58,-32! -66,-26 -70,-34 -58,-46 -36,-40 -16,-20 -6,-4!');

const pansy = (x, y, k) =>
  g(
    `translate(${x} ${y}) scale(${k})`,
    part(sm('0,0! -16,-6 -22,-22 -8,-26 2,-14!'), '#B79AF5', { s: 3, h: 2, ow: 4 }),
    part(sm('0,0! 16,-6 22,-22 8,-26 -2,-14!'), '#B79AF5', { s: 3, h: 2, ow: 4 }),
    part(sm('0,-6! -14,-12 -24,-4 -18,10 -10,10 0,22 10,10 18,10 24,-4 14,-12'), '#FFD25A', {
      s: 4,
      h: 2,
      ow: 4,
      inn: f(sm('0,-8! -12,-4 -6,2 0,12 6,2 12,-4'), '#5A3A9E'),
    }),
    f(el(0, 0, 3), '#FF9A3A'),
  );

// h043: everyone's double: mirror bow and masks
export const viola = (t = 1) => {
  const [C, CD] = [
      ['#8A62D8', '#5A3A9E'],
      ['#7A52E0', '#4C30A8'],
      ['#6E44E8', '#40269E'],
    ][t - 1],
    Y = '#FFD25A',
    HAIR = '#3A2A5E',
    HD = '#241640',
    // other heroes' faces, cut from card
    oval = (c, d) =>
      part(sm('-20,-14 0,-26 20,-14 21,8 0,26 -21,8'), c, { s: 5, h: 2, ow: 4 }) +
      d +
      f(el(-8, -2, 3.6, 6), INK) +
      f(el(9, -2, 3.6, 6), INK),
    ORLO = () =>
      oval(SKIN, part(sm('-23,2! -10,8 0,4 10,8 23,2! 22,22 8,32 2,42! -8,32 -21,22'), '#F6F3FF', { s: 4, so: 0.2, h: 0, ow: 4 })) +
      part(sm('-16,-13! -8,-18 -2,-12!'), '#fff', { s: 0, h: 0, ow: 3 }) +
      part(sm('16,-13! 8,-18 2,-12!'), '#fff', { s: 0, h: 0, ow: 3 }) +
      part(el(1, 6, 5.5), '#FFB48A', { s: 2, h: 1, ow: 3.4 }),
    HAZEL = () =>
      oval(
        SKIN,
        part(sm('-24,8! -25,-16 0,-32 25,-16 24,6! 14,-10 0,-14 -14,-8!'), '#F58A2E', { s: 4, h: 2, ow: 4 }) + ln('M-5 12q5 6 10 0', 3),
      ),
    BRISTLE = () =>
      oval(
        SKIN,
        part(sm('-24,4! -10,10 0,6 10,10 24,4! 20,24 0,32 -20,24'), '#9A5228', { s: 4, h: 2, ow: 4 }) +
          part(sm('-24,-10! -18,-26 0,-33 18,-26 24,-10! 0,-16'), STEEL, { s: 4, h: 2, ow: 4 }),
      );
  return {
    name: 'Viola',
    w: 116,
    parts: [
      ...limbs({
        sleeve: Y,
        far: '#E0A43A',
        cuff: t > 1 ? GOLD : CD,
        fist: '#fff',
        pants: C,
        pantsF: CD,
        boot: '#4C3A86',
        bootF: '#3C2C70',
        top: t > 1 ? GOLD : Y,
        rU: 52,
        rL: -96,
        rF: -76,
      }),
      {
        n: 'weapon',
        p: 'armF',
        at: [0, 43],
        z: 2,
        r: 76,
        d: () =>
          (t > 2 ? glow(4, 0, 92, '#C9A8FF', 0.95) : '') +
          ln('M-14-62V62', 5, INK, 'stroke-opacity=".55"') +
          ln('M-14-62V62', 2.8, '#FFF7E0') +
          part(sm('-18,-66! -6,-70 8,-54 10,-24! 0,-24 -4,-46'), GOLD, { s: 3, h: 1.5 }) +
          part(sm('-18,66! -6,70 8,54 10,24! 0,24 -4,46'), GOLD, { s: 3, h: 1.5 }) +
          part(el(6, 0, 25, 32), GOLD, { s: 4, h: 2 }) +
          part(el(6, 0, 17, 24), '#BFEFFF', {
            s: 4,
            h: 0,
            ow: 4,
            sc: '#4A62C8',
            inn: f('M-14 10L12-30H22L-10 26Z', '#fff', 'fill-opacity=".8"'),
          }) +
          (t > 1 ? gem(6, -32, 6, C) + gem(6, 32, 6, C) : ''),
      },
      {
        n: 'torso',
        p: null,
        at: [0, -46],
        z: 6,
        d: () =>
          // masks hang behind her
          g('translate(-42 -6) rotate(-26) scale(.92)', HAZEL()) +
          (t > 1 ? g('translate(-46 26) rotate(-44) scale(.86)', BRISTLE()) : '') +
          part(sm('-20,-50 0,-58 20,-50 25,-16 34,14! 0,18 -34,14! -25,-16'), Y, {
            s: 7,
            inn:
              f(
                'M-40-60L-20-40L0-60L20-40L40-60V-20L20-40L0-20L-20-40L-40-20ZM-40 20L-20 0L0 20L20 0L40 20V-20L20 0L0-20L-20 0L-40-20Z',
                C,
              ) + f(sm('-40,-14 0,-9 40,-14 40,-4 0,1 -40,-4'), CD),
          }) +
          part(sm('-28,-44 -18,-56 0,-50 18,-56 28,-44 20,-34 10,-38 0,-30 -10,-38 -20,-34'), '#fff', { s: 4, so: 0.22, h: 0 }),
      },
      {
        n: 'head',
        p: 'torso',
        at: [2, -54],
        z: 7,
        d: () =>
          part(sm('-36,-64! -54,-40 -52,-12 -36,4! -30,-10 -20,-22!'), HAIR, { s: 5 }) +
          face({ skin: '#FFDDBF', brow: HD, mouth: 'grin', lash: 1 }) +
          part(sm('-38,-12! -48,-40 -40,-74 2,-88 44,-72 52,-36! 44,-30 42,-50! 16,-44 -8,-52! -20,-40 -24,-18!'), HAIR, {
            inn: ln('M-30-62C-38-44-36-30-32-18', 3, '#6A4FA0'),
          }),
      },
      {
        n: 'hat',
        p: 'head',
        at: [0, -72],
        z: 8,
        r: -8,
        d: () =>
          (t > 2
            ? g('translate(8 -6) rotate(34) scale(.86)', part(PLUME, '#B79AF5', { s: 6, h: 3, inn: ln('M4-16C-16-44-44-60-66-50', 3, CD) }))
            : '') +
          // plume: a fern frond that rolls up
          part(PLUME, t > 1 ? GOLD : '#7CCB52', { s: 6, h: 3, inn: ln('M4-16C-16-44-44-60-66-50', 3, t > 1 ? GOLDD : LEAFD) }) +
          part(sm('-34,0! -34,-24 -14,-40 16,-40 34,-24 36,0!'), C, { s: 7, inn: f('M-50-14H50v9H-50Z', t > 1 ? GOLD : CD) }) +
          part(sm('-62,2 -40,-8 0,-14 44,-10 68,-16! 66,6 34,14 0,8 -36,16 -58,14'), C, { s: 5, h: 3 }) +
          pansy(28, -24, 1) +
          (t > 2 ? g('translate(-22 -18) scale(.9)', bloom(0, 0, 1, '#fff')) : ''),
      },
      {
        n: 'mask',
        p: 'armL',
        at: [0, 24],
        z: 10,
        r: 4,
        d: () => part(rr(-3.5, -40, 7, 56, 3), t > 1 ? GOLD : WOOD, { s: 2, h: 1, ow: 4 }) + g('translate(0 -66) scale(1.15)', ORLO()),
      },
    ],
  };
};

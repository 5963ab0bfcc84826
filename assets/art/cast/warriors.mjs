// Heroes with blades, shields and fists.
import { CORAL, GOLD, GOLDD, INK, SKIN, STEEL, WOOD, WOODD } from '../kit/palette.mjs';
import { warrior } from './folk.mjs';
import { acorn, armFar, armL, armU, blush, eye } from '../kit/body.mjs';
import { bloom, dress, gem, leafS, limbs } from '../kit/dress.mjs';
import { el, f, g, glow, ln, n1, part, rr, sm } from '../kit/shapes.mjs';

export const greave = (c, t, rim) => () =>
  part(sm('-13,-10 13,-10 13,24 -13,24'), t) +
  part(sm('-14,12! 12,12! 13,27 23,31 26,44! -15,44!'), c, {
    inn: (rim ? f('M-20 10H30v9H-20Z', rim) : '') + `<path d="M-30 38H50v12H-30Z" fill="${INK}" fill-opacity=".3"/>`,
  });

// bearded head under a helmet, like the first warrior's; 0,0 is the neck
const NECK = sm('-38,-34 -32,-6 -6,6 26,5 44,-10 47,-36 38,-62 0,-74 -34,-62');

const stern = (brow, skin = SKIN) =>
  part(NECK, skin, { inn: blush(-6, -20) + blush(44, -22, 5) }) +
  eye(8, -34, 6.4, 10) +
  eye(35, -35, 5.6, 9.6) +
  ln('M-1-50L15-48M30-49L42-52', 5.5, brow);

// h003: thistle plume
export const bristle = (t = 1) => {
  const fig = warrior(
    t === 1
      ? {}
      : {
          skin:
            t === 2
              ? { R: '#E8463E', RD: '#A82834', P: '#E65BB0', PD: '#A8348A' }
              : { R: '#C8304E', RD: '#8A1A3C', P: '#D94FE0', PD: '#8A2AA0' },
        },
  );
  fig.name = 'Bristle';
  if (t === 1) return fig;
  const helm = (...b) => g('translate(2 -52) rotate(-4)', ...b);
  return dress(fig, {
    cape: [
      t > 2 && (() => glow(-6, 0, 120, '#FF9AD8', 0.95)),
      () => f(sm('-44,62! -22,72 -6,60 12,68! 13,58! -6,50 -22,62 -42,52!'), GOLD),
    ],
    head: [
      t > 2 &&
        (() =>
          helm(
            part(sm('4,-34! 20,-74 44,-88! 42,-70 64,-68! 50,-52 66,-40! 40,-30 14,-24'), '#F28AD0', {
              s: 5,
              h: 2,
              inn: ln('M10-36L40-74M12-34L56-52', 3, '#A8348A'),
            }),
            part(sm('-30,-34! -60,-64 -84,-60! -72,-46 -88,-34! -70,-26 -74,-10! -50,-14 -34,-20!'), '#F28AD0', {
              s: 5,
              h: 2,
              inn: ln('M-36-30L-74-50M-36-28L-72-22', 3, '#A8348A'),
            }),
          )),
      () =>
        helm(
          part(sm('-47,-4! -30,-24 0,-30 34,-24 51,-4! 51,6! 0,-18 -49,8!'), GOLD, { s: 4, h: 2, ow: 4 }),
          gem(4, -22, 7, t > 2 ? '#D94FE0' : CORAL),
          leafS(-16, -36, -66, 26, 8),
          t > 2 ? leafS(22, -36, 62, 26, 8) : '',
        ),
    ],
    torso: [null, () => part(sm('-31,-46 0,-58 31,-46 30,-36! 0,-46 -30,-36!'), GOLD, { s: 3, h: 1.5, ow: 4 })],
    weapon: [null, () => ln('M0-24V-84', 5, t > 2 ? '#FF8FD8' : GOLD)],
    shield: [
      null,
      () =>
        [
          [-30, -33],
          [30, -33],
          [0, 40],
        ]
          .map(([x, y]) => gem(x, y, 5, CORAL))
          .join('') + (t > 2 ? leafS(-8, 30, -50, 30, 8) + leafS(8, 30, 50, 30, 8) : ''),
    ],
  });
};

// h006: a burr for a hammer; thunder is what it sounds like
export const burdock = (t = 1) => {
  const [C, CD] = [
      ['#4F86D8', '#2C559E'],
      ['#4674DC', '#26479E'],
      ['#4C5CE0', '#2B349E'],
    ][t - 1],
    HAIR = '#F2B23A',
    HD = '#C07A1C',
    bolt = (x, y, a, k = 1) =>
      g(
        `translate(${x} ${y}) rotate(${a}) scale(${k})`,
        part('M-6-30L12-30L4-10L16-10L-8 26L-2 0L-14 0Z', '#FFF08A', { s: 0, h: 0, ow: 4 }),
      );
  return {
    name: 'Burdock',
    w: 150,
    parts: [
      ...limbs({
        legF: greave('#8A5A3C', CD, t > 1 && GOLD),
        legN: greave('#A86E44', C, t > 1 && GOLD),
        hip: 24,
        hipY: -44,
        sh: 34,
        shY: -38,
        sleeve: SKIN,
        far: '#EDB98E',
        rF: -46,
        rU: 100,
        rL: 28,
        cuff: t > 1 ? GOLD : WOODD,
        pad: part(sm('-20,4 -19,-14 0,-23 19,-14 20,4 0,10'), t > 1 ? GOLD : STEEL, { s: 5 }),
      }),
      {
        n: 'weapon',
        p: 'armL',
        at: [0, 24],
        z: 2,
        r: 50,
        d: () => {
          // the haft is held at its end, the burr rests on the ground
          const r = 32,
            spikes = Array.from({ length: 16 }, (_, i) => {
              const a = (i * Math.PI) / 8,
                p = (q, b) => `${n1(q * Math.cos(a + b))} ${n1(q * Math.sin(a + b) - 58)}`;
              return (i ? 'L' : 'M') + p(r + (i % 2 ? 15 : 9), 0) + 'L' + p(r - 4, Math.PI / 16);
            }).join('');
          return (
            (t > 2 ? glow(0, -58, 92, '#FFF08A', 1) : '') +
            part(rr(-7, -44, 14, 84, 6), WOOD, { s: 4, h: 2, inn: f('M-20 18H20v8H-20Z', t > 1 ? GOLD : WOODD) }) +
            part(spikes + 'Z', ['#8FBF5A', '#8FBF5A', '#A9D85A'][t - 1], {
              s: 9,
              h: 4,
              inn: ln('M-16-72l7 7M0-80v9M16-72l-7 7M-21-56h8M21-56h-8M-14-41l7-5M14-41l-7-5', 4, '#5A8A3A'),
            }) +
            part(sm('-17,-30! 0,-24 17,-30! 13,-16 -13,-16'), t > 1 ? GOLD : STEEL, { s: 3, h: 1.5 }) +
            g('translate(0 -58) rotate(190)', bolt(0, 0, 0, t > 1 ? 1.05 : 0.8))
          );
        },
      },
      {
        n: 'torso',
        p: null,
        at: [0, -44],
        z: 6,
        d: () =>
          part(sm('-34,-46 0,-58 34,-46 42,-16 40,12! 14,20 -14,20 -40,12! -42,-16'), C, {
            s: 9,
            inn: f(sm('-60,-12 0,-6 60,-12 60,1 0,7 -60,1'), WOODD),
          }) +
          part(sm('-36,-44 -16,-57 16,-57 36,-44 26,-30 0,-24 -26,-30'), '#B98A5A', {
            s: 4,
            h: 2,
            inn: ln('M-22-46l4 10M-8-52l2 14M8-52l-2 14M22-46l-4 10', 3, '#8A5E38'),
          }) +
          part(el(2, -3, 12, 11), t > 1 ? GOLD : STEEL, { s: 4, h: 2 }) +
          f('M4-11L-4 0H1L-1 6L8-5H3Z', t > 1 ? '#B8641C' : '#5F6FA0'),
      },
      { n: 'head', p: 'torso', at: [4, -48], z: 7, d: () => stern(HD) },
      {
        n: 'beard',
        p: 'head',
        at: [20, -10],
        z: 8,
        d: () =>
          part(
            sm('-62,-24! -66,2 -50,22 -40,14! -34,36 -16,52! -8,34 0,60! 12,34 24,50! 34,30 38,10! 30,-12! 4,-2 -22,-6 -44,-28!'),
            HAIR,
            { s: 7, inn: ln('M-40 0Q-34 14-28 24M-8 8Q-6 24-2 36M14 8Q18 20 20 30', 3, HD) },
          ) +
          part(sm('-30,6! -22,-10 -6,-13 2,-8 10,-13 22,-11 34,4! 18,6 2,0 -14,8'), '#FFD06A', { s: 4, h: 2, ow: 4 }) +
          part(el(4, -12, 10.5, 9.5), '#FFB48A', { s: 4, h: 2, ow: 4 }) +
          (t > 1 ? part(rr(-13, 24, 16, 9, 4), GOLD, { s: 2, h: 1, ow: 4 }) + part(rr(14, 20, 14, 9, 4), GOLD, { s: 2, h: 1, ow: 4 }) : ''),
      },
      {
        n: 'helm',
        p: 'head',
        at: [2, -54],
        z: 8.5,
        r: -4,
        d: () =>
          // houseleek: the plant that keeps lightning off a roof
          [-66, 66, -40, 40, -14, 14]

            .map((a, i) =>
              g(
                `translate(2 -18) rotate(${a}) scale(${t > 2 ? 1.24 : 1})`,
                part(
                  sm('0,4! -15,-18 -10,-36 0,-50! 10,-36 15,-18'),
                  ['#5FB8A8', '#4FA898', '#6FCBB4', '#5FB8A8', '#84DCC2', '#6FCBB4'][i],
                  { s: 4, h: 2, inn: f(sm('-10,-34! 0,-40 10,-34! 0,-60'), t > 2 ? GOLD : '#E8587A') },
                ),
              ),
            )
            .join('') +
          (t > 1 ? bloom(-36, -34, 1.15, '#FF9AC4') + bloom(40, -34, 1.15, '#FF9AC4') : '') +
          part(sm('-48,18! -50,-8 -32,-26 0,-32 36,-26 54,-8! 54,16! 4,2'), t > 1 ? C : STEEL, {
            s: 7,
            h: 3,
            inn: f(el(-26, -10, 4), t > 1 ? GOLD : '#8FA2C6') + f(el(34, -10, 4), t > 1 ? GOLD : '#8FA2C6'),
          }) +
          part(sm('-52,10! 2,-8 56,8! 56,20! 2,4 -51,22!'), t > 1 ? GOLD : '#9FB0D2', { s: 3, h: 1.5 }),
      },
    ],
  };
};

// h010: wears a whole trunk, and a bird that would not move out
export const alder = (t = 1) => {
  const [B, BD] = [
      ['#B87E52', '#7E4C34'],
      ['#B2754C', '#784630'],
      ['#A86C4A', '#6E3F30'],
    ][t - 1],
    M = '#8FCB5A',
    MD = '#4F8F3A',
    bark = (d) => ln(d, 3, BD);
  return {
    name: 'Alder',
    w: 156,
    parts: [
      ...limbs({
        hip: 22,
        hipY: -40,
        sh: 40,
        shY: -46,
        rF: -62,
        rU: 44,
        rL: -60,
        legF: () => part(sm('-15,-10 15,-10 16,20 26,30 30,40! -18,40! -16,20'), BD, { s: 6, inn: ln('M-4 0v24M6 4v22', 3, '#4A2A2E') }),
        legN: () => part(sm('-15,-10 15,-10 16,20 26,30 30,40! -18,40! -16,20'), B, { s: 6, inn: bark('M-4 0v24M6 4v22') }),
        armF: () =>
          (t > 2 ? glow(0, 40, 104, '#C8FF8A', 0.95) : '') +
          part(sm('-13,-8 0,-14 13,-8 14,36 -14,36'), BD, { s: 6 }) +
          part(el(0, 42, 14, 13), '#C98A5E', { s: 5, h: 2 }),
        armU: () =>
          part(sm('-15,-6 0,-16 15,-6 14,22 0,28 -14,22'), B, { s: 6, inn: bark('M-4-4v22M6-2v18') }) +
          part(sm('-22,6 -20,-14 0,-24 20,-14 22,6 8,0 0,8 -8,1'), M, { s: 5, h: 2 }),
        armL: () =>
          part(sm('-14,-8 14,-8 16,16 -16,16'), B, { s: 6, inn: bark('M-4-6v18M6-4v16') + (t > 1 ? f('M-20 6H20v10H-20Z', GOLD) : '') }) +
          part(el(0, 25, 15, 14), '#E0A274', { s: 5, h: 2 }),
      }),
      {
        n: 'torso',
        p: null,
        at: [0, -40],
        z: 5.5,
        d: () =>
          part(sm('-42,-60! 0,-68 42,-60! 44,-20 52,14! 34,10 22,24! 6,14 -10,25! -24,12 -40,22! -52,12! -44,-20'), B, {
            s: 11,
            h: 4,
            inn:
              bark('M-28-54C-24-30-30-10-34 12M-10-60C-14-36-6-14-12 12M14-60C10-34 18-10 14 12M32-54C28-34 34-12 36 6') +
              f(el(0, -26, 10, 13), BD) +
              f(el(2, -24, 6, 9), '#4A2A2E'),
          }) +
          (t > 1 ? part(sm('-48,-10! 0,0 48,-10! 50,0! 0,11 -50,0!'), GOLD, { s: 3, h: 1.5 }) : '') +
          part(sm('-46,-54 -30,-68 0,-66 30,-68 46,-54 34,-44 22,-50 10,-40 -4,-48 -18,-40 -32,-48'), M, { s: 5, h: 2 }) +
          (t > 2 ? bloom(-26, -52, 1.1, '#fff') + bloom(20, -54, 1, '#FFB3D1') : ''),
      },
      {
        n: 'head',
        p: 'torso',
        at: [4, -58],
        z: 7,
        d: () =>
          stern(MD, '#E0A274') +
          part(sm('-42,-30! -46,-4 -30,14 -18,8 -10,26 4,14 14,30 24,14 38,16 50,0 50,-20! 38,-12 24,-16! 4,-8 -14,-14 -26,-36!'), M, {
            s: 6,
            inn: ln('M-24 0q4 8 12 6M2 6q6 6 12 0M26 2q6 4 12-2', 3, MD),
          }) +
          part(el(25, -22, 10, 9), '#D98A64', { s: 3, h: 2, ow: 4 }),
      },
      {
        n: 'helm',
        p: 'head',
        at: [2, -54],
        z: 8,
        r: -3,
        d: () =>
          // branches like antlers
          [
            'M-26-24C-40-44-62-44-70-72M-46-44C-46-58-42-64-38-74M-60-50C-72-48-80-50-88-58',
            'M30-24C44-42 62-42 72-68M48-42C48-56 44-62 42-70M62-48C74-46 80-46 88-52',
          ]
            .map((d) => ln(d, 17) + ln(d, 8.5, B))
            .join('') +
          leafS(-70, -68, -16, 26, 9) +
          leafS(72, -66, 14, 26, 9) +
          leafS(-86, -56, -70, 22, 8, '#8FD858') +
          (t > 1 ? leafS(88, -50, 66, 22, 8, '#8FD858') + leafS(-38, -70, 20, 22, 8, '#8FD858') + leafS(42, -68, -16, 22, 8) : '') +
          (t > 2 ? bloom(-58, -46, 1.1, '#FFB3D1') + bloom(60, -46, 1.1, '#FFB3D1') + bloom(-74, -78, 0.9, '#fff') : '') +
          part(sm('-46,24! -48,-18 -44,-36! 0,-44 46,-36! 52,-18 54,22! 4,8'), B, {
            s: 9,
            h: 4,
            inn: bark('M-30-34C-26-14-32 0-30 18M-8-38C-12-18-4-6-8 10M16-38C12-18 20-6 16 10M36-34C32-16 40-2 38 14'),
          }) +
          // nest and lodger
          part(sm('-34,-36! -30,-50 0,-54 32,-50 38,-36! 20,-28 -18,-28'), '#D9A55E', {
            s: 5,
            h: 2,
            inn: ln('M-30-40L-6-34M-16-48L10-36M4-50L30-38M20-50L-4-32M-24-32L0-44', 2.6, '#9A6A34'),
          }) +
          g(
            'translate(2 -54)',
            part(sm('-17,6! -20,-10 -8,-22 8,-20 18,-8 14,6!'), t > 2 ? GOLD : '#5FC8E8', { s: 4, h: 2, ow: 4 }),
            part('M15-12L30-7L15-3Z', '#FF9A3A', { s: 1, h: 0, ow: 3.4 }),
            f(el(6, -10, 3, 4), INK),
            f(el(5, -11.5, 1.2), '#fff'),
          ) +
          (t > 1 ? part(sm('-50,10! 2,-6 56,8! 56,20! 2,6 -49,22!'), GOLD, { s: 3, h: 1.5 }) : ''),
      },
      {
        n: 'shield',
        p: 'armF',
        at: [0, 40],
        z: 9.5,
        r: 62,
        d: () =>
          // a slice of the old oak
          part(el(0, 0, 46, 50), BD, { s: 6, h: 3 }) +
          part(el(0, 0, 37, 41), '#F0C68A', {
            s: 6,
            h: 0,
            ow: 4,
            inn:
              [29, 20, 11].map((r) => f(el(1, 1, r, n1(r * 1.1)), 'none', 'stroke="#C98F52" stroke-width="3"')).join('') +
              ln('M0 0L26-30M0 0L-34 12', 3, '#C98F52'),
          }) +
          (t > 1 ? part(el(0, 0, 15, 16), GOLD, { s: 4, h: 2 }) + acorn(0, -3, 0.72, '#FFF3C0', '#9A5A2C') : '') +
          leafS(-34, 30, -130, 26, 9) +
          leafS(-40, 20, -90, 22, 8, '#8FD858') +
          (t > 2 ? bloom(32, -34, 1.2, '#fff') + bloom(-34, 34, 1.2, '#FFB3D1') : ''),
      },
    ],
  };
};

// h013: a turnip for a helmet and the heaviest boots in the garden
export const neep = (t = 1) => {
  const [C, CD] = [
      ['#62BE45', '#2F8F4A'],
      ['#4FB04A', '#257A44'],
      ['#2FA866', '#146A48'],
    ][t - 1],
    V = ['#B05AC0', '#B54FC8', '#C040C0'][t - 1],
    cuff = t > 1 ? GOLD : WOODD,
    big = (d) => () => g('scale(1.32)', d()),
    boot = (c, d, aura) => () =>
      (aura ? glow(-30, 12, 118, '#FFE08A', 0.9) : '') +
      part(sm('-16,-14 16,-14 17,8 -17,8'), d, { s: 5 }) +
      part(sm('-24,2! 22,2! 26,14 48,18 58,34 58,46! -28,46! -28,24'), c, {
        s: 8,
        h: 3,
        inn:
          f('M-40 34H70v20H-40Z', t > 2 ? GOLD : '#8089A8') +
          ln('M-20 34v14M0 34v14M20 34v14M40 34v14', 3, t > 2 ? GOLDD : '#5F6788') +
          (t > 1 ? f('M-40 0H40v9H-40Z', GOLD) : ''),
      }) +
      part(el(36, 28, 8, 7), t > 1 ? GOLD : '#CBD8EC', { s: 3, h: 1, ow: 4 }),
    stalk = (a, l, c) =>
      g(
        `translate(2 -58) rotate(${a})`,
        ln(`M0 4V${-l * 0.5}`, 13),
        ln(`M0 4V${-l * 0.5}`, 5, '#E8A0D8'),
        part(sm(`0,${-l * 0.3}! -12,${-l * 0.5} -13,${-l * 0.8} 0,${-l}! 13,${-l * 0.8} 12,${-l * 0.5}`), c, {
          s: 4,
          h: 2,
          inn: ln(`M0 ${-l * 0.35}V${-l * 0.85}`, 2.6, CD),
        }),
      );
  return {
    name: 'Neep',
    w: 168,
    parts: [
      ...limbs({
        hip: 33,
        hipY: -46,
        legF: boot('#74442A', '#5A5F86', t > 2),
        legN: boot('#96592F', '#6B709C'),
        sh: 42,
        shY: -34,
        rF: -118,
        rU: 104,
        rL: 44,
        armF: big(armFar('#E6CFA6', '#EDB98E', cuff)),
        armU: big(armU('#FFF1D2')),
        armL: big(armL('#FFF1D2', SKIN, cuff)),
      }).map((p) => (p.n === 'armL' ? { ...p, at: [0, 28] } : p)),
      {
        n: 'torso',
        p: null,
        at: [0, -48],
        z: 6,
        d: () =>
          part(sm('-38,-44 0,-58 38,-44 50,-14 40,14 0,24 -40,14 -50,-14'), '#FFF1D2', { s: 10, h: 4 }) +
          part(sm('-26,-54! -18,-32 18,-32 26,-54! 44,-34 51,-12 40,14 0,24 -40,14 -51,-12 -44,-34'), C, {
            s: 10,
            h: 3,
            inn: ln('M-34 8Q0 18 34 8', 3, CD) + f(rr(-14, -16, 32, 18, 6), CD, 'fill-opacity=".45"'),
          }) +
          [-21, 24].map((x) => part(el(x, -30, 6), GOLD, { s: 2, h: 1, ow: 4 })).join('') +
          (t > 1 ? part(sm('-50,0! 0,12 50,0! 48,11! 0,23 -47,11!'), GOLD, { s: 3, h: 1.5 }) : ''),
      },
      {
        n: 'head',
        p: 'torso',
        at: [4, -44],
        z: 7,
        d: () =>
          part(sm('-38,-34 -34,-8 -10,8 22,8 44,-8 48,-34 38,-62 0,-74 -34,-62'), '#F2BE94', { inn: blush(-8, -16) + blush(46, -18, 5) }) +
          eye(8, -32, 6.4, 10) +
          eye(36, -33, 5.6, 9.6) +
          f(sm('8,-10! 24,-6 40,-11! 34,4 16,5'), '#7C1D4B', `stroke="${INK}" stroke-width="3.6" stroke-linejoin="round"`) +
          f('M13-8L22-6L22 0L15 0ZM26-6L35-8L33 0L26 0Z', '#fff') +
          part(el(25, -20, 9, 8), '#FFB48A', { s: 3, h: 2, ow: 4 }),
      },
      {
        n: 'helm',
        p: 'head',
        at: [2, -46],
        z: 8,
        r: -5,
        d: () =>
          stalk(-54, 52, C) +
          stalk(52, 50, C) +
          stalk(-24, 60, '#8FD858') +
          stalk(26, 58, C) +
          (t > 1 ? stalk(2, 66, '#8FD858') : '') +
          (t > 2
            ? bloom(-34, -92, 1.1, '#FFE27A', '#FF9A3A') +
              bloom(40, -90, 1.1, '#FFE27A', '#FF9A3A') +
              bloom(3, -128, 1.1, '#FFE27A', '#FF9A3A')
            : '') +
          part(sm('-46,32! -58,4 -48,-36 -20,-58 4,-62 28,-58 54,-36 62,2 54,28! 48,4 4,-8 -34,6!'), '#FFF6E8', {
            s: 9,
            h: 4,
            inn:
              f(sm('-80,-18 -40,-12 -20,-20 0,-12 20,-20 44,-12 80,-20 80,-80 -80,-80'), V) +
              ln('M-44-34Q-36-44-26-48M40-2q6 2 12 0', 3, '#fff', 'stroke-opacity=".6"'),
          }) +
          (t > 1 ? part(sm('-37,8! 4,-10 52,6! 56,-4! 4,-22 -41,-4!'), GOLD, { s: 3, h: 1.5 }) : ''),
      },
    ],
  };
};

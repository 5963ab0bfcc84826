// Heroes with staffs.
import { GOLD, GOLDD, GOLDL, INK, LEAF, LEAFD, SKIN, WOOD, WOODD } from '../kit/palette.mjs';
import { wizard } from './folk.mjs';
import { blush, eye } from '../kit/body.mjs';
import { bloom, dress, face, gem, leafS, limbs, petals, ring, rod, twinkle } from '../kit/dress.mjs';
import { el, f, g, glow, ln, n1, part, rr, sm } from '../kit/shapes.mjs';

const slipper = (c) => () =>
  part(sm('-12,-6! 12,-6! 13,8 24,8 32,0 34,12 27,24! -14,24!'), c, { inn: f('M-30 18H50v12H-30Z', INK, 'fill-opacity=".3"') });

// wide sleeves of a gown
const sleeves = (c, far, hem, fist = SKIN) => ({
  armF: () =>
    part(sm('-11,-8 0,-12 11,-8 18,36! 0,40 -18,36!'), far, { inn: f('M-30 27H30v20H-30Z', hem[1]) }) +
    part(el(0, 42, 12, 11), fist, { s: 5, h: 2 }),
  armU: () => part(sm('-11,-6 0,-13 11,-6 11,20 0,27 -11,20'), c),
  armL: () =>
    part(sm('-11,-7 11,-7 20,16! 0,21 -20,16!'), c, { inn: f('M-24 9H24v14H-24Z', hem[0]) }) +
    part(el(0, 25, 12.5, 12), fist, { s: 5, h: 2 }),
});

// h004: snowdrop hat, ring of ice
export const winnow = (t = 1) => {
  const [B, BD] = [
      ['#7CC4F2', '#4C8FD0'],
      ['#5FB0F2', '#3A78C8'],
      ['#5A8DF0', '#3A58BE'],
    ][t - 1],
    W = '#F7FBFF',
    HAIR = '#CFC6FF',
    HD = '#9A8CE0',
    ICE = '#BDF3FF',
    hem = t > 1 ? [GOLD, '#D99A26'] : [W, '#C9DDF2'];
  const spikes = Array.from({ length: 8 }, (_, i) => {
    const a = (i * Math.PI) / 4,
      p = (q, b) => `${n1(q * Math.sin(a + b))} ${n1(-q * Math.cos(a + b) - 108)}`;
    return (i ? 'L' : 'M') + p(i % 2 ? 42 : 52, 0) + 'L' + p(33, Math.PI / 8);
  }).join('');
  const drop = (x, y, a, k = 1) =>
    g(
      `translate(${x} ${y}) rotate(${a}) scale(${k})`,
      part(sm('-9,0 -15,16 -14,28! -5,22 0,30! 5,22 14,28! 15,16 9,0'), W, { s: 4, so: 0.22, h: 0, ow: 4 }),
      part(sm('-8,4 -7,-8 0,-12 7,-8 8,4'), t > 2 ? GOLD : LEAF, { s: 2, h: 1, ow: 4 }),
    );
  return {
    name: 'Winnow',
    w: 124,
    parts: [
      ...limbs({
        ...sleeves(B, BD, hem),
        legF: slipper('#8C86C8'),
        legN: slipper('#A9A4E2'),
        hip: 16,
        hipY: -24,
        sh: 20,
        shY: -40,
        rF: -78,
        rU: 30,
        rL: -70,
      }),
      {
        n: 'weapon',
        p: 'armF',
        at: [0, 43],
        z: 1,
        r: 92,
        d: () =>
          (t > 2 ? glow(0, -108, 90, '#8FF0FF', 0.9) : '') +
          part(rr(-5, -78, 10, 148, 5), t > 1 ? '#E8F4FF' : '#A98AC8', {
            s: 3,
            h: 1.5,
            inn: f('M-20-58H20v8H-20ZM-20 24H20v8H-20Z', t > 1 ? GOLD : '#7A5AA8'),
          }) +
          part(`${spikes}ZM24-108a24 24 0 1 0 -48 0a24 24 0 1 0 48 0Z`, ICE, { s: 5, h: 3, sc: '#2F6FC8' }) +
          (t > 1 ? part(ring(0, -108, 29, 21), GOLD, { s: 3, h: 1.5, ow: 4 }) : '') +
          (t > 2 ? twinkle(0, -108, 14, '#fff') : ''),
      },
      {
        n: 'torso',
        p: null,
        at: [0, -46],
        z: 6,
        d: () =>
          part(sm('-18,-50 0,-57 18,-50 24,-22 38,8 48,32! 30,30 18,40! 0,33 -18,40! -30,30 -48,32! -38,8 -24,-22'), B, {
            s: 8,
            inn:
              ln('M-8-20Q-14 10-18 34M10-20Q14 10 18 34', 3, BD) +
              (t > 1 ? ln('M-50 27Q-30 24-18 34Q0 26 18 34Q30 24 50 27', 6, GOLD) : ''),
          }) +
          part(sm('-26,-46 0,-56 26,-46 30,-30! 14,-34 0,-22! -14,-34 -30,-30!'), W, {
            s: 4,
            h: 0,
            inn: ln('M-4-32L0-27L4-32', 3.4, LEAF),
          }) +
          gem(1, -42, 5.5, t > 1 ? '#5FDDF2' : LEAF),
      },
      {
        n: 'braid',
        p: 'head',
        at: [-32, -26],
        z: 6.5,
        r: 8,
        d: () =>
          part(sm('12,-20 -10,-18 -20,0 -14,14 -24,26 -16,42 -24,54 -14,72! 0,56 2,42 8,26 8,8'), HAIR, {
            s: 6,
            inn: ln('M-16 14Q-4 16 6 8M-18 40Q-6 42 4 34', 3, HD),
          }) + part(rr(-23, 48, 24, 9, 4), t > 1 ? GOLD : LEAF, { s: 2, h: 1, ow: 4 }),
      },
      {
        n: 'head',
        p: 'torso',
        at: [2, -53],
        z: 7,
        d: () =>
          face({ brow: HD, lash: 1, mouth: 'calm' }) +
          part(sm('-40,-14! -48,-44 -38,-76 4,-88 44,-72 50,-40! 38,-50 26,-60! 8,-50 -12,-46! -20,-32 -24,-8 -36,2!'), HAIR, {
            inn: ln('M-30-60C-38-44-36-28-32-10', 3, HD),
          }),
      },
      {
        n: 'hat',
        p: 'head',
        at: [2, -72],
        z: 8,
        r: -5,
        d: () =>
          (t > 2 ? rod('M0-46C6-78 30-92 44-74', 5, LEAF) + drop(44, -70, -16, 0.9) : '') +
          (t > 1 ? leafS(2, -50, t > 2 ? 4 : 42, 40, 9) : '') +
          rod('M0-46C2-78-30-92-46-70', 6, LEAF) +
          (t > 1 ? drop(-47, -66, 14, 1.05) : part(sm('-52,-74! -40,-82 -36,-66 -46,-50! -54,-58'), '#9BDB72', { s: 3, h: 1.5, ow: 4 })) +
          // petals hang like a bell
          part(sm('10,-44! 40,-34 58,-4 64,34! 44,30 28,14 16,-8'), W, { s: 6, so: 0.22, inn: ln('M26-26Q44-6 52 20', 3, '#B9CCEA') }) +
          part(sm('-10,-44! -40,-34 -58,-2 -66,36! -46,32 -30,16 -16,-8'), W, {
            s: 6,
            so: 0.22,
            inn: ln('M-26-26Q-44-4-54 22', 3, '#B9CCEA'),
          }) +
          part(sm('0,-48! 24,-30 34,-2 4,24! -28,0 -22,-30'), W, {
            s: 6,
            so: 0.22,
            inn: ln('M2-30V-4', 3, '#B9CCEA') + ln('M-7 8L3 15L13 8', 4, LEAF),
          }) +
          part(sm('-16,-38 -12,-54 0,-60 12,-54 16,-38 0,-32'), t > 1 ? GOLD : LEAF, { s: 4, h: 2 }),
      },
    ],
  };
};

// h007: a great chamomile stands behind her head, bells of the valley ring on her staff
export const milla = (t = 1) => {
  const [B, BD] = [
      ['#FFF3D6', '#E2C48E'],
      ['#FFF0C4', '#E8BE6A'],
      ['#FFEFC0', '#F0B84A'],
    ][t - 1],
    HAIR = '#E3DDF2',
    HD = '#A99CC8',
    hem = t > 1 ? [GOLD, '#D99A26'] : [LEAF, LEAFD];
  const bell = (x, y, k) =>
    g(
      `translate(${x} ${y}) scale(${k})`,
      part(sm('-8,2 0,-3 8,2 13,18! 7,16 4,23! 0,18 -4,23! -7,16 -13,18!'), '#FFFDF2', { s: 4, so: 0.22, h: 0, ow: 4 }),
      f(el(0, 20, 3.4), GOLD),
    );
  return {
    name: 'Milla',
    w: 122,
    parts: [
      ...limbs({
        ...sleeves(B, BD, hem, '#E9B48C'),
        legF: slipper('#5E9A52'),
        legN: slipper('#7CC05E'),
        hip: 16,
        hipY: -24,
        sh: 20,
        shY: -40,
        rF: -74,
        rU: 36,
        rL: -100,
      }),
      {
        n: 'weapon',
        p: 'armF',
        at: [0, 43],
        z: 1,
        r: 78,
        d: () =>
          (t > 2 ? glow(34, -24, 66, '#FFF3A0', 1) : '') +
          rod('M-2 66C2 30-4-10 4-34C12-62 46-66 58-40', 7, t > 1 ? GOLD : '#5FAE4A') +
          leafS(0, 50, 28, 46, 12, LEAF) +
          bell(10, -36, 1.05) +
          bell(32, -46, 1.15) +
          bell(56, -32, 1.25),
      },
      {
        n: 'torso',
        p: null,
        at: [0, -46],
        z: 6,
        d: () =>
          part(sm('-20,-50 0,-57 20,-50 28,-14 38,34! 18,38 0,35 -18,38 -38,34! -28,-14'), B, {
            s: 8,
            inn: ln('M-16-10Q-20 14-22 36M18-10Q22 14 24 36', 3, BD) + f(sm('-50,24 0,28 50,24 50,42 0,44 -50,42'), hem[0]),
          }) +
          // stole of leaves
          part(sm('-24,-48 -12,-58 0,-40 12,-58 24,-48 14,-16 13,20! 5,29 -3,20! -2,-22 -8,-24 -20,-36'), LEAF, {
            s: 4,
            inn: ln('M5-26V18M5-8l7-6M5 4l7-6M5-2l-7-6M5 10l-7-6', 2.4, LEAFD),
          }) +
          bloom(-2, -34, 0.78, '#fff'),
      },
      {
        n: 'halo',
        p: 'head',
        at: [4, -42],
        z: 0.5,
        d: () =>
          (t > 2 ? glow(0, 0, 128, '#FFF0A0', 0.85) : '') +
          (t > 1 ? petals(13, 48, 28, 13, t > 2 ? GOLD : '#FFE08A', { from: 14, to: 14 + 360 - 360 / 13, s: 4 }) : '') +
          petals(13, 42, 50, 12, '#FFFDF6', { s: 4, vein: '#D9CFE8' }) +
          part(el(0, 0, 50), GOLD, { s: 5, h: 3, inn: f(el(0, 0, 42), '#FFD76A') }),
      },
      {
        n: 'head',
        p: 'torso',
        at: [2, -53],
        z: 7,
        d: () =>
          face({ skin: '#E9B48C', nose: '#C97850', brow: HD, mouth: 'smile' }) +
          ln('M44-20q4 3 5 0M-2-18l-5 2', 2.4, '#C98A66') +
          part(sm('-38,-2! -52,-20 -50,-52 -32,-80 6,-90 42,-74 52,-40! 40,-50 22,-70! 4,-54 -16,-50! -22,-36 -22,-14!'), HAIR, {
            so: 0.22,
            inn: ln('M-40-20C-42-44-30-64-14-74M22-70Q12-82-4-84', 3, HD),
          }),
      },
      {
        n: 'bun',
        p: 'head',
        at: [-6, -84],
        z: 8,
        r: -8,
        d: () =>
          part(sm('-24,4 -26,-16 -8,-30 14,-26 24,-10 20,6 0,10'), HAIR, {
            s: 6,
            so: 0.22,
            inn: ln('M-14-4Q-12-20 6-20Q14-12 4-8', 3, HD),
          }) +
          (t > 1 ? bloom(16, 0, 0.95, '#fff') : '') +
          (t > 2 ? part('M-24-18L-30-44L-14-32L-2-52L10-34L26-44L22-20Z', GOLD, { s: 4, h: 2 }) : leafS(-20, 2, -70, 22, 7)),
      },
    ],
  };
};

// h011: flowerpot on his head, trowel in his hand, the next wall on his back
export const clem = (t = 1) => {
  const POT = ['#D9764A', '#D9764A', '#C8603E'][t - 1],
    POTD = '#A24A30',
    [B, BD] = [
      ['#3FA7B8', '#1F7388'],
      ['#2F9AC0', '#1B6690'],
      ['#3D7FD6', '#2451A0'],
    ][t - 1],
    HAIR = '#C9793A',
    HD = '#8E4B22',
    CL = ['#B98AF0', '#C08AF5', '#FF9ACB'][t - 1];
  const brick = (x, y, w, c) => part(rr(x, y, w, 15, 3), c, { s: 3, h: 1.5, ow: 4 });
  return {
    name: 'Clem',
    w: 132,
    parts: [
      ...limbs({
        sleeve: '#FFF1D2',
        far: '#E6CFA6',
        cuff: t > 1 ? GOLD : '',
        pants: BD,
        boot: '#8E5432',
        bootF: '#74442A',
        hip: 19,
        sh: 27,
        shY: -38,
        rF: -70,
        rU: 38,
        rL: -78,
      }),
      {
        n: 'weapon',
        p: 'armF',
        at: [0, 43],
        z: 1,
        r: 82,
        d: () =>
          (t > 2 ? glow(0, -108, 70, '#FFF0A0', 0.9) : '') +
          part(rr(-6, -52, 12, 116, 5), WOOD, { s: 3, h: 1.5, inn: f('M-20-30H20v8H-20ZM-20 36H20v8H-20Z', t > 1 ? GOLD : WOODD) }) +
          rod('M0-50C0-68 8-66 4-78', 6, t > 1 ? GOLD : '#8089A8') +
          part(sm('0,-156! 18,-124 34,-88 26,-74! 4,-71 -22,-74! -31,-88 -16,-124'), t > 2 ? GOLDL : '#CBD8EC', {
            s: 6,
            h: 3,
            inn: ln('M2-136V-82', 3, t > 2 ? GOLDD : '#8FA2C6'),
          }) +
          part(sm('-30,-84 -18,-104 2,-98 18,-108 32,-86 30,-72 20,-56! 12,-70 0,-68 -8,-54! -16,-68 -28,-70'), '#F3E6D2', {
            s: 5,
            h: 2,
            ow: 4,
          }),
      },
      {
        n: 'torso',
        p: null,
        at: [0, -46],
        z: 6,
        d: () =>
          // bricks on a carrying frame
          rod('M-30-58L-58-58M-30 0L-60 0', 7, WOODD) +
          brick(-62, -18, 30, '#E08A5A') +
          brick(-58, -34, 30, '#D9764A') +
          brick(-64, -50, 30, '#EBA070') +
          brick(-57, -66, 28, '#D9764A') +
          (t > 1 ? brick(-62, -82, 28, GOLD) : '') +
          part(sm('-28,-48 0,-58 28,-48 36,-16 36,8 24,18 -24,18 -36,8 -36,-16'), '#FFF1D2', { s: 7 }) +
          part(sm('-22,-40! -16,-30 16,-30 24,-40! 34,-8 34,10 22,22 -22,22 -34,10 -33,-8'), B, {
            s: 7,
            inn: ln('M-14-2H22', 3, BD) + f(rr(-10, -2, 30, 16, 5), BD, 'fill-opacity=".5"'),
          }) +
          ln('M-19-46L-15-30M20-46L17-30', 9) +
          ln('M-19-46L-15-30M20-46L17-30', 4, t > 1 ? GOLD : WOOD),
      },
      {
        n: 'head',
        p: 'torso',
        at: [4, -50],
        z: 7,
        d: () =>
          part(sm('-40,-40 -36,-10 -14,4 20,5 42,-8 48,-34 40,-64 2,-78 -36,-66'), SKIN, { inn: blushes() }) +
          part(sm('-38,-56! -50,-34 -46,-8 -32,-2! -22,-18 -24,-40!'), HAIR, { s: 4, inn: ln('M-40-40Q-42-24-36-10', 3, HD) }) +
          eyes() +
          // round glasses
          f(el(9, -34, 15.5, 16), '#fff', 'fill-opacity=".22"') +
          f(el(9, -34, 15.5, 16), 'none', `stroke="${INK}" stroke-width="4"`) +
          f(el(38, -35, 13, 15), 'none', `stroke="${INK}" stroke-width="4"`) +
          ln('M-7-36L-28-42', 4) +
          // walrus moustache
          part(sm('-12,2! -8,-12 8,-20 22,-16 32,-20 46,-12 52,2! 38,0 30,8 22,0 12,9 2,1'), HAIR, {
            s: 5,
            h: 2,
            inn: ln('M4-4Q12-10 20-8M42-4Q34-10 26-8', 2.6, HD),
          }) +
          part(el(24, -20, 10, 8.5), '#FFB48A', { s: 3, h: 2, ow: 4 }),
      },
      {
        n: 'hat',
        p: 'head',
        at: [2, -60],
        z: 8,
        r: -6,
        d: () =>
          // seedling through the hole
          (t > 2 ? leafS(2, -74, -78, 40, 12) + leafS(2, -74, 74, 40, 12) : '') +
          rod('M0-66C0-84-4-90 0-100', 6, '#5FAE4A') +
          leafS(-1, -92, -52, 36, 12, '#7CCB52') +
          leafS(1, -92, 50, 38, 12, LEAF) +
          part(sm('-42,0! -33,-68! 33,-68! 44,0!'), POT, {
            s: 9,
            h: 4,
            inn: f('M-60-50H60v10H-60Z', t > 1 ? GOLD : '#F0A070') + ln('M20-30l-8 10l9 7', 3, POTD),
          }) +
          part(sm('-54,-16! 0,-24 56,-16! 54,8! 0,0 -50,8!'), '#E88A5C', { s: 6, h: 3 }) +
          (t > 1 ? bloom(-34, -8, 1.25, CL) + leafS(-22, -4, 70, 18, 6) : '') +
          (t > 2 ? bloom(34, -12, 1.1, CL) + bloom(-2, -104, 1.3, CL) : ''),
      },
    ],
  };
};

const eyes = () => eye(9, -34, 6, 9.6) + eye(37, -35, 5.4, 9.2);
const blushes = () => blush(-10, -16) + blush(46, -18, 5);

// h002: the wizard with the bluebell hat
export const orlo = (t = 1) => {
  const fig = wizard(
    t === 1 ? {} : { skin: t === 2 ? { B: '#5E58E0', BD: '#3F35B0', BL: '#8A82FF' } : { B: '#5344D0', BD: '#352A9A', BL: '#8268F5' } },
  );
  fig.name = 'Orlo';
  if (t === 1) return fig;
  return dress(fig, {
    weapon: [
      t > 2 && (() => glow(0, -112, 84, '#FFB04A', 1)),
      () =>
        (t > 2 ? ember() : '') +
        part(rr(-8, -52, 16, 9, 4), GOLD, { s: 2, h: 1, ow: 4 }) +
        part(rr(-8, 30, 16, 9, 4), GOLD, { s: 2, h: 1, ow: 4 }),
    ],
    hat: [
      t > 2 && (() => rod('M-6-92C-6-120 20-128 30-108', 5, LEAF) + bluebell(31, -106, -14)),
      () =>
        part(sm('-39,-14! 0,-24 41,-12! 42,0! 0,-12 -41,0!'), GOLD, { s: 3, h: 1.5, ow: 4 }) +
        gem(4, -15, 7, '#5FDDF2') +
        bluebell(-52, -4, 20) +
        (t > 2 ? bluebell(-66, -12, 38) : ''),
    ],
    torso: [null, () => (t > 2 ? part(sm('-26,-42! -14,-54 14,-54 28,-42! 16,-34 2,-26! -12,-34'), GOLD, { s: 4, h: 2, ow: 4 }) : '')],
  });
};

const bluebell = (x, y, a) =>
  g(
    `translate(${x} ${y}) rotate(${a})`,
    part(sm('-7,0 0,-5 7,0 9,16 14,24! 5,21 0,27! -5,21 -14,24! -9,16'), '#8AA0FF', { s: 4, h: 2, ow: 4 }),
  );

// a piece of a fallen star in place of the crystal
const ember = () =>
  part('M0-142L20-115L11-86H-11L-20-115Z', '#FF8A2E', {
    s: 4,
    h: 0,
    inn: f('M0-142L-20-115L-4-110Z', '#FFF3A0') + f('M-4-110L-11-86H4Z', '#FFC85A'),
  }) + part(sm('-24,-108! -19,-90 -6,-78 6,-78 19,-90 24,-108! 11,-95 0,-92 -11,-95'), GOLD, { s: 3, h: 1.5 });

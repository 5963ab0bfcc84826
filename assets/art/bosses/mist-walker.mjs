// The Mist Walker, who wears a cathedral's rose window.
import { GOLD, INK } from '../kit/palette.mjs';
import { flame, glare, heat } from './fire-demon.mjs';
import { el, f, g, lg, ln, n1, part, puff, rr, sm } from '../kit/shapes.mjs';

// Mist Walker
export const GLASS = ['#5FDDF2', '#A879F0', '#FF7FC0', GOLD, '#7A8CF0'];
export const LEAD = '#3A2C62';
export const MIST = '#D9F6FB';
const VELVET = ['#6F83CE', '#46549C', '#2F3870'];

// the stolen rose window; 0,0 is its middle
export const rose = (r) => {
  const at = (a, q) => [n1(q * Math.cos(a)), n1(q * Math.sin(a))],
    n = 10;
  let glass = '',
    lead = '';
  for (let i = 0; i < n; i++) {
    const a = (i * 2 * Math.PI) / n,
      b = ((i + 1) * 2 * Math.PI) / n,
      m = (a + b) / 2;
    glass +=
      f(`M0 0L${at(a, r)}L${at(m, r * 1.08)}L${at(b, r)}Z`, GLASS[i % 5]) + f(el(...at(m, r * 0.8), n1(r * 0.15)), GLASS[(i + 2) % 5]);
    lead += `M${at(a, r * 0.3)}L${at(a, r)}`;
  }
  return (
    part(el(0, 0, r + 13), '#CFCBDC', {
      s: 8,
      h: 4,
      inn: Array.from({ length: 16 }, (_, i) => ln(`M${at((i * Math.PI) / 8, r)}L${at((i * Math.PI) / 8, r + 20)}`, 3, '#9C95B8')).join(''),
    }) +
    part(el(0, 0, r), '#8FA0F0', {
      s: 0,
      h: 0,
      inn:
        glass +
        ln(lead, 5, LEAD) +
        Array.from({ length: n }, (_, i) =>
          f(el(...at(((i + 0.5) * 2 * Math.PI) / n, r * 0.8), n1(r * 0.15)), 'none', `stroke="${LEAD}" stroke-width="4.5"`),
        ).join('') +
        f(el(0, 0, r * 0.56), 'none', `stroke="${LEAD}" stroke-width="5"`) +
        f(el(0, 0, r * 0.3), '#FFF3C0', `stroke="${LEAD}" stroke-width="5"`) +
        f(`M${-r} ${-r * 0.1}L${r * 0.2} ${-r}L${r * 0.5} ${-r}L${-r} ${r * 0.3}Z`, '#fff', 'fill-opacity=".28"'),
    })
  );
};

const folds = (d) => ln(d, 5, VELVET[2], 'stroke-opacity=".7"');

// long misty hand; 0,0 is the wrist, fingers point down
const wisp = (k = 1, c = MIST, claw = '') =>
  g(
    `scale(${k})`,
    part(sm('-16,-8 16,-8 24,14 22,30! 20,58! 10,34 8,32! 4,68! -5,34 -7,32! -14,60! -18,30 -24,14'), c, {
      s: 6,
      h: 3,
      sc: '#2F6FA8',
      so: 0.3,
    }),
    claw ? part('M16 44l6 34 2-36ZM-2 50l5 40 5-40ZM-18 44l3 36 6-34Z', claw, { s: 1, h: 0, ow: 4 }) : '',
  );

export const book = (open = 1) =>
  part(sm('-62,-16! -30,-30 0,-18! 30,-30 62,-16! 66,30! 32,20 0,32! -32,20 -66,30!'), '#7C1D4B', { s: 6, h: 2 }) +
  part(sm('-54,-24! -26,-38 0,-24! 26,-38 54,-24! 57,18! 28,8 0,22! -28,8 -57,18!'), '#FFF6DC', {
    s: 5,
    h: 0,
    inn:
      ln('M0-24V22', 4, '#C9A78E') +
      ln('M-44-18Q-26-28-10-18M-44-6Q-26-16-10-6M-44 6Q-26-4-10 6M44-18Q26-28 10-18M44-6Q26-16 10-6M44 6Q26-4 10 6', 3, '#7F6FD0'),
  }) +
  (open ? heat(0, -24, 74, '#9FE8FF', 0.55) : '');

export const page = () => part('M-17-12L15-15L18 10L-14 13Z', '#FFF6DC', { s: 3, h: 0, ow: 4, inn: ln('M-9-4H9M-8 4H8', 2.6, '#7F6FD0') });

const hem = (w, c = MIST) =>
  // the ground mist he walks on
  [
    [-w * 0.62, -14, w * 0.42, 20, 4],
    [w * 0.6, -12, w * 0.44, 18, 6],
    [0, -18, w * 0.56, 26, 8],
  ]
    .map(
      ([x, y, a, b, s]) =>
        f(puff(x, y, a, b, 9, s), c, 'fill-opacity=".85"') +
        f(puff(x - a * 0.1, y - b * 0.3, a * 0.7, b * 0.5, 8, s + 1), '#fff', 'fill-opacity=".7"'),
    )
    .join('');

export const COLD = ['#E8FFFF', '#3DC8F0'];

const keyhole = (x, y, k) =>
  g(
    `translate(${x} ${y}) scale(${k})`,
    heat(0, 6, 34, '#7FE8FF', 0.8),
    part('M-9 2A13 13 0 1 1 9 2L14 30H-14Z', '#1E1440', { s: 0, h: 0, ow: 4, inn: f(el(0, 26, 12, 14), '#7FE8FF', 'fill-opacity=".85"') }),
  );

const lockPlate = () =>
  part(sm('16,-108! 26,-92 52,-86 66,-62 58,-36 62,-6 44,20 26,34 16,52! 6,34 -14,20 -30,-6 -26,-36 -34,-62 -20,-86 6,-92'), GOLD, {
    s: 7,
    h: 4,
  }) +
  part(sm('16,-84 42,-74 52,-54 46,-32 48,-6 34,12 16,28! -2,12 -16,-6 -14,-32 -20,-54 -10,-74'), '#F6EEFF', {
    s: 8,
    h: 3,
    ow: 4,
    sc: '#5A4AA0',
    inn: ln('M34-84l-8 16l9 10l-7 16', 3.4, '#8A7AB8'),
  }) +
  glare(0, -38, 16, 12, 1, { c: COLD }) +
  glare(34, -39, 13, 11, -1, { c: COLD }) +
  keyhole(18, -10, 0.62) +
  [-84, 30].map((y) => f(el(16, y - 4, 3.6), '#A8641C')).join('');

export const mistWalker = () => ({
  name: 'Mist Walker',
  foe: 1,
  w: 250,
  parts: [
    { n: 'halo', p: 'head', at: [4, -66], z: 1, r: 0, d: () => heat(0, 0, 220, '#9FE8FF', 0.5) + rose(132) },
    {
      n: 'hand_r',
      p: 'torso',
      at: [62, -214],
      z: 2,
      r: -58,
      d: () =>
        g('translate(0 106)', wisp(0.9)) +
        part(sm('-22,-14 0,-26 22,-14 30,60 40,112! 8,104 -36,114! -28,60'), VELVET[1], { s: 11, h: 4, inn: folds('M0 10Q6 60 0 106') }),
    },
    { n: 'book', p: 'hand_r', at: [0, 150], z: 2.5, r: 58, d: () => book() },
    {
      n: 'torso',
      p: null,
      at: [0, -70],
      z: 4,
      d: () =>
        part(
          sm(
            '-52,-232 0,-252 56,-232 78,-150 96,-40 118,40! 92,30 84,60! 52,40 38,70! 10,44 -14,72! -40,42 -60,64! -84,34 -112,48! -92,-40 -76,-150',
          ),
          lg(VELVET),
          {
            s: 16,
            h: 6,
            inn:
              folds('M-46-200Q-60-80-74 50M-14-210Q-18-80-26 60M26-210Q34-80 26 60M56-190Q72-80 84 40') +
              f(sm('-140,2 -60,14 0,6 60,16 140,0 140,14 60,30 0,20 -60,28 -140,16'), GOLD, 'fill-opacity=".9"'),
          },
        ) +
        // chain with stolen keys
        ln('M-40-150Q6-104 58-152', 10) +
        ln('M-40-150Q6-104 58-152', 4, GOLD, 'stroke-dasharray="8 5"') +
        [
          [-10, -122, 8],
          [16, -120, -6],
        ]
          .map(([x, y, a]) =>
            g(
              `translate(${x} ${y}) rotate(${a})`,
              ln('M0 8V34M0 26h9M0 34h9', 9) +
                ln('M0 8V34M0 26h9M0 34h9', 4, GOLD) +
                f(el(0, 4, 8), 'none', `stroke="${INK}" stroke-width="9"`) +
                f(el(0, 4, 8), 'none', `stroke="${GOLD}" stroke-width="4"`),
            ),
          )
          .join(''),
    },
    { n: 'mist', p: null, at: [0, -12], z: 5, d: () => hem(128) },
    {
      n: 'rod',
      p: 'torso',
      at: [4, -216],
      z: 6,
      r: -4,
      d: () =>
        // curtain rod over the shoulders, the pelmet still on it
        part(
          sm(
            '-104,-4! -60,10 0,14 60,10 104,-4! 108,40! 88,58 70,36! 52,64 34,42! 12,70 -10,44! -30,66 -50,40! -70,58 -88,36! -98,50 -108,40!',
          ),
          lg(['#A0B0F0', '#5F70C0']),
          { s: 8, h: 4, inn: f(sm('-120,20 -60,32 0,36 60,32 120,20 120,30 60,42 0,46 -60,42 -120,30'), GOLD) },
        ) +
        ln('M-118-4H118', 15) +
        ln('M-118-4H118', 7, GOLD) +
        [-84, -42, 42, 84]
          .map(
            (x) =>
              f(el(x, -2, 9), 'none', `stroke="${INK}" stroke-width="8"`) + f(el(x, -2, 9), 'none', `stroke="#FFE99A" stroke-width="3.4"`),
          )
          .join('') +
        [-124, 124].map((x) => part(el(x, -4, 13), GOLD, { s: 4, h: 2 })).join(''),
    },
    {
      n: 'head',
      p: 'torso',
      at: [10, -232],
      z: 8,
      d: () =>
        part(sm('-58,20! -72,-40 -54,-98 -4,-126 52,-112 78,-62 70,14! 30,40 -20,42'), VELVET[1], {
          s: 12,
          h: 5,
          inn: folds('M-52-60Q-60-20-44 24M-30-104Q-58-70-56-30'),
        }) +
        part(sm('-34,10! -44,-34 -24,-80 14,-94 50,-82 66,-40 56,12! 14,34'), '#1E1440', { s: 0, h: 0 }) +
        heat(16, -30, 56, '#7FE8FF', 0.45) +
        // the plate of a great lock: he comes in by the keyhole
        lockPlate(),
    },
    {
      n: 'armU',
      p: 'torso',
      at: [-74, -196],
      z: 9,
      r: 58,
      d: () => part(sm('-26,-12 0,-28 26,-12 28,48 0,62 -28,48'), VELVET[0], { s: 11, h: 4 }),
    },
    {
      n: 'staff',
      p: 'hand_l',
      at: [0, 96],
      z: 10,
      r: 16,
      d: () =>
        // street lamp, torn out with its foot
        part(rr(-8, -210, 16, 330, 6), '#5F6788', { s: 5, h: 2 }) +
        part(sm('-22,120! -16,100 16,100 22,120! 30,138 -30,138'), '#5F6788', { s: 5, h: 2 }) +
        ln('M0-204C-2-262-62-262-64-214', 15) +
        ln('M0-204C-2-262-62-262-64-214', 6.5, '#8089A8') +
        heat(-64, -160, 96, '#7FE8FF', 0.75) +
        part('M-88-200H-40L-46-136H-82Z', '#BFFBFF', { s: 6, h: 3, sc: '#2F6FA8' }) +
        flame(-64, -138, 13, 46, 4, ['#3DC8F0', '#A5F3FF', '#fff'], { ow: 3.4 }) +
        part('M-96-198L-64-228L-32-198Z', '#5F6788', { s: 4, h: 2 }) +
        part(rr(-90, -140, 52, 11, 4), '#5F6788', { s: 3, h: 1.5 }) +
        part(rr(-12, -92, 24, 12, 5), GOLD, { s: 3, h: 1.5 }),
    },
    {
      n: 'hand_l',
      p: 'armU',
      at: [0, 44],
      z: 11,
      r: -70,
      d: () =>
        part(sm('-24,-12 24,-12 40,76! 10,66 -40,78!'), VELVET[0], { s: 11, h: 4, inn: folds('M0 4Q4 40 0 70') }) +
        part(sm('-17,74 0,66 17,74 22,96 8,114 -10,114 -22,96'), MIST, { s: 6, h: 3, sc: '#2F6FA8' }),
    },
  ],
});

// second form: the mist itself, the window for a heart and its lead for antlers
export const mistUnbound = () => {
  const CLOUD = ['#E4F8FF', '#8FBDEA', '#4C63BC'],
    swirl = (d, w = 6, c = '#fff') => ln(d, w, c, 'stroke-opacity=".65"'),
    pane = (d, c) => part(d, c, { s: 0, h: 0, ow: 5, ink: LEAD, inn: f('M-300-300H300V300Z', '#fff', 'fill-opacity=".0"') }),
    antler = (m) =>
      g(
        `scale(${m} 1)`,
        pane('M30-20L70-66L64-120L40-70Z', '#5FDDF2'),
        pane('M70-66L64-120L98-150L108-96Z', '#A879F0'),
        pane('M70-66L108-96L152-104L128-58Z', '#FF7FC0'),
        pane('M98-150L108-96L150-170L128-206Z', GOLD),
        pane('M64-120L98-150L92-204L66-176Z', '#7A8CF0'),
        ln(
          'M14 30Q40-30 70-66Q110-90 150-170L128-206M70-66Q66-120 98-150L128-206M40-30L40-70L64-120L66-176L92-204M70-66L128-58L152-104L108-96',
          11,
        ),
        ln(
          'M14 30Q40-30 70-66Q110-90 150-170L128-206M70-66Q66-120 98-150L128-206M40-30L40-70L64-120L66-176L92-204M70-66L128-58L152-104L108-96',
          5,
          '#8089A8',
        ),
      ),
    arm = (c, big = 1) =>
      part(sm('-40,-20 0,-46 40,-20 46,40 30,96 -30,96 -46,40'), c, { s: 15, h: 6, sc: '#2F4FA0' }) +
      (big ? swirl('M-20 6Q0 20 22 4M-24 40Q0 56 26 38') : '');
  const claws = () =>
    ['#5FDDF2', '#FF7FC0', '#A879F0', GOLD]
      .map((c, i) =>
        g(
          `translate(${-34 + i * 23} ${70 + (i % 3 ? 6 : 0)}) rotate(${18 - i * 12})`,
          part('M-11-8L11-8L13 26L0 66L-11 26Z', c, { s: 4, h: 2, ow: 4.5, inn: f('M-14-10H-3V60H-14Z', '#fff', 'fill-opacity=".4"') }),
        ),
      )
      .join('') +
    part(sm('-48,0 -30,-26 0,-32 32,-26 50,0 50,50 26,76 -24,76 -50,50'), lg(CLOUD), { s: 13, h: 5, sc: '#2F4FA0' }) +
    swirl('M-26 14Q0 34 28 12M-20 40Q2 56 24 38');
  return {
    name: 'Mist Walker, unbound',
    foe: 1,
    w: 380,
    parts: [
      { n: 'hand_r', p: 'torso', at: [122, -150], z: 1, r: -64, d: () => arm(lg(['#9CC4EA', '#5C7CCB'])) + g('translate(0 112)', claws()) },
      {
        n: 'book',
        p: 'hand_r',
        at: [-20, 236],
        z: 1.5,
        r: 64,
        d: () =>
          g('scale(1.2)', book()) +
          [
            [-50, -76, -24],
            [14, -104, 12],
            [62, -70, 34],
          ]
            .map(([x, y, a]) => g(`translate(${x} ${y}) rotate(${a})`, page()))
            .join(''),
      },
      {
        n: 'tail',
        p: null,
        at: [0, -96],
        z: 2,
        d: () =>
          // a whirl instead of legs
          part(
            sm('-92,-20! 92,-20! 100,10 70,30 84,48 46,62 58,76 20,88 0,98 -24,88 -58,78 -44,62 -84,48 -68,30 -102,10'),
            lg(['#9CC4EA', '#DDF6FF']),
            { s: 12, h: 5, sc: '#2F4FA0', inn: swirl('M-90 14Q0 50 92 12M-70 44Q0 74 74 44M-40 72Q4 92 44 72', 7) },
          ) + g('translate(0 92)', hem(120)),
      },
      {
        n: 'torso',
        p: null,
        at: [0, -106],
        z: 4,
        d: () =>
          heat(0, -110, 240, '#9FE8FF', 0.35) +
          part(puff(0, -108, 150, 132, 13, 11, 0.56), lg(CLOUD), {
            s: 20,
            h: 8,
            sc: '#2F4FA0',
            inn: swirl('M-130-150Q-90-210-20-214M-140-90Q-120-150-80-170M130-120Q120-60 70-30M140-80Q120-20 60 0', 8),
          }) +
          // the window, cracked, is its heart now
          g(
            'translate(8 -92)',
            heat(0, 0, 120, '#fff', 0.6),
            rose(62),
            ln('M-50-36L-18-14L-26 8L4 24L-4 60M-18-14L10-30L20-58', 7),
            ln('M-50-36L-18-14L-26 8L4 24L-4 60M-18-14L10-30L20-58', 2.6, '#fff'),
          ),
      },
      {
        n: 'rags',
        p: 'torso',
        at: [0, -196],
        z: 6,
        r: 5,
        d: () =>
          part(
            sm(
              '-126,-6! -60,10 0,16 60,10 126,-6! 134,60! 118,52 112,104! 92,60 78,70! 66,40 40,52! 10,34 -16,50! -40,34 -58,64! -74,48 -92,116! -108,66 -124,84! -136,40',
            ),
            lg(VELVET),
            { s: 10, h: 4, inn: folds('M-96 6V60M96 6V60M-50 10V40M50 10V40') },
          ) +
          ln('M-144-12L-20-2L10-10L146 0', 16) +
          ln('M-144-12L-20-2L10-10L146 0', 7.5, GOLD) +
          [-104, -62, 64, 106]
            .map(
              (x) =>
                f(el(x, -4, 10), 'none', `stroke="${INK}" stroke-width="8"`) +
                f(el(x, -4, 10), 'none', `stroke="#FFE99A" stroke-width="3.6"`),
            )
            .join('') +
          [-150, 152].map((x, i) => part(el(x, i ? 0 : -12, 14), GOLD, { s: 4, h: 2 })).join(''),
      },
      {
        n: 'head',
        p: 'torso',
        at: [20, -214],
        z: 8,
        d: () =>
          g('translate(6 -84)', antler(-1), antler(1)) +
          part(puff(4, -44, 82, 74, 11, 5, 0.56), lg(CLOUD), { s: 14, h: 6, sc: '#2F4FA0' }) +
          // mouth behind the broken plate
          part(sm('-52,-16! 10,-4 74,-20! 66,20 34,42 -6,44 -40,24'), lg(['#1E1440', '#2E5FB8', '#7FF3FF']), { s: 0, h: 0 }) +
          part('M-50-15L-38 8L-26-10L-12 14L2-5L16 16L30-6L44 12L56-12L66 2L74-20L10-4Z', '#F6FFFF', { s: 0, h: 0, ow: 4 }) +
          part('M-34 28L-24 12L-12 36L2 20L14 38L28 20L40 34L52 16L58 24L34 42L-6 44Z', '#F6FFFF', { s: 0, h: 0, ow: 4 }) +
          part(
            sm(
              '14,-138! 28,-122 60,-112 80,-80 70,-50 76,-26! 60,-14 48,-28! 34,-8 20,-26! 4,-10 -8,-28! -24,-12 -46,-26! -40,-50 -50,-80 -28,-112 2,-122',
            ),
            GOLD,
            { s: 8, h: 4 },
          ) +
          part(
            sm('14,-112 50,-100 64,-76 56,-50 60,-34! 44,-42 32,-28! 18,-40 6,-26! -8,-42 -30,-32! -28,-50 -34,-76 -20,-100'),
            '#F6EEFF',
            { s: 9, h: 3, ow: 4, sc: '#5A4AA0', inn: ln('M38-112l-10 20l11 12l-8 20M-30-90l14 10l-6 14', 3.6, '#8A7AB8') },
          ) +
          glare(-6, -66, 22, 17, 1, { c: COLD }) +
          glare(42, -67, 18, 15, -1, { c: COLD }) +
          glare(17, -92, 9, 9, 1, { c: COLD }),
      },
      { n: 'armU', p: 'torso', at: [-126, -150], z: 9, r: 46, d: () => arm(lg(CLOUD)) },
      {
        n: 'staff',
        p: 'hand_l',
        at: [0, 96],
        z: 10,
        r: 8,
        d: () =>
          // the lamp has burst into a blade
          part(rr(-9, -190, 18, 300, 7), '#5F6788', { s: 6, h: 3 }) +
          heat(-50, -200, 150, '#7FE8FF', 0.7) +
          part(
            sm('4,-176! -40,-182 -92,-160 -132,-100! -126,-178 -78,-238 -6,-262 50,-246! 24,-232 12,-206'),
            lg(['#F2FFFF', '#8FF0FF', '#3DA4F0']),
            { s: 9, h: 5, sc: '#2F4FA0' },
          ) +
          part(sm('-20,-172! -16,-196 -20,-214 0,-226 20,-214 16,-196 20,-172!'), '#5F6788', { s: 5, h: 2 }) +
          part(rr(-14, -110, 28, 14, 5), GOLD, { s: 3, h: 1.5 }) +
          part('M-9 108L0 146L9 108Z', '#8089A8', { s: 3, h: 1 }),
      },
      { n: 'hand_l', p: 'armU', at: [0, 76], z: 11, r: -72, d: () => arm(lg(CLOUD)) + g('translate(0 104) scale(.96)', claws()) },
    ],
  };
};

// What he calls back out of his book: a scrap of mist with one pane of the window for a crest.
export const mistling = () => ({
  name: 'Mistling',
  foe: 1,
  w: 90,
  parts: [
    {
      n: 'tail',
      p: 'body',
      at: [-24, 24],
      z: 1,
      d: () => part(sm('24,-20! 20,16 -10,28 -48,22! -22,8 -16,-20!'), '#9CC4EA', { sc: '#2F4FA0' }),
    },
    { n: 'armF', p: 'body', at: [36, 6], z: 2, r: -70, d: () => wisp(0.55, '#9CC4EA') },
    { n: 'hat', p: 'body', at: [0, -36], z: 3, r: -8, d: () => part('M-14 6L-20-24L2-54L20-22L14 6Z', GLASS[2], { s: 4, ink: LEAD }) },
    {
      n: 'body',
      p: null,
      at: [0, -72],
      z: 4,
      d: () =>
        part(puff(0, 0, 46, 42, 9, 5, 0.58), lg([MIST, '#8FBDEA']), { s: 8, h: 4, sc: '#2F4FA0' }) +
        glare(2, -10, 12, 10, 1, { c: COLD }) +
        glare(30, -11, 10, 9, -1, { c: COLD }) +
        keyhole(17, 14, 0.5),
    },
    { n: 'armU', p: 'body', at: [-20, 14], z: 5, r: -34, d: () => wisp(0.6) },
  ],
});

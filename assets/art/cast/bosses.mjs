// The bosses of the later waves.
import { acorn } from '../kit/body.mjs';
import { bad, cut, grow, rod, twinkle } from '../kit/dress.mjs';
import { BONE, CORAL, GOLD, GOLDL, INK, IRON, TEAL, WINE, WINED, WOOD, WOODD } from '../kit/palette.mjs';
import { el, f, g, glow, ln, n1, part, puff, rr, sm } from '../kit/shapes.mjs';

// e202: every roof he sat on is part of him now
export const shingle = () => {
  const C = '#E8604F',
    D = '#B03A42',
    L = '#FF8F78',
    B = '#FFE3BC';
  const tiles = (x0, y0, w, h, k = 26) => {
    let d = '';
    for (let j = 0; j * k * 0.7 < h; j++)
      for (let i = 0; i * k < w; i++)
        d += `M${n1(x0 + i * k + (j % 2 ? k / 2 : 0))} ${n1(y0 + j * k * 0.7)}q${n1(k / 2)} ${n1(k * 0.7)} ${k} 0`;
    return ln(d, 4, D, 'stroke-opacity=".75"');
  };
  // wings are awnings from the market, stretched over roof beams
  const T = [
    [-40, -186],
    [-108, -184],
    [-164, -150],
    [-196, -94],
    [-196, -32],
    [-160, 22],
  ];
  const wing = (a, b, beam) => {
    let d = 'M14-18Q0-120-40-186',
      s = '',
      r = '';
    T.slice(1).forEach(([x, y], i) => {
      const [u, v] = T[i],
        q = n1(Math.hypot(x - u, y - v) * 0.56);
      d += `A${q} ${q} 0 0 0 ${x} ${y}`;
      s += f(`M0 0L${n1(u * 1.2)} ${n1(v * 1.2)}L${n1(x * 1.2)} ${n1(y * 1.2)}Z`, i % 2 ? b : a);
      r += `M0 0L${n1(x * 0.97)} ${n1(y * 0.97)}`;
    });
    return (
      part(d + 'L-10 34Z', a, { s: 12, h: 5, inn: s + ln(r, 4, beam, 'stroke-opacity=".6"') }) +
      ln('M6-4Q-8-110-40-184', 19) +
      ln('M6-4Q-8-110-40-184', 10, beam) +
      part(el(-40, -188, 11), GOLD, { s: 3, h: 2 })
    );
  };
  return {
    name: 'Dame Shingle',
    foe: 1,
    w: 260,
    sy: 0,
    parts: [
      { n: 'wingF', p: 'body', at: [34, -44], z: 1, r: 34, d: () => g('scale(.9)', wing('#9A2A5A', '#D8C4B4', '#74442A')) },
      {
        n: 'tail',
        p: 'body',
        at: [-88, 14],
        z: 2,
        d: () =>
          part(sm('30,-38! -30,-24 -84,10 -116,50 -112,96! -92,84 -60,52 -20,34 26,30!'), C, {
            s: 12,
            h: 5,
            inn: tiles(-130, -30, 170, 120),
          }),
      },
      {
        n: 'vane',
        p: 'tail',
        at: [-110, 92],
        z: 1.5,
        r: 14,
        d: () =>
          // the weathervane from the gatehouse
          ln('M0-10V46M-56 40H56', 15) +
          ln('M0-10V46M-56 40H56', 7, GOLD) +
          part('M-58 22L-86 40L-58 58Z', GOLD, { s: 4, h: 2 }) +
          part('M44 40L66 20V60Z', GOLD, { s: 4, h: 2 }) +
          part(el(0, 40, 12), CORAL, { s: 4, h: 2 }),
      },
      {
        n: 'feet',
        p: 'body',
        at: [16, 52],
        z: 3,
        d: () =>
          [-38, 30]
            .map(
              (x) =>
                part(sm(`${x - 18},-20! ${x + 18},-20! ${x + 18},14 ${x + 12},34! ${x - 14},34! ${x - 18},14`), D, { s: 6, h: 3 }) +
                part(`M${x - 18} 28L${x - 14} 54L${x - 3} 34L${x + 2} 56L${x + 10} 34L${x + 20} 50L${x + 16} 26Z`, BONE, { s: 2, h: 1 }),
            )
            .join(''),
      },
      {
        n: 'body',
        p: null,
        at: [0, -210],
        z: 4,
        d: () =>
          part(sm('-118,-8 -84,-58 -14,-78 58,-70 104,-34 112,14 78,56 8,74 -64,62 -108,32'), C, {
            s: 18,
            h: 7,
            inn:
              tiles(-130, -70, 250, 150) +
              f(sm('10,90 14,50 40,16 84,-6 130,-10 130,90'), B) +
              ln('M30 44Q64 54 110 24M24 62Q60 76 104 48M52 22Q80 30 116 4', 4, '#DDAF84'),
          }),
      },
      {
        n: 'chimney',
        p: 'body',
        at: [-58, -56],
        z: 3.5,
        r: -14,
        d: () =>
          f(puff(-18, -104, 30, 20, 8, 4), '#8E78A8', 'fill-opacity=".6"') +
          f(puff(-44, -140, 40, 26, 8, 6), '#A995C0', 'fill-opacity=".42"') +
          part('M-24 16V-62H24V16Z', '#C9764A', {
            s: 8,
            h: 4,
            inn: ln('M-30-40H30M-30-18H30M-30 4H30M-6-62v22M10-40v22M-8-18v22', 3.4, '#8A4630'),
          }) +
          part(rr(-32, -76, 64, 20, 7), '#E39A68', { s: 5, h: 3 }),
      },
      {
        n: 'jaw',
        p: 'head',
        at: [26, 12],
        z: 6,
        r: 14,
        d: () =>
          part(sm('-30,-12! 30,-10 84,-14! 88,4 60,24 6,28 -26,16'), D, { s: 8, h: 3, inn: f('M0-30H90V-4H0Z', '#E85C7A') }) +
          part('M30-10L38-34L47-10ZM56-12L63-34L71-12Z', BONE, { s: 1, h: 0, ow: 4.5 }),
      },
      {
        n: 'head',
        p: 'body',
        at: [104, -62],
        z: 7,
        d: () =>
          // neck
          part(sm('-56,66! -64,20 -44,-16 -10,-20 16,10 22,50 6,92!'), C, {
            s: 12,
            h: 5,
            inn: tiles(-70, -20, 100, 110) + f(sm('0,100 0,40 20,0 60,0 60,100'), B),
          }) +
          // gable horns
          part(sm('-28,-48! -62,-76 -78,-116! -40,-104 -6,-66!'), BONE, {
            s: 5,
            h: 3,
            inn: ln('M-36-52L-22-70M-52-70L-36-88', 3.4, '#D9B98C'),
          }) +
          part(sm('8,-60! -6,-96 -4,-136! 24,-108 34,-66!'), BONE, { s: 5, h: 3, inn: ln('M6-72L26-78M0-94L20-98', 3.4, '#D9B98C') }) +
          part(sm('-58,-14 -50,-52 -14,-72 30,-66 60,-42 104,-34 124,-16 120,6! 76,12 20,18 -30,20'), C, {
            s: 13,
            h: 6,
            inn:
              f(sm('-60,-80 20,-80 10,-44 -30,-30 -70,-20'), L, 'fill-opacity=".5"') +
              f(el(-30, 0, 12, 8), '#FF5F61', 'fill-opacity=".35"'),
          }) +
          part('M58 10L67 34L76 9ZM86 8L94 30L102 6Z', BONE, { s: 1, h: 0, ow: 4.5 }) +
          f(el(108, -20, 4.5, 6), INK) +
          f(el(94, -24, 4, 5.4), INK) +
          bad(8, -32, 19, 6, C, 0.36) +
          bad(52, -32, 15, -6, C, 0.36),
      },
      {
        n: 'scarf',
        p: 'head',
        at: [-22, 40],
        z: 8,
        r: 12,
        d: () =>
          // bunting from the last summer fair
          ln('M-42-10Q0 30 50 2', 13) +
          ln('M-42-10Q0 30 50 2', 5.5, GOLDL) +
          [
            [-30, 0, 28, TEAL],
            [-6, 12, 6, CORAL],
            [20, 14, -14, GOLD],
            [42, 6, -32, TEAL],
          ]
            .map(([x, y, a, c]) => g(`translate(${x} ${y}) rotate(${a})`, part('M-12-2H12L0 28Z', c, { s: 3, h: 2, ow: 4.5 })))
            .join(''),
      },
      { n: 'wingN', p: 'body', at: [-22, -44], z: 9, r: 4, d: () => wing(WINE, '#FFF1D8', '#8E5432') },
    ],
  };
};

// e203: the battering ram
export const rammond = () => grow(ram(), 1.22);

const ram = () => {
  const W = '#F3ECFA',
    WD = '#B9A9D0',
    K = '#5E4A78',
    KD = '#43335C',
    H = '#E8C48A',
    HD = '#A87A48';
  const curls = (d) => ln(d, 5, WD, 'stroke-opacity=".8"');
  const hoof = (c, k) => () =>
    part(sm('-30,-20 0,-32 30,-20 32,24 -32,24'), c, { s: 11, h: 5, inn: curls('M-16-4q8-10 16 0q8 10 16 0') }) +
    part(sm('-24,16! 24,16! 28,40 -28,40'), k, { s: 6 }) +
    part(sm('-30,38! 30,38! 38,66! -34,66!'), '#6A4A3E', { s: 6, h: 3, inn: ln('M4 36V70', 5, '#3E2A2A') });
  // spiral horn, drawn as one thick rope
  const horn = (m, c) =>
    g(
      `scale(${m} 1)`,
      ln('M0 0C44-44 104-22 100 30C96 74 40 76 38 40C38 18 62 16 66 32', 45),
      ln('M0 0C44-44 104-22 100 30C96 74 40 76 38 40C38 18 62 16 66 32', 35, c),
      cut('M0 0C44-44 104-22 100 30C96 74 40 76 38 40C38 18 62 16 66 32', 35, HD, 'stroke-dasharray="5 17" stroke-opacity=".55"'),
    );
  return {
    name: 'Rammond',
    foe: 1,
    w: 300,
    parts: [
      {
        n: 'armF',
        p: 'torso',
        at: [96, -128],
        z: 1,
        r: -34,
        d: () =>
          part(sm('-30,-16 0,-32 30,-16 34,50 -34,50'), WD, { s: 12 }) +
          part(sm('-24,44! 24,44! 28,96 -28,96'), KD, { s: 9 }) +
          part(sm('-34,92 0,80 34,92 38,122 0,138 -36,124'), '#6A4A3E', { s: 9, inn: ln('M0 136V112', 5, '#3E2A2A') }),
      },
      { n: 'legF', p: null, at: [48, -66], z: 2, d: hoof(WD, KD) },
      { n: 'legN', p: null, at: [-48, -66], z: 3, d: hoof(W, K) },
      {
        n: 'torso',
        p: null,
        at: [0, -72],
        z: 4,
        d: () =>
          part(puff(0, -92, 122, 104, 15, 7, 0.57), W, {
            s: 18,
            h: 7,
            inn: curls(
              'M-96-130q10-14 22-2q10 14 22 0M-104-70q10-14 22-2q10 14 20 0M-84-20q10-12 20-2M66-150q12-12 22 2M86-60q10-12 20 2M-40-176q12-12 24 0q12 12 24 0',
            ),
          }) +
          // the portcullis, strapped on
          ln('M-40-164Q-60-186-66-192M62-164Q78-180 84-186', 17) +
          ln('M-40-164Q-60-186-66-192M62-164Q78-180 84-186', 8, WOODD) +
          [-36, -6, 24, 54].map((x) => part(`M${x - 7}-168H${x + 7}V-34L${x}-16L${x - 7}-34Z`, IRON, { s: 4, h: 2 })).join('') +
          [-148, -108, -68]
            .map((y) =>
              part(rr(-52, y, 122, 14, 5), IRON, {
                s: 4,
                h: 2,
                inn: [-36, -6, 24, 54].map((x) => f(el(x, y + 7, 3.6), '#C9D3EA')).join(''),
              }),
            )
            .join('') +
          part(sm('-118,-14! 0,12 118,-16! 120,12! 0,40 -116,14!'), WINE, {
            s: 8,
            h: 4,
            inn: f(sm('-130,4 0,30 130,2 130,12 0,42 -130,14'), GOLD),
          }) +
          part(rr(-12, -2, 44, 36, 9), GOLD, { s: 6, h: 3 }) +
          acorn(10, 12, 1.05, '#FFE9A0'),
      },
      {
        n: 'head',
        p: 'torso',
        at: [34, -182],
        z: 7,
        d: () =>
          g('translate(34 -44) rotate(-8)', horn(0.92, '#D3AC72')) +
          part(sm('-52,8 -54,-44 -30,-78 10,-86 44,-74 60,-44 78,-6 76,32 48,50 8,48 -30,36'), K, {
            s: 13,
            h: 6,
            inn: f(sm('20,60 16,20 36,0 64,-6 100,0 100,60'), '#8A74A4') + f(el(-24, 10, 12, 8), '#FF5F61', 'fill-opacity=".35"'),
          }) +
          mouth('30,32! 48,38 68,28! 62,42 44,44') +
          f(el(58, 6, 5, 6.5), INK) +
          f(el(73, 2, 4, 6), INK) +
          bad(2, -22, 18, 7, K, 0.36) +
          bad(44, -24, 14.5, -6, K, 0.36) +
          part(puff(4, -76, 54, 28, 9, 5, 0.58), W, { s: 8, h: 4, inn: curls('M-28-78q10-10 20 0q10 10 20 0') }),
      },
      { n: 'horn', p: 'head', at: [-34, -46], z: 8, r: 4, d: () => horn(-1.05, H) },
      {
        n: 'weapon',
        p: 'armL',
        at: [0, 78],
        z: 9,
        r: -30,
        d: () =>
          // a drawbridge on a beam
          part(rr(-11, -110, 22, 170, 8), WOODD, { s: 6, h: 3 }) +
          part('M-64-262L60-262L64-104L-60-104Z', WOOD, {
            s: 14,
            h: 6,
            inn: ln('M-38-270V-90M-12-270V-90M14-270V-90M40-270V-90', 5, WOODD),
          }) +
          [-244, -136]
            .map((y) =>
              part(rr(-70, y, 140, 20, 6), IRON, {
                s: 5,
                h: 3,
                inn: [-52, -18, 18, 52].map((x) => f(el(x, y + 10, 4.5), '#C9D3EA')).join(''),
              }),
            )
            .join('') +
          [-58, 58]
            .map(
              (x) =>
                ln(`M${x}-252Q${n1(x * 1.55)}-214 ${n1(x * 1.3)}-184`, 13) +
                ln(`M${x}-252Q${n1(x * 1.55)}-214 ${n1(x * 1.3)}-184`, 6, '#C9D3EA', 'stroke-dasharray="8 6"'),
            )
            .join(''),
      },
      {
        n: 'armU',
        p: 'torso',
        at: [-100, -126],
        z: 10,
        r: 36,
        d: () =>
          part(sm('-36,-12 0,-38 36,-12 38,46 0,62 -38,46'), W, {
            s: 13,
            h: 6,
            inn: curls('M-20 0q10-12 20 0q10 12 20 0M-20 26q10-12 20 0'),
          }),
      },
      {
        n: 'armL',
        p: 'armU',
        at: [0, 48],
        z: 11,
        r: -12,
        d: () =>
          part(sm('-24,-14! 24,-14! 28,50 -28,50'), K, { s: 9, h: 4 }) +
          part(sm('-36,56 0,44 36,56 40,88 0,104 -38,90'), '#7A5848', { s: 10, h: 4, inn: ln('M0 102V74', 5, '#3E2A2A') }) +
          part(rr(-34, 30, 68, 22, 8), GOLD, { s: 5, h: 3 }),
      },
    ],
  };
};

const mouth = (d, w = 5) => f(sm(d), WINED, `stroke="${INK}" stroke-width="${w}" stroke-linejoin="round"`);

// e204: stole the organ, kept the choir awake
export const squawk = () => grow(vulture(), 1.1);

const vulture = () => {
  const C = '#4F3F86',
    D = '#362A62',
    COAT = '#9A2456',
    COATD = '#6A1640',
    P = '#F2A9A0',
    PD = '#C9707A';
  const pipe = (x, h, w = 26) =>
    part(sm(`${x - w / 2},10! ${x - w / 2},${-h}! ${x},${-h - 7} ${x + w / 2},${-h}! ${x + w / 2},10!`), GOLD, {
      s: 7,
      h: 4,
      inn: f(`M${x + 2} ${-h - 10}h5V20h-5Z`, '#fff', 'fill-opacity=".4"'),
    }) + part(sm(`${x - 7},-34! ${x},-56 ${x + 7},-34! ${x},-28`), '#4A2F55', { s: 0, h: 0, ow: 4 });
  const foot = (c) => () =>
    rod('M0-10V34', 13, c) +
    part(sm('-30,52! -26,38 -8,32 8,30 40,38 50,52!'), c, { s: 5, h: 2 }) +
    part('M26 52l8-14 12 14ZM-30 52l2-14 12 14Z', BONE, { s: 0, h: 0, ow: 4 });
  return {
    name: 'Maestro Squawk',
    foe: 1,
    w: 270,
    parts: [
      {
        n: 'pipes',
        p: 'torso',
        at: [-30, -96],
        z: 1,
        r: -8,
        d: () =>
          glow(-20, -150, 190, '#D48BFF', 0.75) +
          pipe(-104, 120) +
          pipe(-76, 168) +
          pipe(-48, 210) +
          pipe(64, 178) +
          pipe(36, 214) +
          pipe(-20, 240, 30) +
          pipe(10, 246, 28) +
          part(sm('-128,-14! -60,-4 0,-2 50,-6 90,-16! 92,18! 0,34 -128,20!'), '#8E5432', {
            s: 8,
            h: 4,
            inn: ln('M-130 4H100', 4, '#5E3420'),
          }),
      },
      {
        n: 'armF',
        p: 'torso',
        at: [70, -136],
        z: 2,
        r: -104,
        d: () =>
          part(sm('-24,-12 0,-26 24,-12 30,50 34,92! 10,84 -26,94! -28,50'), COATD, { s: 10 }) +
          part(sm('-22,86! -4,80 22,86! 26,112 18,134! 6,118 0,138! -10,118 -20,132! -26,110'), D, { s: 8, h: 3 }),
      },
      {
        n: 'weapon',
        p: 'armF',
        at: [2, 116],
        z: 1.5,
        r: 128,
        d: () =>
          glow(0, -112, 70, '#E8B0FF', 1) +
          part('M-6 26L-3-112H3L6 26Z', '#FFF6E2', { s: 2, h: 1 }) +
          part(el(0, 26, 12), GOLD, { s: 4, h: 2 }) +
          twinkle(0, -114, 26, '#F7E0FF'),
      },
      { n: 'legF', p: null, at: [34, -52], z: 3, d: foot('#D98A3A') },
      { n: 'legN', p: null, at: [-30, -52], z: 4, d: foot('#F2A63A') },
      {
        n: 'torso',
        p: null,
        at: [0, -64],
        z: 5,
        d: () =>
          // tails of the coat
          part(sm('-60,-60! -104,-20 -122,44! -92,34 -76,50! -50,10 -20,-10!'), COATD, { s: 9, h: 3 }) +
          part(sm('-96,-92 -72,-156 -10,-178 60,-160 92,-104 88,-40 48,6 -10,14 -66,2 -96,-44'), COAT, {
            s: 16,
            h: 7,
            inn: f(sm('0,-180 -6,-110 10,-40 20,20 100,20 120,-180'), '#FFF6E2') + [-86, -56].map((y) => f(el(44, y, 5), GOLD)).join(''),
          }) +
          part(sm('-2,-170! 10,-120 34,-86! 14,-66 6,-10! -16,-60 -26,-120'), COATD, { s: 5, h: 2 }) +
          // the keyboard is his belt
          part(sm('-100,-38! 0,-12 98,-40! 102,-8! 0,24 -102,-6!'), '#4A2F55', { s: 6, h: 3 }) +
          part(sm('-92,-26! 0,-2 90,-28! 93,-10! 0,16 -94,-8!'), '#FFFBF0', {
            s: 4,
            h: 0,
            ow: 4,
            inn:
              ln('M-74-30V10M-56-26V12M-38-22V14M-20-18V18M-2-16V20M16-18V18M34-22V14M52-26V12M70-30V8', 3, '#8E7A98') +
              cut('M-65-30V-8M-47-26V-4M-11-20V2M7-20V2M25-22V0M61-30V-10', 8),
          }),
      },
      {
        n: 'head',
        p: 'torso',
        at: [44, -156],
        z: 7,
        d: () =>
          // bare neck, then the ruff
          part(sm('-30,20! -34,-30 -18,-74 20,-86! 40,-40 36,20!'), P, {
            s: 9,
            h: 4,
            inn: ln('M-26-20Q-4-12 14-22M-24-44Q-2-36 18-46', 4, PD),
          }) +
          part(puff(0, 12, 72, 32, 12, 5, 0.6), '#FFFDF6', {
            s: 9,
            h: 3,
            so: 0.2,
            inn: ln('M-44 10q10-10 18 4M-12 2q10-8 18 6M24 4q10-8 18 4', 4, '#C9BEDD'),
          }) +
          part(sm('34,-92! 74,-94 108,-66 106,-20! 88,-44 60,-56 34,-58!'), '#F2B04A', {
            s: 7,
            h: 4,
            inn: ln('M36-70Q74-70 102-36', 4, '#A8641C'),
          }) +
          part(sm('-36,-70 -28,-112 8,-126 42,-110 52,-78 36,-52 0,-46 -28,-54'), P, {
            s: 11,
            h: 5,
            inn: f(el(-16, -66, 11, 7), '#FF5F61', 'fill-opacity=".4"'),
          }) +
          bad(6, -86, 17, 6, P, 0.36) +
          bad(38, -88, 12, -5, P, 0.36) +
          f(el(6, -86, 24, 25), 'none', `stroke="${INK}" stroke-width="11"`) +
          f(el(6, -86, 24, 25), 'none', `stroke="${GOLD}" stroke-width="5"`) +
          ln('M-14-72Q-34-40-22-4', 3.6, GOLD) +
          // what is left of his hair
          part(sm('-30,-100! -58,-112 -72,-136! -48,-130 -40,-148! -22,-128 -12,-118!'), '#E9E0F5', { s: 5, h: 3, so: 0.2 }),
      },
      {
        n: 'armU',
        p: 'torso',
        at: [-74, -126],
        z: 9,
        r: 30,
        d: () =>
          part(sm('-30,-12 0,-32 30,-12 32,44 0,58 -32,44'), COAT, { s: 12, h: 5 }) +
          part(sm('-34,-8 -28,-30 0,-40 28,-30 34,-8! 20,2 12,-8 0,4 -12,-8 -20,2!'), GOLD, { s: 5, h: 3 }),
      },
      {
        n: 'armL',
        p: 'armU',
        at: [0, 44],
        z: 10,
        r: -58,
        d: () =>
          part(sm('-28,-14 28,-14 34,46! 0,54 -34,46!'), COAT, { s: 11, h: 4, inn: f('M-50 32H50v8H-50Z', GOLD) }) +
          part(sm('-24,48! 0,42 24,48! 30,74 24,102! 10,84 4,108! -8,86 -20,102! -28,74'), C, { s: 8, h: 3 }),
      },
    ],
  };
};

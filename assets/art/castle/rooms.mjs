// Floors and rooms of Acorn Keep. Units: hundredths of a world unit, y down; 0,0 is the world's origin.
import { CORAL, GOLD, INK, TEAL, WOOD, WOODD } from '../kit/palette.mjs';
import { blossom, crown, leaf, limb, planter, trunk, tuft, vine } from './garden.mjs';
import {
  STONE,
  TILES,
  arch,
  band,
  beam,
  blocks,
  eyelet,
  finial,
  logs,
  merlons,
  niche,
  plank,
  roof,
  slab,
  timber,
  wall,
} from './masonry.mjs';
import { acorn } from '../kit/body.mjs';
import { el, f, g, lg, ln, part, rg, rnd, rr, sm } from '../kit/shapes.mjs';

// Floors
// Hall (0) and gate tower (1) carry the heroes, the bastion's three galleries the archers; gun towers and
// boughs over the road carry the tower weapons.
export const CX = [-395, -205];
export const floor = (c, r) => [338, 352][c] - 120 * r;
const GROUND = 366;
export const GUN = [-25, -150, -275];
export const EAST = { x: -612, w: 142, cx: -541 }; // gun tower beside the hall
export const WEST = { x: -762, w: 148, cx: -688 };
export const BOUGH = [-5, -137, -269, -401];
export const PITCH = 41.6; // from archer to archer

export const TIER = [
  { y: 266, x: -500, n: 7, out: 26 },
  { y: 170, x: -498, n: 7, out: 10 },
  { y: 74, x: -504, n: 6, out: 6 },
];

export const THRONE = [-300, -345];

const span = ({ x, n, out }) => {
  const w = PITCH * (n + 0.4) + out;
  return [Math.round(x + PITCH * 0.8 - w), Math.round(w)];
};

export const sag = (t, x) => {
  // galleries are round: their middle hangs lower
  const [a, w] = span(t),
    q = (x - a) / w;
  return Math.round(36 * q * (1 - q));
};

// Pieces
export const top = (cx, y, w, kind) => {
  // open floor of a tower: parapet behind the feet, rim before it
  const x = cx - w / 2,
    [m, , hi] = STONE[kind] || [];
  return m
    ? merlons(x + 7, y - 1, w - 14, Math.round(w / 27), 20, m, hi) + band(x - 6, y - 8, w + 12, 11, hi)
    : plank(x - 6, y - 2, w + 12, 12);
};

const ledge = (cx, y, w, kind, c) => {
  // what the feet stand on, once there is a storey round them
  const x = cx - w / 2;
  return STONE[kind] ? band(x - 5, y - 7, w + 10, 10, c || STONE[kind][2], 5, { s: 3 }) : plank(x - 5, y - 2, w + 10, 11);
};

const WOODEN = { rim: '#C07C48', edge: INK, seam: '#A5653A' }; // wooden rim of an opening

export const storey = (c, r, kind, o = {}) => {
  const cx = CX[c],
    y = floor(c, r),
    t = floor(c, r + 1),
    { w = 138, nw = 88, nh = 101 } = o,
    x = cx - w / 2,
    b = r ? y + 4 : GROUND;
  return (
    (kind === 'timber'
      ? timber(x, t, w, b - t, nw, nh + 4) + niche(cx, y, nw, nh, { ...WOODEN, t: 0.5 })
      : kind === 'logs'
        ? logs(x, t, w, b - t, r + c) + niche(cx, y, nw, nh, { ...WOODEN, t: 0.4 })
        : wall(x, t, w, b - t, kind, r * 3 + c * 7 + 1) + niche(cx, y, nw, nh)) +
    (r ? ledge(cx, y, w, kind) : '') +
    (o.roof ? roof(cx, t + 4, w + 44, o.roof, o.tiles) : top(cx, t, w, kind))
  );
};

// Too far back for a weapon: here the gunners sleep.
const windows = (cx, y) =>
  [cx - 32, cx + 32]
    .map(
      (x) =>
        part(arch(x, y, 46, 62) + 'Z', '#FFF6E2', { s: 4, h: 2, ow: 4 }) +
        part(arch(x, y - 6, 30, 48) + 'Z', lg(['#FFE9A0', '#FFC86A', '#F7A944']), {
          s: 0,
          h: 0,
          ow: 3.4,
          inn: ln(`M${x} ${y - 60}V${y}M${x - 20} ${y - 28}H${x + 20}`, 3.4),
        }),
    )
    .join('');

export const gunhouse = (s, i, kind) => {
  const y = GUN[i],
    t = y - 125;
  return (
    (kind === 'logs'
      ? logs(s.x + 4, t + 6, s.w - 8, 121, i + s.w) + niche(s.cx, y + 2, s.w - 30, 84, { ...WOODEN, t: 0.3 })
      : wall(s.x, t, s.w, 127, kind, i * 5 + s.w) +
        (s === WEST && i ? windows(s.cx, y - 26) : niche(s.cx, y + 2, s.w - 28, 86, { t: 0.42 }))) +
    ledge(s.cx, y, s.w, kind) +
    top(s.cx, t, s.w, kind)
  );
};

export const canopy = (cx, y, w) =>
  beam(`M${cx - w / 2 + 8} ${y}V${y - 104}M${cx + w / 2 - 8} ${y}V${y - 104}`, 7) +
  roof(cx, y - 100, w + 26, 58, 'wood', { trim: '#E9C48A', bare: 1 });

// bastion
export const gallery = (t, kind) => {
  // archers stand in a long lit recess
  const [x, w] = span(t),
    { y } = t;
  return (
    wall(x + 2, y - 96, w - 4, 114, kind, y, { many: 0.3 }) +
    part(rr(x + t.out + 2, y - 84, w - t.out - 6, 104, 16), lg(['#54305F', '#85506E', '#C4826A']), {
      s: 0,
      h: 0,
      ow: 4,
      inn: f(`M${x} ${y - 90}h${w}v22h${-w}Z`, '#2B1440', 'fill-opacity=".4"'),
    }) +
    band(x - 3, y - 102, w + 6, 9, STONE[kind][2], 3)
  );
};

export const parapet = (t, kind) => {
  // one gap for each archer
  const [x, w] = span(t),
    { y, n, x: x0 } = t,
    [m, , hi] = STONE[kind];
  let o = band(x, y - 15, w, 24, m, 9, { s: 6 });
  for (let k = 0; k <= n; k++) {
    const cx = Math.round(x0 + PITCH * (0.5 - k)),
      yy = y - 18 + sag(t, cx);
    o += part(rr(cx - 8, yy - 7, 16, 18, 3), m, { s: 4, h: 2, ow: 3.6 }) + slab(cx - 10.5, yy - 11, 21, 7, hi, { ow: 3.6 });
  }
  return o + band(x - 5, y + 4, w + 10, 10, hi, 9);
};

export const stakes = (t) => {
  const [x, w] = span(t),
    { y } = t,
    n = Math.round(w / 14.5),
    r = rnd(y + 5);
  let o = '';
  for (let k = 0; k < n; k++) {
    const X = Math.round(x + (k * w) / n),
      h = Math.round(30 + r() * 6);
    o += part(`M${X} ${y + 15 + sag(t, X)}v${-h}l7-8 7 8v${h}Z`, ['#C88750', '#B4703F', '#D69A62'][(r() * 3) | 0], {
      s: 3,
      h: 1.5,
      ow: 3.2,
    });
  }
  return o + ln(`M${x + 3} ${y - 3}q${w / 2} 18 ${w - 6} 0`, 7.5) + ln(`M${x + 3} ${y - 3}q${w / 2} 18 ${w - 6} 0`, 3.6, '#E9C48A');
};

export const hill = () => {
  // turf steps, before there are walls
  const d = sm(
    '-806,368! -804,318 -796,250 -784,180 -768,110 -748,36 -716,-12 -640,-32 -560,-26 -500,6 -450,70 -420,150 -396,240! -380,368!',
  );
  return part(d, lg(['#A4DC62', '#63B048']), {
    s: 14,
    h: 5,
    ow: 4.5,
    inn:
      [...TIER]
        .reverse()
        .map(({ y }, i) => {
          const x0 = -800 + i * -16,
            x1 = -452 + i * 20;
          return (
            f(
              sm(`${x0 + 40},${y - 70} -640,${y - 62} ${x1},${y - 70}! ${x1 + 16},${y + 28}! -640,${y + 38} ${x0 + 10},${y + 28}!`),
              lg(['#74463C', '#A8734C', '#C4905C']),
            ) +
            f(
              sm(
                `${x0 + 30},${y - 84} -640,${y - 76} ${x1},${y - 84}! ${x1},${y - 68}! ${x1 - 40},${y - 58} ${x1 - 80},${y - 68} ${x1 - 130},${y - 56} ${x1 - 180},${y - 66} ${x1 - 240},${y - 54} ${x1 - 290},${y - 66} ${x0 + 30},${y - 58}!`,
              ),
              '#84CA50',
            )
          );
        })
        .join('') + f('M-850 304H-370V380H-850Z', lg(['#84CA50', '#5DAE46'])),
  });
};

// path from the oak's door to the road, and the castle's shadow
export const ground = () =>
  f(
    sm(
      '-320,362! -316,384 -292,404 -236,418 -130,418 -30,398 50,356 120,292! 20,292! 4,326 -34,358 -90,382 -160,392 -232,392 -272,382 -280,362!',
    ),
    '#E2B473',
  ) +
  f(
    sm(
      '-310,366! -304,384 -280,398 -226,409 -134,409 -40,390 34,350 88,300! 36,300! 16,336 -26,368 -90,392 -164,402 -236,402 -284,388 -290,366!',
    ),
    '#EFCB8C',
  ) +
  f(el(-400, 372, 420, 12), INK, 'fill-opacity=".2"') +
  f(sm('-60,330! -10,338 66,354 30,370 -60,376!'), INK, 'fill-opacity=".17"');

// over the road
const perch = () =>
  // platform on a bough; 0,0 is where the weapon stands
  beam('M-92 50L-24 9', 6) +
  beam('M-60-20V0M4-20V0M64-20V0', 4) +
  ln('M-62-18H67', 6.5) +
  ln('M-62-18H67', 3, '#E9C48A') +
  plank(-76, -2, 150, 12) +
  leaf(66, 18, 150, 1.1) +
  leaf(54, 21, 195, 1, '#7CCB52');

const crestBowl = (w, h) =>
  part(`M${-w} 6h${2 * w}q-6 ${h * 0.8}-${w} ${h}q${6 - w}-${h * 0.2}-${w}-${h}Z`, STONE.fine[0], {
    s: 9,
    h: 3,
    ow: 4,
    inn: f(`M${-w} 16h${2 * w}v5h${-2 * w}Z`, GOLD),
  }) + acorn(0, 30, 0.8);

const goldenPerch = () =>
  beam('M-92 40L-40 12', 6) +
  beam('M-60-20V0M4-20V0M64-20V0', 4, GOLD) +
  ln('M-62-18H67', 6.5) +
  ln('M-62-18H67', 3, GOLD) +
  crestBowl(66, 40) +
  band(-78, -5, 154, 12, GOLD, 3);

// the wall that enemies strike leans back: x along the ground, from the near edge of the road to the far one
export const LEAN = [
  [366, -42],
  [320, -60],
  [228, -97],
  [120, -140],
];

export const buttress = (i) => {
  const p = i ? LEAN.slice(2) : LEAN.slice(0, 3),
    [y0, [y1, x1]] = [p[0][0], p.at(-1)];
  return (
    part(
      `M-148 ${y1}` +
        [...p]
          .reverse()
          .map(([y, x]) => `L${x} ${y}`)
          .join('') +
        'H-148Z',
      STONE.old[0],
      { s: 9, h: 3, ow: 4, inn: blocks(-148, y1 - 4, 110, y0 - y1 + 20, 'old', 5 + i, 0.6) },
    ) + (i ? '' : slab(-140, y1 - 6, x1 + 148, 11, STONE.old[2]))
  );
};

// Across the whole depth of the road, from the far verge to the near one: what the attackers hit while the walls are still low.
export const palisade = () =>
  Array.from({ length: 6 }, (_, i) => {
    const x = -84 + i * 11;
    const y = 112 + i * 48;
    const stake = (length, fill, inn = '') =>
      part(sm(`-10,0! -10,${20 - length}! 0,${-length}! 10,${20 - length}! 10,0!`), fill, { s: 5, h: 2, ow: 4, inn });
    const cutTip = f('M-12-82H12V-58L0-63L-12-58Z', '#F6DCA4');
    const rope = ln('M-10-27L10-22M-10-20L10-15', 4, '#F0D59A');
    return g(
      `translate(${x} ${y})`,
      f(el(6, 2, 44, 10), '#4A1460', 'opacity=".2"'),
      g('translate(22 0) rotate(-38)', stake(58, '#A5643A')),
      g('translate(-12 2) rotate(40)', stake(80, '#C98A52', cutTip + rope)),
      tuft(-16, 6, 0.6),
    );
  }).join('');

export const ivy = () =>
  vine(
    [
      [-140, 96],
      [-132, 128],
      [-124, 166],
      [-106, 200],
      [-100, 240],
      [-86, 272],
      [-80, 300],
    ],
    4,
  );

export const oak = () =>
  crown(-60, -215, 120, 90, 8) +
  crown(-640, -230, 130, 110, 5) +
  crown(-480, -330, 180, 140, 21) +
  crown(-150, -340, 180, 130, 4) +
  limb(-262, 84, -150, 70, -14, 14, 38, 8) +
  limb(-262, -40, -140, -78, -10, -120, 34, 8) +
  trunk() +
  crown(-526, -216, 84, 56, 12, { k: 10 }) +
  crown(-92, -244, 92, 62, 9, { k: 10 }) +
  crown(-310, -380, 200, 116, 33) +
  [
    [-14, 12, 14],
    [-26, 16, -150],
    [-8, -120, 20],
    [-40, -110, 160],
    [-70, 32, 170],
  ]
    .map(([x, y, a], i) => leaf(x, y, a, 1.5, i % 2 ? '#7CCB52' : '#4BA84A'))
    .join('');

export const door = () =>
  // the way into the oak
  part(arch(-300, 364, 46, 78) + 'Z', '#FFF3DA', { s: 3, h: 1.5, ow: 4 }) +
  part(arch(-300, 364, 32, 68) + 'Z', CORAL, {
    s: 5,
    h: 2,
    ow: 3.6,
    inn: ln('M-306 290v80M-295 290v80', 2, '#A8344A') + f('M-320 318h40v5h-40ZM-320 344h40v5h-40Z', '#6A7292'),
  }) +
  f(el(-290, 334, 2.8), GOLD);

export const bridge = (y) =>
  // rope bridge before the trunk
  ln(`M-330 ${y - 24}Q-300 ${y - 8}-270 ${y - 24}`, 6) +
  ln(`M-330 ${y - 24}Q-300 ${y - 8}-270 ${y - 24}`, 2.6, '#E9C48A') +
  plank(-334, y - 4, 68, 10);

export const garland = (x0, y0, x1, y1, n = 7) => {
  const q = [(x0 + x1) / 2, Math.max(y0, y1) + 30],
    at = (t) =>
      [x0 * (1 - t) ** 2 + 2 * q[0] * t * (1 - t) + x1 * t * t, y0 * (1 - t) ** 2 + 2 * q[1] * t * (1 - t) + y1 * t * t].map(Math.round);
  return (
    ln(`M${x0} ${y0}Q${q} ${x1} ${y1}`, 3) +
    Array.from({ length: n }, (_, i) => {
      const [x, y] = at((i + 0.5) / n);
      return part(`M${x - 7} ${y}h14l-7 15Z`, ['#F2604D', GOLD, '#1BA5B0'][i % 3], { s: 2, h: 1, ow: 3 });
    }).join('')
  );
};

export const chimney = (x, y) =>
  [0, 1, 2].map((i) => f(el(x + 6 + i * 9, y - 78 - i * 15, 8 + i * 3, 7 + i * 2), '#fff', `fill-opacity="${0.75 - i * 0.2}"`)).join('') +
  wall(x - 9, y - 58, 18, 50, 'old', 3, { top: 0 }) +
  slab(x - 13, y - 64, 26, 9, '#EE7A5E');

export const pennant = (x, y, c = TEAL, h = 40) =>
  ln(`M${x} ${y}v${-h}`, 6) + ln(`M${x} ${y}v${-h}`, 2.4, GOLD) + part(`M${x + 2} ${y - h}l30 9-30 10Z`, c, { s: 3, h: 1.5, ow: 3.4 });

const throne = () =>
  // the special hero stands in a wreath of golden leaves
  f(
    el(0, -60, 92),
    rg([
      [0.5, '#FFF3A8', 0.9],
      [1, '#FFD24A', 0],
    ]),
  ) +
  part(el(0, -60, 50), rg(['#B48AF0', '#7A4FC0', '#4B2C86'], [0.5, 0.62, 0.6]), { s: 0, h: 0, ow: 13 }) +
  f(el(0, -60, 50), 'none', `stroke="#F7A928" stroke-width="6"`) +
  Array.from({ length: 18 }, (_, i) => {
    const a = (i * 20 * Math.PI) / 180;
    return leaf(Math.round(50 * Math.sin(a)), Math.round(-60 - 50 * Math.cos(a)), i * 20 + 62, 1.15, i % 2 ? GOLD : '#FFE06A');
  }).join('') +
  crestBowl(46, 44) +
  band(-54, -4, 108, 11, GOLD, 4);

// floors that belong to a place and come with it
export const BASES = { perch, 'golden-perch': goldenPerch, throne };

export const treehouse = (x, y) =>
  beam(`M${x - 30} ${y + 4}L${x - 12} ${y + 40}M${x + 30} ${y + 4}L${x + 12} ${y + 40}`, 6) +
  ln(`M${x - 7} ${y}v78M${x + 7} ${y}v78M${x - 7} ${y + 18}h14M${x - 7} ${y + 34}h14M${x - 7} ${y + 50}h14M${x - 7} ${y + 66}h14`, 6) +
  ln(
    `M${x - 7} ${y}v78M${x + 7} ${y}v78M${x - 7} ${y + 18}h14M${x - 7} ${y + 34}h14M${x - 7} ${y + 50}h14M${x - 7} ${y + 66}h14`,
    2.6,
    '#E9C48A',
  ) +
  logs(x - 36, y - 54, 72, 54, 4) +
  niche(x, y, 24, 38, { rim: '', c: ['#FFE9A0', '#FFC86A', '#F7A944'] }) +
  roof(x, y - 50, 104, 50, 'wood', { trim: '#E9C48A', bare: 1 }) +
  plank(x - 46, y - 2, 92, 10);

export const hoist = (x, y) =>
  beam(`M${x + 10} ${y}V${y - 78}M${x + 16} ${y - 72}H${x - 44}M${x + 10} ${y - 40}L${x - 18} ${y - 70}`, 6) +
  ln(`M${x - 38} ${y - 68}v64`, 5) +
  ln(`M${x - 38} ${y - 68}v64`, 2, '#E9C48A') +
  part(rr(x - 54, y - 6, 32, 28, 4), '#D69A62', { s: 5, h: 2, inn: ln(`M${x - 54} ${y - 6}l32 28M${x - 22} ${y - 6}l-32 28`, 3, WOODD) });

export const dormer = (x, y, c) =>
  part(arch(x, y, 20, 26) + 'Z', '#FFF6E2', { s: 3, h: 1, ow: 3.6 }) +
  part(arch(x, y, 10, 19) + 'Z', '#FFC86A', { s: 0, h: 0, ow: 3 }) +
  part(`M${x - 17} ${y - 17}L${x} ${y - 35}L${x + 17} ${y - 17}L${x + 12} ${y - 12}L${x} ${y - 25}L${x - 12} ${y - 12}Z`, TILES[c][1], {
    s: 3,
    h: 1.5,
    ow: 3.4,
  });

export const shields = () =>
  TIER.flatMap((t, j) =>
    Array.from({ length: t.n + 1 }, (_, k) => {
      const x = Math.round(t.x + PITCH * (0.5 - k)),
        y = t.y + 1 + sag(t, x);
      return (
        part(
          sm(`${x - 9},${y - 9}! ${x},${y - 11} ${x + 9},${y - 9}! ${x + 9},${y + 2} ${x},${y + 12}! ${x - 9},${y + 2}`),
          [TEAL, CORAL, GOLD][(k + j) % 3],
          { s: 3, h: 1.5, ow: 3.2 },
        ) + f(el(x, y - 1, 2.6), '#FFF6E2')
      );
    }),
  ).join('');

export const gilding = () =>
  [0, 1]
    .map((c) => [3, 4, 5].map((r) => ledge(CX[c], floor(c, r), 140, 'fine', GOLD)).join('') + finial(CX[c], floor(c, 6) - 73, 1.05))
    .join('') +
  [EAST, WEST].map((t) => [0, 1].map((i) => ledge(t.cx, GUN[i], t.w, 'fine', GOLD)).join('')).join('') +
  finial(WEST.cx, GUN[2] - 115, 1.05);

export const blossoms = () => {
  const r = rnd(77);
  return [
    [-606, -352],
    [-566, -392],
    [-520, -366],
    [-486, -432],
    [-440, -472],
    [-352, -486],
    [-252, -482],
    [-120, -440],
    [-64, -408],
    [-14, -372],
    [34, -316],
    [48, -232],
    [40, -178],
    [-770, -200],
  ]
    .map(([x, y], i) =>
      Array.from({ length: 4 }, (_, k) =>
        blossom(
          Math.round(x + [-10, 9, 2, -3][k] + r() * 6),
          Math.round(y + [2, -3, 12, -13][k] + r() * 5),
          (i + k) % 3 ? '#FFB3D1' : '#fff',
          6,
        ),
      ).join(''),
    )
    .join('');
};

export const cellar = () =>
  wall(-796, 276, 330, GROUND - 276, 'old', 3) +
  niche(-640, 365, 44, 54, { c: ['#8A4E2C', '#B9733F', '#C98A52'], glow: '#C98A52' }) +
  ln('M-650 318v46M-640 314v50M-630 318v46', 2.4, WOODD) +
  f(el(-626, 342, 3), GOLD) +
  [-730, -560].map((x) => eyelet(x, 326, 10)).join('') +
  barrel(-594, 366) +
  barrel(-572, 368, 0.86) +
  planter(-776, 352, 66, 5);

const barrel = (x, y, k = 1) =>
  g(
    `translate(${x} ${y}) scale(${k})`,
    part(sm('-11,0! -14,-14 -11,-29! 11,-29! 14,-14 11,0!'), WOOD, {
      s: 5,
      h: 2,
      ow: 3.6,
      inn: f('M-20-24h40v4h-40ZM-20-9h40v4h-40Z', '#6A7292'),
    }),
  );

export const verge = () => {
  // grass and flowers at the foot of the walls, in loose groups
  const r = rnd(12);
  return [-792, -700, -668, -536, -470, -448, -338, -262, -150, -128, -66, -44]
    .map(
      (x, i) =>
        [0, 13, -12, 24]
          .slice(0, 2 + (i % 3))
          .map((d) => tuft(x + d, GROUND + 6, +(0.42 + r() * 0.3).toFixed(2), '#4FA546', '#8AD457'))
          .join('') + (i % 3 ? '' : blossom(x + 8, GROUND + 1, ['#FFB3D1', '#fff', '#FFD25A'][(i / 3) % 3], 4.6)),
    )
    .join('');
};

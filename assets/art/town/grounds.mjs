// The terraces of the town and its building sites.
import { tuft } from '../castle/garden.mjs';
import { blocks, lantern } from '../castle/masonry.mjs';
import { ICON } from '../kit/icons.mjs';
import { slab } from '../kit/interface.mjs';
import { CORAL, GOLD, INK, WOOD } from '../kit/palette.mjs';
import { el, f, g, lg, ln, n1, puff, rnd, rr, sm } from '../kit/shapes.mjs';
import { P } from './fittings.mjs';
import { century, coven, guild, inn, lab, market, shop } from './houses.mjs';
import { mine } from './mine.mjs';
import { black, forge, gems, power, race, stony, treasure } from './workshops.mjs';

export const BUILDINGS = { power, treasure, gems, forge, stony, black, race, shop, lab, inn, century, coven, guild, market, mine };

// ground points in three rows: on the terrace, behind the road, before it; the last one is the market's
const ROW = [-176, 104, 404];

export const SITES = [
  [-1600, 1],
  [-1836, 2],
  [-2085, 1],
  [-1850, 0],
  [-2345, 0],
  [-2602, 1],
  [-2900, 2],
  [-1318, 2],
  [-2850, 0],
  [-3102, 1],
  [-2362, 2],
].map(([x, row], i) => ({ kind: i < 10 ? 'building' : 'market', index: i % 10, x, y: ROW[row], order: 20 + row * 10 }));

export const MINE = [-1216, 104];
export const ORE = [-1434, 144];
export const CART = [-1216, 150];

// the two ends of the workers' way along the road
export const WAY = { home: [-2640, 236], diggings: [-1390, 205] };

// terrace: a garden hill in steps; scenery, so without ink
const pad = (x, y, w) =>
  f(el(x, y + 5, w * 1.06, w * 0.17), '#C9995C', 'fill-opacity=".55"') +
  f(el(x, y, w, w * 0.15), '#F0CF94') +
  f(el(x - w * 0.1, y - 3, w * 0.7, w * 0.08), '#FBE6BC', 'fill-opacity=".8"');

const bush = (x, y, r, s, c = ['#4FAE58', '#7BCB5A', '#A9E06A']) =>
  f(puff(x, y - r * 0.5, r, r * 0.7, 9, s), c[0]) +
  f(puff(x - r * 0.12, y - r * 0.66, r * 0.8, r * 0.5, 8, s + 1), c[1]) +
  f(puff(x - r * 0.3, y - r * 0.84, r * 0.4, r * 0.24, 7, s + 2), c[2]);

const tree = (x, y, r, s) =>
  f(`M${x - r * 0.12} ${y}l${r * 0.04} ${-r}h${r * 0.16}l${r * 0.04} ${r}Z`, '#8A6456') +
  bush(x, y - r * 0.7, r, s, ['#3FA277', '#62BE80', '#93D98A']);

const line = (y0, wob = 6, fall = 1) => {
  const pts = [];
  for (let x = -3700; x <= -1700; x += 250) pts.push([x, y0 + Math.round(wob * Math.sin(x / 137 + y0))]);
  return [
    ...pts,
    [-1560, Math.round(y0 + (80 - y0) * 0.22 * fall)],
    [-1420, Math.round(y0 + (80 - y0) * 0.6 * fall)],
    [-1280, Math.round(y0 + (80 - y0) * 0.88 * fall)],
    [-1120, 84],
  ];
};

const P2 = (a) => a.map(([x, y]) => `${x},${y}`).join(' ');

const turf = (pts, seed) => {
  const r = rnd(seed);
  let d = '';
  for (let i = 0; i < pts.length - 1; i++) {
    const [[x0, y0], [x1, y1]] = [pts[i], pts[i + 1]],
      n = Math.max(1, Math.round(Math.abs(x1 - x0) / 30));
    for (let k = 0; k < n; k++) {
      const t = (k + 0.5) / n;
      d += el(n1(x0 + (x1 - x0) * t), n1(y0 + (y1 - y0) * t), 20, n1(7 + r() * 9));
    }
  }
  return d;
};

const wallStep = (y0, h, seed) => {
  // a dry-stone wall under a turf edge, and the grass before it
  const top = line(y0),
    foot = top.map(([x, y]) => [x, Math.min(90, y + h)]),
    d = sm(`${P2(top)} -1120,86! -3700,86!`),
    id = `step${seed}`;
  return (
    `<clipPath id="${id}"><path d="${d}"/></clipPath><g clip-path="url(#${id})">` +
    f('M-3720-200H-1000V120H-3720Z', lg(['#E2CDB4', '#CDB09A'])) +
    blocks(-3720, y0 - 10, 2650, h + 110, 'old', seed, 0.62) +
    f('M-3720-200H-1000V120H-3720Z', '#FFF0D0', 'fill-opacity=".22"') +
    '</g>' +
    f(
      turf(
        top.map(([x, y]) => [x, y + 2]),
        seed,
      ),
      '#6DBB4C',
    ) +
    f(sm(`${P2(top.map(([x, y]) => [x, y - 26]))} -1120,84! ${P2([...top].reverse().map(([x, y]) => [x, y + 4]))}`), '#9ADB5E') +
    f(
      sm(`${P2(foot)} -1110,92! -1300,96 -1700,90 -2100,97 -2500,91 -2900,96 -3300,90 -3700,95!`),
      y0 < -100 ? lg(['#A5E066', '#83CE50']) : '#A4DE61',
    ) +
    foot
      .slice(0, -3)
      .map(([x, y], i) =>
        [40, 120, 190].map((dx, k) => tuft(x + dx, y + 4 + k * 3, 0.5 + ((i * 7 + k * 3) % 5) * 0.06, '#5FB748', '#B4EA70')).join(''),
      )
      .join('')
  );
};

const steps = (x, y0, y1, w) => {
  // stairs up the hill, wider towards the road
  const n = 11;
  let o = f(sm(`${x - w * 0.42 - 9},${y0}! ${x + w * 0.42 + 9},${y0}! ${x + w * 0.62 + 10},${y1}! ${x - w * 0.62 - 10},${y1}!`), '#B98F72');
  for (let i = 0; i < n; i++) {
    const t = i / n,
      yy = n1(y0 + (y1 - y0) * t),
      hw = n1(w * (0.42 + 0.2 * t)),
      h = n1((y1 - y0) / n);
    o +=
      f(rr(n1(x - hw), yy, 2 * hw, h, 4), i % 2 ? '#F3E0C4' : '#FAEBD2') +
      f(`M${n1(x - hw)} ${n1(yy + h * 0.66)}h${2 * hw}v${n1(h * 0.34)}h${-2 * hw}Z`, '#CDAE92');
  }
  return o;
};

const lip = (x, y, w) => [-0.8, -0.1, 0.7].map((k, i) => el(n1(x + k * w), y, n1(w * 0.5), 7 + i)).join('');

const fall = (x, w) => {
  // spring that falls in two steps into a basin
  const sheet = (y0, y1, a) =>
      f(`M${x - a} ${y0}h${2 * a}l${a * 0.2} ${y1 - y0}h${-2.4 * a}Z`, lg(['#D6F9FF', '#7FDDF5'])) +
      ln(
        `M${n1(x - a * 0.5)} ${y0 + 6}V${y1 - 6}M${n1(x + a * 0.1)} ${y0 + 2}V${y1 - 14}M${n1(x + a * 0.6)} ${y0 + 8}V${y1 - 4}`,
        4,
        '#fff',
        'stroke-opacity=".8"',
      ),
    pool = (y, a, b) =>
      f(el(x, y + 3, a + 9, b + 4), '#BFA089') +
      f(el(x, y, a, b), '#7FDDF5') +
      f(el(x - a * 0.2, y - b * 0.2, a * 0.6, b * 0.4), '#C9F6FF'),
    foam = (y, a) =>
      [-0.9, -0.3, 0.35, 0.95]
        .map((k, i) => f(el(n1(x + k * a), y - (i % 2) * 3, n1(a * 0.42), n1(a * 0.3)), '#fff', 'fill-opacity=".92"'))
        .join('');
  return (
    sheet(-122, -52, w * 0.8) +
    f(lip(x, -124, w * 1.1), '#6DBB4C') +
    f(`M${x - w * 0.96} -54h${w * 1.92}l6 42h${-w * 1.92 - 12}Z`, '#7FDDF5') +
    pool(-46, w * 1.7, w * 0.5) +
    foam(-50, w * 0.9) +
    sheet(-14, 52, w) +
    pool(58, w * 2.6, w * 0.62) +
    foam(54, w * 1.1) +
    bush(x - w * 2.6, 66, 17, 4) +
    bush(x + w * 2.7, 68, 21, 7) +
    bush(x + w * 1.7, -36, 13, 9)
  );
};

const terrace = () => {
  const back = sm(
    '-3700,110! -3700,-232 -3400,-240 -3000,-226 -2600,-238 -2200,-226 -1900,-226 -1720,-196 -1540,-110 -1380,0 -1240,60 -1100,88! -1100,110!',
  );
  return (
    [
      [-3240, 66],
      [-3140, 84],
      [-3040, 70],
      [-2700, 62],
      [-2620, 82],
      [-2540, 66],
      [-2190, 64],
      [-2110, 86],
      [-2020, 70],
      [-1690, 62],
      [-1620, 74],
      [-1536, 56],
    ]
      .map(([x, r], i) => tree(x, x > -1700 ? -130 + (x + 1700) * 0.5 : -214, r, i + 3))
      .join('') +
    f(back, lg(['#BDEB78', '#9ADB5E'])) +
    wallStep(-126, 62, 12) +
    wallStep(-18, 56, 23)
  );
};

const BOX = [196, 146];

export const plot = (x, y) => {
  // open place without a building: the mark of the castle's free places on a swept patch
  const [w, h] = BOX,
    t = y - h - 6;
  return (
    f(rr(x - w / 2, t, w, h, 20), INK, 'fill-opacity=".24"') +
    f(rr(x - w / 2, t, w, h, 20), 'none', 'stroke="#FFF3C9" stroke-width="5" stroke-linecap="round" stroke-dasharray="13 13"') +
    g(
      `translate(${x} ${t + h / 2})`,
      slab(-32, -32, 64, 64, 'green', { r: 32, lip: 7, ow: 4 }),
      g('translate(0 -3) scale(.6)', ICON.plus()),
    )
  );
};

// vegetable beds between the buildings
const bed = (x, y, n, kind) =>
  f(el(x, y + 3, n * 15 + 10, 9), '#8A5A3E', 'fill-opacity=".75"') +
  Array.from({ length: n }, (_, i) => {
    const X = x + (i - (n - 1) / 2) * 28;
    return kind
      ? f(puff(X, y - 8, 13, 11, 7, i + 3), '#6CBF5A') + f(puff(X - 2, y - 11, 8, 7, 6, i + 5), '#B4E88A')
      : f(`M${X} ${y}q-14-10-12-24q10 4 12 14q-2-18 4-26q6 12 2 26q6-10 14-12q0 14-14 22Z`, '#4FAE58') +
          f(el(X + 1, y - 1, 7, 6), '#FF9A4A');
  }).join('');

export const TOWN_ICON = {
  castle: () =>
    f(puff(0, -18, 34, 24, 9, 4), '#46A957', `stroke="${INK}" stroke-width="5"`) +
    f(puff(-6, -24, 22, 13, 8, 5), '#8FD457') +
    P(rr(-36, -8, 26, 46, 3), '#FFF0D0', { s: 5, h: 2, ow: 5 }) +
    P(rr(10, -8, 26, 46, 3), '#FFF0D0', { s: 5, h: 2, ow: 5 }) +
    P('M-42-5L-23-34L-4-5Z', CORAL, { s: 5, h: 2, ow: 5 }) +
    P('M4-5L23-34L42-5Z', CORAL, { s: 5, h: 2, ow: 5 }) +
    P(rr(-13, 12, 26, 26, 3), '#F1DCB8', { s: 4, h: 2, ow: 5 }) +
    f(sm('-6,38! -6,26 0,20 6,26 6,38!'), WOOD, `stroke="${INK}" stroke-width="3"`),
};

export const BUILDING = 1.1; // hundredths of a world unit for one unit of a building's drawing
export const WORKER = 0.46;

// all of the town's scenery that stays when buildings come and go
export const grounds = () =>
  terrace() +
  steps(-2345, -128, 84, 108) +
  fall(-1846, 24) +
  bed(-2860, 44, 5, 1) +
  bed(-2862, -44, 4, 0) +
  bush(-2452, 70, 26, 3) +
  bush(-2240, 66, 22, 5) +
  [...SITES, { x: MINE[0], y: MINE[1] }].map(({ x, y }) => pad(x, y, 178)).join('');

export const LAMPS = [
  [-2455, 150],
  [-1925, 150],
  [-2600, 392],
  [-1540, 392],
];

export const lampPost = () => ln('M0 0V-74', 8) + ln('M0 0V-74', 3.6, '#A5653A') + lantern(10, -58);

export const ore = () =>
  P(sm('-38,0! -32,-32 -6,-48 22,-40 36,-18 36,0!'), '#A79CC8', {
    s: 7,
    h: 3,
    inn: f(el(-14, -22, 9, 6), GOLD) + f(el(14, -28, 8, 5), GOLD) + f(el(6, -10, 7, 5), '#FFE27A'),
  });

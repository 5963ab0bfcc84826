// Doors, windows and signs of the town. Hundredths of a world unit, y down; a building stands on 0,0.
import { arch, slab } from '../castle/masonry.mjs';
import { CORAL, GOLD, WOOD, WOODD } from '../kit/palette.mjs';
import { el, f, g, lg, ln, n1, part, rr, scales, sm } from '../kit/shapes.mjs';

export const P = (d, c, o = {}) => part(d, c, { ow: 4, s: 7, h: 3, ...o });

export const LIT = ['#FFF0A8', '#FFC85A', '#F59A3C'];

export const pane = (x, y, w, h, o = {}) => {
  // lit window; x, y = middle of the sill
  const d = arch(x, y, w, h, o.t ?? 0.9) + 'Z';
  return (
    P(arch(x, y + 3, w + 12, h + 9, o.t ?? 0.9) + 'Z', o.rim || '#FFF1D2', { s: 3, h: 1.5 }) +
    P(d, lg(o.c || LIT), { s: 0, h: 0, ow: 3, inn: ln(`M${x} ${y}v${-h}M${x - w / 2} ${n1(y - h * 0.45)}h${w}`, 3) }) +
    (o.sill === 0 ? '' : slab(x - w / 2 - 9, y, w + 18, 8, o.rim || '#FFF1D2', { ow: 3.4 }))
  );
};

export const door = (x, y, w, h, c = WOOD, o = {}) => {
  let s = '';
  for (let i = 1; i < 4; i++) s += `M${n1(x - w / 2 + (i * w) / 4)} ${y - h}v${h}`;
  return (
    P(arch(x, y, w + 18, h + 10) + 'Z', o.rim || '#FFF1D2', { s: 4, h: 2 }) +
    P(arch(x, y, w, h) + 'Z', c, { s: 6, h: 2, ow: 3.6, inn: ln(s, 2.4, o.d || WOODD) }) +
    P(el(x + w * 0.28, y - h * 0.42, 4), GOLD, { s: 1, h: 0, ow: 3 })
  );
};

export const awning = (x, y, w, h, c = CORAL, n = 6, c2 = '#FFF6E2') => {
  const k = w / n;
  let d = `M${x + 9} ${y}H${x + w - 9}L${x + w} ${y + h}`,
    s = '';
  for (let i = 0; i < n; i++) d += `q${n1(-k / 2)} ${n1(k * 0.62)} ${n1(-k)} 0`;
  for (let i = 0; i < n; i += 2)
    s += `M${n1(x + 9 + (i * (w - 18)) / n)} ${y}h${n1((w - 18) / n)}L${n1(x + (i + 1) * k)} ${y + h}v20h${n1(-k)}v-20Z`;
  return P(d + 'Z', c2, { s: 5, h: 2, inn: f(s, c) });
};

export const barrel = (x, y, k = 1, c = WOOD) =>
  g(
    `translate(${x} ${y}) scale(${k})`,
    P(sm('-15,0! -19,-19 -15,-38! 15,-38! 19,-19 15,0!'), c, { s: 6, inn: f('M-25-31h50v5h-50ZM-25-12h50v5h-50Z', '#6A7292') }),
  );

export const crate = (x, y, w = 34, h = 26) =>
  P(rr(x - w / 2, y - h, w, h, 4), '#D69A62', { s: 5, h: 2, inn: ln(`M${x - w / 2} ${n1(y - h / 2)}h${w}`, 2.6, '#A5653A') });

// hanging sign, pivot at its hook
export const sign =
  (icon, c = '#FFF1D2', w = 46, h = 44) =>
  () =>
    ln(`M${-w * 0.3} 0v10M${w * 0.3} 0v10`, 3.4) + P(rr(-w / 2, 9, w, h, 11), c, { s: 5, h: 2 }) + g(`translate(0 ${9 + h / 2})`, icon());

export const smoke = (x, y, k = 1, c = '#fff') =>
  [0, 1, 2]
    .map((i) =>
      f(el(n1(x + i * 8 * k), n1(y - i * 18 * k), n1((9 + i * 4) * k), n1((8 + i * 3) * k)), c, `fill-opacity="${0.78 - i * 0.22}"`),
    )
    .join('');

export const stone = (x, y, w, h, c = '#CFCBDC') => P(rr(x, y, w, h, 6), c, { s: 5, h: 2 });

export const goldAcorn = (k = 1) =>
  g(
    `scale(${k})`,
    P(sm('-25,-2! 25,-2! 27,22 0,58! -27,22'), lg(['#FFE871', '#FFB52E']), {
      s: 8,
      h: 4,
      inn: f(el(-11, 18, 5, 12), '#fff', 'fill-opacity=".7"'),
    }),
    P(sm('-5,-28! -8,-44 -1,-50! 6,-42 5,-28!'), WOODD, { s: 2, h: 1 }),
    P(sm('-35,3 -30,-18 0,-32 30,-18 35,3 0,9'), '#C08149', { s: 7, h: 3, inn: scales(-40, -30, 80, 40, 14, '#8F5730') }),
  );

export const crystal = (x, y, h, w, a, [l, m, d]) =>
  g(
    `translate(${x} ${y}) rotate(${a})`,
    P(`M${-w} 0L${n1(-w * 1.08)} ${n1(-h * 0.7)}L${n1(-w * 0.1)} ${-h}L${n1(w * 1.08)} ${n1(-h * 0.74)}L${w} 0Z`, m, {
      s: 0,
      h: 0,
      inn:
        f(`M${-w - 4} 4L${-w - 4} ${n1(-h * 0.7)}L${n1(-w * 0.1)} ${-h - 4}L${n1(-w * 0.34)} ${n1(-h * 0.66)}L${n1(-w * 0.3)} 4Z`, l) +
        f(`M${w + 4} 4V${n1(-h * 0.74)}L${n1(-w * 0.1)} ${-h - 4}L${n1(w * 0.42)} ${n1(-h * 0.68)}L${n1(w * 0.4)} 4Z`, d) +
        f(`M${n1(-w * 0.8)} ${n1(-h * 0.2)}V${n1(-h * 0.62)}l4-5V${n1(-h * 0.2)}Z`, '#fff', 'fill-opacity=".7"'),
    }),
  );

export const PINK = ['#FFC1E2', '#FF7FC0', '#D63A92'];
export const CYAN = ['#D5FBFF', '#5FDDF2', '#2897D8'];
export const VIO = ['#E0C9FF', '#A879F0', '#6A3FC0'];

// Buildings
// Each is a figure like the heroes: `body` stands still, the other parts idle.
// part: [how, how far, seconds there and back]; breathe = % of height, sway = degrees, float and slide = units, turn = full circle
const IDLE = {
  ...Object.fromEntries(['dome', 'helm', 'cap', 'roof', 'hat', 'top'].map((n) => [n, ['breathe', 2, 2.4]])),
  ...Object.fromEntries(['sign', 'lamp', 'load', 'flag', 'flagL', 'flagR'].map((n) => [n, ['sway', 4, 1.8]])),
  ...Object.fromEntries(['gem', 'crest', 'arrows'].map((n) => [n, ['float', 4, 2]])),
  ...Object.fromEntries(['snail1', 'snail2', 'snail3'].map((n, i) => [n, ['slide', 14, 3 + i]])),
  flask: ['sway', 1.5, 1.2],
  pot: ['breathe', 4, 0.8],
  lid: ['sway', 3, 2.4],
  bob: ['sway', 14, 1],
  hand: ['turn', 360, 12],
  hour: ['turn', 360, 144],
};

export const house = (name, w, parts) => ({
  name,
  w: w * 0.96,
  sy: -3,
  parts: parts.map(([n, at, z, d, r = 0]) => ({ n, p: n === 'body' ? null : 'body', at, z, r, d, idle: IDLE[n] })),
});

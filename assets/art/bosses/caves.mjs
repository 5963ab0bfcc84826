// The caves of the world bosses.
import { el, f, g, glow, lg, n1, puff, rnd, sm } from '../kit/shapes.mjs';

// Caves
// hanging or standing rocks: a row of spikes along y, dir 1 = down
const spikes = (w, y, h, n, seed, c, dir = 1) => {
  const r = rnd(seed);
  let d = `M-20 ${y - dir * 400}V${y}`;
  for (let i = 0; i < n; i++) {
    const k = w / n,
      x = i * k + r() * k * 0.3,
      b = k * (0.36 + r() * 0.4),
      t = h * (0.25 + r() ** 1.5 * 0.9),
      y0 = y + dir * r() * 16;
    d += `L${n1(x)} ${n1(y0)}Q${n1(x + b * 0.34)} ${n1(y0 + dir * t * 0.5)} ${n1(x + b * 0.42)} ${n1(y0 + dir * t)}q${n1(b * 0.08)} ${n1(dir * 9)} ${n1(b * 0.16)} 0Q${n1(x + b * 0.66)} ${n1(y0 + dir * t * 0.5)} ${n1(x + b)} ${n1(y0 + dir * 6)}`;
  }
  return f(d + `L${w + 20} ${y}V${y - dir * 400}Z`, c);
};

const ember = (w, h, n, seed, c) => {
  const r = rnd(seed);
  return Array.from({ length: n }, () => {
    const x = n1(r() * w),
      y = n1(r() * h),
      k = n1(2 + r() * 3.5);
    return glow(x, y, k * 3.4, c, 0.6) + f(el(x, y, k), '#FFF6C8');
  }).join('');
};

const stolen = (x, y, k, a, c, c2, win) =>
  // a tower that was carried off, no ink: it is scenery
  g(
    `translate(${x} ${y}) rotate(${a}) scale(${k})`,
    f('M-30 40V-100H30V40Z', c),
    f('M-30 40V-100H-10V40Z', c2),
    f('M-42-100L0-172L42-100Z', c2),
    f('M0-172L42-100H6Z', c),
    f(sm('-8,-44! -8,-62 0,-72 8,-62 8,-44!'), win),
  );

export const fireCave = (w, h) =>
  f(`M0 0H${w}V${h}H0Z`, lg(['#2E1040', '#6A1E4E', '#C8374F', '#FF9A4A'])) +
  glow(w * 0.55, h * 0.82, w * 0.55, '#FFC85A', 0.6, h * 0.5) +
  spikes(w, 66, 120, 12, 5, '#8E2A54') +
  f(sm(`-40,${h}! -40,${h * 0.4} 60,${h * 0.46} 130,${h * 0.62} 240,${h * 0.68} 330,${h}!`), '#8E2A54') +
  f(
    sm(`${w + 40},${h}! ${w + 40},${h * 0.34} ${w - 60},${h * 0.42} ${w - 130},${h * 0.6} ${w - 250},${h * 0.68} ${w - 330},${h}!`),
    '#8E2A54',
  ) +
  stolen(w * 0.31, h * 0.64, 0.8, -12, '#7A2450', '#A8385A', '#FFC85A') +
  stolen(w * 0.23, h * 0.66, 0.6, 9, '#7A2450', '#A8385A', '#FFC85A') +
  stolen(w * 0.86, h * 0.62, 0.9, 12, '#7A2450', '#A8385A', '#FFC85A') +
  // lava, then the ledge they stand on
  f(
    sm(
      `-40,${h * 0.66}! ${w * 0.2},${h * 0.68} ${w * 0.5},${h * 0.65} ${w * 0.8},${h * 0.68} ${w + 40},${h * 0.66}! ${w + 40},${h * 0.84}! -40,${h * 0.84}!`,
    ),
    lg(['#FFE27A', '#FF8A2E', '#E8434B']),
  ) +
  [0.1, 0.34, 0.62, 0.85].map((t, i) => f(el(w * t, h * (0.705 + (i % 2) * 0.025), 70, 5), '#FFF6C0', 'fill-opacity=".8"')).join('') +
  f(
    sm(
      `-40,${h * 0.79}! ${w * 0.18},${h * 0.76} ${w * 0.42},${h * 0.79} ${w * 0.7},${h * 0.76} ${w + 40},${h * 0.79}! ${w + 40},${h + 20}! -40,${h + 20}!`,
    ),
    lg(['#7A3A58', '#45204E', '#2E1440']),
  ) +
  f(
    sm(
      `-40,${h * 0.79}! ${w * 0.18},${h * 0.76} ${w * 0.42},${h * 0.79} ${w * 0.7},${h * 0.76} ${w + 40},${h * 0.79}! ${w + 40},${h * 0.805}! ${w * 0.7},${h * 0.775} ${w * 0.42},${h * 0.805} ${w * 0.18},${h * 0.775} -40,${h * 0.805}!`,
    ),
    '#FF9A5A',
    'fill-opacity=".8"',
  ) +
  [
    [0.12, 0.9, 60],
    [0.5, 0.93, 90],
    [0.84, 0.88, 70],
  ]
    .map(([a, b, r]) => f(el(w * a, h * b, r, 9), '#9A4A64', 'fill-opacity=".6"'))
    .join('') +
  spikes(w, 30, 86, 9, 12, '#4A1846') +
  ember(w, h * 0.8, 26, 8, '#FFB52E');

export const mistCave = (w, h) =>
  f(`M0 0H${w}V${h}H0Z`, lg(['#17204E', '#2E4A8E', '#5A8FC4', '#A9DEE4'])) +
  f(
    `M${w * 0.4} -10h150L${w * 0.72} ${h}H${w * 0.3}Z`,
    lg([
      [0, '#8FE8FF', 0.5],
      [1, '#8FE8FF', 0],
    ]),
  ) +
  spikes(w, 60, 130, 11, 17, '#4A74B0') +
  f(sm(`-40,${h}! -40,${h * 0.36} 50,${h * 0.44} 120,${h * 0.6} 220,${h * 0.7} 300,${h}!`), '#4A74B0') +
  f(
    sm(`${w + 40},${h}! ${w + 40},${h * 0.3} ${w - 50},${h * 0.4} ${w - 120},${h * 0.58} ${w - 240},${h * 0.7} ${w - 320},${h}!`),
    '#4A74B0',
  ) +
  stolen(w * 0.47, h * 0.7, 0.62, 4, '#5F8CC2', '#7FAAD4', '#FFF3C0') +
  stolen(w * 0.54, h * 0.72, 0.8, -9, '#5F8CC2', '#7FAAD4', '#FFF3C0') +
  f(puff(w * 0.2, h * 0.72, w * 0.3, 34, 13, 4), '#CFF0F4', 'fill-opacity=".55"') +
  f(puff(w * 0.75, h * 0.7, w * 0.34, 38, 13, 6), '#CFF0F4', 'fill-opacity=".5"') +
  f(
    sm(
      `-40,${h * 0.77}! ${w * 0.2},${h * 0.79} ${w * 0.45},${h * 0.76} ${w * 0.75},${h * 0.79} ${w + 40},${h * 0.77}! ${w + 40},${h + 20}! -40,${h + 20}!`,
    ),
    lg(['#7FA8C8', '#3E5F9A', '#26386E']),
  ) +
  [
    [0.1, 0.9, 70],
    [0.46, 0.94, 90],
    [0.82, 0.89, 80],
  ]
    .map(([a, b, r]) => f(el(w * a, h * b, r, 9), '#A9D0E0', 'fill-opacity=".45"'))
    .join('') +
  spikes(w, 26, 84, 8, 3, '#20306A') +
  ember(w, h * 0.7, 16, 5, '#9FF0FF');

// hundredths of a world unit for one unit of a world boss's drawing
export const BOSS = 0.78;

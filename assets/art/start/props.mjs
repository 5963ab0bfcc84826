// What the title and the story pages share. A picture is a list of layers: [name, drift, drawing, box].
import { tuft } from '../castle/garden.mjs';
import { el, f, g, lg, ln, n1, puff, rg, rnd, sm } from '../kit/shapes.mjs';
import { flower } from '../scenery/meadow.mjs';

export const left = (fig) => ({ ...fig, foe: 1 }); // a hero who looks left

export const glow = (x, y, r, c, o = 0.8, ry = r) =>
  f(
    el(x, y, r, ry),
    rg([
      [0, c, o],
      [0.35, c, n1(o * 50) / 100],
      [0.7, c, n1(o * 12) / 100],
      [1, c, 0],
    ]),
  );

export const rays = (cx, cy, r, n, c, o, turn = 0) => {
  let d = '';
  for (let i = 0; i < n; i++) {
    const a = (i / n) * 6.283 + turn,
      at = (t) => `L${(cx + r * Math.cos(t)).toFixed(0)} ${(cy + r * Math.sin(t)).toFixed(0)}`;
    d += `M${cx} ${cy}${at(a)}${at(a + 3.1416 / n)}Z`;
  }
  // the gradient is relative to the star's own box, so its middle is the middle of the rays
  return f(
    d,
    rg([
      [0, c, o],
      [0.9, c, 0],
    ]),
  );
};

// Title
// Layers of a full-screen picture, back to front: [name, share of a sideways drift it takes part in, drawing, box].
// Drawn from x -240 to 2160, so that the widest screens are filled too; the box is the part that holds something.
export const pebbles = (pts) =>
  pts.map(([x, y, r]) => f(el(x, y, r * 1.6, r), '#C08C5A') + f(el(x - 1, y - 2, r * 1.2, r * 0.6), '#FBE8C4')).join('');

export const flowers = (x, y, k, n = 5, c = 0) =>
  Array.from({ length: n }, (_, i) =>
    (i % 3 === 2 ? tuft : flower)(
      x + [0, 34, -30, 62, -58, 14, -12][i] * k,
      y + [0, 10, 14, -2, 2, 24, -14][i] * k,
      +(k * (0.8 + ((i * 0.37) % 1) * 0.4)).toFixed(2),
      i % 3 === 2 ? '#3E9B46' : ['#fff', '#FFB3D1', '#FFE27A', '#C9B6FF'][c],
    ),
  ).join('');

// Story
export const land = (pts, fill) => f(sm(`-260,1130! ${pts} 2180,1130!`), lg(fill)); // a ridge that fills the picture below it
export const air = (stops) => f('M-240 0H2160V1100H-240Z', lg(stops));

export const birds = (x, y, k, c = '#6E7FB8') =>
  ln(
    `M${x} ${y}q${9 * k}-${9 * k} ${15 * k} 0q${7 * k}-${9 * k} ${16 * k} 0M${x + 52 * k} ${y + 20 * k}q${7 * k}-${7 * k} ${11 * k} 0q${5 * k}-${7 * k} ${12 * k} 0`,
    3.4 * k,
    c,
  );

export const cloud = (x, y, k, [a, b, c]) =>
  g(
    `translate(${x} ${y}) scale(${k})`,
    f(puff(0, 0, 130, 32, 11, 5), a),
    f(puff(-6, -10, 112, 28, 11, 6), b),
    f(puff(-20, -24, 56, 22, 8, 7), c),
  );

export const fringe = (x0, x1, y, k = 1, c = ['#7FCB4D', '#4FA546', '#A6E065'], seed = 3) => {
  // grass that hides where a wall meets the ground
  const r = rnd(seed * 31 + 7),
    n = Math.round((x1 - x0) / (26 * k));
  return Array.from({ length: n + 1 }, (_, i) => {
    const x = Math.round(x0 + ((x1 - x0) * i) / n + r() * 8);
    return f(puff(x, y + 3, n1(24 * k), n1(8 * k), 7, i), c[0]) + (r() < 0.7 ? tuft(x, y + 4, n1((0.5 + r() * 0.4) * k), c[1], c[2]) : '');
  }).join('');
};

export const sheep = (x, y, k) =>
  g(
    `translate(${x} ${y}) scale(${k})`,
    f(el(6, 2, 36, 6), '#2B7A50', 'fill-opacity=".3"'),
    ln('M-14-8V0M-5-8V0M10-8V0M18-8V0', 5, '#6E5A7A'),
    f(puff(0, -20, 28, 17, 9, 4), '#D9D3EE'),
    f(puff(-3, -24, 25, 14, 9, 5), '#FFFDF4'),
    f(sm('22,-30 36,-34 42,-24 34,-16 24,-20'), '#6E5A7A'),
    f(puff(26, -35, 8, 5, 6, 3), '#FFFDF4'),
  );

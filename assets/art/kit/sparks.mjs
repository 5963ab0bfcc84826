// Trails, hits and smoke.
import { arrow } from './body.mjs';
import { INK } from './palette.mjs';
import { el, f, g, lg, part, puff, rg } from './shapes.mjs';

// tapered curved trail from tail to head; q bends it (up is negative)
export const trail = (x0, y0, x1, y1, w, c, q = 0, o = 0.9) => {
  const dx = x1 - x0,
    dy = y1 - y0,
    L = Math.hypot(dx, dy),
    nx = -dy / L,
    ny = dx / L,
    mx = (x0 + x1) / 2 + nx * q * (dx > 0 ? 1 : -1),
    my = (y0 + y1) / 2 + ny * q * (dx > 0 ? 1 : -1),
    r = (v) => Math.round(v * 10) / 10;
  const d = `M${x0} ${y0}Q${r(mx + nx * w * 0.3)} ${r(my + ny * w * 0.3)} ${r(x1 + (nx * w) / 2)} ${r(y1 + (ny * w) / 2)}L${r(x1 - (nx * w) / 2)} ${r(y1 - (ny * w) / 2)}Q${r(mx - nx * w * 0.3)} ${r(my - ny * w * 0.3)} ${x0} ${y0}Z`;
  return f(
    d,
    lg(
      dx > 0
        ? [
            [0, c, 0],
            [1, c, o],
          ]
        : [
            [0, c, o],
            [1, c, 0],
          ],
      'h',
    ),
  );
};

export const shot = (x, y, a, k = 1, c, h) => g(`translate(${x} ${y}) rotate(${a}) scale(${k})`, g('translate(-74 0)', arrow(74, c, h)));

export const orb = (x, y, r, c = ['#fff', '#7FF3FF', '#2F8BF0']) =>
  f(
    el(x, y, r * 2.3),
    rg([
      [0, c[1], 0.75],
      [1, c[1], 0],
    ]),
  ) + part(el(x, y, r), rg([c[0], c[1], c[2]], [0.38, 0.34, 0.7]), { s: 0, h: 0, ow: 4 });

export const spark = (x, y, r, c = '#FFF6B8', o = 1) =>
  f(
    `M${x} ${y - r}L${x + r * 0.22} ${y - r * 0.22}L${x + r} ${y}L${x + r * 0.22} ${y + r * 0.22}L${x} ${y + r}L${x - r * 0.22} ${y + r * 0.22}L${x - r} ${y}L${x - r * 0.22} ${y - r * 0.22}Z`,
    c,
    `fill-opacity="${o}"`,
  );

export const hit = (x, y, r, c = '#FFB52E') => {
  let d = '';
  for (let i = 0; i < 18; i++) {
    const a = (i * Math.PI) / 9 + 0.2,
      q = i % 2 ? r * 0.5 : r * (i % 4 ? 0.84 : 1.12);
    d += (i ? 'L' : 'M') + (x + q * Math.cos(a)).toFixed(1) + ' ' + (y + q * Math.sin(a)).toFixed(1);
  }
  return (
    f(
      el(x, y, r * 1.7),
      rg([
        [0, '#FFE78A', 0.5],
        [1, '#FFE78A', 0],
      ]),
    ) +
    f(d + 'Z', c, `stroke="${INK}" stroke-width="${Math.min(5, r * 0.12).toFixed(1)}" stroke-linejoin="round"`) +
    f(el(x, y, r * 0.46), '#FFF8D2')
  );
};

export const smoke = (x, y, k, s = 3) =>
  f(puff(x, y, 34 * k, 24 * k, 8, s), '#fff', 'fill-opacity=".85"') +
  f(puff(x + 5 * k, y + 7 * k, 26 * k, 14 * k, 7, s + 1), '#D9CFEA', 'fill-opacity=".8"');

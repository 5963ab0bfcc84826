// What grows: the old oak, vines, flowers, moss. Units: hundredths of a world unit, y down.
import { GOLD, INK } from '../kit/palette.mjs';
import { el, f, g, ln, n1, part, puff, rnd, rr, sm } from '../kit/shapes.mjs';

const BARK = '#A06A45';
const BARKD = '#6E4230';
const GREEN = '#1F5B4B'; // outline of foliage

// tapered limb along a quadratic curve
const limbPath = (x0, y0, qx, qy, x1, y1, w0, w1) => {
  const a = [],
    b = [];
  for (let i = 0; i <= 6; i++) {
    const t = i / 6,
      u = 1 - t,
      x = u * u * x0 + 2 * u * t * qx + t * t * x1,
      y = u * u * y0 + 2 * u * t * qy + t * t * y1,
      dx = u * (qx - x0) + t * (x1 - qx),
      dy = u * (qy - y0) + t * (y1 - qy),
      l = Math.hypot(dx, dy),
      w = (w0 + (w1 - w0) * t) / 2;
    a.push(`${n1(x - (dy / l) * w)},${n1(y + (dx / l) * w)}`);
    b.unshift(`${n1(x + (dy / l) * w)},${n1(y - (dx / l) * w)}`);
  }
  return sm(a.join(' ') + ' ' + b.join(' '));
};

export const limb = (x0, y0, qx, qy, x1, y1, w0, w1 = 9) =>
  part(limbPath(x0, y0, qx, qy, x1, y1, w0, w1), BARK, {
    s: w0 * 0.28,
    h: 2.5,
    ow: 4,
    inn: ln(`M${x0} ${y0}Q${qx} ${qy} ${x1} ${y1}`, 2, BARKD, 'stroke-opacity=".7" stroke-dasharray="26 12"'),
  });

// foliage: four greens, lit from the top left, with leaf marks
export const crown = (x, y, rx, ry, seed, o = {}) => {
  const [a, b, c, d] = o.c || ['#2F8B52', '#46A957', '#74CB5C', '#B0E774'],
    r = rnd(seed * 91 + 5);
  let t = '';
  for (let i = 0; i < (o.n ?? (rx * ry) / 900); i++) {
    const an = r() * 6.283,
      q = Math.sqrt(r()) * 0.84,
      X = n1(x + rx * q * Math.cos(an)),
      Y = n1(y + ry * q * Math.sin(an));
    t += `M${X} ${Y}q6 7 12 0q6 7 12 0`;
  }
  return part(puff(x, y, rx, ry, o.k || 13, seed), a, {
    s: 0,
    h: 0,
    ow: o.ow ?? 4.5,
    ink: GREEN,
    inn:
      f(puff(x - rx * 0.08, y - ry * 0.12, rx * 0.93, ry * 0.88, (o.k || 13) + 1, seed + 1), b) +
      f(puff(x - rx * 0.2, y - ry * 0.3, rx * 0.68, ry * 0.6, 12, seed + 2), c) +
      f(puff(x - rx * 0.34, y - ry * 0.5, rx * 0.32, ry * 0.26, 8, seed + 3), d) +
      ln(t, 2.6, '#237A4E', 'stroke-opacity=".38"'),
  });
};

export const leaf = (x, y, a = 0, k = 1, c = '#55B54C') =>
  g(
    `translate(${x} ${y}) rotate(${a}) scale(${k})`,
    part(sm('0,9! -8,1 -5,-7 0,-12! 5,-7 8,1'), c, { s: 2.5, h: 1, ow: 3, inn: ln('M0 8V-6', 1.6, '#2F7F45') }),
  );

export const blossom = (x, y, c = '#FF9AC4', r = 5.5) =>
  [0, 72, 144, 216, 288]
    .map(
      (a) =>
        `<ellipse rx="${r * 0.62}" ry="${r * 0.8}" transform="translate(${x} ${y}) rotate(${a}) translate(0 ${-r * 0.8})" fill="${c}" stroke="${INK}" stroke-width="4" paint-order="stroke"/>`,
    )
    .join('') +
  [0, 72, 144, 216, 288]
    .map(
      (a) =>
        `<ellipse rx="${r * 0.62}" ry="${r * 0.8}" transform="translate(${x} ${y}) rotate(${a}) translate(0 ${-r * 0.8})" fill="${c}"/>`,
    )
    .join('') +
  f(el(x, y, r * 0.5), GOLD);

// vine along a path of points, leaves on alternate sides
export const vine = (pts, seed = 3, fl = ['#FF9AC4', '#fff', '#FFD25A']) => {
  const r = rnd(seed * 57 + 3),
    d = sm(pts.map((p) => p.join(',')).join(' '), true);
  let o = ln(d, 6.5) + ln(d, 3, '#4B8A3C'),
    b = '';
  for (let i = 0; i < pts.length - 1; i++)
    for (const t of [0, 0.5]) {
      const x = n1(pts[i][0] + (pts[i + 1][0] - pts[i][0]) * t),
        y = n1(pts[i][1] + (pts[i + 1][1] - pts[i][1]) * t),
        s = (i * 2 + t * 2) % 2 ? 1 : -1;
      o += leaf(n1(x + s * 6), n1(y - 2), s * 50 + n1(r() * 30), 0.92 + n1(r() * 0.3), r() < 0.4 ? '#7CCB52' : '#4BA84A');
      if (fl.length && r() < 0.22) b += blossom(n1(x - s * 4), n1(y + 5), fl[(i + (t ? 1 : 0)) % fl.length], 4.6);
    }
  return o + b;
};

export const moss = (x, y, w, seed = 1) =>
  f(puff(x, y, w, 7, 7, seed), '#7FBF52') + f(puff(x - 3, y - 3, w * 0.7, 4, 6, seed + 1), '#B4E06E');

export const planter = (x, y, w, seed = 3, c = '#C47A48') => {
  const r = rnd(seed * 17 + 1),
    n = Math.max(3, Math.round(w / 13));
  return (
    part(rr(x, y, w, 12, 4), c, { s: 3, h: 1.5, ow: 3.6 }) +
    Array.from({ length: n }, (_, i) => leaf(n1(x + 6 + (i * (w - 12)) / (n - 1)), n1(y - 1 + r() * 3), n1(r() * 90 - 45), 0.95)).join('') +
    Array.from({ length: n - 1 }, (_, i) =>
      blossom(n1(x + 12 + (i * (w - 12)) / (n - 1)), y - 4 + (i % 2) * 5, ['#FF9AC4', '#fff', '#FFD25A'][(i + seed) % 3], 4.6),
    ).join('')
  );
};

export const tuft = (x, y, k = 1, c = '#3E9B46', c2 = '#7CCB4C') =>
  g(
    `translate(${x} ${y}) scale(${k})`,
    f('M-16 2Q-18-12-24-18Q-10-14-7-4Q-8-20-2-30Q4-18 4-4Q10-16 22-20Q14-10 15 2Z', c),
    f('M-7 2Q-8-14-2-24Q2-12 2 2Z', c2),
  );

export const trunk = () =>
  // roots, stem, fork
  part(
    sm(
      '-420,372! -372,330 -350,250 -346,120 -352,10 -380,-80 -450,-160 -520,-190! -504,-214 -420,-190 -356,-140! -330,-220 -336,-330! -296,-336 -284,-230 -262,-130! -200,-190 -96,-226! -84,-204 -170,-156 -228,-70 -250,20 -252,130 -244,260 -222,336 -180,372!',
    ),
    BARK,
    {
      s: 18,
      h: 5,
      ow: 4.5,
      inn:
        ln(
          'M-326 360C-316 260-322 120-330 20C-334-30-352-70-384-110M-296 350C-290 220-300 90-302-40C-302-100-308-180-314-260M-272 350C-276 240-274 120-276 30C-272-50-240-110-180-160',
          3.4,
          BARKD,
          'stroke-opacity=".75"',
        ) +
        ln('M-340 190q10-12 8-30M-262 150q-10 10-6 30M-318 90q8 8 4 24', 3, BARKD) +
        f(el(-298, -88, 12, 16), '#4A2A2E') +
        f(el(-295, -85, 8, 11), '#6E4230'),
    },
  );

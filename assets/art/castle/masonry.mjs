// Stones, timber and roofs: what Acorn Keep is built of. Units: hundredths of a world unit, y down. Ink outline 4.
import { GOLD, WOOD, WOODD } from '../kit/palette.mjs';
import { el, f, g, lg, ln, n1, part, rg, rnd, rr, scales, sm } from '../kit/shapes.mjs';

const OW = 4;

// wall colours: ground tone, darker block, lighter block
export const STONE = {
  old: ['#DCC6AE', '#C9AE99', '#EBDBC4'],
  warm: ['#F0DAB2', '#E2C596', '#FBEBCB'],
  grey: ['#CFCBDC', '#B6B0CB', '#E4E1EC'],
  fine: ['#FCEFD6', '#F1DCB8', '#FFFAEE'],
};

// a few blocks in loose groups; the rest of the wall stays calm
export const blocks = (x, y, w, h, kind = 'warm', seed = 7, many = 0.42) => {
  const r = rnd(seed * 131 + 7),
    [m, a, b] = STONE[kind];
  let o = '';
  for (let yy = y + 6, j = 0; yy < y + h - 10; yy += 21, j++)
    for (let xx = x + 4 - (j % 2) * 18; xx < x + w; xx += 38)
      if (r() < many) {
        const d = rr(n1(xx), yy, 35, 18, 6);
        o += r() < 0.55 ? f(d, a) + f(rr(n1(xx + 1.5), yy + 1, 32, 13, 5), m, 'fill-opacity=".55"') : f(d, b);
      }
  return o;
};

const SIDE = [
  [0, '#FFF6D8', 0.4],
  [0.2, '#FFF6D8', 0],
  [0.55, '#6A2A70', 0],
  [1, '#6A2A70', 0.36],
];

// light from the left, as on a round tower, and the shadow of what juts out above
const sides = (x, y, w, h, top = 15) =>
  f(`M${x - 9} ${y}h${w + 18}v${h}h${-w - 18}Z`, lg(SIDE, 'h')) +
  (top ? f(`M${x - 9} ${y}h${w + 18}v${top}h${-w - 18}Z`, '#4A1460', 'fill-opacity=".2"') : '');

export const wall = (x, y, w, h, kind = 'warm', seed = 7, o = {}) =>
  part(o.d || rr(x, y, w, h, 5), STONE[kind][0], {
    s: 0,
    h: 0,
    ow: OW,
    inn: blocks(x, y, w, h, kind, seed, o.many) + sides(x, y, w, h, o.top) + (o.inn || ''),
  });

export const slab = (x, y, w, h = 11, c = '#FFF3DA', o = {}) =>
  part(rr(x, y, w, h, Math.min(5, h / 2)), c, { s: 4, h: 2, ow: OW, so: 0.24, ...o });

// band round a tower: its front hangs down by `sag`
export const band = (x, y, w, h, c, sag = 6, o = {}) =>
  part(
    `M${x + 4} ${y}Q${n1(x + w / 2)} ${y + 2 * sag} ${n1(x + w - 4)} ${y}q4 0 4 4v${h - 7}q0 4-4 4Q${n1(x + w / 2)} ${y + h + 2 * sag} ${x + 4} ${y + h}q-4 0-4-4v${7 - h}q0-4 4-4Z`,
    c,
    { s: 4, h: 2, ow: OW, so: 0.24, ...o },
  );

export const plank = (x, y, w, h = 11) =>
  slab(x, y, w, h, WOOD, { inn: ln([0.2, 0.45, 0.72].map((t) => `M${n1(x + w * t)} ${y - 2}v${h + 4}`).join(''), 2, WOODD) });

export const corbels = (x, y, w, n, c = '#E6CA9C') =>
  Array.from({ length: n }, (_, i) => {
    const X = n1(x + (i * (w - 13)) / (n - 1));
    return part(`M${X} ${y}h13v6q-1 9-6.500 10q-5.500-1-6.500-10Z`, c, { s: 3, h: 1.5, ow: 3 });
  }).join('');

export const merlons = (x, y, w, n, h = 22, c = '#F6E3C0', cap = '#FFF8E8') => {
  // crenellation standing on y
  const k = w / (2 * n - 1);
  let d = `M${x} ${y + 4}V${y - h}`;
  for (let i = 0; i < n; i++) d += `h${k.toFixed(2)}` + (i < n - 1 ? `v${n1(h * 0.62)}h${k.toFixed(2)}v${n1(-h * 0.62)}` : '');
  return (
    part(d + `V${y + 4}Z`, c, { s: 4, h: 2, so: 0.24, ow: OW }) +
    Array.from({ length: n }, (_, i) => slab(n1(x + i * 2 * k - 2.5), y - h - 5, n1(k + 5), 8, cap)).join('')
  );
};

export const arch = (cx, y, w, h, t = 0.86) => {
  const r = w / 2,
    x = cx - r,
    k = n1(Math.min(r * t, h * 0.5)),
    top = y - h;
  return `M${x} ${y}V${top + k}C${x} ${n1(top + k * 0.36)} ${n1(cx - r * 0.55)} ${top} ${cx} ${top}S${x + w} ${n1(top + k * 0.36)} ${x + w} ${top + k}V${y}`;
};

const GLOOM = ['#45275E', '#7A4468', '#BC6E5C'];

export const niche = (cx, y, w, h, o = {}) => {
  // lit recess: figures stand out before it
  const d = arch(cx, y, w, h, o.t),
    st = (c, sw, x = '') => `<path d="${d}" fill="none" stroke="${c}" stroke-width="${sw}" ${x}/>`,
    rim = o.rim ?? '#FFF6E2';
  return (
    (rim ? st(o.edge || '#A9805F', 23) + st(rim, 18) + st(o.seam || '#DDBD92', 18, 'stroke-dasharray="2 21" stroke-dashoffset="8"') : '') +
    part(d + 'Z', lg(o.c || GLOOM), {
      s: 0,
      h: 0,
      ow: OW,
      inn:
        f(
          el(cx, n1(y - h * 0.34), n1(w * 0.6), n1(h * 0.58)),
          rg([
            [0, o.glow || '#FFCF74', 0.75],
            [1, o.glow || '#FFAE58', 0],
          ]),
        ) +
        `<path d="${d}" fill="none" stroke="#2B1440" stroke-opacity=".4" stroke-width="16" transform="translate(-1 3)"/>` +
        f(`M${cx - w / 2} ${y - 8}h${w}v9h${-w}Z`, '#FFD9A0', 'fill-opacity=".4"'),
    })
  );
};

export const beam = (d, w = 9, c = '#B4703F') =>
  ln(d, w + 7) + ln(d, w, c) + ln(d, 2, '#E0A167', 'transform="translate(-1.500 -1.500)" stroke-opacity=".8"');

export const timber = (x, y, w, h, nw, nh) => {
  // half-timbered storey round an opening nw x nh
  const b = y + h,
    cx = x + w / 2,
    l = cx - nw / 2 - 8,
    r = cx + nw / 2 + 8,
    t = b - nh;
  return (
    part(rr(x, y, w, h, 4), '#FFF4DF', { s: 0, h: 0, ow: OW, inn: sides(x, y, w, h) }) +
    beam(`M${x + 7} ${t + 24}L${l} ${t + 4}M${x + w - 7} ${t + 24}L${r} ${t + 4}`, 5) +
    beam(`M${x + 5} ${y + 6}V${b - 4}M${x + w - 5} ${y + 6}V${b - 4}`, 7)
  );
};

export const logs = (x, y, w, h, seed = 1) => {
  // log wall with round ends
  const n = Math.round(h / 17),
    k = h / n,
    r = rnd(seed * 77);
  let o = '';
  for (let i = 0; i < n; i++) {
    const j = (i % 2) * 5;
    o += part(rr(n1(x - 3 + j), n1(y + i * k), n1(w + 6 - 2 * j), n1(k), 8), ['#C07C48', '#B4703F', '#CB8A54'][(r() * 3) | 0], {
      s: 4,
      h: 2,
      ow: 3,
      inn: ln(`M${n1(x + 10 + r() * 30)} ${n1(y + i * k + 9)}h${n1(20 + r() * 20)}`, 2, WOODD, 'stroke-opacity=".6"'),
    });
  }
  return o + f(`M${x - 4} ${y}h${w + 8}v14h${-w - 8}Z`, '#4A1460', 'fill-opacity=".25"');
};

export const TILES = {
  red: ['#FF8E70', '#EE4F4B', '#B7343C'],
  teal: ['#52CFCB', '#1B98A6', '#0D6A7C'],
  wood: ['#D69A62', '#AF7042', '#7A4930'],
};

export const finial = (x, y, k = 0.62) =>
  g(
    `translate(${x} ${y}) scale(${k})`,
    part(sm('-7,0 -9,-14 0,-26! 9,-14 7,0'), GOLD, { s: 3, h: 2 }),
    part(sm('-12,2 -8,-7 8,-7 12,2 0,6'), '#B4743C', { s: 2, h: 1 }),
  );

export const roof = (cx, y, w, h, c = 'red', o = {}) => {
  // bell-shaped cone with scalloped tiles; y is the eave
  const [a, b, d] = TILES[c],
    x0 = cx - w / 2,
    x1 = cx + w / 2,
    p = sm(
      `${x0},${y}! ${n1(cx - w * 0.33)},${n1(y - h * 0.24)} ${n1(cx - w * 0.14)},${n1(y - h * 0.64)} ${cx},${y - h}! ${n1(cx + w * 0.14)},${n1(y - h * 0.64)} ${n1(cx + w * 0.33)},${n1(y - h * 0.24)} ${x1},${y}! ${cx},${y + 9}`,
    );
  return (
    part(p, lg([a, b], 'h'), {
      s: 12,
      h: 4,
      so: 0.28,
      ow: OW,
      inn: scales(x0, y - h, w, h + 8, 17, d) + ln(`M${x0} ${y - 2}Q${cx} ${y + 7} ${x1} ${y - 2}`, 5, o.trim || GOLD),
    }) + (o.bare ? '' : finial(cx, y - h + 1))
  );
};

export const skirt = (x, y, w, h = 17, c = 'red', d = 9) =>
  // narrow pent roof between two storeys
  part(`M${x + d} ${y}h${w - 2 * d}l${d} ${h}q${-w / 2} 5 ${-w} 0Z`, lg([TILES[c][0], TILES[c][1]], 'h'), {
    s: 5,
    h: 2,
    ow: OW,
    inn: scales(x, y - 2, w, h + 4, 14, TILES[c][2]),
  });

export const lantern = (x, y, s = 1) =>
  f(
    el(x, y, 30),
    rg([
      [0, '#FFE08A', 0.8],
      [1, '#FFC35A', 0],
    ]),
  ) +
  ln(`M${x - 10 * s} ${y - 15}h${10 * s}v6`, 3.6) +
  part(rr(x - 5.5, y - 7, 11, 15, 4), '#FFF0A8', { s: 2, h: 0, ow: 3 }) +
  part(rr(x - 7, y - 10, 14, 5, 2.5), WOODD, { s: 1, h: 0, ow: 3 });

export const eyelet = (x, y, r = 9) =>
  part(el(x, y, r + 4), '#FFF6E2', { s: 2, h: 1, ow: 3 }) +
  part(el(x, y, r), '#5A3560', {
    s: 0,
    h: 0,
    ow: 3,
    inn: f(el(x, y + 2, r * 0.8), '#FFC86A', 'fill-opacity=".75"') + ln(`M${x} ${y - r}v${2 * r}M${x - r} ${y}h${2 * r}`, 2.4),
  });

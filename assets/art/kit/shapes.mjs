// Shared drawing helpers: smooth shapes and automatic cel shading.
//   path data:  sm smooth shape through points   el ellipse   rr rounded rectangle   puff scalloped mass
//   drawing:    part shaded and outlined piece   f flat fill   ln line   g group with a transform   glow soft light
//   paint:      lg linear gradient   rg radial gradient   def one entry of <defs>   doc the finished drawing
import { GOLD, INK } from './palette.mjs';

// What is being drawn with: outline width, light direction (1 = from the left), eyes shut, bowstring drawn or hair on end, and a dye
// (see dye.mjs). Only `styled` changes it.
export let STYLE = Object.freeze({ ow: 5, lx: 1, shut: 0, pull: 0, dye: null });

let defs = [];
let seen = new Map();
let uid = 0;
export const n1 = (n) => Math.round(n * 10) / 10;

export const def = (name, make) => {
  // one <defs> entry per name and dye
  const key = name + (STYLE.dye?.key ?? '');
  if (!seen.has(key)) {
    const id = 'd' + (uid++).toString(36);
    seen.set(key, id);
    defs.push(STYLE.dye ? STYLE.dye.apply(make(id)) : make(id));
  }
  return seen.get(key);
};

// a finished drawing, with the gradients and clips that were defined while it was drawn
export const doc = (body) => {
  const s = `<defs>${defs.join('')}</defs>${body}`;
  defs = [];
  seen = new Map();
  uid = 0;
  return s;
};

// linear gradient: stops as colours or [offset, colour, opacity]; a = 'v' | 'h' | 'd' (diagonal)
export const lg = (stops, a = 'v') => {
  const k = 'lg' + a + JSON.stringify(stops);
  const v = { v: 'x2="0" y2="1"', h: 'x2="1" y2="0"', d: 'x2="1" y2="1"' }[a];
  return `url(#${def(k, (id) => `<linearGradient id="${id}" x1="0" y1="0" ${v}>${stop(stops)}</linearGradient>`)})`;
};

export const rg = (stops, c = [0.5, 0.5, 0.5]) => {
  const k = 'rg' + c + JSON.stringify(stops);
  return `url(#${def(k, (id) => `<radialGradient id="${id}" cx="${c[0]}" cy="${c[1]}" r="${c[2]}">${stop(stops)}</radialGradient>`)})`;
};

const stop = (st) =>
  st
    .map((s, i) =>
      Array.isArray(s)
        ? `<stop offset="${s[0]}" stop-color="${s[1]}"${s[2] != null ? ` stop-opacity="${s[2]}"` : ''}/>`
        : `<stop offset="${n1((i / (st.length - 1)) * 100)}%" stop-color="${s}"/>`,
    )
    .join('');

export const blur = (n) =>
  `filter="url(#${def('bl' + n, (id) => `<filter id="${id}" x="-60%" y="-60%" width="220%" height="220%"><feGaussianBlur stdDeviation="${n}"/></filter>`)})"`;

// Smooth closed path through points "x,y x,y! ..."; "!" marks a hard corner. open=true leaves it open.
export const sm = (str, open = false, k = 0.37) => {
  const p = str
    .trim()
    .split(/\s+/)
    .map((t) => {
      const c = t.endsWith('!');
      const [x, y] = t.replace('!', '').split(',').map(Number);
      return { x, y, c };
    });
  const n = p.length,
    at = (i) => (open ? p[Math.max(0, Math.min(n - 1, i))] : p[(i + n) % n]);
  const tan = (i) => {
    const a = at(i - 1),
      b = at(i + 1),
      l = Math.hypot(b.x - a.x, b.y - a.y) || 1;
    return [(b.x - a.x) / l, (b.y - a.y) / l];
  };
  let d = `M${n1(p[0].x)} ${n1(p[0].y)}`;
  for (let i = 0; i < (open ? n - 1 : n); i++) {
    const a = at(i),
      b = at(i + 1),
      l = Math.hypot(b.x - a.x, b.y - a.y) * k,
      ta = tan(i),
      tb = tan(i + 1);
    const e = [(b.x - a.x) * 0.33, (b.y - a.y) * 0.33];
    const c1 = a.c ? [a.x + e[0], a.y + e[1]] : [a.x + ta[0] * l, a.y + ta[1] * l];
    const c2 = b.c ? [b.x - e[0], b.y - e[1]] : [b.x - tb[0] * l, b.y - tb[1] * l];
    d += `C${n1(c1[0])} ${n1(c1[1])} ${n1(c2[0])} ${n1(c2[1])} ${n1(b.x)} ${n1(b.y)}`;
  }
  return d + (open ? '' : 'Z');
};

export const el = (cx, cy, rx, ry = rx) => `M${n1(cx - rx)} ${n1(cy)}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;

export const rr = (x, y, w, h, r = 8) =>
  `M${x + r} ${y}h${w - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${h - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}h${2 * r - w}a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - h}a${r} ${r} 0 0 1 ${r} ${-r}Z`;

// The one recipe of every object: base fill, shade crescent bottom right, light crescent top left, ink outline.
const FR = 'M-2500-2500H2500V2500H-2500Z';

export const part = (d, fill, o = {}) => {
  const { s = 6, h = 3, sc = '#4A1460', so = 0.3, hc = '#FFF6D8', ho = 0.5, ow = STYLE.ow, ink = INK, inn = '', pre = '' } = o;
  const id = def('c' + d, (i) => `<clipPath id="${i}"><path d="${d}"/></clipPath>`);
  return (
    `<path d="${d}" fill="${fill}"/><g clip-path="url(#${id})">${pre}` +
    (s
      ? `<path d="${FR}${d}" fill-rule="evenodd" fill="${sc}" fill-opacity="${so}" transform="translate(${n1(-s * STYLE.lx)} ${n1(-s * 1.1)})"/>`
      : '') +
    (h
      ? `<path d="${FR}${d}" fill-rule="evenodd" fill="${hc}" fill-opacity="${ho}" transform="translate(${n1((h + ow / 2) * STYLE.lx)} ${n1((h + ow / 2) * 1.05)})"/>`
      : '') +
    inn +
    `</g>` +
    (ow ? `<path d="${d}" fill="none" stroke="${ink}" stroke-width="${ow}" stroke-linejoin="round"/>` : '')
  );
};

export const f = (d, fill, x = '') => `<path d="${d}" fill="${fill}" ${x}/>`;

export const ln = (d, w = 3, c = INK, x = '') =>
  `<path d="${d}" fill="none" stroke="${c}" stroke-width="${w}" stroke-linecap="round" stroke-linejoin="round" ${x}/>`;

export const g = (tr, ...b) => `<g transform="${tr}">${b.join('')}</g>`;
export const rnd = (seed) => () => ((seed = (seed * 16807) % 2147483647) - 1) / 2147483646;
export const star = (x, y, r, c = GOLD) => f(star.path(x, y, r), c, `stroke="${c}" stroke-width="1.5" stroke-linejoin="round"`);
star.path = (x, y, r) => {
  let d = '';
  for (let i = 0; i < 10; i++) {
    const a = (i * Math.PI) / 5 - Math.PI / 2,
      q = i % 2 ? r * 0.52 : r;
    d += (i ? 'L' : 'M') + n1(x + q * Math.cos(a)) + ' ' + n1(y + q * Math.sin(a));
  }
  return d + 'Z';
};

// Scalloped round mass: foliage, clouds, smoke.
export const puff = (cx, cy, rx, ry, n = 11, seed = 3, k = 0.58) => {
  const r = rnd(seed * 7919 + 13),
    p = Array.from({ length: n }, (_, i) => {
      const a = ((i + (r() - 0.5) * 0.55) / n) * 2 * Math.PI - Math.PI / 2,
        q = 0.93 + r() * 0.12;
      return [cx + rx * q * Math.cos(a), cy + ry * q * Math.sin(a)];
    });
  return (
    `M${n1(p[0][0])} ${n1(p[0][1])}` +
    p
      .map((a, i) => {
        const b = p[(i + 1) % n],
          c = Math.hypot(b[0] - a[0], b[1] - a[1]) * k;
        return `A${n1(c)} ${n1(c)} 0 0 1 ${n1(b[0])} ${n1(b[1])}`;
      })
      .join('') +
    'Z'
  );
};

// Fittings
export const glow = (x, y, r, c = '#FFD76A', o = 0.75, ry = r) =>
  // soft light; sized by a transform, because rsvg-convert enlarges a gradient that hangs on the box of a turned shape
  `<circle r="1" transform="translate(${n1(x)} ${n1(y)}) scale(${n1(r)} ${n1(ry)})" fill="url(#${def(
    'glow' + c + o,
    (id) =>
      `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1">${[
        [0, 1],
        [0.3, 0.68],
        [0.62, 0.24],
        [1, 0],
      ]
        .map(([t, k]) => `<stop offset="${t}" stop-color="${c}" stop-opacity="${Math.round(o * k * 1000) / 1000}"/>`)
        .join('')}</radialGradient>`,
  )})"/>`;

// rows of little arcs, k wide, over a rectangle: roof tiles, an acorn's cup
export const scales = (x, y, w, h, k, c) => {
  let d = '';
  for (let j = 0; j * k * 0.72 < h; j++)
    for (let i = -1; i <= w / k + 1; i++)
      d += `M${n1(x + (i + (j % 2) / 2) * k)} ${n1(y + j * k * 0.72)}q${n1(k / 2)} ${n1(k * 0.66)} ${k} 0`;
  return ln(d, 2.6, c);
};

// draws with another outline width, light direction or look
export const styled = (style, draw) => {
  const old = STYLE;
  STYLE = Object.freeze({ ...old, ...style });
  const drawn = draw();
  STYLE = old;
  return drawn;
};

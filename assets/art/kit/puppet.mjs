// Figures are puppets: parts that hang on one another. Feet at 0,0, facing right; a foe is mirrored when it is drawn.
import { INK } from './palette.mjs';
import { styled } from './shapes.mjs';

// Puppets
// part: { n: name, p: parent or null, at: [x, y] pivot in the parent's space, z: draw order, r: rest angle, d: () => svg drawn around the pivot }
const mul = (m, n) => [
  m[0] * n[0] + m[2] * n[1],
  m[1] * n[0] + m[3] * n[1],
  m[0] * n[2] + m[2] * n[3],
  m[1] * n[2] + m[3] * n[3],
  m[0] * n[4] + m[2] * n[5] + m[4],
  m[1] * n[4] + m[3] * n[5] + m[5],
];

export const weld =
  (host, ...kids) =>
  (parts) => {
    // bake parts that never move on their own into their host
    const h = parts.find((p) => p.n === host),
      k = parts.filter((p) => kids.includes(p.n)),
      d = h.d,
      put = (c) => `<g transform="translate(${c.at[0]} ${c.at[1]}) rotate(${c.r || 0})">${c.d()}</g>`;
    h.d = () =>
      k
        .filter((c) => c.z < h.z)
        .map(put)
        .join('') +
      d() +
      k
        .filter((c) => c.z > h.z)
        .map(put)
        .join('');
    return parts.filter((p) => !k.includes(p));
  };

export const solve = (fig, pose = {}) => {
  // world matrix of each part
  const by = Object.fromEntries(fig.parts.map((p) => [p.n, p])),
    w = {};
  const get = (n) => {
    if (w[n]) return w[n];
    const p = by[n],
      q = pose[n] || {},
      a = (((p.r || 0) + (q.r || 0)) * Math.PI) / 180,
      c = Math.cos(a),
      s = Math.sin(a),
      sx = q.sx || 1,
      sy = q.sy || 1;
    const m = [c * sx, s * sx, -s * sy, c * sy, p.at[0] + (q.x || 0), p.at[1] + (q.y || 0)];
    return (w[n] = p.p ? mul(get(p.p), m) : m);
  };
  fig.parts.forEach((p) => get(p.n));
  return w;
};

export const puppet = (fig, o = {}) => {
  // o: x, y, k scale, pose, ow outline, flip
  const { x = 0, y = 0, k = 1, pose = {}, ow = 5, shadow = 1, tilt = 0, shut = 0 } = o,
    flip = fig.foe ? -1 : 1;
  const w = solve(fig, pose);
  const body = [...fig.parts]
    .sort((a, b) => a.z - b.z)
    .map(
      (p) =>
        `<g transform="matrix(${w[p.n].map((v) => Math.round(v * 1000) / 1000).join(' ')})">${styled({ ow, lx: flip, shut }, p.d)}</g>`,
    )
    .join('\n');
  const sh = shadow
    ? `<ellipse cx="${fig.sx || 4}" cy="${fig.sy ?? 0}" rx="${(fig.w || 110) * 0.52}" ry="${(fig.w || 110) * 0.11}" fill="${INK}" fill-opacity=".32"/>`
    : '';
  return `<g transform="translate(${x} ${y}) scale(${k * flip} ${k})">${sh}${tilt ? `<g transform="${tilt}">${body}</g>` : body}</g>`;
};

// hundredths of a world unit for one unit of a figure's drawing
export const SIZE = { hero: 0.47, archer: 0.42, leader: 0.555, tower: 0.55, foe: 0.6, boss: 0.565 };
export const OUT = 6; // outline of figures at this size, in their own units

// a box in hundredths with y down, as the world has it: top left corner and size in world units, y up
export const inWorld = ([x, y, w, h]) => ({ x: x / 100, y: -y / 100, w: w / 100, h: h / 100 });

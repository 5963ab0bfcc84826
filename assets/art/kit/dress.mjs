// What the whole cast shares: limbs in one go, faces, ornaments, and dress(), which makes a richer tier out of a finished figure.
import { armFar, armL, armU, blush, eye, leg } from './body.mjs';
import { GOLD, INK, LEAF, LEAFD, SKIN } from './palette.mjs';
import { STYLE, el, f, g, ln, n1, part, sm, styled } from './shapes.mjs';

// Tiers: the same parts, more drawn on them. more = { part: [under, over] }, both functions that give SVG.
export const dress = (fig, more) => {
  for (const p of fig.parts) {
    const [under, over] = more[p.n] || [],
      d = p.d;
    if (under || over) p.d = () => (under ? under() : '') + d() + (over ? over() : '');
  }
  return fig;
};

// a finished figure, k times as big, with outlines as thin as before
export const grow = (fig, k) => {
  for (const p of fig.parts) {
    const d = p.d;
    p.at = p.at.map((v) => n1(v * k));
    p.d = () => g(`scale(${k})`, styled({ ow: STYLE.ow / k }, d));
  }
  return Object.assign(fig, { w: fig.w * k });
};

// arms and legs of the standard rig; every part can be moved with `at` and `r`
export const limbs = (o) => {
  const {
      sleeve,
      far = sleeve,
      cuff = '',
      fist = SKIN,
      fistF = fist,
      pants,
      pantsF = pants,
      boot,
      bootF = boot,
      top = '',
      topF = top,
      pad = '',
    } = o,
    { sh = 18, shY = -42, hip = 17, hipY = -46, rF = -64, rU = 26, rL = -64, on = 'torso' } = o;
  return [
    { n: 'armF', p: on, at: [sh, shY], z: 3, r: rF, d: o.armF || armFar(far, fistF, cuff) },
    { n: 'legF', p: null, at: [hip, hipY], z: 4, d: o.legF || leg(pantsF, bootF, topF) },
    { n: 'legN', p: null, at: [1 - hip, hipY], z: 5, d: o.legN || leg(pants, boot, top) },
    { n: 'armU', p: on, at: [-sh, shY], z: 9, r: rU, d: o.armU || armU(sleeve, pad) },
    { n: 'armL', p: 'armU', at: [0, 21], z: 11, r: rL, d: o.armL || armL(sleeve, fist, cuff) },
  ];
};

// faces; 0,0 is the neck
const FACE = sm('-40,-46 -37,-16 -18,3 12,6 36,-6 46,-32 42,-62 4,-84 -34,-72');

const MOUTH = {
  smile: (c) => ln('M17-11q7 7 14 1', 3.4) + f(el(25, -21, 3.4, 2.6), c),
  grin: (c) => f(sm('15,-13! 24,-10 33,-14! 27,-3 20,-3'), '#fff', `stroke="${INK}" stroke-width="3"`) + f(el(25, -21, 3.4, 2.6), c),
  sly: (c) => ln('M16-8q10 2 17-5', 3.4) + f(el(25, -21, 3.4, 2.6), c),
  calm: (c) => ln('M19-9q5 3 10 0', 3.4) + f(el(25, -21, 3.4, 2.6), c),
  whistle: (c) => f(el(27, -9, 4.4, 4), '#7C1D4B', `stroke="${INK}" stroke-width="3"`) + f(el(25, -21, 3.4, 2.6), c),
};

// o: skin, nose, brow colour, mouth, y lower or higher eyes, tilt > 0 = stern brows, lash
export const face = (o = {}) => {
  const { skin = SKIN, nose = '#F0916A', brow = '#8A4E2C', mouth = 'smile', y = -30, tilt = 0, lash = 0, d = FACE, inn = '' } = o;
  return (
    part(d, skin, { inn: blush(-6, y + 18) + blush(39, y + 16, 6) + inn }) +
    eye(8, y) +
    eye(34, y - 1, 5.8, 10) +
    (lash ? ln(`M2 ${y - 7}l-6-4M39 ${y - 8}l5-4`, 3) : '') +
    ln(
      `M0 ${n1(y - 16 - tilt)}q7 ${n1(-5 + tilt)} 14 ${n1(-2 + tilt * 2)}M30 ${n1(y - 18 + tilt)}q6 ${n1(-3 - tilt * 0.4)} 11 ${n1(1 - tilt * 1.6)}`,
      3.6,
      brow,
    ) +
    MOUTH[mouth](nose)
  );
};

// ornaments
export const leafS = (x, y, a, l = 26, w = 8, c = LEAF, d = LEAFD) =>
  g(
    `translate(${x} ${y}) rotate(${a})`,
    part(sm(`0,0! ${-w},${n1(-l * 0.4)} 0,${-l}! ${w},${n1(-l * 0.4)}`), c, {
      s: 3,
      h: 1.5,
      ow: Math.min(4, STYLE.ow),
      inn: ln(`M0 0V${n1(-l * 0.75)}`, 2.4, d),
    }),
  );

export const petals = (n, r, l, w, c, o = {}) => {
  const { from = 0, to = 360 - 360 / n, ow = 4, s = 3, vein = '', tip = '' } = o; // tip '!': pointed
  return Array.from({ length: n }, (_, i) =>
    g(
      `rotate(${n1(from + ((to - from) * i) / (n - 1))})`,
      part(sm(`${n1(-w * 0.4)},${-r} ${-w},${n1(-r - l * 0.6)} 0,${-r - l}${tip} ${w},${n1(-r - l * 0.6)} ${n1(w * 0.4)},${-r}`), c, {
        s,
        h: 1.5,
        ow,
        inn: vein ? ln(`M0 ${-r}V${n1(-r - l * 0.55)}`, 2.4, vein) : '',
      }),
    ),
  ).join('');
};

export const bloom = (x, y, k, c, heart = GOLD, n = 5) =>
  g(`translate(${x} ${y}) scale(${k})`, petals(n, 3, 13, 7.5, c, { ow: 4, s: 2 }), part(el(0, 0, 5.5), heart, { s: 2, h: 0, ow: 3 }));

export const gem = (x, y, r, c = '#F2604D') => part(el(x, y, r, n1(r * 1.1)), c, { s: 3, h: 1.5, ow: 4 });

export const twinkle = (x, y, r, c = '#FFF6B8') =>
  f(
    `M${x} ${y - r}L${n1(x + r * 0.24)} ${n1(y - r * 0.24)}L${x + r} ${y}L${n1(x + r * 0.24)} ${n1(y + r * 0.24)}L${x} ${y + r}L${n1(x - r * 0.24)} ${n1(y + r * 0.24)}L${x - r} ${y}L${n1(x - r * 0.24)} ${n1(y - r * 0.24)}Z`,
    c,
  );

// thick line with an ink edge: stems, cords, handles
export const rod = (d, w, c, ow = STYLE.ow) => ln(d, w + 2 * ow * 0.8, INK) + ln(d, w, c);

// line with cut ends: keys, rings of a horn
export const cut = (d, w, c = INK, x = '') => `<path d="${d}" fill="none" stroke="${c}" stroke-width="${w}" ${x}/>`;

// ring with a real hole
export const ring = (x, y, r, q) => `${el(x, y, r)}M${x + q} ${y}a${q} ${q} 0 1 1 ${-2 * q} 0a${q} ${q} 0 1 1 ${2 * q} 0Z`;

const shutEye = (x, y, r, lid) =>
  part(el(x, y, r, n1(r * 1.08)), lid, { s: 3, h: 0, ow: r > 15 ? 5 : 4, inn: ln(`M${x - r} ${y}q${r} ${r} ${2 * r} 0`, 4) });

// The Pilferers' yellow eye under a slanted lid; tilt > 0 leans down to the right
export const bad = (x, y, r, tilt, lid, pup = 0.42) =>
  STYLE.shut
    ? shutEye(x, y, r, lid)
    : part(el(x, y, r, n1(r * 1.08)), '#FFF6B8', {
        s: 3,
        h: 0,
        ow: r > 15 ? 5 : 4,
        so: 0.25,
        inn:
          f(el(n1(x + r * 0.24), n1(y + r * 0.16), n1(r * pup), n1(r * pup * 1.15)), INK) +
          f(el(n1(x + r * 0.24 - 1.5 * STYLE.lx), n1(y - r * 0.05), n1(r * 0.16)), '#fff') +
          `<path d="M${x - 30} ${y - 50}H${x + 30}V${n1(y - r * 0.35 + tilt)}L${x - 30} ${n1(y - r * 0.35 - tilt * 2.2)}Z" fill="${lid}" stroke="${INK}" stroke-width="3.6"/>`,
      });

export const limb =
  (c, fist, w = 9, l = 26) =>
  () =>
    part(sm(`${-w},-6 0,-11 ${w},-6 ${w},${l - 6} 0,${l} ${-w},${l - 6}`), c) +
    (fist ? part(el(0, l + 3, n1(w * 1.35), n1(w * 1.3)), fist, { s: 5, h: 2 }) : '');

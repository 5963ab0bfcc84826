// What the collection window has beyond the theme's pieces: the stage that a unit stands on, and a few small signs.
import { CAST } from '../cast/cast.mjs';
import { glyph } from '../kit/interface.mjs';
import { CORAL, GOLD, GOLDL, INK, TEAL } from '../kit/palette.mjs';
import { puppet } from '../kit/puppet.mjs';
import { el, f, g, lg, ln, part, rg, rr, sm } from '../kit/shapes.mjs';

const [W, H] = [398, 664];
const STAGE = rr(0, 0, W, H, 28);
// From the top of the stage to its floor.
const SKIES = {
  Physical: ['#C9F08A', '#7FD07A', '#3F9E6B'],
  Fire: ['#FFD79A', '#FF9A6B', '#D8505A'],
  Water: ['#C4EEFF', '#7FB4F5', '#4468D0'],
  Poison: ['#C6F7DC', '#5CCFC0', '#1F8496'],
  Light: ['#FFF6B8', '#FFD25A', '#E8902E'],
  Thunder: ['#E8D2FF', '#B18CF0', '#6A48BC'],
};
// x, y, turn, size
const LEAVES = [
  [52, 200, 30, 1.6],
  [354, 110, -40, 1.4],
  [38, 350, 70, 1.2],
  [364, 294, 10, 1.7],
  [340, 474, 50, 1.1],
];

const square = (side, draw, scale = 1.5) => ({ box: [-side / 2, -side / 2, side, side], scale, draw });
const fading = (opacity) =>
  rg([
    [0, '#FFFFFF', opacity],
    [0.5, '#FFFFFF', opacity * 0.7],
    [1, '#FFFFFF', 0],
  ]);

const stage = (sky) => ({ box: [0, 0, W, H], draw: () => f(STAGE, lg(sky)) + f(el(W / 2, 334, 199, 250), fading(0.5)) });

// The same colours behind a small portrait.
const tile = (sky) => ({
  box: [0, 0, 120, 160],
  border: [18, 18, 18, 18],
  draw: () => f(rr(2, 2, 116, 156, 14), lg(sky)) + ln(rr(2, 2, 116, 156, 14), 4),
});

const stageFront = () =>
  LEAVES.map(([x, y, a, k]) =>
    g(`translate(${x} ${y}) rotate(${a}) scale(${k})`, f(sm('0,14! -9,0 0,-16! 9,0'), '#fff', 'fill-opacity=".55"')),
  ).join('') +
  f(el(199, 616, 176, 40), INK, 'fill-opacity=".22"') +
  part(sm('34,586 199,552 364,586 352,624 199,646 46,624'), '#C98A52', {
    s: 10,
    h: 4,
    ow: 6,
    inn: f(el(199, 586, 150, 26), '#F0C188') + ln('M119 586a80 14 0 0 1 160 0M159 588a40 7 0 0 1 80 0', 3, '#C98A52'),
  }) +
  ln(STAGE, 6);

const rays = (count = 14, r = 200) => {
  const at = (turns) => `${(r * Math.cos(turns * 2 * Math.PI)).toFixed(1)} ${(r * Math.sin(turns * 2 * Math.PI)).toFixed(1)}`;
  return f(Array.from({ length: count }, (_, i) => `M0 0L${at(i / count)}L${at((i + 0.5) / count)}Z`).join(''), fading(0.8));
};

const openLock = () =>
  ln('M-22 -8V-40a24 24 0 0 1 48 -6', 24) +
  ln('M-22 -8V-40a24 24 0 0 1 48 -6', 12, '#CBD8EC') +
  part(rr(-44, -12, 88, 74, 18), GOLD, { s: 8, h: 4, ow: 6 }) +
  f(el(0, 17, 11) + rr(-5, 20, 10, 24, 4), INK);

const tab = (w, h) => {
  const outline = `M16 ${h - 30}V44q0-28 28-28h${w - 88}q28 0 28 28V${h - 30}`;
  return f(`${outline}v26H16Z`, '#FFF8E6') + ln(`${outline.replace(`M16 ${h - 30}`, `M16 ${h - 9}`)}v21`, 6);
};

const bannerPicture = (id) => ({
  box: [-100, -24, 200, 216],
  scale: 1.9,
  page: 'banners',
  draw: () => puppet(CAST[id].make(), { shadow: 0 }),
});

// Three bars of damage: left edge, height, colour.
const BARS = [
  [-42, 42, TEAL],
  [-13, 80, GOLD],
  [16, 60, CORAL],
];
const chart = () => BARS.map(([x, h, colour]) => part(rr(x, 40 - h, 26, h, 7), colour, { s: 4, h: 2 })).join('');

// The outline of an ability's badge, as the flag's button shows it.
const BADGE = rr(-55, -55, 110, 110, 28);

export default {
  ...Object.fromEntries(['b001', 'b002', 'b003'].map((id) => [`banners/${id}`, bannerPicture(id)])),
  'collection/chart': square(108, chart),
  'collection/flag-veil': square(120, () => f(BADGE, INK, 'fill-opacity=".7"')),
  'collection/flag-ready': square(160, () => ln(BADGE, 30, INK) + ln(BADGE, 22, GOLD) + ln(BADGE, 12, GOLDL)),
  ...Object.fromEntries(Object.entries(SKIES).map(([element, sky]) => [`collection/stage-${element}`, stage(sky)])),
  ...Object.fromEntries(Object.entries(SKIES).map(([element, sky]) => [`collection/tile-${element}`, tile(sky)])),
  'collection/stage-front': { box: [-8, -8, W + 16, H + 16], scale: 1.5, draw: stageFront },
  'collection/rays': square(400, () => rays()),
  'collection/tab': { box: [0, 0, 276, 122], border: [70, 0, 70, 0], scale: 1.5, draw: () => tab(276, 122) },
  'collection/chip': { box: [0, 0, 60, 38], border: [19, 0, 19, 0], scale: 1.5, draw: () => f(rr(0, 0, 60, 38, 19), '#fff') },
  'collection/clock': square(34, () => glyph('sands-of-time', 0, 0, 24)),
  'collection/becomes': square(30, () => f('M-8-11L11 0L-8 11Z', '#4FBE35', 'stroke="#4FBE35" stroke-width="4" stroke-linejoin="round"')),
  'collection/info': square(56, () =>
    f(el(0, -14, 6) + rr(-5, -3, 10, 24, 4), '#fff', `stroke="${INK}" stroke-width="7" paint-order="stroke"`),
  ),
  'collection/open-lock': square(160, openLock),
};

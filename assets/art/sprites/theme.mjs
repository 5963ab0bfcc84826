// The pieces that src/app/Theme.h builds every screen from. A piece's face lies at 0,0 with a clear margin round it for its edge and its
// shadow; the theme knows these margins and heights.
import { BAR, C, glyph, panel, plate, ribbon, slab } from '../kit/interface.mjs';
import { INK } from '../kit/palette.mjs';
import { el, f, g, lg, ln, part, rr, sm } from '../kit/shapes.mjs';
import { acorn } from '../start/logo.mjs';

const piece = (w, h, [left, top, right, bottom], draw, margin = 16, scale = 1.5) => ({
  box: [-margin, -margin, w + 2 * margin, h + 2 * margin],
  border: [left, top, right, bottom].map((side) => side + margin),
  scale,
  draw: () => draw(w, h),
});
const square = (side, draw) => ({ box: [-side / 2, -side / 2, side, side], scale: 1.5, draw });
const inked = (width) => `stroke="${INK}" stroke-width="${width}" paint-order="stroke"`;
const each = (table, make) => Object.fromEntries(Object.entries(table).flatMap(([name, row]) => make(name, row)));

const RIBBONS = { ...C, coral: ['#FF8A70', '#E9484B', '#A32C42'], violet: ['#B49AF6', '#6A4AC0', '#47307A'] };
const FILLS = { health: BAR.hp, mana: BAR.mana, gold: BAR.exp, green: BAR.good };
const [RED, PINK, BLUE, ORANGE, GREEN, VIOLET, TEAL] = [
  ['#FF9C80', '#E8434B'],
  ['#FF9AC4', '#E0457F'],
  ['#8FC4FF', '#3D74F0'],
  ['#FFD25A', '#F08A1E'],
  ['#A6EC4F', '#3FA83F'],
  ['#C9A0FF', '#7A45CF'],
  ['#7FE3E0', '#1899A8'],
];
// Small signs for the rows of settings and for facts.
const MARKS = {
  music: ['musical-notes', VIOLET],
  sounds: ['speaker', PINK],
  language: ['globe', BLUE],
  'frame-rate': ['stopwatch', GREEN],
  quality: ['gems', TEAL],
  effects: ['sparkles', ORANGE],
  attack: ['crossed-swords', RED],
  health: ['hearts', PINK],
  armour: ['checked-shield', BLUE],
  critical: ['bullseye', ORANGE],
  speed: ['wingfoot', GREEN],
  summon: ['paw-print', GREEN],
  buff: ['upgrade', BLUE],
  division: ['flying-flag', VIOLET],
  range: ['archery-target', VIOLET],
};
// The frames of unit cards: light, base, lip.
const CARDS = {
  green: ['#C8F065', '#5DBB4A', '#2B7A44'],
  blue: ['#BFE6FF', '#5B86EE', '#2F46B0'],
  coral: ['#FFC2A0', '#F0654F', '#A02F45'],
  gold: ['#FFF0A0', '#FFA93A', '#C0621C'],
  violet: ['#D9C2FF', '#8D62D8', '#52309A'],
  teal: ['#A5F0E8', '#2BB0BA', '#146C82'],
  grey: ['#B9AED0', '#8678A6', '#574A78'],
};

const knob = (x, y) => slab(x, y, 56, 58, 'cream', { r: 28, lip: 6, ow: 4 });
const lever = (on) => (w, h) =>
  f(rr(0, 0, w, h, h / 2), on ? lg(['#4FBE35', '#8FE04A']) : '#A89CBC', inked(9)) +
  knob(on ? 58 : 2, 1) +
  (on ? ln('M22 30l10 11l17-22', 8, '#fff') : '');
const tab = (fill) => (w, h) => {
  const outline = `M0 ${h - 3}V24q0-24 24-24h${w - 48}q24 0 24 24V${h - 3}`;
  return f(`${outline}v3H0Z`, fill()) + ln(`M22 9h${w - 44}`, 5, '#fff', 'stroke-opacity=".5"') + ln(outline, 6);
};
const leaf = (i) =>
  part(sm('0,26! -20,8 -16,-14 0,-30! 16,-14 20,8'), i ? '#8ADB5A' : '#FFE25A', { s: 5, h: 3, inn: ln('M0 22V-14', 3, '#3E9B46') });
const PORTRAIT = rr(8, 8, 160, 150, 16);

export default {
  ...each(C, (tone) => [
    [`ui/slab-${tone}`, piece(96, 96, [34, 42, 34, 40], (w, h) => slab(0, 0, w, h, tone, { r: 27 }))],
    [`ui/slab-${tone}-low`, piece(60, 60, [24, 28, 24, 28], (w, h) => slab(0, 0, w, h, tone, { r: 19, lip: 7, ow: 4 }))],
  ]),
  ...each(RIBBONS, (tone, colours) => [
    [`ui/ribbon-${tone}`, piece(400, 68, [20, 0, 20, 0], (w, h) => ribbon(w / 2, 0, w, h, colours), 52)],
  ]),
  ...each(FILLS, (name, colours) => [
    [
      `ui/fill-${name}`,
      piece(
        60,
        36,
        [18, 0, 18, 0],
        (w, h) => f(rr(0, 0, w, h, 18), lg(colours)) + f(rr(11, 5, w - 22, 9, 4.5), '#fff', 'fill-opacity=".55"'),
        0,
      ),
    ],
  ]),
  ...each(MARKS, (name, [sign, colours]) => [
    [
      `ui/mark-${name}`,
      square(64, () => f(rr(-29, -29, 58, 58, 16), lg(colours), `stroke="${INK}" stroke-width="4"`) + glyph(sign, 0, 0, 40)),
    ],
  ]),
  ...each(CARDS, (tone, [light, base, lip]) => [
    [
      `ui/unit-card-${tone}`,
      piece(176, 232, [30, 30, 30, 60], (w, h) =>
        [
          f(rr(-1, 8, w + 2, h, 24), INK, 'fill-opacity=".3"'),
          f(rr(0, 0, w, h, 23), lip, inked(9)),
          f(rr(0, 0, w, h - 7, 23), lg([light, base])),
          f(PORTRAIT, lg([light, base, lip], 'd')),
        ].join(''),
      ),
    ],
  ]),
  // Lies over the portrait, and hides the corners of its rectangle.
  'ui/unit-card-rim': piece(176, 232, [30, 30, 30, 60], () => ln(rr(8, 8, 160, 150, 14), 6)),
  'ui/unit-card-chosen': piece(
    176,
    232,
    [30, 30, 30, 30],
    (w, h) => ln(rr(-9, -9, w + 18, h + 18, 31), 11, '#FFA928') + ln(rr(-7.5, -7.5, w + 15, h + 15, 30), 6, '#FFF3A0'),
  ),

  'ui/frame': piece(160, 300, [56, 56, 56, 64], (w, h) => panel(0, 0, w, h), 24),
  'ui/card': piece(60, 60, [24, 24, 24, 24], (w, h) => f(rr(0, 0, w, h, 20), '#FFFDF4', 'stroke="#E4C08C" stroke-width="3"')),
  'ui/well': piece(60, 60, [24, 24, 24, 24], (w, h) => f(rr(0, 0, w, h, 20), '#E4BF88', 'fill-opacity=".55"')),
  'ui/plate': piece(70, 50, [28, 24, 28, 24], (w, h) => plate(0, 0, w, h)),
  'ui/track': piece(64, 44, [22, 0, 22, 0], (w, h) => f(rr(0, 0, w, h, h / 2), '#3A2258', inked(9))),
  'ui/thumb': piece(8, 24, [3, 4, 3, 4], (w, h) => f(rr(0, 0, w, h, 4), '#7A5EB8'), 0),
  'ui/dot': piece(36, 34, [17, 0, 17, 0], (w, h) => part(rr(0, 0, w, h, 17), '#F2604D', { s: 4, h: 2, ow: 4 })),
  'ui/tab': piece(
    80,
    58,
    [30, 30, 30, 8],
    tab(() => lg(['#9C7FD6', '#6A4BA0'])),
  ),
  'ui/tab-current': piece(
    80,
    100,
    [30, 30, 30, 8],
    tab(() => '#FFF8E6'),
  ),
  'ui/switch-on': piece(116, 60, [0, 0, 0, 0], lever(true)),
  'ui/switch-off': piece(116, 60, [0, 0, 0, 0], lever(false)),
  'ui/handle': square(80, () => knob(-28, -29) + acorn(0, -5, 0.42)),
  'ui/tick-on': square(42, () => part(el(0, 0, 17), '#fff', { s: 3, h: 0, ow: 4 }) + ln('M-8 0l6 6l10-12', 5, '#2B8A38')),
  'ui/tick-off': square(42, () => part(el(0, 0, 17), '#4F3AB2', { s: 3, h: 0, ow: 4 })),
  'ui/arrow': square(56, () => f('M-12-18L16 0L-12 18Z', '#fff', `${inked(10)} stroke-linejoin="round"`)),
  'ui/leaf-ring': square(240, () =>
    Array.from(
      { length: 8 },
      (_, i) => `<g opacity="${1 - i * 0.11}">${g(`rotate(${-i * 45}) translate(0 -80) rotate(64)`, leaf(i))}</g>`,
    ).join(''),
  ),
};

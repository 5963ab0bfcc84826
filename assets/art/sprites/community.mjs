// Players among players: the stock avatars and their frames, medals, the parts of a guild's logo, and the guild's powers.
import { CAST } from '../cast/cast.mjs';
import { badge, glyph } from '../kit/interface.mjs';
import { BONE, CORAL, GOLD, INK, LEAF, TEAL, WOOD } from '../kit/palette.mjs';
import { puppet } from '../kit/puppet.mjs';
import { def, el, f, g, glow, lg, ln, part, rr, sm, star } from '../kit/shapes.mjs';

const VIOLET = '#7A5EE6';
const METALS = {
  gold: ['#FFF3A0', '#FFA928'],
  silver: ['#FFFFFF', '#B4C2DC'],
  bronze: ['#FFC79A', '#CF7F45'],
  blue: ['#9FE8FF', '#3D8FE0'],
  plain: ['#D9C8F5', '#8A68C8'],
};
const SMALL = { s: 3, h: 1.5, ow: 4 };

// --- Avatars

const GROUNDS = [
  ['#D6F58A', '#5DBB4A'],
  ['#A8E4FF', '#3D8FE0'],
  ['#FFE28A', '#F09A2E'],
  ['#E0C2FF', '#8A5CD6'],
  ['#FFD0C0', '#F2604D'],
  ['#B8F5EA', '#1BA5B0'],
];
const SITTERS = [
  ...['h001', 'h002', 'h003', 'h004', 'h005', 'h006', 'h007', 'h008', 'h010', 'h011', 'h012', 'h013', 'h043'].map((id) => [id, 't1']),
  ...['h001', 'h002', 'h003', 'h004', 'h005', 'h007', 'h010'].map((id) => [id, 't3 c1']),
];
const BOT_AVATARS = 100;

const avatar = (i) => {
  const [id, skin] = SITTERS[i % SITTERS.length];
  const draw = () =>
    f(rr(-60, -60, 120, 120, 0), lg(GROUNDS[(i % SITTERS.length) % GROUNDS.length])) +
    glow(0, 0, 52, '#FFFDE0', 0.7) +
    puppet(CAST[id].make(skin), { x: -7, y: 97, k: 0.68, shadow: 0 });
  return { box: [-50, -50, 100, 100], scale: 2.56, draw };
};

// What the cloud's picture storage holds.
export const photos = Object.fromEntries([
  ...SITTERS.map((_, i) => [`storage/Avatar/avatar ${String(i + 1).padStart(2, '0')}.jpg`, avatar(i)]),
  ...Array.from({ length: BOT_AVATARS }, (_, i) => [`storage/AvatarRandom/${i + 1}.jpg`, avatar(i * 7)]),
]);

const rim = (outline, metal) =>
  f(outline, 'none', `stroke="${INK}" stroke-width="14"`) + f(outline, 'none', `stroke="${lg(metal)}" stroke-width="6"`);

const medal = (metal, band) =>
  part('M-20-40h14l6 22 6-22h14l-10 36h-20Z', band, SMALL) + part(el(0, 8, 28), lg(METALS[metal]), { s: 6, h: 3 });

// --- Guild logos. All parts share one box, so that they fit when they are laid over each other; 0,0 is the middle of the cloth.

const LOGO = [-100, -165, 200, 280];
const ROD =
  ln('M-74-92H74', 15) +
  ln('M-74-92H74', 7, WOOD) +
  [-78, 78].map((x) => f(el(x, -92, 10), GOLD, `stroke="${INK}" stroke-width="4"`)).join('');

const CLOTHS = [
  'M-62-88H62V48L40 92L20 56L0 104L-20 56L-40 92L-62 48Z',
  'M-62-88H62V56L0 104L-62 56Z',
  'M-62-88H62V102L0 58L-62 102Z',
  'M-62-88H62V34C62 76 30 96 0 104C-30 96-62 76-62 34Z',
];
// Pale, since the game tints it.
const cloth = (outline) =>
  part(outline, lg(['#FFFFFF', '#DEDAE6']), { s: 12, h: 5, inn: f('M-50-88H-42V110H-50ZM42-88H50V110H42Z', INK, 'fill-opacity=".16"') });

const TOPPERS = [
  () =>
    part(sm('-46,-104! -46,-140! -24,-122 0,-150! 24,-122 46,-140! 46,-104! 0,-96'), GOLD, { s: 6, h: 3 }) +
    part(el(0, -112, 8), CORAL, SMALL),
  () =>
    [-1, 1].map((side) => g(`scale(${side} 1)`, part(sm('8,-100! 30,-132 66,-132! 50,-104'), LEAF, { s: 4, h: 2 }))).join('') +
    part(sm('-19,-128! 19,-128! 15,-104 0,-92! -15,-104'), GOLD, { s: 5, h: 3 }) +
    ln('M0-146V-156', 7) +
    part(sm('-25,-124! -18,-142 0,-148 18,-142 25,-124!'), '#B9733F', { s: 4, h: 2 }),
  () =>
    [-1, 1]
      .map((side) => g(`scale(${side} 1)`, part(sm('10,-102! 30,-136 76,-148! 62,-128! 68,-124! 52,-112! 54,-106!'), BONE, { s: 4, h: 2 })))
      .join('') + part(star.path(0, -120, 30), GOLD, { s: 5, h: 3 }),
  () =>
    part('M-34-98V-122H-42V-148H-24V-138H-9V-148H9V-138H24V-148H42V-122H34V-98Z', '#CFCBDC', { s: 6, h: 3 }) +
    f('M-9-100V-114a9 9 0 0 1 18 0V-100Z', INK),
];

const SIGNS = [
  ['oak-leaf', LEAF, '#2F8048'],
  ['acorn', '#D9923F', '#8E4E2A'],
  ['fox-head', '#FF8A3D', '#B8501C'],
  ['crossed-swords', '#6F8FD0', '#3A4C8E'],
  ['sun', '#FFB62E', '#C8681C'],
  ['mushroom-gills', CORAL, '#AD2C40'],
  ['owl', VIOLET, '#4F3AB2'],
  ['snail', TEAL, '#0C6378'],
];
const sign = ([name, colour, shade]) =>
  part(el(0, -12, 42), BONE, { s: 7, h: 3 }) + glyph(name, 2, -9, 60, shade) + glyph(name, 0, -12, 60, colour);

const numbered = (prefix, list, draw) =>
  list.map((entry, i) => [`logos/${prefix}0${i + 1}`, { box: LOGO, scale: 1.4, page: 'community', draw: () => draw(entry) }]);

// The sky that a logo hangs in.
const stage = () => {
  const outline = rr(0, 0, 342, 590, 26);
  const clip = def('guild-stage', (id) => `<clipPath id="${id}"><path d="${outline}"/></clipPath>`);
  const rays = Array.from({ length: 14 }, (_, i) => g(`rotate(${(i * 360) / 14})`, f('M0 0L-48-520H48Z', '#FFFDE0', 'fill-opacity=".22"')));
  return (
    f(outline, lg(['#BFE6FF', '#7FA8F5', '#5B6FD8']), `stroke="${INK}" stroke-width="10" paint-order="stroke"`) +
    `<g clip-path="url(#${clip})">${g('translate(171 170)', ...rays, glow(0, 0, 190, '#FFFDE0', 0.85))}</g>`
  );
};

// --- Rows and powers

const row = (fill, edge) => ({
  box: [0, 0, 96, 96],
  border: [30, 30, 30, 30],
  draw: () => f(rr(3, 3, 90, 90, 20), fill, `stroke="${edge}" stroke-width="5"`),
});

const POWERS = {
  gb01: ['might', 'crossed-swords'],
  gb02: ['leaf', 'hearts'],
  gb03: ['sun', 'bullseye'],
  gb04: ['dusk', 'brick-wall'],
  gb05: ['sun', 'two-coins'],
  gb06: ['storm', 'owl'],
};

const square = (side, draw) => ({ box: [-side / 2, -side / 2, side, side], scale: 1.5, draw });

export default Object.fromEntries([
  ...Object.entries(METALS).map(([name, metal]) => [`community/frame-${name}`, square(100, () => rim(rr(-43, -43, 86, 86, 22), metal))]),
  ['community/frame-round', square(100, () => rim(el(0, 0, 43), METALS.gold))],
  ['community/medal-1', square(88, () => medal('gold', CORAL))],
  ['community/medal-2', square(88, () => medal('silver', TEAL))],
  ['community/medal-3', square(88, () => medal('bronze', VIOLET))],
  ['community/row-first', row('#FFEDB0', '#FFA928')],
  ['community/row-own', row('#E2FBF2', TEAL)],
  ['community/row-ready', row('#F4FFE0', '#8BD452')],
  ['community/chip', { box: [0, 0, 48, 32], border: [16, 15, 16, 15], draw: () => f(rr(0, 0, 48, 32, 16), '#fff') }],
  ['community/stage', { box: [-6, -6, 354, 602], draw: stage }],
  ...numbered('top', TOPPERS, (topper) => ROD + topper()),
  ...numbered('flag', CLOTHS, cloth),
  ...numbered('icon', SIGNS, sign),
  ...Object.entries(POWERS).map(([id, [colour, name]]) => [`community/${id}`, square(120, () => badge(-55, -55, 110, colour, name))]),
]);

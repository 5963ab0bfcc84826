// Items, their frames, and what the bag's screens have beyond the theme's pieces.
import { TIER } from '../items/frames.mjs';
import { BY_ITEM_ID, ITEM, chest } from '../items/items.mjs';
import { TREASURE } from '../items/treasures.mjs';
import { badge } from '../kit/interface.mjs';
import { CORAL, INK, LEAF, TEAL } from '../kit/palette.mjs';
import { el, f, lg, ln, part, rr } from '../kit/shapes.mjs';

// stat: colour, glyph. The elements have signs of their own.
const STATS = {
  Damage: ['might', 'crossed-swords'],
  HP: ['might', 'hearts'],
  SkillDMG: ['dusk', 'sparkles'],
  AttackSpeed: ['leaf', 'wingfoot'],
  Cooldown: ['dusk', 'sands-of-time'],
  SkillCost: ['storm', 'water-flask'],
  CriRate: ['sun', 'bullseye'],
  CriDMG: ['sun', 'punch-blast'],
  MaxCrystal: ['dusk', 'cut-diamond'],
};
// How far the lid is open in each picture of a chest.
const LID = [0, 0.6, 1.5];

const square = (side, scale, draw, page = 'items') => ({ box: [-side / 2, -side / 2, side, side], scale, draw, page });
const each = (table, sprites) => Object.fromEntries(Object.entries(table).flatMap(([name, row]) => sprites(name, row)));
const mark = (colour, sign = '') => square(48, 1.25, () => part(el(0, 0, 18), colour, { s: 4, h: 2, ow: 4 }) + sign);

const showcase = ([top, bottom, light]) => ({
  box: [0, 0, 100, 240],
  border: [36, 36, 36, 36],
  scale: 1.5,
  page: 'items',
  draw: () => f(rr(4, 4, 92, 232, 26), lg([light, top, bottom])) + ln(rr(4, 4, 92, 232, 26), 6),
});

export default {
  ...each({ ...ITEM, ...BY_ITEM_ID }, (name, draw) => [
    [`items/${name}`, square(120, 1, () => draw())],
    [`items/${name}-large`, square(120, 2.5, () => draw(), 'items-large')],
  ]),
  ...each(TREASURE, (name, draw) => [
    [`treasures/${name}`, square(120, 1.3, draw, 'treasures')],
    [`treasures/${name}-large`, square(120, 3, draw, 'treasures')],
  ]),
  ...each(STATS, (stat, [colour, glyph]) => [[`items/stat-${stat}`, square(120, 0.6, () => badge(-55, -55, 110, colour, glyph))]]),
  ...each(TIER, (tier, colours) => [
    [`items/tier-${tier}`, square(48, 1.5, () => f(rr(-18, -18, 36, 36, 12), colours[4], `stroke="${INK}" stroke-width="4"`))],
    [`items/showcase-${tier}`, showcase(colours)],
    ...LID.map((open, picture) => [`items/chest-${tier}-${picture}`, square(170, 3.6, () => chest(tier, open), 'chests')]),
  ]),
  'items/mark-worn': mark(TEAL),
  'items/mark-new': mark(CORAL),
  'items/met': mark(LEAF, ln('M-8 0l6 6l10-12', 5, '#fff')),
  'items/unmet': mark(CORAL, ln('M-6-6L6 6M6-6L-6 6', 5, '#fff')),
  'items/empty-place': square(140, 1, () =>
    f(
      rr(-62, -62, 124, 124, 25),
      INK,
      'fill-opacity=".72" stroke="#FFF8E6" stroke-width="5" stroke-dasharray="16 11" stroke-linecap="round"',
    ),
  ),
};

// Acorn Keep, the castle grown round an old oak: how it grows, and every place where something stands.
import { CORAL, TEAL } from '../kit/palette.mjs';
import { moss } from './garden.mjs';
import { lantern, roof, skirt as masonrySkirt } from './masonry.mjs';
import {
  BOUGH,
  CX,
  EAST,
  GUN,
  PITCH,
  THRONE,
  TIER,
  WEST,
  blossoms,
  bridge,
  buttress,
  canopy,
  cellar,
  chimney,
  door,
  dormer,
  floor,
  gallery,
  garland,
  gilding,
  ground,
  gunhouse,
  hill,
  hoist,
  ivy,
  oak,
  palisade,
  parapet,
  pennant,
  sag,
  shields,
  stakes,
  storey,
  top,
  treehouse,
  verge,
} from './rooms.mjs';

// Growth
// [level, name, behind the units, before the units, level that takes it away]; level 40 clears the parts of 10 to 39
const skirt = (c, r) => masonrySkirt(CX[c] - 86, floor(c, r) + 6, 172, 16);

export const PARTS = [
  [0, 'ground', ground],
  [0, 'oak', () => oak() + door(), verge],
  [0, 'hill', hill],
  [0, 'palisade', palisade],
  [0, 'high-fence', 0, () => stakes(TIER[2]), 7],
  [0, 'mid-fence', 0, () => stakes(TIER[1]), 4],
  [0, 'low-fence', 0, () => stakes(TIER[0]), 2],
  [0, 'gate', () => storey(1, 0, 'old', { w: 150, nw: 96, nh: 104 })],
  [0, 'wall', () => storey(0, 0, 'old', { w: 150, nw: 96, nh: 104 })],
  [1, 'buttress', () => buttress(0) + moss(-74, 354, 22, 2)],
  [2, 'low-gallery', () => cellar() + gallery(TIER[0], 'warm'), () => parapet(TIER[0], 'warm')],
  [3, 'gate-first', () => storey(1, 1, 'warm') + buttress(1)],
  [4, 'mid-gallery', () => gallery(TIER[1], 'warm'), () => parapet(TIER[1], 'warm')],
  [5, 'hall-first', () => storey(0, 1, 'timber', { w: 148 })],
  [6, 'gate-second', () => storey(1, 2, 'timber', { w: 148 }) + ivy()],
  [7, 'high-gallery', () => gallery(TIER[2], 'warm'), () => parapet(TIER[2], 'warm')],
  [8, 'hall-second', () => storey(0, 2, 'warm')],
  [9, 'gun-deck', () => top(-619, GUN[0], 300, 'warm')],

  [10, 'gate-cabin', () => storey(1, 3, 'logs')],
  [11, 'west-hut', () => gunhouse(WEST, 0, 'logs')],
  [12, 'hall-cabin', () => storey(0, 3, 'logs')],
  [13, 'east-hut', () => gunhouse(EAST, 0, 'logs')],
  [14, 'rope-bridge', () => bridge(floor(1, 4) + 6) + lantern(-318, -60)],
  [15, 'gate-canopy', () => canopy(CX[1], floor(1, 4), 138)],
  [16, 'hall-canopy', () => canopy(CX[0], floor(0, 4), 138)],
  [17, 'west-canopy', () => canopy(WEST.cx, GUN[1], WEST.w)],
  [18, 'treehouse', () => treehouse(-300, -336)],
  [19, 'hoist', () => hoist(WEST.x - 4, GUN[1])],

  [20, 'gate-third', () => skirt(1, 3) + storey(1, 3, 'grey')],
  [21, 'hall-third', () => skirt(0, 3) + storey(0, 3, 'grey')],
  [22, 'east-guns', () => gunhouse(EAST, 0, 'grey')],
  [24, 'west-guns', () => gunhouse(WEST, 0, 'grey')],
  [26, 'gate-fourth', () => storey(1, 4, 'grey', { roof: 84 })],
  [28, 'east-high-guns', () => gunhouse(EAST, 1, 'grey')],
  [30, 'hall-fourth', () => storey(0, 4, 'grey', { roof: 84 })],
  [32, 'chimneys', () => chimney(-352, floor(0, 5) - 12) + chimney(-170, floor(1, 5) - 12)],
  [34, 'west-tower', () => gunhouse(WEST, 1, 'grey') + roof(WEST.cx, GUN[2] + 4, 188, 110)],
  [36, 'lanterns', () => lantern(-128, 10, -1) + lantern(-462, 20)],
  [38, 'garland', () => garland(-450, -300, -620, -280) + garland(-330, -260, -270, -250, 3)],
  [39, 'pennants', () => pennant(CX[0], -340) + pennant(CX[1], -330, CORAL)],

  [
    40,
    'upper-castle',
    () =>
      [WEST, EAST].map((t) => gunhouse(t, 0, 'fine') + gunhouse(t, 1, 'fine')).join('') +
      roof(WEST.cx, GUN[2] + 4, 182, 108) +
      [0, 1]
        .map(
          (c) =>
            skirt(c, 3) + storey(c, 3, 'fine') + storey(c, 4, 'fine', { roof: 102 }) + pennant(CX[c], floor(c, 5) - 96, c ? CORAL : TEAL),
        )
        .join('') +
      lantern(-128, 10, -1) +
      lantern(-462, 10),
  ],
  [45, 'gate-crown', () => skirt(1, 5) + storey(1, 5, 'fine', { w: 144, roof: 78 })],
  [50, 'west-roof', () => roof(WEST.cx, GUN[2] + 4, 190, 120, 'teal')],
  [60, 'hall-crown', () => skirt(0, 5) + storey(0, 5, 'fine', { w: 144, roof: 78 })],
  [70, 'dormers', () => [0, 1].map((c) => dormer(CX[c], floor(c, 6) - 10, 'red')).join('') + dormer(WEST.cx, GUN[2] - 18, 'teal')],
  [80, 'shields', 0, shields],
  [
    90,
    'garlands',
    () => garland(-492, -376, -676, -384, 8) + garland(-110, -364, 48, -356, 7) + lantern(-328, -112) + lantern(-272, -112, -1),
  ],
  [100, 'gold', gilding],
  [110, 'blossom', blossoms],
].map(([level, name, back, front, until = level >= 10 && level < 40 ? 40 : Infinity]) => ({ level, name, back, front, until }));

// `shutter`: from this castle level on the place is a recess that a shutter closes until it opens
const HEROES = [
  // column, row, level, shutter
  [1, 0, 1, 0],
  [0, 0, 1, 0],
  [1, 1, 1, 3],
  [0, 1, 3, 5],
  [1, 2, 5, 6],
  [0, 2, 7, 8],
  [1, 3, 9, 10],
  [0, 3, 12, 12],
  [1, 4, 20, 26],
  [0, 4, 30, 30],
  [1, 5, 45, 45],
  [0, 5, 60, 60],
];

const TOWERS = [
  // x, y, level, shutter
  [-42, BOUGH[0], 10],
  [EAST.cx, GUN[0], 20, 13],
  [-42, BOUGH[1], 26],
  [EAST.cx, GUN[2], 34],
  [EAST.cx, GUN[1], 38, 28],
  [-42, BOUGH[3], 50],
  [WEST.cx, GUN[0], 60, 11],
  [-42, BOUGH[2], 70],
];

// Every place where something stands; x, y are the feet (banners: the rod). What comes first is drawn first.
export const PLACES = [
  { kind: 'flag', index: 0, level: 80, x: CX[1], y: floor(1, 6) - 72 },
  ...[130, -40, -210].map((y, index) => ({ kind: 'banner', index, level: 20 + 20 * index, x: -300, y })),
  ...TOWERS.map(([x, y, level, shutter], index) => ({
    kind: 'tower',
    index,
    level,
    x,
    y,
    shutter,
    slot: index < 4 ? 'normal' : index < 7 ? 'extra' : 'special',
    ...(x > -100 ? { aboveRoad: true, base: index < 7 ? 'perch' : 'golden-perch' } : {}),
  })),
  { kind: 'hero', index: 12, level: 80, x: THRONE[0], y: THRONE[1], slot: 'special', base: 'throne' },
  ...HEROES.map(([column, row, level, shutter], index) => ({
    kind: 'hero',
    index,
    level,
    x: CX[column],
    y: floor(column, row),
    column,
    row,
    shutter,
  })).sort((a, b) => b.row - a.row),
  ...Array.from({ length: 20 }, (_, index) => {
    // column by column from the right, so that the first ones show in battle; the last place is the one furthest left
    const t = TIER[index < 18 ? 2 - (index % 3) : 19 - index],
      x = Math.round(t.x - PITCH * Math.floor(index / 3));
    return { kind: 'archer', index, level: index + 1, x, y: t.y + sag(t, x) };
  }),
  ...[
    [92, 222],
    [14, 150],
    [14, 296],
  ].map(([x, y], index) => ({ kind: 'leader', index, level: 30, x, y, slot: index ? 'extra' : 'normal' })),
];

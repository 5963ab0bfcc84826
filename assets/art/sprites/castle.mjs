// The castle's parts and the marks of its places. A design pixel is a hundredth of a world unit; castle.json is in world units, y up.
import { free, freeThrone, hintFill, hintRaise, shutter } from '../castle/places.mjs';
import { PARTS, PLACES } from '../castle/plan.mjs';
import { BASES, LEAN } from '../castle/rooms.mjs';
import { SIZE, inWorld } from '../kit/puppet.mjs';

const KINDS = ['hero', 'tower', 'archer', 'leader', 'banner', 'flag'];
const ORDER = { units: 100, front: 200, ground: 300 };

const parts = PARTS.flatMap(({ level, until, name, back, front }, i) =>
  [
    { draw: back, name, order: i },
    { draw: front, name: back ? `${name}-front` : name, order: ORDER.front + i },
  ]
    .filter(({ draw }) => draw)
    .map((side) => ({ ...side, level, until, sprite: `castle/${String(level).padStart(3, 0)}-${side.name}` })),
);

const at = (kind) => ({ kind, x: 0, y: 0 });
const marks = Object.entries({
  ...BASES,
  ...Object.fromEntries(KINDS.filter((kind) => kind !== 'archer').map((kind) => [`free-${kind}`, () => free(at(kind))])),
  'free-throne': freeThrone,
  'hint-raise': hintRaise,
  'hint-fill': hintFill,
  'shutter-hero': () => shutter(at('hero')),
  'shutter-tower': () => shutter(at('tower')),
}).map(([name, draw]) => ({ sprite: `castle/${name}`, draw }));

// Pages follow the stages of the castle, so a young castle does not load the walls of an old one.
const page = (level = 0) => `castle-${[0, 10, 20, 40].findLast((stage) => stage <= level)}`;

export default Object.fromEntries(
  [...parts, ...marks].map(({ sprite, draw, level }) => [
    sprite,
    { draw: () => draw(), box: [-900, -560, 1100, 980], tight: true, sparse: true, scale: 1.25, pivot: [0, 0], page: page(level) },
  ]),
);

export const files = (measured) => {
  const placed = (sprite) => ({ sprite, ...inWorld(measured[sprite].box) });
  return {
    'castle.json': {
      wall: [LEAN[1], LEAN[3]].map(([y, x]) => [x / 100, -y / 100]),
      sizes: Object.fromEntries(Object.entries(SIZE).map(([kind, size]) => [kind, size / 100])),
      places: PLACES.map((place, i) => ({
        ...place,
        x: place.x / 100,
        y: -place.y / 100,
        order: place.kind === 'leader' ? ORDER.ground : ORDER.units + i,
      })).sort((a, b) => KINDS.indexOf(a.kind) - KINDS.indexOf(b.kind) || a.index - b.index),
      parts: parts.map(({ level, until, order, sprite }) => ({ level, ...(until < Infinity && { until }), order, ...placed(sprite) })),
      marks: marks.map(({ sprite }) => placed(sprite)),
    },
  };
};

// The world map: its islands, its sea and its signs; and the landscapes in which the lands are fought for.
import { LANDS, land } from '../bosses/lands.mjs';
import { flagCloth } from '../cast/folk.mjs';
import { ICON } from '../kit/icons.mjs';
import { CREAM, DUSK, DUSKD, GOLD, GOLDL, INK, TEAL, WOOD } from '../kit/palette.mjs';
import { el, f, g, glow, lg, ln, part, rr } from '../kit/shapes.mjs';
import { LOOP } from '../scenery/meadow.mjs';
import { ZONES, layersOf } from '../scenery/zones.mjs';

const SEA = ['#58C8E0', '#2E9CCB', '#2478B4'];

const islands = LANDS.map(([, , , ...shape], i) => [
  `map/land0${i + 1}`,
  { box: [-230, -240, 460, 400], pivot: [0, 0], scale: 2.2, page: 'map', draw: () => land(...shape) },
]);

const sign = (width, height, draw, scale = 1.4) => ({ box: [-width / 2, -height / 2, width, height], scale, page: 'map-signs', draw });
const plate = (colours) =>
  sign(400, 100, () =>
    part(rr(-185, -37, 370, 74, 37), lg(colours), { s: 0, h: 0, ow: 8, inn: f(rr(-165, -29, 330, 22, 11), '#fff', 'fill-opacity=".18"') }),
  );
const stone = (colour) => sign(50, 44, () => part(el(0, 0, 16, 12), colour, { s: 3, h: 2, ow: 6 }));
const ripple = (x, y, size) => `M${x - size} ${y}q${size / 2} ${-size * 0.4} ${size} 0q${size / 2} ${size * 0.4} ${size} 0`;
const lens = (mark) =>
  sign(
    100,
    100,
    () => ln('M14 14L34 34', 20) + ln('M14 14L34 34', 10, WOOD) + part(el(-8, -8, 30), CREAM, { ow: 6 }) + ln(mark, 8, INK),
    0.7,
  );

const SIGNS = {
  'map/sea': { box: [0, 0, 16, 256], page: 'map-signs', draw: () => f('M0 0H16V256H0Z', lg(SEA)) },
  'map/wave': sign(110, 40, () => ln(ripple(0, 0, 42), 9, '#fff')),
  'map/gloom': sign(260, 260, () => glow(0, 0, 128, '#7A1F5A', 0.9), 1),
  'map/plate': plate([DUSK, DUSKD]),
  'map/plate-won': plate([TEAL, '#128594']),
  'map/stone': stone(CREAM),
  'map/stone-won': stone(GOLD),
  'map/flag': sign(280, 280, () =>
    g('scale(2) translate(-10 0)', ln('M0 0V-58', 8), ln('M0 0V-58', 3.4, GOLD), g('translate(2 -42)', flagCloth(TEAL, 0.72))),
  ),
  'map/swords': sign(200, 200, () => glow(0, 0, 98, GOLDL, 0.8) + g('scale(1.1)', ICON.swords())),
  'map/closer': lens('M-22-8H6M-8-22V6'),
  'map/farther': lens('M-22-8H6'),
  'map/view': sign(
    564,
    232,
    () => {
      const ripples = [
        [-230, -60],
        [-200, 70],
        [220, -70],
        [236, 40],
        [150, 92],
      ].map(([x, y]) => ripple(x, y, 18));
      return part(rr(-278, -112, 556, 224, 26), lg(SEA), {
        s: 0,
        h: 0,
        ow: 6,
        inn: ln(ripples.join(''), 4, '#fff', 'stroke-opacity=".4"'),
      });
    },
    1,
  ),
};

// Where each layer ends, and how finely it is kept. The nearest reaches below the highest screens.
const LAYER = {
  sky: [540, 0.25],
  clouds: [360, 0.5],
  peaks: [530, 0.5],
  hills: [590, 0.5],
  woods: [630, 0.5],
  meadow: [960, 0.68],
  front: [1400, 0.5],
};

const landscapes = Object.entries(ZONES).flatMap(([name, zone]) =>
  Object.entries(layersOf(zone)).map(([layer, draw]) => {
    const [bottom, scale] = LAYER[layer];
    return [`landscapes/${name}-${layer}`, { box: [0, 0, LOOP, bottom], scale, sparse: layer !== 'sky', page: `landscape-${name}`, draw }];
  }),
);

export default { ...Object.fromEntries([...islands, ...landscapes]), ...SIGNS };

// The town's grounds. A design pixel is a hundredth of a world unit, as in castle.json.
import { INK } from '../kit/palette.mjs';
import { f, g } from '../kit/shapes.mjs';
import { CART, LAMPS, MINE, ORE, SITES, WAY, grounds, lampPost, ore, plot } from '../town/grounds.mjs';
import { cart } from '../town/mine.mjs';

const piece = (draw, box = [-300, -300, 600, 600]) => ({ draw, box, tight: true, pivot: [0, 0] });

// a speech bubble of 190 x 104 that points down
const BUBBLE = 'M42 4H148A38 38 0 0 1 148 80H112L95 100L78 80H42A38 38 0 0 1 42 4Z';

export default {
  'town/bubble': { box: [0, 0, 190, 104], draw: () => f(BUBBLE, '#FFFAEC', `stroke="${INK}" stroke-width="5" stroke-linejoin="round"`) },
  'town/grounds': { ...piece(grounds, [-3720, -420, 2720, 920]), scale: 0.75 },
  'town/ore': piece(ore),
  'town/cart': piece(() => g('scale(1.15)', cart())),
  'town/lamp': piece(lampPost),
  'town/free': piece(() => plot(0, 0)),
};

const point = ([x, y]) => [x / 100, -y / 100];
const placed = (sprite, at, order) => ({ sprite, position: point(at), order });

export const files = () => ({
  'town.json': {
    places: SITES.filter(({ kind }) => kind === 'building').map(({ x, y, order }) => ({ position: point([x, y]), order })),
    market: SITES.filter(({ kind }) => kind === 'market').map(({ x, y, order }) => ({ position: point([x, y]), order }))[0],
    mine: { position: point(MINE), order: 30 },
    workersHome: point(WAY.home),
    diggings: point(WAY.diggings),
    props: [
      placed('town/ore', ORE, 31),
      placed('town/cart', CART, 32),
      ...LAMPS.map((at) => placed('town/lamp', at, at[1] < WAY.home[1] ? 32 : 41)),
    ],
  },
});

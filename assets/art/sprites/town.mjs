// The town's grounds and the lands of the world map. A design pixel is a hundredth of a world unit, as in castle.json.
import { LANDS, land } from '../bosses/lands.mjs';
import { inWorld } from '../kit/puppet.mjs';
import { g } from '../kit/shapes.mjs';
import { CART, MINE, ORE, SITES, WAY, grounds, ore, plot } from '../town/grounds.mjs';
import { cart } from '../town/mine.mjs';

const piece = (draw, box = [-300, -300, 600, 600]) => ({ draw, box, tight: true, pivot: [0, 0] });

export default {
  'town/grounds': { ...piece(grounds, [-3720, -420, 2720, 920]), scale: 0.75 },
  'town/ore': piece(ore),
  'town/cart': piece(() => g('scale(1.15)', cart())),
  'town/free': piece(() => plot(0, 0)),
  ...Object.fromEntries(
    LANDS.map(([, , , ...look], i) => [`map/land${i + 1}`, { box: [-230, -230, 460, 380], draw: () => land(...look) }]),
  ),
};

export const files = (measured) => {
  const point = ([x, y]) => [x / 100, -y / 100];
  const placed = (sprite, [x, y], order) => {
    const [left, top, w, h] = measured[sprite].box;
    return { sprite, ...inWorld([left + x, top + y, w, h]), order };
  };
  return {
    'town.json': {
      places: SITES.map(({ kind, index, x, y, order }) => ({ kind, index, x: x / 100, y: -y / 100, order })),
      mine: { x: MINE[0] / 100, y: -MINE[1] / 100, order: 30 },
      workers: { dig: point([ORE[0] + 96, ORE[1] + 8]), road: WAY.map(point) },
      parts: [placed('town/grounds', [0, 0], 0), placed('town/ore', ORE, 31), placed('town/cart', CART, 32)],
      marks: [placed('town/free', [0, 0])],
    },
  };
};

// The program's icon: a tower of Acorn Keep before the crown of its oak, 256 x 256.
import { crown } from '../castle/garden.mjs';
import { merlons, niche, wall } from '../castle/masonry.mjs';
import { g, lg, part, rr } from '../kit/shapes.mjs';
import { acorn } from './logo.mjs';

export const icon = () =>
  part(rr(5, 5, 246, 246, 52), lg(['#7CCBF2', '#C6EEE6', '#7CC75E']), {
    s: 9,
    h: 4,
    ow: 10,
    inn:
      crown(128, 104, 108, 76, 5) +
      g('translate(128 246) scale(1.55)', wall(-42, -96, 84, 110, 'warm', 5), niche(0, 4, 42, 66), merlons(-48, -94, 96, 4, 17)) +
      acorn(128, 186, 1),
  });

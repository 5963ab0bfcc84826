// Round faces for players' accounts, borrowed from the first heroes. A guest has the first.
import { CAST } from '../cast/cast.mjs';
import { disc } from '../kit/interface.mjs';
import { INK } from '../kit/palette.mjs';
import { puppet } from '../kit/puppet.mjs';
import { def, el, f } from '../kit/shapes.mjs';

const ROUND = el(0, 0, 50);
const GROUNDS = [
  ['#D6F58A', '#5DBB4A'],
  ['#A8E4FF', '#3D8FE0'],
  ['#FFE28A', '#F09A2E'],
  ['#E0C2FF', '#8A5CD6'],
];

const portrait = (i) => {
  const clip = def('portrait', (id) => `<clipPath id="${id}"><path d="${ROUND}"/></clipPath>`);
  const hero = puppet(CAST[`h00${i + 1}`].make('t1'), { x: -4, y: 108, k: 0.74, shadow: 0 });
  return disc(0, 0, 50, GROUNDS[i % 4]) + `<g clip-path="url(#${clip})">${hero}</g>` + f(ROUND, 'none', `stroke="${INK}" stroke-width="5"`);
};

export default Object.fromEntries(
  Array.from({ length: 8 }, (_, i) => [`portraits/${i}`, { box: [-60, -60, 120, 120], scale: 1.5, draw: () => portrait(i) }]),
);

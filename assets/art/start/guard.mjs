// The gate guard who brings questions and notices.
import { guard as folkGuard } from '../cast/folk.mjs';
import { SKIN } from '../kit/palette.mjs';
import { puppet } from '../kit/puppet.mjs';
import { fist, without } from './logo.mjs';

// the gate guard brings every question and every notice
export const guard = (x, y, o = {}) =>
  puppet(without(folkGuard(), 'weapon', 'armF', 'armU', 'armL'), { x, y: y + 115, k: 1.2, ow: 5, shadow: 0, ...o });
export const fists = (x, y) => fist(x - 86, y + 4, SKIN, '#D89A70') + fist(x + 82, y + 4, SKIN, '#D89A70');

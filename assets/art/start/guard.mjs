// The gate guard who brings questions and notices, and the signs of waiting.
import { guard as folkGuard } from '../cast/folk.mjs';
import { SKIN } from '../kit/palette.mjs';
import { puppet } from '../kit/puppet.mjs';
import { g, ln, n1, part, puff, sm } from '../kit/shapes.mjs';
import { acorn, fist, without } from './logo.mjs';

// the gate guard brings every question and every notice
export const guard = (x, y, o = {}) =>
  puppet(without(folkGuard(), 'weapon', 'armF', 'armU', 'armL'), { x, y: y + 115, k: 1.2, ow: 5, shadow: 0, ...o });
export const fists = (x, y) => fist(x - 86, y + 4, SKIN, '#D89A70') + fist(x + 82, y + 4, SKIN, '#D89A70');
export const away = () =>
  part(puff(0, -2, 40, 24, 9, 4), '#fff', { s: 7, h: 0 }) + ln('M-20 26L20-28', 17) + ln('M-20 26L20-28', 8, '#FF6B5E');

export const spinner = (x, y, k) =>
  g(
    `translate(${x} ${y}) scale(${k})`,
    Array.from(
      { length: 8 },
      (_, i) =>
        `<g opacity="${n1(1 - i * 0.11)}">${g(`rotate(${-i * 45})`, g('translate(0 -74) rotate(64)', part(sm('0,26! -20,8 -16,-14 0,-30! 16,-14 20,8'), i ? '#8ADB5A' : '#FFE25A', { s: 5, h: 3, inn: ln('M0 22V-14', 3, '#3E9B46') })))}</g>`,
    ).join(''),
    acorn(0, -4, 0.86),
  );

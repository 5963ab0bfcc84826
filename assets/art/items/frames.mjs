// Frames of the item tiers and shields of the ranks.
import { acorn } from '../kit/body.mjs';
import { CORAL, GOLD, INK, LEAF, LEAFD } from '../kit/palette.mjs';
import { el, f, g, glow, lg, ln, n1, part, rg, rr, sm, star } from '../kit/shapes.mjs';

// frame: rim top, rim bottom, ground light, ground dark, letter plate
export const TIER = {
  D: ['#D9B08A', '#9A6F54', '#F4E2C8', '#D3B492', '#8A5F48'],
  C: ['#B4EC6A', '#3F9E4A', '#EAFBCB', '#9BD67A', '#2F8048'],
  B: ['#9FE0FF', '#2F78D8', '#E2F5FF', '#84BDF2', '#2458B0'],
  A: ['#D9B4FF', '#7A45CF', '#F3E6FF', '#B78CF0', '#5A2FA8'],
  S: ['#FFF08A', '#FF8F1E', '#FFF8D0', '#FFC04A', '#C8521C'],
};

// 0,0 = middle; s = side. The trim tells the tier without its colour: nails, leaf, drops, gem, marigold
export const slot = (x, y, s, t, o = {}) => {
  const [a, b, c, d, e] = TIER[t],
    h = s / 2,
    r = s * 0.2,
    k = s / 124,
    trim = {
      D: () =>
        [-1, 1]
          .map((i) => f(el(i * (h - 9 * k), -h + 9 * k, 3.4 * k), '#6E4A3A') + f(el(i * (h - 9 * k), h - 9 * k, 3.4 * k), '#6E4A3A'))
          .join(''),
      C: () =>
        g(
          `translate(${-h + 8 * k} ${-h + 8 * k}) rotate(-45) scale(${k})`,
          part(sm('0,10! -11,0 0,-20! 11,0'), LEAF, { s: 3, h: 1.5, ow: 4, inn: ln('M0 8V-12', 2, LEAFD) }),
        ),
      B: () =>
        [-1, 1]
          .map((i) => g(`translate(${i * h} 0) scale(${k})`, part('M0-13L8 0L0 13L-8 0Z', '#6FE4FF', { s: 2, h: 1.5, ow: 4 })))
          .join(''),
      A: () =>
        g(
          `translate(0 ${-h}) scale(${k})`,
          part(sm('-32,5! -15,-9 0,-11 15,-9 32,5!'), '#B78CF0', { s: 3, h: 1.5, ow: 4 }),
          part('M-10-8L0-21L10-8L0 6Z', '#FF7FC0', { s: 3, h: 2, ow: 4 }),
        ),
      S: () =>
        g(
          `translate(0 ${-h + 2 * k}) scale(${k})`,
          [-62, -31, 31, 62, 0]
            .map((q) => g(`rotate(${q})`, part(sm('0,-2! -9,-16 0,-29! 9,-16'), q ? '#FFA82E' : GOLD, { s: 2, h: 1.5, ow: 4 })))
            .join(''),
          part(el(0, 0, 8.5), CORAL, { s: 3, h: 1.5, ow: 4 }),
        ),
    }[t]();
  return g(
    `translate(${x} ${y})`,
    (o.on ? f(rr(-h - 11, -h - 11, s + 22, s + 22, r + 10), '#FFF3A0', 'stroke="#FFA928" stroke-width="5"') : '') +
      (t === 'S' ? glow(0, 0, s * 0.8, GOLD, 0.7) : '') +
      f(rr(-h - 1, -h + 6 * k, s + 2, s, r), INK, 'fill-opacity=".26"') +
      f(rr(-h, -h, s, s, r), lg([a, b]), `stroke="${INK}" stroke-width="${n1(9 * k)}" paint-order="stroke"`) +
      f(
        rr(-h + 9 * k, -h + 9 * k, s - 18 * k, s - 18 * k, r * 0.66),
        rg(
          [
            [0, c],
            [1, d],
          ],
          [0.4, 0.34, 0.72],
        ),
      ) +
      f(
        `M${n1(-h + 16 * k)} ${n1(-h + 9 * k)}h${n1(34 * k)}L${n1(-h + 22 * k)} ${n1(h - 9 * k)}h${n1(-13 * k)}V${n1(-h + 24 * k)}Z`,
        '#fff',
        'fill-opacity=".3"',
      ) +
      trim,
  );
};

// 6 PVP menu: a shield for each rank
export const RANKS = [
  ['Newbie', ['#A79BB8', '#5E5270'], '#3E3452'],
  ['Bronze', ['#F0A972', '#A5623F'], '#6E3D2B'],
  ['Silver', ['#F4F8FF', '#A3B2D0'], '#66749A'],
  ['Gold', ['#FFF08A', '#FFAA28'], '#B8641C'],
  ['Platinum', ['#C9FFEF', '#4FCFB4'], '#1F8A7A'],
  ['Diamond', ['#D9C2FF', '#8A5BE8'], '#4F2FA0'],
  ['Grandmaster', ['#FF9C8A', '#DC2F4E'], '#84183A'],
];

export const rankIcon = (i) => {
  const [, c, d] = RANKS[i];
  return (
    (i > 3
      ? [-1, 1]
          .map((m) =>
            g(
              `scale(${m} 1)`,
              part(sm('26,-6! 46,-30 60,-28! 56,-14 62,-8! 52,4 54,12! 42,16 26,14!'), i > 5 ? GOLD : '#fff', { s: 4, h: 2 }),
            ),
          )
          .join('')
      : '') +
    part(sm('-36,-34! 0,-44 36,-34! 38,4 24,28 0,44! -24,28 -38,4'), lg(c), { s: 8, h: 4 }) +
    part(sm('-24,-24! 0,-31 24,-24! 25,2 16,18 0,29! -16,18 -25,2'), d, { s: 5, h: 0, ow: 4 }) +
    (i < 3 ? acorn(0, -6, 1.35, c[0], c[1]) : star(0, -1, i > 4 ? 17 : 16, '#FFF3B0')) +
    (i > 2 ? part(sm('-22,-36! -20,-54 -9,-44 0,-58! 9,-44 20,-54! 22,-36! 0,-42'), GOLD, { s: 3, h: 2 }) : '')
  );
};

// What stands on the castle in pictures, and the marks of empty and closed places.
import { GOLD, INK, WOOD } from '../kit/palette.mjs';
import { arch, slab } from './masonry.mjs';
import { acorn } from '../kit/body.mjs';
import { ICON } from '../kit/icons.mjs';
import { glyph, slab as interfaceSlab } from '../kit/interface.mjs';
import { el, f, g, lg, ln, part, rr, star } from '../kit/shapes.mjs';

const BANNERS = [
  [['#FF7E68', '#D63E4E'], (x, y) => star(x, y, 11)],
  [['#2FC0C4', '#128594'], (x, y) => acorn(x, y - 4, 0.95)],
  [['#A98AF0', '#6A4BC0'], (x, y) => glyph('crossed-swords', x, y, 24, GOLD)],
];

export const banner = (x, y, i) =>
  part(`M${x - 20} ${y}h40v70l-20-13-20 13Z`, lg(BANNERS[i][0]), {
    s: 6,
    h: 3,
    ow: 4,
    inn: f(`M${x - 20} ${y}h5v80h-5ZM${x + 15} ${y}h5v80h-5Z`, GOLD),
  }) +
  BANNERS[i][1](x, y + 30) +
  slab(x - 27, y - 5, 54, 9, WOOD);

// an open, empty place between battles
const BOX = { hero: [70, 92], tower: [108, 68], leader: [84, 108], banner: [44, 70], flag: [40, 50] };

const plus = (x, y, r) =>
  g(
    `translate(${x} ${y})`,
    interfaceSlab(-r, -r, 2 * r, 2 * r, 'green', { r, lip: 4, ow: 3.4 }),
    g(`translate(0 -2) scale(${r / 54})`, ICON.plus()),
  );

export const free = ({ kind, x, y }) => {
  const [w, h] = BOX[kind],
    t = kind === 'banner' ? y + 4 : y - h - 3,
    r = kind === 'banner' ? 15 : 20;
  return (
    f(rr(x - w / 2, t, w, h, 14), '#2E1A40', 'fill-opacity=".38"') +
    f(rr(x - w / 2, t, w, h, 14), 'none', 'stroke="#FFF3C9" stroke-width="4" stroke-linecap="round" stroke-dasharray="9 10"') +
    plus(x, t + h / 2 + 1, r)
  );
};

// the throne's wreath is frame enough
export const freeThrone = () => plus(0, -62, 23);

// beside a place: its unit's next level can be paid, or somebody can be put on it
export const hintRaise = () => part('M0-24L21 0H10V19H-10V0H-21Z', lg(['#C8FF6A', '#4FBE35']), { s: 4, h: 2, ow: 4 });

export const hintFill = () =>
  part(el(0, 0, 19), '#EE4F4B', { s: 4, h: 2, ow: 4 }) + ln('M0-10V2', 6.5, '#fff') + f(el(0, 10.5, 3.6), '#fff');

// a recess that is not open yet
export const shutter = ({ kind, x, y }) => {
  const [w, h] = kind === 'tower' ? [112, 82] : [84, 97],
    t = kind === 'tower' ? 0.42 : 0.72,
    d = arch(x, y - 2, w, h, t) + 'Z';
  let s = '';
  for (let i = x - w / 2 + 14; i < x + w / 2; i += 14) if (Math.abs(i - x) > 5) s += `M${i} ${y - h}v${h}`;
  return (
    part(d, lg(['#B87A4C', '#95603E']), {
      s: 7,
      h: 3,
      ow: 4,
      inn:
        ln(s, 2.4, '#744830') +
        f(`M${x - w / 2} ${y - h * 0.62}h${w}v7h${-w}ZM${x - w / 2} ${y - 22}h${w}v7h${-w}Z`, '#6A7292') +
        ln(`M${x} ${y - h}v${h}`, 3.4),
    }) +
    part(el(x, y - h * 0.38, 9), GOLD, {
      s: 3,
      h: 1.5,
      ow: 3,
      inn: f(el(x, y - h * 0.38 - 1, 2.4), INK) + ln(`M${x} ${y - h * 0.38}v4`, 2),
    })
  );
};

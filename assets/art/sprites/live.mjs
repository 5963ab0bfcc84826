// Quests, the login week, mail and adverts: their rows, cards and small signs.
import { ICON } from '../kit/icons.mjs';
import { C, badge } from '../kit/interface.mjs';
import { CORAL, CREAM, GOLD, INK, LEAF, TEAL } from '../kit/palette.mjs';
import { el, f, g, lg, ln, part, rr, star } from '../kit/shapes.mjs';

const PAPER = '#FFFDF4';
const square = (side, draw) => ({ box: [-side / 2, -side / 2, side, side], scale: 1.5, draw });
const stretched = (w, h, border, draw) => ({ box: [0, 0, w, h], border, scale: 1.5, draw: () => draw(w, h) });
const inset = (w, h, by, radius) => rr(by, by, w - 2 * by, h - 2 * by, radius);
const stroked = (colour, width) => `stroke="${colour}" stroke-width="${width}"`;

const row = (fill, edge, width) => stretched(80, 80, [28, 28, 28, 28], (w, h) => f(inset(w, h, 3, 21), fill, stroked(edge, width)));
const ground = (colours) => stretched(80, 300, [28, 28, 28, 28], (w, h) => f(inset(w, h, 0, 24), lg(colours)));
const day = (frame, inside) =>
  stretched(
    120,
    288,
    [36, 80, 36, 40],
    (w, h) => f(inset(w, h, 3, 27), lg(frame), stroked(INK, 5)) + f(rr(15, 58, w - 30, h - 73, 18), lg(inside)),
  );

const stamp = () =>
  f(rr(-44, -50, 88, 100, 6), '#fff', `${stroked(INK, 3)} stroke-dasharray="9 5"`) +
  f(rr(-34, -40, 68, 80, 4), lg(['#8FDCEB', LEAF])) +
  g('scale(.6)', ICON.coin());
const letter = () =>
  g('rotate(-.6 418 310)', f(rr(8, 12, 820, 600, 10), '#E9CFA0', stroked(INK, 4))) +
  f(rr(6, 6, 824, 598, 10), lg([PAPER, CREAM]), stroked(INK, 4)) +
  Array.from({ length: 17 }, (_, i) => f(`M${28 + i * 47.6} 10h24l-10 12h-24Z`, i % 2 ? CORAL : TEAL)).join('') +
  f(rr(44, 122, 630, 3, 1.5), '#E4C08C') +
  g('translate(750 92) rotate(5)', stamp());

// quest icon: colour, glyph
const DEEDS = {
  battle: ['might', 'crossed-swords'],
  win: ['sun', 'laurels-trophy'],
  fire: ['sun', 'flame'],
  replay: ['storm', 'cycle'],
  hero: ['leaf', 'level-three'],
  archer: ['leaf', 'bow-arrow'],
  castle: ['dusk', 'castle'],
  leader: ['might', 'crown'],
  tower: ['storm', 'cannon'],
  coin: ['storm', 'two-coins'],
  crystal: ['dusk', 'cut-diamond'],
  skill: ['dusk', 'spell-book'],
  treasure: ['sun', 'jeweled-chalice'],
  chest: ['sun', 'chest'],
  promote: ['dusk', 'upgrade'],
};

export default {
  ...Object.fromEntries(
    Object.entries(DEEDS).map(([name, [colour, glyph]]) => [`live/quest-${name}`, square(120, () => badge(-55, -55, 110, colour, glyph))]),
  ),

  'live/row': row(PAPER, '#E4C08C', 3),
  'live/row-ready': row('#F4FFE0', '#8BD452', 5),
  'live/row-chosen': row('#FFF3C0', '#FFA928', 6),
  'live/row-done': row('#F3E3C4', '#DDBD92', 3),

  'live/ground-green': ground(['#D9F59A', '#7FD07A', '#3F9E6B']),
  'live/ground-blue': ground(['#B8ECFF', '#62B4F2', '#3D74D8']),
  'live/ground-gold': ground(['#FFF0A0', '#FFC45A', '#F08A3A']),
  'live/rim': stretched(90, 90, [36, 36, 36, 36], (w, h) => f(inset(w, h, 3, 26), 'none', stroked(INK, 6))),
  'live/bubble': stretched(80, 80, [30, 30, 30, 30], (w, h) => f(inset(w, h, 2, 24), PAPER, stroked(INK, 4))),
  'live/bubble-tail': square(48, () => f('M-18-14H18V-10L-4 16L-18-10Z', PAPER) + ln('M-18-10L-4 16L18-10', 4)),

  'live/day': day(['#8FE3E0', '#2A9FB0'], [PAPER, '#FFEFC8']),
  'live/day-today': day(['#FFF08A', '#FF9A2E'], ['#FFF6D0', '#FFDF8A']),
  'live/day-secret': day(['#C9A0FF', '#6A3FC0'], ['#F3E6FF', '#D3B4F8']),
  'live/day-done': day(['#E4D3B4', '#C9AE86'], ['#F6EAD0', '#EBD7B2']),
  'live/day-missed': stretched(80, 80, [32, 32, 32, 32], (w, h) => f(inset(w, h, 3, 27), INK, 'fill-opacity=".45"')),
  'live/claimed': square(76, () => part(el(0, 0, 30), C.green[1], { s: 6, h: 3 }) + ln('M-13 1l9 10l17-21', 9, '#fff')),

  'live/letter': { box: [0, 0, 836, 620], draw: letter },
  'live/mail-read': square(
    108,
    () =>
      part('M-42-6L0-38L42-6V30H-42Z', '#EBD3A8', { s: 7, h: 3 }) +
      part(rr(-30, -22, 60, 36, 4), '#fff', { s: 3, h: 0, ow: 4, inn: ln('M-20-10H20M-20 0H12', 4, '#C9B49A') }) +
      part('M-42-4L0 20L42-4V30H-42Z', CREAM, { s: 5, h: 3 }),
  ),
  'live/unread': square(48, () => part(el(0, 0, 17), CORAL, { s: 4, h: 2, ow: 4 }) + ln('M0-8V2M0 9v.1', 5, '#fff')),
  'live/pin': square(72, () => g('rotate(24)', ln('M0 2V28', 6), part(el(0, -12, 15), CORAL, { s: 5, h: 3 }))),

  'live/advert': square(
    108,
    () => part(rr(-42, -32, 84, 64, 16), CREAM, { s: 6, h: 3 }) + part('M-11-16L19 0L-11 16Z', CORAL, { s: 3, h: 1, ow: 4 }),
  ),
  'live/star': square(104, () => part(star.path(0, 3, 44), GOLD, { s: 8, h: 4, ow: 5 })),
  'live/no-star': square(104, () => part(star.path(0, 3, 44), '#E4D3B4', { s: 8, h: 4, ow: 5 })),
};

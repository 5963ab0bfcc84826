// Bullets, and the shapes that particles are made of. A design pixel is a hundredth of a world unit; all that flies points right.
// Shapes drawn in white take their colour from the effect that uses them.
import { arrow, fluff } from '../kit/body.mjs';
import { BAR } from '../kit/interface.mjs';
import { CORAL, CREAM, DUSK, GOLD, INK, LEAF, LEAFD, STEEL, WOOD } from '../kit/palette.mjs';
import { el, f, g, glow, lg, ln, part, puff, rg, rr, sm, star } from '../kit/shapes.mjs';
import { hit, orb, shot, spark, trail } from '../kit/sparks.mjs';

const square = (side, draw, more) => ({ box: [-side / 2, -side / 2, side, side], scale: 1.25, page: 'battle', crowd: true, draw, ...more });
const wide = (w, h, draw, more) => square(0, draw, { box: [-w / 2, -h / 2, w, h], ...more });
const small = { s: 2, h: 1, ow: 3 };

const shaft = (feather, head, k = 0.56) => wide(130 * k, 30 * k, () => g(`scale(${k}) translate(-41 0)`, arrow(74, feather, head)));
const ball = (...colours) => square(72, () => orb(0, 0, 14, colours));
const cloud = (colour) => square(56, () => part(puff(0, 0, 19, 17, 8, 2), colour, { s: 5, h: 2.5, ow: 4 }));
const drop = (k) => sm(`0,${-15 * k}! ${8 * k},${-1 * k} ${8 * k},${8 * k} 0,${13 * k} ${-8 * k},${8 * k} ${-8 * k},${-1 * k}`);
const flame = (k) =>
  sm(
    [
      [2, -22, '!'],
      [8, -8],
      [14, -11, '!'],
      [15, 7],
      [0, 18],
      [-14, 7],
      [-10, -6],
    ]
      .map(([x, y, c = '']) => `${x * k},${y * k}${c}`)
      .join(' '),
  );
const shard = (x, h, w, a) =>
  g(
    `translate(${x} 0) rotate(${a})`,
    part(`M${-w} 0L${-w} ${-h * 0.7}L0 ${-h}L${w} ${-h * 0.7}L${w} 0Z`, '#BDF1FF', { s: 5, h: 3, ow: 3, sc: '#2F8BF0' }),
  );
const fill = (colours) =>
  wide(52, 8, () => f(rr(-26, -4, 52, 8, 4), lg(colours)) + f(rr(-22, -2.6, 44, 2.4, 1.2), '#fff', 'fill-opacity=".6"'), {
    border: [5, 0, 5, 0],
    scale: 2,
  });

const BULLETS = {
  arrow: shaft('#fff', STEEL),
  townarrow: shaft('#fff', STEEL, 0.46),
  'arrow-leaf': shaft('#8FE04A', '#E9FF9A', 0.66),
  'arrow-bone': shaft('#D48BFF', '#8E5BE0'),
  'arrow-fire': shaft('#FF8A2A', '#FFD23A', 0.5),
  'arrow-ice': shaft('#8FF0FF', '#48CFF8', 0.5),
  'arrow-poison': shaft('#8FE04A', '#A879F0', 0.5),
  'arrow-thunder': shaft('#FFE25A', '#FFF6B8', 0.5),
  thorn: wide(110, 34, () => part(sm('-48,-12! -10,-9 50,0! -10,9 -48,12! -42,0'), '#E8436B', { s: 4, h: 2, ow: 4 })),
  spear: wide(130, 30, () => ln('M-58 0H34', 9) + ln('M-58 0H34', 4, WOOD) + part(sm('26,0! 38,-10 62,0! 38,10'), STEEL, small)),
  orb: ball('#fff', '#D9B8FF', '#7A45CF'),
  'orb-fire': ball('#FFF8D2', '#FFB52E', '#E8434B'),
  'orb-ice': ball('#fff', '#7FF3FF', '#2F8BF0'),
  'orb-thunder': ball('#fff', '#FFF07A', '#F0B428'),
  'orb-poison': ball('#F6FFD0', '#A9F25A', '#2F9A48'),
  'orb-light': ball('#fff', '#FFF6B8', GOLD),
  'orb-hex': ball('#FFD9F0', '#E0559A', '#6B2A78'),
  fluff: square(80, () => glow(0, 0, 38, '#FFE25A', 0.9) + g('rotate(-90) scale(.75)', fluff()), { pivot: [-16, 0] }),
  axe: square(
    64,
    () =>
      part(rr(-3.5, -24, 7, 50, 3.5), WOOD, small) +
      part(sm('-6,-20! 6,-20 18,-27! 25,-12 18,4! 6,-6 -6,-6!'), STEEL, { s: 4, h: 2, ow: 3.4 }),
  ),
  ball: square(48, () => part(el(0, 0, 16), '#C98550', { s: 5, h: 2, ow: 4, inn: ln('M-6-16q-8 16 0 32M6-16q8 16 0 32', 2.4, '#8A5A30') })),
  puff: cloud('#B4F25A'),
  'puff-smoke': cloud('#EDE8FA'),
  meteor: square(
    190,
    () => glow(0, 0, 94, '#FFB52E', 0.9) + part(star.path(0, 0, 46), rg(['#FFF8D2', GOLD, '#FF8A2A']), { s: 6, h: 3, ow: 5 }),
  ),
};

const forbidden = (what) => square(48, () => part(el(0, 0, 18), CREAM, small) + what() + ln(`${el(0, 0, 14.5)}M-10-10L10 10`, 3.6, CORAL));

// Over the health bar of whoever is weakened, by the kind of status effect.
const SIGNS = {
  Blind: forbidden(() => part(sm('-13,0! 0,-8 13,0! 0,8'), '#fff', { ...small, ow: 2.6 }) + f(el(0, 0, 4.4), INK)),
  Dispel: forbidden(() => spark(0, 0, 13, DUSK)),
  Disarm: forbidden(() => ln('M-7 7L8-8M-7-1L1 7', 4.5)),
  MeltArmor: square(44, () => part(sm('-15,-14! 0,-18 15,-14! 14,4 0,19! -14,4'), GOLD, small) + ln('M2-17l-6 10 8 6-5 12', 3)),
  Infect: square(44, () => part(puff(0, 0, 15, 15, 7, 2), '#E4E85A', small) + f(el(-4, -2, 2.6) + el(5, 4, 3.2), INK, 'fill-opacity=".5"')),
  Bleeding: square(40, () => part(drop(1.25), '#F2604D', small)),
  Exhaustive: square(44, () => part('M0 18L17 0H8V-17H-8V0H-17Z', '#B79AF5', small)),
};

const SHAPES = {
  glow: square(100, () => glow(0, 0, 50, '#fff', 1)),
  shine: square(100, () => glow(0, 0, 50, '#FFE25A', 1) + glow(0, 0, 26, '#fff', 1)),
  spark: square(50, () => spark(0, 0, 24, '#fff')),
  ring: square(200, () =>
    f(
      el(0, 0, 98),
      rg([
        [0.55, '#fff', 0],
        [0.86, '#fff', 0.45],
        [0.93, '#fff', 1],
        [1, '#fff', 0],
      ]),
    ),
  ),
  circle: square(200, () => glow(0, 0, 99, '#fff', 0.7) + ln(el(0, 0, 86), 6, '#fff', 'stroke-dasharray="22 14"')),
  volley: wide(400, 30, () => trail(-200, 0, 0, 0, 24, '#8FE545') + trail(-110, 0, 0, 0, 9, '#F6FFD0') + shot(0, 0, 0, 0.62, '#8FE04A')),
  band: wide(8, 20, () =>
    f(
      'M-4-10h8v20h-8Z',
      lg([
        [0, '#fff', 0],
        [0.2, '#fff', 1],
        [0.8, '#fff', 1],
        [1, '#fff', 0],
      ]),
    ),
  ),
  beam: wide(100, 200, () => glow(0, 10, 44, '#fff', 0.8, 90) + glow(0, 60, 50, '#fff', 0.8, 40), { pivot: [0, 80] }),
  smoke: square(84, () => part(puff(0, 0, 30, 26, 8, 3), '#fff', { s: 7, h: 0, ow: 0, so: 0.16 })),
  hit: square(100, () => hit(0, 0, 28)),
  star: square(40, () => part(star.path(0, 1, 16), '#FFE25A', small)),
  leaf: square(36, () => part(sm('-14,0! 0,-8 14,0! 0,8'), LEAF, { ...small, inn: ln('M-12 0H8', 2, LEAFD) })),
  drop: square(36, () => part(drop(1), '#fff', small)),
  bubble: square(32, () => part(el(0, 0, 12), '#fff', small)),
  flame: square(52, () => part(flame(1), '#FF7A2E', { ...small, inn: g('translate(0 6)', f(flame(0.55), '#FFE25A')) })),
  fluff: square(64, fluff),
  flake: square(44, () =>
    [
      [7, '#2F8BF0'],
      [3.4, '#fff'],
    ]
      .map(([w, c]) => [0, 60, 120].map((a) => g(`rotate(${a})`, ln('M0-16V16M-5-14l5 5 5-5M-5 14l5-5 5 5', w, c))).join(''))
      .join(''),
  ),
  ice: wide(130, 180, () => shard(-30, 50, 11, -18) + shard(32, 58, 12, 16) + shard(-8, 40, 12, -4) + shard(14, 28, 9, 8), {
    pivot: [0, 0],
  }),
  heart: square(40, () => part(sm('0,-6! 7,-14 16,-8 13,3 0,15! -13,3 -16,-8 -7,-14'), '#FF7FC0', small)),
  plus: square(36, () => part('M-5-14h10v9h9v10h-9v9h-10v-9h-9v-10h9Z', '#A9F25A', small)),
  ward: square(44, () => part(sm('-15,-14! 0,-18 15,-14! 14,4 0,19! -14,4'), '#8FE8F5', small) + spark(0, -1, 9, '#fff')),
  shout: square(48, () => part('M-7-20H7L4 6H-4Z', CORAL, small) + part(el(0, 15, 5), CORAL, small)),
  clock: square(48, () => part(el(0, 0, 18), CREAM, small) + ln('M0-11V0L7 5', 3.4)),
  bolt: square(56, () => part('M6-24L-14 4H-2L-7 24L14-6H2Z', '#FFF07A', small)),
  swoosh: square(200, () =>
    f(
      'M-30-92C60-96 118-10 62 84C80 4 44-66-30-92Z',
      lg([
        [0, '#FFE25A', 0.1],
        [0.45, '#FFE99A', 0.95],
        [1, '#fff', 1],
      ]),
    ),
  ),
  nocked: wide(130, 30, () => arrow(60), { box: [-14, -14, 96, 28], pivot: [0, 0] }),
  shadow: wide(104, 26, () => f(el(0, 0, 50, 11), INK, 'fill-opacity=".3"')),
  bar: wide(62, 18, () => f(rr(-28, -6, 56, 12, 6), '#3A2258', `stroke="${INK}" stroke-width="5.5" paint-order="stroke"`), {
    border: [10, 0, 10, 0],
    scale: 2,
  }),
  'bar-friend': fill(BAR.good),
  'bar-foe': fill(BAR.foe),
  'bar-lost': fill(['#FFF1C9', '#FFF1C9']),
  rubble: square(44, () => part('M-14-8L-2-14L13-9L15 6L3 14L-12 10Z', '#D9CBB8', { s: 4, h: 2, ow: 3 })),
  cracks: square(300, () => ln('M14 20L-2 48L16 70L-6 104L8 140M-2 48L-30 58L-44 84M16 70L38 96L34 122M-6 104L-30 120M14 20L4 2', 6)),
  crown: square(52, () => g('scale(.5)', part(sm('-34,26! -40,-18! -18,2 0,-32! 18,2 40,-18! 34,26!'), GOLD, { s: 8, h: 4, ow: 9 }))),
};

const named = (folder, table) => Object.entries(table).map(([name, drawing]) => [`${folder}/${name}`, drawing]);

export default Object.fromEntries([...named('bullets', BULLETS), ...named('effects', SHAPES), ...named('signs', SIGNS)]);

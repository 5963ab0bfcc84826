// The caves of the world bosses, drawn where they stand in the world: in hundredths of a unit from its origin, with y down.
import { el, f, g, glow, lg, ln, n1, puff, rnd, sm } from '../kit/shapes.mjs';

// hanging or standing rocks: a row of spikes along y, dir 1 = down
const spikes = (w, y, h, n, seed, c, dir = 1) => {
  const r = rnd(seed);
  let d = `M-20 ${y - dir * 900}V${y}`;
  for (let i = 0; i < n; i++) {
    const k = w / n,
      x = i * k + r() * k * 0.3,
      b = k * (0.36 + r() * 0.4),
      t = h * (0.25 + r() ** 1.5 * 0.9),
      y0 = y + dir * r() * 16;
    d += `L${n1(x)} ${n1(y0)}Q${n1(x + b * 0.34)} ${n1(y0 + dir * t * 0.5)} ${n1(x + b * 0.42)} ${n1(y0 + dir * t)}q${n1(b * 0.08)} ${n1(dir * 9)} ${n1(b * 0.16)} 0Q${n1(x + b * 0.66)} ${n1(y0 + dir * t * 0.5)} ${n1(x + b)} ${n1(y0 + dir * 6)}`;
  }
  return f(d + `L${w + 20} ${y}V${y - dir * 900}Z`, c);
};

const stolen = (x, y, k, a, c, c2, win) =>
  // a tower that was carried off, no ink: it is scenery
  g(
    `translate(${x} ${y}) rotate(${a}) scale(${k})`,
    f('M-30 40V-100H30V40Z', c),
    f('M-30 40V-100H-10V40Z', c2),
    f('M-42-100L0-172L42-100Z', c2),
    f('M0-172L42-100H6Z', c),
    f(sm('-8,-44! -8,-62 0,-72 8,-62 8,-44!'), win),
  );

// All that the widest and the highest screen see from the bosses' distance. The wall stands in front, and hides the way to the town.
export const CAVE = [-1200, -1160, 3900, 2320];
export const WALL = [-2300, -1160, 1500, 2320];
const [LEFT, TOP, WIDTH, HEIGHT] = CAVE;
const [RIGHT, BOTTOM] = [LEFT + WIDTH, TOP + HEIGHT];
// The lake lies behind the floor on which the castle stands, and runs on below the floor's front edge.
const [LAKE, FLOOR, EDGE] = [-70, 60, 500];

export const CAVES = {
  fire: {
    air: ['#2E1040', '#4A1846', '#8E2A54', '#E8604F', '#FF9A4A'],
    light: '#FFC85A',
    far: '#A8385A',
    rock: '#7A2450',
    near: '#3A1440',
    lake: ['#FFE27A', '#FF8A2E', '#E8434B'],
    gleam: '#FFF6C0',
    floor: ['#B0566A', '#8A4262', '#6A3058'],
    rim: '#FFAE6A',
  },
  mist: {
    air: ['#141A44', '#20306A', '#34549A', '#5A8FC4', '#A9DEE4'],
    light: '#8FE8FF',
    far: '#5F8CC2',
    rock: '#3E62A4',
    near: '#1A2458',
    lake: ['#E8FFFF', '#A9DEE4', '#5F9AD0'],
    gleam: '#FFFFFF',
    floor: ['#6A8FC0', '#4E70AC', '#3A5494'],
    rim: '#BFF4FF',
    foggy: true,
  },
};

// `count` things in a row across the cave; `draw` gets an x and a source of chance.
const across = (count, seed, draw) => {
  const chance = rnd(seed * 7919);
  return Array.from({ length: count }, (_, i) => draw(n1(LEFT + ((i + chance()) * WIDTH) / count), chance)).join('');
};

// Everything from a wavy line down to `to`.
const below = (y, to, wave, seed) => {
  const line = across(14, seed, (x, chance) => `${x},${n1(y + (chance() - 0.5) * wave)} `);
  return sm(`${LEFT - 60},${y}! ${line}${RIGHT + 60},${y}! ${RIGHT + 60},${to}! ${LEFT - 60},${to}!`);
};

const row = (y, height, count, seed, colour, dir) => g(`translate(${LEFT} 0)`, spikes(WIDTH, y, height, count, seed, colour, dir));
const gleams = (y, spread, seed, colour) =>
  across(11, seed, (x, chance) => f(el(x, y + chance() * spread, n1(50 + chance() * 70), 7), colour, 'fill-opacity=".75"'));
const fog = (y, seed, colour) =>
  across(7, seed, (x, chance) => f(puff(x, y + chance() * 40, 330, 56, 15, seed), colour, 'fill-opacity=".4"'));

const LOOT = [
  [120, 1.5, 9],
  [330, 2.1, -10],
  [980, 1.3, -14],
  [1560, 2.4, 11],
  [1790, 1.6, -7],
];

const depths = ({ air, light, far, rock, near, lake, gleam }) =>
  f(`M${LEFT} ${TOP}H${RIGHT}V${FLOOR}H${LEFT}Z`, lg(air)) +
  glow(750, LAKE, 1300, light, 0.55, 620) +
  `<g opacity=".55">${row(LAKE - 50, 420, 11, 21, far, -1)}</g>` +
  LOOT.map(([x, size, lean]) => stolen(x, LAKE - 20, size, lean, rock, far, light)).join('') +
  row(-690, 330, 15, 5, rock) +
  row(-790, 260, 11, 12, near) +
  f(below(LAKE, FLOOR + 80, 30, 3), lg(lake)) +
  gleams(LAKE + 30, 60, 4, gleam);

const crack = (x, y, colour) => ln(`M${x} ${y}l46 12l34-14l52 16m-52-16l18-18`, 5, colour, 'stroke-opacity=".5"');
const pebble = (x, y, size, { floor, rock }) =>
  f(el(x + 4, y + 5, size * 1.2, size * 0.4), rock) + f(puff(x, y - 4, size, size * 0.6, 5, 2, 1), floor[0]);

const ledge = (colours) => {
  const { floor, rim, rock, near, lake, gleam, light } = colours;
  const anywhere = (chance) => n1(FLOOR + 70 + chance() * (EDGE - FLOOR - 130));
  return (
    f(below(FLOOR - 10, EDGE, 40, 7), rim) +
    f(below(FLOOR + 4, EDGE + 60, 40, 7), lg(floor)) +
    glow(650, 220, 1100, light, 0.22, 150) +
    across(12, 8, (x, chance) => f(el(x, anywhere(chance), n1(70 + chance() * 90), 14), rock, 'fill-opacity=".3"')) +
    across(9, 9, (x, chance) => crack(x, anywhere(chance), rim)) +
    across(13, 10, (x, chance) => pebble(x, anywhere(chance), n1(10 + chance() * 14), colours)) +
    f(below(EDGE - 8, EDGE + 90, 50, 11), floor[0]) +
    f(below(EDGE + 4, EDGE + 230, 50, 11), lg([near, rock, colours.far])) +
    across(26, 12, (x, chance) =>
      ln(`M${x} ${EDGE + 50}l${n1(chance() * 24 - 12)} ${n1(50 + chance() * 60)}`, 9, near, 'stroke-opacity=".45"'),
    ) +
    f(below(EDGE + 180, BOTTOM + 20, 30, 13), lg([...lake, rock])) +
    gleams(EDGE + 215, 70, 14, gleam)
  );
};

export const cave = (colours) =>
  depths(colours) +
  (colours.foggy ? fog(LAKE - 30, 15, colours.gleam) : '') +
  ledge(colours) +
  (colours.foggy ? fog(EDGE + 160, 16, colours.gleam) : '') +
  row(850, 190, 17, 17, colours.near, -1);

export const caveWall = ({ near, rock }) => {
  const face = sm(`-2320,${TOP}! -830,${TOP}! -860,-760 -960,-520 -930,-260 -990,40 -950,380 -900,640 -830,${BOTTOM}! -2320,${BOTTOM}!`);
  const chance = rnd(4711);
  const boulders = Array.from({ length: 26 }, (_, i) =>
    f(
      puff(n1(-1180 - chance() * 1000), TOP + i * 90, n1(60 + chance() * 70), n1(30 + chance() * 30), 6, i + 1, 1.2),
      rock,
      'fill-opacity=".3"',
    ),
  );
  return f(face, rock) + g('translate(-36 0)', f(face, near)) + boulders.join('');
};

// The logo.
import { flagCloth } from '../cast/folk.mjs';
import { goblin } from '../cast/pilferers.mjs';
import { arch, roof } from '../castle/masonry.mjs';
import { GOLD, INK, TEAL, WOODD } from '../kit/palette.mjs';
import { puppet } from '../kit/puppet.mjs';
import { el, f, g, lg, ln, n1, part, rr, sm } from '../kit/shapes.mjs';

// Logo
// KEEPWARD, carved letters on a violet wall; 0,0 is the middle of the word, about 1560 wide and 560 high.
// polygon with round corners: "x,y x,y,radius ..."; `at` bends it
const soft = (str, r0 = 8, at = (x, y) => [x, y]) => {
  const p = str.split(' ').map((t) => {
    const [x, y, r = r0] = t.split(',').map(Number);
    return [...at(x, y), r];
  });
  return (
    p
      .map((b, i) => {
        const cut = (q) => {
          const l = Math.hypot(q[0] - b[0], q[1] - b[1]),
            k = Math.min(b[2], l / 2) / l;
          return `${n1(b[0] + (q[0] - b[0]) * k)} ${n1(b[1] + (q[1] - b[1]) * k)}`;
        };
        return `${i ? 'L' : 'M'}${cut(p.at(i - 1))}Q${n1(b[0])} ${n1(b[1])} ${cut(p[(i + 1) % p.length])}`;
      })
      .join('') + 'Z'
  );
};

// outline clockwise, hole the other way; baseline 0, 200 high; stems flare like towers
const LETTER = {
  K: ['-8,-204 66,-204 60,-168 59,-126 104,-204 184,-204 114,-106 190,0 104,0 59,-76 60,-36 67,0 -9,0 -1,-36 0,-168'],
  E: ['-8,-200 126,-200 132,-150 116,-150,4 60,-150 60,-126 106,-130 112,-74 60,-76 60,-52 118,-52,4 136,-54 130,0 -8,0 0,-36 0,-168'],
  P: ['-8,-200 162,-200,76 158,-58,76 60,-60 61,-34 68,0 -9,0 -1,-36 0,-168', '60,-152 60,-110 108,-110,24 108,-152,24'],
  W: ['-10,-200 62,-200 80,-92 96,-178 154,-178 172,-92 190,-200 262,-200 212,0 142,0 125,-76 108,0 38,0'],
  A: ['58,-204 138,-204 206,0 134,0 129,-20,4 127,-62,28 69,-62,28 67,-20,4 62,0 -10,0', '98,-158 84,-98 112,-98'],
  R: [
    '-8,-200 164,-200,72 158,-78,46 130,-68,4 182,0 104,0 66,-60,2 60,-60,2 61,-34 67,0 -9,0 -1,-36 0,-168',
    '60,-152 60,-110 108,-110,22 108,-152,22',
  ],
  D: ['-8,-200 182,-200,104 182,0,104 -9,0 -1,-36 0,-168', '60,-150 60,-50 120,-50,50 120,-150,50'],
};

const START = [0, 203, 356, 509, 675, 923, 1138, 1333]; // where each letter begins
const HALF = 755;
const bend = (x, y) => [x, (y + 100) * (1.16 + 0.4 * (x / HALF) ** 2) - 100 + 26 * (x / HALF) ** 2]; // ends are taller
const spot = (i, x, y) => bend(START[i] - HALF + x, y).map(Math.round);

export const oakLeaf = (x, y, a, k, c = '#62BE45', d = '#2F8F4A') =>
  g(
    `translate(${x} ${y}) rotate(${a}) scale(${k})`,
    part(
      sm(
        '0,0! -12,-12 -30,-8 -26,-28 -44,-34 -30,-52 -40,-72 -20,-80 -16,-100 0,-108 16,-100 20,-80 40,-72 30,-52 44,-34 26,-28 30,-8 12,-12',
      ),
      c,
      { s: 7, h: 3, ow: 6, inn: ln('M0 4V-84M0-26L-22-36M0-26L22-36M0-54L-20-66M0-54L20-66', 4, d) },
    ),
  );

export const acorn = (x, y, k) =>
  g(
    `translate(${x} ${y}) scale(${k})`,
    part(sm('-30,-6 30,-6 30,26 14,50 0,62! -14,50 -30,26'), lg(['#FFE67A', '#FFB02E']), {
      s: 8,
      h: 4,
      ow: 6,
      inn: f(el(-12, 18, 6, 14), '#fff', 'fill-opacity=".7"'),
    }),
    ln('M0-34Q-2-50 8-58', 14) + ln('M0-34Q-2-50 8-58', 5, WOODD),
    part(sm('-38,2 -36,-18 -18,-36 0,-40 18,-36 36,-18 38,2 20,10 0,12 -20,10'), '#C08149', {
      s: 8,
      h: 4,
      ow: 6,
      inn: ln('M-34-12q8 10 17 0q8 10 17 0q8 10 17 0q8 10 17 0M-26-26q8 9 13 0q8 9 13 0q8 9 13 0q6 8 13 0', 3, '#8F5730'),
    }),
  );

const letters = [...'KEEPWARD'].map((c, i) => LETTER[c].map((d) => soft(d, 8, (x, y) => bend(START[i] - HALF + x, y))).join(''));

const wall = () => {
  const h = HALF - 4,
    k = (2 * h) / 21,
    top = Array.from({ length: 11 }, (_, i) => {
      const x = 2 * i * k - h;
      return [
        [x - 4, -216],
        [x - 4, -246],
        [x + k + 4, -246],
        [x + k + 4, -216],
      ];
    }).flat(),
    foot = Array.from({ length: 21 }, (_, i) => [h - (i * h) / 10, -46]);
  return soft([...top, ...foot].map((p) => bend(...p).join()).join(' '), 7);
};

// someone who looks over an edge: body behind it, fists on it
export const fist = (x, y, c = '#6CC98B', d = '#35895F') =>
  part(
    sm(
      `${x - 17},${y - 8} ${x - 8},${y - 15} ${x + 8},${y - 15} ${x + 17},${y - 8} ${x + 16},${y + 10} ${x},${y + 14} ${x - 16},${y + 10}`,
    ),
    c,
    { s: 5, h: 3, inn: ln(`M${x - 6} ${y + 16}v-14M${x + 6} ${y + 16}v-14`, 3.4, d) },
  );

export const LOGO = [-820, -460, 1650, 600]; // its frame
export const without = (fig, ...n) => ({ ...fig, parts: fig.parts.filter((p) => !n.includes(p.n)) });
const ARMS = ['weapon', 'armL', 'armU', 'armF'];

export const logo = (o = {}) => {
  const d = letters.join(''),
    w = wall(),
    st = (d, c, w, dy = 0) =>
      `<path d="${d}" fill="${c}" stroke="${c}" stroke-width="${w}" stroke-linejoin="round" transform="translate(0 ${dy})"/>`,
    [kx, ky] = spot(0, 28, -204),
    [wx, wy] = spot(4, 125, -178),
    [ax, ay] = spot(5, 98, 0),
    [sx, sy] = spot(0, 29, -84),
    gx = 606,
    gy = bend(gx, -246)[1];
  return [
    o.plain ? '' : puppet(without(goblin(), ...ARMS), { x: gx, y: gy + 92, k: 1.5, ow: 4, shadow: 0, pose: { head: { r: -4 } } }),
    st(w, INK, 22, 24) + st(w, INK, 22) + st(w, '#4B2F7E', 2, 18),
    part(w, lg(['#B49AF6', '#7A5AC0', '#5F43A2']), {
      s: 0,
      h: 6,
      ow: 0,
      inn: [-640, -560, -470, -300, -226, -40, 60, 136, 250, 300, 420, 486, 610]
        .map((x, i) =>
          f(rr(x, n1(bend(x, [-238, -122, -214][i % 3])[1]), i % 3 ? 66 : 48, 26, 8), i % 2 ? '#fff' : '#3E2578', 'fill-opacity=".18"'),
        )
        .join(''),
    }),
    o.plain ? '' : fist(gx - 62, gy + 6) + fist(gx + 60, gy + 8),
    oakLeaf(wx - 18, wy - 8, -66, 1.04) + oakLeaf(wx + 18, wy - 8, 66, 1.04, '#7CCB52'),
    st(d, INK, 20, 22) + st(d, INK, 20),
    // the A is a gate, the K a tower
    part(`M${ax - 24} ${ay + 20}v-90h48v90Z`, '#E9484B', {
      s: 0,
      h: 0,
      ow: 6,
      inn:
        ln(`M${ax} ${ay - 70}v90M${ax - 12} ${ay - 70}v90M${ax + 12} ${ay - 70}v90`, 3, '#A32C42') +
        f(`M${ax - 30} ${ay - 22}h60v8h-60Z`, '#6A7292'),
    }) + f(el(ax + 6, ay + 2, 4), GOLD),
    [20, 16, 12, 8, 4].map((y) => st(d, '#A8441E', 3, y)),
    letters.map((l) => part(l, lg(['#FFF3A8', '#FFCB38', '#FF9622']), { s: 10, h: 5, so: 0.26, ho: 0.85, ow: 0 })),
    part(arch(sx, sy, 24, 48) + 'Z', '#7A2F3E', { s: 0, h: 0, ow: 5, inn: f(arch(sx + 3, sy + 3, 24, 46) + 'Z', '#FFF0A8') }),
    acorn(wx, wy - 50, 1.16),
    g(
      `translate(${kx + 2} ${ky - 2})`,
      ln('M0-104V-172', 12) + ln('M0-104V-172', 5, GOLD) + g('translate(2 -146) scale(1.2)', flagCloth(TEAL)),
      roof(0, 10, 150, 122, 'red', { bare: 1 }),
    ),
  ]
    .flat()
    .join('\n');
};

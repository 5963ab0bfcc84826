// The meadow, far to near. No ink on scenery: contrast and saturation fall with distance.
// Seven layers, drawn for the castle view; each repeats every LOOP pixels and follows the camera by its speed (1 = stays on screen).
import { tuft } from '../castle/garden.mjs';
import { GOLD } from '../kit/palette.mjs';
import { el, f, g, lg, ln, puff, rg, rnd, sm } from '../kit/shapes.mjs';

export const UNIT = 86.4; // pixels of a world unit
export const LOOP = 2880;
const W = LOOP;

// anything that crosses the seam is drawn on both sides
export const wrap = (x, r, d) => d(x) + (x < r ? d(x + W) : x > W - r ? d(x - W) : '');

// a ridge through points [x, y], closed at the bottom, the same at both ends
const ridge = (pts, bottom) => {
  const a = [-1, 0, 1].flatMap((k) => pts.map(([x, y]) => `${x + k * W},${y}`));
  return sm(`${-W},${bottom}! ${a.join(' ')} ${2 * W},${bottom}!`);
};

const cloud = (x, y, k, o = 1) =>
  wrap(x, 180 * k, (x) =>
    g(
      `translate(${x} ${y}) scale(${k})`,
      `<g fill-opacity="${o}">` +
        f(puff(0, 0, 120, 38, 11, 5), '#BFE3F7') +
        f(puff(-4, -10, 108, 32, 11, 6), '#F2FBFF') +
        f(puff(-18, -26, 56, 26, 8, 7), '#fff') +
        '</g>',
    ),
  );

export const pine = (x, y, h, c, c2) =>
  f(
    `M${x} ${y - h}L${x + h * 0.26} ${y - h * 0.5}H${x + h * 0.14}L${x + h * 0.34} ${y}H${x - h * 0.34}L${x - h * 0.14} ${y - h * 0.5}H${x - h * 0.26}Z`,
    c,
    `stroke="${c}" stroke-width="${h * 0.05}" stroke-linejoin="round"`,
  ) + f(`M${x} ${y - h}L${x - h * 0.26} ${y - h * 0.5}H${x - h * 0.14}L${x - h * 0.34} ${y}H${x - h * 0.1}Z`, c2, 'fill-opacity=".7"');

const round = (x, y, r, s, c, c2) =>
  f(`M${x - r * 0.1} ${y}V${y - r}h${r * 0.2}V${y}Z`, '#6E5A5A') +
  f(puff(x, y - r * 1.2, r, r * 0.92, 10, s), c) +
  f(puff(x - r * 0.2, y - r * 1.42, r * 0.66, r * 0.56, 9, s + 1), c2);

const peak = (x0, y, w, h, i) =>
  wrap(x0, w + 20, (x) => {
    const t = y - h,
      d = `M${x - w} ${y}L${x - w * 0.42} ${y - h * 0.56}L${x - w * 0.3} ${y - h * 0.6}L${x - 12} ${t}Q${x} ${t - 12} ${x + 12} ${t}L${x + w * 0.26} ${y - h * 0.66}L${x + w * 0.4} ${y - h * 0.6}L${x + w} ${y}Z`; // lit from the left
    return (
      f(d, lg(i % 2 ? ['#B9CFF5', '#E3EDF6'] : ['#A6C1F0', '#DCE8F6'])) +
      f(
        `M${x + 12} ${t}L${x + w * 0.26} ${y - h * 0.66}L${x + w * 0.4} ${y - h * 0.6}L${x + w} ${y}H${x + w * 0.3}L${x + w * 0.05} ${y - h * 0.5}L${x + w * 0.12} ${y - h * 0.7}Z`,
        '#8FA9E0',
        'fill-opacity=".35"',
      ) +
      f(
        `M${x - 12} ${t}Q${x} ${t - 12} ${x + 12} ${t}L${x + w * 0.2} ${y - h * 0.74}L${x + w * 0.08} ${y - h * 0.7}L${x} ${y - h * 0.78}L${x - w * 0.1} ${y - h * 0.68}L${x - w * 0.21} ${y - h * 0.74}Z`,
        '#fff',
        'fill-opacity=".85"',
      )
    );
  });

const forest = (y, seed, n, size, cs) => {
  const r = rnd(seed);
  let o = [];
  for (let i = 0; i < n; i++) {
    const x = Math.round((W * (i + r() * 0.7)) / n),
      k = size * (0.75 + r() * 0.5),
      yy = Math.round(y + r() * 14 - 7),
      t = r() < 0.4,
      a = r() < 0.5,
      b = r() < 0.5;
    o.push([
      yy,
      wrap(x, k * 2, (x) =>
        t ? pine(x, yy, Math.round(k * 2.1), cs[0], cs[1]) : round(x, yy, Math.round(k), i + seed, cs[a ? 0 : 2], cs[b ? 1 : 3]),
      ),
    ]);
  }
  return o
    .sort((a, b) => a[0] - b[0])
    .map((a) => a[1])
    .join('');
};

export const flower = (x, y, k = 1, c = '#fff') =>
  g(
    `translate(${x} ${y}) scale(${k})`,
    ln('M0 0V-16', 3, '#3E9B46'),
    [0, 72, 144, 216, 288]
      .map((a) => `<ellipse cx="0" cy="-6.500" rx="4.600" ry="6" fill="${c}" transform="translate(0 -20) rotate(${a})"/>`)
      .join(''),
    f(el(0, -20, 3.8), GOLD),
  );

const rock = (x, y, k) =>
  g(
    `translate(${x} ${y}) scale(${k})`,
    f(sm('-40,4! -34,-16 -12,-28 14,-24 34,-12 40,4!'), '#9C9CB8'),
    f(sm('-34,-6 -28,-18 -10,-27 12,-23 6,-12 -16,-10'), '#C9CBE0'),
  );

// camp: the crooked hill of stolen towers on the horizon, where the enemies come from
const camp = (x, y, k) =>
  g(
    `translate(${x} ${y}) scale(${k})`,
    f(sm('-330,170! -200,30 -120,-24 -40,-44 60,-40 150,-4 330,170!'), '#A9B4E6'),
    [
      [-96, -30, 44, 86, -8],
      [-34, -44, 58, 130, 5],
      [40, -44, 42, 92, 12],
      [98, -24, 36, 60, -6],
    ]
      .map(([x, y, w, h, r]) =>
        g(
          `translate(${x} ${y}) rotate(${r})`,
          f(`M${-w / 2} 14V${-h}h${w}V14Z`, '#9AA2DC'),
          f(`M${-w / 2} 14V${-h}h${w * 0.3}V14Z`, '#B4BCEC'),
          f(`M${-w * 0.72} ${-h}L0 ${-h - w * 0.95}L${w * 0.72} ${-h}Z`, '#8C88CE'),
          f(el(0, -h * 0.6, w * 0.11, w * 0.17), '#FFE3A3'),
        ),
      )
      .join(''),
    f(puff(-20, -210, 46, 18, 8, 3), '#B9B5E6', 'fill-opacity=".75"'),
    f(puff(24, -246, 62, 22, 9, 4), '#C6C4EE', 'fill-opacity=".6"'),
  );

// mood: 'day' in battle, 'gold' (late sun) between battles
const SKY = {
  day: [
    [0, '#37AEEA'],
    [0.45, '#84D8F5'],
    [0.78, '#FFF2CC'],
    [1, '#FFE3AE'],
  ],
  gold: [
    [0, '#5E8BEA'],
    [0.3, '#A9B4F4'],
    [0.52, '#FFC9B4'],
    [0.72, '#FFE3A6'],
    [1, '#FFE3A6'],
  ],
};

const sky = (mood) =>
  f(`M0-300H${W}V2H0Z`, SKY[mood][0][1]) +
  f(`M0 0H${W}V640H0Z`, lg(SKY[mood])) +
  f(
    el(760, 230, 900, 640),
    rg([
      [0, '#FFFBE0', 0.9],
      [0.2, '#FFF6CC', 0.6],
      [0.45, '#FFF3C0', 0.26],
      [0.7, '#FFF3C0', 0.08],
      [1, '#FFF3C0', 0],
    ]),
  );

const far = () =>
  [
    [60, 250, 240],
    [420, 300, 250],
    [760, 200, 200],
    [1040, 320, 280],
    [1290, 190, 190],
    [1610, 300, 290],
    [1860, 240, 230],
    [2150, 330, 280],
    [2440, 200, 210],
    [2680, 290, 260],
  ]
    .map(([x, h, w], i) => peak(x, 600, w, h, i))
    .join('') + camp(1480, 440, 0.66);

const clouds = () =>
  cloud(200, 250, 1.1) +
  cloud(930, 190, 1.15) +
  cloud(1290, 262, 0.72, 0.85) +
  cloud(1690, 186, 1.3) +
  cloud(2080, 290, 0.85, 0.9) +
  cloud(2480, 180, 1.2) +
  cloud(1110, 330, 0.5, 0.7);

const hills = ({ trees = true } = {}) =>
  f(
    ridge(
      [
        [120, 500],
        [480, 462],
        [840, 502],
        [1180, 458],
        [1500, 492],
        [1900, 456],
        [2280, 500],
        [2640, 470],
      ],
      720,
    ),
    lg(['#9CD9C0', '#C6EBC0']),
  ) + (trees ? forest(526, 5, 62, 23, ['#74BFA6', '#93D3B2', '#68B49E', '#86CBAA']) : '');

const woods = ({ trees = true } = {}) =>
  f(
    ridge(
      [
        [200, 556],
        [640, 530],
        [1060, 558],
        [1480, 532],
        [1900, 556],
        [2400, 534],
      ],
      760,
    ),
    lg(['#8BD583', '#B5E67C']),
  ) +
  (trees ? forest(598, 11, 50, 42, ['#3FA277', '#62BE80', '#36946F', '#55B27A']) : '') +
  f(
    `M0 560H${W}V640H0Z`,
    lg([
      [0, '#FFF6CF', 0],
      [1, '#FFF6CF', 0.5],
    ]),
  );

const meadow = ({ plant = flower } = {}) => {
  const r = rnd(42),
    put = (n, y0, y1, d) =>
      Array.from({ length: n }, () => [Math.round(r() * W), Math.round(y0 + r() * (y1 - y0)), r()])
        .sort((a, b) => a[1] - b[1])
        .map(d)
        .join(''),
    line = (dy, k = 1) => [0, 420, 900, 1400, 1900, 2400].map((x, i) => [x, dy + [4, 10, 0, 8, -2, 9][i] * k]);
  return [
    f(
      ridge(
        [
          [0, 612],
          [560, 604],
          [1160, 614],
          [1700, 602],
          [2300, 612],
        ],
        1200,
      ),
      lg([
        [0, '#A9E063'],
        [0.3, '#7FCB4D'],
        [1, '#4FA546'],
      ]),
    ),
    [
      [420, 634, 300, 11],
      [1240, 630, 330, 12],
      [1920, 626, 220, 9],
      [2560, 634, 240, 10],
    ]
      .map(([x, y, a, b]) => f(el(x, y, a, b), '#C5EE7C', 'fill-opacity=".7"'))
      .join(''),
    put(70, 612, 646, ([x, y, q]) => wrap(x, 30, (x) => tuft(x, y, +(0.42 + q * 0.25).toFixed(2), '#6CBF4C', '#A6E065'))),
    put(46, 618, 648, ([x, y, q]) =>
      wrap(x, 30, (x) => plant(x, y, +(0.42 + q * 0.2).toFixed(2), ['#fff', '#FFB3D1', '#FFE27A'][((q * 97) % 3) | 0])),
    ),
    // road: light and worn in the middle, soft towards the grass
    f(ridge(line(660), 1200), '#8CCB52'),
    f(ridge(line(664), 1200), '#E2B473'),
    f(
      ridge(line(672), 1200),
      lg([
        [0, '#F6DCA4'],
        [0.14, '#EFCB8C'],
        [0.3, '#E3B374'],
        [1, '#E3B374'],
      ]),
    ),
    put(64, 684, 796, ([x, y, q]) =>
      wrap(x, 130, (x) =>
        f(
          el(x, y, Math.round(36 + q * 80), +(3 + q * 3).toFixed(1)),
          q > 0.45 ? '#FCE9BC' : '#D29C60',
          `fill-opacity="${q > 0.45 ? 0.5 : 0.4}"`,
        ),
      ),
    ),
    put(34, 684, 800, ([x, y, q]) =>
      wrap(
        x,
        20,
        (x) =>
          f(el(x, y, +(4 + q * 4).toFixed(1), +(2.6 + q * 2.4).toFixed(1)), '#C08C5A') +
          f(el(x - 1, y - 1.5, +(3 + q * 2.6).toFixed(1), +(1.4 + q * 1.2).toFixed(1)), '#FBE8C4'),
      ),
    ),
    // grass grows into it from both sides
    put(26, 668, 674, ([x, y, q]) =>
      wrap(
        x,
        60,
        (x) =>
          f(puff(x, y - 3, 22 + q * 26, 6, 8, Math.round(q * 90)), '#8CCB52') +
          tuft(x + 6, y + 2, +(0.4 + q * 0.2).toFixed(2), '#5FB748', '#A6E065'),
      ),
    ),
    f(ridge(line(806, -0.7), 1200), '#C08A54'),
    f(
      ridge(line(810, -0.7), 1200),
      lg([
        [0, '#8BD452'],
        [0.1, '#6CC04A'],
        [0.4, '#4BA548'],
        [1, '#3E9446'],
      ]),
    ),
    put(30, 808, 812, ([x, y, q]) => wrap(x, 60, (x) => f(puff(x, y + 6, 20 + q * 30, 8, 8, Math.round(q * 90)), '#7FCB4D'))),
    Array.from({ length: 54 }, (_, i) =>
      wrap(Math.round((i * W) / 54 + r() * 36), 30, (x) => tuft(x, 815 + Math.round(r() * 9), +(0.5 + r() * 0.3).toFixed(2))),
    ).join(''),
    put(16, 850, 905, ([x, y, q]) =>
      wrap(x, 160, (x) => f(el(x, y, Math.round(60 + q * 90), Math.round(7 + q * 6)), '#8BD452', 'fill-opacity=".4"')),
    ),
    // flowers in loose groups
    put(15, 850, 914, ([x, y, q]) =>
      wrap(x, 90, (x) =>
        Array.from({ length: 4 + (((q * 50) % 4) | 0) }, (_, i) => {
          const dx = [0, 24, -22, 44, -40, 10, -10][i],
            dy = [0, 8, 10, -2, 0, 18, -12][i];
          return (i % 3 === 2 ? tuft : plant)(
            x + dx,
            y + dy,
            +(0.52 + ((q * 31 + i * 0.37) % 1) * 0.28).toFixed(2),
            i % 3 === 2 ? '#3E9B46' : ['#fff', '#FFB3D1', '#FFE27A', '#C9B6FF'][((q * 97) % 4) | 0],
          );
        }).join(''),
      ),
    ),
    put(26, 846, 916, ([x, y, q]) => wrap(x, 30, (x) => tuft(x, y, +(0.55 + q * 0.5).toFixed(2), '#3E9B46', '#7CCB4C'))),
  ].join('\n');
};

// front strip under the controls: darker, softer
const near = ({ plant = flower } = {}) => {
  const r = rnd(9);
  let d = '';
  for (let i = 0; i < 44; i++) {
    const x = Math.round(r() * W),
      y = Math.round(956 + r() * 100),
      q = r();
    d += wrap(x, 40, (x) =>
      q < 0.62
        ? tuft(x, y, +(0.9 + q * 0.6).toFixed(2), '#2F8449', '#58B04A')
        : plant(x, y, +(0.5 + q * 0.5).toFixed(2), ['#fff', '#FFB3D1', '#FFE27A', '#C9B6FF'][i % 4]),
    );
  }
  return (
    f(
      ridge(
        [
          [0, 930],
          [480, 918],
          [1100, 934],
          [1700, 920],
          [2340, 932],
        ],
        1200,
      ),
      lg([
        [0, '#55AE49'],
        [0.5, '#2C7C4B'],
        [1, '#2C7C4B'],
      ]),
    ) +
    d +
    [
      [-10, 1078, 90, 50],
      [560, 1096, 120, 46],
      [690, 1104, 90, 40],
      [1240, 1100, 130, 44],
      [1930, 1084, 70, 50],
      [2420, 1096, 130, 46],
    ]
      .map(([x, y, a, b], i) =>
        wrap(
          x,
          a + 20,
          (x) => f(puff(x, y, a, b, 10, i + 30), '#1F6B47') + f(puff(x - 8, y + 8, a * 0.86, b * 0.8, 10, i + 40), '#2C8550'),
        ),
      )
      .join('') +
    rock(1110, 972, 0.9) +
    rock(1160, 978, 0.5)
  );
};

export const LAYERS = [
  ['sky', 1, sky],
  ['clouds', 0.95, clouds],
  ['peaks', 0.9, far],
  ['hills', 0.75, hills],
  ['woods', 0.6, woods],
  ['meadow', 0, meadow],
  ['front', 0, near],
];

// layers a to b as seen by a camera centred at world x `cam`
export const scene = (cam, mood = 'day', a = 0, b = 9) =>
  LAYERS.slice(a, b)
    .map(([, speed, d]) => {
      const dx = Math.round((1 - cam) * UNIT * (1 - speed));
      return g(`translate(${dx} 0)`, d(mood));
    })
    .join('\n');

// a ring of stones with two logs; the flames are particles or, without effects, a picture
export const hearth = () =>
  f(el(0, 4, 46, 10), '#2C7C4B', 'fill-opacity=".35"') +
  ln('M-22 2L16-10M22 2L-16-10', 11, '#7A4A34') +
  ln('M-22 0L14-11M20-1L-15-12', 4, '#B07A4E') +
  [-34, -18, 0, 18, 34]
    .map((x) => g(`translate(${x} ${7 - Math.abs(x) * 0.16})`, f(el(0, 0, 11, 8), '#8C8CAC'), f(el(-2, -3, 7, 4), '#C9CBE0')))
    .join('');

export const tongue = (k = 1) =>
  g(
    `scale(${k})`,
    f(sm('2,-30! 10,-8 13,6 0,17 -13,6 -8,-7'), lg(['#FFB52E', '#FF7A2E'])),
    f(sm('1,-12! 6,2 6,9 0,14 -6,9 -5,2'), '#FFE99A'),
  );

export const blaze = () =>
  g('translate(-11 -18)', tongue(0.75)) + g('translate(12 -17)', tongue(0.65)) + g('translate(0 -24)', tongue(1.05));

export const fallen = () => f(sm('-13,0! 0,-7 13,0! 0,7'), '#8BD452') + f(sm('-13,0! 0,1 13,0! 0,7'), '#5DB548');

// warm wash laid over scenery and castle in the 'gold' mood
export const wash = () =>
  f(
    'M0 0H1920V1080H0Z',
    lg([
      [0, '#FFB27A', 0.1],
      [0.6, '#FF9E5A', 0.2],
      [1, '#7A3F8A', 0.26],
    ]),
  );

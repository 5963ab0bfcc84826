// First page of the story.
import { guard } from '../cast/folk.mjs';
import { vine } from '../castle/garden.mjs';
import { STONE, arch, band, blocks, merlons, wall } from '../castle/masonry.mjs';
import { GOLD, INK, TEAL } from '../kit/palette.mjs';
import { puppet } from '../kit/puppet.mjs';
import { el, f, g, lg, ln, part, sm } from '../kit/shapes.mjs';
import { turret } from './keep.mjs';
import { oakLeaf } from './logo.mjs';
import { air, birds, cloud, flowers, fringe, glow, land, left, pebbles, rays, sheep } from './props.mjs';

// 1 Long ago the last wall of the realm stood on a quiet hill.
const can = () =>
  part(sm('-14,-10! 22,-12! 24,28! -12,28!'), TEAL, { s: 5, h: 2 }) +
  ln('M-10-8Q4-34 18-10', 10) +
  ln('M-10-8Q4-34 18-10', 4, '#7FE3E0') +
  part(sm('22,14! 50,-12 56,-4! 26,26!'), TEAL, { s: 3, h: 1 }) +
  part(sm('46,-20 64,-6 58,4 42,-8'), GOLD, { s: 2, h: 1 });

const gardener = () => {
  const p = guard();
  p.parts = p.parts.map((q) => (q.n === 'weapon' ? { ...q, r: 64, d: can } : q));
  return p;
};

export const QUIET = [
  [
    'sky',
    0,
    () =>
      air([
        [0, '#5FB2EE'],
        [0.34, '#BFE6F4'],
        [0.54, '#FFF0CF'],
        [0.68, '#FFD2A8'],
        [1, '#FFD2A8'],
      ]) +
      glow(470, 330, 640, '#FFF8D8', 1) +
      rays(470, 330, 1500, 18, '#FFFBE0', 0.45, 0.1) +
      f(el(470, 330, 92), '#FFFCEE') +
      [
        [130, 170, 1.1],
        [950, 130, 1.4],
        [1690, 210, 1.2],
        [2060, 110, 1],
      ]
        .map((a) => cloud(...a, ['#FFD3C4', '#FFEEE2', '#fff']))
        .join('') +
      birds(720, 280, 1.4) +
      birds(1400, 130, 1),
  ],
  [
    'far',
    0.1,
    () =>
      land('-260,640 100,590 480,650 860,600 1300,650 1700,570 2180,630', ['#A9D8E4', '#D3F0D0']) +
      land('-260,720 260,660 700,730 1200,680 1700,720 2180,660', ['#94D6B4', '#CDEFB4']) +
      f(
        'M-260 600H2180V900H-260Z',
        lg([
          [0, '#FFF0CC', 0],
          [0.5, '#FFF0CC', 0.6],
          [1, '#FFF0CC', 0],
        ]),
      ),
  ],
  [
    'hill',
    0.3,
    () => {
      const step = (x, y, w, h, n, i) =>
        wall(x, y - h, w, h + 12, 'old', i, { many: 0.5, top: 10 }) +
        merlons(x + 4, y - h + 3, w - 8, n, 24, '#E8D6BE', '#F6E9D4') +
        band(x - 5, y - h - 2, w + 10, 12, '#F0E0C8', 2);
      return (
        land('-260,980 60,900 420,770 760,610 1060,508 1240,490 1440,514 1760,622 2180,790', ['#D6F084', '#93D25A', '#56AA4A']) +
        [
          [1500, 700, 190, 16],
          [820, 860, 180, 14],
          [1620, 930, 260, 18],
          [1010, 650, 120, 10],
        ]
          .map((a) => f(el(...a), '#E3F59A', 'fill-opacity=".26"'))
          .join('') +
        f(
          sm('760,1130! 800,1000 1060,900 1240,800 1190,710 1180,590! 1262,590! 1280,700 1352,800 1210,920 1010,1010 990,1130!'),
          '#84C850',
        ) +
        f(
          sm('776,1130! 816,1004 1066,908 1256,800 1204,710 1192,590! 1250,590! 1266,700 1334,800 1200,912 996,1004 972,1130!'),
          lg(['#FBE6B6', '#EFCB8C']),
        ) +
        pebbles([
          [1230, 700, 3],
          [1290, 790, 5],
          [1180, 870, 6],
          [1010, 950, 7],
        ]) +
        g(
          'translate(1220 602) scale(1.16)',
          step(-480, 84, 120, 72, 4, 3) +
            step(-370, 48, 130, 80, 4, 4) +
            step(-250, 16, 130, 88, 4, 5) +
            step(330, 74, 120, 64, 4, 6) +
            step(214, 34, 130, 80, 4, 7),
          // where it has fallen
          part('M446 110V54l16-8 6 16 18-4 4 20 16 4 4 28Z', STONE.old[0], {
            s: 7,
            h: 3,
            ow: 4,
            inn: blocks(440, 50, 70, 60, 'old', 3, 0.6),
          }),
          [
            [536, 116, 17, STONE.old[2]],
            [572, 134, 13, STONE.old[0]],
            [548, 150, 10, STONE.old[1]],
          ]
            .map(
              ([x, y, r, c]) =>
                f(el(x + 4, y + r * 0.7, r * 1.5, r * 0.4), INK, 'fill-opacity=".2"') +
                part(
                  sm(
                    `${x - r},${y + r * 0.7}! ${x - r},${y - r * 0.4} ${x},${y - r * 0.9} ${x + r * 1.1},${y - r * 0.3} ${x + r * 1.2},${y + r * 0.7}!`,
                  ),
                  c,
                  { s: 4, h: 2, ow: 4 },
                ),
            )
            .join(''),
          puppet(left(guard()), { x: -66, y: -116, k: 0.62, shadow: 0, shut: 1, pose: { head: { r: 14 }, torso: { r: 4 } } }),
          wall(-130, -150, 260, 164, 'old', 5, { many: 0.5 }),
          merlons(-126, -146, 252, 6, 28, '#E8D6BE', '#F6E9D4') + band(-136, -150, 272, 13, '#F0E0C8', 3),
          part(arch(0, 12, 116, 126) + 'Z', '#F6E9D4', { s: 5, h: 2, ow: 4 }),
          part(arch(0, 12, 84, 106) + 'Z', lg(['#CFEAF2', '#FFEFC8']), {
            s: 0,
            h: 0,
            ow: 4,
            inn: f(sm('-60,-30 0,-44 60,-30 60,20 -60,20'), '#B9E083'),
          }),
          g('translate(0 18)', turret(168, 104, 252, 'wood', 96, 4, [[-142, 36, 54]])),
          vine(
            [
              [122, 6],
              [128, -46],
              [118, -92],
              [130, -150],
            ],
            5,
          ),
          fringe(-490, -358, 97) +
            fringe(-376, -240, 61) +
            fringe(-256, -62, 27) +
            fringe(66, 226, 22) +
            fringe(214, 346, 46) +
            fringe(328, 500, 88),
        ) +
        sheep(700, 800, 1.2) +
        sheep(830, 740, 0.95) +
        sheep(1560, 770, 1.2) +
        sheep(1700, 850, 1.5) +
        flowers(1450, 850, 0.9, 6, 1) +
        flowers(1000, 780, 0.8, 5)
      );
    },
  ],
  [
    'planting',
    0.8,
    () =>
      land('-260,830 40,786 380,792 660,860 880,990 1010,1130! 1020,1130', ['#B9EA6C', '#6CC04A', '#3E9446']) +
      glow(590, 740, 190, '#FFF6A8', 0.95) +
      f(el(596, 838, 84, 16), '#A86E44') +
      f(el(590, 832, 66, 11), '#C98A52') +
      ln('M592 832Q586 780 594 730', 16) +
      ln('M592 832Q586 780 594 730', 7, '#8A5A3C') +
      oakLeaf(592, 776, -64, 0.62, '#7CCB52') +
      oakLeaf(592, 764, 62, 0.66) +
      oakLeaf(594, 738, 4, 0.84, '#8ADB5A') +
      [0, 1, 2]
        .map((i) =>
          part(
            sm(
              `${500 + i * 12},${742 + i * 22} ${506 + i * 12},${756 + i * 22} ${500 + i * 12},${762 + i * 22} ${494 + i * 12},${756 + i * 22}`,
            ),
            '#6FE4FF',
            { s: 0, h: 0, ow: 3 },
          ),
        )
        .join('') +
      puppet(gardener(), { x: 330, y: 850, k: 1.5, pose: { torso: { r: 7 }, armF: { r: -22 }, head: { r: 6 }, armU: { r: -40 } } }) +
      flowers(120, 900, 1.4, 6) +
      flowers(480, 930, 1.3, 5, 2) +
      flowers(-120, 880, 1.4, 6, 1),
    [-240, 500, 1280, 580],
  ],
];

// Third page of the story.
import { hexer, orc, troll } from '../cast/brutes.mjs';
import { boneArcher, goblin } from '../cast/pilferers.mjs';
import { GOLD } from '../kit/palette.mjs';
import { puppet } from '../kit/puppet.mjs';
import { el, f, g, lg, ln, n1, part, puff, rg, rr, sm } from '../kit/shapes.mjs';
import { keepFront } from './keep.mjs';
import { acorn } from './logo.mjs';
import { air, cloud, fringe, glow, land, rays } from './props.mjs';
import { tint } from './story-woods.mjs';

// 3 Only your castle still holds its banner high.
const bigFlag = (x, y, k, c = ['#FF8A70', '#E9484B']) =>
  g(
    `translate(${x} ${y}) scale(${k})`,
    part(sm('0,0! 70,-26 150,-16 230,14 320,10 410,-34! 388,50 420,138! 330,176 236,176 150,142 74,136 0,164!'), lg(c, 'h'), {
      s: 12,
      h: 5,
      ow: 6,
      inn:
        f(sm('150,-40! 196,0 236,10 232,180! 190,164 150,150!'), '#7A1E3C', 'fill-opacity=".22"') +
        f(sm('330,-10! 372,-10 420,-40 420,180 350,190!'), '#fff', 'fill-opacity=".14"') +
        f('M0-40H20V200H0Z', GOLD) +
        ln('M20 148Q76 120 150 126T236 160T330 160T410 122M20 10Q76-10 150 0T236 30T330 26T400-14', 7, GOLD),
    }),
    acorn(196, 66, 1.06),
  );

const ruin = (x, y, k, c, o = {}) =>
  // towers the thieves have already emptied
  g(
    `translate(${x} ${y}) scale(${k}) rotate(${o.r || 0})`,
    f('M-46 20V-190L-30-196L-24-176L-6-182L2-214L20-206L24-186L46-194V20Z', c[0]),
    f('M-46 20V-190L-30-196L-24-176L-14-180V20Z', c[1]),
    f(rr(-10, -140, 20, 34, 10), c[2]) + f(rr(6, -70, 16, 26, 8), c[2]),
    f('M46 20V-60L70-54L78-30L110-34L116 20ZM-46 20V-36L-80-44L-84-20L-116-16V20Z', c[0]),
    ln('M22-196L40-262', 6, c[2]) + f('M40-262L34-238L10-226L16-240L4-250Z', c[2]),
  );

const smoke = (x, y, k, c) =>
  [0, 1, 2, 3, 4]
    .map((i) =>
      f(
        puff(x + (i * i * 9 + i * 8) * k, y - i * 62 * k, (24 + i * 13) * k, (18 + i * 9) * k, 9, i + 3),
        c,
        `fill-opacity="${n1(0.6 - i * 0.1)}"`,
      ),
    )
    .join('');

const DARK = (c) => [0, 0, 0, ...[1, 3, 5].map((i) => +(parseInt(c.slice(i, i + 2), 16) / 255).toFixed(3))];

export const ALONE = [
  [
    'sky',
    0,
    () =>
      air([
        [0, '#33246E'],
        [0.26, '#7A4AA6'],
        [0.48, '#F0705A'],
        [0.64, '#FFC86A'],
        [1, '#FFC86A'],
      ]) +
      f(
        el(330, 250, 1150, 820),
        rg([
          [0, '#FFF6CC'],
          [0.2, '#FFE08A'],
          [0.45, '#FF9E66', 0.75],
          [0.75, '#D8588A', 0.3],
          [1, '#8A4AA6', 0],
        ]),
      ) +
      rays(-40, -160, 2300, 30, '#FFF6CC', 0.55, 0.04) +
      [
        [1500, 120, 2.4],
        [1980, 260, 2],
        [1080, 60, 1.6],
        [-40, 330, 1.7],
        [1760, 400, 1.3],
      ]
        .map((a) => cloud(...a, ['#4B2F86', '#6A3F9A', '#9A559E']))
        .join(''),
  ],
  [
    'far',
    0.15,
    () =>
      smoke(1370, 500, 0.9, '#5A3A86') +
      smoke(1800, 470, 1.1, '#5A3A86') +
      smoke(180, 530, 0.8, '#7A4A8A') +
      ruin(1360, 590, 0.9, ['#6A3C86', '#8A5298', '#4B2A70'], { r: -5 }) +
      ruin(1800, 560, 1.1, ['#6A3C86', '#8A5298', '#4B2A70'], { r: 6 }) +
      ruin(180, 610, 0.8, ['#7A4488', '#9A5A96', '#5A3478'], { r: 4 }) +
      land('-260,650 160,590 560,640 1000,610 1380,566 1800,540 2180,580', ['#8A4A94', '#C86A7E']) +
      f(
        'M-260 480H2180V900H-260Z',
        lg([
          [0, '#FFB46A', 0],
          [0.55, '#FFB46A', 0.5],
          [1, '#FFB46A', 0],
        ]),
      ),
  ],
  [
    'castle',
    0.35,
    () =>
      land('-260,900 120,850 420,770 640,728 860,720 1060,748 1320,830 1700,880 2180,860', ['#C9D66A', '#6A9A4A', '#3A5A4A']) +
      f(sm('806,716! 870,716! 886,770 960,850 1120,1130! 860,1130! 830,860 800,770'), lg(['#FFE0A0', '#C8906A'])) +
      ln('M838 240V16', 15) +
      ln('M838 240V16', 7, GOLD) +
      part(el(838, 14, 12), GOLD, { s: 4, h: 2 }) +
      bigFlag(843, 38, 1.02) +
      glow(838, 420, 520, '#FFF0B0', 0.6) +
      g('translate(838 722) scale(.66)', keepFront()),
  ],
  [
    'thieves',
    0.8,
    () => {
      const crowd = [
        puppet({ ...troll(), foe: 0 }, { x: 120, y: 1000, k: 1.1, shadow: 0 }),
        puppet({ ...goblin(), foe: 0 }, { x: 390, y: 990, k: 1.36, shadow: 0 }),
        puppet(boneArcher(), { x: 1866, y: 930, k: 1.4, shadow: 0 }),
        puppet(orc(), { x: 1600, y: 950, k: 1.36, shadow: 0 }),
        puppet(hexer(), { x: 1378, y: 946, k: 1.26, shadow: 0 }),
        puppet(goblin(), { x: 1180, y: 972, k: 1.2, shadow: 0 }),
      ].join('');
      return (
        g('translate(-5 -6)', tint(DARK('#FFB06A'), crowd)) +
        tint([0.3, 0.2, 0.36, 0.11, 0.05, 0.2], crowd) +
        land('-260,930 0,920 300,960 800,1020 1200,950 1600,900 2180,880', ['#4A2A6E', '#24143F']) +
        fringe(-240, 2160, 1010, 1.8, ['#2E1A4E', '#3A2262', '#5A3480'], 4)
      );
    },
  ],
];

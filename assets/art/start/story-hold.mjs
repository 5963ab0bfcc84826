// Last page of the story.
import { orc, troll } from '../cast/brutes.mjs';
import { archer, leader, warrior, wizard } from '../cast/folk.mjs';
import { bat, boneArcher, goblin, wolf } from '../cast/pilferers.mjs';
import { band, merlons } from '../castle/masonry.mjs';
import { banner } from '../castle/places.mjs';
import { puppet } from '../kit/puppet.mjs';
import { el, f, g, lg, sm } from '../kit/shapes.mjs';
import { hit, shot, smoke, spark, trail } from '../kit/sparks.mjs';
import { scene } from '../scenery/meadow.mjs';
import { keepFront } from './keep.mjs';
import { air, cloud, glow, land, pebbles, rays } from './props.mjs';
import { STEP, tint } from './story-woods.mjs';
import { CAST } from './title.mjs';

// 4 Call your heroes and hold the gate!
const fly = (x, y, deg, len = 150, k = 0.8) => {
  const t = (deg * Math.PI) / 180;
  return trail(Math.round(x - len * Math.cos(t)), Math.round(y - len * Math.sin(t)), x, y, 9, '#fff', -6, 0.85) + shot(x, y, deg, k);
};

const CHARGE = {
  torso: { r: 12, x: 6 },
  legN: { r: 30 },
  legF: { r: -38 },
  armU: { r: 104 },
  armL: { r: 44 },
  weapon: { r: -96 },
  head: { r: -10 },
  cape: { r: 34 },
  armF: { r: -16 },
  shield: { r: 10 },
};

export const HOLD = [
  [
    'sky',
    0,
    () =>
      air([
        [0, '#2E8FE6'],
        [0.34, '#8FD8F5'],
        [0.58, '#FFE9B4'],
        [1, '#FFE9B4'],
      ]) +
      f(
        'M-240 0H2160V1100H-240Z',
        lg(
          [
            [0.5, '#5A3A96', 0],
            [0.8, '#5A3A96', 0.6],
            [1, '#3A2474', 0.9],
          ],
          'h',
        ),
      ) +
      glow(560, 480, 1000, '#FFF3C0', 1) +
      rays(520, 620, 2100, 30, '#FFFBE0', 0.7, 0.05) +
      [
        [1830, 110, 2.2],
        [2080, 300, 1.6],
        [1500, 60, 1.3],
      ]
        .map((a) => cloud(...a, ['#4B2F86', '#6A4AA6', '#9070C8']))
        .join(''),
  ],
  [
    'far',
    0.15,
    () =>
      g('translate(-480 40)', scene(1, 'day', 3, 5)) +
      land('-260,694 300,676 960,690 1600,674 2180,692', ['#D6F09C', '#A9DF68']) +
      glow(2200, 800, 1000, '#4B2F86', 0.9, 620),
  ],
  [
    'gate',
    0.3,
    () =>
      land('-260,800 400,786 1100,790 1600,770 2180,780', ['#B4E86A', '#7FCB4D', '#4FA546']) +
      f(sm('440,790! 640,790! 900,806 1400,800 2180,786! 2180,980! 1300,1000 700,1030 300,1130! 0,1130! 280,930'), '#8CCB52') +
      f(
        sm('450,790! 630,790! 900,816 1400,810 2180,796! 2180,966! 1300,986 680,1014 270,1130! 30,1130! 300,930'),
        lg(['#FFF0C0', '#E8BE80']),
      ) +
      g('translate(540 800) scale(1.42)', keepFront({ open: 1 })) +
      puppet(leader(), {
        x: 516,
        y: 452,
        k: 1.12,
        shadow: 0,
        pose: { armF: { r: -60 }, weapon: { r: 66 }, armU: { r: -108 }, armL: { r: 90 }, head: { r: -4 }, cape: { r: 20 } },
      }) +
      g(
        'translate(540 800) scale(1.42)',
        merlons(-136, -258, 272, 7, 30, '#FCEFD6', '#FFFAEE') + band(-146, -262, 292, 14, '#FFFAEE', 4),
        g('translate(0 -240) scale(1.16)', banner(0, 0, 1)),
      ) +
      glow(540, 740, 260, '#FFF0B0', 1, 200) +
      puppet(warrior({ skin: { R: '#4F9BE8', RD: '#2A5FB0', P: '#8FE8F5', PD: '#3FA9C4' } }), { x: 556, y: 822, k: 1.06, pose: CHARGE }),
  ],
  [
    'heroes',
    0.6,
    () =>
      trail(390, 540, 1700, 610, 44, '#48CFF8', -190, 0.9) +
      trail(900, 440, 1700, 610, 18, '#fff', -80) +
      [
        [700, 930, 190],
        [1340, 900, 230],
        [1760, 940, 160],
        [420, 990, 130],
      ]
        .map(([x, y, w]) => f(el(x, y, w, 9), '#FFF3CE', 'fill-opacity=".5"'))
        .join('') +
      pebbles([
        [620, 960, 7],
        [1180, 950, 6],
        [1540, 956, 8],
        [330, 940, 6],
      ]) +
      puppet(wizard(), { x: 232, y: 862, k: 1.5, pose: CAST }) +
      puppet(archer({ pull: 52 }), { x: 850, y: 866, k: 1.5, pose: { torso: { r: -4 }, head: { r: -3 } } }) +
      smoke(1010, 880, 1.1, 3) +
      smoke(940, 890, 0.7, 5) +
      puppet(warrior(), { x: 1150, y: 862, k: 1.7, pose: CHARGE }),
  ],
  [
    'thieves',
    0.8,
    () =>
      tint(
        [0.62, 0.5, 0.78, 0.06, 0.02, 0.14],
        [2120, 2000, 1880, 1740, 1620]
          .map((x, i) => puppet(i % 2 ? goblin() : boneArcher(), { x, y: 760 + (i % 2) * 10, k: 0.8, pose: STEP(1) }))
          .join(''),
      ) +
      tint(
        [0.9, 0.82, 0.97, 0.01, 0, 0.04],
        puppet(troll(), { x: 2150, y: 826, k: 1.16, pose: { armU: { r: 70 }, armL: { r: 30 }, head: { r: -4 } } }) +
          puppet(orc(), { x: 1740, y: 840, k: 1.36, pose: STEP(1) }) +
          puppet(goblin(), {
            x: 1580,
            y: 882,
            k: 1.4,
            pose: { torso: { r: -12 }, head: { r: -8 }, legN: { r: 24 }, legF: { r: -24 }, armU: { r: -60 } },
          }) +
          puppet(wolf(), {
            x: 1446,
            y: 806,
            k: 1.24,
            pose: { legFN: { r: -44 }, legFF: { r: -30 }, legBN: { r: 30 }, legBF: { r: 36 }, body: { r: -14, y: -10 }, tail: { r: 16 } },
          }) +
          puppet(bat(), { x: 1560, y: 430, k: 1.1, shadow: 0, pose: { wingN: { r: 20 }, wingF: { r: -20 } } }) +
          puppet(bat(), { x: 1790, y: 350, k: 0.9, shadow: 0, pose: { wingN: { r: -16 }, wingF: { r: 16 } } }),
      ),
  ],
  [
    'shots',
    0.8,
    () =>
      hit(1330, 752, 36, '#FFB52E') +
      hit(1700, 606, 46, '#7FF3FF') +
      fly(1330, 500, 10) +
      fly(1480, 600, 14) +
      fly(1250, 420, 4) +
      trail(1150, 320, 1500, 330, 34, '#FF8A2A', -50) +
      hit(1512, 336, 34, '#FFE07A') +
      [
        [430, 500, 14],
        [500, 440, 10],
        [700, 372, 12],
        [640, 640, 12],
        [430, 700, 14],
      ]
        .map((a) => spark(...a, '#fff'))
        .join(''),
  ],
];

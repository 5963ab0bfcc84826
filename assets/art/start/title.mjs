// The title picture. The heroes on its knolls are figures, which the game adds.
import { crown } from '../castle/garden.mjs';
import { el, f, g, lg, sm } from '../kit/shapes.mjs';
import { spark } from '../kit/sparks.mjs';
import { scene } from '../scenery/meadow.mjs';
import { keepFront } from './keep.mjs';
import { logo } from './logo.mjs';
import { flowers, glow, land, pebbles, rays } from './props.mjs';

export const CAST = { armF: { r: -34 }, weapon: { r: 44 }, armU: { r: -60 }, armL: { r: 30 }, head: { r: -6 }, torso: { r: -3 } };

export const TITLE = [
  [
    'sky',
    0,
    () =>
      f(
        'M-240 0H2160V1100H-240Z',
        lg([
          [0, '#2A98E8'],
          [0.3, '#6FCBF5'],
          [0.58, '#FFF0C4'],
          [1, '#FFF0C4'],
        ]),
      ) +
      glow(900, 360, 820, '#FFF6C4', 1) +
      rays(900, 360, 1500, 20, '#FFFBE0', 0.62, 0.08) +
      g('translate(-480 30)', scene(1, 'day', 1, 5)) +
      land('-260,694 300,676 960,690 1600,674 2180,692', ['#D6F09C', '#A9DF68']) +
      f(
        'M-240 480H2160V860H-240Z',
        lg([
          [0, '#FFE9A8', 0],
          [0.5, '#FFE9A8', 0.42],
          [1, '#FFE9A8', 0],
        ]),
      ),
  ],
  [
    'castle',
    0.3,
    () =>
      f(sm('-260,1100! -260,850 200,828 620,804 960,792 1300,804 1720,828 2180,850 2180,1100!'), lg(['#BDEB6E', '#84CE4F', '#4FA546'])) +
      f(el(1010, 892, 620, 26), '#2B7A50', 'fill-opacity=".35"') +
      f(sm('890,876! 1030,876! 1052,930 1130,990 1340,1110! 580,1110! 790,990 868,930'), '#8CCB52') +
      f(sm('900,876! 1020,876! 1040,930 1112,990 1316,1110! 604,1110! 808,990 880,930'), lg(['#F9E3B0', '#EFCB8C', '#E3B374'])) +
      pebbles([
        [930, 970, 5],
        [1050, 1000, 7],
        [860, 1030, 7],
        [1120, 1050, 6],
        [1000, 930, 4],
      ]) +
      crown(960, 214, 372, 216, 14) +
      g('translate(960 884) scale(.85)', keepFront()),
  ],
  [
    'knoll-left',
    0.7,
    () =>
      f(sm('-260,1100! -260,962 40,930 330,944 560,1000 700,1100!'), lg(['#8ED655', '#4BA548', '#2C7C4B'])) +
      flowers(40, 1062, 1.5, 6) +
      flowers(300, 1070, 1.3, 5, 1),
    [-240, 560, 960, 520],
  ],
  [
    'knoll-right',
    0.7,
    () =>
      f(sm('2180,1100! 2180,962 1880,930 1590,944 1360,1000 1220,1100!'), lg(['#8ED655', '#4BA548', '#2C7C4B'])) +
      flowers(1880, 1062, 1.5, 6, 2) +
      flowers(1640, 1070, 1.3, 5, 3),
    [1200, 560, 960, 520],
  ],
  [
    'logo',
    1,
    () =>
      g('translate(960 322) scale(.68)', logo()) + spark(500, 196, 22, '#fff') + spark(1440, 214, 17, '#fff') + spark(906, 190, 13, '#fff'),
    [390, 0, 1140, 420],
  ],
];

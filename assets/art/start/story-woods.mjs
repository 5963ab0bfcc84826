// Second page of the story.
import { hexer, orc, troll } from '../cast/brutes.mjs';
import { bat, boneArcher, goblin, wolf } from '../cast/pilferers.mjs';
import { puppet } from '../kit/puppet.mjs';
import { def, el, f, g, lg, puff, rnd, rr, sm } from '../kit/shapes.mjs';
import { spark } from '../kit/sparks.mjs';
import { air, fringe, glow, land } from './props.mjs';

// 2 Then the dark woods woke, and the creatures marched.
// night light on figures: [red, green, blue] and how much of the night's own colour is added
export const tint = (m, ...b) =>
  `<g filter="url(#${def('tint' + m, (id) => `<filter id="${id}" color-interpolation-filters="sRGB"><feColorMatrix values="${m[0]} 0 0 0 ${m[3]} 0 ${m[1]} 0 0 ${m[4]} 0 0 ${m[2]} 0 ${m[5]} 0 0 0 1 0"/></filter>`)})">${b.join('')}</g>`;

const gnarl = (x, y, k, c, o = {}) => {
  // a tree that has opened its eyes
  const [a, b, top, b2 = b] = c,
    e = (s) =>
      glow(s * 26, -212, 46, o.eye || '#FFD24A', 0.55) +
      f(`M${s * 8}-196Q${s * 16}-218 ${s * 48}-232Q${s * 46}-200 ${s * 24}-192Z`, o.eye || '#FFE27A') +
      f(el(s * 22 - 2, -205, 4, 7), a);
  return g(
    `translate(${x} ${y}) scale(${k} ${Math.abs(k)})`,
    f(puff(0, -410, 190, 70, 11, 6), top),
    [
      [150, -450, 150, 84, 8],
      [-190, -440, 130, 76, 3],
      [-20, -520, 230, 120, 5],
    ]
      .map(
        ([x, y, a, b, i]) =>
          f(puff(x, y, a, b, 12, i), top) + f(puff(x - a * 0.16, y - b * 0.24, a * 0.72, b * 0.62, 11, i + 1), b2, 'fill-opacity=".55"'),
      )
      .join(''),
    f(
      sm(
        '-130,6! -70,-40 -56,-140 -64,-250 -120,-330 -230,-350! -236,-366 -130,-372 -66,-330! -70,-420 -130,-480! -120,-496 -50,-440 -20,-370! -4,-440 -20,-520! -2,-530 26,-450 30,-366! 70,-420 90,-490! 108,-486 96,-410 74,-346! 140,-380 230,-350! 228,-332 130,-330 70,-250 62,-150 76,-50 140,6! 60,-10 30,8! 0,-14 -40,8! -80,-10',
      ),
      a,
    ),
    f(sm('-96,-6! -58,-50 -46,-140 -54,-250 -84,-310! -50,-280 -28,-200 -30,-90 -50,-20!'), b, 'fill-opacity=".7"'),
    o.blind
      ? ''
      : e(-1) + e(1) + f('M-34-152L-18-158L-8-146L8-158L18-146L36-160Q28-128 0-126Q-26-130-34-152Z', '#FF9E3A', 'fill-opacity=".8"'),
  );
};

const FAR = ['#6A57B4', '#7E6AC6', '#6A57B4'];
const MID = ['#4A3790', '#5F4AA8', '#46348A'];
const NEAR = ['#2B1B58', '#3D2A74', '#281850'];
const NIGHT = [0.86, 0.76, 0.96, 0.0, 0.0, 0.05];
export const STEP = (a) => ({ legN: { r: 22 * a }, legF: { r: -22 * a }, torso: { r: 3, y: -3 }, head: { r: -3 } });

const house = (x, y, k, lit = 1, s = 1) =>
  g(
    `translate(${x} ${y}) scale(${k * s} ${k})`,
    f('M-30 0V-36H30V0Z', '#5E4A9E') +
      f('M-30 0V-36H-6V0Z', '#7A66BC') +
      f('M-42-34L0-70L42-34Z', '#43307E') +
      f('M14-52V-72H24V-44Z', '#43307E'),
    lit ? glow(4, -18, 44, '#FFD98A', 0.7) : '',
    f(rr(-20, -26, 13, 13, 3), lit ? '#FFE9A0' : '#3A2870') + f(rr(4, -26, 13, 26, 5), lit ? '#FFD27A' : '#3A2870'),
  );

export const WAKE = [
  [
    'sky',
    0,
    () => {
      const r = rnd(17);
      return (
        air([
          [0, '#221858'],
          [0.3, '#45369A'],
          [0.52, '#9A62C4'],
          [0.66, '#F29CB4'],
          [1, '#F29CB4'],
        ]) +
        glow(520, 220, 760, '#F6C8F0', 0.85) +
        glow(520, 220, 230, '#FFF3CE', 0.7) +
        f(el(520, 220, 122), '#FFF3CE') +
        [
          [484, 190, 22],
          [560, 254, 30],
          [552, 168, 13],
          [474, 266, 12],
        ]
          .map((a) => f(el(...a), '#F2DCA8'))
          .join('') +
        Array.from({ length: 46 }, () =>
          spark(Math.round(r() * 2400 - 240), Math.round(r() * 430), Math.round(3 + r() * 7), '#FFF6D8', 0.85),
        ).join('')
      );
    },
  ],
  [
    'far',
    0.15,
    () =>
      land('-260,610 100,570 480,620 860,580 1300,560 1700,520 2180,530', ['#8F6CCB', '#D08FC8']) +
      [980, 1250, 1420, 1640, 1730, 2080]
        .map((x, i) => gnarl(x, 650 + (i % 3) * 14, (i % 2 ? -1 : 1) * (0.66 + (i % 3) * 0.12), FAR, { blind: i === 3 }))
        .join('') +
      house(150, 602, 1.1, 0) +
      house(250, 604, 1.4, 1) +
      house(362, 618, 1.1, 0, -1) +
      house(452, 624, 1.3, 1, -1) +
      f(
        'M-260 480H2180V860H-260Z',
        lg([
          [0, '#EFA8CC', 0],
          [0.6, '#EFA8CC', 0.5],
          [1, '#EFA8CC', 0],
        ]),
      ),
  ],
  [
    'woods',
    0.3,
    () =>
      land('-260,740 200,706 700,690 1200,660 1700,640 2180,640', ['#7E5CBC', '#4C3A94']) +
      gnarl(1130, 730, 1.3, MID) +
      gnarl(1846, 730, -1.4, MID) +
      f(
        'M-260 560H2180V860H-260Z',
        lg([
          [0, '#C88AD8', 0],
          [0.7, '#C88AD8', 0.42],
          [1, '#C88AD8', 0],
        ]),
      ),
  ],
  [
    'march',
    0.6,
    () => {
      const r = rnd(5);
      return (
        land('-260,800 200,772 700,742 1300,722 1800,716 2180,716', ['#6A4CAC', '#3F2D82']) +
        f(
          sm('-260,900! 200,836 700,786 1300,762 1800,752 2180,750! 2180,900 1500,908 900,940 300,1010 -260,1090!'),
          lg(['#D8A0D8', '#9A6CC0']),
        ) +
        Array.from({ length: 40 }, () => {
          const x = Math.round(r() * 2400 - 240),
            y = Math.round(850 + r() * 60 - x * 0.03);
          return f(el(x, y, Math.round(20 + r() * 60), 4), r() < 0.5 ? '#F0C4E4' : '#7E54AC', 'fill-opacity=".4"');
        }).join('') +
        tint(
          NIGHT,
          puppet(troll(), {
            x: 1530,
            y: 808,
            k: 1.14,
            ow: 5,
            pose: { legN: { r: 10 }, legF: { r: -12 }, armU: { r: 8 }, head: { r: -2 } },
          }),
          puppet(hexer(), { x: 1236, y: 786, k: 1.22, pose: STEP(0.6) }),
          puppet(orc(), { x: 948, y: 818, k: 1.16, pose: STEP(0.8) }),
          puppet(boneArcher(), { x: 736, y: 790, k: 1.14, pose: STEP(0.7) }),
          puppet(wolf(), { x: 540, y: 830, k: 1.1, pose: { legFN: { r: -24 }, legBN: { r: 20 }, legBF: { r: 26 }, tail: { r: 10 } } }),
          puppet(goblin(), { x: 320, y: 822, k: 1.24, pose: STEP(1) }),
          puppet(bat(), { x: 800, y: 470, k: 0.9, shadow: 0, pose: { wingN: { r: 20 }, wingF: { r: -20 } } }),
          puppet(bat(), { x: 690, y: 330, k: 0.6, shadow: 0, pose: { wingN: { r: -16 }, wingF: { r: 16 } } }),
          puppet(bat(), { x: 940, y: 300, k: 0.5, shadow: 0, pose: { wingN: { r: 14 }, wingF: { r: -14 } } }),
        ) +
        glow(388, 692, 130, '#FFC35A', 0.6) +
        glow(1130, 626, 120, '#C8FF6A', 0.5)
      );
    },
  ],
  [
    'front',
    1,
    () =>
      gnarl(-210, 1120, -1.4, NEAR, { blind: 1 }) +
      land('-260,1010 200,990 700,1030 1200,1000 1700,1030 2180,960', ['#33226A', '#1F1446']) +
      fringe(-240, 2160, 1016, 1.8, ['#2B1B58', '#33226A', '#4A3790'], 8),
  ],
];

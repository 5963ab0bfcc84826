// The landscapes in which lands are fought for. Each is the meadow in other colours, with things of its own growing in it.
import { inDye } from '../kit/dye.mjs';
import { el, f, g, glow, lg, ln, puff, rnd, sm } from '../kit/shapes.mjs';
import { LAYERS, LOOP, pine, wrap } from './meadow.mjs';

// The meadow's colours, by their hues.
const GRASS = [65, 175];
const ROAD = [20, 55];
const DISTANCE = [185, 260];

// What stands in place of trees: each takes its foot, its height, and a dark and a light tone.
const cactus = (x, y, height, dark, light) => {
  const arms = 'M0 0V-84M0-30h-16q-10 0-10-10v-16M0-44h16q10 0 10-10v-14';
  return g(`translate(${x} ${y}) scale(${height / 110})`, ln(arms, 19, dark), g('translate(-3 -1)', ln(arms, 8, light)));
};

const deadTree = (x, y, height, dark) =>
  g(
    `translate(${x} ${y}) scale(${(x % 2 ? height : -height) / 90} ${height / 90})`,
    ln('M0 0C-4-30 8-50 0-84', 10, dark),
    ln('M0-40L-24-62L-22-80M2-56L24-74L38-72M-14-53L-36-56', 5, dark),
  );

const crag = (x, y, height, dark, light) =>
  g(
    `translate(${x} ${y}) scale(${height / 100})`,
    f('M-36 0L-22-56L-10-44L4-100L20-50L28-60L40 0Z', dark),
    f('M-36 0L-22-56L-16-30L-10-44L4-100L2-30L-6 0Z', light),
  );

const snowyPine = (x, y, height, dark, light) =>
  pine(x, y, height, dark, light) + pine(x, y - height * 0.56, height * 0.44, '#fff', '#fff');

// What stands in place of flowers.
const small = (draw) => (x, y, size) => g(`translate(${x} ${y}) scale(${size})`, draw);
const pebble = (dark, light) => small(f(sm('-16,2! -11,-10 6,-13 16,2!'), dark) + f(sm('-11,-4 -7,-10 5,-11 0,-5'), light));
const toadstool = (cap) =>
  small(ln('M0 0V-12', 7, '#FFF1D2') + f(sm('-15,-11! -9,-24 9,-24 15,-11!'), cap) + f(el(-5, -18, 2.6) + el(6, -16, 2), '#fff'));

export const ZONES = {
  forest: {
    sky: ['#3FA9B8', '#9FE0C8', '#F2F7C0'],
    baths: [
      { hue: GRASS, to: 138, lighter: -0.13, vivid: 0.8 },
      { hue: ROAD, to: 28, lighter: -0.14, vivid: 0.55 },
      { hue: DISTANCE, to: 170, lighter: -0.1, vivid: 0.55 },
    ],
    tree: pine,
    rows: [
      { count: 80, height: 170, tones: ['#5FAE98', '#7CC4A6'] },
      { count: 46, height: 250, tones: ['#24785A', '#3F9E6A'] },
    ],
    plant: toadstool('#F2604D'),
  },
  arid: {
    sky: ['#4FB4E6', '#FFE3B0', '#FFC27A'],
    baths: [
      { hue: [125, 175], to: 28, lighter: 0.16, vivid: 1.2 },
      { hue: GRASS, to: 38, lighter: 0.14, vivid: 1.45 },
      { hue: ROAD, to: 24, lighter: -0.06, vivid: 0.85 },
      { hue: DISTANCE, to: 16, lighter: -0.08 },
    ],
    tree: cactus,
    rows: [
      { count: 20, height: 54, tones: ['#B9BE84', '#CFD29A'] },
      { count: 17, height: 112, tones: ['#5FA060', '#8CC474'] },
    ],
    plant: pebble('#C98A52', '#F6DCA4'),
    snow: '#FFE8CC',
  },
  mist: {
    sky: ['#5F6AA4', '#A4AED4', '#E3E8F4'],
    baths: [
      { hue: GRASS, to: 215, lighter: 0.02, vivid: 0.4 },
      { hue: ROAD, to: 255, lighter: -0.02, vivid: 0.28 },
      { hue: DISTANCE, to: 235, lighter: -0.06, vivid: 0.4 },
    ],
    tree: deadTree,
    rows: [
      { count: 34, height: 80, tones: ['#959CC4'] },
      { count: 22, height: 150, tones: ['#625C8C'] },
    ],
    plant: toadstool('#7FE8FF'),
    haze: '#EAF4FF',
  },
  glacier: {
    sky: ['#5A9CE8', '#B4E0FA', '#F6FCFF'],
    baths: [
      { hue: GRASS, to: 205, lighter: 0.36, vivid: 1.35 },
      { hue: ROAD, to: 208, lighter: 0.02, vivid: 0.8 },
    ],
    tree: snowyPine,
    rows: [
      { count: 56, height: 60, tones: ['#9CC4E4', '#BCDCF2'] },
      { count: 36, height: 112, tones: ['#4F8CB8', '#7FB4D8'] },
    ],
    plant: small(f('M-10 0L-13-16L-4-9L1-28L7-10L14-16L10 0Z', '#6FC4F0') + f('M-4 0L1-28L2 0Z', '#fff')),
  },
  lava: {
    sky: ['#45204E', '#A8345A', '#FFA04A'],
    baths: [
      { hue: GRASS, to: 312, lighter: -0.14, vivid: 0.5 },
      { hue: ROAD, to: 350, lighter: -0.2, vivid: 0.36 },
      { hue: DISTANCE, to: 330, lighter: -0.44, vivid: 0.55 },
    ],
    tree: crag,
    rows: [
      { count: 30, height: 76, tones: ['#7A3A5E', '#A04E66'] },
      { count: 20, height: 140, tones: ['#45204E', '#6E3560'] },
    ],
    plant: small(glow(0, -4, 30, '#FF9A3A', 0.8, 18) + f(sm('-13,2! -8,-9 6,-11 13,2!'), '#FF8A2E') + f(el(-1, -3, 6, 3), '#FFE27A')),
    haze: '#FF8A2E',
    snow: '#F2784A',
  },
};

const row = (tree, foot, { count, height, tones }) => {
  const chance = rnd(foot + count);
  return Array.from({ length: count }, (_, i) => {
    const x = Math.round((LOOP * (i + chance() * 0.8)) / count);
    const [y, tall] = [Math.round(foot + chance() * 14), Math.round(height * (0.7 + chance() * 0.5))];
    return wrap(x, height, (at) => tree(at, y, tall, ...tones));
  }).join('');
};

const haze = (colour) =>
  Array.from({ length: 9 }, (_, i) =>
    wrap(i * 320 + 90, 260, (x) => f(puff(x, 596 + (i % 3) * 6, 220, 22, 14, i + 2), colour, 'fill-opacity=".5"')),
  ).join('');

const MEADOW = Object.fromEntries(LAYERS.map(([name, , draw]) => [name, draw]));
const BARE = { trees: false };

// The drawings of its layers, by the names of the meadow's.
export const layersOf = (zone) => {
  const dyed = (draw) => inDye(zone.baths, draw);
  // Its plants are put in after the dyeing, so that they keep their own colours.
  const planted = (draw) => {
    const plants = [];
    return dyed(() => draw({ plant: (...place) => (plants.push(zone.plant(...place)), '') })) + plants.join('');
  };
  const snowy = (draw) => dyed(draw).replace(/#fff\b|#F2FBFF/g, (white) => zone.snow ?? white);
  return {
    sky: () => f(`M0 0H${LOOP}V540H0Z`, lg(zone.sky)),
    clouds: () => snowy(MEADOW.clouds),
    peaks: () => snowy(MEADOW.peaks),
    hills: () => dyed(() => MEADOW.hills(BARE)) + row(zone.tree, 520, zone.rows[0]),
    woods: () => dyed(() => MEADOW.woods(BARE)) + row(zone.tree, 596, zone.rows[1]) + (zone.haze ? haze(zone.haze) : ''),
    meadow: () => planted(MEADOW.meadow),
    front: () => dyed(() => f(`M0 1150H${LOOP}V1400H0Z`, '#2C7C4B')) + planted(MEADOW.front),
  };
};

// What lies behind the battle. Far layers are soft anyway and are kept at half size.
import { LAYERS, LOOP, blaze, fallen, hearth, tongue, wash } from '../scenery/meadow.mjs';

const SCREEN = [0, 0, 1920, 1080];
// A layer ends where the next one covers it for good: pixels that nobody sees would cost as much as the others. The nearest reaches
// below the screen, for screens that are higher.
const BOTTOM = { sky: 540, clouds: 360, peaks: 530, hills: 590, woods: 630, meadow: 960, front: 1170 };
const SKY = [0, 0, 1920, BOTTOM.sky];
const [[, , sky], ...land] = LAYERS;
const small = (side, draw) => ({ box: [-side / 2, -side / 2, side, side], pivot: [0, 0], page: 'meadow', draw: () => draw() });

export default {
  'scenery/sky-day': { box: SKY, scale: 0.5, draw: () => sky('day') },
  'scenery/sky-gold': { box: SKY, scale: 0.5, draw: () => sky('gold') },
  'scenery/wash': { box: SCREEN, scale: 0.1, draw: wash },
  'scenery/hearth': small(100, hearth),
  'scenery/blaze': small(120, blaze),
  'scenery/tongue': small(60, tongue),
  'scenery/leaf': small(30, fallen),
  ...Object.fromEntries(
    land.map(([name, speed, draw]) => [
      `scenery/${name}`,
      { box: [0, 0, LOOP, BOTTOM[name]], scale: speed ? 0.5 : 1, sparse: true, draw, page: speed ? 'scenery' : 'meadow' },
    ]),
  ),
};

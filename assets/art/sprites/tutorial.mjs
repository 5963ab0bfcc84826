// The tutorial: the gate guard at full length, the hand, and the hole in the shade.
import { guard } from '../cast/folk.mjs';
import { dress } from '../kit/dress.mjs';
import { CORAL, CREAM, GOLD, GOLDL, INK, TEAL } from '../kit/palette.mjs';
import { puppet } from '../kit/puppet.mjs';
import { el, f, g, ln, part, rr, sm, styled } from '../kit/shapes.mjs';
import { without } from '../start/logo.mjs';

const GUARD_SCALE = 2;
const GUARD_OUTLINE = 3.4;

const openMouth = () => part(sm('15,-14! 23,-12 31,-14! 29,-4 23,-1 17,-5'), INK, { s: 0, h: 0, ow: 2, inn: f(el(23, -1, 6, 5), CORAL) });

// His far arm is a picture of its own, so that he can wave it.
const body = ({ isTalking = false, shut = 0 } = {}) => ({
  box: [-138, -441, 300, 460],
  scale: 1.5,
  draw: () => {
    const figure = dress(without(guard(), 'weapon', 'armF'), isTalking ? { head: [null, openMouth] } : {});
    return puppet(figure, { k: GUARD_SCALE, ow: GUARD_OUTLINE, shut });
  },
});
const arm = () => g(`scale(${GUARD_SCALE}) rotate(-84)`, styled({ ow: GUARD_OUTLINE }, guard().parts.find(({ n }) => n === 'armF').d));

// A gardener's glove, with its fingertip at 0,0.
const GLOVE =
  'M-15 14a15 15 0 0 1 30 0V48c4-11 24-9 24 6c6-9 22-6 22 8c8-7 20-2 20 10V96c0 16-8 26-15 34H2C-8 118-30 102-42 84c-9-14 8-27 19-14L-15 79Z';
const glove = () =>
  part(GLOVE, '#fff', { s: 9, h: 0, so: 0.2, ow: 6, inn: ln('M15 48V70M39 54V72M61 62V76', 4) }) +
  part(rr(-8, 124, 84, 32, 13), TEAL, { s: 7, ow: 6 }) +
  part(el(54, 140, 7), GOLD, { s: 2, h: 1, ow: 3.5 });
const sparks = () =>
  [-100, -50, 0, 50, 100].map((turn) => g(`translate(0 12) rotate(${turn})`, ln('M0-32V-46', 13) + ln('M0-32V-46', 6, GOLDL))).join('');
const hand = (draw) => ({ box: [-70, -44, 180, 220], scale: 1.5, draw });

const RADIUS = 30;
const GLOW = 30;
const SIDE = 2 * RADIUS + 8;
const outline = (width, colour, more) => ln(rr(0, 0, SIDE, SIDE, RADIUS), width, colour, more);

export default {
  'tutorial/guard': body(),
  'tutorial/guard-talking': body({ isTalking: true }),
  'tutorial/guard-blinking': body({ shut: 1 }),
  'tutorial/guard-arm': { box: [-130, -130, 260, 260], scale: 1.5, draw: arm },
  'tutorial/hand': hand(glove),
  'tutorial/hand-tapping': hand(() => sparks() + g('translate(0 4) scale(1 .96)', glove())),
  // The corners that make a square hole round; white, to be tinted like the shade.
  'tutorial/hole': {
    box: [0, 0, SIDE, SIDE],
    border: [RADIUS, RADIUS, RADIUS, RADIUS],
    scale: 2,
    draw: () => f(`M0 0H${SIDE}V${SIDE}H0Z${rr(0, 0, SIDE, SIDE, RADIUS)}`, '#fff', 'fill-rule="evenodd"'),
  },
  'tutorial/rim': {
    box: [-GLOW, -GLOW, SIDE + 2 * GLOW, SIDE + 2 * GLOW],
    border: Array(4).fill(GLOW + RADIUS),
    scale: 2,
    draw: () =>
      [34, 26, 19, 13].map((width) => outline(width, GOLD, 'stroke-opacity=".14"')).join('') + outline(8, GOLD) + outline(3, CREAM),
  },
};

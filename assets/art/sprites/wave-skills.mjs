// What the enemy's wave skills put on the field, and the trimmings of their cards. A design pixel is a hundredth of a world unit.
import { BONE, DUSKD, GOLD, INK, IRON, STEEL, WINE, WINED } from '../kit/palette.mjs';
import { el, f, g, glow, lg, ln, part, rg, rr, sm } from '../kit/shapes.mjs';
import { spark } from '../kit/sparks.mjs';

const CURSE = '#C25BFF';
const VENOM = '#9BE83C';
const ICE = ['#FFFFFF', '#8FE0F7', '#4FA8E8'];

const square = (side, draw) => ({ box: [-side / 2, -side / 2, side, side], scale: 1.5, page: 'wave-skills', draw });
const small = { s: 3, h: 1.5, ow: 3.5 };

const tooth = (x, y, lean, length = 20) => part(`M${x - 8} ${y}L${x + lean} ${y - length}L${x + 8} ${y}Z`, STEEL, small);
const jaw = (path) => ln(path, 14) + ln(path, 7, IRON);

const openTrap = () =>
  f(el(0, 4, 62, 22), WINE, 'fill-opacity=".35"') +
  [-34, -12, 12, 34].map((x) => tooth(x, -15 + Math.abs(x) / 7, -x / 8)).join('') +
  jaw(el(0, 0, 50, 16)) +
  part(el(0, 0, 17, 7), WINE, small) +
  [-38, -14, 14, 38].map((x) => tooth(x, 14 - Math.abs(x) / 7, -x / 8, 17)).join('');

const shutTrap = () =>
  [-1, 1]
    .map((side) =>
      g(
        `scale(${side} 1)`,
        [-12, -30, -48].map((y) => g(`translate(17 ${y}) rotate(-90)`, tooth(side * 4, 0, 0))).join(''),
        jaw('M6 6Q36-26 8-62'),
      ),
    )
    .join('') + part(el(0, 6, 24, 8), WINE, small);

// It hangs over the head of whoever stands at its middle.
const bomb = () =>
  g(
    'translate(0 -84)',
    glow(0, 0, 52, CURSE, 0.9),
    ln('M8-22Q14-38 26-36', 7),
    ln('M8-22Q14-38 26-36', 3, BONE),
    part(el(0, 0, 24), rg([CURSE, DUSKD]), { ow: 4 }),
    f(sm('-12,-2 -8,-12 8,-12 12,-2 7,6 6,12! -6,12! -7,6'), BONE),
    f(el(-5, -2, 3.4) + el(5, -2, 3.4), INK),
    spark(27, -37, 13, GOLD),
  );

const dart = () =>
  ln('M-30 0H14', 8) +
  ln('M-30 0H14', 3.5, BONE) +
  part('M-22 0L-40-12L-34 0L-40 12Z', WINE, { s: 0, h: 0, ow: 3 }) +
  glow(24, 0, 22, VENOM, 0.9) +
  part('M10-8L38 0L10 8Z', VENOM, { s: 2, h: 0, ow: 3 });

const icicle = (x, height, lean) =>
  part(
    `M${x - 13} 0L${x - 10 + lean / 2} ${-height * 0.6}L${x + lean} ${-height}L${x + 12 + lean / 2} ${-height * 0.55}L${x + 13} 0Z`,
    lg(ICE),
    { ...small, sc: '#2F4FA0' },
  );

export default {
  'wave-skills/sweep': square(120, () => f(rr(-55, -55, 110, 110, 28), INK, 'fill-opacity=".38"')),
  'wave-skills/timer': square(66, () => part(rr(-29, -16, 58, 32, 16), lg([WINE, WINED]), { s: 0, h: 0, ow: 4 })),
  'bullets/trap': square(150, openTrap),
  'bullets/cursed-bomb': square(290, bomb),
  'bullets/dart': square(100, dart),
  'effects/trap-shut': square(160, shutTrap),
  'effects/icicles': square(170, () => icicle(-22, 46, -14) + icicle(22, 52, 14) + icicle(0, 78, 2)),
};

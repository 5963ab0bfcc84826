// Item icons.
import { bow, staff, sword } from '../kit/body.mjs';
import { ICON } from '../kit/icons.mjs';
import { CORAL, GOLD, INK, LEAF, LEAFD, STEEL, TEAL, WOOD, WOODD } from '../kit/palette.mjs';
import { el, f, g, glow, ln, part, rr, sm, star } from '../kit/shapes.mjs';
import { spark } from '../kit/sparks.mjs';

// Items
// icons, 100 x 100 round 0,0
const SHARD = {
  D: ['#E4DCE8', '#A9A2BC', '#7A728F'],
  C: ['#FFD9A8', '#D98A4A', '#A05A2C'],
  B: ['#F4FAFF', '#AFC4E4', '#7A90BC'],
  A: ['#FFF3A8', '#FFC02E', '#D9821E'],
  S: ['#FFE3F7', '#FF8AD0', '#8A5BFF'],
};

const shard = (t) => {
  const [a, b, c] = SHARD[t],
    one = (x, y, k, r) =>
      g(
        `translate(${x} ${y}) rotate(${r}) scale(${k})`,
        part('M0-40L20-14L14 28L0 40L-16 26L-20-12Z', b, {
          s: 0,
          h: 0,
          inn: f('M0-44L-24-12L-16 28L-4 6L-6-14Z', a) + f('M2-44L24-14L14 30L0 44L2 8Z', c, 'fill-opacity=".75"'),
        }),
      );
  return one(16, 8, 0.74, 24) + one(-16, 4, 0.94, -10) + (t === 'S' ? spark(20, -28, 13, '#fff') : '');
};

const CHEST = {
  D: ['#C98550', '#9A5F3A', '#8089A8'],
  C: ['#D99A5C', '#A8643A', '#E09A5A'],
  B: ['#8FA8D0', '#5F78A8', '#EAF2FD'],
  A: ['#F7B733', '#C9791E', '#FFF0A0'],
  S: ['#9A6BE8', '#5A3AAE', '#FFD25A'],
  merchant: [TEAL, '#146C82', '#FFF1D2'],
};

export const chest = (t, open = 0) => {
  const [a, b, m] = CHEST[t];
  return (
    (open ? glow(6, -16, 56 * Math.min(open, 1), '#FFF3A0', 1) + part(el(0, -3, 34, 9), '#FFF3A0', { s: 0, h: 0 }) : '') +
    part('M-38-2H38L34 34H-34Z', a, { s: 7, h: 3, inn: f('M-26-4h10v40h-10ZM16-4h10v40h-10Z', m) + ln('M-40 16H40', 3, b) }) +
    g(
      open ? `translate(-38 -4) rotate(${-26 * open}) translate(38 4)` : '',
      part(sm('-40,-2! -38,-26 -18,-38 18,-38 38,-26 40,-2!'), a, {
        s: 7,
        h: 3,
        inn: f(sm('-27,0! -26,-26 -16,-40! -8,-40 -17,-24 -17,0!'), m) + f(sm('27,0! 26,-26 16,-40! 8,-40 17,-24 17,0!'), m),
      }),
      part(rr(-43, -8, 86, 12, 5), m, { s: 3, h: 1.5 }),
    ) +
    part(rr(-10, -8, 20, 22, 6), t === 'S' ? CORAL : GOLD, { s: 4, h: 2, inn: f(el(0, 1, 3.4), INK) + ln('M0 2v6', 3.4) }) +
    (t === 'S' ? spark(30, -34, 12, '#fff') : '')
  );
};

const turn = (a, k, ...d) => g(`rotate(${a}) scale(${k})`, ...d);

export const ITEM = {
  staff: () => turn(38, 0.54, g('translate(0 24)', staff())),
  bow: () => turn(38, 0.76, bow()()),
  sword: () => turn(42, 0.68, g('translate(0 42)', sword())),
  broadsword: () =>
    turn(
      42,
      0.86,
      part(rr(-5, 22, 10, 26, 4), WOODD, { s: 3, h: 1.5 }) +
        part(sm('0,-66! 16,-46! 14,22! -14,22! -16,-46!'), STEEL, { s: 6, h: 3, inn: ln('M0-42V16', 4, '#8FA0C4') }) +
        part(rr(-26, 16, 52, 12, 6), GOLD, { s: 3, h: 1.5 }) +
        part(el(0, 52, 8), CORAL, { s: 3, h: 1.5 }),
    ),
  longbow: () => turn(38, 0.76, bow(0, '#7A5EE6', '#7FF3FF', TEAL)()),
  hammer: () =>
    turn(
      38,
      0.9,
      part(rr(-5, -26, 10, 74, 4), WOOD, { s: 3, h: 1.5 }) +
        part(rr(-30, -48, 60, 34, 8), '#8089A8', { s: 7, h: 3, inn: f('M-18-60H-10V0H-18ZM10-60H18V0H10Z', GOLD) }),
    ),
  axe: () =>
    turn(
      36,
      0.9,
      part(rr(-5, -46, 10, 94, 4), WOOD, { s: 3, h: 1.5 }) +
        part(sm('-2,-44! 18,-52 38,-44 42,-18 34,2! 16,-10 -2,-12!'), STEEL, { s: 6, h: 3 }) +
        part(rr(-9, -46, 14, 36, 4), GOLD, { s: 3, h: 1.5 }),
    ),
  mace: () =>
    turn(
      38,
      0.9,
      part(rr(-5, -16, 10, 64, 4), WOODD, { s: 3, h: 1.5 }) +
        part('M0-56L9-46L22-48L20-35L30-26L20-17L22-4L9-6L0 4L-9-6L-22-4L-20-17L-30-26L-20-35L-22-48L-9-46Z', '#A9B2D2', { s: 6, h: 3 }) +
        f(el(0, -26, 7), '#6A7292'),
    ),
  wand: () =>
    turn(
      40,
      0.9,
      part(rr(-4.5, -24, 9, 72, 4), '#7A5EE6', { s: 3, h: 1.5 }) +
        part(star.path(0, -36, 25), GOLD, { s: 5, h: 3 }) +
        part(rr(-8, -14, 16, 8, 3), '#fff', { s: 2, h: 0 }),
    ),
  crossbow: () =>
    turn(
      40,
      0.84,
      ln('M-38-18L0 14L38-18', 5) +
        ln('M-38-18L0 14L38-18', 2.4, '#FFF7E0') +
        part(rr(-8, -40, 16, 90, 5), WOOD, { s: 4, h: 2 }) +
        part(sm('-44,-14! -24,-34 0,-40 24,-34 44,-14! 22,-22 0,-26 -22,-22'), CORAL, { s: 4, h: 2 }) +
        part('M-6-44L0-60L6-44Z', STEEL, { s: 1, h: 0 }),
    ),
  ring: () =>
    f(el(0, 12, 24), 'none', `stroke="${INK}" stroke-width="21"`) +
    f(el(0, 12, 24), 'none', `stroke="#E39A54" stroke-width="11"`) +
    f('M-24 2A24 24 0 0 1 0-12', 'none', 'stroke="#FFD9A8" stroke-width="5" stroke-linecap="round"') +
    part('M-15-34H15L21-20L0 0L-21-20Z', '#62D8A0', {
      s: 0,
      h: 0,
      inn: f('M-15-36H15L8-20H-8Z', '#D2FFE6') + f('M21-20H8L0 2Z', '#2F9E6E'),
    }),
  amulet: () =>
    ln('M-32-42Q-30 0 0 8Q30 0 32-42', 12) +
    ln('M-32-42Q-30 0 0 8Q30 0 32-42', 5, '#DCE6F5') +
    part(el(0, 18, 24), STEEL, { s: 5, h: 3 }) +
    part(sm('0,2! 13,14 11,30 0,34 -11,30 -13,14'), '#5FB8FF', { s: 4, h: 2, inn: f(el(-4, 16, 3, 6), '#fff', 'fill-opacity=".8"') }),
  belt: () =>
    part(sm('-44,-10! -20,2 20,2 44,-10! 46,12! 20,24 -20,24 -46,12!'), '#A5623F', {
      s: 6,
      h: 3,
      inn: ln('M-44 4Q0 24 44 4', 3, '#6E3D2B', 'stroke-dasharray="6 6"'),
    }) +
    part(rr(-18, -12, 36, 38, 9), GOLD, { s: 5, h: 3 }) +
    part(rr(-8, -2, 16, 18, 4), '#6E3D2B', { s: 0, h: 0, ow: 4 }),
  charm: () =>
    ln('M2 8Q4 30 16 40', 11) +
    ln('M2 8Q4 30 16 40', 5, LEAFD) +
    [45, 135, 225, 315]
      .map((a) =>
        g(
          `translate(0 -8) rotate(${a})`,
          part(sm('0,0! -20,-12 -18,-32 -6,-34 0,-27! 6,-34 18,-32 20,-12'), LEAF, { s: 5, h: 3, inn: ln('M0-2V-22', 2.6, LEAFD) }),
        ),
      )
      .join('') +
    part(el(0, -8, 6), GOLD, { s: 2, h: 1, ow: 4 }),
  book: () =>
    part(rr(-30, -38, 60, 76, 8), '#B5305E', { s: 7, h: 3, inn: f('M-34-40H-20V40H-34Z', '#7C1D4B') }) +
    part(rr(-24, 28, 54, 9, 3), '#FFF6DC', { s: 2, h: 0, ow: 4 }) +
    part(star.path(5, -8, 17), GOLD, { s: 3, h: 2, ow: 4 }),
  ticket: () =>
    turn(
      -14,
      1,
      part(sm('-40,-22! 40,-22! 40,-8! 32,0 40,8! 40,22! -40,22! -40,8! -32,0 -40,-8!'), '#FFB52E', {
        s: 6,
        h: 3,
        inn: ln('M16-24V24', 3.4, '#B8641C', 'stroke-dasharray="5 6"'),
      }) + star(-10, 0, 13, '#FFF3B0'),
    ),
  auto: () =>
    part(el(0, 4, 34), '#7A5EE6', { s: 8, h: 4 }) +
    part(el(0, 4, 23), '#FFF8E6', { s: 4, h: 0, ow: 4 }) +
    ln('M0 4V-10M0 4L10 10', 5.4) +
    part(rr(-8, -42, 16, 14, 4), GOLD, { s: 3, h: 1.5 }),
  unknown: () =>
    g('translate(-8 -6) scale(.92)', ITEM.broadsword()) + g('translate(24 18) scale(.6)', ITEM.ring()) + spark(-28, -28, 15, '#fff'),
};

export const BY_ITEM_ID = {
  ...Object.fromEntries(
    Object.keys(SHARD).flatMap((tier, i) => [
      [`i00${i + 1}`, () => shard(tier)],
      [`il00${i + 1}`, () => chest(tier)],
    ]),
  ),
  il006: () => chest('merchant'),
  iCOIN: ICON.coin,
  iCOIN_WAVE: () =>
    [
      [-16, 12],
      [16, 14],
      [0, -14],
    ]
      .map(([x, y]) => g(`translate(${x} ${y}) scale(.72)`, ICON.coin()))
      .join(''),
  iCRYSTAL: ICON.gem,
  iSP: ITEM.book,
  iEXP: ICON.star,
  iTicketMiner: ITEM.ticket,
  iAutoBattle: ITEM.auto,
  iBattleSpeed: ICON.swords,
  default: ICON.bag,
};

// The colour icons of the menus.
import { acorn } from './body.mjs';
import { CORAL, CREAM, GOLD, INK, LEAF, SKIN, STEEL, TEAL, WOOD, WOODD } from './palette.mjs';
import { el, f, g, ln, part, rr, sm, star } from './shapes.mjs';

const sw = (a, fl = 1) =>
  g(
    `rotate(${a})`,
    part('M-7 22L-7.500-32L0-48L7.500-32L7 22Z', '#EAF2FD', { s: 0, h: 0, inn: f('M1 24V-50L10-30V24Z', '#A2B6D6') }),
    part(rr(-20, 18, 40, 10, 5), GOLD, { s: 2, h: 1 }),
    part(rr(-5, 28, 10, 16, 4), WOODD, { s: 2, h: 1 }),
  );

export const ICON = {
  coin: () =>
    part(el(0, 0, 36), GOLD, { s: 7, h: 3, inn: f(el(0, 0, 25), '#F09A1F') + f(el(1.5, 2, 24), '#FFDA63') }) +
    acorn(0, -3, 1.1, '#E08A1E', '#A85A1E'),
  gem: () =>
    part('M-22-32H22L40-8L0 38L-40-8Z', '#FF6FB5', {
      s: 0,
      h: 0,
      inn:
        f('M-22-32H22L16-8H-16Z', '#FFC1E2') +
        f('M-40-8H-16L0 40Z', '#FF8FC9') +
        f('M40-8H16L0 40Z', '#D63A92') +
        f('M-22-32L-16-8H-40Z', '#FFDDF0'),
    }),
  mana: () =>
    part(sm('0,-42! 18,-12 28,12 18,34 0,40 -18,34 -28,12 -18,-12'), '#3DB4FF', {
      s: 8,
      h: 3,
      inn: f(el(-9, 10, 5, 10), '#fff', 'fill-opacity=".8"'),
    }),
  heart: () =>
    part(sm('0,-18! 16,-36 38,-24 36,6 0,38! -36,6 -38,-24 -16,-36'), '#FF5B62', {
      s: 8,
      h: 3,
      inn: f(el(-18, -16, 8, 6), '#fff', 'fill-opacity=".85"'),
    }),
  quests: () =>
    part('M-26-34H28V34H-26Z', '#FFF3D2', {
      s: 5,
      h: 2,
      inn: ln('M-4-14H18M-4 4H18M-4 20H12', 5, '#C79A62') + ln('M-18-15l4 4l6-8M-18 3l4 4l6-8', 5, '#4FBE35'),
    }) +
    part(rr(-36, -43, 72, 18, 9), '#F0C98A', { s: 4, h: 2 }) +
    part(rr(-34, 26, 72, 18, 9), '#F0C98A', { s: 4, h: 2 }),
  mail: () =>
    part(rr(-42, -28, 84, 58, 9), '#FFF8E6', { s: 7, h: 3, inn: ln('M-42 32L-10 0M42 32L10 0', 4, '#D9B98C') }) +
    part(sm('-42,-22! -36,-29 36,-29 42,-22! 0,12!'), '#FFE6B8', { s: 3, h: 2 }) +
    part(el(0, 8, 13), CORAL, { s: 4, h: 2 }),
  bag: () =>
    ln('M-14-30c0-18 28-18 28 0', 13) +
    ln('M-14-30c0-18 28-18 28 0', 5, WOOD) +
    part(sm('-28,-28 0,-34 28,-28 36,30 28,40 -28,40 -36,30'), '#C9824A', { s: 8, h: 3 }) +
    part(rr(-20, 10, 40, 24, 8), '#E0A067', { s: 4, h: 2 }) +
    part(sm('-32,-26 0,-36 32,-26 34,0! 0,10 -34,0!'), TEAL, { s: 5, h: 3 }) +
    part(rr(-7, -2, 14, 18, 4), GOLD, { s: 3, h: 1 }),
  teams: () =>
    [
      [-24, -4, 0.8, TEAL],
      [24, -4, 0.8, '#8A5BE8'],
      [0, 8, 1, CORAL],
    ]
      .map(([x, y, size, coat]) =>
        g(
          `translate(${x} ${y}) scale(${size})`,
          part(sm('-23,32! -19,8 0,0 19,8 23,32!'), coat, { s: 5, h: 2 }),
          part(el(0, -12, 18), SKIN, { s: 4, h: 2, inn: f(el(-6, -8, 2.4, 3), INK) + f(el(6, -8, 2.4, 3), INK) }),
          part(sm('-21,-17! -14,-33 0,-37 14,-33 21,-17!'), WOOD, { s: 3, h: 2 }),
        ),
      )
      .join(''),
  market: () =>
    part(rr(-32, -14, 64, 44, 4), '#6A4BA0', { s: 0, h: 0 }) +
    part(el(-13, 9, 9), CORAL, { s: 3, h: 1, ow: 4 }) +
    part(el(11, 9, 9), GOLD, { s: 3, h: 1, ow: 4 }) +
    part(rr(-38, 13, 76, 25, 6), WOOD, { s: 5, h: 2 }) +
    part('M-30-38H30L44-14a11 11 0 0 1-22 0a11 11 0 0 1-22 0a11 11 0 0 1-22 0a11 11 0 0 1-22 0Z', '#FFF8E6', {
      s: 4,
      h: 2,
      pre: f('M-30-40H-15L-22 0H-46ZM0-40H15L22 0H0Z', TEAL),
    }),
  boss: () =>
    [-1, 1].map((side) => g(`scale(${side} 1)`, part(sm('14,-20! 28,-28 34,-46! 44,-22 30,-2!'), CREAM, { s: 4, h: 2 }))).join('') +
    part(sm('0,-26 30,-16 33,14 18,38 -18,38 -33,14 -30,-16'), '#E0453F', {
      s: 8,
      h: 3,
      inn:
        f('M-24-7L-5 2L-9 10L-22 6ZM24-7L5 2L9 10L22 6Z', '#FFE25A', `stroke="${INK}" stroke-width="3" stroke-linejoin="round"`) +
        f('M-15 20H15L10 31H-10Z', INK) +
        f('M-12 20l4 7l4-7ZM12 20l-4 7l-4-7Z', '#fff'),
    }),
  map: () =>
    part('M-40-26L-14-36L14-26L40-36V28L14 38L-14 28L-40 38Z', '#FFF3D2', {
      s: 4,
      h: 2,
      pre: f(sm('-34,-14 -12,-24 14,-14 32,-20 33,16 10,26 -14,16 -33,22'), LEAF) + f('M-14-40H14V40H-14Z', INK, 'fill-opacity=".12"'),
      inn: ln('M-26 12q10-18 22-6t16-8', 4, '#FFF8E6', 'stroke-dasharray="1 8"') + ln('M15-15l13 13M28-15l-13 13', 6, '#D8343F'),
    }),
  gift: () =>
    [-1, 1].map((side) => g(`scale(${side} 1)`, part(sm('0,-20! 10,-40 26,-36 20,-22'), GOLD, { s: 3, h: 2 }))).join('') +
    part(rr(-32, -6, 64, 46, 7), CORAL, { s: 7, h: 0, pre: f('M-8-8H8V42H-8Z', GOLD) }) +
    part(rr(-39, -22, 78, 22, 7), '#FF8570', { s: 4, h: 3, pre: f('M-9-24H9V2H-9Z', GOLD) }),
  cup: () =>
    ln('M-24-26h-14c0 20 8 28 20 28M24-26h14c0 20-8 28-20 28', 13) +
    ln('M-24-26h-14c0 20 8 28 20 28M24-26h14c0 20-8 28-20 28', 5, '#FFB52E') +
    part(sm('-28,-38! 28,-38! 24,-4 8,14 6,24! -6,24! -8,14 -24,-4'), GOLD, { s: 8, h: 3, inn: star(0, -14, 12, '#FFF3B0') }) +
    part(rr(-22, 24, 44, 16, 6), WOOD, { s: 4, h: 2 }),
  guild: () =>
    part(sm('-34,-32! 0,-42 34,-32! 36,4 22,28 0,42! -22,28 -36,4'), '#FFF3D2', { s: 0, h: 0 }) +
    part(sm('-25,-24! 0,-32 25,-24! 26,2 16,20 0,31! -16,20 -26,2'), TEAL, {
      s: 0,
      h: 0,
      ow: 4,
      inn: f('M0-50H50V0H0ZM-50 0H0V50H-50Z', CORAL),
    }) +
    star(0, 0, 14),
  pvp: () => sw(-42) + sw(42),
  gear: () =>
    part(
      Array.from({ length: 8 }, (_, i) => {
        const a = i * 45,
          p = (r, t) => `${(r * Math.cos(((a + t) * Math.PI) / 180)).toFixed(1)} ${(r * Math.sin(((a + t) * Math.PI) / 180)).toFixed(1)}`;
        return (i ? 'L' : 'M') + p(28, -15) + 'L' + p(41, -10) + 'L' + p(41, 10) + 'L' + p(28, 15);
      }).join('') + 'Z',
      '#DCE6F5',
      { s: 8, h: 3 },
    ) + part(el(0, 0, 12), '#6B5A94', { s: 0, h: 0 }),
  town: () =>
    part(rr(-30, -8, 60, 46, 5), '#FFF0D0', { s: 7, h: 2 }) +
    part('M-42-4L0-42L42-4Z', CORAL, { s: 7, h: 3 }) +
    part(sm('-9,38! -9,16 0,8 9,16 9,38!'), WOOD, { s: 3, h: 1, ow: 4 }) +
    part(rr(15, 4, 11, 12, 3), '#8FE8F5', { s: 0, h: 0, ow: 3.5 }),
  replay: () => {
    const d = 'M24-20A31 31 0 1 0 31 10';
    return (
      ln(d, 21) +
      part('M6-22L36-42L38-4Z', '#fff', { s: 0, h: 0, ow: 10 }) +
      ln(d, 11, '#fff') +
      f('M6-22L36-42L38-4Z', '#fff', 'stroke="#fff" stroke-width="2" stroke-linejoin="round"')
    );
  },
  plus: (c = '#fff') => ln('M0-26V26M-26 0H26', 24) + ln('M0-26V26M-26 0H26', 14, c),
  close: () => ln('M-20-20L20 20M20-20L-20 20', 24) + ln('M-20-20L20 20M20-20L-20 20', 14, '#fff'),
  exit: () =>
    part(rr(-30, -38, 44, 76, 6), WOOD, { s: 6, h: 3 }) +
    f(el(4, 2, 4.5), GOLD) +
    ln('M20 0H42M32-12L44 0L32 12', 17) +
    ln('M20 0H42M32-12L44 0L32 12', 8, '#fff'),
  lock: () =>
    ln('M-16-4V-16C-16-40 16-40 16-16V-4', 17) +
    ln('M-16-4V-16C-16-40 16-40 16-16V-4', 8, '#DCE6F5') +
    part(rr(-27, -8, 54, 44, 10), GOLD, { s: 7, h: 3 }) +
    f(el(0, 10, 6), INK) +
    ln('M0 12V22', 6),
  swords: () =>
    sw(-42) +
    sw(42) +
    g(
      'translate(0 6) scale(.62)',
      part(sm('-34,-32! 0,-42 34,-32! 36,4 22,28 0,42! -22,28 -36,4'), TEAL, { s: 8, h: 4, ow: 8 }),
      acorn(0, -4, 1.6),
    ),
  up: () => part('M0-40L36-4H16V38H-16V-4H-36Z', '#fff', { s: 6, h: 0, so: 0.18 }),
  star: () => part(star.path(0, 2, 42), GOLD, { s: 7, h: 3 }),
  anvil: () => part(sm('-42,-22! 36,-22! 42,-8 20,0 12,10 22,30! -20,30! -12,10 -20,-2 -36,-6'), STEEL, { s: 7, h: 3 }),
};

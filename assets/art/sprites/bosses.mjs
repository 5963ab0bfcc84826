// The world bosses: their parts and figure files, their heads for the gauge, their caves, and the shapes of their effects.
import { CAVE, CAVES, WALL, cave, caveWall } from '../bosses/caves.mjs';
import { fireDemonMotion } from '../bosses/fire-demon-motion.mjs';
import { FIRE, fireDemon, flame } from '../bosses/fire-demon.mjs';
import { bothForms, mistWalkerMotion } from '../bosses/mist-walker-motion.mjs';
import { COLD, GLASS, LEAD, MIST, book, mistWalker, page, rose } from '../bosses/mist-walker.mjs';
import { DUSK, DUSKD, GOLD, INK } from '../kit/palette.mjs';
import { puppet } from '../kit/puppet.mjs';
import { el, f, g, glow, lg, ln, part, puff, rg, rr, sm, styled } from '../kit/shapes.mjs';
import { rigOf } from '../motion/rig.mjs';

// World units for one unit of the drawing. The camera steps back for these fights, and a boss must still tower over the road.
const UNIT = 0.0115;
const BOSSES = {
  wb001: { make: fireDemon, animations: fireDemonMotion, skins: ['default'] },
  wb002: { make: bothForms, animations: mistWalkerMotion, skins: ['default'] },
};

const looksOf = (id, part) => (part.looks ?? [part.d]).map((draw, i) => ({ name: `bosses/${id}/${part.n}-${i}`, draw }));

const parts = Object.entries(BOSSES).flatMap(([id, { make }]) =>
  make()
    .parts.flatMap((part) => looksOf(id, part))
    .map(({ name, draw }) => [
      name,
      {
        box: [-440, -440, 880, 880],
        tight: true,
        pivot: [0, 0],
        scale: 1.1,
        white: true,
        page: `figure-${id}`,
        draw: () => styled({ lx: -1 }, draw),
      },
    ]),
);

const head = (make, shown, place) => ({
  box: [-100, -100, 200, 200],
  scale: 1.3,
  page: 'boss-heads',
  draw: () => {
    const whole = make();
    return puppet(
      { ...whole, parts: whole.parts.map((p) => (shown.includes(p.n) ? p : { ...p, d: () => '' })) },
      { ...place, ow: 8, shadow: 0 },
    );
  },
});

// A look into a cave through a rounded frame.
const [CARD, STAGE] = [
  [564, 232],
  [440, 664],
];
const frame = ([w, h]) => rr(4, 4, w - 8, h - 8, 26);
const view = (size, placed, draw) => ({
  box: [0, 0, ...size],
  page: 'cave-views',
  draw: () => part(frame(size), INK, { s: 0, h: 0, ow: 6, inn: g(placed, draw()) }),
});

const caves = Object.entries(CAVES).flatMap(([name, colours]) => [
  [`caves/${name}`, { box: CAVE, pivot: [0, 0], scale: 0.52, page: `cave-${name}`, draw: () => cave(colours) }],
  [`caves/${name}-wall`, { box: WALL, pivot: [0, 0], scale: 0.3, page: `cave-${name}`, draw: () => caveWall(colours) }],
  [`caves/${name}-card`, view(CARD, 'translate(-30 104) scale(.3)', () => cave(colours))],
  [`caves/${name}-stage`, view(STAGE, 'translate(-150 420) scale(.5)', () => cave(colours))],
]);

// As in effects.mjs: a design pixel is a hundredth of a world unit, what flies points right, and white takes the effect's colour.
const shape = (side, draw) => ({ box: [-side / 2, -side / 2, side, side], page: 'boss-effects', draw });
const lick = (colours) => shape(130, () => flame(0, 40, 28, 96, 6, colours, { ow: 0 }));
const SHAPES = {
  'effects/blaze': lick(FIRE),
  'effects/blaze-cold': lick([COLD[1], '#A5F3FF', '#fff']),
  'effects/mist': shape(
    160,
    () => f(puff(0, 0, 62, 36, 9, 4), '#fff', 'fill-opacity=".6"') + f(puff(-6, -8, 42, 20, 8, 5), '#fff', 'fill-opacity=".6"'),
  ),
  'effects/pane': shape(70, () => part('M-16 22L-20-8L4-28L20 2Z', '#fff', { s: 5, h: 0, ow: 4, ink: LEAD })),
  'effects/page': shape(60, page),
  'effects/rock': shape(56, () => part(sm('-18,8! -12,-14! 8,-18! 20,0! 8,16!'), '#7A3A58', { s: 5, h: 2, ow: 4 })),
  'effects/lava-cracks': shape(220, () => {
    const cracks = [0, 50, 115, 170, 235, 300].map(
      (turn) => (width, colour) => g(`rotate(${turn})`, ln('M8 0L40 10L62-6L98 4M40 10L58 32', width, colour)),
    );
    return glow(0, 0, 100, FIRE[0], 0.8) + cracks.map((crack) => crack(11, FIRE[0]) + crack(4.5, FIRE[2])).join('');
  }),
  'effects/rose': shape(200, () => rose(80)),
  'bullets/boulder': shape(
    150,
    () =>
      glow(0, 0, 74, FIRE[1], 0.9) +
      part(puff(0, 0, 40, 38, 7, 2, 0.9), '#7C1D3B', {
        s: 9,
        h: 4,
        hc: FIRE[1],
        ho: 0.9,
        inn: ln('M-30-8L-8-2L2-24M-8-2L4 16L32 10M4 16L-6 36', 6, FIRE[1]),
      }),
  ),
  'bullets/mist-ball': shape(
    150,
    () => glow(0, 0, 74, COLD[1], 0.8) + part(puff(0, 0, 36, 34, 9, 3), rg(['#fff', MIST, COLD[1]]), { s: 6, sc: '#2F4FA0' }),
  ),
  'bullets/mist-orb': shape(
    200,
    () => glow(0, 0, 99, GLASS[1], 0.9) + part(el(0, 0, 48), rg(['#fff', GLASS[2], GLASS[1]]), { s: 8, h: 4 }),
  ),
  'bullets/crescent': shape(
    220,
    () => glow(20, 0, 86, COLD[1], 0.7) + part('M-30-90C70-70 70 70-30 90C20 40 20-40-30-90Z', lg([COLD[1], COLD[0]], 'h'), { s: 0 }),
  ),
  'bullets/book': shape(200, book),
  'bullets/rose': shape(380, () => glow(0, 0, 188, GLASS[0], 0.9) + rose(112)),
};

export default {
  ...Object.fromEntries([...parts, ...caves]),
  ...SHAPES,
  'bosses/fire-demon': head(fireDemon, ['head', 'crown'], { x: 23, y: 206, k: 0.56 }),
  'bosses/mist-walker': head(mistWalker, ['head', 'halo'], { x: 9, y: 235, k: 0.64 }),
  'caves/unknown-card': view(CARD, '', () => f(frame(CARD), lg([DUSK, DUSKD]))),
  'caves/card-chosen': { box: [0, 0, ...CARD], page: 'cave-views', draw: () => ln(rr(10, 10, CARD[0] - 20, CARD[1] - 20, 20), 8, GOLD) },
  'caves/dark': { box: [0, 0, 64, 64], page: 'scenery', draw: () => f('M0 0H64V64H0Z', INK) },
};

export const files = (measured) =>
  Object.fromEntries(
    Object.entries(BOSSES).map(([id, entry]) => {
      const namesOf = (name) =>
        looksOf(
          id,
          entry.make().parts.find((p) => p.n === name),
        ).map((look) => look.name);
      const picturesOf = (skin, name) => namesOf(name).map((small) => ({ small }));
      const solidOf = (p) => measured[namesOf(p.n)[0]].solid;
      return [`bosses/${id}.json`, rigOf(entry, { unit: UNIT, largeFrom: 1, solidOf, picturesOf })];
    }),
  );

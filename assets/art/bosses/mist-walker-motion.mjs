// How the Mist Walker moves. Both forms are one figure: the second is a pose, in which the joints stand elsewhere and every part shows its
// other picture. The times of the "hit" events are part of the balance.
import { EASE, during, each, keyed, layered, sine, sum } from '../motion/keys.mjs';
import { mistUnbound, mistWalker } from './mist-walker.mjs';
import { act, fitted, loop, tremble } from './stagecraft.mjs';

const [BOUND, UNBOUND] = [mistWalker(), mistUnbound()];
const partOf = (form, name) => form.parts.find((part) => part.n === name);

export const bothForms = () => ({
  ...BOUND,
  w: 320,
  parts: [
    ...BOUND.parts.map((part) => ({ ...part, looks: [part, partOf(UNBOUND, part.n)].filter(Boolean).map(({ d }) => d) })),
    ...UNBOUND.parts.filter((part) => !partOf(BOUND, part.n)).map((part) => ({ ...part, a: 0 })),
  ],
});

const forEveryPart = (change) => Object.fromEntries(bothForms().parts.map(({ n }) => [n, change(partOf(BOUND, n), partOf(UNBOUND, n))]));
const UNBOUND_JOINTS = forEveryPart((from, to) =>
  from && to ? { x: to.at[0] - from.at[0], y: to.at[1] - from.at[1], r: (to.r ?? 0) - (from.r ?? 0) } : {},
);
const UNBOUND_LOOKS = forEveryPart((from, to) => (from && to ? { look: 1 } : { a: to ? 1 : -1 }));

// He never quite stands on the ground.
const hovering = (duration) => (t) => {
  const [slow, quick] = [fitted(2.4, duration), fitted(0.8, duration)];
  return {
    core: { y: 9 * sine(t, slow) },
    book: { y: 7 * sine(t, slow, 0.4), r: 3 * sine(t, slow, 0.7) },
    mist: { sx: 0.06 * sine(t, slow, 0.3), x: 5 * sine(t, slow, 0.9) },
    tail: { sx: 0.07 * sine(t, quick), r: 2 * sine(t, slow, 0.3) },
  };
};
const first = (animation) => ({ ...animation, motion: layered(animation.motion, hovering(animation.duration)) });
const second = (animation) => first({ ...animation, motion: layered(animation.motion, () => sum(UNBOUND_JOINTS, UNBOUND_LOOKS)) });

// The book stays level, and the staff leans by `lean`, however the arms are turned.
const bookArm = (r) => ({ hand_r: { r }, book: { r: -r } });
const staffArm = (upper, lower, lean) => ({ armU: { r: upper }, hand_l: { r: lower }, staff: { r: lean - upper - lower } });
const spin = (degrees) => ({ halo: { r: degrees } });
// The rose window has five colours, so it looks the same after a half turn.
const turning =
  (duration, halfTurns = 1) =>
  (t) =>
    spin((180 * halfTurns * t) / duration);

const DRAW_BACK = { root: { x: -26, sy: 0.03 }, core: { r: -11 }, head: { r: -4 } };
const THRUST = { root: { x: 40 }, core: { r: 13 }, head: { r: -8 } };
const RISEN = { root: { y: -60, sy: 0.05 }, head: { r: -12 }, shadow: { sx: -0.2 } };
const SHRUNK = { root: { sy: -0.14, sx: 0.06 }, core: { r: 9 }, head: { r: 16, y: 14 } };
const ARMS_WIDE = sum(bookArm(-56), staffArm(64, 50, -24));
const ARMS_AHEAD = sum(THRUST, bookArm(-8), staffArm(-118, 52, 46), { armU: { x: 110 } });

const idle = (t) => {
  const sway = (delay) => sine(t, 2.4, delay);
  return sum(spin(5 * sway(0.5)), bookArm(4 * sway(0.2)), staffArm(3 * sway(0.3), 0, 2 * sway(0.6)), {
    core: { r: 1.4 * sway(0.6), sy: 0.012 * sway(0) },
    head: { r: 2 * sway(0.9) },
    rags: { r: 2 * sway(0.8) },
  });
};

const walk = (t) =>
  sum(bookArm(8 + 4 * sine(t, 1.6)), staffArm(8, 0, 6 + 4 * sine(t, 1.6, 0.3)), {
    root: { y: -10 },
    core: { r: 8 + 2 * sine(t, 1.6) },
    head: { r: -6 },
    mist: { x: -24, sx: 0.15 },
    tail: { r: 9 },
  });

// He thins out into a streak, as fast as the game moves him.
const streak = { root: { a: -0.65, sx: 0.3, sy: -0.1, r: -9, y: -30 } };
const back = keyed([0, {}], [0.5, sum(DRAW_BACK, bookArm(20), staffArm(-24, 0, 10))], [0.92, streak, EASE.in], [1, SHRUNK]);

const mistBall = layered(
  keyed(
    [0, {}],
    [0.5, sum(DRAW_BACK, staffArm(70, 40, -34), bookArm(14)), EASE.out],
    [0.7, sum(THRUST, staffArm(-104, 30, 54), bookArm(34), { armU: { x: 60 } }), EASE.in],
    [0.9, sum(THRUST, staffArm(-96, 30, 60), bookArm(30), { armU: { x: 60 } })],
    [1.4, {}],
  ),
  keyed([0, {}], [1.4, spin(180)]),
);

// He lifts the lamp and brings its foot down like a doorman's staff.
const returnSpell = layered(
  keyed(
    [0, {}],
    [0.65, sum(RISEN, staffArm(70, 10, 0), bookArm(-44), { halo: { sx: 0.2, sy: 0.2 } }), EASE.out],
    [0.9, sum(SHRUNK, staffArm(-6, -10, -6), bookArm(-10), { mist: { sx: 0.7, sy: 0.5 } }), EASE.in],
    [1.15, sum(SHRUNK, { root: { sy: 0.06 }, mist: { sx: 0.9, sy: 0.2 } })],
    [1.7, {}],
  ),
  keyed([0, {}], [1.7, spin(360)]),
);

const bookAloft = sum(bookArm(-52), { book: { y: 70, sx: 0.6, sy: 0.6 } });
const spellBook = layered(
  keyed(
    [0, {}],
    [0.4, sum(RISEN, bookAloft, staffArm(26, 0, -14)), EASE.back],
    [0.85, sum(RISEN, DRAW_BACK, bookAloft, staffArm(34, 0, -20), { book: { sx: 0.2, sy: 0.2 } })],
    [1, sum(THRUST, bookArm(-22), { book: { y: 50, sx: 0.7, sy: 0.4, r: 30 } }), EASE.in],
    [1.2, sum(THRUST, bookArm(-18), { book: { sx: 0.3, sy: 0.3 } })],
    [1.7, {}],
  ),
  keyed([0, {}], [1.7, spin(360)]),
);

// The window spins itself to pieces, and what wore it bursts out of the robe.
const BURST = 1.3;
const freed = sum(UNBOUND_JOINTS, RISEN, ARMS_WIDE, { root: { sx: 0.16, sy: 0.12 }, head: { r: -8 } });
const transform = layered(
  keyed(
    [0, SHRUNK],
    [0.7, sum(RISEN, ARMS_WIDE, { halo: { sx: 0.35, sy: 0.35 } })],
    [
      BURST - 0.05,
      sum(SHRUNK, bookArm(50), staffArm(-50, -30, 0), { root: { y: -90, sx: -0.3, sy: -0.1 }, halo: { sx: 1.1, sy: 1.1 } }),
      EASE.in,
    ],
    [BURST + 0.2, freed, EASE.back],
    [2.2, freed],
    [2.8, UNBOUND_JOINTS],
  ),
  keyed([0, {}], [BURST, spin(900), EASE.in]),
  during(BURST, Infinity, UNBOUND_LOOKS),
  tremble(0.5, 2.1, 6),
);

// First the claw, then the blade.
const doubleStrike = keyed(
  [0, {}],
  [0.24, sum(DRAW_BACK, bookArm(-84), staffArm(40, 30, -30)), EASE.out],
  [0.36, sum(THRUST, bookArm(20), staffArm(84, 60, -60)), EASE.in],
  [0.47, sum(bookArm(40), staffArm(120, 80, -50), { core: { r: -4 } })],
  [0.6, sum(THRUST, bookArm(56), staffArm(236, 76, 96), { root: { x: 24 }, armU: { x: 130 } }), EASE.in],
  [0.76, sum(THRUST, bookArm(50), staffArm(250, 76, 108), { armU: { x: 120 } })],
  [1.3, staffArm(360, 0, 0)],
);

const softPower = keyed(
  [0, {}],
  [0.5, sum(RISEN, ARMS_WIDE), EASE.out],
  [0.72, sum(RISEN, DRAW_BACK, ARMS_WIDE, bookArm(-16))],
  [0.9, sum(ARMS_AHEAD, { root: { sy: -0.1, sx: 0.06 } }), EASE.in],
  [1.1, ARMS_AHEAD],
  [1.6, {}],
);

// Both hands hold the orb over his head.
const overhead = sum(RISEN, bookArm(-92), staffArm(104, 86, -40), { root: { y: -50 } });
const finalChapter = layered(
  keyed(
    [0, {}],
    [0.2, SHRUNK, EASE.out],
    [0.6, overhead, EASE.back],
    [1.35, sum(overhead, DRAW_BACK, { root: { sx: 0.06, sy: 0.06 } })],
    [1.5, sum(THRUST, bookArm(-50), staffArm(196, 80, 50), { root: { y: -60 }, armU: { x: 80 } }), EASE.in],
    [1.75, sum(THRUST, SHRUNK, bookArm(10), staffArm(250, 70, 90), { armU: { x: 110 } }), EASE.out],
    [2.3, staffArm(360, 0, 0)],
  ),
  tremble(0.6, 1.35, 4),
);

// The mist goes out of him, and what he stole drops to the ground.
const agony = sum(RISEN, ARMS_WIDE, { head: { r: -14 } });
const emptied = sum(each(['mist', 'tail'], { sx: 0.9, sy: -0.5 }), bookArm(10), staffArm(30, 60, -80), {
  core: { y: 60, sy: -0.72, sx: 0.25 },
  head: { sy: 1.4, sx: -0.2, r: 8 },
  tail: { y: 50 },
});
const die = layered(
  keyed([0, {}], [0.25, agony, EASE.out], [1.2, sum(agony, { root: { y: -40, sx: 0.1, sy: 0.1 } })], [1.9, emptied, EASE.in]),
  tremble(0.15, 1.3, 8),
  keyed([1.9, {}], [2.8, each(['root', 'shadow'], { a: -1 })]),
);

export const mistWalkerMotion = () => [
  ...[
    loop('idle 1', 2.4, idle),
    loop('walk 1', 3.2, layered(walk, turning(3.2))),
    act('back 1', 1, back),
    act('mist ball', 1.4, mistBall, 0.7),
    act('return spell', 1.7, returnSpell, 0.9),
    act('spell book', 1.7, spellBook, 1),
    act('transform', 2.8, transform),
    act('die 1', 2.8, die),
  ].map(first),
  ...[
    loop('idle 2', 2.4, idle),
    loop('walk 2', 1.6, walk),
    act('back 2', 1, back),
    act('double strike', 1.3, doubleStrike, 0.36, 0.6),
    act('soft power', 1.6, softPower, 0.9),
    act('final chapter', 2.3, finalChapter, 1.5),
    act('die 2', 2.8, die),
  ].map(second),
];

// The ways of fighting. Each gives the motion of an attack, whose blow lands at 0.3 s, and the pose in which the figure holds its
// weapon high, for spells and victories. `rig.to(part, degrees)` turns a part to an angle, whatever its angle at rest.
import { EASE, during, keyed, layered, sine, sum } from './keys.mjs';

export const LOOK = { shut: 1, pull: 2 };

const arc = keyed([0.24, {}], [0.3, { swoosh: { a: 1, r: 10 } }, EASE.out], [0.46, { swoosh: { r: 34 } }], [0.5, {}, EASE.hold]);
const windUp = { root: { sx: 0.04, sy: -0.05, x: -5 }, core: { r: -11 }, head: { r: -3 } };
const followThrough = { root: { sx: -0.02, sy: 0.03, x: 14 }, core: { r: 13 }, head: { r: -5 }, legN: { r: 18 }, legF: { r: -14 } };

const bow = ({ to }) => {
  const aimed = { ...to('armF', -90), ...to('weapon', 90) };
  const hand = (upper, lower) => ({ ...to('armU', upper), ...to('armL', lower) });
  return {
    attack: layered(
      keyed(
        [0, {}],
        [0.1, sum(aimed, hand(-30, -70), { arrow: { a: 1 } }), EASE.out],
        [
          0.27,
          sum(aimed, hand(66, -152), { arrow: { a: 1, x: -36 }, core: { r: -7 }, head: { r: 5 }, root: { sy: -0.04, sx: 0.03 } }),
          EASE.out,
        ],
        [0.325, sum(aimed, hand(88, -120), { armF: { r: -8 }, weapon: { r: 14 }, core: { r: 5 }, root: { sy: 0.03, x: 3 } }), EASE.in],
        [0.4, sum(aimed, hand(80, -110), { core: { r: 3 } })],
        [0.6, {}],
      ),
      during(0.15, 0.3, { weapon: { look: LOOK.pull } }),
    ),
    raised: sum(to('armF', -128), to('weapon', 92), hand(140, 20)),
  };
};

const staff = () => ({
  attack: layered(
    keyed(
      [0, {}],
      [
        0.2,
        sum(windUp, { armF: { r: -38 }, wingF: { r: -30 }, wand: { r: -50 }, weapon: { r: 16 }, armU: { r: 24 }, glow: { a: 0.6 } }),
        EASE.out,
      ],
      [
        0.3,
        sum(followThrough, { armF: { r: -4 }, wand: { r: 30 }, weapon: { r: 30 }, armU: { r: 44 }, glow: { a: 1 }, root: { x: -6 } }),
        EASE.in,
      ],
      [0.37, sum(followThrough, { weapon: { r: 30 }, wand: { r: 30 }, armU: { r: 40 }, root: { x: -6 } })],
      [0.6, {}],
    ),
    arc,
  ),
  raised: { armF: { r: -52 }, wingF: { r: -44 }, wingN: { r: 60 }, wand: { r: -60 }, weapon: { r: 50 }, armU: { r: 96 }, armL: { r: 70 } },
});

// The near arm goes up behind the head, over it and down in front: once right round.
const swing = ({ to, rest }) => {
  const held = rest('armU') + rest('armL') + rest('weapon');
  const arm = (upper, lower, pointing) => sum(to('armU', upper), to('armL', lower), to('weapon', pointing - upper - lower));
  const start = arm(rest('armU'), rest('armL'), held > 90 ? held - 360 : held);
  return {
    attack: layered(
      keyed(
        [0, start],
        [0.2, sum(windUp, arm(160, 20, -60), { armF: { r: -16 }, shield: { r: 20 } }), EASE.out],
        [0.3, sum(followThrough, arm(272, 6, 84), { armF: { r: 24 }, shield: { r: -32 } }), EASE.in],
        [0.37, sum(followThrough, arm(292, 6, 104), { armF: { r: 26 }, shield: { r: -34 } }), EASE.out],
        [0.6, arm(rest('armU') + 360, rest('armL'), held)],
      ),
      arc,
    ),
    raised: sum(arm(150, 16, held > 90 ? 350 : -10), { armF: { r: -36 }, shield: { r: 30 } }),
  };
};

// Teeth, beaks and forks: the whole body is thrown at the target.
const lunge = ({ width }) => {
  const reach = 22 + width * 0.1;
  const paws = (r) => ({ legFN: { r: -r }, legFF: { r: -r * 0.7 }, legBN: { r: r * 0.7 }, legBF: { r } });
  return {
    attack: layered(
      keyed(
        [0, {}],
        [
          0.19,
          sum(paws(-12), {
            root: { x: -reach * 0.45, sx: 0.03, sy: -0.09 },
            core: { r: -9 },
            head: { r: -12 },
            jaw: { r: 26 },
            armU: { r: 22 },
            armF: { r: -40 },
          }),
          EASE.out,
        ],
        [
          0.3,
          sum(paws(34), {
            root: { x: reach, y: -6, sx: 0.06 },
            core: { r: 11 },
            head: { r: 5, x: 5 },
            jaw: { r: -8 },
            armU: { r: -34 },
            armL: { r: 30 },
            armF: { r: 14 },
          }),
          EASE.in,
        ],
        [0.37, sum(paws(10), { root: { x: reach * 0.9, sy: -0.05 }, core: { r: 9 }, jaw: { r: -8 }, armU: { r: -30 }, armL: { r: 26 } })],
        [0.6, {}],
      ),
      arc,
    ),
    raised: {
      core: { r: -10 },
      head: { r: -16 },
      jaw: { r: 24 },
      armF: { r: -60 },
      armN: { r: 90 },
      armU: { r: 40 },
      legFN: { r: -30 },
      legFF: { r: -40 },
    },
  };
};

// Guns swell up and kick back.
const recoil = () => {
  const muzzle = (change) => Object.fromEntries(['barrel', 'gourd', 'flower', 'stem', 'weapon'].map((name) => [name, change]));
  const wheels = (r) => ({ wheelB: { r }, wheelF: { r } });
  return {
    attack: keyed(
      [0, {}],
      [0.27, sum(muzzle({ sx: -0.1, sy: 0.12, r: -4 }), { jaw: { r: -12 }, root: { sy: -0.03 } })],
      [
        0.325,
        sum(muzzle({ sx: 0.14, sy: -0.1, r: -11, x: -6 }), wheels(-34), {
          jaw: { r: 30 },
          spout: { r: 18 },
          lens: { sx: 0.2, sy: 0.2 },
          root: { x: -15 },
          glow: { a: 1 },
        }),
        EASE.out,
      ],
      [0.42, sum(muzzle({ sx: -0.03, sy: 0.03, r: -5 }), wheels(-38), { jaw: { r: 20 }, root: { x: -17 } })],
      [0.6, {}],
    ),
    raised: sum(muzzle({ r: -18, sx: 0.05, sy: 0.05 }), { jaw: { r: 26 }, armF: { r: -24 }, armU: { r: 100 }, armL: { r: 80 } }),
  };
};

// What hangs on a chain swings far back, then up and forward, faster than its smoke.
const cense = () => {
  const clear = { wispN: { a: -1 }, wispF: { a: -1 } };
  return {
    attack: layered(
      keyed(
        [0, {}],
        [0.18, { root: { sy: -0.03 }, core: { r: -7 }, armF: { r: -12 }, censer: { r: 42 } }, EASE.out],
        [0.3, { root: { sy: 0.03 }, core: { r: 6 }, armF: { r: 10 }, censer: { r: -84 } }, EASE.in],
        [0.36, { core: { r: 6 }, armF: { r: 9 }, censer: { r: -90 } }, EASE.out],
        [0.5, { core: { r: 1 }, censer: { r: 22 } }],
        [0.6, {}],
      ),
      keyed([0, {}], [0.1, clear], [0.45, clear], [0.6, {}]),
    ),
    raised: { armF: { r: -16 }, censer: { r: 16 } },
  };
};

// A tap with the cane, and all hair stands on end and lets a seed go.
const bristle = () => {
  const hair = (size, look = 0) => ({ hair: { sx: size, sy: size, look }, sparks: { sx: size, sy: size } });
  const cane = (lift) => ({ weapon: { y: -lift }, arm: { y: -lift * 0.5, r: -lift } });
  const gone = { seed: { sx: -1, sy: -1 } };
  return {
    attack: layered(
      keyed(
        [0, {}],
        [0.18, sum(hair(-0.1), cane(22), { head: { y: 3, r: -4 }, root: { sy: 0.03 } }), EASE.out],
        [0.27, sum(hair(-0.14), cane(-2), { head: { y: 6 }, root: { sx: 0.04, sy: -0.06 } }), EASE.in],
        [0.3, sum(hair(0.14, LOOK.pull), { head: { y: -3 }, glow: { a: 1 }, aura: { a: 0.8 } })],
        [0.35, sum(hair(0.24, LOOK.pull), { head: { y: -5, r: 5 }, root: { sy: 0.04 }, aura: { a: 1 } }), EASE.out],
        [0.45, hair(0.12), EASE.in],
        [0.6, {}],
      ),
      keyed([0.3, {}], [0.3, gone], [0.45, gone], [0.6, {}, EASE.back]),
      during(0.25, 0.45, { head: { look: LOOK.shut } }),
      (t) => during(0.3, 0.45, { hair: { r: 5 * sine(t, 0.1) } })(t),
    ),
    raised: sum(hair(0.16, LOOK.pull), cane(26)),
  };
};

// Cloth can only flutter.
const wave = () => {
  const raised = { cloth: { r: -12, sx: 0.08 }, tip: { r: -18 } };
  return { attack: keyed([0, {}], [0.2, { cloth: { r: 8 }, tip: { r: 14 } }], [0.3, raised, EASE.in], [0.6, {}]), raised };
};

export const FIGHTS = { bow, staff, swing, lunge, recoil, cense, bristle, wave };

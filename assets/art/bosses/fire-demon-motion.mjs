// How the Fire Demon moves. Every blow is wound up long enough to be seen coming; the times of the "hit" events are part of the balance.
import { EASE, each, keyed, layered, sine, sum } from '../motion/keys.mjs';
import { act, flicker, loop, tremble } from './stagecraft.mjs';

const FLAMES = ['mane', 'crown'];
const blaze = (more) => ({ mane: { sy: more, sx: more * 0.4 }, chest: { sx: more * 0.15, sy: more * 0.15 } });

const CROUCH = { root: { sy: -0.13, sx: 0.08 }, core: { r: 12 }, head: { r: 8, y: 10 }, armF: { r: 26 }, tail: { r: 14 } };
const LEAN_BACK = {
  root: { x: -22, sy: 0.02 },
  core: { r: -15 },
  head: { r: -4 },
  armF: { r: -44 },
  legF: { r: -14, y: -8 },
  tail: { r: -12 },
};
// The near shoulder comes forward, as if the whole trunk turned.
const LUNGE = {
  root: { x: 44, sy: -0.07, sx: 0.04 },
  core: { r: 21 },
  head: { r: -12, x: -14 },
  armU: { x: 130, y: 40 },
  armF: { r: 46, x: -30 },
  legN: { r: 22 },
  legF: { r: -16 },
  tail: { r: 22 },
};
const ROAR = { core: { r: -12 }, head: { r: -22, y: -16, sx: 0.08, sy: 0.12 }, armF: { r: -104 }, tail: { r: 20 }, root: { sy: 0.05 } };

export const fireDemonMotion = ({ to, rest }) => {
  // `pointing` is the club's direction: 0 is up and 90 ahead.
  const arm = (upper, lower, pointing) => sum(to('armU', upper), to('armL', lower), to('weapon', pointing - upper - lower));
  const held = rest('armU') + rest('armL') + rest('weapon');
  const swungRound = arm(rest('armU') + 360, rest('armL'), held);
  const raised = sum(LEAN_BACK, arm(150, 24, -62));
  const struck = sum(LUNGE, arm(286, 6, 100));
  const aloft = arm(166, 10, -4);
  const arc = (at, turn = 0) =>
    keyed(
      [at - 0.1, {}],
      [at, { swoosh: { a: 1, r: turn + 14 } }, EASE.out],
      [at + 0.2, { swoosh: { r: turn + 44 } }],
      [at + 0.25, {}, EASE.hold],
    );

  const idle = (t) => {
    const breath = (delay) => sine(t, 2, delay);
    return {
      core: { sy: 0.018 * breath(0), sx: -0.008 * breath(0) },
      head: { y: -4 * breath(0.15), r: 1.6 * breath(0.4) },
      armU: { r: 3 * breath(0.2) },
      armF: { r: -5 * breath(0.25) },
      weapon: { r: 3 * breath(0.4) },
      stacks: { r: 2 * breath(0.3) },
      tail: { r: 8 * breath(0.5) },
    };
  };

  const walk = (t) => {
    const step = sine(t, 1.2);
    const leg = (side) => ({ r: 19 * side * step, y: -22 * Math.max(0, -side * sine(t, 1.2, -0.3)) });
    return {
      root: { y: -12 * (1 - Math.abs(step)), r: 2 * step, sy: 0.035 * (0.5 - Math.abs(step)) },
      core: { r: 5 + 2 * sine(t, 0.6) },
      head: { r: -4 + 2.5 * sine(t, 0.6, 0.08) },
      legN: leg(1),
      legF: leg(-1),
      armU: { r: -9 * step },
      armF: { r: 16 * step },
      tail: { r: 10 * sine(t, 1.2, 0.2) },
    };
  };

  const attack = layered(
    keyed([0, {}], [0.36, raised, EASE.out], [0.5, struck, EASE.in], [0.72, sum(struck, { core: { r: 2 } })], [1.2, swungRound]),
    arc(0.5),
  );

  // Down, and then up again with all his weight behind it.
  const doubleAttack = layered(
    keyed(
      [0, {}],
      [0.36, raised, EASE.out],
      [0.5, struck, EASE.in],
      [0.86, sum(LUNGE, CROUCH, arm(330, 0, 84), { root: { x: -30 }, core: { r: -10 } })],
      [
        1,
        sum(arm(236, 0, 34), { root: { x: 60, y: -46, sy: 0.08 }, core: { r: -8 }, armU: { x: 170 }, armF: { r: 40 }, legN: { r: 24 } }),
        EASE.in,
      ],
      [1.2, sum(LEAN_BACK, arm(160, 0, -40), { root: { x: 40 } }), EASE.out],
      [1.7, {}],
    ),
    arc(0.5),
    arc(1, -50),
  );

  const chargeImpact = layered(
    keyed(
      [0, {}],
      [0.3, sum(LEAN_BACK, aloft, blaze(0.2), { armF: { r: -70 } }), EASE.out],
      [0.8, sum(CROUCH, arm(140, 30, -84), blaze(0.5), { core: { r: -24 }, armF: { r: -120 }, aura: { a: 0.9 } })],
      [
        1.05,
        sum(raised, blaze(0.5), { root: { x: 50, y: -170, sy: 0.1, sx: -0.05 }, legN: { r: 30 }, legF: { r: -20 }, shadow: { sx: -0.3 } }),
        EASE.out,
      ],
      [1.2, sum(struck, { root: { sy: -0.12, sx: 0.08 }, core: { r: 6 } }), EASE.in],
      [1.5, struck, EASE.out],
      [2, swungRound],
    ),
    tremble(0.35, 0.85, 5),
    arc(1.2),
  );

  const calling = sum(ROAR, aloft, blaze(0.3), { aura: { a: 0.4 } });
  const meteor = keyed(
    [0, calling],
    [0.18, sum(calling, { root: { sy: -0.07, sx: 0.04 }, armU: { r: -20 }, weapon: { r: 20 }, armF: { r: 22 }, head: { r: 8 } })],
    [0.3, sum(calling, blaze(0.25), { root: { sy: 0.05 }, armU: { y: -26 }, armF: { r: -14 }, aura: { a: 0.5 } }), EASE.out],
    [0.6, calling],
  );

  const raging = sum(ROAR, arm(112, 30, -40), blaze(0.7), { root: { sx: 0.08, sy: 0.06 }, aura: { a: 1, sx: 0.5, sy: 0.5 } });
  const curled = sum(CROUCH, arm(-30, -70, 20), blaze(-0.5), { core: { r: 12 }, head: { r: 16, y: 16 }, armF: { r: 40 } });
  const powerful = layered(
    keyed([0, {}], [0.35, curled, EASE.out], [0.66, curled], [0.8, raging, EASE.back], [1.5, raging], [2, {}]),
    tremble(0.3, 1.5, 5),
  );

  // The game moves him backwards ever faster, so he gathers himself first and is in the air at the end.
  const airborne = {
    root: { y: -190, r: -12, sy: 0.07 },
    legN: { r: -26 },
    legF: { r: -44 },
    armF: { r: -60 },
    armU: { r: 50 },
    shadow: { sx: -0.35 },
  };
  const jumpBack = keyed([0, {}], [0.42, CROUCH, EASE.out], [0.8, airborne, EASE.out], [1, CROUCH, EASE.in]);

  const cold = sum(each(['mane'], { sy: -0.95, sx: -0.5 }), { head: { r: 20, y: 20 }, armF: { r: 24 }, tail: { r: -26 } });
  const kneeling = sum(cold, arm(10, -6, -84), { root: { y: 46 }, core: { r: 14 }, legN: { r: 64, y: -20 }, legF: { r: -60, y: -16 } });
  const fallen = (r) =>
    sum(cold, arm(10, -10, 20), {
      root: { r, x: 130, y: -120 },
      head: { r: -24 },
      crown: { y: -90, x: -30, r: -40 },
      legN: { r: -20 },
      legF: { r: -44 },
      armF: { r: -70 },
      shadow: { x: -110, sx: 0.3 },
    });
  const die = layered(
    keyed(
      [0, {}],
      [0.2, raging, EASE.out],
      [0.8, raging],
      [1.25, kneeling, EASE.in],
      [1.5, kneeling],
      [1.95, fallen(-84), EASE.in],
      [2.1, fallen(-77), EASE.out],
      [2.25, fallen(-84), EASE.in],
    ),
    tremble(0.1, 0.9, 8),
    keyed([2.4, {}], [3, each(['root', 'shadow'], { a: -1 }), EASE.in]),
  );

  return [
    loop('idle', 2, idle),
    loop('walk', 1.2, walk),
    act('attack', 1.2, attack, 0.5),
    act('double attack', 1.7, doubleAttack, 0.5, 1),
    act('charge impact', 2, chargeImpact, 1.2),
    act('meteor', 0.6, meteor, 0.3),
    act('powerful', 2, powerful, 0.8),
    act('jump back', 1, jumpBack),
    act('die', 3, die),
  ].map(flicker(FLAMES));
};

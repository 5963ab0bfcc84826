// The six animations that every figure has. Their lengths and the times of their events are part of the balance.
import { FIGHTS, LOOK } from './fights.mjs';
import { EASE, during, each, keyed, layered, sine, sum } from './keys.mjs';

const HATS = [
  'hat',
  'cap',
  'helm',
  'hood',
  'bun',
  'turret',
  'goblet',
  'fringe',
  'goggles',
  'bush',
  'halo',
  'beard',
  'chimney',
  'pipes',
  'ruff',
  'moss',
];
const LOOSE = [
  'braid',
  'hair',
  'tail',
  'cape',
  'scarf',
  'ear',
  'earF',
  'sack',
  'key',
  'lamp',
  'feelers',
  'flag',
  'leaf',
  'leaves',
  'vane',
  'mist',
  'legs',
];
const SHUT = each(['head', 'body', 'torso'], { look: LOOK.shut });

// Whatever is loose follows the trunk a moment late.
const trailing = (motion, length, loops) => (t) => {
  const at = (time) => motion(loops ? (time + length) % length : Math.max(0, time));
  const lean = (pose) => (pose.core?.r ?? 0) + (pose.root?.x ?? 0) * 0.3 + (pose.root?.y ?? 0) * 0.5;
  const lag = Math.max(-22, Math.min(22, lean(at(t - 0.08)) - lean(at(t)))) * (loops ? 1 : Math.min(1, (length - t) * 8));
  return sum(motion(t), each(HATS, { r: lag * 0.3 }), each(LOOSE, { r: -lag }));
};

const flapping = ({ flies, floats, height }, length) => {
  if (!flies && !floats) return () => ({});
  const period = length / Math.max(1, Math.round(length / (height > 250 ? 0.6 : 0.35)));
  return (t) => ({
    wingN: { r: 22 * sine(t, period), sy: -0.12 + 0.12 * sine(t, period, 0.04) },
    wingF: { r: -22 * sine(t, period), sy: -0.12 + 0.12 * sine(t, period, 0.04) },
    core: { y: 5 * sine(t, flies ? period : length, 0.06) },
  });
};

// Smoke thins out as it rises.
const rising = (share) => ({ y: 16 - 32 * share, a: -((2 * share - 1) ** 2) });

// Sparks never stay in one place.
const crackling = (t) => [{}, { r: 17 }, { a: -1 }, { r: -15 }][Math.floor(t / 0.15) % 4];

const idle = () => (t) => {
  const breath = (delay) => sine(t, 1.2, delay);
  return sum(
    each(HATS, { r: 1.6 * breath(0.2) }),
    each(LOOSE, (i) => ({ r: 5 * breath(0.2 + i * 0.02) })),
    {
      core: { sy: 0.015 + 0.015 * breath(0), sx: -0.006 * breath(0) },
      head: { y: -1.2 * breath(0.1), r: 1.2 * breath(0.25) },
      armU: { r: 3 * breath(0.15) },
      armN: { r: 4 * breath(0.15) },
      armF: { r: -3 * breath(0.15) },
      weapon: { r: 2 * breath(0.25) },
      jaw: { r: 3 * breath(0.1) },
      barrel: { r: 1.2 * breath(0.1) },
      flower: { r: 3 * breath(0.1) },
      spores: { y: -5 * breath(0.2) },
      pendulum: { r: -8 + 14 * breath(0) },
      censer: { r: 3 + 12 * breath(0) },
      cloth: { r: 2.5 * breath(0), sx: 0.03 * breath(0.3) },
      tip: { r: 8 * breath(0.25) },
      seed: { x: 2 * breath(0.4), y: 4 * breath(0.1), r: 6 * breath(0.3) },
      sparks: crackling(t),
    },
    each(['wispN', 'wispF'], (i) => rising((t / 1.2 + i / 2) % 1)),
  );
};

// Short legs take twice the steps, and those without any waddle.
const walk = (rig) => (t) => {
  if (rig.flies || rig.floats) return sum(each(LOOSE, { r: 8 + 6 * sine(t, 0.8) }), { core: { r: 6 } });
  const heavy = rig.height > 200;
  const period = heavy ? 0.8 : 0.4;
  const step = sine(t, period);
  const lift = (side) => -7 * Math.max(0, side * sine(t, period, period / 4));
  const legs = (side) => ({ r: (heavy ? 22 : 28) * side * step, y: lift(side) });
  const waddle = rig.has('legN') || rig.has('legFN') ? 1.5 : 5;
  return {
    root: { y: -(heavy ? 7 : 5) * (1 - Math.abs(step)), r: waddle * step, sy: 0.025 * (0.5 - Math.abs(step)) },
    core: { r: 4 + 2 * sine(t, period / 2) },
    head: { r: -3 + 2 * sine(t, period / 2, 0.05) },
    legN: legs(1),
    legF: legs(-1),
    legFN: legs(1),
    legFF: legs(0.6),
    legBN: legs(-1),
    legBF: legs(-0.6),
    armU: { r: -14 * step },
    armN: { r: -20 * step },
    armF: { r: 8 * step },
    pendulum: { r: -8 + 16 * step },
    ...each(['wheelB', 'wheelF'], { r: (360 * t) / 0.8 }),
  };
};

const crouch = { root: { sy: -0.09, sx: 0.06 }, core: { r: 5 }, head: { r: 5 }, armF: { r: 12 }, armU: { r: -12 } };

const spell = ({ raised }) =>
  layered(
    keyed(
      [0, {}],
      [0.18, sum(crouch, { aura: { a: 0.3, sx: -0.5, sy: -0.5 } })],
      [0.4, sum(raised, { root: { sy: 0.04, sx: -0.02, y: -6 }, head: { r: -8 }, glow: { a: 0.8 }, aura: { a: 0.8 } }), EASE.back],
      [
        0.5,
        sum(raised, {
          root: { sy: 0.08, sx: -0.04, y: -14 },
          head: { r: -10 },
          glow: { a: 1, sx: 0.5, sy: 0.5 },
          aura: { a: 1, sx: 0.6, sy: 0.6 },
        }),
      ],
      [
        0.6,
        sum(raised, {
          root: { sy: -0.05, sx: 0.04, x: 5 },
          core: { r: 9 },
          armF: { r: 20 },
          glow: { a: 0.4 },
          aura: { a: 0.5, sx: 1, sy: 1 },
        }),
        EASE.in,
      ],
      [0.74, sum(raised, { core: { r: 4 }, armF: { r: 16 }, aura: { sx: 1.2, sy: 1.2 } })],
      [1, {}],
    ),
    during(0.1, 0.42, SHUT),
  );

// Those on two legs fall over backwards; those on four land with their feet in the air.
const die = ({ flies, height, width, has }) => {
  const limp = {
    armU: { r: 70 },
    armN: { r: 70 },
    armF: { r: -50 },
    legN: { r: -30 },
    legF: { r: -48 },
    head: { r: -12 },
    jaw: { r: 22 },
    wingN: { r: 40 },
    wingF: { r: -40 },
  };
  const fallen = (r, y) => sum(limp, { root: { r, y, x: -10 }, shadow: { x: has('legFN') ? 0 : -height * 0.4, sx: 0.2 } });
  const [angle, lying] = has('legFN') ? [-176, -height * 0.62] : [-88, -Math.min(width, height) * 0.3];
  const fall = flies
    ? keyed(
        [0, {}],
        [0.14, sum(limp, { root: { y: -18 }, core: { r: -30 } }), EASE.out],
        [0.8, sum(limp, { root: { y: 200, x: -30 }, core: { r: -200 } }), EASE.in],
      )
    : keyed(
        [0, {}],
        [0.13, fallen(angle * 0.3, lying * 0.6 - 14), EASE.out],
        [0.32, fallen(angle, lying), EASE.in],
        [0.41, fallen(angle + 8, lying - 10), EASE.out],
        [0.5, fallen(angle, lying), EASE.in],
      );
  return layered(fall, during(0, 1, SHUT), keyed([0.5, {}], [0.8, each(['root', 'shadow'], { a: -1 }), EASE.in]));
};

const victory = ({ raised }) => {
  const high = (r) =>
    sum(raised, { root: { y: -30, sy: 0.06, sx: -0.04, r }, head: { r: -8 }, legN: { r: 26 }, legF: { r: -22 }, shadow: { sx: -0.25 } });
  const landed = sum(raised, { root: { sy: -0.1, sx: 0.07 } });
  return layered(
    keyed(
      [0, {}],
      [0.14, crouch],
      [0.36, high(-5), EASE.out],
      [0.56, landed, EASE.in],
      [0.78, high(5), EASE.out],
      [0.98, landed, EASE.in],
      [1.2, raised, EASE.back],
      [1.5, {}],
    ),
    during(0.2, 1.25, SHUT),
  );
};

// rig: { fights, flies, floats, width, height, has(part), rest(part), to(part, degrees) }
export const animationsOf = (rig) => {
  const fight = FIGHTS[rig.fights](rig);
  const animation = (name, duration, motion, { loops = false, events = [], wings = true } = {}) => ({
    name,
    duration,
    events,
    motion: layered(trailing(motion, duration, loops), wings ? flapping(rig, duration) : () => ({})),
  });
  return [
    animation('idle', 1.2, idle(), { loops: true }),
    animation('walk', 0.8, walk(rig), { loops: true }),
    animation('attack', 0.6, fight.attack, { events: [{ name: 'attack', time: 0.3 }] }),
    animation('spell', 1, spell(fight), { events: [{ name: 'spell', time: 0.5 }] }),
    animation('die', 0.8, die(rig), { wings: false }),
    animation('victory pose', 1.5, victory(fight)),
  ];
};

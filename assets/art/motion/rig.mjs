// Makes the game's figure file out of a puppet: bones with y up, what each shows in each skin, and the motions as samples.
import { solve } from '../kit/puppet.mjs';
import { animationsOf } from './animations.mjs';

const SAMPLES_PER_SECOND = 40;
const CORES = ['torso', 'body', 'tub', 'shell', 'case', 'cart', 'kettle', 'gourd', 'stand', 'jar'];
// channel of a pose: property of a bone, and its sign once y points up
const CHANNELS = {
  x: ['X', 1],
  y: ['Y', -1],
  r: ['Rotation', -1],
  sx: ['ScaleX', 1],
  sy: ['ScaleY', 1],
  a: ['Alpha', 1],
  look: ['Look', 1],
};
// Aim points follow from a figure's size, so it must not change with a pixel more or less of some renderer.
const MEASURE_STEP = 10;

const round = (value, step) => Math.round(value / step) * step;

// [left, top, right, bottom] at rest; `solidOf(part)` is the box of what the part draws.
const measure = (puppet, solidOf) => {
  const placed = solve(puppet);
  const corners = puppet.parts.flatMap((part) => {
    const [x, y, w, h] = solidOf(part);
    const [a, b, c, d, e, f] = placed[part.n];
    // the middles of the sides, since the corners of a round part's box are empty
    return [
      [x, y + h / 2],
      [x + w, y + h / 2],
      [x + w / 2, y],
      [x + w / 2, y + h],
    ].map(([u, v]) => [a * u + c * v + e, b * u + d * v + f]);
  });
  return [Math.min, Math.max].flatMap((pick) => [0, 1].map((axis) => round(pick(...corners.map((p) => p[axis])), MEASURE_STEP)));
};

// Parts that every figure borrows from the effects; all but the shadow are clear until a motion shows them.
const extras = (entry, puppet, { width, height }) => {
  const has = (name) => puppet.parts.some((p) => p.n === name);
  const shared = (n, sprite, p, at, z, k, a = 0) => ({ n, sprite: `effects/${sprite}`, p, at, z, k, a });
  const size = (height + width) / 400;
  // Here it flashes, and a tower's shots leave.
  const tip = has('weapon') && entry.fights === 'staff' ? ['weapon', [0, -95]] : ['root', puppet.muzzle ?? [width * 0.5, -height * 0.6]];
  return [
    ...(puppet.w && !entry.flies ? [shared('shadow', 'shadow', null, [puppet.sx ?? 4, 0], -9, puppet.w / 96, 1)] : []),
    shared('aura', 'shine', 'root', [0, -height * 0.5], -8, size * 1.9),
    shared('glow', 'shine', ...tip, 98, size * 1.1),
    shared('swoosh', 'swoosh', 'root', [width * 0.34, -height * 0.5], 99, size * 0.85),
    ...(entry.fights === 'bow' ? [shared('arrow', 'nocked', 'weapon', [-14, 0], 8.5, 1)] : []),
    ...(entry.aims ? [{ n: 'cross hair', p: null, at: [1400, -90] }] : []),
  ];
};

const parentsFirst = (parts) => {
  const depth = (part) => (part.p ? 1 + depth(parts.find((p) => p.n === part.p)) : 0);
  return [...parts].sort((a, b) => depth(a) - depth(b));
};

const bake = ({ name, duration, events, motion, samplesPerSecond = SAMPLES_PER_SECOND }, bones, core) => {
  const steps = Math.round(duration * samplesPerSecond);
  const poses = Array.from({ length: steps + 1 }, (_, i) => motion((duration * i) / steps));
  const curves = bones.flatMap((bone, index) =>
    Object.entries(CHANNELS).map(([channel, [property, sign]]) => {
      const value = (pose) => (pose[bone.n]?.[channel] ?? 0) + (bone.n === core ? (pose.core?.[channel] ?? 0) : 0);
      const size = channel[0] === 's' ? (bone.k ?? 1) : 1;
      return {
        bone: index,
        property,
        samples: poses.map((pose) => round(sign * size * value(pose), 'xyr'.includes(channel) ? 0.1 : 0.002)),
      };
    }),
  );
  return { name, duration, events, curves: curves.filter(({ samples }) => samples.some((value) => value)) };
};

// `picturesOf(skin, part)` gives a part's looks as [{ small, large }].
export const rigOf = (entry, { unit, largeFrom, solidOf, picturesOf }) => {
  const puppet = entry.make(entry.skins[0]);
  const [left, top, right, bottom] = measure(puppet, solidOf);
  // Flyers were drawn hovering over a shadow; in the game their height is their unit's.
  const drop = entry.flies ? -bottom : 0;
  const size = { width: right - left, height: bottom - top };
  const own = puppet.parts.map((part) => (part.p ? part : { ...part, p: 'root', at: [part.at[0], part.at[1] + drop] }));
  const bones = parentsFirst([{ n: 'root', p: null, at: [0, 0] }, ...own, ...extras(entry, puppet, size)]);
  const indexOf = (name) => bones.findIndex((bone) => bone.n === name);
  const rest = (name) => bones[indexOf(name)]?.r ?? 0;
  const rig = {
    ...entry,
    ...size,
    rest,
    has: (name) => indexOf(name) >= 0,
    to: (name, degrees) => ({ [name]: { r: degrees - rest(name) } }),
  };
  const drawn = bones.filter((bone) => bone.d || bone.sprite).sort((a, b) => a.z - b.z);
  return {
    unit,
    facesLeft: Boolean(puppet.foe),
    bounds: [left, -bottom - drop, size.width, size.height].map((v) => v * unit),
    largeFrom,
    bones: bones.map(({ n, p, at, r = 0, k = 1, a = 1 }) => ({
      name: n,
      parent: indexOf(p),
      rest: { position: [at[0], -at[1]], rotation: -r, scale: [k, k], alpha: a },
      ...(entry.aims && ['armF', 'head'].includes(n) && { aimsAt: indexOf('cross hair') }),
    })),
    skins: entry.skins.map((name) => ({
      name,
      parts: drawn.map((bone) => ({ bone: indexOf(bone.n), looks: bone.sprite ? [{ small: bone.sprite }] : picturesOf(name, bone.n) })),
    })),
    animations: (entry.animations ?? animationsOf)(rig).map((animation) => bake(animation, bones, CORES.find(rig.has))),
  };
};

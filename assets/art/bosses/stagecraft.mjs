// What the motions of the world bosses share.
import { each, layered, sine } from '../motion/keys.mjs';

export const loop = (name, duration, motion) => ({ name, duration, motion, events: [] });

// A skill takes effect at each of the `hits`, in seconds.
export const act = (name, duration, motion, ...hits) => ({ name, duration, motion, events: hits.map((time) => ({ name: 'hit', time })) });

// The whole body shakes with effort.
export const tremble = (start, end, strength) => (t) => (t > start && t < end ? { root: { x: strength * sine(t, 0.1, 0.025) } } : {});

// A period near the wanted one that fits the animation, so that a loop has no seam.
export const fitted = (period, duration) => duration / Math.max(1, Math.round(duration / period));

// Makes these parts burn all through an animation.
export const flicker = (parts) => (animation) => {
  const period = fitted(0.4, animation.duration);
  const burning = (t) => each(parts, (i) => ({ sy: 0.045 * sine(t, period, i * 0.13), sx: -0.02 * sine(t, period, i * 0.13) }));
  return { ...animation, motion: layered(animation.motion, burning) };
};

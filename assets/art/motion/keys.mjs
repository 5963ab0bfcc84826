// A motion is a function from seconds to a pose: { part: { r, x, y, sx, sy, a, look } }, all of them changes against the part at rest
// (degrees clockwise, drawing units with y down, shares of size and opacity). Parts that a figure lacks are passed over, so one motion
// serves many bodies; `core` stands for whichever part is its trunk.

export const EASE = {
  smooth: (u) => u * u * (3 - 2 * u),
  in: (u) => u * u,
  out: (u) => 1 - (1 - u) ** 2,
  back: (u) => 1 + 2.4 * (u - 1) ** 3 + 1.4 * (u - 1) ** 2,
  hold: (u) => Math.floor(u + 1e-6),
};

export const sine = (t, period, delay = 0) => Math.sin(((t - delay) / period) * 2 * Math.PI);

const combine = (poses, merge) => {
  const result = {};
  for (const name of new Set(poses.flatMap(Object.keys))) {
    const parts = poses.map((pose) => pose[name] ?? {});
    const channels = [...new Set(parts.flatMap(Object.keys))];
    result[name] = Object.fromEntries(
      channels.map((channel) => [
        channel,
        merge(
          parts.map((part) => part[channel] ?? 0),
          channel,
        ),
      ]),
    );
  }
  return result;
};

export const sum = (...poses) => combine(poses, (values) => values.reduce((a, b) => a + b));
export const layered =
  (...motions) =>
  (t) =>
    sum(...motions.map((motion) => motion(t)));

// keys: [seconds, pose, the ease that leads there]
export const keyed =
  (...keys) =>
  (t) => {
    const next = keys.findIndex(([time]) => time > t + 1e-6);
    if (next <= 0) return keys.at(next)[1];
    const [[start, from], [end, to, ease = EASE.smooth]] = keys.slice(next - 1);
    const u = ease(Math.max(0, t - start) / (end - start));
    return combine([from, to], ([a, b], channel) => (channel === 'look' ? a : a + (b - a) * u));
  };

// a pose that holds from one moment to another
export const during = (start, end, pose) => (t) => (t > start - 1e-6 && t < end - 1e-6 ? pose : {});

export const each = (names, change) =>
  Object.fromEntries(names.map((name, i) => [name, typeof change === 'function' ? change(i) : change]));

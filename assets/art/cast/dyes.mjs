// The colours of the second and third classes, the later elites and the other flags. kit/dye.mjs says what a bath is.

// What a bath takes
const GREENS = { hue: [75, 168] };
const TEALS = { hue: [160, 195] };
const BLUES = { hue: [195, 238], saturation: [0.4, 1.01], light: [0, 0.8] };
const INDIGOS = { hue: [228, 275], saturation: [0.35, 1.01], light: [0, 0.86] };
const PURPLES = { hue: [262, 330], light: [0.2, 0.9] };
const REDS = { hue: [-32, 14], saturation: [0.5, 1.01], light: [0, 0.76] };
const ORANGES = { hue: [4, 30], saturation: [0.68, 1.01], light: [0, 0.66] };
const BROWNS = { hue: [14, 36], saturation: [0.25, 0.68], light: [0, 0.66] };
const YELLOWS = { hue: [32, 56], saturation: [0.7, 1.01], light: [0.4, 0.84] };
const STEELS = { hue: [205, 235], light: [0.55, 0.93] };
const PALES = { hue: [190, 300], light: [0.76, 0.995] };

const bath = (takes, to, more) => ({ ...takes, to, ...more });

// by family: the baths of class 2, then those of class 3
export const CLASS_DYES = {
  h001: [
    [bath(GREENS, 215), bath(BROWNS, 42, { vivid: 1.6, lighter: 0.08 })],
    [bath(GREENS, 85, { vivid: 1.2 }), bath(BROWNS, 285), bath(ORANGES, 320)],
  ],
  h002: [[bath(INDIGOS, 34, { vivid: 1.4, lighter: 0.04 })], [bath(INDIGOS, 350, { lighter: -0.04 })]],
  h003: [
    [bath(PURPLES, 12, { vivid: 1.2 }), bath(TEALS, 355), bath(STEELS, 250, { lighter: -0.24, vivid: 0.5 })],
    [bath(PURPLES, 205, { vivid: 1.2 }), bath(REDS, 220), bath(STEELS, 44, { vivid: 2, lighter: -0.1 })],
  ],
  h004: [[bath(BLUES, 168, { lighter: -0.12, vivid: 0.8 }), bath(PALES, 186, { lighter: -0.14, vivid: 1.4 })]],
  h005: [[bath(ORANGES, 225, { vivid: 0.55, lighter: 0.08 })], [bath(ORANGES, 328, { lighter: 0.1 })]],
  h006: [[bath(BLUES, 345), bath(INDIGOS, 340), bath(GREENS, 195, { vivid: 1.3 })]],
  h007: [
    [bath(PALES, 340, { lighter: -0.1, vivid: 1.6 }), bath(GREENS, 335)],
    [bath(PALES, 212, { lighter: -0.14, vivid: 1.8 }), bath(GREENS, 232)],
  ],
  h008: [[bath(GREENS, 44, { vivid: 1.4 }), bath(PURPLES, 10, { vivid: 1.2 })]],
  h010: [[bath(BROWNS, 215, { vivid: 0.4, lighter: 0.16 }), bath(GREENS, 22, { vivid: 1.5 })]],
  h011: [[bath(BLUES, 135, { vivid: 0.75, lighter: -0.08 }), bath({ ...ORANGES, saturation: [0.55, 1.01] }, 220, { vivid: 0.4 })]],
  h012: [[bath(PURPLES, 190), bath(REDS, 262)]],
  h013: [[bath(PURPLES, 2, { vivid: 1.4 }), bath(GREENS, 88, { vivid: 1.2 })]],
  h043: [[bath(INDIGOS, 172, { lighter: -0.12, vivid: 0.9 })], [bath(INDIGOS, 352)]],
  l001: [
    [bath(ORANGES, 48, { vivid: 0.6, lighter: 0.1 }), bath(BLUES, 95, { vivid: 0.55 })],
    [bath(ORANGES, 312, { lighter: 0.1 }), bath(BLUES, 275)],
  ],
  l002: [[bath({ hue: [-45, 5], saturation: [0.5, 1.01] }, 222, { vivid: 0.85 })]],
  w002: [[bath(REDS, 98, { vivid: 0.75, lighter: -0.08 }), bath(ORANGES, 70)]],
  w003: [[bath({ ...BLUES, hue: [185, 238] }, 272, { vivid: 0.8 })]],
  w004: [[bath(YELLOWS, 335, { lighter: 0.1 })], [bath(YELLOWS, 200, { lighter: 0.06 }), bath(BROWNS, 228)]],
  w005: [[bath(BLUES, 215, { lighter: 0.26, vivid: 0.9 }), bath({ hue: [75, 95] }, 260, { lighter: 0.28, vivid: 0.6 })]],
  w006: [
    [
      bath({ hue: [10, 26], saturation: [0.5, 0.9] }, 172, { vivid: 0.6 }),
      bath({ ...TEALS, light: [0, 0.7] }, 4, { vivid: 1.1, lighter: 0.14 }),
      bath({ hue: [40, 50], light: [0.97, 0.995] }, 205, { lighter: -0.07 }),
    ],
  ],
};

export const MIDNIGHT = [bath(BROWNS, 228, { lighter: -0.04 }), bath(YELLOWS, 205, { vivid: 0.5, lighter: 0.16 })];
export const NOON = [bath(BROWNS, 40, { vivid: 1.5, lighter: 0.28 }), bath({ hue: [245, 300], light: [0.25, 0.9] }, 8, { vivid: 1.6 })];
export const SHOVE = [bath({ hue: [24, 50], saturation: [0.2, 0.85], light: [0.55, 0.93] }, 6, { lighter: -0.2 }), bath(GREENS, 205)];
export const SNUFF = [bath(TEALS, 262, { vivid: 0.6 }), bath(GREENS, 280, { vivid: 0.5 })];

export const FLAG_DYES = { default: [], scarlet: [bath(REDS, 350, { lighter: -0.24 })], gusty: [bath(REDS, 205)] };

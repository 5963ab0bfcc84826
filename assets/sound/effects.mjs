// The recipes of the short sounds; tools/sound/synth.mjs explains a layer. Tunes are scores instead: the *.score files beside this one.
// What is heard many times a second is soft and dull, so that a long battle doesn't tire; what the player did is bright and in G major.
const sound = (loudness, ...layers) => ({ loudness, layers: layers.flat() });
const layer = (wave) => (pitch, length, more) => ({ wave, pitch, length, ...more });
const [sine, triangle, saw, bell, string, noise] = ['sine', 'triangle', 'saw', 'bell', 'string', 'noise'].map(layer);

// Notes one after the other, in semitones above the G over middle C.
const run = (wave, notes, step, length, { at = 0, ...more } = {}) =>
  notes.map((note, i) => wave(392 * 2 ** (note / 12), length, { at: at + i * step, ...more }));
const thump = (pitch, length, more) => sine([pitch, pitch / 2.5], length, more);
const whoosh = (pitch, length, more) => noise(pitch, length, { attack: length * 0.35, narrow: 2, ...more });
const crumbs = (pitches, step, more) =>
  pitches.map((pitch, i) => noise(pitch, 0.05, { at: 0.05 + i * step, narrow: 4, gain: 0.4, ...more }));
const growl = (pitch, length, more) => [
  saw(pitch, length, { attack: 0.12, vibrato: [27, 0.09], ...more }),
  noise([700, 240], length, { attack: 0.1, flutter: [27, 0.7], gain: 0.7, ...more }),
];
const wail = (pitch, length, more) =>
  [1, 1.06, 1.5].map((step) =>
    sine(
      pitch.map((hertz) => hertz * step),
      length,
      { attack: length * 0.4, vibrato: [5.5, 0.02], ...more },
    ),
  );
const shatter = (at) => [
  noise([5200, 1800], 0.5, { at, gain: 0.7 }),
  thump(150, 0.5, { at }),
  ...run(bell, [31, 26, 33, 24, 29, 21, 28, 19], 0.055, 0.5, { at, gain: 0.5 }),
];

export default {
  // Shots
  bow: sound(-29, string([240, 180], 0.13), whoosh([2400, 1100], 0.16, { gain: 0.5, attack: 0.02 })),
  crossbow: sound(-28, noise(1400, 0.03, { narrow: 3 }), string([170, 120], 0.16), whoosh([1900, 800], 0.16, { gain: 0.4 })),
  throw: sound(-29, whoosh([500, 1300], 0.24, { flutter: [22, 0.6], narrow: 3 })),
  magic: sound(
    -29,
    triangle([520, 1240], 0.2, { vibrato: [32, 0.04], attack: 0.02 }),
    whoosh([1500, 3200], 0.2, { gain: 0.25, narrow: 5 }),
  ),
  blade: sound(-28, whoosh([900, 2800], 0.13), bell(1870, 0.16, { at: 0.05, gain: 0.3 })),
  cannon: sound(-25, thump(190, 0.26), noise([900, 160], 0.26, { gain: 0.7 })),
  censer: sound(
    -28,
    whoosh([350, 900], 0.34, { narrow: 4 }),
    bell(1480, 0.2, { at: 0.06, gain: 0.2 }),
    bell(1245, 0.24, { at: 0.2, gain: 0.2 }),
  ),
  crackle: sound(-29, noise([4200, 2200], 0.16, { flutter: [47, 0.9] }), sine([420, 900], 0.12, { gain: 0.4 })),

  // Impacts
  hit: sound(-29, thump(330, 0.08), noise([1500, 700], 0.05, { gain: 0.6 })),
  'hit-magic': sound(-29, triangle([980, 360], 0.13), noise([2800, 1200], 0.1, { gain: 0.35, narrow: 3 })),
  'hit-heavy': sound(-26, thump(200, 0.18), noise([900, 260], 0.13, { gain: 0.8 })),
  'hit-smoke': sound(-28, whoosh([900, 300], 0.36, { attack: 0.02, narrow: 1 }), sine([210, 420], 0.1, { at: 0.05, gain: 0.3 })),
  explosion: sound(-21, thump(140, 0.5), noise([1100, 90], 0.7, { narrow: 0.7 }), crumbs([1500, 900, 1900, 700], 0.07, { gain: 0.2 })),
  'castle-hit': sound(
    -20,
    thump(120, 0.3),
    noise([3400, 1700], 0.1, { narrow: 1.5 }),
    crumbs([2900, 2100, 3300, 1800, 2500], 0.055, { gain: 0.6 }),
  ),
  'enemy-die': sound(
    -27,
    sine([260, 760], 0.08),
    triangle([640, 220], 0.2, { at: 0.06, gain: 0.6 }),
    whoosh([1200, 500], 0.22, { gain: 0.3 }),
  ),

  // Abilities
  volley: sound(
    -21,
    [0, 1, 2, 3, 4].flatMap((i) => [
      string([220 + 22 * i, 180], 0.14, { at: i * 0.055 }),
      whoosh([2800, 1000], 0.3, { at: i * 0.06, gain: 0.35 }),
    ]),
  ),
  fire: sound(
    -20,
    whoosh([260, 1000], 0.75, { narrow: 0.8, flutter: [17, 0.25] }),
    thump(130, 0.5, { attack: 0.08 }),
    crumbs([2600, 3400, 2100, 3000, 2400], 0.09),
  ),
  ice: sound(-21, run(bell, [28, 24, 31, 21, 26, 19], 0.05, 0.5), whoosh([5000, 2200], 0.6, { gain: 0.4, narrow: 3 })),
  lightning: sound(
    -20,
    saw([900, 110], 0.3, { vibrato: [63, 0.4], gain: 0.6 }),
    noise([3800, 1200], 0.26, { flutter: [41, 0.9] }),
    noise([260, 80], 0.7, { at: 0.08, attack: 0.05 }),
  ),
  poison: sound(
    -21,
    [210, 330, 170, 390, 260, 450].map((pitch, i) => sine([pitch, pitch * 2.3], 0.11, { at: i * 0.075 })),
    whoosh([1600, 700], 0.6, { gain: 0.2 }),
  ),
  holy: sound(
    -21,
    run(triangle, [0, 7, 12, 16, 19], 0.04, 1, { attack: 0.15, vibrato: [6, 0.006] }),
    bell(2349, 0.8, { at: 0.2, gain: 0.5 }),
  ),
  dark: sound(
    -21,
    saw([165, 98], 0.8, { attack: 0.2 }),
    saw([174, 101], 0.8, { attack: 0.2 }),
    whoosh([1100, 250], 0.8, { narrow: 6, gain: 0.6 }),
  ),
  wind: sound(
    -22,
    whoosh([350, 1300], 0.7, { narrow: 5, vibrato: [7, 0.15] }),
    whoosh([1400, 500], 0.6, { at: 0.25, narrow: 7, gain: 0.7 }),
  ),
  quake: sound(-20, thump(120, 0.4), noise([240, 70], 0.9, { flutter: [13, 0.6] }), crumbs([700, 1100, 500, 900, 600], 0.1)),
  heal: sound(-21, run(sine, [5, 9, 12, 17, 21], 0.075, 0.55, { attack: 0.02, vibrato: [7, 0.008] })),
  shield: sound(-22, triangle([196, 392], 0.25, { attack: 0.08 }), run(bell, [7, 14], 0, 0.7, { at: 0.12, flutter: [11, 0.3] })),
  buff: sound(-21, run(string, [0, 4, 7, 12], 0.06, 0.45), whoosh([700, 3000], 0.45, { gain: 0.3, narrow: 4 })),
  debuff: sound(-22, run(triangle, [6, 3, 0, -3], 0.085, 0.3, { vibrato: [12, 0.03] })),
  summon: sound(
    -21,
    whoosh([300, 1800], 0.35, { attack: 0.25, gain: 0.6 }),
    sine([200, 700], 0.1, { at: 0.24 }),
    run(bell, [12, 19], 0.08, 0.5, { at: 0.28, gain: 0.6 }),
  ),

  // World bosses. What sounds when a cast begins is as long as its wind-up.
  'demon-roar': sound(-18, growl([120, 62], 1.4), thump(90, 0.8)),
  'demon-rage': sound(
    -18,
    growl([55, 80], 0.8, { attack: 0.6, gain: 0.5 }),
    growl([150, 70], 1.3, { at: 0.75 }),
    thump(110, 0.7, { at: 0.75 }),
  ),
  'demon-death': sound(
    -18,
    growl([160, 38], 1.9),
    thump(140, 0.6, { at: 0.8 }),
    noise([1100, 90], 1.1, { at: 0.8, narrow: 0.7 }),
    whoosh([4200, 2600], 1.2, { at: 1.6, gain: 0.3 }),
  ),
  'club-swing': sound(-25, whoosh([180, 900], 0.55, { attack: 0.42 })),
  'club-swing-twice': sound(-25, whoosh([180, 900], 0.55, { attack: 0.42 }), whoosh([240, 1300], 0.45, { at: 0.6, attack: 0.34 })),
  'club-charge': sound(
    -20,
    saw([55, 190], 1.2, { attack: 1, vibrato: [18, 0.05], gain: 0.6 }),
    whoosh([200, 1700], 1.25, { attack: 1.05, flutter: [17, 0.3] }),
  ),
  'club-blow': sound(-21, thump(130, 0.35), noise([900, 140], 0.4), crumbs([1400, 900, 1700], 0.06)),
  'club-quake': sound(
    -18,
    thump(100, 0.8),
    noise([1000, 60], 1.2, { narrow: 0.7, flutter: [13, 0.5] }),
    crumbs([900, 1400, 600, 1100, 700, 500], 0.11),
  ),
  'meteor-fall': sound(-26, whoosh([2400, 420], 1.4, { attack: 0.8, narrow: 6 })),
  'mist-wail': sound(-20, wail([520, 260], 1.7), whoosh([900, 300], 1.7, { narrow: 5, gain: 0.6 })),
  'mist-gather': sound(-26, whoosh([400, 1900], 0.65, { attack: 0.5, narrow: 6 }), sine([330, 660], 0.6, { attack: 0.45, gain: 0.3 })),
  'mist-burst': sound(-23, thump(210, 0.22), whoosh([2200, 400], 0.45, { attack: 0.02 })),
  'mist-call': sound(-21, wail([260, 520], 0.9), bell(196, 1.3, { at: 0.9 }), bell(277, 1, { at: 0.9, gain: 0.5 })),
  pages: sound(-22, whoosh([1500, 3400], 1, { attack: 0.7, flutter: [19, 0.95] }), run(bell, [3, 6, 9, 12], 0.2, 0.4, { gain: 0.3 })),
  'final-chapter': sound(
    -18,
    run(triangle, [-12, -9, -6, 0, 3, 6, 12], 0.2, 0.7, { attack: 0.08, vibrato: [6, 0.01] }),
    whoosh([300, 3200], 1.55, { attack: 1.35, narrow: 4 }),
  ),
  'glass-crash': sound(-18, shatter(0)),
  'mist-transformation': sound(
    -17,
    wail([200, 900], 1.35, { attack: 1.2, gain: 0.5 }),
    shatter(1.3),
    growl([130, 70], 1.3, { at: 1.4, gain: 0.6 }),
  ),
  'mist-death': sound(-18, wail([780, 130], 2.4, { attack: 0.2, gain: 0.6 }), shatter(1.2)),

  // Rewards
  coins: sound(-28, run(bell, [19, 24, 21, 26, 24, 31], 0.06, 0.28)),
  loot: sound(-26, sine([420, 980], 0.09), run(bell, [14, 19, 24], 0.07, 0.45, { at: 0.06, gain: 0.7 })),
  'chest-rattle': sound(
    -23,
    [0, 0.13, 0.24, 0.37, 0.48].flatMap((at) => [thump(230, 0.08, { at }), noise(1100, 0.04, { at, narrow: 3, gain: 0.5 })]),
  ),
  'chest-open': sound(
    -18,
    thump(180, 0.2),
    whoosh([500, 3400], 0.5, { gain: 0.4, narrow: 3 }),
    run(bell, [7, 12, 16, 19, 24, 28], 0.06, 0.8, { at: 0.12 }),
  ),
  shatter: sound(-22, noise([3600, 1400], 0.12), run(bell, [31, 26, 33, 22, 29], 0.04, 0.22, { gain: 0.6 })),
  forge: sound(
    -20,
    [0, 0.2, 0.4].flatMap((at, i) => [bell(1175 + 196 * i, 0.3 + 0.2 * i, { at }), noise(2600, 0.03, { at }), thump(240, 0.08, { at })]),
  ),
  ready: sound(-20, run(sine, [19, 26], 0.07, 0.35)),

  // The town
  knock: sound(
    -26,
    [0, 0.1].flatMap((at) => [thump(340, 0.07, { at }), noise(1100, 0.03, { at, narrow: 4, gain: 0.5 })]),
  ),
  build: sound(
    -20,
    thump(150, 0.3),
    noise([800, 200], 0.3, { gain: 0.6 }),
    crumbs([1300, 900, 1600], 0.06),
    run(bell, [7, 12, 16, 19, 24], 0.07, 0.6, { at: 0.2, gain: 0.6 }),
  ),

  // Interface
  click: sound(-28, sine([760, 480], 0.055), noise(2200, 0.015, { gain: 0.25 })),
  chatter: sound(-29, run(triangle, [0, 4, 2, 7], 0.07, 0.08, { attack: 0.012 })),
  'open-panel': sound(-27, sine([330, 660], 0.13, { attack: 0.015 }), whoosh([700, 2000], 0.17, { gain: 0.3 })),
  'close-panel': sound(-29, sine([590, 290], 0.12, { attack: 0.01 }), whoosh([1600, 600], 0.14, { gain: 0.3 })),
  accept: sound(-24, run(triangle, [7, 12], 0.075, 0.26)),
  cancel: sound(-26, run(triangle, [4, 0], 0.075, 0.2)),
  refuse: sound(-24, run(string, [-8, -11], 0.11, 0.18)),
  'use-coin': sound(-24, run(bell, [19, 24], 0.065, 0.34), noise(4200, 0.03, { gain: 0.2, narrow: 4 })),
  'use-crystal': sound(-22, run(bell, [24, 28, 31, 36], 0.05, 0.5, { flutter: [14, 0.25] })),
  'use-other': sound(-25, run(string, [7, 14], 0.06, 0.24)),
  equip: sound(-25, thump(280, 0.1), noise(1800, 0.04, { gain: 0.5 }), bell(1175, 0.25, { at: 0.05, gain: 0.5 })),
  'castle-upgrade': sound(
    -19,
    [0, 0.11].flatMap((at) => [thump(260, 0.11, { at }), noise(900, 0.06, { at, narrow: 3 })]),
    run(bell, [12, 16, 19, 24], 0.06, 0.5, { at: 0.2, gain: 0.6 }),
  ),
  'enhance-success': sound(-19, bell(1046, 0.3), noise(2500, 0.03), run(bell, [12, 16, 19, 24, 28], 0.07, 0.6, { at: 0.16, gain: 0.7 })),
  'enhance-fail': sound(-21, bell(740, 0.14), noise(1500, 0.05), run(triangle, [-2, -3, -7], 0.14, 0.3, { at: 0.16 })),
};

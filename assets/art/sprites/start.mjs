// The title and the story in layers, with the logo and the gate guard. start.json says where on the 1920 x 1080 screen each layer lies.
import { fists, guard } from '../start/guard.mjs';
import { icon } from '../start/icon.mjs';
import { LOGO, acorn, logo } from '../start/logo.mjs';
import { ALONE } from '../start/story-alone.mjs';
import { HOLD } from '../start/story-hold.mjs';
import { QUIET } from '../start/story-quiet.mjs';
import { WAKE } from '../start/story-woods.mjs';
import { TITLE } from '../start/title.mjs';

const PICTURES = { title: TITLE, 'story-1': QUIET, 'story-2': WAKE, 'story-3': ALONE, 'story-4': HOLD };
const WIDEST = [-240, 0, 2400, 1080];

const layers = Object.entries(PICTURES).flatMap(([picture, list]) =>
  list.map(([name, drift, draw, box = WIDEST], i) => ({
    sprite: `start/${picture}-${i}-${name}`,
    picture,
    drift,
    draw,
    box,
    scale: i ? 1 : 0.5,
  })),
);

export default {
  ...Object.fromEntries(layers.map(({ sprite, picture, draw, box, scale }) => [sprite, { draw, box, scale, page: picture }])),
  'start/logo-plain': { box: LOGO, scale: 0.35, draw: () => logo({ plain: 1 }) },
  'start/acorn': { box: [-46, -66, 92, 136], draw: () => acorn(0, 0, 1) },
  // The pivot of these two lies on the edge that the guard looks over.
  'start/guard': { box: [-120, -180, 240, 200], pivot: [0, 0], draw: () => guard(0, 0) },
  'start/guard-fists': { box: [-120, -20, 240, 50], pivot: [0, 0], draw: () => fists(0, 0) },
};

export const files = () => ({
  'start.json': layers.map(({ picture, drift, sprite, box: [x, y, w, h] }) => ({ picture, drift, sprite, x, y, w, h })),
});

export const vectors = { 'icon.svg': { box: [0, 0, 256, 256], draw: icon } };

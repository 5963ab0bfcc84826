// The houses and the workers as figures (town-figures/<id>.json), and their small pictures for buttons.
import { GOLD } from '../kit/palette.mjs';
import { puppet } from '../kit/puppet.mjs';
import { styled } from '../kit/shapes.mjs';
import { animationsOf } from '../motion/animations.mjs';
import { rigOf } from '../motion/rig.mjs';
import { dig, houseAnimations } from '../motion/town.mjs';
import { UNIT } from '../scenery/meadow.mjs';
import { CYAN, VIO } from '../town/fittings.mjs';
import { BUILDING, BUILDINGS, WORKER } from '../town/grounds.mjs';
import { worker } from '../town/mine.mjs';
import { summoner } from '../town/summoner.mjs';

const AREA = [-400, -460, 800, 700];
const WORKERS = {
  gold: { ore: GOLD },
  crystal: { c: '#3DB9DC', d: '#2380AE', ore: CYAN[1] },
  dark: { c: '#9A6BE8', d: '#6238B0', ore: VIO[2] },
};
const WITH_SHORTCUT = ['power', 'mine', 'treasure', 'gems', 'inn'];

// Houses stand on swept sand and cast no shadow, which a puppet without a width doesn't.
const house = (draw) => ({
  make: () => ({ ...draw(), w: 0 }),
  unit: BUILDING / 100,
  scale: 1.35,
  outline: 4,
  animations: () => houseAnimations(draw()),
});
const folk = (make, does, more = []) => ({
  make,
  unit: WORKER / 100,
  scale: (WORKER / 100) * UNIT * 1.8,
  outline: 6,
  fights: 'bow',
  animations: (rig) => [...animationsOf(rig).filter(({ name }) => does.includes(name)), ...more],
});

const FIGURES = {
  ...Object.fromEntries(Object.entries(BUILDINGS).map(([id, draw]) => [id, house(draw)])),
  ...Object.fromEntries(
    Object.entries(WORKERS).map(([id, colours]) => [`worker-${id}`, folk(() => worker(colours), ['idle', 'walk'], [dig])]),
  ),
  summoner: folk(summoner, ['idle']),
};
const pictureOf = (id, part) => `town/${id}/${part}`;
const whole = (figure, box, scale) => ({ box, scale, draw: () => puppet(figure, { shadow: 0 }) });

export default Object.fromEntries([
  ...Object.entries(FIGURES).flatMap(([id, { make, scale, outline }]) =>
    make().parts.map((part) => [
      pictureOf(id, part.n),
      { box: AREA, tight: true, pivot: [0, 0], scale, page: 'houses', draw: () => styled({ ow: outline, lx: 1 }, part.d) },
    ]),
  ),
  ...WITH_SHORTCUT.map((id) => [
    `icons/town-${id}`,
    whole(BUILDINGS[id](), id === 'mine' ? [-150, -240, 300, 300] : [-155, -295, 310, 310], 0.36),
  ]),
  ...Object.entries(WORKERS).map(([id, colours]) => [`icons/worker-${id}`, whole(worker(colours), [-125, -225, 240, 240], 0.9)]),
]);

export const files = (measured) =>
  Object.fromEntries(
    Object.entries(FIGURES).map(([id, entry]) => [
      `town-figures/${id}.json`,
      rigOf(
        { ...entry, skins: ['default'] },
        {
          unit: entry.unit,
          largeFrom: entry.scale,
          solidOf: (part) => measured[pictureOf(id, part.n)].solid,
          picturesOf: (_, part) => [{ small: pictureOf(id, part) }],
        },
      ),
    ]),
  );

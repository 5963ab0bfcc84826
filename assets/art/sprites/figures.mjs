// Every part of every figure, and figures/<id>.json. A design pixel is a unit of the drawing, and a part's pivot is its joint.
// Each part comes small, on pages that a whole battle shares, and large, on a page of its figure's own.
import { CAST } from '../cast/cast.mjs';
import { OUT, SIZE } from '../kit/puppet.mjs';
import { doc, styled } from '../kit/shapes.mjs';
import { rigOf } from '../motion/rig.mjs';
import { UNIT } from '../scenery/meadow.mjs';

// in the order of LOOK in motion/fights.mjs
const LOOKS = { '': {}, '-shut': { shut: 1 }, '-pull': { pull: 36 } };
const AREA = [-440, -440, 880, 880];

const unitOf = (entry) => SIZE[entry.size] / 100;
// more than the battle shows at 1920 x 1080, for sharper screens and for turning
const smallScale = (entry) => unitOf(entry) * UNIT * 1.6;
const largeScale = (entry) => (entry.size === 'boss' ? 1.2 : 1.9);

const sprites = {};
const pictures = new Map();

for (const [id, entry] of Object.entries(CAST)) {
  const names = new Map();
  for (const skin of entry.skins) {
    const puppet = entry.make(skin);
    // A figure whose parts lie on two pages costs several draw calls, and the dyed ones would overflow the first.
    const page = (puppet.foe ? 'foes' : 'folk') + (puppet.isDyed ? '-dyed' : '');
    for (const part of puppet.parts) {
      const looks = Object.entries(LOOKS).map(([suffix, look]) => {
        const draw = (ow) => () => styled({ ...look, ow, lx: puppet.foe ? -1 : 1 }, part.d);
        // what another skin or look draws just the same is drawn once
        const svg = page + doc(draw(OUT)());
        if (!names.has(svg)) {
          const small = `figures/${id}/${skin.replaceAll(' ', '-')}/${part.n}${suffix}`;
          const large = `large/${small}`;
          const common = { box: AREA, tight: true, pivot: [0, 0] };
          sprites[small] = { ...common, draw: draw(OUT), scale: smallScale(entry), white: /^[els]/.test(id), page, crowd: true };
          sprites[large] = { ...common, draw: draw(5), scale: largeScale(entry), page: `figure-${id}` };
          names.set(svg, { small, large });
        }
        return names.get(svg);
      });
      pictures.set(
        `${id} ${skin} ${part.n}`,
        looks.slice(
          0,
          1 +
            Math.max(
              0,
              looks.findLastIndex((look) => look !== looks[0]),
            ),
        ),
      );
    }
  }
}

export default sprites;

export const files = (measured) =>
  Object.fromEntries(
    Object.entries(CAST).map(([id, entry]) => {
      const picturesOf = (skin, part) => pictures.get(`${id} ${skin} ${part}`);
      const solidOf = (part) => measured[picturesOf(entry.skins[0], part.n)[0].small].solid;
      return [`figures/${id}.json`, rigOf(entry, { unit: unitOf(entry), largeFrom: smallScale(entry) * 1.3, solidOf, picturesOf })];
    }),
  );

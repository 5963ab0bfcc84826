// Who calls the gems' allies: she wears a piece of the Gem Store's roof.
import { GOLD, WOOD, WOODD } from '../kit/palette.mjs';
import { bloom, face, limbs, rod, twinkle } from '../kit/dress.mjs';
import { f, g, glow, ln, part, sm } from '../kit/shapes.mjs';
import { CYAN, PINK, VIO, crystal } from './fittings.mjs';

const [ROBE, ROBED, HAIR, HAIRD, STONE] = ['#8A62DC', '#6444B4', '#F4784A', '#C24E2E', '#B0A2B8'];

const robe = () =>
  part(sm('-18,-50 0,-57 18,-50 24,-22 38,8 46,30! 28,26 16,36! 0,30 -16,36! -28,26 -46,30! -38,8 -24,-22'), ROBE, {
    s: 8,
    inn: ln('M-8-16Q-13 10-16 32M10-16Q14 10 16 32', 3, ROBED) + ln('M-30-14Q0-4 32-14', 9, GOLD),
  }) + bloom(4, -12, 0.9, PINK[1]);

const head = () =>
  face({ lash: 1, brow: HAIRD }) +
  part(sm('-40,-48! -50,-14 -44,18 -32,30! -20,14 -22,-10 -12,-48!'), HAIR, { s: 6, inn: ln('M-28-40Q-40-10-32 20', 3, HAIRD) });

const hat = () =>
  crystal(-28, -22, 40, 11, -26, VIO) +
  crystal(34, -22, 38, 11, 24, CYAN) +
  crystal(4, -28, 58, 15, 0, PINK) +
  part(sm('-54,4! -50,-18 -28,-36 2,-42 34,-36 52,-18 58,4! 30,-2 2,-4 -28,-2'), STONE, {
    s: 9,
    inn: f('M-40-40L-18-20L10-30L2-60H-40Z', '#CFC6D6', 'fill-opacity=".75"') + ln('M-24-14l14 6M22-26l10 12', 3.2, '#857794'),
  });

const staff = () =>
  glow(0, -94, 62, PINK[1], 0.8) +
  rod('M0 62V-66', 9, WOOD) +
  crystal(0, -68, 52, 15, 0, PINK) +
  part(sm('-17,-60! -20,-80 -8,-68 0,-62 8,-68 20,-80! 17,-60 0,-50'), WOODD, { s: 3, h: 1.5, ow: 4 }) +
  twinkle(10, -108, 11, '#fff');

export const summoner = () => ({
  name: 'Summoner',
  w: 112,
  parts: [
    ...limbs({
      sleeve: ROBE,
      far: ROBED,
      cuff: GOLD,
      pants: ROBED,
      boot: WOOD,
      hip: 15,
      hipY: -28,
      sh: 20,
      shY: -40,
      rF: -78,
      rU: 30,
      rL: -50,
    }),
    { n: 'weapon', p: 'armF', at: [0, 43], z: 1, r: 90, d: staff },
    { n: 'torso', p: null, at: [0, -46], z: 6, d: robe },
    { n: 'head', p: 'torso', at: [2, -50], z: 7, d: head },
    { n: 'hat', p: 'head', at: [2, -58], z: 8, r: -4, d: () => g('scale(.94)', hat()) },
  ],
});

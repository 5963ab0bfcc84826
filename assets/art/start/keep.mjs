// Acorn Keep from the front.
import { cannon, guard } from '../cast/folk.mjs';
import { blossom, crown, leaf, limb, trunk, tuft, vine } from '../castle/garden.mjs';
import { arch as masonryArch, band, corbels, merlons, niche, plank, roof as masonryRoof, wall } from '../castle/masonry.mjs';
import { banner } from '../castle/places.mjs';
import { GOLD } from '../kit/palette.mjs';
import { puppet } from '../kit/puppet.mjs';
import { el, f, g, lg, ln, part, puff } from '../kit/shapes.mjs';
import { left } from './props.mjs';

// Acorn Keep from the front
// 0,0 is the threshold of the gate; about 1150 wide and 800 high
export const turret = (cx, w, h, roof, rh, seed, windows) =>
  wall(cx - w / 2, -h, w, h, 'fine', seed, { many: 0.34 }) +
  windows.map(([y, ww, hh]) => niche(cx, y, ww, hh)).join('') +
  corbels(cx - w / 2 - 4, 8 - h, w + 8, Math.round(w / 26)) +
  band(cx - w / 2 - 10, -h - 6, w + 20, 16, '#FFFAEE', 5) +
  masonryRoof(cx, -h, w + 46, rh, roof);

const BLUE = { B: '#5B9BE8', S: GOLD, SL: '#FFE48A', P: '#8A62D8', PL: '#B49AF0', PP: '#D9C6FF', PD: '#5A3A9E' };

export const keepFront = (o = {}) => {
  const arch = masonryArch(0, 0, 128, 168) + 'Z',
    both = (d) => d(-1) + d(1),
    turn = (s, fig) => (s < 0 ? left(fig) : fig);
  return [
    both((s) => crown(s * 425, -420, 150, 104, 6 + s * 2)),
    both((s) => crown(s * 275, -540, 220, 150, 12 - s * 8)),
    g('translate(300 -372)', trunk()),
    crown(0, -650, 270, 150, 33),
    both((s) => crown(s * 238, -470, 96, 62, 10 - s * 2, { k: 10 })),
    // boughs and their cannons
    both(
      (s) =>
        limb(s * 40, -250, s * 190, -262, s * 404, -322, 44, 12) +
        ln(`M${s * 350 - 58}-336h120`, 6.5) +
        ln(`M${s * 350 - 58}-336h120`, 3, '#E9C48A') +
        plank(s * 350 - 72, -320, 146, 12) +
        puppet(turn(s, cannon(s > 0 ? { skin: BLUE } : {})), { x: s * 344, y: -319, k: 0.58, ow: 6, shadow: 0 }) +
        [-60, -40, 44, 60].map((d, i) => leaf(s * 350 + d, -302, 160 + i * 14, 1.1, i % 2 ? '#7CCB52' : '#4BA84A')).join(''),
    ),
    // walls
    both(
      (s) =>
        [296, 366].map((x) => puppet(turn(s, guard({ pull: 30 + x / 12 })), { x: s * x, y: -118, k: 0.46, ow: 6, shadow: 0 })).join('') +
        wall(s * 347 - 93, -128, 186, 134, 'fine', 5 + s, { many: 0.36 }) +
        merlons(s * 347 - 87, -124, 174, 5, 26, '#FCEFD6', '#FFFAEE') +
        band(s * 347 - 97, -126, 194, 11, '#FFFAEE', 3) +
        turret(s * 476, 104, 216, 'teal', 116, 6 + s * 3, [[-116, 34, 52]]),
    ),
    wall(-140, -262, 280, 266, 'fine', 6, { many: 0.4 }),
    merlons(-136, -258, 272, 7, 30, '#FCEFD6', '#FFFAEE') + band(-146, -262, 292, 14, '#FFFAEE', 4),
    part(masonryArch(0, 2, 168, 194) + 'Z', '#FFFAEE', { s: 6, h: 3, ow: 4 }),
    part(arch, lg(['#FFE9A0', '#FFC35A', '#FF9A3A']), { s: 0, h: 0, ow: 4 }),
    o.open
      ? both((s) =>
          part(`M${s * 64} 0V-104Q${s * 60}-136 ${s * 42}-150L${s * 34}-128V-10Z`, '#D23C4A', {
            s: 4,
            h: 2,
            ow: 4,
            inn: f(`M${s * 64}-112L${s * 30}-96v10L${s * 64}-100ZM${s * 64}-40L${s * 30}-34v10L${s * 64}-28Z`, '#6A7292'),
          }),
        )
      : part(arch, lg(['#F8705E', '#D23C4A']), {
          s: 10,
          h: 4,
          ow: 4,
          inn:
            ln('M-42-180V4M-21-180V4M21-180V4M42-180V4', 3, '#A8344A') +
            f('M-70-124h140v11h-140ZM-70-46h140v11h-140Z', '#6A7292') +
            ln('M0-180V4', 5),
        }) + both((s) => part(el(s * 13, -78, 8), GOLD, { s: 2, h: 1, ow: 3.4 })),
    both((s) =>
      turret(s * 200, 132, 372, 'red', 150, 5 - s * 3, [
        [-236, 54, 84],
        [-92, 40, 62],
      ]),
    ),
    g('translate(0 -240) scale(1.16)', banner(0, 0, 1)),
    vine(
      [
        [-268, 0],
        [-262, -50],
        [-250, -96],
        [-258, -150],
        [-244, -196],
        [-252, -250],
      ],
      4,
    ),
    vine(
      [
        [262, 0],
        [256, -44],
        [246, -90],
        [254, -130],
        [242, -176],
      ],
      7,
    ),
    // verge
    [-520, -430, -380, -300, -250, -150, -106, 112, 156, 240, 300, 350, 420, 512].map(
      (x, i) =>
        f(puff(x, 4, 40, 12, 7, i), '#7FCB4D') +
        tuft(x - 14, 10, 0.8, '#4FA546', '#8AD457') +
        tuft(x + 16, 12, 0.6, '#4FA546', '#8AD457') +
        (i % 3 ? '' : blossom(x + 4, 6, ['#FFB3D1', '#fff', '#FFD25A'][(i / 3) % 3], 6)),
    ),
  ]
    .flat()
    .join('\n');
};

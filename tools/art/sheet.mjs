// node tools/art/sheet.mjs <content folder> <sheet.png> <animation> <id>...: an animation frame by frame, a row for each figure,
// from the built figure files and pages.
import { execFileSync } from 'child_process';
import { readFileSync, rmSync, writeFileSync } from 'fs';
import { join } from 'path';

const [content, out, animation, ...ids] = process.argv.slice(2);
const FRAMES = 13;
const CELL = 150;

const read = (file) => JSON.parse(readFileSync(join(content, file)));
const { pages, sprites } = read('sprites.json');

const picture = (name) => {
  const { page, rect, trim, size, pivot = size.map((side) => side / 2) } = sprites[name];
  const place = `x="${trim[0] - pivot[0]}" y="${trim[1] - pivot[1]}" width="${trim[2]}" height="${trim[3]}"`;
  return `<svg ${place} viewBox="${rect.join(' ')}" preserveAspectRatio="none"><image href="${pages[page].file}" width="${pages[page].size[0]}" height="${pages[page].size[1]}"/></svg>`;
};

const frame = (figure, share) => {
  const { curves } = figure.animations.find(({ name }) => name === animation);
  const change = (bone, property) => {
    const { samples = [0] } = curves.find((curve) => curve.bone === bone && curve.property === property) ?? {};
    return samples[Math.round(share * (samples.length - 1))];
  };
  const placed = [];
  for (const [i, { parent, rest }] of figure.bones.entries()) {
    const above = placed[parent] ?? { transform: '', alpha: 1 };
    const move = `translate(${rest.position[0] + change(i, 'X')} ${-rest.position[1] - change(i, 'Y')})`;
    const shape = `rotate(${-rest.rotation - change(i, 'Rotation')}) scale(${rest.scale[0] + change(i, 'ScaleX')} ${rest.scale[1] + change(i, 'ScaleY')})`;
    placed.push({ transform: `${above.transform} ${move} ${shape}`, alpha: above.alpha * (rest.alpha + change(i, 'Alpha')) });
  }
  return figure.skins[0].parts.map(
    ({ bone, looks }) =>
      `<g transform="${placed[bone].transform}" opacity="${placed[bone].alpha}">${picture((looks[change(bone, 'Look')] ?? looks[0]).small)}</g>`,
  );
};

const cells = ids.flatMap((id, row) => {
  const figure = read(`figures/${id}.json`);
  const scale = (CELL * 0.72 * figure.unit) / Math.max(...figure.bounds.slice(2));
  return Array.from(
    { length: FRAMES },
    (_, i) =>
      `<g transform="translate(${(i + 0.5) * CELL} ${(row + 0.9) * CELL}) scale(${scale})">${frame(figure, i / (FRAMES - 1)).join('')}</g>`,
  );
});

// rsvg-convert reads pictures only from beside the drawing.
const file = join(content, `sheet-${process.pid}.svg`);
writeFileSync(
  file,
  `<svg xmlns="http://www.w3.org/2000/svg" width="${FRAMES * CELL}" height="${ids.length * CELL}">${cells.join('')}</svg>`,
);
execFileSync('rsvg-convert', ['-b', '#8CCB6A', '-o', out, file]);
rmSync(file);

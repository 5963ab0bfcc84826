// Runs rsvg-convert, once on each core. Starting it takes far longer than drawing a boot or an ear, so small drawings that are asked
// for at the same time go through it together, one below the other on a strip.
import { execFile } from 'child_process';
import { availableParallelism } from 'os';
import { PNG } from 'pngjs';
import { blank, copy } from './pixels.mjs';

const STRIP_PIXELS = 1.5e6;
const STRIP_DRAWINGS = 40;

let idle = availableParallelism();
const waiting = [];

const convert = (svg) =>
  new Promise((resolve, reject) => {
    const done = (error, png, text) => (error ? reject(Error(text?.toString() || error.message)) : resolve(png));
    const child = execFile('rsvg-convert', { encoding: 'buffer', maxBuffer: 1 << 28 }, done);
    child.stdin.on('error', () => {}).end(svg); // `done` hears of it
  });

const sizeOf = (jobs) => [Math.max(...jobs.map((job) => job.width)), jobs.reduce((sum, job) => sum + job.height, 0)];

const drawStrip = async (jobs) => {
  const tops = jobs.map((_, i) => (i ? sizeOf(jobs.slice(0, i))[1] : 0));
  const frames = jobs.map(({ body, box, width, height }, i) => {
    const ownIds = body.replace(/( id="|url\(#|href="#)/g, `$1s${i}-`);
    return `<svg y="${tops[i]}" width="${width}" height="${height}" viewBox="${box.join(' ')}" preserveAspectRatio="none">${ownIds}</svg>`;
  });
  const [width, height] = sizeOf(jobs);
  try {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${frames.join('')}</svg>`;
    const strip = PNG.sync.read(await convert(svg));
    jobs.forEach((job, i) => job.resolve(copy(strip, [0, tops[i], job.width, job.height], blank(job.width, job.height), 0, 0)));
  } catch (error) {
    if (jobs.length === 1) return jobs[0].reject(Error(`${jobs[0].name}: rsvg-convert failed: ${error.message}`));
    // one by one, to learn which is at fault
    for (const job of jobs) await drawStrip([job]);
  }
};

const nextStrip = () => {
  const fits = (count) => sizeOf(waiting.slice(0, count)).reduce((width, height) => width * height) <= STRIP_PIXELS;
  let count = 1;
  while (count < Math.min(waiting.length, STRIP_DRAWINGS) && fits(count + 1)) count++;
  return waiting.splice(0, count);
};

const work = async () => {
  while (waiting.length) await drawStrip(nextStrip());
  idle++;
};

// The part `box` of the SVG elements in `body`, as an image of that size.
export const rasterise = (name, body, box, [width, height]) =>
  new Promise((resolve, reject) => {
    waiting.push({ name, body, box, width, height, resolve, reject });
    if (idle > 0) {
      idle--;
      setImmediate(work);
    }
  });

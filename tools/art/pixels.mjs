// Small operations on images: { width, height, data }, four bytes a pixel, alpha not multiplied in.

export const blank = (width, height) => ({ width, height, data: Buffer.alloc(width * height * 4) });

// [x, y, w, h] of the pixels whose alpha is above `threshold`, or null.
export const extent = ({ width, height, data }, threshold) => {
  let [left, top, right, bottom] = [width, height, -1, -1];
  for (let y = 0, i = 3; y < height; y++) {
    for (let x = 0; x < width; x++, i += 4) {
      if (data[i] <= threshold) continue;
      if (x < left) left = x;
      if (x > right) right = x;
      if (y < top) top = y;
      bottom = y;
    }
  }
  return right < 0 ? null : [left, top, right - left + 1, bottom - top + 1];
};

// Rectangles [x, y, w, h] that together hold every pixel that is not clear, and the pixel round it that smoothing reaches: the runs of
// occupied cells in each row of a grid.
export const cover = ({ width, height, data }, cell) => {
  const isOccupied = (area) => {
    const [x, y, w, h] = widen(area, 1, [0, 0, width, height]);
    for (let row = y; row < y + h; row++) {
      for (let column = x; column < x + w; column++) if (data[(row * width + column) * 4 + 3]) return true;
    }
    return false;
  };
  const runs = [];
  for (let y = 0; y < height; y += cell) {
    for (let x = 0; x < width; x += cell) {
      const area = [x, y, Math.min(cell, width - x), Math.min(cell, height - y)];
      if (!isOccupied(area)) continue;
      const last = runs.at(-1);
      if (last?.[1] === y && last[0] + last[2] === x) last[2] += area[2];
      else runs.push(area);
    }
  }
  return runs;
};

// A rectangle grown by `margin` on all sides, but not beyond `limit`.
export const widen = ([x, y, w, h], margin, [lx, ly, lw, lh]) => {
  const left = Math.max(lx, x - margin);
  const top = Math.max(ly, y - margin);
  return [left, top, Math.min(lx + lw, x + w + margin) - left, Math.min(ly + lh, y + h + margin) - top];
};

export const copy = (from, [x, y, w, h], to, toX, toY) => {
  for (let row = 0; row < h; row++) {
    const start = ((y + row) * from.width + x) * 4;
    from.data.copy(to.data, ((toY + row) * to.width + toX) * 4, start, start + w * 4);
  }
  return to;
};

// Copies an image and repeats its outermost pixels once, so that smoothing at its edge never reaches a neighbour on the page.
export const stamp = (image, page, x, y) => {
  const { width, height } = image;
  copy(image, [0, 0, width, height], page, x, y);
  copy(page, [x, y, 1, height], page, x - 1, y);
  copy(page, [x + width - 1, y, 1, height], page, x + width, y);
  copy(page, [x - 1, y, width + 2, 1], page, x - 1, y - 1);
  copy(page, [x - 1, y + height - 1, width + 2, 1], page, x - 1, y + height);
};

// Clear pixels are black, and smoothing would mix that into every edge: they take the colour of their most solid neighbour.
export const bleed = (image) => {
  const { width, height, data } = image;
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const at = (y * width + x) * 4;
      if (data[at + 3]) continue;
      let best = at;
      for (let ny = Math.max(0, y - 1); ny <= y + 1 && ny < height; ny++) {
        for (let nx = Math.max(0, x - 1); nx <= x + 1 && nx < width; nx++) {
          const near = (ny * width + nx) * 4;
          if (data[near + 3] > data[best + 3]) best = near;
        }
      }
      for (let c = 0; c < 3; c++) data[at + c] = data[best + c];
    }
  }
  return image;
};

// The solid shape in white; glows drop out.
export const silhouette = ({ width, height, data }) => {
  const white = Buffer.alloc(data.length, 255);
  for (let i = 3; i < data.length; i += 4) white[i] = Math.max(0, data[i] * 2 - 255);
  return { width, height, data: white };
};

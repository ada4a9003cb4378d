import { mkdirSync, writeFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';

export const outputFolder = '.cache/previews';
export const screenWidth = 720;

/** A picture of something on a screen. */
export interface Shot {
  name: string;
  width: number;
  height: number;
  png: Buffer;
}

/** Writes one picture as it is, several as a sheet, and says where. */
export function writeSheet(name: string, shots: Shot[]): void {
  mkdirSync(outputFolder, { recursive: true });
  const file = `${outputFolder}/${name}.png`;
  writeFileSync(file, shots.length === 1 ? shots[0]!.png : sheetOf(shots));
  console.log(file);
}

/** All shots side by side at half their size, in as many columns as five phones take, each under its name. */
function sheetOf(all: Shot[]): Buffer {
  const [gap, title] = [16, 22];
  const columnWidth = Math.max(screenWidth, ...all.map(({ width }) => width)) / 2 + gap;
  const length = Math.max(1, Math.floor((5 * (screenWidth / 2 + gap)) / columnWidth));
  const columns = Array.from({ length }, () => ({ bottom: 0, pictures: '' }));
  for (const { name, width, height: shotHeight, png } of all) {
    const column = columns.reduce((lowest, one) => (one.bottom < lowest.bottom ? one : lowest));
    const x = columns.indexOf(column) * columnWidth + gap / 2;
    const y = column.bottom + title;
    column.pictures += `<text x="${x}" y="${y - 6}" font-size="14" fill="#ffffff">${name}</text>`;
    column.pictures += `<image x="${x}" y="${y}" width="${width / 2}" height="${shotHeight / 2}" href="data:image/png;base64,${png.toString('base64')}"/>`;
    column.bottom = y + shotHeight / 2 + gap;
  }
  const [sheetWidth, sheetHeight] = [columnWidth * columns.length, Math.max(...columns.map(({ bottom }) => bottom))];
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${sheetWidth}" height="${sheetHeight}"><rect width="100%" height="100%" fill="#333"/>${columns.map(({ pictures }) => pictures).join('')}</svg>`;
  return new Resvg(svg, { font: { loadSystemFonts: true } }).render().asPng();
}

import { mkdirSync, writeFileSync } from 'node:fs';
import { word, wordWidth } from '#demo/art/lettering';
import { pngOf } from '#demo/content/image';

const outputFolder = '.cache/previews';
export const screenWidth = 720;

/** A picture of something on a screen. */
export interface Shot {
  name: string;
  width: number;
  height: number;
  png: Buffer;
}

/** Writes one picture as it is, several as a sheet, at half their size unless told otherwise, and says where. */
export function writeSheet(name: string, shots: Shot[], scale = 0.5): void {
  mkdirSync(outputFolder, { recursive: true });
  const file = `${outputFolder}/${name}.png`;
  writeFileSync(file, shots.length === 1 ? shots[0].png : sheetOf(shots, scale));
  console.log(file);
}

const plain = { face: 'plain' } as const;

/** All shots side by side, each under its name, in as many columns as five phones take at half their size. */
function sheetOf(all: Shot[], scale: number): Uint8Array {
  const gap = 16;
  const title = 22;
  const columnWidth = Math.max(screenWidth, ...all.map(({ width }) => width)) * scale + gap;
  const length = Math.max(1, Math.round((5 * (screenWidth / 2 + gap)) / columnWidth));
  const columns = Array.from({ length }, () => ({ bottom: 0, pictures: '' }));
  for (const { name, width, height: shotHeight, png } of all) {
    const column = columns.reduce((lowest, one) => (one.bottom < lowest.bottom ? one : lowest));
    const x = columns.indexOf(column) * columnWidth + gap / 2;
    const y = column.bottom + title;
    column.pictures += word(name, x + wordWidth(name, 14, plain) / 2, y - 6, 14, '#fff', plain);
    column.pictures += `<image x="${x}" y="${y}" width="${width * scale}" height="${shotHeight * scale}" href="data:image/png;base64,${png.toString('base64')}"/>`;
    column.bottom = y + shotHeight * scale + gap;
  }
  const [sheetWidth, sheetHeight] = [columnWidth * columns.length, Math.max(...columns.map(({ bottom }) => bottom))];
  return pngOf(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${sheetWidth}" height="${sheetHeight}"><rect width="100%" height="100%" fill="#333"/>${columns.map(({ pictures }) => pictures).join('')}</svg>`,
  );
}

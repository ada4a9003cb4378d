/** Where the pictures of a skeleton lie on its sheets. */
export interface SkeletonAtlas {
  sheets: AtlasSheet[];
  regions: AtlasRegion[];
}

export interface AtlasSheet {
  /** File name beside the skeleton's. */
  picture: string;
  width: number;
  height: number;
}

export interface AtlasRegion {
  name: string;
  sheet: number;
  /** Upper left corner on the sheet. */
  x: number;
  y: number;
  /** Size of the part that was kept, as the picture stands upright. */
  width: number;
  height: number;
  /** Lies on the sheet turned by a quarter against the clock. */
  rotated: boolean;
  /** Size before empty edges were cut off, and how much went at the left and at the top. */
  fullWidth: number;
  fullHeight: number;
  left: number;
  top: number;
}

/**
 * Reads an atlas in the published text format: for each sheet an empty line, its file name and its size, then the
 * names of its pictures, each followed by lines that say where it lies.
 */
export function readSkeletonAtlas(text: string): SkeletonAtlas {
  const atlas: SkeletonAtlas = { sheets: [], regions: [] };
  for (const { name, isSheet, fields } of entriesOf(text)) {
    if (isSheet) {
      const [width, height] = numbers(fields, 'size');
      atlas.sheets.push({ picture: name, width, height });
    } else {
      atlas.regions.push(readRegion(name, atlas.sheets.length - 1, fields));
    }
  }
  return atlas;
}

interface Entry {
  name: string;
  isSheet: boolean;
  fields: Map<string, string>;
}

/** A name and the "field: value" lines below it. */
function entriesOf(text: string): Entry[] {
  const entries: Entry[] = [];
  let isSheet = true;
  for (const line of text.split(/\r?\n/)) {
    const field = /^\s*(\w+)\s*:\s*(.*?)\s*$/.exec(line);
    if (line.trim() === '') {
      isSheet = true;
    } else if (field) {
      entries.at(-1)?.fields.set(field[1], field[2]);
    } else {
      entries.push({ name: line.trim(), isSheet, fields: new Map() });
      isSheet = false;
    }
  }
  return entries;
}

function readRegion(name: string, sheet: number, fields: Map<string, string>): AtlasRegion {
  const [x, y] = numbers(fields, 'xy');
  const [width, height] = numbers(fields, 'size');
  const [fullWidth, fullHeight] = fields.has('orig') ? numbers(fields, 'orig') : [width, height];
  const [left, bottom] = numbers(fields, 'offset');
  const rotated = fields.get('rotate') === 'true' || fields.get('rotate') === '90';
  const top = fullHeight - bottom - height;
  return { name, sheet, x, y, width, height, rotated, fullWidth, fullHeight, left, top };
}

function numbers(fields: Map<string, string>, name: string): [number, number] {
  const [first = 0, second = 0] = (fields.get(name) ?? '').split(',').map(Number);
  return [first, second];
}

/** Filters may be shared by many nodes; two nodes look alike when they hold the same object. */
export type Filter = GlowFilter | ColorFilter;

export class GlowFilter {
  readonly color: string;
  readonly blur: number;
  readonly offsetX: number;
  readonly offsetY: number;

  constructor(color: string, blur = 4, offsetX = 0, offsetY = 0) {
    this.color = color;
    this.blur = blur;
    this.offsetX = offsetX;
    this.offsetY = offsetY;
  }
}

/** Four rows (red, green, blue, alpha) of four factors and an offset (0 to 255). */
export class ColorFilter {
  readonly matrix: readonly number[];

  constructor(matrix: readonly number[]) {
    this.matrix = matrix;
  }
}

const [red, green, blue] = [0.3086, 0.6094, 0.082];

/** What the veil of modal dialogs lets through. */
const light = 0.4;

/** As dark as what lies under that veil. */
export const darkFilter = new ColorFilter([
  ...[light, 0, 0, 0, 0],
  ...[0, light, 0, 0, 0],
  ...[0, 0, light, 0, 0],
  ...[0, 0, 0, 1, 0],
]);

/** Shared by everything that is greyed out. */
export const greyFilter = new ColorFilter([
  ...[red, green, blue, 0, 0],
  ...[red, green, blue, 0, 0],
  ...[red, green, blue, 0, 0],
  ...[0, 0, 0, 1, 0],
]);

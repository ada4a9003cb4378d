import type { IconRow } from './iconLayers.ts';
import { BaseMenuIconLayer, byFloor, cellSize } from './view/BaseMenuIconLayer.ts';

const lowestFloor = 1;
/** How many icons a row has at most: a phone's window has room for no more. */
const longestRow = 7;

/**
 * The icons at the foot of the city. Each floor is a row that grows from the right, or several if it has more icons than
 * have room; the rows stack upwards.
 */
export class MainBottomIconLayer extends BaseMenuIconLayer {
  protected override setIconList(rows: IconRow[]): void {
    const icons = rows.sort(byFloor);
    const floors = [...new Set(icons.map(({ floor }) => floor))];
    // The lowest row stays free while its floor has no icons, so that the others keep their height.
    const firstLine = floors[0] === lowestFloor ? 1 : 2;
    const lines = floors.flatMap((floor) => inLines(icons.filter((icon) => icon.floor === floor)));
    lines.forEach((line, index) => {
      const y = this.height - cellSize * (firstLine + index);
      this.placeGroup(line, longestRow, this.width - cellSize, y, -1);
    });
  }
}

function inLines(floor: readonly IconRow[]): IconRow[][] {
  const lines = Math.ceil(floor.length / longestRow);
  return Array.from({ length: lines }, (_, line) => floor.slice(line * longestRow, (line + 1) * longestRow));
}

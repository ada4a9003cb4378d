import type { IconRow } from './iconLayers.ts';
import { BaseMenuIconLayer, byFloor, cellSize } from './view/BaseMenuIconLayer.ts';

const lowestFloor = 1;

/** The icons at the foot of the city. Each floor is a row that grows from the right; the rows stack upwards. */
export class MainBottomIconLayer extends BaseMenuIconLayer {
  protected override setIconList(rows: IconRow[]): void {
    const icons = rows.sort(byFloor);
    const floors = [...new Set(icons.map(({ floor }) => floor))];
    // The lowest row stays free while its floor has no icons, so that the others keep their height.
    const firstLine = floors[0] === lowestFloor ? 1 : 2;
    floors.forEach((floor, index) => {
      const row = icons.filter((icon) => icon.floor === floor);
      const y = this.height - cellSize * (firstLine + index);
      this.placeGroup(row, row.length, this.width - cellSize, y, -1);
    });
  }
}

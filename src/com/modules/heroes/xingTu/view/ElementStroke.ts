/*
 * Draws an editing frame from plain rectangles and a circle. Size and pivot are kept, and each
 * change of them through the setters repaints the whole frame.
 */
import { Sprite } from '#engine/display/Sprite';

const colors = { outline: '#eb503f', handle: '#ffffff', pivot: '#e0ab0b' };
const strokeSize = 6;
const lineWidth = strokeSize / 2;

/** The frame around what is edited, with handles at its corners and edges, and a dot at its pivot. */
export class ElementStroke extends Sprite {
  private pivotAtX = 0;
  private pivotAtY = 0;

  setStrokeSize(width: number, height: number, pivotX: number, pivotY: number): void {
    this.size(width, height);
    // Sets both pivot fields at once, so that the frame is painted once and not after each.
    Object.assign(this, { pivotAtX: pivotX, pivotAtY: pivotY });
    this.paint();
  }

  set elementPivotX(value: number) {
    this.pivotAtX = value;
    this.paint();
  }

  set elementPivotY(value: number) {
    this.pivotAtY = value;
    this.paint();
  }

  private paint(): void {
    const { graphics, width, height } = this;
    // Drawing adds to what is there, so the old frame has to go first.
    graphics.clear();
    // The extra line width closes the corners: each line of width 3 reaches 1.5 beyond the edge at
    // both ends.
    for (const x of [0, width]) this.fillAround(x, height / 2, lineWidth, height + lineWidth, colors.outline);
    for (const y of [0, height]) this.fillAround(width / 2, y, width + lineWidth, lineWidth, colors.outline);
    for (const x of [0, width / 2, width]) {
      for (const y of [0, height / 2, height]) {
        // Leaves out the middle of the nine places, so eight handles remain.
        if (x !== width / 2 || y !== height / 2) this.addHandle(x, y);
      }
    }
    graphics.drawCircle(this.pivotAtX, this.pivotAtY, strokeSize, colors.pivot);
  }

  private addHandle(x: number, y: number): void {
    const size = 2 * strokeSize;
    // A square of 15 under one of 9 leaves a rim of 3 on each side.
    this.fillAround(x, y, size + lineWidth, size + lineWidth, colors.outline);
    this.fillAround(x, y, size - lineWidth, size - lineWidth, colors.handle);
  }

  private fillAround(x: number, y: number, width: number, height: number, color: string): void {
    this.graphics.drawRect(x - width / 2, y - height / 2, width, height, color);
  }
}

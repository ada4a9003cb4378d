import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import type { Button } from '#engine/ui/Button';

interface MovableChart extends Sprite {
  readonly bgView: Sprite;
  readonly centerBox: Sprite;
  readonly btnTest2: Button;
}

/** For those who make the charts: moves a chart's ground and centre, and writes their places to the console. */
export class ChartMover {
  isOn = false;
  private readonly chart: MovableChart;
  private moved: Sprite | null = null;
  /** The distance from the mouse to the place of the part that it moves. */
  private grip = new Point();

  constructor(chart: MovableChart) {
    this.chart = chart;
    for (const part of [chart.bgView, chart.centerBox]) part.on(EventType.MOUSE_DOWN, this, () => this.take(part));
    chart.on(EventType.MOUSE_MOVE, this, this.move);
    for (const end of [EventType.MOUSE_UP, EventType.MOUSE_OUT]) chart.on(end, this, this.drop);
  }

  toggle(): void {
    const { bgView, centerBox, btnTest2 } = this.chart;
    this.isOn = !this.isOn;
    btnTest2.label = this.isOn ? '完成修改' : '修改位置';
    // While nothing is moved, only the stars can be pressed, not the ground.
    bgView.mouseThrough = !this.isOn;
    if (this.isOn) return;
    const placeOf = ({ x, y }: Sprite) => `x = ${x}   y = ${y}`;
    console.log(`星图背景位置 ${placeOf(bgView)}\n中心点位置 ${placeOf(centerBox)}`);
  }

  private take(part: Sprite): void {
    if (!this.isOn) return;
    this.moved = part;
    this.grip = new Point(part.x - this.chart.mouseX, part.y - this.chart.mouseY);
  }

  private move(): void {
    const { mouseX, mouseY } = this.chart;
    this.moved?.pos(Math.round(mouseX + this.grip.x), Math.round(mouseY + this.grip.y));
  }

  private drop(): void {
    this.moved = null;
  }
}

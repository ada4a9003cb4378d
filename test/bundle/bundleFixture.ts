import { Sprite } from '#engine/display/Sprite';

class ScreenBase extends Sprite {
  constructor() {
    super();
    this.initData();
  }

  protected initData(): void {}
}

/** Declares its members without values, as screens do: the constructor above has filled them by then. */
class ArenaDialog extends ScreenBase {
  declare panel: Sprite;
  count!: number;
  title?: string;

  protected override initData(): void {
    this.panel = new Sprite();
    this.count = 3;
    this.title = 'arena';
  }
}

export function describeScreen() {
  const screen = new ArenaDialog();
  const { panel, count, title } = screen;
  return { name: screen.constructor.name, panel: panel?.constructor.name, count, title };
}

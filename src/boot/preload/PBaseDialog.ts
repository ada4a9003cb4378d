import { GlobalConfig } from '#core/GlobalConfig';
import { engine } from '#engine/Engine';
import { Dialog } from '#engine/ui/Dialog';
import { Label } from '#engine/ui/Label';
import { add } from './add.ts';

/** Base of the preloader's dialogs. Opening one doesn't run its `onOpen`: whoever opens it does. */
export abstract class PBaseDialog extends Dialog {
  constructor(width = 720, height = 1280) {
    super();
    this.name = this.constructor.name;
    this.isModal = true;
    this.size(width, height);
    this.initData();
    this.createUI();
    this.addEvent();
    if (GlobalConfig.IsDebug) this.addDebugTitle();
  }

  protected initData(): void {}
  protected abstract createUI(): void;
  protected addEvent(): void {}
  onOpen(_param?: unknown): void {}

  /** A finger that taps on is not meant for the fields of the login, which lie below. */
  protected override onClosed(): void {
    engine.pointer.ignoreLateTaps();
  }

  private addDebugTitle(): void {
    add(this, new Label(this.name), {
      name: 'dialogName',
      color: '#00FF7F',
      bold: true,
      fontSize: 22,
      width: 720,
      align: 'center',
      stroke: 3,
      strokeColor: '#000000',
      zOrder: 1000,
      y: this.height >= 1100 ? 150 : -30,
    });
  }
}

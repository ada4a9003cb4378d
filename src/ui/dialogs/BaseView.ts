import { GlobalConfig } from '#core/GlobalConfig';
import type { StageEvent } from '#engine/core/StageEvent';
import { Label } from '#engine/ui/Label';
import { View } from '#engine/ui/View';
import { Screen } from './Screen.ts';

/**
 * Base of every embedded view: list items, cells, tab pages, title bars. The constructor builds the scene's children
 * and runs the hooks, so start values belong into `initData`, never into a field initialiser.
 */
export class BaseView extends Screen(View) {
  autoDestroyAtClosed: boolean;
  private tabLabel: Label | null;

  constructor(param: unknown = null) {
    super();
    this.tabLabel = null;
    this.onCreated(this);
    this.name = this.constructor.name;
    this.autoDestroyAtClosed = true;
    this.initData(param);
    this.initUI();
    this.addClick();
    this.addEvent();
    this.initHelpBtn();
  }

  /** Runs before all other hooks. */
  protected onCreated(_view: this): void {}

  protected override onClickHelp(event: StageEvent): void {
    this.btnClick(event.target.name);
    super.onClickHelp(event);
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    this.clean();
    this.onClose();
    super.destroy(destroyChild);
    this.guideTar = null;
  }

  /** Debug builds show the tab's id over the page. */
  setDebugTabId(tabId: number): void {
    if (!GlobalConfig.IsDebug) return;
    this.tabLabel ??= this.addChild(debugLabel());
    this.tabLabel.text = String(tabId);
  }
}

function debugLabel(): Label {
  const label = new Label();
  label.pos(4, 4);
  label.fontSize = 20;
  label.bold = true;
  label.color = '#00FF7F';
  label.stroke = 2;
  label.mouseEnabled = false;
  label.mouseThrough = true;
  return label;
}

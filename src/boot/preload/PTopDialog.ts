/*
 * Draws the frame, title and close button that a pop-up adds as its child, and lets the escape key
 * work for that pop-up. It listens on the stage from construction until destroy, so every instance
 * hears each key. onKey therefore acts only for the one whose parent is the topmost dialog.
 */
import { textColor } from '#core/util/palette';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { engine } from '#engine/Engine';
import { Box } from '#engine/ui/Box';
import { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { clickByKey, isEscape, wayOutOf } from '#engine/ui/escapeKey';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { add } from './add.ts';

/** Frame, title and close button of the preloader's pop-ups. */
export class PTopDialog extends Box {
  readonly closeBtn: Button;
  private readonly title: Label;

  constructor(title: string) {
    super();
    this.name = 'topIns';
    this.size(720, 647);
    const frame = add(this, new Image('common2/top_panel_bg_notitle_2.png'), { left: 4, right: 4, top: 8, bottom: 15 });
    frame.sizeGrid = '100,70,60,70';
    this.title = add(this, new Label(title), {
      fontSize: 34,
      weight: 800,
      color: textColor.gold,
      letterSpacing: 6,
      centerX: 0,
      top: 30,
    });
    this.closeBtn = add(this, new Button('common2/btn_close.png'), { name: Dialog.CLOSE, right: 18, top: 14 });
    engine.stage.on(EventType.KEY_DOWN, this, this.onKey);
  }

  private onKey(event: StageEvent): void {
    const dialog = dialogs.topDialog();
    // Must be a direct child of the dialog: inside another container the parent would differ and
    // the key would do nothing. With two pop-ups open, only the upper one reacts.
    const wayOut = isEscape(event) && dialog !== null && dialog === this.parent ? wayOutOf(dialog) : null;
    if (wayOut) clickByKey(wayOut);
  }

  override destroy(destroyChild = true): void {
    // The stage outlives the pop-up; without this it would go on calling onKey of a destroyed box.
    engine.stage.offAllCaller(this);
    super.destroy(destroyChild);
  }

  setTitleName(text: string): void {
    this.title.text = text;
  }
}

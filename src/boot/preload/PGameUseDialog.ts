/*
 * Shows one of three texts from the update server in a dialog with two buttons. The base
 * constructor runs `initData` and `createUI`, so the controls exist before anyone calls `onOpen`,
 * which picks the title and asks for the text. One dialog can be opened again for another text,
 * and a counter then keeps answers to earlier openings out. Either button reports the choice as an
 * event on the stage and closes the dialog.
 */
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { Rectangle } from '#engine/geom/Rectangle';
import type { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { add, addButton } from './add.ts';
import { PBaseDialog } from './PBaseDialog.ts';
import { PModuleCommand } from './PModuleCommand.ts';
import { PTopDialog } from './PTopDialog.ts';
import { ScrolledText } from './ScrolledText.ts';
import { updateServer } from './updateServer.ts';

/**
 * The values are also the targets of the links in `AgreeBox`, which casts a tapped target back to
 * this type.
 */
export const AgreementKind = {
  UserContract: 'LINK_USER_CONTRACT',
  PrivacyPolicy: 'LINK_PRIVACY_POLICY',
  AgeTips: 'LINK_AGE_TIPS',
} as const;
export type AgreementKind = (typeof AgreementKind)[keyof typeof AgreementKind];

const pages: Record<AgreementKind, { title: string; path: string }> = {
  [AgreementKind.PrivacyPolicy]: { title: '隐私保护协议', path: '/privacy/' },
  [AgreementKind.UserContract]: { title: '用户协议', path: '/contract/' },
  [AgreementKind.AgeTips]: { title: '适龄提示', path: '/tips/' },
};

/** Shows an agreement. Whether the player accepts it, the login's check box alone tells. */
export class PGameUseDialog extends PBaseDialog {
  private frame!: PTopDialog;
  private content!: ScrolledText;
  /** How often it was opened: late answers are for an earlier page. */
  private openings!: number;

  /**
   * Runs inside the base constructor. An initializer on the field would run after it and overwrite
   * what is set here and in `createUI`.
   */
  protected override initData(): void {
    this.zOrder = 1;
    this.openings = 0;
  }

  protected createUI(): void {
    this.frame = add(this, new PTopDialog('公告'), { y: 320 });
    this.frame.closeBtn.visible = false;
    this.content = add(this, new ScrolledText(420), { x: 37, y: 422 });
    this.addAnswer('common2/btnlang.png', '取 消', 236, false).name = Dialog.CLOSE;
    this.addAnswer('common2/btnhuang.png', '确 定', 497, true);
    // Nothing below it can be pressed, wherever on the stage.
    const { width, height } = engine.stage;
    // On a stage 720 wide, x runs from -720 to 1440. The size is read once, when the dialog is
    // built.
    this.hitArea = new Rectangle(-width, -height, 3 * width, 3 * height);
  }

  private addAnswer(skin: string, label: string, x: number, isAccepted: boolean): Button {
    const button = addButton(this, skin, label, x, 897);
    button.on(EventType.CLICK, this, () => {
      engine.stage.event(PModuleCommand.GAME_USE_STATE, isAccepted);
      this.close();
    });
    return button;
  }

  override onOpen(kind: AgreementKind): void {
    const opening = ++this.openings;
    // A link's target is only cast to the type, so an unknown one gets the user contract.
    const { title, path } = pages[kind] ?? pages[AgreementKind.UserContract];
    this.frame.setTitleName(title);
    this.content.text = '';
    const show = (text: string) => {
      // If the contract is opened first and the privacy policy second, the contract's late answer
      // carries 1 while the counter is at 2, and is dropped. The message for a failure passes the
      // same check.
      if (!this.destroyed && opening === this.openings) this.content.text = text;
    };
    updateServer.agreement(path, show, () => show('网络不给力，请重试'));
  }
}

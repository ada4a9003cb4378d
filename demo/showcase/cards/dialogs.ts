import { grids } from '#demo/art/palette';
import type { Sprite } from '#engine/display/Sprite';
import { Dialog } from '#engine/ui/Dialog';
import { button, card, column, picture, row, styled, text } from '../look.ts';

const width = 580;

/** Dialogs above a mask that dims everything below and blocks taps. */
export function dialogsCard(): Sprite {
  const answer = text('note', '还没有回答');
  const ask = () => {
    const dialog = new QuestionDialog();
    dialog.onAnswer = (type) => {
      answer.text = type === Dialog.OK ? '已出征' : '按兵不动';
    };
    dialog.popup();
  };
  return card('弹窗', row(24, button('Yellow', '出 征', ask), answer));
}

class QuestionDialog extends Dialog {
  onAnswer: (type?: string) => void = () => {};

  protected override createChildren(): void {
    const question = styled('body', text('body', '粮草只够三日，敌军据险而守。主公真的要现在出征吗？'));
    question.wordWrap = true;
    question.width = width - 60;
    const buttons = row(
      40,
      button('Blue', '再 等 等', () => this.close(Dialog.NO)),
      button('Yellow', '出 征', () => this.close(Dialog.OK)),
    );
    const title = text('title', '出征');
    const content = column(36, question, buttons);
    const height = 100 + content.height + 50;
    this.size(width, height);
    this.addChildren(
      picture('common2/top_panel_bg_notitle_2.png', grids.popupFrame).size(width, height),
      title.pos((width - title.width) / 2, 20),
      content.pos(30, 100),
      closeButton().pos(width - 66, 6),
    );
    buttons.x = (content.width - buttons.width) / 2;
  }

  protected override onClosed(type?: string): void {
    this.onAnswer(type);
  }
}

/** Dialogs close by themselves when a child of this name is clicked. */
function closeButton(): Sprite {
  const close = picture('common2/btn_close.png');
  close.name = Dialog.CLOSE;
  close.mouseEnabled = true;
  return close;
}

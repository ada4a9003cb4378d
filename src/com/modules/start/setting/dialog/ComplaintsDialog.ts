import { ConfigManager } from '#core/config/ConfigManager';
import { engine } from '#engine/Engine';
import { RichText } from '#engine/ui/RichText';
import { SocketCommand } from '#modules/SocketCommand';
import { ComplaintsDialogUI } from '#res/setting/ComplaintsDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { keepText } from '#ui/dialogs/keepText';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { SettingDataCenter } from '../SettingDataCenter.ts';

const welcomePage = 74;
const gap = 10;
/** How high the introduction is in the scene, and how high it may become before it scrolls. */
const [usualHeight, mostHeight] = [76, 240];

/** What others have asked, and a form for the player's own words. */
export class ComplaintsDialog extends ComplaintsDialogUI {
  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.htmlDesc);
    this.htmlDesc.innerHTML = ConfigManager.cfg_game_descCache.get(welcomePage)?.desc ?? '';
    this.placeQuestions();
    this.listQuestions();
    this.showForm(false);
    for (const field of this.fields) keepText(field);
  }

  private get fields() {
    return [this.inputTitle, this.inputContent, this.inputQQ];
  }

  protected override addEvent(): void {
    this.addEventListener(SocketCommand.COMPLAINTS_INFO, this, () => {
      for (const field of this.fields) field.text = '';
      // Otherwise the second tap of a quick finger would send the empty form, which then asks for a title.
      engine.pointer.ignoreLateTaps();
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => (this.box2.visible ? this.send() : this.showForm(true)));
  }

  private showForm(isForm: boolean): void {
    this.box1.visible = !isForm;
    this.box2.visible = isForm;
    this.btn.label = isForm ? '提 交' : '意见反馈';
  }

  /** Places the questions below the introduction, however long it is. */
  private placeQuestions(): void {
    const { htmlDesc, ground, panel1 } = this;
    htmlDesc.maxHeight = mostHeight;
    const more = Math.max(0, htmlDesc.height - usualHeight);
    for (const part of [ground, panel1]) part.top = (part.top ?? 0) + more;
  }

  private listQuestions(): void {
    let y = 0;
    for (const { question, answer } of ConfigManager.cfg_game_questionCache) {
      const text = this.panel1.addChild(new RichText());
      UIHTMLDiv.SetUIHTMLDiv(text);
      text.width = this.panel1.width;
      text.innerHTML = `问：${question}<br/>答：${answer}`;
      text.y = y;
      y += text.textHeight + gap;
    }
  }

  /** Sends the form, which stays until the server has thanked. */
  private send(): void {
    const { inputTitle, inputContent, inputQQ } = this;
    if (!inputTitle.text) TipsUtil.showTips('请输入标题');
    else if (!inputContent.text) TipsUtil.showTips('请输入内容');
    else SettingDataCenter.instance.m_complaints_info_tos(inputTitle.text, inputContent.text, inputQQ.text);
  }
}

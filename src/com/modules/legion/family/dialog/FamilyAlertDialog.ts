/*
 * One dialog serves five forms, and the type given to `onOpen` picks the one to show. `initUI`
 * hides them all; the method for the type then reveals its own form, fills it and stores in `send`
 * what the OK button will do. OK runs `send` and leaves the form open if that returns false.
 * Otherwise the dialog closes, either at once or when the command kept in `answer` arrives.
 * `onOpen` has to run before OK can be used, as `send` has no value until then.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { SocketCommand } from '#modules/SocketCommand';
import { FamilyAlertDialogUI } from '#res/family/FamilyAlertDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { closeWhenDone, isAwaiting } from '#ui/dialogs/awaitAnswer';
import { keepText } from '#ui/dialogs/keepText';
import type { Savable } from '#ui/dialogs/unsaved';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';
import { FamilyEtcConst } from '../FamilyEtcConst.ts';
import { keepFlagInput } from '../view/flagInput.ts';

const { COST_GOLD } = ItemConst;
const { NOTICE_DECLARATION } = FamilyDataCenter;

/** A form by which leaders change something about their legion. The server's answer says whether it worked. */
export class FamilyAlertDialog extends FamilyAlertDialogUI {
  static readonly TYPE_RE_NAME = 1;
  static readonly TYPE_RE_NAME_FLAG = 2;
  static readonly TYPE_NOTICE = 3;
  static readonly TYPE_RECRUIT = 4;
  static readonly TYPE_SETTING = 5;

  /** Sends what was entered. Returns whether it went out. */
  private send!: () => boolean;
  /** The command that confirms the change, after which the dialog closes. Calls for recruits close it at once. */
  private answer!: number;
  /** The settings when the dialog opened, to see whether the player has changed them. */
  private shownSettings = '';

  protected override initUI(): void {
    for (const form of [this.nameBox, this.flagBox, this.noticeBox, this.recruitBox, this.settings]) {
      form.visible = false;
    }
    keepFlagInput(this.flagInput);
    for (const cost of [this.nameCost, this.flagCost]) cost.payAt(this.btnOk);
  }

  protected override addEvent(): void {
    // Each form is about the player's own legion, so none has a use once he has quit it.
    this.addEventListener(ModuleCommand.ON_QUIT_FAMILY, this, this.close);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCancel, () => this.close());
    this.addOnClick(this, this.btnOk, () => {
      // False means that nothing went out. The form stays open, so the player can correct the
      // entry instead of typing it again.
      if (!this.send()) return;
      if (this.answer > 0) closeWhenDone(this, this.answer);
      else this.close();
    });
  }

  override onOpen({ type }: { type: number }): void {
    // The methods are stored here without their object, which is why the call below has to pass
    // `this`. A new type needs an entry here, and one in `answers` if the server confirms it.
    const forms: Record<number, () => void> = {
      [FamilyAlertDialog.TYPE_RE_NAME]: this.askForName,
      [FamilyAlertDialog.TYPE_RE_NAME_FLAG]: this.askForFlag,
      [FamilyAlertDialog.TYPE_NOTICE]: this.askForDeclaration,
      [FamilyAlertDialog.TYPE_RECRUIT]: this.offerRecruiting,
      [FamilyAlertDialog.TYPE_SETTING]: this.askWhoMayJoin,
    };
    const answers: Record<number, number> = {
      [FamilyAlertDialog.TYPE_RE_NAME]: SocketCommand.FAMILY_RENAME,
      [FamilyAlertDialog.TYPE_RE_NAME_FLAG]: SocketCommand.FAMILY_FLAGNAME,
      [FamilyAlertDialog.TYPE_NOTICE]: SocketCommand.FAMILY_UPDATE_NOTICE,
      [FamilyAlertDialog.TYPE_SETTING]: SocketCommand.FAMILY_AUDIT_LIMIT,
    };
    // Recruiting has no entry in `answers`, so it gets 0, and OK then closes the dialog without
    // waiting.
    this.answer = answers[type] ?? 0;
    forms[type].call(this);
    // Has to follow the form's method, since the settings form hides the cancel button. Just one
    // of the two ways out is shown.
    this.closeBtn.visible = !this.btnCancel.visible;
  }

  private get legion() {
    return FamilyDataCenter.instance.familyInfo;
  }

  private askForName(): void {
    this.titleTxt.text = '更改名称';
    this.nameBox.visible = true;
    // `known` is a function, so it reads the name whenever it is called, not just now. It gives
    // undefined while there is no record of the legion.
    keepText(this.nameInput, { known: () => this.legion?.family_name });
    this.nameCost.setData(COST_GOLD, FamilyEtcConst.getFamilyRenameCostGold());
    this.send = () => FamilyDataCenter.instance.m_family_rename_tos(this.nameInput.text);
  }

  private askForFlag(): void {
    this.titleTxt.text = '更改旗号';
    this.flagBox.visible = true;
    keepText(this.flagInput, { known: () => this.legion?.flag_name });
    this.flagCost.setData(COST_GOLD, FamilyEtcConst.getRenameFlagCostGold());
    this.send = () => FamilyDataCenter.instance.m_family_flagname_tos(this.flagInput.text);
  }

  private askForDeclaration(): void {
    this.titleTxt.text = '军团宣言';
    this.noticeBox.visible = true;
    // The declaration has to be shorter than this.
    this.noticeInput.maxChars = FamilyEtcConst.getFamilyPublicNoticeLength() - 1;
    this.noticeInput.text = this.legion?.public_notice ?? '';
    keepText(this.noticeInput, { known: () => this.legion?.public_notice });
    this.send = () => FamilyDataCenter.instance.m_family_update_notice_tos(NOTICE_DECLARATION, this.noticeInput.text);
  }

  private offerRecruiting(): void {
    this.titleTxt.text = '军团招募';
    this.recruitBox.visible = true;
    // Players choose this name and it is put into HTML below, so characters that would count as
    // markup are escaped first.
    const name = HtmlUtil.escape(this.legion?.family_name ?? '');
    UIHTMLDiv.SetUIHTMLDiv(this.recruitTxt, 20, null, 8, 'center');
    this.recruitTxt.innerHTML = `欢迎加入【${name}】军团，和我们一道，征战三国！`;
    this.send = () => FamilyDataCenter.instance.m_family_send_invite_tos();
  }

  private askWhoMayJoin(): void {
    const { settings } = this;
    this.titleTxt.text = '入团设置';
    settings.visible = true;
    this.btnCancel.visible = false;
    // The OK button stands alone here and moves to the middle: in a dialog 600 wide, a button of
    // 160 gets x = 220.
    this.btnOk.x = (this.width - this.btnOk.width) / 2;
    // Without a record of the legion the form starts with auditing on and both limits at 0.
    const { is_audit = true, level_limit = 0, power_limit = 0 } = this.legion ?? {};
    settings.show(is_audit, level_limit, power_limit);
    // Read back from the form after `show`, so both sides of the later comparison come from the
    // same source. As text, values such as true, 30 and 0 become `true,30,0`; raising the level
    // limit to 35 makes that `true,35,0`, which counts as a change.
    this.shownSettings = String(settings.values);
    this.send = () => FamilyDataCenter.instance.m_family_audit_limit_tos(...settings.values);
  }

  /** Only changed settings are asked about. Texts stay in their fields until the next time. */
  override get unsaved(): Savable | null {
    const { values, visible } = this.settings;
    // The other forms never ask. Nor does this one while an answer is awaited, as the values have
    // already been sent by then.
    if (!visible || isAwaiting(this) || String(values) === this.shownSettings) return null;
    // Saves the values read above, when the question was raised, even if the form changes before
    // the player answers.
    const save = () => void FamilyDataCenter.instance.m_family_audit_limit_tos(...values);
    return { question: '入团设置已发生改变，是否保存？', save };
  }
}

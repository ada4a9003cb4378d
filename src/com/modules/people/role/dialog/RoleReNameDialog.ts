/*
 * Lets the player type a new name, shows what it costs, and sends it off. onOpen asks the server
 * whether the change is free and draws at once with what is known so far, so Refresh has to cope
 * with a state in which the answer is still open. rename only checks the form of the name before
 * sending it.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { textColor } from '#core/util/palette';
import { WordFilterUtil } from '#core/util/WordFilterUtil';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RoleChangeNameDialogUI } from '#res/role/RoleChangeNameDialogUI';
import { showPayable } from '#ui/controls/showPayable';
import { keepText } from '#ui/dialogs/keepText';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RoleDataCenter } from '../RoleDataCenter.ts';

/** Gives the role another name: free the first time. The server decides whether the name is allowed. */
export class RoleReNameDialog extends RoleChangeNameDialogUI {
  protected override initUI(): void {
    this.costImg.skin = UrlConfig.getGoodsIconByTypeId(ItemConst.COST_GOLD);
    keepText(this.inputName, { known: () => DataCenter.myRoleName });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCancel, () => this.close());
    this.addOnClick(this, this.btnOk, this.rename);
  }

  override onOpen(): void {
    RoleDataCenter.instance.m_role_rename_info_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    // Has three states: true shows the free text, false shows the cost, and while it is neither,
    // both stay hidden.
    const { is_first: isFree } = RoleDataCenter.instance;
    const price = GameValues.gold(MiscConst.role_rename_cost_gold);
    this.freeTxt.visible = isFree === true;
    this.costBox.visible = isFree === false;
    // Gold matters only once the change is known to cost something. Until then the button counts
    // as payable, so a missing answer doesn't lock it.
    const isPayable = isFree !== false || DataCenter.myGold >= price;
    showPayable(this.costTxt, this.btnOk, isPayable, [textColor.onPaperStrong, textColor.bad]);
    this.costTxt.text = `改名需要消耗${price}`;
  }

  private rename(): void {
    // Spaces around the name are cut off before the check. If the check fails, the trimmed text
    // picks the message: one for an empty name, another for a name that breaks the rules.
    const name = this.inputName.text.trim();
    if (WordFilterUtil.checkNameLegal(name)) RoleDataCenter.instance.m_role_rename_tos(name);
    else TipsUtil.showTips(name ? '角色名不能包含太多的数字' : '名称不能为空');
  }
}

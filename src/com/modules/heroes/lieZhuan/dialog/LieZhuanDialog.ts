/*
 * Shows all groups as cards, with the sum of their levels and four main attributes above them.
 * Everything is read from the data centre on each refresh, and nothing is kept here but the list
 * control. Closing leads back to the hub, while a tap on a card is handled by the card itself.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { LieZhuanDialogUI } from '#res/liezhuan/LieZhuanDialogUI';
import { UIList } from '#ui/lists/UIList';
import { backToHub } from '../../cheer/backToHub.ts';
import { LieZhuanDataCenter } from '../LieZhuanDataCenter.ts';
import { sumOfAttributes } from '../LieZhuanVo.ts';
import { LieZhuanItem } from '../view/LieZhuanItem.ts';

/** The attributes that stand above the groups. */
const mainAttributes = [11, 12, 13, 14];

/** All groups of biographies. */
export class LieZhuanDialog extends LieZhuanDialogUI {
  private cards!: UIList<LieZhuanItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.LIE_ZHUAN_UI_URL}bg_14.jpg`;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.cards = UIList.SetUIList(this, this.cardBox, LieZhuanItem);
    this.cards.SetSpace(12, 10);
    this.cards.isBoxSpread = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.tipsbtn, () => this.dispatchEvent(ModuleCommand.OPEN_LIE_ZHUAN_ATTR_TIPS_DIALOG));
  }

  protected override OnClickCloseBtn(): void {
    super.OnClickCloseBtn();
    backToHub();
  }

  override onOpen(): void {
    this.Refresh();
    // Scrolling belongs to opening and not to Refresh, so that later updates leave the player's
    // place in the list alone. Without a red group findIndex gives -1 and the list stays put.
    const firstRed = LieZhuanDataCenter.instance.groups.findIndex(({ isRed }) => isRed);
    if (firstRed >= 0) this.cards.ScrollTo(firstRed);
  }

  protected override Refresh(): void {
    const { groups } = LieZhuanDataCenter.instance;
    this.levelTxt.text = `武将列传总等级：${groups.reduce((sum, { totalLv }) => sum + totalLv, 0)}`;
    const gains = sumOfAttributes(groups.flatMap(({ attr }) => attr));
    [this.attr1, this.attr2, this.attr3, this.attr4].forEach((label, place) => {
      const code = mainAttributes[place];
      // An attribute that no biography gives yet is missing from the sums, so its line comes from
      // the attribute manager instead.
      const gain = gains.find((attribute) => attribute.code === code) ?? FightAttrMgr.instance.getAttrVO(code);
      label.text = gain?.line ?? '';
    });
    this.cards.array = groups;
  }
}

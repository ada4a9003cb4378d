/*
 * Shows one privilege as a row with its ball, texts, up to two rewards and its price, or a mark
 * once it is bought. The list hands each privilege to `UpdateItem`, which also keeps its id for
 * the tap that opens the details.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TweenUtil } from '#core/util/TweenUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { ForeverPrivilegeGridItemUI } from '#res/foreverPrivilege/ForeverPrivilegeGridItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { UIUtil } from '#ui/UIUtil';
import type { ForeverPrivilegeVo } from '../ForeverPrivilegeVo.ts';

/** A privilege in the list of all. A tap anywhere on it, its price included, opens it. */
export class ForeverPrivilegeGridItem extends ForeverPrivilegeGridItemUI {
  private type!: number;
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center', GoodsItem, 0.8);
    TweenUtil.onLight(this.imgTxt, 800);
  }

  protected override addClick(): void {
    // Reads the id when the tap comes, so the one listener serves whichever privilege the row
    // shows at that time.
    this.addOnClick(this, this, () => {
      this.dispatchEvent(ModuleCommand.OPEN_FOREVER_PRIVILEGE_INFO_DIALOG, { type: this.type });
    });
  }

  UpdateItem({ data: privilege, parameter }: UIListItemData<ForeverPrivilegeVo, { isBought: boolean } | null>): void {
    const { cfg, data, isActivate, is_show_save, listedRewards } = privilege;
    this.type = privilege.privilege_id;
    this.reserve.setView(privilege);
    this.nameTxt.text = cfg.name;
    this.descTxt.innerHTML = cfg.desc;
    // Assigns an empty list when there is nothing to show, so that the rewards of a previous
    // privilege don't stay in the row.
    this.rewards.array = is_show_save ? GoodsVO.GetPItemToVos(listedRewards.slice(0, 2)) : [];
    // The list can mark its rows as bought through its parameter, even if the privilege itself
    // isn't active. Without a parameter, only the privilege decides.
    const isBought = isActivate || parameter?.isBought === true;
    this.activeImg.visible = isBought;
    this.btnBuy.visible = this.imgTxt.visible = !isBought;
    UIUtil.setPayButtonUiByPriceType(this.btnBuy, this.costImg, this.costTxt, data.cost_type, data.price);
  }
}

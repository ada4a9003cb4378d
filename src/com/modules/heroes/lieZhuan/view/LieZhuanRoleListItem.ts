/*
 * Draws one hero within a group's dialog: head, name, level, chips against price, and a mark if
 * the player lacks him. UpdateItem fills the row and remembers the role, which the tap then passes
 * on.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { LieZhuanRoleListItemUI } from '#res/liezhuan/LieZhuanRoleListItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import type { LieZhuanRoleVo } from '../LieZhuanVo.ts';

/**
 * A hero of a group, with the level of his biography and the chips for the next one. A tap opens the dialog that raises
 * it.
 */
export class LieZhuanRoleListItem extends LieZhuanRoleListItemUI {
  private role!: LieZhuanRoleVo | null;

  protected override initData(): void {
    this.role = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      // Until the first UpdateItem there is no role, and a tap does nothing.
      if (this.role) this.dispatchEvent(ModuleCommand.OPEN_LIE_ZHUAN_ROLE_UPDATE_DIALOG, this.role);
    });
  }

  UpdateItem({ data: role }: UIListItemData<LieZhuanRoleVo>): void {
    this.role = role;
    this.head.setInfoByCfg(role.herobase);
    this.missingImg.visible = !HeroDataCenter.instance.getHeroByTypeId(role.roleId);
    this.nameTxt.text = role.herobase?.name ?? '';
    this.nameTxt.color = ColorUtil.GetQualityToColor(role.getHeroColor);
    this.levelTxt.text = `Lv.${role.lv}`;
    // Own chips against the price, such as 碎片7/10; empty at the top level, where nothing is left
    // to pay.
    this.costTxt.text = role.nextcfg ? `碎片${role.getItemNumber}/${role.cfg?.cost_num ?? 0}` : '';
    this.costTxt.color = role.canUp ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
    // The colour above tells whether the chips suffice, the red point whether raising is advised,
    // so green without a point is possible.
    this.SetRedPoint(this.head, role.isRed, this.head.width - 16, -4);
  }
}

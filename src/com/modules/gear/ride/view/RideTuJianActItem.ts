import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { RideTuJianActItemUI } from '#res/ride/RideTuJianActItemUI';
import { leadTo } from '#ui/dialogs/openScreen';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { RideDataCenter } from '../RideDataCenter.ts';

/** A mount of a bond: raised far enough, still to be trained, or still to be won. */
export class RideTuJianActItem extends RideTuJianActItemUI {
  private typeId!: number;

  protected override initData(): void {
    this.typeId = 0;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, this.go);
  }

  UpdateItem({ data: typeId, parameter: level }: UIListItemData<number, number>): void {
    const mount = GoodsVO.GetVoByTypeId(typeId);
    const reached = RideDataCenter.instance.tujian_level_info_list.get(typeId) ?? 0;
    this.typeId = typeId;
    this.goodsItem.SetGoodsVoData(mount);
    this.nameTxt.text = mount.name;
    this.nameTxt.color = ColorUtil.GetQualityToColor(mount.color);
    this.needTxt.text = `等级 ${Math.min(reached, level)}/${level}`;
    this.completeImg.visible = reached >= level;
    const isMine = RideDataCenter.instance.checkHasRide(typeId);
    // A mount that the player hasn't got is for sale: there is nowhere to go where payments are switched off.
    this.goBtn.visible = reached < level && (isMine || GlobalConfig.showRecharge);
    this.goBtn.label = isMine ? '前往升级' : '前 往';
  }

  private go(): void {
    const mount = RideDataCenter.instance.getAllMyRideList(false).find(({ typeId }) => typeId === this.typeId);
    if (!mount) {
      SystemAccess.gotoSystemPanelById(PanelEventConstants.OTHER_SHOP, ShopVO.RANDOM_BOSS_SHOP);
      return;
    }
    // The player may have come here from another screen than the mount's own: he is led there as by a link.
    leadTo(ModuleCommand.OPEN_RIDE_DIALOG, { goods: mount });
    const { CLOSE_RIDE_TUJIAN_DIALOG, CLOSE_RIDE_TUJIAN_LEVEL_ACTIVE_DIALOG, CLOSE_RIDE_TUJIAN_LEVEL_DIALOG } =
      ModuleCommand;
    this.dispatchEvent(CLOSE_RIDE_TUJIAN_DIALOG);
    this.dispatchEvent(CLOSE_RIDE_TUJIAN_LEVEL_DIALOG);
    // Closed last, as this row ends with it.
    this.dispatchEvent(CLOSE_RIDE_TUJIAN_LEVEL_ACTIVE_DIALOG);
  }
}

/*
 * Shows six places of equipment around the lord's figure, his attributes in two groups, and red
 * points, and turns taps into dialogs, tips or a request to the server. Refresh fills the places
 * first, then the attributes, then the red points, because markRed is asked by the kind that
 * onUpdateData has just put on each place. The view keeps no game state of its own: it reads
 * MasterEquipManager and MasterEquipDataCenter anew each time.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import { UrlConfig } from '#core/UrlConfig';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { CommonAttrBaseView } from '#modules/items/common/CommonAttrBaseView';
import { GoodsTipsBtnVo } from '#modules/items/goods/GoodsTipsBtnVo';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MasterEquipInsViewUI } from '#res/master/MasterEquipInsViewUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ComposeOperate } from '../../ComposeOperate.ts';
import { MasterEquipDataCenter } from '../../MasterEquipDataCenter.ts';
import { equipKindArr, MasterEquipManager } from '../../MasterEquipManager.ts';
import { showLord } from '../lordFigure.ts';
import type { MasterEquipItem } from './MasterEquipItem.ts';

const figureScale = 1.2;

/** The lord among what he wears. Here he puts it on, exchanges it, and has better pieces made. */
export class MasterEquipInsView extends MasterEquipInsViewUI {
  protected override initUI(): void {
    this.topBg.skin = `${UrlConfig.MASTER_UI_URL}img_bg1.png`;
    this.emptyUI.UpdateInfo('主公,还没有属性哦~');
    showLord(this.roleIcon, figureScale);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnBag, () => this.dispatchEvent(ModuleCommand.OPEN_ROLE_EUIQP_BAG_DIALOG));
    this.addOnClick(this, this.btnCultivate, this.cultivate);
    this.addOnClick(this, this.lock_item, () => TipsUtil.showTips('暂未开启，敬请期待'));
    // The kind is read at the tap and not when the handler is bound, since a place has kind 0
    // until the first Refresh.
    for (const place of this.places) this.addOnClick(this, place, () => this.onPlace(place.kind));
  }

  private get places(): readonly MasterEquipItem[] {
    return [this.item1, this.item2, this.item3, this.item4, this.item5, this.item6];
  }

  // ---- what it shows ----

  protected override Refresh(): void {
    // Places and kinds are paired by index, so the first of equipKindArr goes to item1. The map
    // must hold an entry for each of these kinds, even where nothing is worn.
    equipKindArr.forEach((kind, index) => {
      this.places[index].onUpdateData(MasterEquipManager.instance.roleEquipMap.get(kind)!);
    });
    this.showAttributes();
    this.showRed();
  }

  private showAttributes(): void {
    // Sorting comes before the split, so both groups keep the order of the codes.
    const attributes = FightAttrMgr.instance
      .parseAttrKV(MasterEquipDataCenter.instance.attr_list)
      .sort((a, b) => a.code - b.code);
    const isWeapon = ({ code }: FightAttrVO) => FightAttrMgr.checkIsAttrBelongSweapon(code);
    // The former groups go first; otherwise each Refresh would add its groups below the old ones.
    this.attrBox.destroyChildren();
    this.addGroup('神兵属性', attributes.filter(isWeapon));
    this.addGroup(
      '普通属性',
      attributes.filter((attribute) => !isWeapon(attribute)),
    );
    this.attrPanel.refresh();
    this.emptyUI.visible = attributes.length === 0;
  }

  private addGroup(title: string, attributes: readonly FightAttrVO[]): void {
    // Without this an empty group would leave a bare title.
    if (attributes.length === 0) return;
    const named = attributes.map(
      (one) => new FightAttrVO(one.code, MasterEquipDataCenter.getAttrName(one), one.val_type, one.val),
    );
    this.attrBox.addChild(new CommonAttrBaseView()).setData(named, title);
  }

  private showRed(): void {
    const hasPlan = MasterEquipManager.instance.composePlan !== null;
    this.SetRedPoint(this.btnBag, hasPlan);
    // The bag's dot tells of a compose plan alone, while the cultivate button also lights up when
    // a better piece can simply be put on.
    const canGrow = hasPlan || this.canWearBetter;
    this.btnCultivate.gray = !canGrow;
    this.SetRedPoint(this.btnCultivate, canGrow);
    for (const place of this.places) place.markRed(MasterEquipDataCenter.instance.isPlaceRed(place.kind));
  }

  private get canWearBetter(): boolean {
    return equipKindArr.some((kind) => MasterEquipManager.instance.isBetterEquip(kind));
  }

  // ---- what can be done ----

  /** Opens the composing of better pieces; if none can be made, the lord puts on the best that he has. */
  private cultivate(): void {
    // Asks the same two questions as showRed, in the same order, so the button's dot agrees with
    // what a tap does. A plan comes before wearing: with both at hand, the compose dialog opens
    // and nothing is put on yet.
    const { composePlan } = MasterEquipManager.instance;
    if (composePlan) this.dispatchEvent(ModuleCommand.OPEN_ROLE_EQUIP_AUTO_COMPOSE_DIALOG, composePlan);
    else if (this.canWearBetter) MasterEquipDataCenter.instance.m_role_equip_auto_load_tos();
    else TipsUtil.showTips('暂无可养成装备');
  }

  /**
   * An empty place opens the choice of pieces, a special piece has its own dialog, and the rest
   * get the common tip with the buttons of buttonsOf. The empty case must come first, as the
   * others read the piece.
   */
  private onPlace(kind: number): void {
    const vo = MasterEquipManager.instance.getEquipGoodsVo(kind);
    if (!vo) this.dispatchEvent(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id: 0, equip_type: kind });
    else if (vo.isRoleSpecial) this.dispatchEvent(ModuleCommand.OPEN_ROLE_SPECIAL_TIP_DIALOG, { vo });
    else TipsUtil.ShowGoodsVoToTips(vo, true, false, buttonsOf(vo));
  }
}

/**
 * Builds the buttons for a worn piece. Unlike the tip in the bag, its exchange button opens the
 * choice for that kind instead of asking to load one given piece, and composing is marked as
 * EQUIPPING_COMPOSE.
 */
function buttonsOf(vo: GoodsVO): GoodsTipsBtnVo[] {
  const { OPEN_ROLE_EQUIP_COMPOSE_DIALOG, OPEN_EQUIP_LOAD_DIALOG } = ModuleCommand;
  const button = (label: string, event: EventName, params: Record<string, unknown>) =>
    GoodsTipsBtnVo.GetVo(label, event, null, params);
  const manager = MasterEquipManager.instance;
  const compose = { vo, op_type: ComposeOperate.EQUIPPING_COMPOSE };
  return [
    ...(manager.composeStep(vo.typeId) ? [button('合 成', OPEN_ROLE_EQUIP_COMPOSE_DIALOG, compose)] : []),
    ...(manager.isBetterEquip(vo.kind)
      ? [button('更 换', OPEN_EQUIP_LOAD_DIALOG, { hero_id: 0, equip_type: vo.kind })]
      : []),
  ];
}

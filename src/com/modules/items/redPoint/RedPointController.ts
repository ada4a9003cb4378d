import { BaseController } from '#core/BaseController';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameUtil } from '#core/GameUtil';
import { SocketCommand } from '#modules/SocketCommand';
import { RedPointMgr } from '#ui/RedPointMgr';
import { GoodsManager } from '../bag/GoodsManager.ts';
import type { GoodsVO } from '../goods/GoodsVO.ts';
import { redPointChecks } from './redPointChecks.ts';

/** What a changed item touches, by its kind and by its type. */
const checksOfKind: Readonly<Record<number, () => void>> = {
  [ItemConst.ITEM_KIND_EQUIP_CHIP]: () => redPointChecks.equip.isCompoundRedPoint(),
  [ItemConst.COST_JIAN_LIAN_SHI]: () => redPointChecks.equip.isEquipTabRedPoint(),
  [ItemConst.ITEM_KIND_HERO_CHIP]: () => redPointChecks.hero.CheckListRedPoint(),
  [ItemConst.COST_BRAND]: () => redPointChecks.brand.isRedPoint(),
};
const checksOfType: Readonly<Record<number, () => void>> = {
  [ItemConst.ITEM_HERO_STAGE_SMALL]: () => redPointChecks.hero.CheckHeroInfoRedPoint(),
  [ItemConst.ITEM_HERO_STAGE_BIG]: () => redPointChecks.hero.CheckHeroInfoRedPoint(),
  [ItemConst.TREASURE_COMMON]: () => redPointChecks.treasure.isRedPoint(),
  [ItemConst.TREASURE_ADVANCED]: () => redPointChecks.treasure.isRedPoint(),
  [ItemConst.EQUIP_WAKEFUL]: () => redPointChecks.equip.isEquipTabRedPoint(),
};

/** Asks features to count their red points anew when something changes that belongs to none of them. */
export class RedPointController extends BaseController {
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, this.startRedPoint);
    this.addEventListener(ModuleCommand.GOODS_UPDATE, this, this.onGoodsKind);
    for (const event of [...GameUtil.systemsOpenOn, ModuleCommand.SET_ICON_LIST]) {
      this.addEventListener(event, this, this.recountPanels);
    }
    this.addEventListener(ModuleCommand.LEVEL_UP, this, this.onLevel);
    this.addEventListener(ModuleCommand.ATTR_CHANGE_SILVER, this, this.onChangeSilver);
    this.addEventListener(ModuleCommand.ATTR_CHANGE_VIP_LEVEL, this, this.updateVipLevel);
    this.addEventListener(ModuleCommand.ROLE_CURRENCY_CHANGE, this, this.onRoleCurrencyChange);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.BAG_GOODS_LIST, this.onBag);
  }

  /** A whole bag may come after the map, and tells of no single item. */
  private onBag(): void {
    GoodsManager.instance.isRedAll();
    redPointChecks.equip.isAllRedPoint();
    redPointChecks.hero.CheckListRedPoint();
  }

  private startRedPoint(): void {
    redPointChecks.equip.isAllRedPoint();
    redPointChecks.friend.isAllRedPoint();
    redPointChecks.guaJi.isGuaJiRedPoint();
    redPointChecks.match.isSignRed();
    RedPointMgr.ins.SetRedData(PanelEventConstants.CONTINUE_PAY, 0, 1);
    GoodsManager.instance.isRedAll();
    redPointChecks.familySymbol.initRedPoint();
    redPointChecks.topsAct.isLoginRed();
    redPointChecks.prepare.isPrePareLoginRed();
  }

  private recountPanels(): void {
    RedPointMgr.ins.updateAll();
  }

  private onLevel(): void {
    GoodsManager.instance.isRedAll();
    redPointChecks.equip.isAllRedPoint();
  }

  private onChangeSilver(): void {
    redPointChecks.equip.isEquipTabRedPoint();
  }

  private updateVipLevel(): void {
    redPointChecks.treasure.isRedPoint();
  }

  private onRoleCurrencyChange(typeId: number): void {
    if (typeId === ItemConst.ITEM_KIND_WAR_EXP) redPointChecks.lordEquip.updateRoleEquipBaseRedPoint();
  }

  /** Bags change by dozens of items at once, so only what this one can touch is counted anew. */
  private onGoodsKind(vo: GoodsVO | null): void {
    if (!vo) return;
    checksOfKind[vo.kind]?.();
    if (vo.bigType === ItemConst.TYPE_EQUIP) {
      redPointChecks.equip.isRecycleEquipTabRedPoint();
      redPointChecks.hero.CheckHeroInfoRedPoint();
    }
    checksOfType[vo.typeId]?.();
    if (vo.typeId > 0 && vo.typeId === redPointChecks.war.BOX_ITEM_ID) redPointChecks.war.boxRedPoint();
    const isBox = GoodsManager.instance.isCheckRedPointKind(vo);
    if (isBox || (vo.isComposeDebris && GoodsManager.instance.isCanComposeRed(vo))) GoodsManager.instance.isRedAll();
  }
}

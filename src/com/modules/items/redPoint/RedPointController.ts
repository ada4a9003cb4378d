import { BaseController } from '#core/BaseController';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { engine } from '#engine/Engine';
import { SocketCommand } from '#modules/SocketCommand';
import { countAsSystemsOpen } from '#ui/countAsSystemsOpen';
import { GameUtil } from '#ui/GameUtil';
import { RedPointMgr } from '#ui/RedPointMgr';
import { GoodsManager } from '../bag/GoodsManager.ts';
import type { GoodsVO } from '../goods/GoodsVO.ts';
import { redPointChecks } from './redPointChecks.ts';

/** What a changed item touches, by its kind and by its type. */
const checksOfKind: Readonly<Record<number, () => void>> = {
  [ItemConst.COST_BRAND]: () => redPointChecks.brand.isRedPoint(),
};
const checksOfType: Readonly<Record<number, () => void>> = {
  [ItemConst.TREASURE_COMMON]: () => redPointChecks.treasure.isRedPoint(),
  [ItemConst.TREASURE_ADVANCED]: () => redPointChecks.treasure.isRedPoint(),
};

/** Heroes grow by chips, pills, jades and more, and what they wear by stones, fragments and other pieces. */
function countHeroesAndGear(): void {
  redPointChecks.equip.isAllRedPoint();
  redPointChecks.hero.CheckListRedPoint();
}

/** Asks features to count their red points anew when something changes that belongs to none of them. */
export class RedPointController extends BaseController {
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, this.startRedPoint);
    this.addEventListener(ModuleCommand.GOODS_UPDATE, this, this.onGoodsKind);
    for (const event of [...GameUtil.systemsOpenOn, ModuleCommand.SET_ICON_LIST]) {
      this.addEventListener(event, this, this.recountPanels);
    }
    countAsSystemsOpen(this, this.countBagAndGear);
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
    countHeroesAndGear();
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

  /** Some boxes open with a level, or on a day of the server. */
  private countBagAndGear(): void {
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

  /** Bags change by dozens of items at once, so only what this one can touch is counted anew; heroes and gear once for all. */
  private onGoodsKind(vo: GoodsVO | null): void {
    if (!vo) return;
    engine.later.add(RedPointController, countHeroesAndGear);
    checksOfKind[vo.kind]?.();
    checksOfType[vo.typeId]?.();
    if (vo.typeId > 0 && vo.typeId === redPointChecks.war.BOX_ITEM_ID) redPointChecks.war.boxRedPoint();
    const isBox = GoodsManager.instance.isCheckRedPointKind(vo);
    if (isBox || (vo.isComposeDebris && GoodsManager.instance.isCanComposeRed(vo))) GoodsManager.instance.isRedAll();
  }
}

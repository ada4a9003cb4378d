/*
 * Shows a piece's strengthening level and the silver for the next one. The buttons are left to
 * LevelForging, which gets the terms of this kind of forging once in initUI and the current piece
 * through setData; showLevels draws the comparison of levels and tells whether the price is shown.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { GlobalConfig } from '#core/GlobalConfig';
import type { HeroEquipVo } from '#modules/heroes/hero/HeroEquipVo';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { offerVipLevel } from '#modules/shop/payment/offerVipLevel';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { ForgeStrongViewUI } from '#res/forge/ForgeStrongViewUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';
import { LevelForging, showLevels } from './LevelForging.ts';

const { TYPE_FORGE } = ForgeDataCenter;

/**
 * The row of the present level holds the price of the step up from it. From level 7 to 12,
 * LevelForging therefore adds up the rows 7 to 11. A missing row costs 0.
 */
const silverFor = (typeId: number, level: number) =>
  ForgeDataCenter.instance.GetCfgInfo(typeId, level)?.cost_silver ?? 0;

/** Strengthens equipment with silver. */
export class ForgeStrongView extends ForgeStrongViewUI {
  private levels!: LevelForging;

  protected override initUI(): void {
    this.silverExpend.isNotShowTips = true;
    this.silverExpend.payAt(this.oneBtn);
    this.levels = new LevelForging(this, {
      type: TYPE_FORGE,
      silverFor,
      question: { todayTipKey: 'ForgeStrongView', todayShowOne: true },
      // A function, so that the guide's state is read at the tap and not when the page is built.
      isGuided: () => GuideMgr.ins.curGuideId === GuideConst.allForge,
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.labTips, this.offerVip);
  }

  setData(worn: HeroEquipVo, piece: GoodsVO | null): void {
    this.levels.setData(worn, piece);
    this.masters.setData(TYPE_FORGE, worn);
    const canRise = showLevels(this, TYPE_FORGE, piece);
    this.silverExpend.visible = canRise;
    this.silverExpend.setData(ItemConst.COST_SILVER, piece ? silverFor(piece.typeId, piece.strength) : 0);
    this.labTips.visible = GlobalConfig.showRecharge && canRise;
  }

  /** Offers the VIP level at which strengthening has more luck. */
  private offerVip(): void {
    const privilege = PaymentDataCenter.getForgeStrengeLevel();
    // No privilege means that there is no better level to offer.
    if (!privilege) {
      TipsUtil.showTips('已经是最高上限');
      return;
    }
    offerVipLevel(privilege.open_vip_level, privilege.primary_tequan);
  }
}

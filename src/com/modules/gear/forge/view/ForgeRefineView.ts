/*
 * Shows one piece's refine level with its experience towards the next one, and sends the requests
 * that spend refining stones on it. setData is the way in: it stores the hero's equipment and the
 * piece, lets showLevels decide whether there is a further level, and then fills the bar and the
 * number of stones. The two buttons work on what setData stored last, so a tap before it does
 * nothing. Both look at the bag again through hasStones before they send.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { TweenUtil } from '#core/util/TweenUtil';
import { EventType } from '#engine/core/EventType';
import type { HeroEquipVo } from '#modules/heroes/hero/HeroEquipVo';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsPathButtonItemVo } from '#modules/shop/shop/GoodsPathButtonItem';
import { ForgeRefineViewUI } from '#res/forge/ForgeRefineViewUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';
import { ExperienceBar } from './ExperienceBar.ts';
import { showLevels } from './LevelForging.ts';

const { TYPE_REFINE } = ForgeDataCenter;
const refiningStone = ItemConst.COST_JIAN_LIAN_SHI_1;

/** Refines equipment: stones are experience, and enough of it makes a level. */
export class ForgeRefineView extends ForgeRefineViewUI {
  private worn!: HeroEquipVo | null;
  private piece!: GoodsVO | null;
  private bar!: ExperienceBar;

  protected override initData(): void {
    this.worn = this.piece = null;
  }

  protected override initUI(): void {
    this.bar = new ExperienceBar(this.progressBar);
    this.xiaohaoExpend1.isNotShowTips = true;
    this.shop.setVo(new GoodsPathButtonItemVo({ itemTypeId: refiningStone }));
  }

  protected override addClick(): void {
    // The 0 drops the usual pause between taps, so stones can be used in quick succession;
    // refineAll keeps the pause.
    this.addOnClick(this, this.oneBtn, this.refine, EventType.CLICK, null, 0);
    this.addOnClick(this, this.onekeyBtn, this.refineAll);
  }

  setData(worn: HeroEquipVo, piece: GoodsVO | null): void {
    this.worn = worn;
    this.piece = piece;
    this.masters.setData(TYPE_REFINE, worn);
    const canRise = showLevels(this, TYPE_REFINE, piece);
    this.progressBar.visible = this.xiaohaoExpend1.visible = this.hintTxt.visible = canRise;
    if (piece) this.showExperience(piece);
    // A single stone is enough to refine: it counts as experience.
    this.oneBtn.gray = this.onekeyBtn.gray = stonesHeld() === 0;
  }

  private showExperience({ oid, exp, refine, typeId }: GoodsVO): void {
    // Without a row for this level the wanted experience is 0, and the number of stones below
    // comes out as 0 too.
    const { cost_exp: wanted = 0 } = ForgeDataCenter.instance.GetCfgRefineInfo(typeId, refine) ?? {};
    const expPerStone = ConfigManager.cfg_itemCache.get(refiningStone)?.prop_value || 1;
    // Rounded up, as a stone can't be split: with 500 wanted, 120 gained and 50 per stone, 380 /
    // 50 = 7.6 makes 8. The fallback of 1 above prevents a division by zero.
    this.xiaohaoExpend1.setData(refiningStone, Math.max(0, Math.ceil((wanted - exp) / expPerStone)));
    if (this.bar.show({ oid, level: refine, exp, wanted })) {
      TweenUtil.toScaleAndRevert(this.nextAttrValueHtml, 1.3, 200, 0);
    }
  }

  private refine(): void {
    const { worn, piece } = this;
    // hasStones comes last because it shows tips when there are none; without a piece the tap
    // stays silent.
    if (!worn || !piece || !hasStones()) return;
    ForgeDataCenter.instance.m_equip_reinforce_tos(worn.hero_id, TYPE_REFINE, piece.oid);
  }

  private refineAll(): void {
    const { worn } = this;
    if (!worn?.isHasEquip) return;
    if (worn.hero_id <= 0) TipsUtil.showTips('请先穿戴装备');
    else if (hasStones()) ForgeDataCenter.instance.m_equip_auto_reinforce_tos(worn.hero_id, TYPE_REFINE, 1);
  }
}

const stonesHeld = () => GoodsManager.instance.GetGoodsNumByTypeId(refiningStone);

/** Whether the player has refining stones. If not, he is told where they come from. */
function hasStones(): boolean {
  if (stonesHeld() > 0) return true;
  TipsUtil.ShowPathTypeIdToTips(refiningStone);
  TipsUtil.showTips('精炼石不足');
  return false;
}

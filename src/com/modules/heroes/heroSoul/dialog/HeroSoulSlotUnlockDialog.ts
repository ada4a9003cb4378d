import { ModuleCommand } from '#core/constants/ModuleCommand';
import { hasEnough } from '#modules/items/goods/CommonXiaoHaoItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ChipSelectDialog } from '../../hero/ChipSelectDialog.ts';
import { HeroDebrisDataCenter } from '../../hero/HeroDebrisDataCenter.ts';
import { EHeroSoulOptionType, HeroSoulDataCenter } from '../HeroSoulDataCenter.ts';
import type { HeroSoulEquipVO } from '../HeroSoulEquipVO.ts';
import type { m_hero_soul2_op_toc } from '../heroSoulMessages.ts';

/** Unlocks a place for a war soul with hero chips. */
export class HeroSoulSlotUnlockDialog extends ChipSelectDialog {
  private soul!: HeroSoulEquipVO;

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.HERO_SOUL_OPERATE_SUCC, this, this.onDone);
  }

  override onOpen(soul: HeroSoulEquipVO): void {
    this.soul = soul;
    const souls = HeroSoulDataCenter.instance;
    const { star, num } = souls.chipNeedOf(soul.cfgHeroSoul!);
    const commonChip = HeroDebrisDataCenter.instance.getCommonDebrisCfgItemByStar(star)?.type_id ?? 0;
    this.titleTxt.text = '解锁消耗';
    // Heroes' own chips of one star are never given away.
    this.desc.text = `可使用${star}星的通用碎片${star > 1 ? '与武将碎片' : ''}`;
    this.furtherCost.setCell(soul.cfgHeroSoul!.unlock_cost_1);
    this.ask(GoodsVO.GetVoByTypeId(commonChip, num));
    this.offerNations();
  }

  protected findChips(): GoodsVO[] {
    const souls = HeroSoulDataCenter.instance;
    return souls.chipsFor(souls.chipNeedOf(this.soul.cfgHeroSoul!).star);
  }

  protected confirm(): void {
    const payingIds = this.checkPayment();
    if (payingIds && hasEnough(this.furtherCost)) {
      HeroSoulDataCenter.instance.m_hero_soul2_op_tos(EHeroSoulOptionType.unlock, this.soul, payingIds);
    }
  }

  /** The answer may have been lost with the line, though the place is open; or it is a late one about another place. */
  private onDone({ op_type, hero_id, slot }: m_hero_soul2_op_toc): void {
    const { soul } = this;
    const isAnswer = op_type === EHeroSoulOptionType.unlock && hero_id === soul.myHeroId && slot === soul.slotIndex;
    if (isAnswer || HeroSoulDataCenter.instance.renewed(soul).isUnlock) this.close();
  }
}

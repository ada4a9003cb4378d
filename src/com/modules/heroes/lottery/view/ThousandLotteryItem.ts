/*
 * Shows one slot of ten draws and asks the server to draw it or to keep it. UpdateItem stores the
 * slot and the level flag, which the tap handlers read later, so it has to run before the first
 * tap. The status of the slot decides what the button says and which request it sends. The list of
 * gains supplies both the hero on the card and the result dialog.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ThousandLotteryItemUI } from '#res/lottery/ThousandLotteryItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { showHero } from '../../hero/showHero.ts';
import { LotteryDataCenter } from '../LotteryDataCenter.ts';
import { type DrawResult, LotteryGainVO } from '../LotteryGainVO.ts';
import { type p_lottery_info, SlotWork } from '../lotteryMessages.ts';
import { LotteryGainHeroItem } from './LotteryGainHeroItem.ts';

const Status = { empty: 0, drawn: 1 } as const;

/** A slot of the thousand recruit: ten draws that the player may keep. */
export class ThousandLotteryItem extends ThousandLotteryItemUI {
  private slot!: p_lottery_info;
  private hero!: LotteryGainHeroItem;
  /** Whether the player's level allows him to keep the draws of this round. */
  private isHighEnough!: boolean;

  protected override initUI(): void {
    this.hero = this.heroBox.addChild(new LotteryGainHeroItem());
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, this.onGet);
    this.addOnClick(this, this.btnTips, this.showAll);
    this.addOnClick(this, this.heroBox, () => showHero(this.heroType));
  }

  UpdateItem({ data: slot, parameter: isHighEnough }: UIListItemData<p_lottery_info, boolean>): void {
    this.slot = slot;
    this.isHighEnough = isHighEnough;
    // A status above drawn still shows the hero and the tips button, but onGet does nothing for
    // it.
    const isDrawn = slot.status > Status.empty;
    this.heroBox.visible = this.btnTips.visible = isDrawn;
    this.btnGet.greyFor(this, isDrawn && !isHighEnough);
    if (isDrawn) this.btnGet.label = '可领取';
    else this.btnGet.label = LotteryDataCenter.instance.isStartThousandLottery() ? '待抽取' : '十连抽';
    // Reads the slot through heroType, so the slot must be stored first.
    const hero = ConfigManager.cfg_hero_baseCache.get(this.heroType);
    // Hides the card of the round before.
    this.hero.visible = hero !== undefined;
    if (isDrawn && hero) this.hero.setSimpleInfoByCfg(hero, hero.init_star);
  }

  private get heroType(): number {
    // The first gain stands for all ten. A slot without gains gives 0.
    return this.slot.gains[0]?.val ?? 0;
  }

  private onGet(): void {
    const { status, pos } = this.slot;
    const { instance: tavern } = LotteryDataCenter;
    if (status === Status.empty) tavern.m_option_lottery_start_tos(SlotWork.Draw, pos);
    if (status !== Status.drawn) return;
    // Uses the position taken at the tap, so the request stays with that slot even if UpdateItem
    // gives this item another one while the dialog is open.
    const keep = () => tavern.m_option_lottery_start_tos(SlotWork.Keep, pos);
    const text = '每轮只能领取一个十连抽，领取后本轮其余的十连抽将作废，是否确定领取？';
    const about = () => tavern.thousand_lottery_round;
    if (this.isHighEnough) TipsUtil.showDialog(this, text, '提示', keep, { about });
    // The server refuses this, and tells which level it takes.
    else keep();
  }

  private showAll(): void {
    const gains = LotteryGainVO.listOf(this.slot.gains);
    const result: DrawResult = { lottery_type: LotteryDataCenter.TYPE_THOUSAND_LOTTERY, gains, times_type: 10 };
    this.dispatchEvent(ModuleCommand.OPEN_THOUSAND_LOTTERY_HERO_INFO_DIALOG, result);
  }
}

/*
 * Shows a boss with his banner and the state of his time window, and opens the fight when tapped
 * within it. UpdateItem starts a timer that renews the state each second, and Clean stops it. The
 * tap and the display both take the window from the same getter and compare it with the server's
 * time.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { HeroActPassListItemUI } from '#res/heroAct/HeroActPassListItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';

/** A boss with the days on which he can be fought. */
export class HeroActPassListItem extends HeroActPassListItemUI {
  private boss!: ConfigManager.cfg_hero_act_hero;

  protected override addClick(): void {
    this.addOnClick(this, this, this.onTap);
  }

  UpdateItem({ data: boss }: UIListItemData<ConfigManager.cfg_hero_act_hero>): void {
    this.boss = boss;
    this.imgBanner.skin = UrlConfig.getResUIUrl('hero_act', `${boss.banner}.png`);
    // The loop calls showTime once per 1000 ms, and the direct call after it fills the row without
    // waiting for the first tick.
    this.timer.loop(1000, this, this.showTime);
    this.showTime();
  }

  private onTap(): void {
    // The start belongs to the window and the end doesn't: with start 100 and end 200, a tap at
    // 100 or 199 opens the fight, and one at 200 says that it is over.
    const { start, end } = this.times;
    const now = roleState.serverTimeSeconds;
    if (now < start) TipsUtil.showTips('挑战未开启！');
    else if (now >= end) TipsUtil.showTips('已结束！');
    else {
      this.dispatchEvent(ModuleCommand.OPEN_HERO_ACT_PASS_DIALOG, { cfg: this.boss });
      this.dispatchEvent(ModuleCommand.CLOSE_HERO_ACT_PASS_LIST_DIALOG);
    }
  }

  private get times() {
    return HeroActDataCenter.instance.heroActPassVO.windowOf(this.boss);
  }

  private showTime(): void {
    // These bounds must match those in onTap, or the row would look open while a tap refuses.
    const { start, end } = this.times;
    const now = roleState.serverTimeSeconds;
    const isOpen = start <= now && now < end;
    if (isOpen) this.txtTime.text = `剩余时间：${DateUtil.AutoChooseShowDHMS(end - now)}`;
    else this.txtTime.text = now < start ? `${DateUtil.GetMDHM(start * 1000)} 开启` : '已结束';
    this.imgVeil.visible = !isOpen;
    const { redPoint_fight, redPoint_reward } = HeroActDataCenter.instance.heroActPassVO;
    // The two red point flags belong to the whole activity, not to one boss, so isOpen keeps them
    // off the bosses who can't be fought now.
    this.SetRedPoint(this, isOpen && (redPoint_fight || redPoint_reward), this.width - 40, 6);
    this.SetLight('hero_act', this, isOpen)?.scale(1.9, 2);
  }

  Clean(): void {
    // The timer is cleared by the same pair of caller and method with which UpdateItem started it.
    this.timer.clear(this, this.showTime);
  }
}

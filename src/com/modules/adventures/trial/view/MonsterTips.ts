import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { StringUtil } from '#core/util/StringUtil';
import { EventType } from '#engine/core/EventType';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { monsterTipsUI } from '#res/base/monsterTipsUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';

const turnMs = 3000;
/** The hint is shown for so many turns, and hidden for one: long enough to read it and tap on its link. */
const turnsShown = 3;
const foldMs = 200;
const springMs = 1000;
/** The space around the words, including the bubble's tail. */
const edge = 42;

/** A hint in a bubble beside a boss, which shows and hides by turns. */
export class MonsterTips extends monsterTipsUI {
  private heroType!: number;
  private turns!: number;

  protected override initData(): void {
    this.heroType = 0;
    this.turns = 0;
  }

  protected override initUI(): void {
    this.anchor(0, 1);
    UIHTMLDiv.SetUIHTMLDiv(this.content, 18, '#5f4242', 10);
    this.content.on(EventType.LINK, this, () =>
      this.dispatchEvent(ModuleCommand.OPEN_TRIAL_SKILL_DIALOG, this.heroType),
    );
    this.timer.loop(turnMs, this, this.turn);
  }

  UpdateInfo(tipId: number, heroType: number): void {
    this.heroType = heroType;
    const row = ConfigManager.cfg_monster_tipsCache.get(tipId);
    if (!row) return;
    this.content.innerHTML = StringUtil.Format(row.desc, HtmlUtil.link(row.sysName));
    this.height = Math.max(this.height, this.content.contextHeight + edge);
  }

  /** Puts the bubble on the left side of the boss. */
  ChangeLeft(): void {
    this.anchor(1, 1);
    this.bg.anchorX = 0.5;
    this.bg.scaleX = -1;
  }

  private turn(): void {
    this.turns = (this.turns + 1) % (turnsShown + 1);
    if (this.turns === turnsShown) Tween.to(this, { scaleX: 0, scaleY: 0 }, foldMs);
    else if (this.turns === 0) Tween.to(this, { scaleX: 1, scaleY: 1 }, springMs, { ease: ease.elasticOut });
  }
}

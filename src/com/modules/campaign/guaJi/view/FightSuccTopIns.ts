import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { FightSuccTopInsUI } from '#res/fightsucc/FightSuccTopInsUI';
import { emphasize } from '#ui/controls/emphasize';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { blinkCloseHint } from '#ui/dialogs/blinkCloseHint';
import { darkenBelow } from '#ui/dialogs/darkenBelow';
import { leaveInPeace } from '#ui/dialogs/leaveInPeace';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { GameUtil } from '#ui/GameUtil';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { narrowVictory } from '../../fight/course.ts';
import { playedCourse } from '../../fight/playedCourse.ts';
import type { VictoryScreen } from '../../fight/resultButtons.ts';
import { bestFighterOf } from '../../fight/statistics.ts';

/** The height of the best hero, between the title and the rewards. */
const heroRoom = 160;

/** The band behind victories, with the hero who has done the most damage. When it closes, the next pop-up comes. */
export class FightSuccTopIns extends FightSuccTopInsUI {
  protected override initUI(): void {
    this.mouseThrough = true;
    leaveInPeace(this);
    this.bg1.skin = UrlConfig.getResCommon('reward_bg2.png');
    this.boxMvpHero.visible = false;
    blinkCloseHint(this.clickTipsIcon);
    GameSoundManager.instance.musicIdPlay(MusicUtil.FIGHT_SUCC);
  }

  protected override onDisplay(): void {
    super.onDisplay();
    darkenBelow(this);
  }

  /** Shows the best fighter of the last fight of a mode, and whether it was close. Divine weapons don't count. */
  setMvpHeroInfo(matchType: number): void {
    const best = bestFighterOf(matchType);
    const hero = ConfigManager.cfg_hero_baseCache.get(best?.heroType ?? 0);
    if (!best || !hero) {
      this.closeUp();
      return;
    }
    const portrait = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, this.boxMvpHeroSk);
    GameUtil.getHeroSkinByTypeId2(hero.type_id, portrait);
    this.lbMvpHeroName.text = hero.name;
    this.lbHurt.text = `伤害 ${StringUtil.numberToString(best.hurt, 2)}（${Math.floor(best.share * 100)}%）`;
    const course = playedCourse(matchType);
    this.lbNarrow.text = course ? narrowVictory(course) : '';
    // Whoever has skipped such a fight wants to see it after all.
    if (this.lbNarrow.text) emphasize((this.parent as VictoryScreen).huifang, true);
    this.boxMvpHero.visible = true;
  }

  /** Without a best fighter, everything below his place moves up. */
  private closeUp(): void {
    const dialog = this.parent as BaseDialog;
    for (const part of dialog.children) if (part !== this) part.y -= heroRoom;
    this.height -= heroRoom;
    dialog.fitHeight(dialog.height - heroRoom);
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    super.destroy(destroyChild);
    PopUpWindows.forgetStale();
    PopUpWindows.clearPopUpWindows();
  }
}

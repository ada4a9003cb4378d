/*
 * Draws one pass on the map and decides where a tap on it leads. Both rest on the data center's
 * distance to the pass: below 0 it is cleared, at 0 it is the one to fight now, above 0 it is
 * still to come. A tap on the current pass also tests the saved line-up, and leads either to the
 * fight dialog or, after a question, to the line-up.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GameConst } from '#core/constants/GameConst';
import { placeCount } from '#core/constants/lineUpPlaces';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { ChaosRoleItemUI } from '#res/chaos/ChaosRoleItemUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ChaosDataCenter } from '../ChaosDataCenter.ts';

const { MATCH_TYPE_CHAOS_FB: matchType } = GameConst;

/** A pass: cleared, the next one, or still to come. */
export class ChaosRoleItem extends ChaosRoleItemUI {
  private row!: ConfigManager.cfg_chaos_base;
  private monster!: T8AnimationGrp;

  protected override initUI(): void {
    this.monster = GameUtil.createT8AnimationGrpEmpty(this.effectBox);
    this.monster.name = 'monster';
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.enter);
  }

  setData(row: ConfigManager.cfg_chaos_base): void {
    this.row = row;
    const distance = ChaosDataCenter.instance.distanceTo(row);
    // Pass 5 of chapter 2 reads "2-5".
    this.powerTxt.text = `${row.chapter}-${row.pass}`;
    this.statepic.visible = distance < 0;
    this.monster.gray = distance > 0;
    // The skin of the pass is only the id of a monster; the model comes from that monster's own
    // row.
    const skin = ConfigManager.cfg_monsterCache.get(Number(row.skin))?.skin ?? '';
    GameUtil.getSkinByTypeId(Number(skin), this.monster, ESkeletonType.MODEL_ACTION);
    if (distance === 0) this.ShowEffect('trial_jian', this, true, this.width / 2, 0);
  }

  private enter(): void {
    const { instance: chaos } = ChaosDataCenter;
    // Asked for anew at each tap, as the player may have moved on since setData.
    const distance = chaos.distanceTo(this.row);
    if (distance < 0) TipsUtil.showTips('已通关');
    else if (distance > 0) {
      // With chapter 2 as the current one, a pass of chapter 3 is reported as not open yet, while
      // a later pass of chapter 2 asks for the one before it. The copy info must have arrived by
      // now.
      TipsUtil.showTips(this.row.chapter > chaos.chaosCopyInfo!.cur_chapter ? '未开启' : '请先通关上一关卡');
    } else if (isLinedUp()) {
      const { row } = this;
      this.dispatchEvent(ModuleCommand.CLOSE_CHAOS_DIALOG);
      this.dispatchEvent(ModuleCommand.OPEN_CHAOS_FIGHT_DIALOG, row);
    } else {
      TipsUtil.showDialog(ChaosDataCenter, '当前阵容不满足条件，是否前往布阵?', '提示', () => {
        this.dispatchEvent(ModuleCommand.CLOSE_CHAOS_DIALOG);
        TipsUtil.openHeroLineUpDialog(matchType);
      });
    }
  }
}

/** Whether the line-up is complete and keeps the rule. */
function isLinedUp(): boolean {
  const { instance: heroes } = HeroDataCenter;
  // Ids for which no hero is found drop out before the count, so a single one makes the line-up
  // incomplete. All places must be filled here, even if the pass itself lets fewer heroes fight.
  const lineUp = heroes.getLineUpListByType(matchType).filter((heroId) => heroes.getHero(heroId));
  return lineUp.length === placeCount && ChaosDataCenter.instance.checkListIsRule(lineUp);
}

/*
 * Draws one pass of the training and decides what a click on it does. A row handed to `setData` is
 * compared with `nowPass` of TrainingDataCenter, and the result sets flag, arrow and figure. The
 * click compares again, using the pass kept from that row, and leads to a hint, to the fight, or
 * to the team screen while a team still lacks heroes.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { TrainingItemUI } from '#res/training/TrainingItemUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TrainingDataCenter, type TrainingPass } from '../TrainingDataCenter.ts';

const { MATCH_TYPE_TRAINING: matchType } = GameConst;

/** Whether both teams are complete. */
function areTeamsFull(): boolean {
  const heroes = HeroDataCenter.instance;
  const teams = [0, 1].map((index) => heroes.getCompleteTeamByIndex(matchType, index) ?? []);
  // Only ids above 0 count: with a maximum of 3, [12, 0, 7] has 2 heroes and isn't full. A missing
  // team counts as an empty one.
  return teams.every((team) => team.filter((id) => id > 0).length === heroes.getCompleteTeamMaxNum(matchType));
}

/** A pass: cleared, the next one, or still to come. */
export class TrainingItem extends TrainingItemUI {
  private pass!: number;
  private figure!: T8AnimationGrp;

  protected override initData(): void {
    this.pass = 0;
  }

  protected override initUI(): void {
    this.figure = GameUtil.createT8AnimationGrpEmpty(this.effectBox);
    this.ShowEffect('training_flag', this.flag, true);
    this.ShowEffect('trial_jian', this.arrow, true);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.enter);
  }

  /** Shows a pass, or hides the place: the last group may have fewer than five. */
  setData(row: TrainingPass | undefined): void {
    this.visible = row !== undefined;
    if (!row) return;
    this.pass = row.pass;
    const { nowPass } = TrainingDataCenter.instance;
    // With `nowPass` 7, pass 6 shows the flag and no figure, pass 7 the arrow and a figure in
    // colour, pass 8 a grey figure.
    const isCleared = row.pass < nowPass;
    this.powerTxt.text = `第${row.pass}关`;
    this.effectBox.visible = !isCleared;
    this.flag.visible = isCleared;
    this.arrow.visible = row.pass === nowPass;
    this.figure.gray = row.pass > nowPass;
    const monster = ConfigManager.cfg_monsterCache.get(row.icon);
    GameUtil.getSkinByTypeId(Number(monster?.skin ?? 0), this.figure, ESkeletonType.MODEL_ACTION);
  }

  private enter(): void {
    // Read at the click, not kept from `setData`, so that progress made since the drawing counts.
    const { nowPass } = TrainingDataCenter.instance;
    if (this.pass > nowPass) TipsUtil.showTips('请先通关上一关卡');
    else if (this.pass < nowPass) TipsUtil.showTips('已通关');
    else if (areTeamsFull()) this.dispatchEvent(ModuleCommand.OPEN_TRAINING_FIGHT_DIALOG);
    else this.dispatchEvent(ModuleCommand.OPEN_TRAINING_TEAM_DIALOG, matchType);
  }
}

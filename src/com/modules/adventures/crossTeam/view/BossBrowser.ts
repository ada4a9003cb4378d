/*
 * Steps through the list of all bosses with two arrow buttons, drawing the name and the figure
 * itself and leaving the rest to its owner's callback. Taps and the owner both go through `show`,
 * which keeps `position` within the list.
 */
import { ESkeletonType } from '#core/constants/ESkeletonType';
import type { Box } from '#engine/ui/Box';
import type { Button } from '#engine/ui/Button';
import type { Label } from '#engine/ui/Label';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import type { BaseView } from '#ui/dialogs/BaseView';
import { GameUtil } from '#ui/GameUtil';
import { CrossTeamDataCenter, type TeamBoss } from '../CrossTeamDataCenter.ts';

/** The parts that the piece `BossStage` puts into a scene. */
interface StagedView extends BaseView {
  readonly btnLeft: Button;
  readonly btnRight: Button;
  readonly modelBox: Box;
  readonly nameTxt: Label;
}

/** Leafs through all bosses, one at a time. */
export class BossBrowser {
  readonly bosses = CrossTeamDataCenter.allBosses;
  position = 0;
  private readonly view: StagedView;
  private readonly figure: T8AnimationGrp;
  private readonly onShown: (boss: TeamBoss) => void;

  /**
   * Shows no boss yet: the owners' callbacks read the field that holds this browser, and that is
   * assigned only after the constructor returns.
   */
  constructor(view: StagedView, onShown: (boss: TeamBoss) => void) {
    this.view = view;
    this.onShown = onShown;
    this.figure = GameUtil.createT8AnimationGrpEmpty(view.modelBox, 0, 0, 1.5);
    view.addOnClick(this, view.btnLeft, () => this.show(this.position - 1));
    view.addOnClick(this, view.btnRight, () => this.show(this.position + 1));
  }

  show(position = this.position): void {
    const boss = this.bosses[position];
    // A tap on the left arrow at position 0 asks for -1, finds no boss and leaves everything as it
    // is.
    if (!boss) return;
    // Has to be set before `onShown`, whose receiver may read it.
    this.position = position;
    this.view.btnLeft.gray = position === 0;
    this.view.btnRight.gray = position === this.bosses.length - 1;
    this.view.nameTxt.text = boss.name;
    GameUtil.getHeroSkinByTypeId2(Number(boss.boss_icon), this.figure, ESkeletonType.MODEL_ACTION);
    this.onShown(boss);
  }

  set isGray(value: boolean) {
    this.figure.gray = value;
  }
}

/*
 * Puts the victory condition of a trial tower fight on the fight screen. The constructor derives
 * the text from the fight's record and fills the small label, but leaves it hidden; `start` then
 * reveals it, at once or after a large view has shrunk away. In other kinds of fight the text is
 * empty and `start` does nothing.
 */
import type { m_fight_start_toc } from '#battle/recordMessages';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { GameValues } from '#core/GameValues';
import { Tween } from '#engine/core/Tween';
import { FightConditionViewUI } from '#res/fight/FightConditionViewUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import type { FightScreen } from './FightScreen.ts';

const Difficulty = { Normal: 2, Hard: 3 } as const;

/** What has to be done to win in the trial tower. A new fight shows it large before it takes its place on the screen. */
export class VictoryCondition {
  private readonly screen: FightScreen;
  private readonly text: string;
  private isAnnounced: boolean;

  constructor(screen: FightScreen, isNewFight: boolean) {
    this.screen = screen;
    this.text = conditionOf(screen.record);
    // A fight that isn't new counts as announced, so `start` goes straight to the small label.
    this.isAnnounced = !isNewFight;
    const { imgTips, txtCondition } = screen;
    UIHTMLDiv.SetUIHTMLDiv(txtCondition, 22, '#ffead4', 4, 'center');
    txtCondition.innerHTML = this.text;
    imgTips.visible = false;
  }

  start(): void {
    if (!this.text) return;
    const { screen } = this;
    const showSmall = () => {
      screen.imgTips.visible = true;
    };
    if (this.isAnnounced) showSmall();
    else screen.addChild(new FightConditionView(this.text, showSmall));
    // Set before the animation ends, so a second `start` doesn't add another large view.
    this.isAnnounced = true;
  }
}

/** The condition in the middle of the screen, before it shrinks to its place at the top. */
class FightConditionView extends FightConditionViewUI {
  constructor(text: string, onEnd: () => void) {
    super();
    UIHTMLDiv.SetUIHTMLDiv(this.txtCondition, 22, '#ffead4', 4, 'center');
    this.txtCondition.innerHTML = text;
    this.anchor(0.5);
    this.pos(360, 550);
    const onComplete = () => {
      // The large view goes first, and only then does `onEnd` show the small label, so the two
      // never overlap.
      this.destroy();
      onEnd();
    };
    Tween.to(this, { y: 134, scaleX: 0.01, scaleY: 0.01 }, 300, { delay: 500, onComplete });
  }
}

/**
 * An empty result means that there is nothing to show: another match type, or a tower level
 * without a row.
 */
function conditionOf({ match_type, target_id, target_args }: m_fight_start_toc): string {
  if (match_type !== GameConst.MATCH_TYPE_CLIMB_TOWER) return '';
  const row = ConfigManager.cfg_climb_towerCache.get(target_id);
  if (!row) return '';
  const [difficulty] = target_args;
  if (difficulty === Difficulty.Normal) return GameValues.getvictoryMacroDesc(row.normal_victory_condition);
  if (difficulty === Difficulty.Hard) return GameValues.getvictoryMacroDesc(row.hard_victory_condition);
  // Any difficulty other than 2 or 3, also a missing one, gets the simple condition.
  return GameValues.getvictoryMacroDesc(row.simple_victory_condition);
}

/*
 * Fills one entry of the list of difficulties and leads from its button into the fight. The
 * entry's own data is just the power; the pass and the state of the formation come from the
 * parameter that the entries share. UpdateItem stores what the later tap needs. The tap then ends
 * in a request for a fight that isn't played, in an alert, or in the check of the line-up before a
 * played fight.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { ColorUtil } from '#core/util/ColorUtil';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { textColor, textStyles } from '#core/util/palette';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { CheckLineUpInitialHero } from '#modules/heroes/lineUp/readiness';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TrialDifficalItemUI } from '#res/trial/TrialDifficalItemUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { startTrialFight } from '../startTrialFight.ts';
import { TrialDataCenter } from '../TrialDataCenter.ts';
import { offeredRaise, showRaise } from '../trialPrivilege.ts';

const { MATCH_TYPE_CLIMB_TOWER } = GameConst;
const quiet = textStyles.note.color;
/** From this pass on, the player is asked to line up all heroes before he fights. */
const fullLineUp = { from: 7, heroes: 6 };

/**
 * What the list passes as its parameter, the same for all its entries.
 */
interface Shared {
  data: ConfigManager.cfg_climb_tower;
  /** The enemy's formation has no hold on the player's heroes, or no longer. */
  isMeet: boolean;
}

/** One difficulty of a pass: what it asks for, what it brings, and the way into the fight. */
export class TrialDifficultItem extends TrialDifficalItemUI {
  private data!: ConfigManager.cfg_climb_tower;
  private isMeet!: boolean;
  /**
   * One more than the index in the list, as pictures, conditions and fights count difficulties
   * from 1 while the arrays of column names count from 0.
   */
  private currentDifficult!: number;

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.txtCondition, 20, ColorUtil.FONT_WHITE2, 4, 'center');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, this.fight);
  }

  UpdateItem({ index, data: power, parameter }: UIListItemData<number, Shared>): void {
    const { data: row, isMeet } = parameter;
    this.data = row;
    this.isMeet = isMeet;
    this.currentDifficult = index + 1;
    this.bg.skin = `trial/dif_${this.currentDifficult}.png`;
    this.nameIcon.skin = `trial/dif_name_${this.currentDifficult}.png`;
    const floor = ConfigManager.cfg_climb_tower_floorCache.get(row.floor);
    // The stars stand in the floor's row, in a column named by the difficulty. A missing row shows
    // 0.
    this.getTxt.text = `可得：${floor?.[TrialDataCenter.difficultStarArr[index]] ?? 0}`;
    this.powerTxt.text = `战力： ${MoneyTransformUtil.MoneyFormat(power)} `;
    const condition = TrialDataCenter.instance.getCondition(this.currentDifficult, row);
    this.txtCondition.innerHTML = GameValues.getvictoryMacroDesc(condition);
    this.showRewards(GoodsVO.parseRewards(row, TrialDataCenter.difficultRewardArr[index]));
  }

  /**
   * The first two rewards get cells of their own, hidden when there is no reward for them;
   * showThird decides on the line below.
   */
  private showRewards(rewards: readonly GoodsVO[]): void {
    for (const [index, cell] of [this.reward1, this.reward2].entries()) {
      const vo = rewards[index];
      cell.visible = vo !== undefined;
      if (vo) cell.SetGoodsVoData(vo);
    }
    this.showThird(rewards);
  }

  /** The line below: a reward with what the permanent privilege adds, or would add. Without one, the third reward. */
  private showThird(rewards: readonly GoodsVO[]): void {
    const raised = offeredRaise(rewards);
    // A raised reward takes precedence, so the third reward isn't shown beside it.
    const goods = raised?.goods ?? rewards[2];
    this.privilegeBox.visible = goods !== undefined;
    this.jiantou.visible = this.privilegetxt.visible = raised !== null;
    if (!goods) return;
    this.rewardImg3.skin = goods.skin;
    // The raised amount shows even while the privilege is inactive, as an offer; the grey colour
    // and the added words tell the difference.
    this.rewardImgTxt3.text = String(raised?.privilege.raised(goods.num) ?? goods.num);
    this.rewardImgTxt3.color = quiet;
    if (!raised) return;
    const { isActivate } = raised.privilege;
    showRaise(this.jiantou, this.rewardImg3, raised);
    this.privilegetxt.text = isActivate ? '特权提升' : '特权提升(未激活)';
    this.rewardImgTxt3.color = this.privilegetxt.color = isActivate ? textColor.good : quiet;
  }

  // ---- into the fight ----

  private fight(): void {
    const { data: row, currentDifficult } = this;
    // The tap ends here when heroes are missing, with the difficulties still open behind the
    // question.
    if (!row || this.needsHeroes()) return;
    if (TrialDataCenter.instance.isPassFight) {
      // Lets the boss on the floor strike, since this fight has no scene of its own to watch.
      this.dispatchEvent(ModuleCommand.UPDATE_TRIAL_BOSS_SHOW, row.monster_id);
      const fight = { match_type: MATCH_TYPE_CLIMB_TOWER, target_id: row.pass, target_arg: currentDifficult };
      this.dispatchEvent(ModuleCommand.REQUEST_START_FIGHT_PASS, fight);
    } else if (!this.isMeet && !AlertDialog.alertDialogKey[String(ModuleCommand.OPEN_TRIAL_ALERT_DIALOG)]) {
      // The alert gets the pass and the difficulty, so that it knows which fight it is about. It
      // is skipped once its key is set in alertDialogKey.
      this.dispatchEvent(ModuleCommand.OPEN_TRIAL_ALERT_DIALOG, { cfg: row, index: currentDifficult });
      // Leaves before the closing below, so the choice of difficulty stays open under the alert.
      return;
    } else {
      // The fight is handed over as a callback, so it is up to the check when it starts. The
      // dialog closes right after this call, without waiting for the callback.
      CheckLineUpInitialHero(MATCH_TYPE_CLIMB_TOWER, () => startTrialFight(row, currentDifficult));
    }
    this.dispatchEvent(ModuleCommand.CLOSE_TRIAL_DIFFICULT_DIALOG);
  }

  /**
   * Returns true if the fight must wait, after asking whether to go to the line-up.
   */
  private needsHeroes(): boolean {
    // The measure is cur_pass, not the pass about to be fought: with 5 heroes the question comes
    // at cur_pass 7, but not at 6.
    const isHard = (TrialDataCenter.instance.info?.cur_pass ?? 0) >= fullLineUp.from;
    const heroes = HeroDataCenter.instance.getLineUpListNumByType(MATCH_TYPE_CLIMB_TOWER);
    if (!isHard || heroes >= fullLineUp.heroes) return false;
    const lineUp = () => TipsUtil.openHeroLineUpDialog(MATCH_TYPE_CLIMB_TOWER);
    TipsUtil.showDialog(null, '当前阵容不满足6人，是否前往布阵？', '提示', lineUp);
    return true;
  }
}

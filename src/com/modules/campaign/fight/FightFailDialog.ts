import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { Dialog } from '#engine/ui/Dialog';
import { isLeading, type ObtainPath } from '#modules/gear/itemTips/obtainPaths';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { DataCenter } from '#modules/start/login/DataCenter';
import { FightFailUI } from '#res/fightfail/FightFailUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';
import { bestOfDefeat, courseOfDefeat, heroesLeftOut } from './defeat.ts';
import {
  addResultButtons,
  canReview,
  endEarlier,
  leadsOn,
  leaveFight,
  reviewed,
  showResultButtons,
} from './resultButtons.ts';
import { FightFailItem } from './view/FightFailItem.ts';

const { MATCH_TYPE_TM_BOSS_TEAM, MATCH_TYPE_TM_MULTI_BOSS_TEAM, MATCH_TYPE_CS_RANDOM_PVP, MATCH_TYPE_MAZE } = GameConst;
const withoutStatistics: readonly number[] = [MATCH_TYPE_TM_BOSS_TEAM, MATCH_TYPE_TM_MULTI_BOSS_TEAM];

const oneRow = 4;
/** What is told of the fight stands above the ways to become stronger. */
const mostLines = 3;

/** A defeat: how near the player was to a victory, and ways to become stronger. */
export class FightFailDialog extends FightFailUI {
  private type = 0;

  protected override initData(): void {
    this.resName = [UrlConfig.FIGHT_RES, UrlConfig.FIGHT_FAIL_RES];
  }

  protected override initUI(): void {
    this.isTopDialog = this.mouseThrough = true;
    const ways = UIList.SetUIList(this, this.showBox, FightFailItem, this.follow, false);
    ways.SetSpace(20, 30);
    ways.isBoxCenter = true;
    const advice = waysToGrow();
    ways.array = advice;
    if (advice.length <= oneRow) endEarlier(this, this.topIns, this.showBox.height / 2);
  }

  protected override addClick(): void {
    addResultButtons(this, () => this.type);
  }

  override onOpen(matchType: number): void {
    this.type = matchType;
    const lines = [...heroesLeftOut(matchType), ...this.conditions, ...courseOfDefeat(matchType)];
    if (lines.length < mostLines) lines.push(...bestOfDefeat(matchType));
    this.txtCondition.innerHTML = lines.join('<br>');
    showResultButtons(this, matchType, canReview(matchType), withoutStatistics);
    if (matchType === MATCH_TYPE_MAZE) this.dispatchEvent(ModuleCommand.MAZE_SAVE_FIGHT);
  }

  /** What had to be done to win, in modes with conditions of their own. */
  protected get conditions(): readonly string[] {
    return [];
  }

  private follow({ data: way }: UIListItemData<ObtainPath>): void {
    // Closing brings back the screen of the mode, above which the chosen screen then opens.
    this.close();
    if (!isLeading(way)) return;
    GuaJiDataCenter.instance.OPEN_FAIL_PANEL = way.link;
    SystemAccess.gotoSystemPanelByHuoqutujing(way, null, { lostFight: this.type }, '活动尚未开启');
  }

  protected override onClosed(type?: string): void {
    if (type === reviewed) return;
    GuideMgr.ins.adviseAfterDefeat();
    if (this.type === MATCH_TYPE_CS_RANDOM_PVP) {
      if (leadsOn(type)) this.dispatchEvent(ModuleCommand.OPEN_RANDOM_PVP_SCORE_FIGHT_CHANGE_DIALOG);
      else leaveFight(this.type, type);
    } else if (this.type !== MATCH_TYPE_TM_MULTI_BOSS_TEAM || type !== Dialog.CANCEL) {
      leaveFight(this.type, type);
    }
  }
}

/** The ways to become stronger that the table has for the role's level, without those that are hidden from the player. */
function waysToGrow(): ObtainPath[] {
  const { myLevel } = DataCenter;
  const advice = ConfigManager.cfg_fail_tipsCache.filter((row) => row.min_level <= myLevel && myLevel <= row.max_level);
  const ids = advice.flatMap(({ path }) => numberList(path));
  const ways = ids.flatMap((id) => ConfigManager.cfg_huoqutujing_Cache.get(id) ?? []);
  return ways.filter((way) => !isLeading(way) || SystemAccess.leadsOn(way.link));
}

/*
 * Fetches the squads of two kinds of matches when the player first enters the map, and keeps
 * MatchDataCenter and the open squad screen in step with the server. It also makes
 * LineUpMatchDialog the line-up editor for these match types as soon as the module loads.
 */
import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameUtil } from '#core/GameUtil';
import { lateDialogs } from '#core/lateDialogs';
import { TipsUtil } from '#ui/TipsUtil';
import { lineUpVariants } from '../lineUp/LineUpEditors.ts';
import { SocketCommand } from '../SocketCommand.ts';
import { LineUpMatchDialog } from './dialog/LineUpMatchDialog.ts';
import { MatchDataCenter } from './MatchDataCenter.ts';

/**
 * The dialog's module is brought in by a dynamic import, so this controller doesn't import the
 * class directly.
 */
const { MatchTeamDialog } = lateDialogs(() => import('./dialogs.ts'));

const { MATCH_TYPE_ARENA_MATCH, MATCH_TYPE_TM_BOSS_TEAM } = GameConst;

/** Matches that are fought by squads, and their systems. */
const matches = [
  [MATCH_TYPE_ARENA_MATCH, PanelEventConstants.MATCH],
  [MATCH_TYPE_TM_BOSS_TEAM, PanelEventConstants.CROSS_TEAM],
] as const;

for (const [matchType] of matches) lineUpVariants.set(matchType, LineUpMatchDialog);

/** Keeps the squads of matches, and opens their screen. */
export class MatchController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(MatchTeamDialog, ModuleCommand.OPEN_MATCH_LINEUP_DIALOG);
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, this.askForSquads);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.SQUAD_LINEUP_GET, ({ info }) => {
      // Has to come before load, which reads the squad back from MatchDataCenter. The answer is
      // kept even when no squad screen is open.
      MatchDataCenter.instance.setSquadLineup(info);
      this.openedDialog(MatchTeamDialog)?.load(info.match_type);
    });
    this.addSocketListener(SocketCommand.SQUAD_LINEUP_SET, () => {
      TipsUtil.showTips('保存成功');
      this.dispatchEvent(ModuleCommand.SQUAD_LINEUP_SET_TOC);
    });
  }

  /** Other line-ups ask whether a hero is in one. */
  private askForSquads(): void {
    for (const [matchType, system] of matches) {
      // The system's own id decides, so a match whose system is still closed costs no request, and
      // its squad stays unknown.
      if (GameUtil.isSysOpen(system, 0, false)) MatchDataCenter.instance.m_squad_lineup_get_tos(matchType);
    }
  }
}

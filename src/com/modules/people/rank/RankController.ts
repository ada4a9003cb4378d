/*
 * Takes the server's answers about rankings, stores them in RankDataCenter and passes them on to
 * the screens. Lists go out as an event to whoever listens, the summary of champions goes straight
 * to RankDialog, and a hero opens a screen of its own.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { SocketCommand } from '#modules/SocketCommand';
import { openScreen } from '#ui/dialogs/openScreen';
import type { m_role_best_hero_toc } from '../role/roleMessages.ts';
import { RankDialog } from './dialog/RankDialog.ts';
import { RankListDialog } from './dialog/RankListDialog.ts';
import { RankMoreTabDialog } from './dialog/RankMoreTabDialog.ts';
import { WorldBossRankDialog } from './dialog/WorldBossRankDialog.ts';
import { RankDataCenter } from './RankDataCenter.ts';
import type { m_ranking_list_toc, m_ranking_simple_toc } from './rankMessages.ts';

/** Keeps the ranking lists that come, and opens their dialogs. */
export class RankController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(RankDialog, command.OPEN_RANK_DIALOG);
    this.registerDialog(RankListDialog, command.OPEN_RANK_LIST_DIALOG);
    this.registerDialog(WorldBossRankDialog, command.OPEN_WORLD_BOSS_LIST_DIALOG);
    this.registerDialog(RankMoreTabDialog, command.OPEN_RANK_MORE_TAB_DIALOG, {
      closeEvent: command.COLSE_RANK_MORE_TAB_DIALOG,
    });
    this.addEventListener(command.ASK_FOR_STATE, this, () => RankDataCenter.instance.m_ranking_simple_tos());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.RANKING_LIST, this.onList);
    this.addSocketListener(SocketCommand.RANKING_SIMPLE, this.onChampions);
    // The answer itself isn't read. Asking for the summary again brings the new worship marks, and
    // onChampions then renews the red points and the open dialog.
    this.addSocketListener(SocketCommand.RANKING_WORSHIP, () => RankDataCenter.instance.m_ranking_simple_tos());
    this.addSocketListener(SocketCommand.ROLE_BEST_HERO, this.onBestHero);
  }

  private onList(answer: m_ranking_list_toc): void {
    const ranks = RankDataCenter.instance;
    const { rank_key: key, ranking_list: rows } = answer;
    // This has to happen before setRankData, which builds the items in the order of the rows. With
    // values 600, 450 and the player's 300, a live value of 500 moves him from place 3 to 2.
    if (RankKeys.isRefreshData(key)) answer.ranking_list = ranks.checkInRank(key, rows);
    // The list is stored before the event goes out, so listeners that look it up by key find the
    // new one.
    this.dispatchEvent(ModuleCommand.UPDATE_RANK_LIST_DIALOG, ranks.setRankData(answer));
  }

  private onChampions({ list }: m_ranking_simple_toc): void {
    RankDataCenter.instance.champions = list;
    // The list is passed in the server's order, since red points are counted by position.
    RankDataCenter.instance.checkRedPoint(list);
    this.openedDialog(RankDialog)?.UpdateList(list);
  }

  private onBestHero({ best_hero }: m_role_best_hero_toc): void {
    openScreen(ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG, best_hero);
  }
}

/*
 * Lets the player page through seasons and switch between server and zone. The lists live in
 * `RandomPvPDataCenter` under first day and scope; `Refresh` shows what is there and, through
 * `bestOf`, asks for what is missing. Paging, the season chooser and the tabs only change `season`
 * or `scope` and then redraw.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { RandomPvPPalaceDialogUI } from '#res/randomPvP/RandomPvPPalaceDialogUI';
import { openAsking } from '#ui/dialogs/questions';
import { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';
import { RandomPvPPalaceItem } from '../view/RandomPvPPalaceItem.ts';

const { OP_TYPE_PALACE, SCOPE_SERVER, SCOPE_ZONE } = RandomPvPDataCenter;

/** The best players of former seasons, on the player's server or in its zone. */
export class RandomPvPPalaceDialog extends RandomPvPPalaceDialogUI {
  /** The number of the shown season; at first the last one that has ended. */
  private season: number = Math.max(1, RandomPvPDataCenter.instance.curSeason - 1);
  private scope: number = SCOPE_SERVER;
  /** The lists that have been asked for, by first day and scope: an empty answer isn't asked for again. */
  private asked: Set<string> = new Set();
  /**
   * Set in `initUI`, so it can't be used before that.
   */
  private ranks!: UIList<RandomPvPPalaceItem>;

  protected override initData(): void {
    this.resName = UrlConfig.RANDOM_PVP_RES;
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.ranks = UIList.SetUIList(this, this.rankBox, RandomPvPPalaceItem);
    this.ranks.SetSpace(0, 8);
    this.ranks.isBoxSpread = true;
    this.emptyUI.UpdateInfo('暂无排行');
    const scopes = UITab.SetUITab(this, this.topIns.p_tab, TabPageWItem, null, this.chooseScope);
    scopes.SetSpace(10);
    // The child ID of a tab is the scope itself, and goes unchanged into the request and the key
    // of the list.
    scopes.array = [UITab.GetItemData(SCOPE_SERVER, '本服'), UITab.GetItemData(SCOPE_ZONE, '战区')];
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ON_CHANGE_RANDOM_PVP_SEASON_SELECT, this, this.showSeason);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnLeft, () => this.showSeason(this.season - 1));
    this.addOnClick(this, this.btnRight, () => this.showSeason(this.season + 1));
    this.addOnClick(this, this.btnSelectSeason, () =>
      this.dispatchEvent(ModuleCommand.OPEN_RANDOM_PVP_SEASON_SELECT_DIALOG, this.season),
    );
  }

  private chooseScope({ childId: scope }: UITabData): void {
    this.scope = scope;
    this.Refresh();
  }

  private showSeason(season: number): void {
    // Numbers outside the known seasons are ignored, so the arrows and the chooser can pass any
    // number without a check of their own.
    if (!firstDayOf(season)) return;
    this.season = season;
    openAsking(this, () => this.Refresh());
  }

  protected override Refresh(): void {
    const { season } = this;
    const firstDay = firstDayOf(season);
    const days = firstDay ? ` ${RandomPvPDataCenter.formatSeasonDate(firstDay)}` : '';
    this.txtSeason.text = `第${season}赛季${days}`;
    // An arrow is disabled when there is no season on its side: at season 1 the left one looks for
    // season 0, which has no first day.
    this.btnLeft.disabled = !firstDayOf(season - 1);
    this.btnRight.disabled = !firstDayOf(season + 1);
    const best = firstDay ? this.bestOf(firstDay) : [];
    // Undefined means that the answer is still awaited, so the notice stays hidden; only an empty
    // list shows it. A season without a first day counts as empty at once.
    this.emptyUI.visible = best?.length === 0;
    this.ranks.array = best ?? [];
  }

  /** The best players of a season. Undefined until the server has answered, who is asked here. */
  private bestOf(firstDay: number) {
    const { instance: duels } = RandomPvPDataCenter;
    const best = duels.getSeasonRank(firstDay, this.scope)?.list;
    const question = `${firstDay}_${this.scope}`;
    if (!best?.length && !this.asked.has(question)) {
      // Noted before sending. Each redraw comes through here, and an empty list would otherwise
      // send the same question every time.
      this.asked.add(question);
      duels.m_random_pvp_op_tos(OP_TYPE_PALACE, this.scope, firstDay);
    }
    return best;
  }
}

/**
 * Season 1 is at index 0, as `updateInfo` sorts the first days in ascending order. Season 0 or one
 * past the end gives undefined, which callers take as "no such season".
 */
const firstDayOf = (season: number) => RandomPvPDataCenter.instance.getInfoVo().season_list[season - 1];

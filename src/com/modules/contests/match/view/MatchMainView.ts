/*
 * Shows the three best players of the last match above a sign-up button. The top list is asked for
 * once while the UI is built, and its answer comes back as an event that refills the rows. Refresh
 * takes everything about the button and the time from MatchDataCenter, and pressing the button
 * leads to a notice or to the squad dialog.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Sprite } from '#engine/display/Sprite';
import { MatchMainViewUI } from '#res/match/MatchMainViewUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { hourOf, MatchDataCenter } from '../MatchDataCenter.ts';
import type { m_arena_match_top_info_toc, p_arena_match_top_info } from '../matchMessages.ts';
import { MatchItem } from './MatchItem.ts';

const places = [0, 1, 2];

/** The champions of the last match, and the way to take part in today's. */
export class MatchMainView extends MatchMainViewUI {
  private champions!: UIList<MatchItem>;
  private light!: Sprite;

  protected override initUI(): void {
    this.champions = UIList.SetUIList(this, this.listItem, MatchItem);
    this.champions.SetSpace(0, 8);
    this.champions.isBoxSpread = true;
    this.showChampions([]);
    this.light = this.ShowEffectCenter('match_btn', this.baoMingBtn, true);
    MatchDataCenter.instance.m_arena_match_top_info_tos();
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ARENA_MATCH_TOP_INFO, this, ({ list }: m_arena_match_top_info_toc) =>
      this.showChampions(list),
    );
  }

  protected override addClick(): void {
    this.addOnClick(this, this.baoMingBtn, this.signUp);
  }

  private showChampions(list: readonly p_arena_match_top_info[]): void {
    // The list gets three entries whatever the server sends: one winner becomes [winner, null,
    // null], and MatchItem draws null as an empty place.
    this.champions.array = places.map((place) => list[place] ?? null);
  }

  protected override Refresh(): void {
    const { info, isNotOpen, cfgMatch, canSignUp } = MatchDataCenter.instance;
    const start = hourOf(cfgMatch?.start_time);
    // While info is not there yet, the player counts as not signed up.
    const isSigned = info?.is_sign === true;
    this.timeTxt.text = isSigned ? `比赛时间：${start}` : `报名时间：00:00 - ${start}`;
    this.baoMingBtn.label = isSigned ? '已报名' : '报 名';
    // Grey covers two cases, already signed up and match no longer ahead; signUp tells them apart
    // again to choose its notice.
    this.baoMingBtn.gray = isSigned || !isNotOpen;
    this.SetRedPoint(this.baoMingBtn, canSignUp);
    this.light.visible = canSignUp;
  }

  /** Opens the squad: the player signs up by saving it. */
  private signUp(): void {
    const { info, isOpenMatch, lateNotice } = MatchDataCenter.instance;
    // Without info nobody can tell whether the player has signed up, so the press does nothing.
    if (!info) return;
    if (info.is_sign) TipsUtil.showTips('您已经报过名！');
    else if (isOpenMatch) TipsUtil.showTips(lateNotice);
    else this.dispatchEvent(ModuleCommand.OPEN_MATCH_LINEUP_DIALOG, GameConst.MATCH_TYPE_ARENA_MATCH);
  }
}

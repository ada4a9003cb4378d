/*
 * Shows the player's count of beaten armies, his rank and the goals. Opening asks the server for
 * fresh figures and meanwhile draws those that `WarDataCenter` already holds. `Refresh` fills both
 * list and texts, and leaves them alone until there are figures.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { WarKillDnemyDialogUI } from '#res/war/WarKillDnemyDialogUI';
import { UIList } from '#ui/lists/UIList';
import { killGoals } from '../killGoals.ts';
import { WarKillDnemyItem } from '../view/WarKillDnemyItem.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

const green = (value: number) => ColorUtil.GetColorHtml(value, ColorUtil.FONT_GREEN_2);

/** What the player gets today for the armies that his teams have beaten. */
export class WarKillDnemyDialog extends WarKillDnemyDialogUI {
  private goals!: UIList<WarKillDnemyItem>;

  protected override initUI(): void {
    this.goals = UIList.SetUIList(this, this.list, WarKillDnemyItem);
    this.goals.keepPlacesBy(({ row }) => row.id);
    this.goals.SetSpace(0, 8);
    this.killRankBtn.visible = !GlobalConfig.is_ios_shenhe;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.killRankBtn, () => this.dispatchEvent(ModuleCommand.OPEN_WAR_KILL_RANK_DIALOG));
    this.addOnClick(this, this.previewBtn, () => this.dispatchEvent(ModuleCommand.OPEN_WAR_KILL_PREVIEW_DIALOG));
  }

  override onOpen(): void {
    WarDataCenter.instance.m_war_kill_info_tos_req();
    this.Refresh();
  }

  protected override Refresh(): void {
    const { killBoxInfo: info } = WarDataCenter.instance;
    if (!info) return;
    const goals = killGoals(info);
    this.goals.array = goals;
    // An `info.id` of 0 falls back to the goal with key 1, while 4 looks for key 4. If no goal has
    // the key, the text stays as it was.
    const current = goals.find(({ row }) => row.key === (info.id || 1));
    if (current) this.goalTxt.text = current.row.name;
    // A rank of 0 means no place yet and is shown in words.
    this.html.innerHTML = `当前城战杀敌数：${green(info.kill_num)}<br/>当前排名：${info.rank > 0 ? green(info.rank) : '未上榜'}`;
  }
}

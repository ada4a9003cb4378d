/*
 * Joins the shared rewards of one war order type from two sources: the pass held by
 * WarMakesDataCenter gives each reward's key and status, and the config table gives its row. The
 * type stored on opening is what Refresh looks up, so it must be set first.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { compareStatus } from '#modules/start/mission/missions';
import { WelfareWarMakesAllDialogUI } from '#res/welfare/WelfareWarMakesAllDialogUI';
import { UIList } from '#ui/lists/UIList';
import { type SharedReward, WelfareWarMakesAllItem } from '../view/WelfareWarMakesAllItem.ts';
import { WarMakesDataCenter } from '../WarMakesDataCenter.ts';

/** The rewards for everybody on the server, for which enough players have to buy a deluxe edition. */
export class WelfareWarMakesAllDialog extends WelfareWarMakesAllDialogUI {
  private type!: number;
  private rewards!: UIList<WelfareWarMakesAllItem>;

  protected override initUI(): void {
    this.rewards = UIList.SetUIList(this, this.rewardBox, WelfareWarMakesAllItem);
    this.rewards.keepPlacesBy(({ row }) => row);
    this.rewards.SetSpace(0, 8);
  }

  override onOpen({ type }: { readonly type: number }): void {
    this.type = type;
    this.Refresh();
  }

  protected override Refresh(): void {
    const pass = WarMakesDataCenter.instance.getPass(this.type);
    // Without a pass, the number and the list stay as they were.
    if (!pass) return;
    this.numTxt.text = `${pass.buy_role_num}`;
    const rewards = pass.global_list.flatMap(({ key, val: status }): SharedReward[] => {
      // Type 1 and key 5 look up "1_5"; an entry without such a row is left out.
      const row = ConfigManager.cfg_fuli_token_globalCache.get(`${this.type}_${key}`);
      return row ? [{ row, status }] : [];
    });
    // The purchase count decides between equal statuses: 100 stands before 500.
    this.rewards.array = rewards.sort(
      (a, b) => compareStatus(a.status, b.status) || a.row.total_buy_times - b.row.total_buy_times,
    );
  }
}

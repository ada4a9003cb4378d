/*
 * Lists the bosses from heroActPassVO with the rules and the time left. The rules are taken from
 * the first boss, as the text is for the activity as a whole.
 */
import { HeroActPassListDialogUI } from '#res/heroAct/HeroActPassListDialogUI';
import { UIList } from '#ui/lists/UIList';
import { countDown } from '../../activity/countDown.ts';
import { fillScreen } from '../fullScreen.ts';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';
import { HeroActPassListItem } from '../view/HeroActPassListItem.ts';
import { rulesHtml } from '../view/rules.ts';

/** All bosses of the activity, each on his days. */
export class HeroActPassListDialog extends HeroActPassListDialogUI {
  private bosses!: UIList<HeroActPassListItem>;

  protected override initData(): void {
    fillScreen(this);
  }

  protected override initUI(): void {
    this.bosses = UIList.SetUIList(this, this.listBox, HeroActPassListItem);
    this.bosses.SetSpace(0, 10);
    this.bosses.isBoxSpread = true;
  }

  protected override Refresh(): void {
    const { bosses, end_time } = HeroActDataCenter.instance.heroActPassVO;
    // Without bosses there is neither a list nor a text of rules to show, so the dialog closes
    // instead of reading from a missing first entry.
    if (!bosses[0]) {
      this.close();
      return;
    }
    this.bosses.array = bosses;
    this.rulesTxt.innerHTML = rulesHtml(bosses[0].simp_desc);
    countDown(this, this.txtTime, end_time, '活动倒计时：');
  }
}

import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankContentView } from '#modules/people/rank/RankContentView';
import type { RankVO } from '#modules/people/rank/RankVO';
import { FamilyRankDataCenter } from '../../familyRankActivity/FamilyRankDataCenter.ts';
import { FamilyCastDataCenter } from '../FamilyCastDataCenter.ts';

/** The members by what they have done for the statue today: a list that only the legion sees. */
export class MemberCastRankView extends RankContentView {
  protected override initUI(): void {
    super.initUI();
    // The usual text speaks of rewards, which this ranking doesn't have.
    this.emptyView.UpdateInfo('主公，当前暂无排名哦！');
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_FAMILY_RANKING_DIALOG, this, this.updateView);
  }

  protected override get known(): RankVO | undefined {
    return FamilyRankDataCenter.instance.getRankVoByID(this.key);
  }

  protected override askFor(key: number): void {
    this.dispatchEvent(ModuleCommand.REQUEST_FAMILY_RANKING_TOS, key);
  }

  protected override showOwnPlace(): void {
    this.indexTxt.text = String(this.known?.self_ranking || '未上榜');
  }

  protected override showOwnValue(): void {
    const { contribute, costNum } = FamilyCastDataCenter.instance;
    super.showOwnValue('今日贡献', `${contribute}（铸造石${costNum}）`);
  }
}

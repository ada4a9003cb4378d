import { RankContentView } from '#modules/people/rank/RankContentView';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { FamilyCastDataCenter } from '../FamilyCastDataCenter.ts';

/** The legions by their statues: the quality comes first, then the progress. */
export class StatueRankView extends RankContentView {
  protected override initUI(): void {
    super.initUI();
    // The usual text speaks of rewards, which this ranking doesn't have.
    this.emptyView.UpdateInfo('主公，当前暂无排名哦！');
    this.myPosNameLab.text = '我的军团排名：';
  }

  /** The server tells the legion's place even if it isn't among the listed ones. */
  protected override showOwnPlace(key: number): void {
    super.showOwnPlace(key, true);
    this.myPosNameLab.text = '我的军团排名：';
    const place = RankDataCenter.instance.getRankVoByID(key, this.serverType)?.self_ranking ?? 0;
    if (place > 0) this.indexTxt.text = String(place);
  }

  protected override showOwnValue(_caption: string, value: string): void {
    const { cast_level, getCastNameByLevel } = FamilyCastDataCenter.instance;
    super.showOwnValue(value && '军团铸像品质', `${getCastNameByLevel(cast_level)}（进度${value}）`);
  }
}

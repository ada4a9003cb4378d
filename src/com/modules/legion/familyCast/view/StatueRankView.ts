import { RankContentView } from '#modules/people/rank/RankContentView';
import { FamilyCastDataCenter } from '../FamilyCastDataCenter.ts';

/** The legions by their statues: the quality comes first, then the progress. */
export class StatueRankView extends RankContentView {
  protected override showOwnPlace(key: number): void {
    super.showOwnPlace(key, true);
    this.myPosNameLab.text = '我的军团排名：';
  }

  protected override showOwnValue(_caption: string, value: string): void {
    const { cast_level, getCastNameByLevel } = FamilyCastDataCenter.instance;
    super.showOwnValue(value && '军团铸像品质', `${getCastNameByLevel(cast_level)}（进度${value}）`);
  }
}

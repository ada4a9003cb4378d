import { RankContentView } from '#modules/people/rank/RankContentView';
import { FamilyRankItem } from './FamilyRankItem.ts';

/** The ranking of the legions, whose rows also tell who may join. */
export class FamilyRankView extends RankContentView {
  protected override get rowType() {
    return FamilyRankItem;
  }
}

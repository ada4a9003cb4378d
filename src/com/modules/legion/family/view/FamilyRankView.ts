import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankContentView } from '#modules/people/rank/RankContentView';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { RankVO } from '#modules/people/rank/RankVO';
import { FamilyRankItem } from './FamilyRankItem.ts';

/** The ranking of the legions, whose rows also tell who may join. */
export class FamilyRankView extends RankContentView {
  protected override get rowType() {
    return FamilyRankItem;
  }

  protected override addEvent(): void {
    super.addEvent();
    this.addEventListener(ModuleCommand.INFO_FAMILY_LIST, this, () => {
      this.updateView(RankDataCenter.instance.getRankVoByID(RankVO.RANK_KEY_FAMILY_POWER) ?? null);
    });
  }
}

/*
 * Shows one fixed entry for what each answer brings and below it a list of gifts for right
 * answers. Both use ExamActRewardsItem, but in two ways: the list fills its entries through
 * UpdateItem, while the entry on top gets just a title and goods. Refresh reads both from
 * ExamActDataCenter.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ExamActRewardsDialogUI } from '#res/examAct/ExamActRewardsDialogUI';
import { UIList } from '#ui/lists/UIList';
import { ExamActDataCenter } from '../ExamActDataCenter.ts';
import { ExamActRewardsItem } from '../view/ExamActRewardsItem.ts';

/** What answers bring, and gifts for many right ones. */
export class ExamActRewardsDialog extends ExamActRewardsDialogUI {
  private each!: ExamActRewardsItem;
  private gifts!: UIList<ExamActRewardsItem>;

  protected override initUI(): void {
    // Never goes through UpdateItem, so it has no key, and its button stays hidden as initUI left
    // it.
    this.each = this.boxTop.addChild(new ExamActRewardsItem());
    this.gifts = UIList.SetUIList(this, this.boxRewards, ExamActRewardsItem);
    this.gifts.SetSpace(0, 10);
    this.gifts.isBoxCenter = true;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ACTIVITY_EXAM_FINISH, this, () => this.close());
  }

  protected override Refresh(): void {
    const { m_activity_exam_list_toc: list, gifts } = ExamActDataCenter.instance;
    // Before a list has come, the entry shows its title without goods.
    this.each.setInfo('每答一题奖励', GoodsVO.GetPItemToVos(list?.rewards ?? []));
    this.gifts.array = gifts;
  }
}

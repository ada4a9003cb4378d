import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { FlyAttrTipsItem } from '#ui/flyText/FlyAttrTipsItem';
import { FlyFontVo } from '#ui/flyText/FlyFontVo';
import { FlyTitleTipsItem } from '#ui/flyText/FlyTitleTipsItem';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';

const delayMs = 300;
/** Members see their contribution elsewhere. */
const contribution = 11;

/** What a reward has brought the whole legion. */
export class FamilyAttrTipsDialog extends FlyAttributeChangeDialog {
  private readonly changes = FamilyDataCenter.instance.attrChanges.filter(
    ({ key, val }) => val !== 0 && key !== contribution,
  );

  override onOpen(): void {
    if (this.changes.length > 0) super.onOpen({ data: new FlyFontVo(), delay: delayMs });
    else this.close();
  }

  protected override createdItem(): void {
    this.AddItem(new FlyTitleTipsItem()).setData(0);
    for (const change of this.changes) this.AddItem(new FlyAttrTipsItem()).setFamilyData(change);
  }

  /** The player's own power stays as it was. */
  protected override showFlyPower(): void {}
}

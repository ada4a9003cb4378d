import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { FlyAttrTipsItem } from '#ui/flyText/FlyAttrTipsItem';
import { FlyFontVo } from '#ui/flyText/FlyFontVo';
import { FlyTitleTipsItem } from '#ui/flyText/FlyTitleTipsItem';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';

const delayMs = 300;
/** The key of contributions, which aren't shown here: members see theirs elsewhere. */
const contribution = 11;

/** Floats by with what a reward has brought the whole legion. */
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

  /** Shows nothing, as the player's own power hasn't changed. */
  protected override showFlyPower(): void {}
}

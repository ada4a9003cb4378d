/*
 * Changes only which hero record and title the inherited preview shows; opening, head, figure,
 * power and page work as in the parent.
 */
import type { p_hero } from '#core/net/sharedRecords';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroInfoMaxLvDialog } from './HeroInfoMaxLvDialog.ts';

/** A type of hero as it begins. */
export class HeroInfoMinLvDialog extends HeroInfoMaxLvDialog {
  protected override readonly title = '初始预览';

  protected override preview(typeId: number): p_hero {
    return HeroDataCenter.instance.getMinLevelHero(typeId);
  }
}

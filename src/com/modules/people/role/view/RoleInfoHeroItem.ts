import type { Box } from '#engine/ui/Box';
import { HeroItem } from '#modules/heroes/hero/HeroItem';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { UIList } from '#ui/lists/UIList';
import type { ItemOf } from '#ui/lists/UIListItemData';

/** The card of a hero on a player's page: nothing on it asks to be done. */
export class RoleInfoHeroItem extends HeroItem {
  protected override initData(): void {
    super.initData();
    this.isShowGetBox = this.isShowRed = false;
  }
}

/** The heroes on a player's page, with room for a whole team. */
export function heroesOfPlayer(
  page: BaseDialog,
  box: Box,
  onTap: (item: ItemOf<RoleInfoHeroItem>) => void,
): UIList<RoleInfoHeroItem> {
  const heroes = UIList.SetUIList(page, box, RoleInfoHeroItem, onTap, false);
  heroes.SetRepeat(3, 2);
  heroes.SetSpace(25, 20);
  heroes.isFillGrid = heroes.isBoxCenter = true;
  return heroes;
}

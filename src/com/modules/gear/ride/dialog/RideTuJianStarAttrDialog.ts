import { ConfigManager } from '#core/config/ConfigManager';
import type { Box } from '#engine/ui/Box';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { CommonAttrBaseItem } from '#modules/items/common/CommonAttrBaseItem';
import { HeroStarBigItem } from '#modules/items/stars/HeroStarBigItem';
import { RideTuJianStarAttrDialogUI } from '#res/ride/RideTuJianStarAttrDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { StarRow } from '../rideEvents.ts';
import { attributesOf } from '../view/steps.ts';

/** What a mount itself has at the star that a row of the book asks for, and at the one before. */
export class RideTuJianStarAttrDialog extends RideTuJianStarAttrDialogUI {
  override onOpen({ ride_id, star }: StarRow): void {
    this.showStar(ride_id, star - 1, [this.currentStarList, this.currentLevelInfo]);
    this.showStar(ride_id, star, [this.nextStarList, this.nextLevelInfo]);
  }

  private showStar(mount: number, star: number, [starBox, box]: readonly [Box, Box]): void {
    const stars = UIList.SetUIList(this, starBox, HeroStarBigItem);
    stars.isBoxCenter = true;
    HeroStarBigItem.setUiStarList(stars, star);
    const attributes = UIList.SetUIList(this, box, CommonAttrBaseItem);
    attributes.SetSpace(0, 16);
    attributes.array = attributesAt(mount, star);
  }
}

/** What a mount has at a star, with what its last level there adds. */
function attributesAt(mount: number, star: number): FightAttrVO[] {
  const levels = attributesOf(ConfigManager.cfg_ride_upgradeByStarCache.get(`${mount}_${star}`)?.at(-1));
  return attributesOf(ConfigManager.getRideStar(mount, star)).map((attribute) => {
    const added = levels.find(({ code }) => code === attribute.code)?.val ?? 0;
    return Object.assign(attribute.clone(), { val: attribute.val + added });
  });
}

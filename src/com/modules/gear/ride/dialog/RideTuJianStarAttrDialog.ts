import { ConfigManager } from '#core/config/ConfigManager';
import type { Box } from '#engine/ui/Box';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { HeroStarBigItem } from '#modules/items/stars/HeroStarBigItem';
import { RideTuJianStarAttrDialogUI } from '#res/ride/RideTuJianStarAttrDialogUI';
import { UIList } from '#ui/UIList';
import type { StarRow } from '../rideEvents.ts';
import { RideStarAttrValueItem } from '../view/RideStarAttrValueItem.ts';
import { attributesOf } from '../view/steps.ts';

/** What a mount itself has at the star that a row of the book asks for, and at the one before. */
export class RideTuJianStarAttrDialog extends RideTuJianStarAttrDialogUI {
  override onOpen({ ride_id, star }: StarRow): void {
    this.showStar(ride_id, star - 1, [this.currentStarList, this.currentLevelInfo]);
    this.showStar(ride_id, star, [this.nextStarList, this.nextLevelInfo], true);
  }

  private showStar(mount: number, star: number, [starBox, box]: readonly [Box, Box], isShowUp = false): void {
    const stars = UIList.SetUIList(this, starBox, HeroStarBigItem);
    stars.isBoxCenter = true;
    HeroStarBigItem.setUiStarList(stars, star);
    const attributes = UIList.SetUIList(this, box, RideStarAttrValueItem);
    attributes.SetRepeat(1, 4);
    attributes.parameter = { isShowUp };
    attributes.array = attributesAt(mount, star);
  }
}

/** Those of the star, each with what the mount's last level there adds. */
function attributesAt(mount: number, star: number): FightAttrVO[] {
  const levels = attributesOf(ConfigManager.cfg_ride_upgradeByStarCache.get(`${mount}_${star}`)?.at(-1));
  return attributesOf(ConfigManager.getRideStar(mount, star)).map((attribute) => {
    const added = levels.find(({ code }) => code === attribute.code)?.val ?? 0;
    return Object.assign(attribute.clone(), { val: attribute.val + added });
  });
}

import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { RideTuJianLevelItemUI } from '#res/ride/RideTuJianLevelItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { Bond } from '../codex.ts';
import { RideDataCenter } from '../RideDataCenter.ts';

/** Two mounts that are raised together, with the level that both need. */
export class RideTuJianLevelItem extends RideTuJianLevelItemUI {
  UpdateItem({ data: { row } }: UIListItemData<Bond>): void {
    const [left = 0, right = 0] = numberList(row.ride_list);
    showMount([this.letfSource, this.leftName, this.leftNeed], left, row.level);
    showMount([this.rightSource, this.rightName, this.rightNeed], right, row.level);
  }
}

function showMount([picture, name, need]: readonly [Image, Label, Label], typeId: number, level: number): void {
  const reached = RideDataCenter.instance.tujian_level_info_list.get(typeId) ?? 0;
  const look = lookAt(typeId, level);
  const isReached = reached >= level;
  picture.skin = look ? `${UrlConfig.RIDE_URL}${look}.png` : '';
  picture.gray = !isReached;
  name.text = ConfigManager.cfg_itemCache.get(typeId)?.name ?? '';
  need.text = `等级 ${Math.min(reached, level)}/${level}`;
  need.color = isReached ? ColorUtil.TOTAL_GREEN : ColorUtil.FONT_RED_ITEM;
}

/** The picture of a mount at a level. If the level needs a star, it is that of the last level without one. */
function lookAt(typeId: number, level: number): string | undefined {
  const row = ConfigManager.getRideUpdate(typeId, 0, level);
  return (row ?? ConfigManager.cfg_ride_upgradeByStarCache.get(`${typeId}_0`)?.at(-1))?.show;
}

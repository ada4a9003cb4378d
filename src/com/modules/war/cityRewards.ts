/*
 * Supplies the map picture and the hourly yield of a city, and writes that yield into a view.
 * Cells and labels are matched by position alone, so the order in which the config gives them
 * decides what stands under which icon.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { type GoodsCell, goodsCells } from '#core/config/cells';
import { UrlConfig } from '#core/UrlConfig';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { GoodsVO } from '../goods/GoodsVO.ts';

const hoursADay = 24;

/** As it stands on the map. */
export const cityPicture = (row: { readonly model: string } | undefined) =>
  row ? `${UrlConfig.BASE_WORLD_MAP_TILED_RES_URL}${row.model}.png` : '';

/** Merit and silver that a type of city gives in an hour. */
export const cityYield = (cityType: number): GoodsCell[] => goodsCells(ConfigManager.getWarCityRewards(cityType) ?? {});

/**
 * Structural, so whatever has these four members can be passed without a common base class.
 */
interface YieldView {
  readonly icon1: Image;
  readonly icon2: Image;
  readonly gongXunTxt: Label;
  readonly silverTxt: Label;
}

export function showCityYield({ icon1, icon2, gongXunTxt, silverTxt }: YieldView, cityType: number): void {
  const parts = [
    [icon1, gongXunTxt],
    [icon2, silverTxt],
  ] as const;
  // There must be no more than two cells, one for each pair in `parts`. With fewer, the remaining
  // icon and label keep what they showed before.
  cityYield(cityType).forEach(({ typeId, num }, index) => {
    const [icon, text] = parts[index]!;
    icon.skin = GoodsVO.GetVoByTypeId(typeId).skin;
    // A yield of 50 reads as 50 an hour and 1200 a day.
    text.text = `${num}/小时（每日${hoursADay * num}）`;
  });
}

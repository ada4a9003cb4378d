import { UrlConfig } from '#core/UrlConfig';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';

/** The first places have medals, and rows of their own colours. */
export const medals = 3;

/** The picture beside a place: a medal, or a disc for the number of any place behind the medals. */
export const medalOf = (place: number) => `${UrlConfig.COMMON_PATH}rank_${Math.min(place, medals + 1)}.png`;

/** The ground of the row that shows a place. */
export const groundOf = (place: number) =>
  place > 0 && place <= medals ? `rank/item_bg${place}.png` : `${UrlConfig.COMMON_PATH}content_bg2.png`;

/** The band of rewards that a place falls into. */
export const bandOf = <Band extends { readonly min_rank: number; readonly max_rank: number }>(
  bands: readonly Band[],
  place: number,
): Band | undefined => bands.find(({ min_rank, max_rank }) => min_rank <= place && place <= max_rank);

interface RankedRow {
  readonly imgBg: Image;
  readonly indexImg: Image;
  readonly indexLabel: Label;
}

/** Shows a place in its row; 0 for players who have none. */
export function showPlace({ imgBg, indexImg, indexLabel }: RankedRow, place: number): void {
  const hasMedal = place > 0 && place <= medals;
  imgBg.skin = groundOf(place);
  indexImg.skin = place > 0 ? medalOf(place) : '';
  indexLabel.text = hasMedal ? '' : String(place || '未上榜');
}

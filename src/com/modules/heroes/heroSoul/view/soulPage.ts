import type { Box } from '#engine/ui/Box';
import type { Button } from '#engine/ui/Button';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import type { CommonXiaoHaoItem } from '#modules/items/goods/CommonXiaoHaoItem';
import { type GoodsPathButtonItem, GoodsPathButtonItemVo } from '#modules/shop/shop/GoodsPathButtonItem';
import type { HeroFightSoulEquipItem } from '../HeroFightSoulEquipItem.ts';
import { HeroSoulDataCenter } from '../HeroSoulDataCenter.ts';
import type { HeroSoulEquipShowVO, HeroSoulEquipVO } from '../HeroSoulEquipVO.ts';

/** A soul, and whether it is the player's to work on. */
export type ShownSoul = readonly [soul: HeroSoulEquipVO, look: HeroSoulEquipShowVO];

/** What the pages have that raise something of a soul. */
interface SoulPage {
  readonly soulItem: HeroFightSoulEquipItem;
  readonly oldTxt: Label;
  readonly newTxt: Label;
  readonly jianTouIcon: Image;
  readonly maxImg: Image;
  readonly expendItem: CommonXiaoHaoItem;
  readonly offerBox: Box;
  readonly offer: GoodsPathButtonItem;
  readonly btn: Button;
}

interface SoulStep {
  readonly value: number;
  readonly unit: '级' | '星';
  readonly isMax: boolean;
  readonly cost: string | undefined;
}

/** The present state of the soul that a page was opened with. */
export const soulOf = ([soul]: ShownSoul): HeroSoulEquipVO => HeroSoulDataCenter.instance.renewed(soul);

/** The soul, the step that comes next and what it takes. Others' souls have no buttons. */
export function showStep(page: SoulPage, shown: ShownSoul, { value, unit, isMax, cost }: SoulStep): void {
  const isOpen = shown[1].isMyHeroAndShowOperateBtn === true && !isMax;
  page.soulItem.setVo(soulOf(shown), { isShowName: true });
  page.oldTxt.text = `${value}${unit}`;
  page.newTxt.text = isMax ? `已满${unit}` : `${value + 1}${unit}`;
  page.jianTouIcon.visible = !isMax;
  page.maxImg.visible = isMax;
  page.btn.visible = page.offerBox.visible = isOpen;
  const isPriced = page.expendItem.setCell(isOpen ? cost : '');
  if (!isPriced) return;
  page.offer.setVo(new GoodsPathButtonItemVo({ itemTypeId: page.expendItem.typeId }));
}

/** Script time of a bag with 2,000 items: its first opening, one that finds it made, and scrolling by a line. */
import { BaseController } from '#core/BaseController';
import * as tables from '#core/config/allTables';
import { fillTable } from '#core/config/table';
import { ItemConst } from '#core/constants/ItemConst';
import { LayerManager } from '#core/LayerManager';
import { p_goods } from '#core/net/sharedRecords';
import { ScrollBar } from '#engine/ui/ScrollBar';
import { MainUIManager } from '#modules/home/mainui/MainUIManager';
import { BagDialog } from '#modules/items/bag/dialog/BagDialog';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { servePictures } from '#test/fakes/fakeContent';
import { useScenes } from '#test/screens/scenes';
import { startStage } from '#test/testStage';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { judge, measure } from './compare.ts';

const openLimitMs = 100;
const lineLimitMs = 4;
const count = 2000;

const kinds = [
  { kind: ItemConst.ITEM_KIND_WEAPON, big_type: ItemConst.TYPE_EQUIP, star: 3, light: 50 },
  { kind: ItemConst.ITEM_KIND_HERO_CHIP, big_type: ItemConst.TYPE_DEBRIS, star: 4, nation: 2 },
  { kind: ItemConst.COST_FIXED_BOX, big_type: ItemConst.TYPE_GIFT },
  { kind: ItemConst.COST_JIAN_LIAN_SHI, big_type: ItemConst.TYPE_ITEM, min_level: 30 },
];
/**
 * Sorts repeat after 9 types, colours after 7 and kinds after 4. These numbers share no factor, so
 * a combination would only come back after 252 types, and no two of the 200 are alike in all
 * three.
 */
const types = Array.from({ length: 200 }, (_, i) => ({
  type_id: i + 1,
  sort: i % 9,
  color: i % 7,
  bag_page_id: 1,
  ...kinds[i % 4],
}));
fillTable(tables.cfg_item, types);
fillTable(tables.cfg_bag_page, [{ bag_page_id: 0, page_name: '全部', show: 1 }]);
// Each type comes ten times, as 2,000 items go round 200 types: items 1, 201 and 401 are all of
// type 1, with strengths 0, 20 and 40.
GoodsManager.SetGoodsList(
  Array.from(
    { length: count },
    (_, i) => new p_goods({ id: i + 1, type_id: 1 + (i % 200), num: 1 + i, strength: i % 60 }),
  ),
  1,
);

const play = startStage();
servePictures();
useScenes();
LayerManager.init();
BaseController.init();
new MainUIManager();
// Nothing has to come from anywhere.
BaseDialog.toLoadRes = (_files, onLoaded) => onLoaded.run();

function open(): BagDialog {
  const bag = new BagDialog();
  bag.open(false, null, false);
  for (let frame = 0; frame < 3; frame++) play.frame();
  return bag;
}

/**
 * Timed by hand and before `measure`, whose warm-up rounds would already have made what later
 * openings find.
 */
const start = performance.now();
open().destroy();
const firstMs = performance.now() - start;
/**
 * Six rounds warm up and 30 count, unless the run is short. Opening, three frames and destroying
 * are all in the figure.
 */
const againMs = measure(() => open().destroy(), 30);

/**
 * This bag stays open, as the scrolling below needs its bar.
 */
const bar = open().goodBox.children.find((child): child is ScrollBar => child instanceof ScrollBar)!;
const lineMs = measure(() => {
  // The remainder takes the bar back to the top instead of past its end: with a `max` of 1,000,
  // 972 is followed by 80. `max` must be above 0, or the value becomes NaN.
  bar.value = (bar.value + 108) % bar.max;
  play.frame();
}, 300);

console.info(
  `a bag of ${count} items opens in ${firstMs.toFixed(0)} ms, later in ${againMs.toFixed(0)} ms (at most ${openLimitMs})`,
);
console.info(`a line scrolled: ${lineMs.toFixed(2)} ms (at most ${lineLimitMs})`);
// The later openings are only reported; the first one and the scrolling decide.
judge(firstMs > openLimitMs || lineMs > lineLimitMs);

/** Script time of a dialog that opens with 30 item cells, of all kinds that there are. */
import { cfg_item } from '#core/config/allTables';
import { fillTable } from '#core/config/table';
import { ItemConst } from '#core/constants/ItemConst';
import { hooks } from '#core/hooks';
import { PoolUtil } from '#core/util/PoolUtil';
import { List } from '#engine/ui/List';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { useScenes } from '#test/screens/scenes';
import { startStage } from '#test/testStage';
import { UIList } from '#ui/lists/UIList';
import { judge, measure } from './compare.ts';

const limitMs = 16;
const count = 30;

const kinds = [
  { kind: ItemConst.ITEM_KIND_WEAPON, big_type: ItemConst.TYPE_EQUIP, star: 3 },
  { kind: ItemConst.ITEM_KIND_HERO_CHIP, big_type: ItemConst.TYPE_DEBRIS, star: 4 },
  { kind: ItemConst.COST_FIXED_BOX, big_type: ItemConst.TYPE_GIFT },
  { kind: ItemConst.ITEM_KIND_HERO_SOUL_2, big_type: ItemConst.TYPE_EQUIP },
  { kind: ItemConst.COST_JIAN_LIAN_SHI, big_type: ItemConst.TYPE_ITEM, min_level: 30 },
];
// Seven colours and five kinds give 35 combinations, so none of the 30 types repeats another.
fillTable(
  cfg_item,
  Array.from({ length: count }, (_, i) => ({
    type_id: i + 1,
    name: '名将之魂',
    icon: `${i}`,
    color: i % 7,
    ...kinds[i % 5],
  })),
);

useScenes();
const play = startStage();

/**
 * Six columns by five rows show exactly the 30 entries, so every cell is filled. Destroying the
 * box is timed as well and keeps the stage from filling up over the rounds.
 */
function openAndClose(): void {
  const box = play.stage.addChild(new List());
  box.size(636, 600);
  const list = UIList.SetUIList(null, box, GoodsItem);
  list.SetRepeat(6, 5);
  list.SetSpace(12, 12);
  // The ids 1 to 30 are those of the table above. The second argument runs from 0 to 493, so texts
  // of different lengths occur.
  list.array = Array.from({ length: count }, (_, i) => GoodsVO.GetVoByTypeId(i + 1, 17 * i));
  play.frame();
  box.destroy();
}

/** What free frames do while the player reads. */
function fillPools(): void {
  for (let round = 0; round < 20; round++) PoolUtil.onTimerFreeFrame();
}

/**
 * Taken before `fillPools` has run, to have a figure without cells made in advance.
 */
const ms = measure(openAndClose);
console.info(`${count} item cells are made, filled and closed in ${ms.toFixed(2)} ms (at most ${limitMs})`);
hooks.connection.isLoginComplete = () => true;
// Prepares the first round; the later ones find what `fillPools` has done between the calls, which
// `measure` doesn't count.
fillPools();
const readyMs = measure(openAndClose, 100, fillPools);
console.info(`those that were made in free frames before: ${readyMs.toFixed(2)} ms`);
// Besides the limit, cells made in advance must not take longer than those made on the spot.
judge(ms > limitMs || readyMs > ms);

import { ConfigManager } from '#core/config/ConfigManager';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MazeSweepSingleItemUI } from '#res/maze/MazeSweepSingleItemUI';
import { MazeDataCenter } from '../MazeDataCenter.ts';

/** A node of a sweep, or everything that the nodes have brought together. */
export interface SweptNode {
  isSingle: boolean;
  type: number;
  /** The hero who came back to life at the node; 0 for nobody. */
  heroid: number;
  rewardList: GoodsVO[];
}

/** The order in which the rewards fill the places. */
const order = [1, 2, 0];

/** A node of a sweep: what it has brought, or what has happened there. */
export class MazeSweepSingleItem extends MazeSweepSingleItemUI {
  setDataSource({ type, heroid, rewardList }: SweptNode): void {
    const row = ConfigManager.cfg_maze_mission_typeCache.get(type);
    const hero = heroid > 0 ? MazeDataCenter.instance.findHero(heroid) : null;
    const hasRewards = rewardList.length > 0;
    this.indexTxt.text = row?.name ?? '';
    this.rewardshow.visible = hasRewards;
    this.desctxt.visible = !hasRewards;
    this.desctxt.innerHTML = hero
      ? `复活:${ConfigManager.cfg_hero_baseCache.get(hero.type_id)?.name ?? ''}`
      : (row?.desc ?? '');
    const goods = order.flatMap((index) => rewardList[index] ?? []);
    for (const [index, { box, icon, count }] of this.slots.entries()) {
      const vo = goods[index];
      box.visible = vo !== undefined;
      if (!vo) continue;
      icon.skin = vo.skin;
      count.text = MoneyTransformUtil.MoneyFormat(vo.showUINum);
    }
  }

  private get slots() {
    return [
      { box: this.slot1, icon: this.cost1img, count: this.cost1Txt },
      { box: this.slot2, icon: this.cost2img, count: this.cost2Txt },
      { box: this.slot3, icon: this.cost3img, count: this.cost3Txt },
    ];
  }
}

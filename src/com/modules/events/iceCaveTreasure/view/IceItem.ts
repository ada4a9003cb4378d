import { ItemConst } from '#core/constants/ItemConst';
import { GameValues } from '#core/GameValues';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { IceItemUI } from '#res/iceCaveTreasure/IceItemUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { Ice, IceCaveTreasureDataCenter, IceTap, letterOf } from '../IceCaveTreasureDataCenter.ts';
import { shatter } from './shatter.ts';

const names: Readonly<Record<number, string>> = { [Ice.Thin]: 'fragile', [Ice.Hard]: 'hard' };

/** A block of ice, or the letter that was in it. */
export class IceItem extends IceItemUI {
  private column!: number;
  private row!: number;
  private state!: number | null;

  protected override initData(): void {
    this.state = null;
  }

  stand(column: number, row: number): void {
    this.column = column;
    this.row = row;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.bg, this.tap);
  }

  show(): void {
    const before = this.state;
    this.state = IceCaveTreasureDataCenter.instance.stateAt(this.column, this.row);
    this.bg.skin = `icecavetreasure/ice_${names[this.state] ?? letterOf(this.state)}.png`;
    if (before !== null && before <= Ice.Hard && this.state > Ice.Hard) shatter(this);
  }

  private tap(): void {
    const { instance: cave } = IceCaveTreasureDataCenter;
    const { column, row, state } = this;
    const hasHammer = GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.ICE_HAMMER) > 0;
    if (state !== null && state > Ice.Hard) this.askToDrawAgain();
    // Without a hammer the request goes out as well: the server says where to get one.
    else if (!hasHammer || state === Ice.Thin || cave.isBesideStruck(column, row)) cave.breakIce(column, row);
    else TipsUtil.showTips(cave.hasBegun ? '请点击薄冰' : '请点击起点任意一个冰块，开始游戏');
  }

  private askToDrawAgain(): void {
    const { instance: cave } = IceCaveTreasureDataCenter;
    const { state } = this;
    const question = `是否重新抽取字母？（A-F随机重抽一个字母，不会与当前字母重复）当前刷新价格：${GameValues.gold(cave.redrawPrice)}元宝`;
    TipsUtil.showDialog(this, question, '提示', () => {
      // Another letter may have come since the question, by the answer to the last draw, and the player may want to
      // keep it.
      if (state === this.state) cave.m_ice_cave_treasure_break_tos(this.column, this.row, IceTap.DrawAgain);
      else this.askToDrawAgain();
    });
  }
}

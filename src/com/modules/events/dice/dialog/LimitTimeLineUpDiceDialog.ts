import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ErrorConst } from '#core/constants/ErrorConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { EventType } from '#engine/core/EventType';
import { RideSkillDataCenter } from '#modules/gear/ride/RideSkillDataCenter';
import { CardSwap } from '#modules/heroes/lineUp/CardSwap';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { LimitTimeLineUpDiceDialogUI } from '#res/dice/LimitTimeLineUpDiceDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { closePopUpsOf } from '../../activity/countDown.ts';
import { TimeActivityDataCenter } from '../../timeActivity/TimeActivityDataCenter.ts';
import { DiceDataCenter } from '../DiceDataCenter.ts';
import { LimitTimeLineUpItem } from '../view/LimitTimeLineUpItem.ts';
import { SpoilItem } from '../view/SpoilItem.ts';
import { equipKinds, heroOn, itemOn } from '../view/spoils.ts';

const { KIND_HERO, ITEM_KIND_RIDE, ITEM_KIND_RIDE_SKILL } = ItemConst;
/** The places in the order of the cells: the front row stands on the right, nearer to the enemy. */
const order = [4, 1, 5, 2, 6, 3];
const step = { x: 334, y: 150 };
const groups: readonly [name: string, kinds: readonly number[]][] = [
  ['全 部', []],
  ['装 备', equipKinds.slice(0, 4)],
  ['武 将', [KIND_HERO]],
  ['坐 骑', [ITEM_KIND_RIDE]],
  ['坐骑技能', [ITEM_KIND_RIDE_SKILL]],
];

/** The line-up for the board, from what was won on it. Places change by dragging, their things by a tap in the bag. */
export class LimitTimeLineUpDiceDialog extends LimitTimeLineUpDiceDialogUI {
  private places!: LimitTimeLineUpItem[];
  private swap!: CardSwap<LimitTimeLineUpItem>;
  /** The chosen place of the line-up, counted from 1; 0 for none. */
  private chosen = 0;
  private kinds: readonly number[] = [];
  private bag!: UIList<SpoilItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.places = order.map((_, index) => {
      const place = this.lineUpList.addChild(new LimitTimeLineUpItem());
      place.anchorX = place.anchorY = 0.5;
      place.pos((0.5 + (index % 2)) * step.x, (0.5 + Math.floor(index / 2)) * step.y);
      return place;
    });
    this.swap = new CardSwap({
      places: this.places.map(({ x, y, width, height }) => ({ x, y, width, height })),
      cards: this.places,
      mark: this.markImg,
      canDrag: ({ data }) => data !== null,
      onSwap: (from, to) => this.askToSwap(from, to),
    });
    this.bag = UIList.SetUIList(this, this.listBox, SpoilItem, this.onSpoil, false);
    this.bag.SetSpace(10, 10);
    this.bag.isFillGrid = true;
    const tabs = UITab.SetUITab(this, this.ptab, TabPageWItem, null, this.onTab);
    tabs.SetTabSize(126, 56);
    tabs.SetSpace(6);
    tabs.array = groups.map(([name], index) => UITab.GetItemData(index, name));
  }

  protected override addEvent(): void {
    // Asks for the whole state, as only that tells what is left in the bag.
    this.addEventListener(ModuleCommand.DICE_SPOIL_OP_TOC, this, () => DiceDataCenter.instance.m_dice_spoil_info_tos());
    // When the board is over, the hub below says so.
    this.addEventListener(ModuleCommand.UPDATE_ACTIVITY_LIST, this, () => {
      if (TimeActivityDataCenter.instance.getActList(ActBigType.LIMIT_TIME).includes(ActSubType.DICE)) return;
      closePopUpsOf(this);
      this.close();
    });
  }

  protected override addClick(): void {
    // The whole card answers, although its head and gear have tips of their own.
    for (const place of this.places) {
      place.on(EventType.MOUSE_DOWN, this, () => this.choose(place.data?.sn ?? 0));
    }
  }

  override onOpen(): void {
    DiceDataCenter.instance.m_dice_spoil_info_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    this.showPlaces();
    this.showBag();
  }

  // ---- places ----

  private showPlaces(): void {
    const { hero_equips = [] } = DiceDataCenter.instance.spoils ?? {};
    for (const [index, sn] of order.entries()) {
      const place = hero_equips.find((one) => one.sn === sn);
      if (place) this.places[index].setData(place);
    }
    this.choose(this.chosen);
  }

  private choose(sn: number): void {
    this.chosen = sn;
    for (const place of this.places) place.isSelect = place.data?.sn === sn;
  }

  /** Puts the cards back and asks the server to swap them: nothing changes before it says so. */
  private askToSwap(from: number, to: number): void {
    const { places } = this;
    [places[from], places[to]] = [places[to], places[from]];
    this.swap.settle();
    DiceDataCenter.instance.swap(order[from], order[to]);
  }

  // ---- the bag ----

  private onTab({ childId }: UITabData): void {
    this.kinds = groups[childId][1];
    this.showBag();
  }

  private showBag(): void {
    const { bag_info = [] } = DiceDataCenter.instance.spoils ?? {};
    const goods = bag_info.map(({ key, val }) => GoodsVO.GetVoByTypeId(key, val));
    const shown = goods.filter(({ kind }) => this.kinds.length === 0 || this.kinds.includes(kind));
    this.bag.array = shown.sort(ItemConst.SortEquip);
  }

  private onSpoil({ data: spoil }: UIListItemData<GoodsVO | null>): void {
    const place = DiceDataCenter.instance.spoils?.hero_equips.find(({ sn }) => sn === this.chosen);
    this.bag.selectedIndex = -1;
    if (!place) {
      TipsUtil.showTips('请选择阵容位置');
      return;
    }
    if (!spoil || (spoil.kind === ITEM_KIND_RIDE_SKILL && !this.suits(spoil, place))) return;
    const replaced = itemOn(place, spoil.kind)?.type_id ?? 0;
    // What is replaced is lost: the player would give one away.
    if (replaced === spoil.typeId) {
      TipsUtil.showTips('该位置已有相同道具');
      return;
    }
    const use = () => this.use(spoil.typeId, replaced);
    const skill = itemOn(place, ITEM_KIND_RIDE_SKILL);
    const question = '该布阵位置的坐骑技能对新武将的职业无效，上阵后坐骑技能将失效，是否确定上阵';
    if (spoil.kind === KIND_HERO && skill && !isFor(Number(skill.prop_value), Number(spoil.item.prop_value))) {
      TipsUtil.showDialog(this, question, '提示', use);
    } else use();
  }

  /** Whether the hero of a place can use a mount's skill. If not, the player learns why, and what the skill does. */
  private suits(spoil: GoodsVO, place: Parameters<typeof heroOn>[0]): boolean {
    const skillId = Number(spoil.item.prop_value);
    if (!itemOn(place, ITEM_KIND_RIDE)) {
      TipsUtil.showErrCode(ErrorConst.DICE_NO_MOUNT);
      return false;
    }
    const hero = heroOn(place);
    if (hero === 0) {
      TipsUtil.showTips('请先上阵武将');
      return false;
    }
    if (isFor(skillId, hero)) return true;
    const career = ConfigManager.getCfgRideSkill(skillId, 1)?.career_limit ?? 0;
    TipsUtil.showTips(`此坐骑技能只能${StringUtil.getJobTxt(career)}武将穿戴`);
    TipsUtil.ShowGoodsVoToTips(spoil);
    return false;
  }

  private use(useTypeid: number, fromTypeId: number): void {
    const { instance: dice } = DiceDataCenter;
    const wish = { fromTypeId, useTypeid, toSn: this.chosen };
    if (dice.asksBeforeUse) this.dispatchEvent(ModuleCommand.OPEN_LIMIT_TIME_USE_GOODS_DIALOG, wish);
    else dice.use(useTypeid, this.chosen);
  }
}

const isFor = (skillId: number, hero: number) =>
  RideSkillDataCenter.instance.checkRideSkillMatchHeroCareer(skillId, hero);

/*
 * Shows the five pieces of gear of the mount in training and sends the requests that strengthen
 * them. A click on a piece stores its place and redraws through UpdateData, which reads levels and
 * config rows from RideDataCenter and compares the current level with the next one. The buttons
 * only send a request and note which pieces it is for; the effect plays on those when
 * RIDE_UPDATE_SUCCESS arrives. Places count from 1, while the array of pieces counts from 0.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { type HeroLevelUpdateItem, listOfSteps } from '#modules/items/attributes/HeroLevelUpdateItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RideHunLianViewUI } from '#res/ride/RideHunLianViewUI';
import type { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { showCost } from '../costs.ts';
import { RideDataCenter } from '../RideDataCenter.ts';
import type { RideHunLianitem } from './RideHunLianitem.ts';
import { showStep } from './steps.ts';

const { TYPE_UPDATE_HUNLIAN } = RideDataCenter;

/** How many rounds over all pieces one request takes. */
const roundsAtOnce = 5;

/** Forges the gear of a mount: a piece at a time, or all together. */
export class RideHunLianView extends RideHunLianViewUI {
  attributes!: UIList<HeroLevelUpdateItem>;
  private pieces!: readonly RideHunLianitem[];
  /** The chosen piece, counted from 1. It stays when the player goes on to another mount. */
  private chosen!: number;
  /** The pieces that are being forged. The player may choose another one before the answer comes. */
  private forged!: readonly RideHunLianitem[];

  protected override initData(): void {
    this.chosen = 1;
    // Empty until the first request, so a success event that comes before it plays no effect.
    this.forged = [];
  }

  protected override initUI(): void {
    this.pieces = [this.item1, this.item2, this.item3, this.item4, this.item5];
    this.attributes = listOfSteps(this.skillBox);
    this.expExpend.isNotShowTips = this.silverExpend.isNotShowTips = true;
  }

  protected override addClick(): void {
    this.pieces.forEach((piece, index) => {
      this.addOnClick(this, piece, () => this.choose(index + 1));
    });
    // Both buttons send the same request for the chosen piece, and UpdateData shows at most one of
    // them. The 0 at the end drops the usual pause between clicks.
    this.addOnClick(this, this.btnActive, () => this.refine(false), EventType.CLICK, null, 0);
    this.addOnClick(this, this.btnUp, () => this.refine(false), EventType.CLICK, null, 0);
    this.addOnClick(this, this.btnOneKey, this.askForAll);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.RIDE_UPDATE_SUCCESS, this, this.celebrate);
  }

  private choose(place: number): void {
    this.chosen = place;
    this.UpdateData();
  }

  UpdateData(): void {
    const { instance: rides } = RideDataCenter;
    const { equip: mount } = rides;
    if (!mount) return;
    const { chosen: place } = this;
    const level = rides.getHunlianPosLv(mount, place);
    // At level 4 this reads the rows of levels 4 and 5. A missing second row means that the piece
    // is at its last level.
    const [row, next] = [level, level + 1].map((one) => rides.CheckHunlianPosItemCfg(mount.typeId, place, one));
    // The owner joins mount and place, such as "812_3", so that going from one piece to another of
    // the same mount counts as a change of owner and the numbers don't roll.
    showStep(this, this.imgMax, {
      owner: `${mount.oid}_${place}`,
      now: FightAttrMgr.instance.parseAttrVo(row),
      next: next ? FightAttrMgr.instance.parseAttrVo(next) : null,
      texts: [`${level}级`, `${level + 1}级`],
    });
    // The row of the current level holds the limit and the costs of the step to the next. Without
    // a row the limit is 0 and the label stays blank.
    const { level_limit = 0, cost_1, cost_2 } = row ?? {};
    this.lbNeed.text = level_limit > roleState.myLevel ? `需要主公${level_limit}级` : '';
    showCost(this.expExpend, cost_1);
    showCost(this.silverExpend, cost_2);
    this.btnActive.visible = level === 0 && next !== undefined;
    this.btnUp.visible = level > 0 && next !== undefined;
    // Needs the chosen piece to be at level 1 at least, but any piece below its own maximum keeps
    // the button there.
    this.btnOneKey.visible = level > 0 && this.pieces.some((_, index) => this.canRise(mount, index + 1));
    const canRefine = rides.canRefine(mount, place);
    this.btnActive.gray = this.btnUp.gray = !canRefine;
    this.btnOneKey.gray = !rides.CheckHunlianRed(mount);
    this.lightButton(this.btnActive, canRefine);
    for (const button of [this.btnActive, this.btnUp]) this.SetRedPoint(button, canRefine);
    // The button for all pieces still has work when the chosen one is at its end.
    this.SetRedPoint(this.btnOneKey, next ? canRefine : rides.CheckHunlianRed(mount));
    this.pieces.forEach((piece, index) => {
      piece.isSelect = index + 1 === place;
      piece.setItemData(index + 1);
    });
  }

  private canRise(mount: GoodsVO, place: number): boolean {
    const { instance: rides } = RideDataCenter;
    return rides.getHunlianPosLv(mount, place) < rides.getHunlianPosMaxLv(mount, place);
  }

  private celebrate(type: number): void {
    // The event tells which kind of upgrade succeeded, and other kinds must not play the effect on
    // the gear.
    if (type !== TYPE_UPDATE_HUNLIAN) return;
    for (const piece of this.forged) piece.playItemEffect();
  }

  // ---- requests ----

  private refine(is_all: boolean): void {
    const { instance: rides } = RideDataCenter;
    const { equip: mount } = rides;
    // Place 3 is the piece at index 2. The slot goes along even for all pieces; is_all tells the
    // two requests apart.
    this.forged = is_all ? this.pieces : [this.pieces[this.chosen - 1]];
    if (!mount) return;
    const { hero_id, oid: goods_id } = mount;
    rides.m_ride_upgrade_tos({ type: TYPE_UPDATE_HUNLIAN, hero_id, goods_id, slot: this.chosen, is_all });
  }

  private askForAll(): void {
    // The count is only part of the question. The request carries no number of rounds, so changing
    // the constant changes just this text.
    const count = ColorUtil.GetColorHtml(roundsAtOnce, ColorUtil.FONT_GREEN);
    const text = `您确定对全部属性孔进行&nbsp;${count}&nbsp;次强化吗？`;
    TipsUtil.showDialog(this, text, '一键强化', () => this.refine(true), { todayTipKey: 'RideHunLianView' });
  }
}

/*
 * Lets the player choose one of six places, shows its level, limit, gains and costs, and asks the
 * server to raise it. A subclass supplies the rules, the word for the labels and the success
 * event, while the flow here is common to both ways. A tap on a place changes the chosen index and
 * calls Refresh, which reads the managers anew. Sending changes nothing on the screen by itself;
 * the success event starts the effects.
 */
import { goodsCells } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { showPrices } from '#modules/items/goods/CommonXiaoHaoItem';
import { MasterEquipStrengthViewUI } from '#res/master/MasterEquipStrengthViewUI';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MasterEquipDataCenter, type Training } from '../../MasterEquipDataCenter.ts';
import { equipKindArr, MasterEquipManager } from '../../MasterEquipManager.ts';
import type { TrainedPlaces } from '../../masterEvents.ts';
import type { RoleEquipVo } from '../../RoleEquipVo.ts';
import type { MasterEquipItem } from './MasterEquipItem.ts';
import { type LevelGain, MasterEquipStrengthAttrItem } from './MasterEquipStrengthAttrItem.ts';

/** Raises the places of the lord's equipment one by one, in one of the two ways. */
export abstract class MasterEquipTrainingView extends MasterEquipStrengthViewUI {
  /**
   * Tells the level of a place and the table row of a level, and names two server operations: some
   * for a number of raises, all for the button that raises at one go.
   */
  protected abstract readonly training: Training;
  /** 强化 or 精炼. */
  protected abstract readonly word: string;
  protected abstract readonly tab: number;
  protected abstract readonly success: EventName;

  /**
   * An index into both places and equipKindArr, not a kind, so these two must keep the same order.
   */
  private chosen!: number;
  private attributes!: UIList<MasterEquipStrengthAttrItem>;

  protected override initData(): void {
    this.chosen = 0;
  }

  protected override initUI(): void {
    const { word } = this;
    this.topBg.skin = `${UrlConfig.MASTER_UI_URL}img_bg1.png`;
    this.titleTxt.text = `装备${word}`;
    this.txtName.text = `${word}等级：`;
    this.txtCostTitle.text = `${word}消耗：`;
    // Puts a space between the characters: 强化 becomes 强 化.
    this.btn1.label = [...word].join(' ');
    this.btn5.label = `${word}5次`;
    this.btnAuto.label = `一键${word}`;
    this.attributes = UIList.SetUIList(this, this.attrBox, MasterEquipStrengthAttrItem);
    this.attributes.SetSpace(0, 4);
  }

  protected override addClick(): void {
    this.places.forEach((place, index) => {
      this.addOnClick(this, place, () => this.choose(index));
    });
    this.addOnClick(this, this.btn1, () => this.train(this.training.some, 1));
    this.addOnClick(this, this.btn5, () => this.train(this.training.some, 5));
    this.addOnClick(this, this.btnAuto, () => this.train(this.training.all, 0));
    this.addOnClick(this, this.lock_item, () => TipsUtil.showTips('暂未开启，敬请期待'));
    this.addOnClick(this, this.btnSuit, () => this.dispatchEvent(ModuleCommand.OPEN_MASTER_EQUIP_REFINE_SUIT_DIALOG));
  }

  protected override addEvent(): void {
    this.addEventListener(this.success, this, this.celebrate);
  }

  private get places(): readonly MasterEquipItem[] {
    return [this.item1, this.item2, this.item3, this.item4, this.item5, this.item6];
  }

  private get chosenPlace(): RoleEquipVo {
    // Relies on the map having an entry for each kind; what may be missing is the goods in it.
    return MasterEquipManager.instance.roleEquipMap.get(equipKindArr[this.chosen])!;
  }

  private choose(index: number): void {
    this.chosen = index;
    this.Refresh();
  }

  // ---- what it shows ----

  protected override Refresh(): void {
    this.places.forEach((view, index) => {
      const place = MasterEquipManager.instance.roleEquipMap.get(equipKindArr[index])!;
      view.onUpdateData(place, `${this.word}Lv ${this.training.levelOf(place)}`);
      view.isSelect = index === this.chosen;
    });
    const place = this.chosenPlace;
    // One text decides the whole page: if it is empty, the level and the buttons are shown,
    // otherwise the text takes their place and showLevel is skipped.
    const refusal = this.whyNot(place);
    this.emptyUI.visible = refusal !== '';
    this.contentBox.visible = this.btnAuto.visible = refusal === '';
    this.emptyUI.UpdateInfo(refusal);
    // The empty skin clears the picture of the place that was chosen before.
    this.bigIcon.skin = place.goods ? `${UrlConfig.GOODS_RES_URL}big/${place.goods.item.icon}.png` : '';
    if (!refusal) this.showLevel(place);
    this.showRed();
  }

  /** Why a place can't be raised, in words; empty when it can. */
  protected whyNot({ goods }: RoleEquipVo): string {
    return goods ? '' : '主公,还没有穿戴装备哦~';
  }

  private showLevel(place: RoleEquipVo): void {
    const { training } = this;
    const level = training.levelOf(place);
    const cap = MasterEquipDataCenter.instance.capOf(training, place);
    const next = training.rowOf(place.kind, level + 1);
    // The limit asks for the place with its piece, the last level for the kind's table. At level
    // 20 with a limit of 20 and a table up to 50, the page shows 20/20 and a red 21/20; at level
    // 50 the next level gives way to the max picture. Without a table row the last level counts as
    // 0, so the place is shown as finished.
    const isLast = level >= (training.rowOf(place.kind, 'max')?.level ?? 0);
    this.txtOldLv.text = `${level}/${cap}`;
    this.txtNewLv.text = isLast ? '' : `${level + 1}/${cap}`;
    // Red at the limit: a better piece is needed to go on.
    this.txtNewLv.color = level >= cap ? ColorUtil.FONT_RED : ColorUtil.FONT_GREEN;
    this.jianTouIcon.visible = !isLast;
    this.maxImg.visible = isLast;
    this.attributes.array = this.gainsOf(place.kind, level);
    // Past the last row there is no next one, and the empty object stands in for it; without costs
    // their title is hidden too.
    const costs = goodsCells(next ?? {}, 'cost_');
    showPrices(this.cost1, costs);
    this.txtCostTitle.visible = costs.length > 0;
  }

  /**
   * Pairs the attributes of two levels by their code. If the present level gives none, the next
   * one supplies the names: at level 0 with 50 to come, the line reads 0 and 50. At the last level
   * val_2 stays empty, which also hides the arrow in the list item.
   */
  private gainsOf(kind: number, level: number): LevelGain[] {
    const attributesAt = (each: number) => FightAttrMgr.instance.parseAttrVo(this.training.rowOf(kind, each));
    const now = attributesAt(level);
    const next = attributesAt(level + 1);
    return (now.length > 0 ? now : next).map((attribute) => {
      const coming = next.find(({ code }) => code === attribute.code);
      return {
        name: MasterEquipDataCenter.getAttrName(attribute),
        val_1: level === 0 ? '0' : attribute.valString,
        val_2: coming?.valString ?? '',
      };
    });
  }

  private showRed(): void {
    const data = MasterEquipDataCenter.instance;
    const { training, chosenPlace: place } = this;
    const red = equipKindArr.map((kind) => data.canRaise(training, kind));
    this.places.forEach((view, index) => {
      view.markRed(red[index]);
    });
    const isReady = data.canRaise(training, place.kind);
    // One possible raise is enough to take the gray from both buttons, but the dot of the
    // five-times button asks for 5 raises.
    this.btn1.gray = this.btn5.gray = !isReady;
    // This button looks at all places, so it can be lit while the chosen one can't be raised.
    this.btnAuto.gray = !red.includes(true);
    this.SetRedPoint(this.btnAuto, red.includes(true));
    this.SetRedPoint(this.btn1, isReady);
    this.SetRedPoint(this.btn5, data.canRaise(training, place.kind, 5));
  }

  // ---- what is done ----

  private train(operation: number, times: number): void {
    // The chosen place must hold a piece, even for the operation that raises all, which sends that
    // place's kind and 0 times.
    const { goods, kind } = this.chosenPlace;
    if (!goods) TipsUtil.showTips('未穿戴装备!');
    else MasterEquipDataCenter.instance.m_role_equip_operate_tos(operation, kind, times);
  }

  private celebrate({ equips }: TrainedPlaces): void {
    for (const { kind } of equips) {
      // A kind outside equipKindArr gives index -1 and so no view, and is passed over.
      const view = this.places[equipKindArr.indexOf(kind)];
      if (view) this.ShowEffectCenter('herosoul_hechengkuang', view);
    }
    EffectUtil.ScaleEffect(this.ShowEffectCenter('forge_qianghua', this.bigIcon), 2);
  }
}

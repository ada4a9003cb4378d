/*
 * Shows a piece's star with its experience, attribute and talents, and sends either the chosen
 * material or the break-through. setData stores the piece and redraws all through refresh; a
 * change of the material goes through choose, which redraws just that part. The getters row, need,
 * isMaxLv and obstacle are worked out from the piece at each call, so nothing has to be kept in
 * step. The list of materials is the shared state: the places show it, the preview counts it,
 * sendMaterials sends it and flyMaterials animates it.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_item } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { TweenUtil } from '#core/util/TweenUtil';
import { EventType } from '#engine/core/EventType';
import { Tween } from '#engine/core/Tween';
import { Image } from '#engine/ui/Image';
import type { HeroEquipVo } from '#modules/heroes/hero/HeroEquipVo';
import { canPay } from '#modules/items/bag/canPay';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeStarViewUI } from '#res/forge/ForgeStarViewUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EquipDataCenter } from '../../equip/EquipDataCenter.ts';
import type { m_equip_reinforce_toc } from '../../equip/equipMessages.ts';
import { ForgeDataCenter, StarOperation } from '../ForgeDataCenter.ts';
import { cutToNeed, gainOf, offeredFor, pickMaterial } from '../starMaterial.ts';
import { nextTalent, reachedTalents } from '../starTalents.ts';
import { ExperienceBar } from './ExperienceBar.ts';
import { ForgeStarCostItem } from './ForgeStarCostItem.ts';

const { TYPE_STAR } = ForgeDataCenter;

/** How many icons fly into the piece at most, however much material is used up. */
const mostFlying = 10;

/**
 * Space above the talent panel; half of it is left between the panel and the materials.
 */
const talentGap = 30;

/** Raises the stars of equipment: material fills a star with experience, a break-through brings the next one. */
export class ForgeStarView extends ForgeStarViewUI {
  private worn!: HeroEquipVo | null;
  private piece!: GoodsVO | null;
  /** The piece, its star and its experience at the time when material was chosen for it. */
  private fed!: string;
  /** The material that was chosen for the star. */
  private materials!: readonly GoodsVO[];
  private places!: UIList<ForgeStarCostItem>;
  private bar!: ExperienceBar;

  protected override initData(): void {
    this.worn = this.piece = null;
    this.materials = [];
    this.fed = '';
  }

  protected override initUI(): void {
    // The bar shows no text: one above its pulsing part also tells what the material gives.
    this.bar = new ExperienceBar(this.progressBar, '');
    this.places = UIList.SetUIList(this, this.costList, ForgeStarCostItem);
    this.places.SetSpace(20, 16);
    this.places.isFillGrid = true;
    TweenUtil.onLight(this.previewBar, 1000, undefined, 0.5);
    this.on(EventType.RESIZED, this, this.fitTalents);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.addCostBtn, this.pick);
    this.addOnClick(this, this.starBtn, this.feed);
    this.addOnClick(this, this.tuPoBtn, () => this.send(StarOperation.BreakThrough));
    this.addOnClick(this, this.selectBtn, () => this.dispatchEvent(ModuleCommand.OPEN_FORGESTAR_SELECTCOLOR_DIALOG));
    this.addOnClick(this, this.lookSkillBtn, () => {
      if (this.piece) this.dispatchEvent(ModuleCommand.OPEN_FORGE_STAR_SKILL_DIALOG, this.piece);
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.EQUIP_REINFORCE_SUCC_TIPS, this, this.flyMaterials);
    // ForgeStarCostItem sends this with the material whose cross was tapped. The event below
    // brings a whole list, which replaces the present one.
    this.addEventListener(ModuleCommand.CLEAR_STAR_COST_ITEM, this, this.remove);
    this.addEventListener(ModuleCommand.FORGE_EQUIP_STAR_ALL_SELECT, this, this.choose);
  }

  setData(worn: HeroEquipVo, piece: GoodsVO | null): void {
    this.worn = worn;
    this.piece = piece;
    const fed = piece ? `${piece.oid} ${piece.equipStar} ${piece.equipStarExp}` : '';
    // The choice survives a redraw of the same state and is dropped as soon as the piece, its star
    // or its experience differs. A piece 812 at star 3 that goes from 40 to 90 experience turns
    // "812 3 40" into "812 3 90", so material that was used up isn't offered again.
    if (fed !== this.fed) this.materials = [];
    this.fed = fed;
    this.refresh();
  }

  // ---- the star and its experience ----

  private get row(): ConfigManager.cfg_equip_star | undefined {
    return this.piece ? ForgeDataCenter.instance.getCfgStar(this.piece.typeId, this.piece.equipStar) : undefined;
  }

  private get isMaxLv(): boolean {
    const { piece } = this;
    return piece !== null && piece.equipStar >= ForgeDataCenter.instance.getEquipMaxForgeLevel(TYPE_STAR, piece.typeId);
  }

  /** What the star still takes; 0 when it waits for its break-through. */
  private get need(): number {
    // With a cost of 300 and 120 gained, 180 are left. Experience beyond the cost gives 0 rather
    // than a negative number, and so does a missing row.
    return Math.max(0, (this.row?.cost_exp ?? 0) - (this.piece?.equipStarExp ?? 0));
  }

  /** Why the next star has to wait, in words: the role's level may be too low. */
  private get obstacle(): string {
    // An empty text means that nothing stands in the way: showMaterials and showBreakThrough test
    // for it before they show their buttons.
    const level = this.row?.level_limit ?? 0;
    return level > roleState.myLevel ? `主公${level}级可继续升星` : '';
  }

  private refresh(): void {
    const { piece, isMaxLv } = this;
    const isFull = this.need === 0;
    this.barBox.visible = !isMaxLv;
    this.maxLvIcon.visible = isMaxLv;
    // Below the last star, either the materials or the break-through are shown, depending on
    // whether the star still takes experience. At the last star both are hidden.
    this.materialBox.visible = !isMaxLv && !isFull;
    this.tupo.visible = !isMaxLv && isFull;
    this.limitTxt.text = isMaxLv ? '' : this.obstacle;
    if (!piece) return;
    this.starTxt.text = `星级：${piece.equipStar} 星`;
    this.showTalents(piece);
    this.showMaterials(piece);
    // Has to follow the lines that set tupo.visible, which it reads to see whether there is
    // anything to fill in.
    this.showBreakThrough();
  }

  private showMaterials(piece: GoodsVO): void {
    const isChosen = this.materials.length > 0;
    const isOpen = this.obstacle === '';
    // Each place gets the piece together with the whole choice, because a tap on a free place
    // hands both to the dialog.
    this.places.parameter = { piece, chosen: this.materials };
    this.places.array = this.materials;
    // With an obstacle neither button shows. Otherwise it's one of the two: adding while nothing
    // is chosen, feeding once something is.
    this.addCostBtn.visible = isOpen && !isChosen;
    this.starBtn.visible = isOpen && isChosen;
    this.showGain(piece);
  }

  /** Shows what the chosen material would bring: the pulsing part of the bar, and the attribute at that point. */
  private showGain(piece: GoodsVO): void {
    const { equipStarExp: exp, oid, equipStar: level } = piece;
    const wanted = this.row?.cost_exp ?? 0;
    // Counts what feed would really send: material beyond the need is cut first, so the preview
    // promises no more than the star takes.
    const gain = gainOf(cutToNeed(piece, this.materials, this.need));
    if (this.bar.show({ oid, level, exp, wanted })) {
      for (const label of [this.labAttr1, this.labAttr2]) TweenUtil.toScaleAndRevert(label, 1.3, 200, 0);
    }
    this.expTxt.text = gain > 0 ? `${exp}+${gain}/${wanted}` : `${exp}/${wanted}`;
    this.previewBar.visible = gain > 0;
    // The part covers the present experience as well as the gain, and stops at the full width. In
    // a box 306 wide, 120 + 60 of 300 give 300 * 0.6 = 180. The fallback of 1 avoids a division by
    // zero when the row has no cost.
    this.previewBar.width = (this.barBox.width - 6) * Math.min(1, (exp + gain) / (wanted || 1));
    this.showAttribute(piece, exp + gain);
  }

  private showAttribute(piece: GoodsVO, nextExp: number): void {
    const [now] = piece.getEquipStengthAttr(TYPE_STAR);
    const [next] = piece.starAttributesAt(nextExp);
    // Just the first attribute of each list is compared. The arrow and the second value appear
    // when that one really rises; with nothing chosen, nextExp is the present experience.
    const grows = now !== undefined && next !== undefined && next.val > now.val;
    this.attNameTxt.text = now ? `${now.name}：` : '';
    this.labAttr1.text = now?.valString ?? '';
    this.labAttr2.text = grows ? next.valString : '';
    this.jianTou.visible = grows;
  }

  private showTalents(piece: GoodsVO): void {
    const current = this.row?.desc_1;
    // If the present star has a talent of its own, that is shown; otherwise the next one, marked
    // as not yet active.
    this.skillHtml.innerHTML = current ? ColorUtil.ReplaceAttrHtml(current) : promise(nextTalent(piece)?.desc_1);
    const reached = reachedTalents(piece).filter(({ star }) => star > 0);
    this.allAttrHtml.innerHTML = reached
      .map(({ star, desc_1 }) => `${star}星：${ColorUtil.ReplaceAttrHtml(desc_1)}`)
      .join('<br/>');
    // Must come after the texts are set, because the room is measured from the height of
    // skillHtml.
    this.fitTalents();
    this.tips.visible = reached.length === 0;
  }

  /** Gives the talents the room between the lines above them and the materials, both of which may move. */
  private fitTalents(): void {
    const { talentPanel, skillHtml, materialBox } = this;
    const top = skillHtml.y + skillHtml.height + talentGap;
    talentPanel.top = top;
    // With skillHtml at 100 and 40 high, the top is 170; materials at 400 then leave 400 - 15 -
    // 170 = 215.
    talentPanel.height = materialBox.y - talentGap / 2 - top;
    talentPanel.refresh();
  }

  // ---- material ----

  private choose(materials: readonly GoodsVO[]): void {
    // The list is replaced and never changed in place, so whoever got the former one keeps it as
    // it was.
    this.materials = materials;
    if (this.piece) this.showMaterials(this.piece);
  }

  private remove(material: GoodsVO): void {
    // Compares objects, not type ids: two stacks of the same item stay apart, and just the one
    // tapped goes.
    this.choose(this.materials.filter((one) => one !== material));
  }

  private pick(): void {
    if (!this.piece) return;
    this.choose(pickMaterial(this.piece, this.need));
    if (this.materials.length > 0) return;
    // There may be material that the player's filter leaves out.
    TipsUtil.showTips(offeredFor(this.piece).length > 0 ? '没有符合筛选的材料' : '材料不足');
  }

  private feed(): void {
    if (!this.piece) return;
    // What the star doesn't need stays in the bag.
    this.choose(cutToNeed(this.piece, this.materials, this.need));
    // Read after choose, which has just put another list in its place.
    const { materials } = this;
    if (materials.length === 0) {
      TipsUtil.showTips('没有选择物品');
      return;
    }
    // A single material of red quality or above is enough for the question; anything lower is sent
    // at once.
    if (!materials.some(({ color }) => color >= ColorUtil.QUALITY_RED)) {
      this.sendMaterials();
      return;
    }
    const warning = ColorUtil.GetColorHtml('红色装备及以上品质的装备碎片', ColorUtil.FONT_RED);
    const text = `消耗物品包含${warning}，是否继续升星？`;
    TipsUtil.showDialog(this, text, '', this.sendMaterials, { okName: '升 星', about: () => this.materials });
  }

  private sendMaterials(): void {
    // Whole pieces are named one by one by their own id, everything else by type and number. A
    // piece with oid 71 and 12 fragments of type 305 become [71] and one record of 305 with 12.
    const pieces = this.materials.filter(isWholePiece).map(({ oid }) => oid);
    const others = this.materials.filter((one) => !isWholePiece(one));
    this.send(
      StarOperation.Feed,
      pieces,
      others.map(({ typeId: type_id, num }) => new p_item({ type_id, num })),
    );
  }

  private send(operation: number, pieces?: number[], others?: p_item[]): void {
    const { worn, piece } = this;
    if (!worn || !piece) return;
    ForgeDataCenter.instance.m_equip_star_op_tos_req(operation, worn.hero_id, piece.oid, pieces, others);
  }

  /** Lets the material fly into the star. The places still show it now. */
  private flyMaterials({ reinforce_type, reinforce_goods }: m_equip_reinforce_toc): void {
    // The player may have turned to another piece before the answer.
    if (reinforce_type !== TYPE_STAR || reinforce_goods[0]?.id !== this.piece?.oid) return;
    const total = this.materials.reduce((sum, { num }) => sum + num, 0);
    this.materials.forEach(({ skin, num }, place) => {
      // Each material gets its share of the icons, rounded up so that a small stack still sends
      // one, but never more than it holds. Of 30 and 1, the first gets ceil(30 / 31 * 10) = 10 and
      // the second 1. They start 50 apart.
      const count = Math.min(num, Math.ceil((num / total) * mostFlying));
      const { x = 0, y = 0 } = this.places.GetItem(place) ?? {};
      for (let delay = 0; delay < count * 50; delay += 50) this.fly(skin, x, y, delay);
    });
  }

  private fly(skin: string, x: number, y: number, delay: number): void {
    const { barBox, costList, materialBox } = this;
    const icon = this.addChild(new Image(skin));
    icon.scale(0.67);
    // The place's position is relative to the list, and the list's height to materialBox, while
    // the icon is a child of the whole view: hence the sums.
    icon.pos(costList.x + x, materialBox.y + costList.y + y);
    const goal = { x: barBox.x + barBox.width / 2, y: barBox.y, scaleX: 0.5, scaleY: 0.5 };
    // The icon belongs to no list, so it has to remove itself once it has arrived.
    Tween.to(icon, goal, 450, { delay, onComplete: () => icon.destroy() });
  }

  // ---- break-through ----

  private showBreakThrough(): void {
    const { row, piece } = this;
    if (!this.tupo.visible || !row || !piece) return;
    showCost(this.tuPoGoods, row.cost_1);
    showCost(this.tuPoGoods2, row.cost_2);
    this.tuPoBtn.visible = this.obstacle === '';
    this.tuPoBtn.gray = !canPay(row);
    const isRed = EquipDataCenter.instance.isForgeRedPoint(TYPE_STAR, piece.goods) > 0;
    this.SetRedPoint(this.tuPoBtn, isRed, this.tuPoBtn.width - 20, 0);
  }
}

/**
 * An empty talent stays empty: without this check the mark for "not active" would stand alone.
 */
const promise = (talent = '') =>
  talent && ColorUtil.ReplaceAttrHtml(talent) + ColorUtil.GetColorHtml('(未激活)', ColorUtil.GRAY);

const isWholePiece = ({ bigType }: GoodsVO) => bigType === ItemConst.TYPE_EQUIP;

/** Shows how many of an item the player has, and how many it takes. */
function showCost(cell: GoodsItem, cost: string): void {
  // A cost that yields no item counts as type 0 and hides the cell, so a break-through may take
  // one kind of item or two.
  const { typeId, num } = goodsCell(cost) ?? { typeId: 0, num: 0 };
  cell.visible = typeId > 0;
  if (typeId === 0) return;
  const owned = GoodsManager.instance.GetGoodsNumByTypeId(typeId);
  cell.SetGoodsVoData(GoodsVO.GetVoByTypeId(typeId));
  cell.SetGoodsNumStr(`${owned}/${num}`, owned >= num ? ColorUtil.TOTAL_GREEN : ColorUtil.FONT_RED_ITEM);
}

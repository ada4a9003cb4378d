import { ItemConst } from '#core/constants/ItemConst';
import type { p_goods } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { PoolUtil } from '#core/util/PoolUtil';
import type { Handler } from '#engine/core/Handler';
import type { StageEvent } from '#engine/core/StageEvent';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { GoodsSmallItemUI } from '#res/base/GoodsSmallItemUI';
import type { Named } from '#ui/controls/nameAtRest';
import type { UIButton } from '#ui/controls/UIButton';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { type CellTitle, GoodsMarks } from './GoodsMarks.ts';
import { GoodsStars } from './GoodsStars.ts';
import { GoodsVO } from './GoodsVO.ts';
import type { GoodsZhentuView } from './GoodsZhentuView.ts';
import { goodsHooks } from './goodsHooks.ts';

/** How a list wants its item cells; every cell gets it as its parameter. */
export interface GoodsCellLook extends CellTitle {
  /** Whether a tap does anything. */
  isClick?: boolean;
  /** Whether the chosen cell has a frame. */
  isSelect?: boolean;
  isShowBtn?: boolean;
  /** Whether the tip leads to where the item comes from. */
  isPathBtn?: boolean;
}

/** How far the frame of a soul is turned in each place, by the last digit of its kind. */
const soulTurns: Readonly<Record<number, number>> = { 2: 90, 3: 270, 4: 180 };
/** Longer names get dots. They stand on two lines unless they are to be shorter. */
const longestName = 9;
const side = 96;
/** A hero's soul is round, as its frame is. */
const soulRadius = 36;
/** Heads fill their pictures: smaller, they leave the frame of the cell to be seen. */
const headSide = 80;
const countSize = 20;
/** In cells that are seen smaller than the first, the count stays as large as at the second. */
const countScales = { small: 0.7, readable: 0.8 };

const loopName = 'loop';

/**
 * The cell that shows an item everywhere: icon and frame, count, stars or level, and the marks that its kind has. A tap
 * opens the item's tip. It stands alone or in lists; features derive their own cells from it.
 */
export class GoodsItem extends GoodsSmallItemUI implements Named {
  index!: number;
  /** Whether equipment shows what it got at the smithy. */
  isShowEquipInfo!: boolean;
  /** Whether a tap opens the tip, and whether that offers the item's actions and says where it comes from. */
  isShowTips!: boolean;
  isShowBtn!: boolean;
  isPathBtn!: boolean;
  /** Runs in place of the tip. */
  OnClickCallback?: Handler;

  private _goodsVo!: GoodsVO | null;
  private _isSelect!: boolean;
  private _isShowForgeBtn!: boolean;
  private _isHideHeroSoulBg!: boolean;
  private look!: GoodsCellLook;
  private tap!: UIButton;
  private marks!: GoodsMarks;
  private stars!: GoodsStars;
  private selectFrame?: Image;
  private _nameTxt?: Label;

  static create(): GoodsItem {
    return PoolUtil.getItemByClass(GoodsItem);
  }

  protected override initData(): void {
    this.index = -1;
    this.isShowEquipInfo = false;
    this.isShowTips = true;
    this.isShowBtn = false;
    this.isPathBtn = true;
    this._goodsVo = null;
    this._isSelect = false;
    this._isShowForgeBtn = false;
    this._isHideHeroSoulBg = false;
    this.look = {};
    this.marks = new GoodsMarks(this.box);
    this.stars = new GoodsStars(this);
  }

  // ---- which item ----

  get goodsVo(): GoodsVO | null {
    return this._goodsVo;
  }

  SetData(vo: GoodsVO | null | undefined): void {
    this.SetGoodsVoData(vo);
  }

  SetPgoodsData(record: p_goods): void {
    this.SetGoodsVoData(GoodsVO.GetVoByGoods(record));
  }

  SetItemData(typeId: number, count = 1): void {
    this.SetGoodsVoData(GoodsVO.GetVoByTypeId(typeId, count));
  }

  UpdateItem({ index, data, parameter }: UIListItemData<GoodsVO | null, GoodsCellLook | null>, isSelect = false): void {
    this.index = index;
    if (data) {
      this.setParameter(parameter);
      this.SetGoodsVoData(data);
    }
    this.isSelect = isSelect;
  }

  setParameter(look: GoodsCellLook | null): void {
    this.look = look ?? {};
    if (look?.isShowBtn !== undefined) this.isShowBtn = look.isShowBtn;
    if (look?.isPathBtn !== undefined) this.isPathBtn = look.isPathBtn;
  }

  /** Shows an item. None, or one that the item table doesn't know, leaves the cell empty. */
  SetGoodsVoData(vo: GoodsVO | null | undefined): void {
    this.Clean();
    if (!vo || vo.typeId <= 0) return;
    this._goodsVo = vo;
    this.SetIcon(vo.skin);
    this.SetGoodsNum(vo.showUINum);
    this.SetColor(vo.color);
    this.setBigTypeShow(vo);
    this.ShowColorEffect();
    this.ShowItemEffect();
    this.marks.showOf(vo, this.look, this.minLevelOf(vo));
    this.setRoundShape(vo);
    this.showSelection();
    if (this.look.isClick === false) this.clickEnable = false;
  }

  /** Empties the cell. */
  Clean(): void {
    this._goodsVo = null;
    this.icon.skin = '';
    this.numTxt.text = '';
    this.bg.visible = true;
    for (const part of [this.icon, this.colorBg, this.heroSoulFrame, this.debris, this.nationImg]) part.visible = false;
    this.stars.hide();
    this.marks.hideAll();
    if (this._nameTxt) this._nameTxt.text = '';
    this.gray = false;
    this.showSelection();
  }

  // ---- icon, frame and count ----

  SetIcon(url: string): void {
    const { chart } = this;
    chart?.setIcon(url);
    this.icon.visible = !chart;
    if (!chart) this.icon.skin = url;
    const size = this._goodsVo?.IsHero ? headSide : side;
    this.icon.size(size, size).pos((side - size) / 2, (side - size) / 2);
  }

  /** Formation charts stand in the place of the icon. */
  private get chart(): GoodsZhentuView | null {
    if (!this._goodsVo?.isZhenTu) return null;
    return this.marks.showChart(this.box.getChildIndex(this.icon));
  }

  SetColor(color: number): void {
    this.colorBg.visible = true;
    this.colorBg.skin = `${UrlConfig.COMMON_PATH}itemBg${color}.png`;
    this.chart?.setColor(color);
  }

  SetGoodsNum(value: number): void {
    const isShown = value > (this._goodsVo?.showNum ?? 1);
    this.numTxt.text = isShown ? MoneyTransformUtil.MoneyFormat(value) : '';
  }

  /** How small a list shows the cell: the count stays large enough to be read. */
  set seenScale(scale: number) {
    this.numTxt.fontSize =
      scale < countScales.small ? Math.round((countSize * countScales.readable) / scale) : countSize;
  }

  /** Writes any text in the place of the count. */
  SetGoodsNumStr(text: string | number, color = '', fontSize = 0): void {
    this.numTxt.text = String(text);
    if (color) this.numTxt.color = color;
    if (fontSize > 0) this.numTxt.fontSize = fontSize;
    this.stars.place();
  }

  HideGoodsNum(): void {
    this.numTxt.text = '';
    this.stars.place();
  }

  override get gray(): boolean {
    return this.box.gray;
  }

  override set gray(value: boolean) {
    this.box.gray = value;
  }

  // ---- stars ----

  private setBigTypeShow(vo: GoodsVO): void {
    const { bigType, isHeroSoul, star } = vo;
    if (bigType === ItemConst.TYPE_EQUIP) this.stars.showNumber(star, !isHeroSoul);
    if (bigType === ItemConst.TYPE_DEBRIS) this.stars.showNumber(star);
    this.debris.visible = bigType === ItemConst.TYPE_DEBRIS;
    const isForged = bigType === ItemConst.TYPE_EQUIP && (this.isShowEquipInfo || isHeroSoul);
    if (isForged || bigType === ItemConst.TYPE_GIFT) this.ShowEquipInfo();
    this.nationImg.visible = vo.nation > 0;
    if (vo.nation > 0) this.nationImg.skin = `${UrlConfig.COMMON_PATH}nation_${vo.nation}.png`;
  }

  /** Up to five stars side by side; more are one star with its number. */
  SetLevel(level = 0, isHideStar = true): void {
    if (level < 6 && !isHideStar) this.stars.showRow(level);
    else this.stars.showNumber(level);
  }

  // ---- marks ----

  /** Cells that lead to the smithy don't say which level equipment needs. */
  private minLevelOf({ item, isRoleEquip, IsEquip }: GoodsVO): number {
    const isUntold = item.min_level === 0 || isRoleEquip || (IsEquip && this.isShowForgeBtn);
    return isUntold ? 0 : item.min_level;
  }

  /** Shows what the smithy has made of the item. */
  ShowEquipInfo(): void {
    if (this._goodsVo) this.marks.showForged(this._goodsVo);
  }

  /** Covers a reward that was claimed. */
  setReward(show = false): void {
    this.marks.showClaimed(show);
  }

  /** A mark of the caller's own; without one, none shows. */
  setCornerMarkSkin(skin: string): void {
    this.marks.showCorner(skin);
  }

  equipVisible(visible: boolean): void {
    this.marks.setVisible('forged', visible);
  }

  setGemStackVisible(visible: boolean): void {
    this.marks.setVisible('gems', visible);
  }

  setMinLevelVisible(visible: boolean): void {
    this.marks.setVisible('minLevel', visible);
  }

  // ---- round items ----

  private setRoundShape(vo: GoodsVO): void {
    this.icon.radius = vo.isHeroSoul ? soulRadius : 0;
    this.isHideHeroSoulBg = this._isHideHeroSoulBg;
    if (!vo.isHeroSoul) return;
    this.heroSoulFrame.visible = true;
    this.heroSoulFrame.skin = `${UrlConfig.GOODS_RES_URL}hero_soul_frame/item_frame_${vo.color}.png`;
    this.heroSoulFrame.rotation = soulTurns[vo.kind % 10] ?? 0;
  }

  /** Whether the soul of a hero shows without the square behind it. */
  get isHideHeroSoulBg(): boolean {
    return this._isHideHeroSoulBg;
  }

  set isHideHeroSoulBg(value: boolean) {
    this._isHideHeroSoulBg = value;
    const isRound = value && (this._goodsVo?.isHeroSoul ?? false);
    this.colorBg.radius = isRound ? soulRadius : 0;
    this.bg.visible = !isRound;
  }

  // ---- name ----

  /** The item's name below the cell, in the colour of its quality. */
  get nameTxt(): Label {
    this._nameTxt ??= this.addChild(createNameLabel());
    return this._nameTxt;
  }

  setGoodsName(name = '', fontSize = 20, length = -1): void {
    const { nameTxt } = this;
    const isWrapped = length >= longestName || length <= 0;
    const limit = isWrapped ? longestName : length;
    const whole = name || (this._goodsVo?.item.name ?? '');
    nameTxt.wordWrap = isWrapped;
    nameTxt.width = isWrapped ? 110 : 160;
    nameTxt.fontSize = fontSize;
    nameTxt.color = ColorUtil.GetQualityToColor(this._goodsVo?.color);
    nameTxt.text = whole.length > limit + 1 ? `${whole.slice(0, limit)}...` : whole;
  }

  /** The text for a mouse that rests on the cell: the item's name, unless that stands below the cell anyway. */
  get nameAtRest(): string {
    return this._nameTxt?.text ? '' : (this._goodsVo?.name ?? '');
  }

  get nameColor(): string {
    return ColorUtil.qualityOnPicture(this._goodsVo?.color);
  }

  // ---- effects ----

  /** The light of precious items; some have a badge instead. */
  static getColorEffectName({ item }: GoodsVO): string {
    return item.light > 0 && item.light < 100 ? `item_${item.color}` : '';
  }

  ShowColorEffect(name = this._goodsVo ? GoodsItem.getColorEffectName(this._goodsVo) : ''): void {
    this.showLoop(name, this.colorBg);
  }

  ShowItemEffect(name = this._goodsVo?.item.effect ?? ''): void {
    this.showLoop(name, this.icon);
  }

  HideColorEffect(): void {
    this.colorBg.getChildByName(loopName)?.destroy();
  }

  HideItemEffect(): void {
    this.icon.getChildByName(loopName)?.destroy();
  }

  /** Each part has one effect, which shows another animation when another item comes. */
  private showLoop(name: string, parent: Image): void {
    const effect = name
      ? this.ShowEffect(name, parent, true, parent.width / 2, parent.height / 2, undefined, loopName)
      : parent.getChildByName(loopName);
    if (effect) effect.visible = name !== '';
  }

  // ---- selection ----

  get isSelect(): boolean {
    return this._isSelect;
  }

  set isSelect(value: boolean) {
    this._isSelect = value;
    this.showSelection();
  }

  private showSelection(): void {
    const isShown = this._isSelect && this._goodsVo !== null;
    if (isShown && this.look.isSelect !== false) this.selectFrame ??= this.addChild(createSelectFrame());
    if (this.selectFrame) this.selectFrame.visible = isShown;
  }

  // ---- taps ----

  protected override addClick(): void {
    this.tap = this.addOnClick(this, this, this.OnThisClick);
  }

  /** Whether the cell answers taps. If not, they go to what lies below. */
  get clickEnable(): boolean {
    return this.tap.isOn;
  }

  set clickEnable(value: boolean) {
    this.tap.isOn = value;
  }

  /** Whether the tip offers the smithy. It has nothing for fragments, and for what a hero in the temple wears. */
  get isShowForgeBtn(): boolean {
    const { isEquipDebris = false, hero_id = 0 } = this._goodsVo ?? {};
    if (isEquipDebris || (hero_id > 0 && goodsHooks.isInTemple(hero_id))) return false;
    return this._isShowForgeBtn;
  }

  set isShowForgeBtn(value: boolean) {
    this._isShowForgeBtn = value;
  }

  OnThisClick(event: StageEvent): void {
    event.stopPropagation();
    const { _goodsVo: vo } = this;
    if (!vo) return;
    if (this.OnClickCallback) this.OnClickCallback.run();
    else if (this.isShowTips && vo.IsHero) TipsUtil.OpenHeroInfoDialog(null, vo.prop_value, 0, true);
    else if (this.isShowTips) TipsUtil.ShowGoodsVoToTips(vo, this.isShowBtn, this.isShowForgeBtn, null, this.isPathBtn);
  }
}

function createNameLabel(): Label {
  const label = new Label();
  label.bold = true;
  label.leading = 2;
  label.align = 'center';
  label.centerX = 0;
  label.top = 100;
  return label;
}

function createSelectFrame(): Image {
  const frame = new Image(`${UrlConfig.COMMON_PATH}img_4.png`);
  frame.centerX = frame.centerY = 0;
  return frame;
}

PoolUtil.setPreloadObjNum('GoodsItem', GoodsItem, 30);

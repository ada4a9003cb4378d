import { numbersFrom } from '#core/config/cells';
import { MiscConst } from '#core/constants/MiscConst';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import type { Button } from '#engine/ui/Button';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import type { RichText } from '#engine/ui/RichText';
import type { HeroEquipVo } from '#modules/heroes/hero/HeroEquipVo';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { rollNumbers } from '#ui/controls/rollNumbers';
import { showLock } from '#ui/controls/showLock';
import type { AlertOptions } from '#ui/dialogs/AlertDialog';
import type { BaseView } from '#ui/dialogs/BaseView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EquipDataCenter } from '../../equip/EquipDataCenter.ts';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';

/** How many levels all pieces get by one request. */
const levelsAtOnce = 5;

/** What the pages that compare a level with the next one have in common. */
interface LevelPage extends BaseView {
  readonly curAttrValueHtml: RichText;
  readonly nextAttrValueHtml: RichText;
  readonly arrow: Image;
  readonly maxLvIcon: Image;
  readonly oneBtn: Button;
  readonly onekeyBtn: Button;
}

/** A page that also names the limit of a piece's levels. */
interface LimitedPage extends LevelPage {
  readonly limitTxt: Label;
}

/** Shows a piece at its present level of a kind and at the next one. Returns whether there is a next one. */
export function showLevels(page: LevelPage, type: number, piece: GoodsVO | null): boolean {
  const { instance: smithy } = ForgeDataCenter;
  const canRise = piece !== null && !isAtLastLevel(type, piece);
  const level = piece ? smithy.levelOf(type, piece) : 0;
  const present = piece ? describe(type, piece, level, `当前${smithy.nameOf(type)}`) : '';
  rollNumbers(page.curAttrValueHtml, present, piece?.oid);
  page.nextAttrValueHtml.innerHTML = canRise ? describe(type, piece, level + 1, '下一等级') : '';
  page.nextAttrValueHtml.visible = page.arrow.visible = canRise;
  page.oneBtn.visible = page.onekeyBtn.visible = canRise;
  page.maxLvIcon.visible = piece !== null && !canRise;
  return canRise;
}

export function isAtLastLevel(type: number, piece: GoodsVO): boolean {
  const { instance: smithy } = ForgeDataCenter;
  return smithy.levelOf(type, piece) >= smithy.getEquipMaxForgeLevel(type, piece.typeId);
}

function describe(type: number, piece: GoodsVO, level: number, title: string): string {
  const row = ForgeDataCenter.instance.levelRow(type, piece, level);
  const attributes = FightAttrMgr.instance.parseAttrVo(row).map(({ line }) => line);
  return [`${title}：${level}`, ...attributes].join('<br/>');
}

/** In what strengthening and enchanting differ. */
interface LevelTerms {
  readonly type: number;
  /** How the question whether to raise all pieces can be switched off until tomorrow. */
  readonly question: Partial<AlertOptions>;
  /** What the next level of a piece costs, where it's paid in silver: the question names the sum. */
  silverFor?(typeId: number, level: number): number;
  /** Whether a guide leads the player through raising all pieces: then he isn't asked. */
  isGuided?(): boolean;
}

/**
 * The buttons by which equipment is raised level by level, never above the role's own: strengthening and enchanting
 * have them alike.
 */
export class LevelForging {
  private readonly terms: LevelTerms;
  private readonly oneBtn: Button;
  private readonly allBtn: Button;
  private readonly limitTxt: Label;
  private worn: HeroEquipVo | null = null;
  private piece: GoodsVO | null = null;

  constructor(page: LimitedPage, terms: LevelTerms) {
    this.terms = terms;
    this.oneBtn = page.oneBtn;
    this.allBtn = page.onekeyBtn;
    this.limitTxt = page.limitTxt;
    // Without the usual pause between taps: players gain levels by tapping on and on.
    page.addOnClick(this, page.oneBtn, this.raise, EventType.CLICK, null, 0);
    page.addOnClick(this, page.onekeyBtn, this.askForAll);
  }

  setData(worn: HeroEquipVo, piece: GoodsVO | null): void {
    this.worn = worn;
    this.piece = piece;
    const openLevel = MiscConst.auto_equips_reinforce_lv_limit;
    const isAtLimit = piece !== null && this.isAtLimit(piece);
    this.oneBtn.gray = isAtLimit;
    this.limitTxt.text = isAtLimit && !isAtLastLevel(this.terms.type, piece) ? this.limit : '';
    showLock(this.allBtn, roleState.myLevel < openLevel ? `${openLevel}级解锁` : '');
    this.allBtn.gray = !worn.equipList.some((one) => this.canRaise(one));
  }

  /** Whether the piece can get its next level, and the player can pay for it. */
  private canRaise(piece: GoodsVO): boolean {
    return !this.isAtLimit(piece) && EquipDataCenter.instance.isForgeRedPoint(this.terms.type, piece.goods) > 0;
  }

  private get name(): string {
    return ForgeDataCenter.instance.nameOf(this.terms.type);
  }

  /** Whether a piece has reached its limit, which is the role's own level. */
  private isAtLimit(piece: GoodsVO): boolean {
    return ForgeDataCenter.instance.levelOf(this.terms.type, piece) >= roleState.myLevel;
  }

  private get limit(): string {
    return `装备${this.name}等级上限为主角等级`;
  }

  private raise(): void {
    const { worn, piece, terms } = this;
    if (!worn || !piece) return;
    if (isAtLastLevel(terms.type, piece)) TipsUtil.showTips('已满级');
    else if (this.isAtLimit(piece)) TipsUtil.showTips(this.limit);
    else ForgeDataCenter.instance.m_equip_reinforce_tos(worn.hero_id, terms.type, piece.oid);
  }

  private askForAll(): void {
    const { worn, terms } = this;
    const openLevel = MiscConst.auto_equips_reinforce_lv_limit;
    if (!worn?.isHasEquip) return;
    if (worn.hero_id <= 0) TipsUtil.showTips('请先穿戴装备');
    else if (worn.equipList.every((piece) => this.isAtLimit(piece))) TipsUtil.showTips(this.limit);
    else if (roleState.myLevel < openLevel) TipsUtil.showTips(`${openLevel}级开启一键${this.name}`);
    else if (terms.isGuided?.()) this.raiseAll(worn.hero_id);
    else this.ask(worn);
  }

  private ask({ hero_id, equipList }: HeroEquipVo): void {
    const count = ColorUtil.GetColorHtml(levelsAtOnce, ColorUtil.FONT_GREEN);
    const text = `您确定对武将身上的所有装备进行&nbsp;${count}&nbsp;次${this.name}吗？`;
    const silver = equipList.reduce((sum, piece) => sum + this.silverForAll(piece), 0);
    const price = silver > 0 ? `<br>共需银币${ColorUtil.GetColorHtml(silver, ColorUtil.FONT_GREEN)}` : '';
    TipsUtil.showDialog(this, text + price, `一键${this.name}`, () => this.raiseAll(hero_id), this.terms.question);
  }

  private silverForAll(piece: GoodsVO): number {
    const { type, silverFor } = this.terms;
    const level = ForgeDataCenter.instance.levelOf(type, piece);
    const last = Math.min(roleState.myLevel, ForgeDataCenter.instance.getEquipMaxForgeLevel(type, piece.typeId));
    const levels = numbersFrom(level, Math.min(level + levelsAtOnce, last) - 1);
    return levels.reduce((sum, one) => sum + (silverFor?.(piece.typeId, one) ?? 0), 0);
  }

  private raiseAll(heroId: number): void {
    ForgeDataCenter.instance.m_equip_auto_reinforce_tos(heroId, this.terms.type, levelsAtOnce);
  }
}

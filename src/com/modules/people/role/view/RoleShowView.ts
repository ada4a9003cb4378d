/*
 * Lists the figures for the role, shows the chosen one as a model and tells up to two conditions
 * with their state. Refresh filters, sorts and selects; choose stores the pick, loads it into the
 * one shared model and writes the conditions, for which wayTo supplies the first. The button wears
 * whatever choose stored last.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { LookType } from '#core/constants/LookType';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import type { Label } from '#engine/ui/Label';
import { RoleShowViewUI } from '#res/role/RoleShowViewUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { RoleHeadItem } from '#ui/controls/RoleHeadItem';
import { GameUtil } from '#ui/GameUtil';
import { UIList } from '#ui/lists/UIList';
import { fitsSex, hasLook, isWorn, type Look, looksOf, ownedFirst, placeOf, wear } from '../looks.ts';
import { RoleDataCenter } from '../RoleDataCenter.ts';

/** Long weapons stay within the panel. */
const modelScale = 1.4;
/**
 * Text and colour travel together, so show can copy both onto a label in one step.
 */
const done = { text: '已完成', color: textColor.good };
const undone = { text: '未完成', color: ColorUtil.RED };

const isBase = ({ fashion_id }: Look) => RoleDataCenter.instance.isBaseBodyShow(fashion_id);
const heroOf = ({ need_hero_id }: Look) => ConfigManager.cfg_hero_baseCache.get(need_hero_id);

/** The figures as which the role may appear, and what they wait for. */
export class RoleShowView extends RoleShowViewUI {
  private figures!: UIList<RoleHeadItem>;
  private model!: T8AnimationGrp;
  private chosen!: Look | null;

  protected override initData(): void {
    this.chosen = null;
  }

  protected override initUI(): void {
    this.figures = UIList.SetUIList(this, this.listBox, RoleHeadItem, ({ data }) => this.choose(data as Look), false);
    this.figures.SetSpace(27, 34);
    // Made once and empty; choose loads each picked figure into this same model.
    this.model = GameUtil.createT8AnimationGrpEmpty(this.bodyImg, 0, 0, modelScale);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnChange, () => this.chosen && wear(this.chosen));
  }

  protected override Refresh(): void {
    const looks = looksOf(LookType.TYPE_BODY_SHOW)
      .filter((look) => fitsSex(look, look.fashion_id))
      .sort(compare);
    const shown = this.chosen?.fashion_id ?? roleState.myappearance;
    this.figures.array = looks;
    this.figures.choose(placeOf(shown, looks));
  }

  private choose(look: Look): void {
    this.chosen = look;
    this.btnChange.gray = isWorn(look);
    const { need_hero_id, need_hero_fashion, need_level } = look;
    // A need_hero_id of 0 falls through to need_hero_fashion.
    GameUtil.getHeroSkinByTypeId2(need_hero_id || need_hero_fashion, this.model, ESkeletonType.MODEL_ACTION);
    if (isBase(look)) {
      show(this.conditionTxt1, this.stateTxt1, '人物等级达到1 ', true);
      // Base figures have one condition. The second pair of labels must be emptied, or it would
      // keep the words of the figure chosen before.
      this.conditionTxt2.text = this.stateTxt2.text = '';
      return;
    }
    const [condition, isMet] = wayTo(look);
    show(this.conditionTxt1, this.stateTxt1, condition, isMet);
    show(this.conditionTxt2, this.stateTxt2, `人物等级达到 ${need_level}`, need_level <= roleState.myLevel);
  }
}

function show(text: Label, state: Label, condition: string, isMet: boolean): void {
  text.text = condition;
  Object.assign(state, isMet ? done : undone);
}

/** How the player gets an appearance, and whether he has done it. */
function wayTo(look: Look): [condition: string, isMet: boolean] {
  // A hero decides first, so a figure with a known hero is never described as a fashion or an
  // item. Without a row for need_hero_id, heroOf gives undefined and the look itself is asked.
  const hero = heroOf(look);
  if (hero) return [`获得武将 ${hero.name}`, RoleDataCenter.instance.getIsActiveHero(hero.type_id)];
  const isFashion = ConfigManager.cfg_fashionCache.has(look.fashion_id);
  return [isFashion ? '全民时装活动获得 ' : '道具激活', hasLook(look)];
}

/** Base figures first, then what the role has: the heroes with more stars before the others. */
function compare(a: Look, b: Look): number {
  const [first, second] = [heroOf(a), heroOf(b)];
  // With 5 stars against 4 the result is 4 - 5 = -1, so the first stays ahead. Equal stars go by
  // the lower type_id.
  const among =
    first && second
      ? second.init_star - first.init_star || first.type_id - second.type_id
      : a.need_hero_id - b.need_hero_id;
  // Each step counts only if the former gave 0. Where the role lacks a, the last step gives 0 too,
  // and the stable sort keeps the order from looksOf.
  return Number(isBase(b)) - Number(isBase(a)) || ownedFirst(a, b) || (hasLook(a) ? among : 0);
}

import type { Box } from '#engine/ui/Box';
import { HeroLevelItemUI } from '#res/heroInfo/HeroLevelItemUI';
import { UILabel } from '#ui/controls/UILabel';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FightAttrVO } from './FightAttrVO.ts';

/** An attribute now, and after the next step. */
export interface AttributeStep {
  readonly currentCfg: FightAttrVO;
  readonly nextCfg?: FightAttrVO;
  /** Whether there is no next step. */
  readonly isMax: boolean;
  /** A word before the name that tells who gets the attribute, where that isn't plain. */
  readonly scope?: string;
}

/**
 * The steps of several attributes. Without `next` there is no further step. An attribute that comes with the next step
 * is 0 before.
 */
export const stepsOf = (now: readonly FightAttrVO[], next: readonly FightAttrVO[], scope = ''): AttributeStep[] =>
  (next.length > 0 ? next : now).map((attribute) => {
    const currentCfg = now.find(({ code }) => code === attribute.code) ?? Object.assign(attribute.clone(), { val: 0 });
    return { currentCfg, nextCfg: attribute, isMax: next.length === 0, scope };
  });

/**
 * An attribute now, and by how much the next step raises it. The list's parameter says whose attributes they are:
 * numbers only roll while that stays the same.
 */
export class HeroLevelUpdateItem extends HeroLevelItemUI {
  private value!: UILabel;

  protected override initUI(): void {
    this.value = UILabel.create(this.oldValueTxt);
  }

  UpdateItem({ data, parameter: owner }: UIListItemData<AttributeStep, unknown>): void {
    const { currentCfg, nextCfg, isMax, scope = '' } = data;
    this.maxBox.visible = isMax;
    this.normalBox.visible = !isMax;
    this.arrNameTxt.text = this.valueNameTxt.text = scope + currentCfg.name;
    this.maxValueTxt.text = currentCfg.valStringLimitLen;
    if (this.value.checkIsTempDataChange(owner)) this.value.text = currentCfg.valStringLimitLen;
    else this.value.setNumberLerp(currentCfg.valStringLimitLen);
    const gain = nextCfg ? nextCfg.val - currentCfg.val : 0;
    this.upImg.visible = gain !== 0;
    this.addValueTxt.text = nextCfg && gain ? FightAttrVO.formatValLimitLen(gain, nextCfg.val_type) : '';
  }
}

/** What training raises: up to four attributes have room, fewer stand further apart. */
export function listOfSteps(box: Box): UIList<HeroLevelUpdateItem> {
  const list = UIList.SetUIList(null, box, HeroLevelUpdateItem);
  list.SetRepeat(1, 4);
  list.SetSpace(0, -6);
  list.isBoxSpread = true;
  return list;
}

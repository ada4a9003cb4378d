import { ItemConst } from '#core/constants/ItemConst';
import { roleState } from '#core/roleState';
import type { Box } from '#engine/ui/Box';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { type HeroLevelUpdateItem, stepsOf } from '#modules/items/attributes/HeroLevelUpdateItem';
import { EffectUtil } from '#ui/animation/EffectUtil';
import type { BaseView } from '#ui/dialogs/BaseView';
import type { UIList } from '#ui/lists/UIList';
import type { TabPage } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** A page of the mounts' training. It shows the mount that `RideDataCenter` has in training. */
export interface RidePage extends TabPage {
  UpdateData(): void;
}

/** What the pages that compare a mount with its next step have in common. */
interface StepPage extends BaseView {
  readonly attributes: UIList<HeroLevelUpdateItem>;
  readonly oldLevelTxt: Label;
  readonly newLevelTxt: Label;
  readonly jianTouIcon: Image;
  /** What the step costs. After the last step, a mark stands in its place. */
  readonly normalRightBox: Box;
}

interface Step {
  /** Whose attributes are shown: numbers roll only while they are the same one's. */
  readonly owner: unknown;
  readonly now: readonly FightAttrVO[];
  /** The attributes after the step; null after the last one. */
  readonly next: readonly FightAttrVO[] | null;
  readonly texts: readonly [now: string, next: string];
}

/** Tells which level the lord must have for the next step, as long as he lacks it. */
export function showNeededLevel(label: Label, level: number): void {
  label.text = `需要主公${level}级`;
  label.visible = level > roleState.myLevel;
}

export const attributesOf = (row: object | undefined) =>
  FightAttrMgr.instance.parseAttrVo(row).sort(ItemConst.SortAttr);

export function showStep(page: StepPage, maxMark: Image, { owner, now, next, texts }: Step): void {
  const isMax = next === null;
  page.oldLevelTxt.text = texts[0];
  page.newLevelTxt.text = isMax ? '' : texts[1];
  page.normalRightBox.visible = page.jianTouIcon.visible = !isMax;
  maxMark.visible = isMax;
  page.attributes.parameter = owner;
  page.attributes.array = stepsOf(now, next ?? []);
}

/** Celebrates when the mount on a page has grown since the page last showed it. */
export class Growth {
  private readonly page: BaseView;
  private readonly text: string;
  private shown: { readonly oid: number; readonly value: number } | null = null;

  constructor(page: BaseView, text: string) {
    this.page = page;
    this.text = text;
  }

  show(oid: number, value: number): void {
    const { shown } = this;
    this.shown = { oid, value };
    if (shown?.oid !== oid || value <= shown.value) return;
    EffectUtil.ScaleEffect(this.page.ShowEffectCenter('shengji', this.page, false, 0, -640));
    TipsUtil.showTips(this.text);
  }
}

import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LineUpDataCenter } from '#modules/heroes/lineUp/LineUpDataCenter';
import { LineUpDialog } from '#modules/heroes/lineUp/LineUpDialog';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ChaosDataCenter } from '../ChaosDataCenter.ts';
import { markBuffed } from '../markBuffed.ts';
import { LineUpChaosRuleItem } from '../view/LineUpChaosRuleItem.ts';
import { LineUpChaosSelectView } from '../view/LineUpChaosSelectView.ts';

/** The heights of the three rows of places. They stand closer together than elsewhere, as the rule lies above them. */
const rows = [292, 430, 568];
/** In rows so close, a hero of full size would hide the name of the one behind him. */
const figureScale = 0.86;
const choiceMs = 200;

/** Arranges heroes by the rule of the chaos copy. It makes a proposal of its own at once. */
export class LineUpChaosDialog extends LineUpDialog {
  private rule: LineUpChaosRuleItem | null = null;
  private picker!: LineUpChaosSelectView;

  protected override initUI(): void {
    const { pos_0, pos_1, pos_2, pos_3, pos_4, pos_5 } = this;
    for (const [index, place] of [pos_0, pos_1, pos_2, pos_3, pos_4, pos_5].entries()) place.y = rows[index % 3];
    super.initUI();
    for (const { spr } of this.formation.cards) spr.scale(figureScale);
  }

  protected override addEvent(): void {
    super.addEvent();
    this.addEventListener(ModuleCommand.CHAOS_COPY_INFO, this, this.showRule);
  }

  override onOpen(param: Parameters<LineUpDialog['onOpen']>[0] = null): void {
    super.onOpen(param);
    if (ChaosDataCenter.instance.chaosCopyInfo) this.showRule();
    else ChaosDataCenter.instance.m_chaos_copy_info_tos();
  }

  private showRule(): void {
    if (!this.rule) {
      this.rule = this.addChild(new LineUpChaosRuleItem());
      this.rule.pos(10, 88);
      this.timer.once(choiceMs, this, () => this.picker.propose());
    }
    this.rule.show(this.draft.fielded.length);
    markBuffed(this.formation.places);
  }

  protected override createHeroSelect(): LineUpChaosSelectView {
    this.picker = new LineUpChaosSelectView(this.draft);
    return this.picker;
  }

  protected override showLineUp(): void {
    super.showLineUp();
    this.rule?.show(this.draft.fielded.length);
  }

  protected override get isComplete(): boolean {
    return super.isComplete && ChaosDataCenter.instance.checkListIsRule(this.draft.heroIds);
  }

  /** The dialog's own proposal needn't be saved: it is made anew each time. */
  protected override get isChanged(): boolean {
    const { proposal } = this.picker;
    return super.isChanged && !(proposal && this.draft.equals(proposal));
  }

  protected override onClickBtnOk(): void {
    if (ChaosDataCenter.instance.checkListIsRule(this.draft.heroIds)) super.onClickBtnOk();
    else TipsUtil.showTips('不符合混沌规则!');
  }

  // ---- back to the passes ----

  protected override onSaved(): void {
    super.onSaved();
    if (!LineUpDataCenter.instance.isMultiLineUpDialog) this.dispatchEvent(ModuleCommand.OPEN_CHAOS_DIALOG);
  }

  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.OPEN_CHAOS_DIALOG);
  }
}

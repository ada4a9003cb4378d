/*
 * Shows a given list of buffs under three buttons: all, gains or losses. Opening stores the list
 * and chooses "all"; each tap goes through `showBy`, which filters the stored list anew and sets
 * the rows, the empty note and the arrow together. The list is not fetched again while the dialog
 * is open.
 */
import type { BuffDataVo } from '#battle/playback/BuffDataVo';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { TweenUtil } from '#core/util/TweenUtil';
import type { Button } from '#engine/ui/Button';
import { FightBuffInfoDialogUI } from '#res/fight/FightBuffInfoDialogUI';
import { UIList } from '#ui/lists/UIList';
import { chooseButton } from '../view/chooseButton.ts';
import { FightBuffInfoItem } from '../view/FightBuffInfoItem.ts';

/**
 * More entries than this bring up the bouncing arrow: with six it stays hidden, with seven it
 * shows.
 */
const rows = 6;
/** Kinds of buffs: `gainType`. */
const loss = 0;
const gain = 1;

/** The buffs of one fighter with what they do: all of them, or those that help or harm him. */
export class FightBuffInfoDialog extends FightBuffInfoDialogUI {
  private matchType!: number;
  private vos!: readonly BuffDataVo[];
  private entries!: UIList<FightBuffInfoItem>;

  protected override initData(): void {
    this.resName = UrlConfig.FIGHT_BUFF_RES;
  }

  protected override initUI(): void {
    this.isTopDialog = true;
    this.pageKind = 'parts';
    this.entries = UIList.SetUIList(this, this.buffBox, FightBuffInfoItem);
    this.entries.SetSpace(0, 4);
    this.nullTipsTxt.UpdateInfo('暂无状态');
    TweenUtil.onUpDown(this.jiaoTouIcon, 10, 400);
  }

  protected override addClick(): void {
    for (const button of this.choices) this.addOnClick(this, button, () => this.showBy(button));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.FIGHT_FINISH_END, this, this.onFightEnd);
  }

  /**
   * A getter, as the buttons are fields of the scene; `addClick` and `showBy` share it, so a
   * button added here is both clickable and marked.
   */
  private get choices(): Button[] {
    return [this.allBtn, this.jiaBtn, this.jianBtn];
  }

  override onOpen({ vos, match_type }: { vos: readonly BuffDataVo[]; match_type: number }): void {
    this.vos = vos;
    this.matchType = match_type;
    this.showBy(this.allBtn);
  }

  private showBy(chosen: Button): void {
    chooseButton(this.choices, chosen);
    // For the "all" button this also yields `loss`, but the next line then takes the whole list
    // and ignores it. A buff of any other `gainType` would appear under "all" alone.
    const wanted = chosen === this.jiaBtn ? gain : loss;
    const vos = chosen === this.allBtn ? this.vos : this.vos.filter(({ gainType }) => gainType === wanted);
    this.entries.array = vos;
    this.nullTipsTxt.visible = vos.length === 0;
    this.jiaoTouIcon.visible = vos.length > rows;
  }

  private onFightEnd(matchType: number): void {
    // Compares match types, so the end of a different kind of fight doesn't close the list.
    if (matchType === this.matchType) this.close();
  }
}

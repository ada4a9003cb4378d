import { GameConst } from '#core/constants/GameConst';
import { EventType } from '#engine/core/EventType';
import type { Handler } from '#engine/core/Handler';
import { dialogs } from '#engine/ui/dialogs';
import { leaveAsking } from '#ui/dialogs/unsaved';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { LineUpDataCenter } from './LineUpDataCenter.ts';
import { LineUpDialog, type LineUpParam, type LineUpTask } from './LineUpDialog.ts';

/** These modes arrange their heroes on screens of their own. */
const elsewhere: readonly number[] = [GameConst.MATCH_TYPE_WAR, GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR];

/** Editors of modes with rules of their own; their features put them in. */
export const lineUpVariants = new Map<number, typeof LineUpDialog>();

/**
 * The open line-up: one at a time, or several between which the player changes. Those that are out of sight keep what
 * hasn't been saved yet, and all close with the first.
 */
export class LineUpEditors {
  private readonly editors = new Map<number, LineUpDialog>();
  private current: LineUpDialog | null = null;

  open(
    lineUpType: number,
    callback: Handler | null = null,
    param: LineUpParam | null = null,
    isMultiple = false,
  ): void {
    const nation = this.current?.nation ?? 0;
    const show = () => this.show({ lineUpType, callback, scenename: placeOf(param) }, param, nation);
    if (isMultiple) show();
    else this.leaveAll(show);
  }

  private show(task: LineUpTask, param: LineUpParam | null, nation: number): void {
    const { lineUpType } = task;
    this.hideCurrent();
    if (lineUpType <= 0 || elsewhere.includes(lineUpType)) return;
    const kept = this.editors.get(lineUpType);
    this.current = kept ?? this.create(task);
    this.current.nation = nation;
    if (kept) bringToFront(kept);
    else this.current.open(false, param, false);
  }

  private create(task: LineUpTask): LineUpDialog {
    const { lineUpType } = task;
    const Editor = lineUpVariants.get(lineUpType) ?? LineUpDialog;
    const editor = new Editor(task);
    editor.on(EventType.CLOSE, this, this.closeAll);
    editor.company = () => [...this.editors.values()];
    this.editors.set(lineUpType, editor);
    return editor;
  }

  private hideCurrent(): void {
    if (this.current) this.current.visible = false;
    this.current = null;
  }

  /** Begins with the main line-up; the editors themselves lead on to the others. */
  openSeveral(): void {
    this.leaveAll(() => {
      LineUpDataCenter.instance.isMultiLineUpDialog = true;
      this.open(HeroDataCenter.LINE_UP_FIGHT, null, null, true);
    });
  }

  /** Closes the line-up of a fight that is over. Without a type, whatever single line-up is open. */
  closeSingle(lineUpType?: number): void {
    if (LineUpDataCenter.instance.isMultiLineUpDialog || !this.current) return;
    if (lineUpType === undefined || lineUpType === this.current.lineUpType) this.current.giveWay();
  }

  /** Closes all line-ups, and then runs `turn`. The player is asked first about what he hasn't saved. */
  private leaveAll(turn: () => void): void {
    leaveAsking(this.current, this.current?.unsaved ?? null, () => {
      this.closeAll();
      turn();
    });
  }

  closeAll(): void {
    const open = [...this.editors.values()];
    this.editors.clear();
    this.current = null;
    LineUpDataCenter.instance.isMultiLineUpDialog = false;
    for (const editor of open) editor.close();
  }
}

const placeOf = (param: LineUpParam | null) => (typeof param === 'object' ? param?.scenename : undefined);

function bringToFront(editor: LineUpDialog): void {
  dialogs.addChild(editor);
  editor.visible = true;
}

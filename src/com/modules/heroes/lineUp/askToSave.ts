import { TipsUtil } from '#ui/TipsUtil';

/** What a player has changed, and would lose. Its editor may have closed by the time of the answer. */
export interface Unsaved {
  readonly save: () => void;
  /** Where something would go on showing it. */
  readonly undo?: () => void;
}

/** Whoever goes off to train a hero whom he has just fielded wants to find him there again. */
export function askToSave(changes: readonly Unsaved[]): void {
  if (changes.length === 0) return;
  const save = () => {
    for (const change of changes) change.save();
  };
  const undo = () => {
    for (const change of changes) change.undo?.();
  };
  TipsUtil.showDialog(TipsUtil, '阵容已发生改变，是否保存？', '提示', save, {
    okName: '保 存',
    cancelName: '不保存',
    cancelCall: undo,
  });
}

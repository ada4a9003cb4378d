import { hooks } from '#core/hooks';

/** What a player has made on a screen, and would lose with it: he stays, or gives it up. */
export interface Unsaved {
  readonly question: string;
  readonly save?: () => void;
}

/** Work that can still be saved when the screen has gone, or shows something else. */
export interface Savable extends Unsaved {
  readonly save: () => void;
  /** Runs if the player doesn't save it, where something would go on showing it. */
  readonly undo?: () => void;
}

/** Asks whether to keep it before something else takes its place. A tap beside the question leads back to it. */
export function askToSave({ question, save, undo }: Savable, goOn?: () => void): void {
  const then = (act?: () => void) => () => {
    goOn?.();
    act?.();
  };
  const answers = { okName: '保 存', cancelName: '不保存', cancelCall: then(undo), staysOpen: true };
  hooks.tips.showDialog(null, question, '提示', then(save), answers);
}

const isSavable = (work: Unsaved): work is Savable => work.save !== undefined;

/** Leaves a screen, and asks before anything that was made there is lost. */
export function leaveAsking(screen: object | null, unsaved: Unsaved | null, leave: () => void): void {
  if (!unsaved) leave();
  else if (isSavable(unsaved)) askToSave(unsaved, leave);
  else hooks.tips.showDialog(screen, unsaved.question, '', leave);
}

/** Several that close together. */
export function allUnsaved(works: readonly Savable[]): Savable | null {
  const [first] = works;
  if (!first) return null;
  return {
    question: first.question,
    save: () => {
      for (const { save } of works) save();
    },
    undo: () => {
      for (const { undo } of works) undo?.();
    },
  };
}

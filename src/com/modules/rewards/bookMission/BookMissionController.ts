/*
 * Registers the book's dialog and hands the server's messages to `BookMissionDataCenter`.
 * `ASK_FOR_STATE` sends the request for the whole state. `UPDATE_BOOK_MISSION` is dispatched only
 * after the data is stored, so that listeners read the new state.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { BookMissionDataCenter } from './BookMissionDataCenter.ts';
import { BookMissionDialog } from './dialog/BookMissionDialog.ts';

/** Keeps the mission book as the server tells it, and opens it. */
export class BookMissionController extends BaseController {
  protected override initModuleListeners(): void {
    const { OPEN_BOOK_MISSION_DIALOG } = ModuleCommand;
    this.registerDialog(BookMissionDialog, OPEN_BOOK_MISSION_DIALOG);
    // The target is 0 because only the taking of a reward names a chapter.
    this.addEventListener(ModuleCommand.ASK_FOR_STATE, this, () =>
      BookMissionDataCenter.instance.m_book_mission_op_tos(BookMissionDataCenter.OP_TYPE_INFO, 0),
    );
    keepCounted(this, () => BookMissionDataCenter.instance.CheckRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.BOOK_MISSION_INFO, (info) => {
      BookMissionDataCenter.instance.info = info;
      this.dispatchEvent(ModuleCommand.UPDATE_BOOK_MISSION);
    });
    this.addSocketListener(SocketCommand.BOOK_MISSION_UPDATE, (changes) => {
      // A change may name only a few chapters and missions. Assigned like the full state above, it
      // would wipe out the others, so it is merged.
      BookMissionDataCenter.instance.update(changes);
      this.dispatchEvent(ModuleCommand.UPDATE_BOOK_MISSION);
    });
  }
}

import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameUtil } from '#ui/GameUtil';

/** Follows a link out of the hub, or of a dialog like it, which closes if the way is open. It may lead back into one. */
export function leaveHub(link: string): void {
  GameUtil.gotoSystemPanel(link, ModuleCommand.CLOSE_TIME_ACT_DIALOG);
}

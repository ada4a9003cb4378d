import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SystemAccess } from '#core/SystemAccess';

/** Follows a link out of the hub, or of a dialog like it, which closes if the way is open. It may lead back into one. */
export function leaveHub(link: string): void {
  SystemAccess.gotoSystemPanel(link, ModuleCommand.CLOSE_TIME_ACT_DIALOG);
}

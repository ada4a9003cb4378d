import { SocketCommand } from '#modules/SocketCommand';
import { closeWhenDone } from '#ui/dialogs/awaitAnswer';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import type { m_wars_operate_toc } from '../wars/warsMessages.ts';

/** The legion is about to be called before a city: the dialog has done its work when it has been. */
export function closeOnceRallied(dialog: BaseDialog, warType: number, cityId: number): void {
  const isRallied = () => WarState.of(warType).city(cityId)?.status === WarCodes.CITY_STATUS_XUAN_WAR;
  // Others may be there already.
  const wasRallied = isRallied();
  closeWhenDone(
    dialog,
    SocketCommand.WARS_OPERATE,
    ({ op_type, city_id }: m_wars_operate_toc) => op_type === WarCodes.TYPE_DECLARE_WAR && city_id === cityId,
    () => !wasRallied && isRallied(),
  );
}

import { SocketCommand } from '#modules/SocketCommand';
import { closeWhenDone } from '#ui/dialogs/awaitAnswer';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import type { m_wars_operate_toc } from '../wars/warsMessages.ts';

/** Closes a dialog that has just called the legion to attack a city, as soon as the server has confirmed it. */
export function closeOnceRallied(dialog: BaseDialog, warType: number, cityId: number): void {
  const isRallied = () => WarState.of(warType).city(cityId)?.status === WarCodes.CITY_STATUS_XUAN_WAR;
  // Another leader may have called the legion there before: then the city's state confirms nothing.
  const wasRallied = isRallied();
  closeWhenDone(
    dialog,
    SocketCommand.WARS_OPERATE,
    ({ op_type, city_id }: m_wars_operate_toc) => op_type === WarCodes.TYPE_DECLARE_WAR && city_id === cityId,
    () => !wasRallied && isRallied(),
  );
}

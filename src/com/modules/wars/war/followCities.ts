import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import type { BaseView } from '#ui/dialogs/BaseView';
import { WarCodes } from '../wars/WarCodes.ts';
import type { m_wars_update_city_toc } from '../wars/warsMessages.ts';

/** Keeps a list of rallies up to date: calls `ask` when one begins, or something happens to a listed city. */
export function followCities(
  screen: BaseDialog | BaseView,
  isListed: (cityId: number) => boolean,
  ask: (update: m_wars_update_city_toc) => void,
): void {
  screen.addEventListener(ModuleCommand.M_WAR_CITY_INFO_SM, screen, (update: m_wars_update_city_toc) => {
    const { city_id, status } = update.city_info;
    if (status === WarCodes.CITY_STATUS_XUAN_WAR || isListed(city_id)) ask.call(screen, update);
  });
}

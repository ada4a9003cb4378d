import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { BaseDialog } from '#ui/BaseDialog';
import type { BaseView } from '#ui/BaseView';
import type { m_wars_update_city_toc } from '../wars/warsMessages.ts';

/** Rallies set out, end, or others take their city first: a list of them that lies open is asked for anew. */
export function followCities(
  screen: BaseDialog | BaseView,
  isListed: (cityId: number) => boolean,
  ask: (update: m_wars_update_city_toc) => void,
): void {
  screen.addEventListener(ModuleCommand.M_WAR_CITY_INFO_SM, screen, (update: m_wars_update_city_toc) => {
    if (isListed(update.city_info.city_id)) ask.call(screen, update);
  });
}

import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Box } from '#engine/ui/Box';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import type { BaseView } from '#ui/dialogs/BaseView';
import { UIList } from '#ui/lists/UIList';
import { followCities } from './followCities.ts';
import type { RallySlot } from './view/RallySlot.ts';
import { WarDataCenter } from './WarDataCenter.ts';
import type { m_war_assemble_list_toc } from './warMessages.ts';

/** How many rallies a legion can have at a time. */
const slots = 3;

/** Lists the rallies of the legion as the server tells of them; `askForRallies` begins it. */
export function listRallies(screen: BaseDialog | BaseView, box: Box, slot: new () => RallySlot, space: number): void {
  const rallies = UIList.SetUIList(screen, box, slot);
  rallies.SetRepeat(slots, 1);
  rallies.SetSpace(space);
  // Before the server has answered, no place looks free.
  rallies.isFillGrid = true;
  screen.addEventListener(ModuleCommand.WAR_ASSEMBLE_LIST, screen, ({ list }: m_war_assemble_list_toc) => {
    rallies.array = list;
  });
  const isListed = (cityId: number) => [...rallies.array.values()].some(({ data }) => data?.key === cityId);
  followCities(screen, isListed, askForRallies);
}

export function askForRallies(): void {
  WarDataCenter.instance.m_war_assemble_list_tos();
}

import { owedBy } from '#core/owed';
import type { TabPageClass } from '#ui/tabs/UITabData';

export const welfareHooks = {
  /** The page about the first teams to beat each boss of the cross-server teams. */
  firstPassPage: owedBy('crossTeam', (): TabPageClass | null => null),
};

/*
 * Builds a tab bar for switching between line-up screens. The table gives each tab its name and
 * line-up type, and the type travels as the tab's data to the check and to the click callback. A
 * click on another type puts this bar back on its own tab and opens that line-up's dialog.
 */
import { GameConst } from '#core/constants/GameConst';
import { SystemAccess } from '#core/SystemAccess';
import { Handler } from '#engine/core/Handler';
import type { Sprite } from '#engine/display/Sprite';
import type { Box } from '#engine/ui/Box';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { LineUpDataCenter } from '../LineUpDataCenter.ts';

/** The line-ups between which players change without closing one. */
const types = [
  { name: '征战', lineUpType: HeroDataCenter.LINE_UP_FIGHT },
  { name: '平定中原', lineUpType: GameConst.MATCH_TYPE_MAZE },
  { name: '个人竞技', lineUpType: GameConst.MATCH_TYPE_ARENA },
  { name: '群雄逐鹿', lineUpType: GameConst.MATCH_TYPE_CS_RANDOM_PVP },
  { name: '组队讨伐', lineUpType: GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM },
];

/** A bar that leads from one line-up to the others. Each screen has its own, which always shows where the player is. */
export function lineUpTypeTabs(screen: Sprite, box: Box, current: number): void {
  // The type passed in should be one from the table; for another one this is -1, and that is what
  // SetIndex gets.
  const place = types.findIndex(({ lineUpType }) => lineUpType === current);
  const leave = ({ data }: UITabData<number>) => {
    // Selecting the screen's own tab must not open its dialog again, also when the selection comes
    // from the code below.
    if (data === current) return;
    tabs.SetIndex(place);
    TipsUtil.openHeroLineUpDialog(data, null, null, true);
  };
  // The callback above uses this constant, so it may run only after the assignment is done.
  const tabs = UITab.SetUITab(screen, box, TabPageWItem, null, leave, false);
  tabs.SetTabSize(130, 56);
  tabs.SetSpace(6);
  // The check on selection tells the player why a tab is closed, while the greying below asks
  // silently.
  tabs.checkSelectHandler = new Handler(null, ({ data }: UITabData<number>) => isOpen(data, true));
  tabs.array = types.map(({ name, lineUpType }, index) => UITab.GetItemData(index, name, lineUpType));
  tabs.SetIndex(place);
  // Runs after the array is set, since tabs are matched to the table by index. The grey is worked
  // out once, but selection checks afresh.
  tabs.itemList.forEach((tab, index) => {
    tab.gray = !isOpen(types[index].lineUpType, false);
  });
}

function isOpen(lineUpType: number, isTelling: boolean): boolean {
  const system = LineUpDataCenter.instance.getSystemIdByLineUpType(lineUpType);
  // System 0 stands for a line-up that no system gates.
  return system === 0 || SystemAccess.isSysOpen(system, 0, isTelling);
}

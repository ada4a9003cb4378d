import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import type { Button } from '#engine/ui/Button';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyCastDataCenter } from '../FamilyCastDataCenter.ts';

interface StonesView extends BaseDialog {
  readonly iconType: Image;
  readonly txtNum: Label;
  readonly btnAdd: Button;
}

interface CastScreen extends StonesView {
  readonly btnRank: Button;
  readonly btnPreViewReward: Button;
}

const casting = () => FamilyCastDataCenter.instance;

/** The ground that the casting and the boxes share. */
export function fillScreen(screen: BaseDialog): void {
  screen.resName = UrlConfig.FAMILY_COST_RES;
  screen.panelBgURL = UrlConfig.getResUIUrl('familyCast', 'bg1.jpg');
  screen.isTopDialog = true;
}

/** The stones that the player has. */
export function showStones(screen: StonesView): void {
  screen.iconType.skin = casting().castIcon;
  screen.txtNum.text = MoneyTransformUtil.MoneyFormat(casting().stones);
  screen.SetRedPoint(screen.btnAdd, casting().isStoneFree, 20, -4, 0.6);
}

/** The way to more stones. */
export function addWayToStones(screen: StonesView): void {
  screen.addOnClick(screen, screen.btnAdd, () => {
    const { costNum, max_cast_num, usedToday, cast_type_id } = casting();
    if (costNum >= max_cast_num) TipsUtil.showTips(usedToday);
    TipsUtil.onShowItemNotHavePanel(cast_type_id);
  });
}

/** The buttons that both screens have: to more stones, the ranking, and the rewards. */
export function addWays(screen: CastScreen): void {
  addWayToStones(screen);
  screen.btnRank.visible = !GlobalConfig.is_ios_shenhe;
  screen.addOnClick(screen, screen.btnRank, () => screen.dispatchEvent(ModuleCommand.OPEN_FAMILY_CAST_RANK_DIALOG));
  screen.addOnClick(screen, screen.btnPreViewReward, () => {
    screen.dispatchEvent(ModuleCommand.OPEN_FAMILY_CAST_PREV_VIEW_REWARD_DIALOG);
  });
}

/** A part of the day with the time that it still has. */
export function phaseText(name: string, end: number): string {
  const left = secondsUntil(end);
  return left > 0 ? `${name}（${DateUtil.GetHMS(left)}）` : name;
}

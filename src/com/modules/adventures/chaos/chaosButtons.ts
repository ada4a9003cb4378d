/*
 * Sets up the three buttons that the map of chapters and the map of passes share: shop, ranking
 * and line-up. Each dialog calls this once from its `initUI`; a second call would add the click
 * handlers again. Global settings decide whether shop and ranking are visible, while the line-up
 * button stays as the scene has it.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import type { Button } from '#engine/ui/Button';
import { lineUpDot } from '#modules/heroes/hero/lineUpDots';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { drawReading } from '#ui/dialogs/drawReading';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';

const { CHAOS, OTHER_SHOP } = PanelEventConstants;

/** What both maps of the chaos copy have in their scenes. */
interface ChaosMap extends BaseDialog {
  readonly shopBtn: Button;
  readonly rankBtn: Button;
  readonly buzhenbtn: Button;
}

export function addChaosButtons(screen: ChaosMap): void {
  const { shopBtn, rankBtn, buzhenbtn } = screen;
  shopBtn.visible = GlobalConfig.showRecharge;
  rankBtn.visible = !GlobalConfig.is_ios_shenhe;
  screen.addOnClick(screen, shopBtn, () => SystemAccess.gotoSystemPanelById(OTHER_SHOP, ShopVO.CHAOS_SHOP));
  screen.addOnClick(screen, rankBtn, () => {
    screen.dispatchEvent(ModuleCommand.OPEN_RANK_LIST_DIALOG, RankKeys.RANK_KEY_CHAOS);
  });
  // The match type opens the line-up of the chaos copy, the one that its fights use, and not that
  // of another mode.
  screen.addOnClick(screen, buzhenbtn, () => TipsUtil.openHeroLineUpDialog(GameConst.MATCH_TYPE_CHAOS_FB));
  // The dot depends on the line-up's own red number, so other news of the chaos copy doesn't light
  // it.
  const showDot = () => screen.SetRedPoint(buzhenbtn, RedPointMgr.ins.getRedNum(CHAOS, lineUpDot) > 0, 62, 0);
  drawReading(buzhenbtn, showDot, showDot);
}

/*
 * Sets up six buttons of a training screen in one call: which of them show, what a click on each
 * opens, and which carry a red dot. The screen hands itself over, and clicks and events run
 * through it, so nothing is kept here but constants. The click handlers look up the current nation
 * and the opened systems only when they run. The dots come from one function that reads everything
 * anew at each call, and `drawReading` is given that function.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import type { Button } from '#engine/ui/Button';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { LotteryDataCenter } from '#modules/heroes/lottery/LotteryDataCenter';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { drawReading } from '#ui/dialogs/drawReading';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TrainingDataCenter } from './TrainingDataCenter.ts';

const { MATCH_TYPE_TRAINING: matchType } = GameConst;
const { TRAINING, ZhEN_TU, LOTTERY_NORMAL } = PanelEventConstants;
const { VIEW_TYPE_SOUL } = LotteryDataCenter;

/** The parts that the piece `TrainingButtons` puts into a scene. */
interface TrainingScreen extends BaseDialog {
  readonly shopBtn: Button;
  readonly rankBtn: Button;
  readonly jianghunbtn: Button;
  readonly jianghundianBtn: Button;
  readonly empowermentbtn: Button;
  readonly buzhenbtn: Button;
}

const rankings = [
  [RankKeys.RANK_KEY_TRAINING_WEI, '魏'],
  [RankKeys.RANK_KEY_TRAINING_SU, '蜀'],
  [RankKeys.RANK_KEY_TRAINING_WU, '吴'],
  [RankKeys.RANK_KEY_TRAINING_QUN, '魔'],
] as const;

/** The buttons that all screens of the training share. */
export function addTrainingButtons(screen: TrainingScreen): void {
  const { shopBtn, rankBtn, jianghunbtn, jianghundianBtn, empowermentbtn, buzhenbtn } = screen;
  shopBtn.visible = GlobalConfig.showRecharge;
  rankBtn.visible = !GlobalConfig.is_ios_shenhe;
  screen.addOnClick(screen, shopBtn, () => {
    // The shop ids follow one another in the order of the nations: nation 1 gives `ZHENTU_1_SHOP`
    // itself, nation 3 gives that id plus 2.
    const shop = ShopVO.ZHENTU_1_SHOP + TrainingDataCenter.instance.nowNation - 1;
    SystemAccess.gotoSystemPanelById(PanelEventConstants.OTHER_SHOP, shop);
  });
  // The extra brackets keep the table whole: the bus would otherwise hand its four rows over as
  // four arguments.
  screen.addOnClick(screen, rankBtn, () => screen.dispatchEvent(ModuleCommand.OPEN_RANK_MORE_TAB_DIALOG, [rankings]));
  const openSouls = (child_id: number) => {
    if (SystemAccess.isSysOpen(ZhEN_TU)) screen.dispatchEvent(ModuleCommand.OPEN_ZHEN_TU_DIALOG, { child_id });
  };
  screen.addOnClick(screen, jianghunbtn, () => openSouls(ZhEN_TU));
  screen.addOnClick(screen, jianghundianBtn, () => openSouls(VIEW_TYPE_SOUL));
  screen.addOnClick(screen, empowermentbtn, () => screen.dispatchEvent(ModuleCommand.OPEN_EMPOWERMENT_DIALOG));
  screen.addOnClick(screen, buzhenbtn, () => screen.dispatchEvent(ModuleCommand.OPEN_TRAINING_TEAM_DIALOG, matchType));
  const showDots = () => {
    const { SUB_ID_TRAINING_EMPOWERMENT } = TrainingDataCenter;
    // The ids of all teams in one flat list, since the check below is given no teams.
    const heroIds = HeroDataCenter.instance.getCompleteTeamList(matchType).flat();
    // Button, system and sub id of its red number. The second button counts under the lottery,
    // though its click asks for `ZhEN_TU`.
    const dots = [
      [jianghunbtn, ZhEN_TU, ZhEN_TU],
      [jianghundianBtn, LOTTERY_NORMAL, VIEW_TYPE_SOUL],
      [empowermentbtn, TRAINING, SUB_ID_TRAINING_EMPOWERMENT],
    ] as const;
    for (const [button, system, part] of dots) {
      screen.SetRedPoint(button, RedPointMgr.ins.getRedNum(system, part) > 0, 64, 0);
    }
    screen.SetRedPoint(buzhenbtn, HeroDataCenter.instance.CheckLineUpListInitialHero(heroIds), 64, 0);
  };
  drawReading(buzhenbtn, showDots, showDots);
}

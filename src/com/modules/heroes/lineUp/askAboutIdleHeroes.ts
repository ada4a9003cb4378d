import { placeCount } from '#core/constants/lineUpPlaces';
import { MiscConst } from '#core/constants/MiscConst';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { placesToLeaveFree } from '#modules/start/guide/standingAdvice';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import type { LineUpDialog } from './LineUpDialog.ts';

/**
 * Asks a new player who has fielded `count` heroes and could field more whether he means it, as he may not know yet.
 * `goOn` runs when he does, or at once if there is nothing to ask.
 */
export function askAboutIdleHeroes(screen: LineUpDialog, count: number, goOn: () => void, todayTipKey?: string): void {
  const isNew = roleState.myLevel <= MiscConst.line_up_tip_level;
  const places = placeCount - placesToLeaveFree(screen.lineUpType);
  const isRoomForMore = count < places && count < HeroDataCenter.instance.hero_list.length;
  if (!isNew || !isRoomForMore || screen.guideTar) {
    goOn();
    return;
  }
  const text = `当前有${ColorUtil.GetColorHtml('未上阵', ColorUtil.FONT_RED)}的武将，是否继续？`;
  TipsUtil.showDialog(screen, text, '提示', goOn, { todayTipKey });
}

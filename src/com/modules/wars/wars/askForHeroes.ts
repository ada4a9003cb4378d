/*
 * Compares the size of the player's hero list with `heroesNeeded` and, if it falls short, opens a
 * dialog whose confirm callback leads to the lottery. It returns true without waiting for the
 * player's answer, so callers can stop at once.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { heroesNeeded } from './WarTeams.ts';
import { warTraits } from './warTraits.ts';

/** Tells a player with few heroes that a war needs more, and returns whether he has too few. */
export function askForHeroes(warType: number, { canBeMuted = false } = {}): boolean {
  if (HeroDataCenter.instance.hero_list.length >= heroesNeeded) return false;
  const { showName } = warTraits(warType);
  const text = `您的武将不足 {0} 人，不能参加${showName}的进攻和防守，<br/>请尽快获得新武将！`;
  // Only the number goes through `{0}`, as it needs its colour; `showName` is already in the text.
  const content = StringUtil.Format(text, ColorUtil.GetColorHtml(heroesNeeded, ColorUtil.FONT_GREEN_2));
  const recruit = () => DispatchManager.dispatchEvent(ModuleCommand.OPEN_LOTTERY_DIALOG);
  const todayTipKey = canBeMuted ? 'WarDialogCount' : '';
  TipsUtil.showDialog(null, content, '提示', recruit, { okName: '前往抽卡', todayTipKey, isReminder: true });
  return true;
}

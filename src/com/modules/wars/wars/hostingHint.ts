import { GameConst } from '#core/constants/GameConst';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import type { Button } from '#engine/ui/Button';
import type { Component } from '#engine/ui/Component';
import { HandEff } from '#modules/start/guide/HandEff';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { KingWarState } from '../kingWar/KingWarState.ts';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { warsHooks } from './warsHooks.ts';

const { MATCH_TYPE_KING_WAR, MATCH_TYPE_WAR } = GameConst;
/** How long the player has to be idle before the hand points to the button. */
const quietMs = 1500;
const dots = 'war_loading';
const hintKey = 'hosting_hint';

/**
 * Whether a war rests: the national war does during the rounds of the war for the throne, and that one between its rounds.
 */
function isResting(warType: number): boolean {
  const isRound = warsHooks.kingWar.status === KingWarState.ROUND_START;
  return warType === MATCH_TYPE_KING_WAR ? !isRound : warType === MATCH_TYPE_WAR && isRound;
}

/** On his own server, the player is to lead his teams first: no hand until they have fought, nor on a march. */
function isPlaying(warType: number): boolean {
  const { teams, type } = WarState.of(warType);
  const isOnTheWay = teams.list.some(({ status }) => status === WarCodes.WAR_TEAM_STATUS_WALK);
  return !type.isCrossServer && (!teams.hasFought || isOnTheWay);
}

/** Shows on the button whether the server leads the player's teams. */
export function showHosting(button: Button, warType: number): void {
  const isHosted = warsHooks.isHosted(warType);
  button.label = isHosted ? '托管中' : '托管作战';
  runDots(button, isHosted, button.width - 26);
}

/** Running dots behind a text, as long as something goes on. */
export function runDots(words: Component, isOn: boolean, x = words.width + 20): void {
  if (isOn) EffectUtil.ShowEffect(dots, words, true, x, words.height / 2).scale(0.8);
  else words.getChildByName(dots)?.destroy();
}

/** To be called when the player has looked at the hosting without using it: the hand never points to it again. */
export const refuseHosting = () => LocalStorageUtil.setUserLocalStorage(hintKey, true);

/** Once a day, a hand points to the hosting, for players who have no team in any city. */
export function hintAtHosting(button: Button, warType: number): void {
  const isPointing = button.getChildByName('HandEff') !== null;
  const isHint =
    !LocalStorageUtil.CheckUserLocalStorage(hintKey) &&
    (isPointing || !LocalStorageUtil.CheckUserLocalStorage(hintKey, 1)) &&
    !warsHooks.isHosted(warType) &&
    !isResting(warType) &&
    !isPlaying(warType) &&
    WarState.of(warType).teams.tuoGuanEffect;
  if (!isHint) HandEff.removeEff(button);
  else if (!isPointing) addHand(button);
}

function addHand(button: Button): void {
  const hand = HandEff.addEff(button)!;
  hand.setTimeLimit(quietMs);
  // The hint counts as given only when the hand was visible.
  hand.timer.loop(quietMs, hand, () => {
    if (hand.visible) LocalStorageUtil.setUserLocalStorage(hintKey, true, 1);
  });
}

import { numbersFrom } from '#core/config/cells';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import {
  m_main_battle_auto_pass_toc,
  m_main_battle_auto_pass_tos,
  PushingWork,
} from '#modules/campaign/guaJi/guaJiMessages';
import { m_common_error_toc } from '#modules/items/common/commonMessages';
import { type Answers, feature, type Player } from '../../server/World.ts';
import { reward, summed } from '../costs.ts';
import { refusal } from '../refusal.ts';
import { now } from '../time.ts';
import { assault } from './assaults.ts';
import { spoilsOf, tellProgress, winPasses } from './campaign.ts';
import { autoEndOf, campaignOf, pushingOf, wonByPushing } from './progress.ts';

/**
 * The last pass that the heroes win by themselves, at most up to where pushing ends. They fight as they would before
 * the player's eyes.
 */
function reachOf(player: Player): number {
  const end = autoEndOf(player);
  let { pass } = campaignOf(player);
  while (pass < end && assault(player, pass + 1).isWon) pass++;
  return pass;
}

function startPushing(player: Player): Answers {
  const campaign = campaignOf(player);
  if (campaign.push) return tellProgress(player);
  const to = reachOf(player);
  if (to === campaign.pass) return refusal('武将实力不足，请先提升武将');
  campaign.push = { since: now(), to };
  return tellProgress(player);
}

/** Ends pushing. If it has won no pass, nothing is left to be claimed. */
function endPushing(player: Player): Answers {
  const campaign = campaignOf(player);
  if (campaign.push) campaign.push.until ??= now();
  if (wonByPushing(player) === 0) campaign.push = null;
  return tellProgress(player);
}

/** Gives the player the spoils of the passes that pushing has won. */
function claimPushing(player: Player): Answers {
  const won = wonByPushing(player);
  const campaign = campaignOf(player);
  const spoils = numbersFrom(campaign.pass + 1, campaign.pass + won).flatMap((pass) => spoilsOf(player, pass));
  campaign.push = null;
  return [...winPasses(player, won), ...(won > 0 ? reward(player, summed(spoils)) : [])];
}

/**
 * Answers the client's message that the goal is reached. Its clock may be ahead: if it is told that this isn't so yet,
 * it sends the message again.
 */
function arrive(player: Player): Answers {
  const { pass, push } = campaignOf(player);
  return push && wonByPushing(player) < push.to - pass ? tellProgress(player) : endPushing(player);
}

const pushingRequests: Readonly<Record<number, (player: Player) => Answers>> = {
  [PushingWork.Start]: startPushing,
  [PushingWork.Stop]: endPushing,
  [PushingWork.Claim]: claimPushing,
  [PushingWork.EndAtGoal]: arrive,
};

/** Automatic pushing: the heroes fight on by themselves, pass after pass, while the player is away. */
export const autoPass = feature()
  .system(id.GUAJI_AUTO_PASS, { name: '自动征战', about: '武将自行征战，省时省力。', level: 16 })
  .icon(id.GUAJI_AUTO_PASS, { at: 'idleRight', order: 20 })
  .help(
    76,
    '自动征战',
    '开始后每隔一段时间自动通过一关，直至目标关卡。',
    '期间不能挑战关卡，也不能快速战斗。',
    '结束或停止后领取奖励，即可继续征战。',
  )
  .answer(m_main_battle_auto_pass_tos, ({ op_type }, player) => {
    const answers = pushingRequests[op_type]?.(player);
    if (!answers || answers instanceof m_common_error_toc) return answers;
    return [answers, new m_main_battle_auto_pass_toc({ op_type, ...pushingOf(player) })].flat();
  });

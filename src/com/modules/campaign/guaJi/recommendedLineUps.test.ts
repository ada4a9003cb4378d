/*
 * Checks the line-ups that are recommended for a campaign pass or a trial: the answer carries one
 * with little power and one with few stars. The tests catch that answer on its way to the client,
 * then measure the line-ups and let the campaign ones fight the garrison again.
 */
import { expect, test } from 'vitest';
import { Career } from '#core/constants/Career';
import { GameConst } from '#core/constants/GameConst';
import { passes, tacticAt } from '#demo/world/adventures/trialTower';
import { beatsGarrison } from '#demo/world/campaign/assaults';
import { careerOf } from '#demo/world/fighters';
import { sideOf } from '#demo/world/sides';
import { m_recommend_lineup_info_toc } from '#modules/heroes/lineUp/lineUpMessages';
import { useDemoWorld } from '#test/demoGame';
import { barrierOf } from '../../heroes/hero/heroLevels.ts';
import { GuaJiDataCenter } from './GuaJiDataCenter.ts';

const demo = useDemoWorld();

test.each([8, 48, 100, 137, 144, 239])(
  'of those who have won pass %i, one has less power and the other fewer stars',
  (pass) => {
    const answers: m_recommend_lineup_info_toc[] = [];
    demo.enter((answer) => {
      if (answer instanceof m_recommend_lineup_info_toc) answers.push(answer);
      return answer;
    });
    GuaJiDataCenter.instance.m_recommend_lineup_info_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, pass);
    // The answer is there as soon as the request returns, so nothing waits here.
    const { min_power: weakest, min_star: humblest } = answers[0];
    const starsOf = ({ hero_list }: typeof weakest) =>
      hero_list.reduce((sum, { hero_info }) => sum + hero_info.star, 0);
    // Each is ahead by its own measure, so the two can't be one and the same line-up.
    expect(weakest.power).toBeLessThan(humblest.power);
    expect(starsOf(humblest)).toBeLessThan(starsOf(weakest));
    for (const { hero_list, power, profile } of [weakest, humblest]) {
      // The player of the line-up may have become stronger since.
      expect(profile.power).toBeGreaterThanOrEqual(power);
      // The same heroes beat the pass again.
      expect(beatsGarrison(sideOf(hero_list.map(({ hero_info }) => hero_info)), pass)).toBe(true);
    }
    // Asks from one level below: null means that nothing bars the last step up to the hero's
    // present level.
    for (const { hero_info } of [...weakest.hero_list, ...humblest.hero_list]) {
      // Each hero's level is possible with his stars and stages.
      expect(barrierOf(hero_info, hero_info.level - 1)).toBeNull();
    }
  },
);

test('whoever has won a trial against strategists had no more than one shield', () => {
  const answers: m_recommend_lineup_info_toc[] = [];
  demo.enter((answer) => {
    if (answer instanceof m_recommend_lineup_info_toc) answers.push(answer);
    return answer;
  });
  // Takes the first trial with this tactic; if there were none, the test would fail here.
  const trial = passes.find(({ pass }) => tacticAt(pass) === 'sages')!.pass;
  GuaJiDataCenter.instance.m_recommend_lineup_info_tos(GameConst.MATCH_TYPE_CLIMB_TOWER, trial);
  const { min_power, min_star } = answers[0];
  const shieldsOf = ({ hero_list }: typeof min_power) =>
    hero_list.filter(({ hero_info }) => careerOf({ id: hero_info.type_id }) === Career.Guard).length;
  expect([min_power, min_star].map(shieldsOf).every((shields) => shields <= 1)).toBe(true);
});

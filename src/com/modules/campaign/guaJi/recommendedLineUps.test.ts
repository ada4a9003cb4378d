import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { m_recommend_lineup_info_toc } from '#modules/heroes/lineUp/lineUpMessages';
import { useDemoWorld } from '#test/demoGame';
import { GuaJiDataCenter } from './GuaJiDataCenter.ts';

const demo = useDemoWorld();

test.each([8, 137, 239])('of those who have won pass %i, one has less power and the other fewer stars', (pass) => {
  const answers: m_recommend_lineup_info_toc[] = [];
  const game = demo.enter((answer) => {
    if (answer instanceof m_recommend_lineup_info_toc) answers.push(answer);
    return answer;
  });
  GuaJiDataCenter.instance.m_recommend_lineup_info_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, pass);
  const { min_power: weakest, min_star: humblest } = answers[0]!;
  const starsOf = ({ hero_list }: typeof weakest) => hero_list.reduce((sum, { hero_info }) => sum + hero_info.star, 0);
  expect(weakest.power).toBeLessThan(humblest.power);
  expect(starsOf(humblest)).toBeLessThan(starsOf(weakest));
  game.closeDialogs();
});

import { ItemConst } from '#core/constants/ItemConst';
import type { Price } from '../costs.ts';

const { COST_SILVER: silver } = ItemConst;

/** The riddles of each day, with the number of the right answer before all that can be chosen. */
export const questions: readonly [question: string, right: number, ...options: string[]][] = [
  ['大鹏展翅（打一三国人物）', 2, '马超', '张飞', '关羽', '黄忠'],
  ['凿壁偷光（打一三国人物）', 1, '孔明', '子龙', '公瑾', '仲达'],
  ['桃园三结义中，谁是大哥？', 3, '关羽', '张飞', '刘备'],
  ['“既生瑜，何生亮”中的“瑜”是谁？', 2, '鲁肃', '周瑜', '吕蒙', '陆逊'],
  ['草船借箭借了谁的箭？', 1, '曹操', '孙权', '袁绍'],
  ['年兽最怕什么颜色？', 4, '黑色', '白色', '蓝色', '红色'],
  ['“三顾茅庐”请的是哪一位？', 2, '庞统', '诸葛亮', '徐庶'],
  ['赤兔马最后的主人是谁？', 3, '吕布', '董卓', '关羽', '曹操'],
  ['除夕夜全家守岁，守的是哪一天？', 1, '腊月最后一天', '正月初一', '正月十五'],
  ['望梅止渴说的是谁的军队？', 2, '刘备', '曹操', '孙权'],
  ['元宵节是正月的第几天？', 3, '第五天', '第十天', '第十五天'],
  ['空城计中在城上抚琴的是谁？', 1, '诸葛亮', '司马懿', '周瑜', '姜维'],
  ['“单刀赴会”的是谁？', 3, '赵云', '张飞', '关羽'],
  ['火烧赤壁时刮的是什么风？', 2, '西北风', '东南风', '西南风'],
  ['春联贴在哪里？', 1, '门上', '床头', '灶台'],
];
/** The prize for an answer. The right one brings twice as much. */
export const prizesOf = (isRight: boolean): Price[] => [[silver, isRight ? 20_000 : 10_000]];
/** How many riddles a day can be answered for gold. */
export const autoAnswers = 5;

import { itemIcon } from '#demo/art/items';
import { paperPanel } from '#demo/art/panels';
import { hall } from '#demo/art/places';
import { pictures } from '../catalogue.ts';
import { caption } from '../shared.ts';

/** Races of an activity: name, what is counted, and an item that stands for it. */
const rankings: [name: string, value: string, item: string][] = [
  ['战力', '战力', 'weapon'],
  ['等级', '等级', 'book'],
  ['竞技', '积分', 'medal'],
  ['军团', '军团战力', 'flag'],
  ['武将', '武将战力', 'helmet'],
  ['坐骑', '坐骑战力', 'horse'],
  ['闯关', '关卡', 'map'],
  ['神兵', '神兵战力', 'weapon'],
  ['阵图', '阵图战力', 'scroll'],
  ['充值', '元宝', 'ingot'],
  ['抽卡', '次数', 'ticket'],
  ['消费', '元宝', 'silver'],
];

export default [
  pictures('topsActivity', {
    'act_tips_{1-8}': (type) => caption(`${rankings[type - 1][0]}冲榜`, 'gold', 40),
  }),
  pictures('res/ui/topsActivity', {
    act_bg_1: () => paperPanel({ width: 680, height: 900 }),
    act_title_end: () => caption('活动已结束', 'white'),
    act_title_tips: () => caption('即将开启', 'green'),
    'act_title_{1-8}': (type) => caption(`${rankings[type - 1][0]}冲榜`),
    'icon_{1-8}': (type) => itemIcon({ kind: rankings[type - 1][2], seed: type, size: 120 }),
    'top_act_bg.jpg': () => hall({ seed: 'tops' }),
  }),
];

import { LineUpBuffUtil } from '#modules/heroes/lineUp/LineUpBuffUtil';

/** What a line-up gains by the nations of its heroes, in percent: the condition, and the gains. */
export const allegiances = [
  { name: '三分天下', desc: '三个阵营各上阵两名武将', attack: 3, hp: 0 },
  { name: '同袍之义', desc: '上阵三名同阵营武将', attack: 5, hp: 5 },
  { name: '两军会盟', desc: '两个阵营各上阵三名武将', attack: 8, hp: 8 },
  { name: '桃园结义', desc: '上阵四名同阵营武将', attack: 10, hp: 10 },
  { name: '五虎上将', desc: '上阵五名同阵营武将', attack: 12, hp: 12 },
  { name: '一统天下', desc: '上阵六名同阵营武将', attack: 15, hp: 15 },
];

const none = { attack: 0, hp: 0 };

export const allegianceOf = (nations: readonly number[]) =>
  allegiances[LineUpBuffUtil.getLineUpBuffByNationList(nations) - 1] ?? none;

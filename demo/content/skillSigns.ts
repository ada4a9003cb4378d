import type { SkillSign } from '#demo/art/skills';

/** The signs for words in the names of skills. The first match counts. */
const meanings: readonly [words: RegExp, sign: SkillSign][] = [
  [/号令/, 'banner'],
  [/济世/, 'gourd'],
  [/箭|弩|射|追魂|穿插/, 'arrows'],
  [/骑|踏|冲|陷阵|破阵|逐鹿|先登/, 'hoof'],
  [/连环|连营|合围/, 'chain'],
  [/镜|知己/, 'mirror'],
  [/谋|计|运筹|排兵|因材|玄机|文曲|霸图|阴/, 'plan'],
  [/壁|墙|山|城|固|砥柱|拒马|坐断|不动/, 'wall'],
  [/盾|甲|护|骨|不败|不殆|龟|武曲|四正|解烦/, 'shield'],
  [/火|焰|凤/, 'fire'],
  [/雷|袭|必杀/, 'bolt'],
  [/风|飞|水|涛|养气|变化/, 'wind'],
  [/林|逸|春|世|霖|白毦|贪狼/, 'lotus'],
  [/鼓|令|嘶|同心|汉室|龙吟/, 'drum'],
];

/** The sign for a skill, by its name. */
export const signOfSkill = (name: string): SkillSign => meanings.find(([words]) => words.test(name))?.[1] ?? 'slash';

/** The skills of the lord's mirror and of his equipment, and the id of the first one. */
export const firstLordSkill = 2_250_001;
export const lordSkills = ['护体', '铁壁', '明镜', '奇谋', '连环', '空城'];

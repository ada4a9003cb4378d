import type { DivineWeapon } from '../art/divineWeapons.ts';

interface NamedWeapon extends DivineWeapon {
  readonly name: string;
  /** Quality. */
  readonly color: number;
  readonly skill: string;
  /** The description of the skill, whose damage is a percentage of the attack. */
  readonly words: (percent: number) => string;
  /** The names of the blow's effect and of its sound. */
  readonly blow: string;
  readonly sound: string;
}

/** The divine weapons, by their numbers from 1 on. */
export const divineWeapons: readonly NamedWeapon[] = [
  {
    name: '倚天剑',
    form: 'sword',
    light: '#8fd0ff',
    color: 4,
    skill: '剑气纵横',
    words: (percent) => `剑气横贯，对敌方全体造成${percent}%攻击的伤害，并斩去护盾与士气。`,
    blow: 'bladeWave',
    sound: 'sword',
  },
  {
    name: '方天戟',
    form: 'halberd',
    light: '#ff8a5c',
    color: 5,
    skill: '横扫千军',
    words: (percent) => `画戟横扫，对敌方前排造成${percent}%攻击的伤害。`,
    blow: 'critical',
    sound: 'critical',
  },
  {
    name: '青龙刀',
    form: 'glaive',
    light: '#6fe0a0',
    color: 6,
    skill: '龙吟九天',
    words: (percent) => `青龙降世，对敌方全体造成${percent}%攻击的伤害，使攻击最高者麻痹。`,
    blow: 'lightning',
    sound: 'thunder',
  },
  {
    name: '丈八矛',
    form: 'serpent',
    light: '#c59bff',
    color: 5,
    skill: '万夫莫敌',
    words: (percent) => `一声断喝，对敌方全体造成${percent}%攻击的伤害，使攻击最高者虚弱。`,
    blow: 'ice',
    sound: 'swing',
  },
  {
    name: '白羽扇',
    form: 'fan',
    light: '#ffd86b',
    color: 6,
    skill: '巧借东风',
    words: (percent) => `东风助火，对敌方全体造成${percent}%攻击的伤害，使攻击最高者灼烧。`,
    blow: 'fire',
    sound: 'fire',
  },
  {
    name: '穿云弓',
    form: 'bow',
    light: '#9fe7ff',
    color: 4,
    skill: '百步穿杨',
    words: (percent) => `箭如雨下，对敌方后排造成${percent}%攻击的伤害。`,
    blow: 'arrowRain',
    sound: 'arrow',
  },
];

/**
 * What a passive skill does in fights, beside the attributes that it adds:
 * - At the start `daunt` lowers an enemy's attack, `keepCalm` shields the hero, `surprise` raises his attack, and
 *   `command` that of comrades from other nations.
 * - In each round `freeComrade` ends a comrade's wounds, `recover` and `tend` heal the hero or a comrade, and `outrun`
 *   lets him strike first.
 * - The others help on an occasion: after a victory, at a mortal blow, alone in a row, when wounded, or outnumbered.
 */
export type Virtue =
  | ('daunt' | 'keepCalm' | 'surprise' | 'command')
  | ('freeComrade' | 'recover' | 'tend' | 'outrun')
  | ('rejoice' | 'outlive' | 'rideAlone' | 'holdBridge' | 'defyWounds' | 'defyOdds');

/** The effects of the most famous heroes' skills, by the names of the skills. */
export const virtues: Readonly<Record<string, Virtue>> = {
  空城抚琴: 'keepCalm',
  携民渡江: 'tend',
  老当益壮: 'recover',
  雄姿英发: 'rejoice',
  离间之舞: 'daunt',
  刮骨疗毒: 'freeComrade',
  五禽之戏: 'recover',
  挟令诸侯: 'command',
  死守辕门: 'outlive',
  八百破营: 'surprise',
  刚烈不屈: 'defyWounds',
  千里单骑: 'rideAlone',
  据水断桥: 'holdBridge',
  一身是胆: 'defyOdds',
  赤兔嘶风: 'outrun',
  算无遗策: 'outlive',
};
const names = Object.keys(virtues);

/** While such a skill works, its name floats up as a picture: the number of the first one. */
const firstWord = 10_101;
export const wordOfVirtue = (name: string) => firstWord + names.indexOf(name);
export const virtueWords = names.map((name) => ({
  name,
  type_id: wordOfVirtue(name),
  word: `word_virtue${wordOfVirtue(name)}`,
}));

/**
 * What passive skills do in fights beside what they add to attributes.
 * - At the start: take heart from an enemy, be hard to hurt, come as a surprise, or have people of other nations obey.
 * - In each round: free a comrade of wounds, recover, heal a comrade, or strike before everybody else.
 * - Once it has come to that: rejoice at a victory, outlive a mortal blow, or be the better for being alone in a row, for
 *   one's wounds, or for being outnumbered.
 */
export type Virtue =
  | ('daunt' | 'keepCalm' | 'surprise' | 'command')
  | ('freeComrade' | 'recover' | 'tend' | 'outrun')
  | ('rejoice' | 'outlive' | 'rideAlone' | 'holdBridge' | 'defyWounds' | 'defyOdds');

/** By the name of the skill: those of the most famous can be seen at work. */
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
};
const names = Object.keys(virtues);

/** Their names float up as they work: the number of each, and its picture. */
const firstWord = 10_101;
export const wordOfVirtue = (name: string) => firstWord + names.indexOf(name);
export const virtueWords = names.map((name) => ({
  name,
  type_id: wordOfVirtue(name),
  word: `word_virtue${wordOfVirtue(name)}`,
}));

/**
 * What passive skills do in fights beside what they add to attributes: take heart from an enemy or be hard to hurt at the
 * start; free a comrade of wounds, recover, or heal a comrade in each round; rejoice at a victory.
 */
export type Virtue = 'daunt' | 'keepCalm' | 'freeComrade' | 'recover' | 'tend' | 'rejoice';

/** By the name of the skill: those of the most famous can be seen at work. */
export const virtues: Readonly<Record<string, Virtue>> = {
  空城抚琴: 'keepCalm',
  携民渡江: 'tend',
  老当益壮: 'recover',
  雄姿英发: 'rejoice',
  离间之舞: 'daunt',
  刮骨疗毒: 'freeComrade',
  五禽之戏: 'recover',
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

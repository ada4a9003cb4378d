import type { p_hero } from '#core/net/sharedRecords';
import { type Player, perPlayer } from '../../server/World.ts';
import { attack, attackIncrease, type Gain, hp } from '../items/attributes.ts';

const anybody = 0;
/** Added to a hero's number for the numbers of his dresses. */
const dressNumber = 1_000_000;
export const [men, women] = [1, 2] as const;

/** The activity, in the list of ways to items. */
export const wayToFashions = 302;

const prizeGains: readonly Gain[] = [
  [attack, 1000],
  [hp, 8000],
  [attackIncrease, 200],
];
/** Which of a fashion's gains is shown with those of divine weapons: the third. */
export const gainOfWeapons = '3';

/** The clothes for a player's own figure. Each shows the fine dress of a hero, and belongs to that hero's nation. */
export const fashions = [
  { name: '飞将战袍', sex: men, figure: 1_430_101, isGift: false },
  { name: '霓裳羽衣', sex: women, figure: 2_450_201, isGift: false },
  { name: '儒风长衫', sex: anybody, figure: 2_240_401, isGift: true },
  { name: '江东锦衣', sex: anybody, figure: 1_340_201, isGift: false },
  { name: '虎豹战甲', sex: anybody, figure: 1_130_301, isGift: false },
  { name: '常山银铠', sex: anybody, figure: 2_230_301, isGift: false },
].map((fashion, index) => ({
  ...fashion,
  id: index + 1,
  look: 3_900_001 + index,
  /** The item that stands for a fashion among rewards. */
  item: 12_260_001 + index,
  // A fashion that everybody is given makes nobody stronger.
  gains: fashion.isGift ? [] : prizeGains,
}));

/** The fashions that a man or a woman can win: one of each nation. */
export const prizesFor = (wearer: number) =>
  fashions.filter(({ sex, isGift }) => !isGift && (sex === anybody || sex === wearer));

/** The fashions that the player has. */
export const wonFashions = perPlayer(
  (_: Player) => new Set(fashions.filter(({ isGift }) => isGift).map(({ look }) => look)),
);

/** What a hero gains if the player has the fashion with his dress: the two strike together. */
export function jointGains(player: Player, { type_id }: p_hero): Gain[] {
  const isHis = ({ look, figure, isGift }: (typeof fashions)[number]) =>
    !isGift && figure % dressNumber === type_id && wonFashions(player).has(look);
  return fashions.some(isHis) ? [[attackIncrease, 1000]] : [];
}

/** What all heroes gain by the player's fashions, also while he doesn't wear them. */
export const fashionGains = (player: Player): Gain[] =>
  fashions.filter(({ look }) => wonFashions(player).has(look)).flatMap(({ gains }) => gains);

import { type Player, perPlayer } from '../../server/World.ts';
import { attack, type Gain, hp } from '../items/attributes.ts';

const [anybody, men, women] = [0, 1, 2];

/** What players can wear: each with the figure that shows it. */
export const fashions = [
  { name: '飞将战袍', sex: men, figure: 430101, isGift: false },
  { name: '霓裳羽衣', sex: women, figure: 450201, isGift: false },
  { name: '儒风长衫', sex: anybody, figure: 240401, isGift: true },
  { name: '江东锦衣', sex: anybody, figure: 340201, isGift: false },
].map((fashion, index) => {
  const id = index + 1;
  // What everybody is given makes nobody stronger.
  const gains: readonly Gain[] = fashion.isGift
    ? []
    : [
        [attack, 500 * id],
        [hp, 4000 * id],
      ];
  return { ...fashion, id, look: 3_900_001 + index, gains };
});

/** Looks that the player has won. */
export const wonFashions = perPlayer(
  (_: Player) => new Set(fashions.filter(({ isGift }) => isGift).map(({ look }) => look)),
);

/** What all heroes have of them, also while their lord wears something else. */
export const fashionGains = (player: Player): Gain[] =>
  fashions.filter(({ look }) => wonFashions(player).has(look)).flatMap(({ gains }) => gains);

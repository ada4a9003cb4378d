/** The number fonts of fights. */
export const NumberFont = {
  Hurt: 'fight/num_hurt.png',
  Heal: 'fight/num_heal.png',
  Critical: 'fight/num_crit.png',
  Shield: 'fight/num_shield.png',
  Combo: 'fight/num_combo.png',
  TotalHurt: 'fight/num_total_hurt.png',
  TotalHeal: 'fight/num_total_heal.png',
} as const;

/**
 * A character's place in the string is not its value: '1' is at index 0, '0' at 9, '-' at 10.
 */
export const numberSheet = '1234567890-+.';

/**
 * The type parameter and `as const` keep each path as a literal type: `word('dodge')` has the type
 * 'fight/word_dodge.png', where a plain template would widen to string.
 */
const word = <Name extends string>(name: Name) => `fight/word_${name}.png` as const;

/** What stands beside the numbers. */
export const Word = {
  Dodge: word('dodge'),
  Heal: word('heal'),
  Critical: word('crit'),
  Block: word('block'),
  Reflect: word('reflect'),
  Leech: word('leech'),
  Counter: word('counter'),
  Offset: word('offset'),
  Shield: word('shield'),
  RageUp: word('rage_up'),
  RageDown: word('rage_down'),
  Combo: word('combo'),
  TotalHeal: word('total_heal'),
  TotalHurt: word('total_hurt'),
  TenThousand: word('wan'),
  RoundHurt: word('round_hurt'),
} as const;

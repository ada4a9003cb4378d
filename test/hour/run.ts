/** Plays the first chapter of the demo world in different ways and prints what players meet: `npm run hour`. */
import { play, styles } from './hour.ts';

const column = (text: string | number, width: number) => String(text).padStart(width);

for (const style of styles) {
  const { fights, waited } = play(style);
  const lost = fights.filter(({ isWon }) => !isWon);
  console.log(`\n${style.name}: ${fights.length} fights, ${lost.length} lost, ${waited} minutes of waiting`);
  console.log('pass  won  of 100  untold    even  rounds  blows  role  heroes, and the best of them');
  for (const { pass, isWon, chance, untold, even, rounds, blows, level, heroes, did, best } of fights) {
    const cells = [
      column(pass, 4),
      column(isWon ? 'yes' : 'NO', 5),
      column(chance, 8),
      column(untold, 8),
      column(even, 8),
      column(rounds, 8),
    ];
    console.log([...cells, column(blows, 7), column(level, 6), `  ${heroes.join(' ')}  ${best}  ${did}`].join(''));
  }
}
process.exit(0);

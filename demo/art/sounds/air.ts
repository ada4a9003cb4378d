import { crack, ringing } from './instruments.ts';
import { add, bandPass, count, curve, mix, noise, random, rate, type Samples, shaped, type Wide } from './samples.ts';

/** What is heard of a place behind its music. It lasts as long as the piece does, so that nobody notices it begin anew. */
export type Air = (seconds: number) => Wide;

/** Places sounds around the listener, at random times of a loop: `make` also tells from where, -1 for the left. */
function around(seconds: number, amount: number, make: (dice: () => number) => [Samples, gain: number], seed: string) {
  const middle = new Float32Array(Math.round(seconds * rate));
  const side = new Float32Array(middle.length);
  const dice = random(seed);
  for (let n = 0; n < amount; n++) {
    const [samples, gain] = make(dice);
    const at = ((n + dice()) / amount) * seconds;
    add(middle, samples, at, gain);
    add(side, samples, at, gain * (dice() * 1.4 - 0.7));
  }
  return { middle, side };
}

const together = (...airs: readonly Wide[]): Wide => {
  const sum = (part: keyof Wide) => mix(...airs.map((air) => [0, air[part]] as const));
  return { middle: sum('middle'), side: sum('side') };
};

/** Noise that comes and goes in long breaths, which overlap: water, wind, many people. */
const breaths = (seconds: number, length: number, tone: (dice: () => number) => Samples, gain: number, seed: string) =>
  around(seconds, Math.ceil((seconds / length) * 2.5), (dice) => [swelling(tone(dice), length), gain], seed);

const swelling = (samples: Samples, seconds: number) =>
  shaped(samples, (time) => Math.sin(Math.PI * Math.min(1, time / seconds)) ** 2);

/** A bird says one thing a few times, and is silent again. */
function birdCall(dice: () => number): Samples {
  const [tone, bend, length] = [2300 + dice() * 1500, 0.8 + dice() * 0.5, 0.07 + dice() * 0.08];
  const glide = curve([0, 1], [length, bend], [length * 2, bend]);
  const chirp = shaped(
    ringing(
      tone,
      [
        [1, 1, 2],
        [2, 0.08, 2],
      ],
      glide,
      length,
    ),
    (time) => Math.sin(Math.PI * Math.min(1, time / length)),
  );
  const gap = length * (1.3 + dice());
  return mix(...count(2 + Math.floor(dice() * 4), (n) => [n * gap, chirp, 1 - n * 0.12] as const));
}

/** The river of the city, and birds over its roofs. */
export const cityAir: Air = (seconds) =>
  together(
    around(seconds, seconds / 5, (dice) => [birdCall(dice), 0.03 + dice() * 0.04], 'birds'),
    breaths(seconds, 5, (dice) => bandPass(noise(5, dice()), 500 + dice() * 500, 0.8), 0.06, 'river'),
  );

/** Many who talk at once, far behind the ropes: syllables, but no words. */
export const arenaAir: Air = (seconds) =>
  breaths(
    seconds,
    3,
    (dice) => {
      const syllables = curve(...count(16, (n) => [n * 0.2, dice() ** 2] as const));
      return shaped(bandPass(noise(3, dice()), 420 + dice() * 700, 3), syllables);
    },
    0.36,
    'crowd',
  );

/** Wind over the hills, and fires that crackle in it. */
export const warAir: Air = (seconds) =>
  together(
    breaths(
      seconds,
      8,
      (dice) => bandPass(noise(8, dice()), curve([0, 260], [3 + dice() * 2, 420 + dice() * 300], [8, 240]), 2.5),
      0.2,
      'wind',
    ),
    around(seconds, seconds * 3, (dice) => [crack(1200 + dice() * 2000, 0.015, dice()), 0.12 * dice() ** 2], 'fires'),
  );

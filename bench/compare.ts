/** Milliseconds that two ways of doing the same take, and how many times as long ours does. */
export interface Comparison {
  ours: number;
  theirs: number;
  ratio: number;
}

/**
 * Runs both in turns, so that a busy machine slows both down alike, and takes the middle of all rounds. The first
 * rounds only warm up.
 */
export function compare(ours: () => void, theirs: () => void, rounds = 100): Comparison {
  const times: [number[], number[]] = [[], []];
  for (let round = -rounds / 5; round < rounds; round++) {
    const both = [timeOf(ours), timeOf(theirs)];
    if (round < 0) continue;
    times[0].push(both[0]!);
    times[1].push(both[1]!);
  }
  const [our, their] = [middleOf(times[0]), middleOf(times[1])];
  return { ours: our, theirs: their, ratio: our / their };
}

/** Milliseconds that one call takes, the middle of many. */
export function measure(run: () => void, rounds = 100): number {
  const times: number[] = [];
  for (let round = -rounds / 5; round < rounds; round++) {
    const time = timeOf(run);
    if (round >= 0) times.push(time);
  }
  return middleOf(times);
}

function timeOf(run: () => void): number {
  const start = performance.now();
  run();
  return performance.now() - start;
}

function middleOf(times: number[]): number {
  return times.sort((a, b) => a - b)[Math.floor(times.length / 2)]!;
}

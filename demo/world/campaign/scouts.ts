import { StringUtil } from '#core/util/StringUtil';
import { careerOf } from '../fighters.ts';
import { rowLength } from '../start/chapterTalks.ts';
import { holdersOf, strongholds } from './chapterOne.ts';

type Holder = ReturnType<typeof holdersOf>[number];

/** 三名突击、一名攻击 */
function careersOf(row: readonly Holder[]): string {
  const careers = row.map(({ person }) => StringUtil.getJobTxt(careerOf(person)));
  const counted = [...new Set(careers)].map(
    (career) => `${'一两三'[careers.filter((one) => one === career).length - 1]}名${career}`,
  );
  return counted.join('、');
}

/** The very first defeat is a surprise. */
const firstScouted = 9;

/** What scouts have seen of the strongholds on the way to the first city, by pass. */
export const reports: ReadonlyMap<number, string> = new Map(
  strongholds.slice(firstScouted - 1).map((stronghold, index) => {
    const holders = holdersOf(stronghold);
    const [front, back] = [
      holders.filter(({ place }) => place < rowLength),
      holders.filter(({ place }) => place >= rowLength),
    ];
    return [firstScouted + index, `${stronghold.place}前排${careersOf(front)}，后排${careersOf(back)}。`];
  }),
);

import * as tables from '#core/config/allTables';
import { personNamed } from '../../content/people.ts';
import { feature } from '../../server/World.ts';

/**
 * The story of a campaign's city: what is said when it comes into sight, and which hero marches there from which city.
 */
interface CityStory {
  city: number;
  lines: readonly [speaker: string, text: string][];
  allies: readonly [from: number, hero: string][];
}

/** The moments of the campaign at which a script is played. */
const Moment = { CityOpens: 1, FightBegins: 3 } as const;

const stories: readonly CityStory[] = [
  {
    city: 2,
    lines: [
      ['关平', '北平城头那面旗……绣的是军师的“月”字。'],
      ['关羽', '名册的另外半本，想必也在城中。先扫清残贼，再当面问她。'],
    ],
    allies: [[1, '张飞']],
  },
  {
    city: 3,
    lines: [
      ['关羽', '南皮粮草充足，若为贼军所据，河北难安。'],
      ['赵云', '云愿同往，为君侯掠阵。'],
    ],
    allies: [[2, '赵云']],
  },
  {
    city: 4,
    lines: [
      ['袁绍', '邺城乃吾家之地，岂容尔等觊觎！'],
      ['曹操', '本初，城高池深，也须人心相向。'],
    ],
    allies: [
      [3, '夏侯惇'],
      [26, '曹操'],
    ],
  },
  {
    city: 5,
    lines: [
      ['诸葛亮', '上党居天下之脊，得之则俯瞰中原。'],
      ['黄忠', '老夫箭下，从无坚城。'],
    ],
    allies: [[4, '黄忠']],
  },
  {
    city: 6,
    lines: [
      ['董卓', '洛阳是我的，天子也是我的！'],
      ['刘备', '汉室倾颓，奸臣窃命。诸君，随我入京！'],
    ],
    allies: [
      [5, '关羽'],
      [25, '典韦'],
    ],
  },
  {
    city: 7,
    lines: [
      ['曹操', '许昌沃野千里，可为霸业之基。'],
      ['郭嘉', '主公，城中守军惊疑不定，此时进兵，一战可下。'],
    ],
    allies: [
      [6, '许褚'],
      [25, '张辽'],
    ],
  },
  {
    city: 8,
    lines: [
      ['赵云', '宛城地势平旷，正宜骑兵驰骋。'],
      ['马超', '西凉铁骑在此，谁敢当先！'],
    ],
    allies: [
      [7, '马超'],
      [37, '赵云'],
    ],
  },
  {
    city: 9,
    lines: [
      ['诸葛亮', '襄阳扼江汉之要，欲取荆州，必先取此城。'],
      ['关羽', '关某愿领水军，沿江而下。'],
    ],
    allies: [[8, '关羽']],
  },
  {
    city: 10,
    lines: [
      ['孙策', '江夏杀父之仇，今日当报！'],
      ['周瑜', '伯符稍安，火船已备，只待东风。'],
    ],
    allies: [
      [9, '周瑜'],
      [11, '孙策'],
    ],
  },
];

const idOf = (name: string) => personNamed(name).id;

/** The number of a script. Those of other stories are lower. */
const scriptOf = ({ city }: CityStory, moment: number) => 100 * moment + city;

const challenges = stories.map((story) => ({ story, text: '城门已近在眼前。众将士，随我破城！' }));

/** The story of the campaign, city by city. */
export const cityStories = feature()
  .sparseTable(
    tables.cfg_chapter_dialog,
    stories.flatMap((story) => [
      {
        script_id: scriptOf(story, Moment.CityOpens),
        condition_type: Moment.CityOpens,
        condition_param: story.city,
        skip: 1,
        run_hero: story.allies.map(([from, hero]) => `{${from},${idOf(hero)}}`).join('|'),
        isEff: 1,
      },
      {
        script_id: scriptOf(story, Moment.FightBegins),
        condition_type: Moment.FightBegins,
        condition_param: story.city,
        skip: 1,
      },
    ]),
  )
  .sparseTable(tables.cfg_chapter_script, [
    ...stories.flatMap((story) =>
      story.lines.map(([npc_name, dialog], index) => ({
        script_id: scriptOf(story, Moment.CityOpens),
        step: index + 1,
        npc_name,
        dialog,
        model: String(idOf(npc_name)),
        position: String(1 + (index % 2)),
      })),
    ),
    ...challenges.map(({ story, text }) => ({
      script_id: scriptOf(story, Moment.FightBegins),
      step: 1,
      npc_name: '我',
      dialog: text,
      // The player looks like his role, whatever model stands here.
      model: '1',
      position: '1',
    })),
  ]);

import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner } from '#demo/art/banners';
import { pictures } from '../catalogue.ts';
import { personOf } from '../people.ts';
import { systemIcon } from '../shared.ts';

/** The fights on the tab of trials, by the ids of their systems: the name, and the heroes in the picture. */
const trials: Readonly<Record<string, readonly [text: string, ...heroes: number[]]>> = {
  1017: ['混沌之地', 440501, 410401],
  1025: ['组队讨伐', 430101, 110201],
  1031: ['日常副本', 220101, 210201],
  1090: ['平定中原', 240401, 340201],
  1114: ['乱世首领', 410401],
  1127: ['攻城掠地', 320301, 120401],
  1134: ['登楼破阵', 230701],
  1135: ['天下试炼', 230601, 130301],
  1138: ['无双试炼', 230301, 330401],
};

export default [
  systemIcon(id.MENU_TAB_5, 'book', '历练'),
  pictures('res/ui/grow', {
    'grow_item_icon_{*}': (systemId) => {
      const [text, ...heroes] = trials[systemId] ?? ['历练', 220101];
      return banner({
        text,
        seed: systemId,
        width: 676,
        height: 240,
        wordsOnTop: true,
        heroes: heroes.map((hero) => personOf(hero)),
      });
    },
  }),
];

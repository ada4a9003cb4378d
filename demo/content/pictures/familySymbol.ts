import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';
import { equipmentKinds, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.SYMBOL, 'jade', '兵符'),
  pictures('familySymbol', {
    'img_gem_{1-4}': () => plate.outlineOf('gem', 84),
    'img_{1-4}': (kind) => plate.qualityDisc({ quality: 1 + kind }),
    'null_{1-6}': () => sign.note({ text: '暂无属性' }),
    's{1-9}': (stage) => sign.tag({ text: `${stage}阶`, tone: 'blue', height: 24 }),
  }),
  pictures('familySymbol_common', {
    'kind_{1-8}': (kind) => plate.outlineOf(equipmentKinds[kind - 1]),
  }),
  pictures('res/ui/familySymbol', {
    'img_status{1-4}': (status) => sign.tag({ text: ['激活', '升级', '升阶', '已满级'][status - 1], tone: 'yellow' }),
  }),
];

import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { tabStates } from '#demo/art/controls';
import { landscape } from '#demo/art/landscapes';
import { listRow, nightPanel } from '#demo/art/panels';
import * as plate from '#demo/art/plates';
import { pictures } from '../catalogue.ts';
import { caption, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.CROSS_TEAM, 'flag', '首领'),

  pictures('crossteam', {
    a3: () => tabStates({ width: 120, height: 66 }),
    end_type_1: () => caption('胜利', 'gold', 90),
    end_type_2: () => caption('失败', 'blue', 90),
    y: () => listRow({ width: 200, height: 240, state: 'first' }),
    z: () => nightPanel({ width: 200, height: 240 }),
  }),
  pictures('res/ui/crossTeam', {
    'a5.jpg': () => landscape({ seed: 'team boss', height: 1760, time: 'night', horizon: 0.45 }),
    z1: () => plate.pedestal({ width: 420, height: 150 }),
  }),
];

import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';
import { caption } from '../shared.ts';

export default [
  pictures('heroCollect', {
    'img_tab_nation_{1-4}': (nation) => sign.sealTab({ nation }),
  }),
  pictures('res/ui/heroCollect', {
    'img_type_{1-6}': (type) => caption(`第${type}阶段`, 'white', 40),
  }),
];

import { camp } from '#demo/art/landscapes';
import { stamp } from '#demo/art/marks';
import { pictures } from '../catalogue.ts';
import { deeds } from '../posters/deeds.ts';
import { posters } from '../posters/posters.ts';

export default [
  pictures('familyTask', {
    done: () => stamp({ text: '已完成', tone: 'green' }),
    all_sent: () => stamp({ text: '今日已赠完', tone: 'green', width: 260 }),
  }),
  pictures('res/ui/familyTask', { 'camp.png': () => camp() }),
  posters({ legionTasks: { ...deeds.legions, text: '众志成城', note: '各尽其力 共兴军团' } }),
];

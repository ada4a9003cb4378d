import type { ObserverFor } from '../Observer.ts';

/** Dialogs that are such a question themselves: each says what will be lost, and has a button for it. */
const questions = ['CheerSkillTipsDialog', 'EquipReturnDialog', 'MazeChooseDiffucultDialog', 'MazePassDialog'];

/** No single tap gives away, leaves, dissolves or resets anything for good: the player is asked first. */
export const losses: ObserverFor = () => ({
  onTap({ control, requests }) {
    if (questions.some((name) => control.startsWith(`${name} `))) return [];
    const lost = requests.filter((request) => request.isForGood());
    return lost.map((request) => `asks nobody before ${request.constructor.name} ${JSON.stringify(request)}`);
  },
});

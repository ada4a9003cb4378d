export { EmpowermentDialog } from './dialog/EmpowermentDialog.ts';
export { TrainingDialog } from './dialog/TrainingDialog.ts';
export { TrainingFightDialog } from './dialog/TrainingFightDialog.ts';
export { TrainingNationDialog } from './dialog/TrainingNationDialog.ts';
export { TrainingRewardDialog } from './dialog/TrainingRewardDialog.ts';
export { TrainingRewardTipsView } from './dialog/TrainingRewardTipsView.ts';
export { TrainingTeamDialog } from './dialog/TrainingTeamDialog.ts';

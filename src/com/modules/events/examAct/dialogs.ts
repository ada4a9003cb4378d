export { ExamActAnswerDialog } from './dialog/ExamActAnswerDialog.ts';
export { ExamActDialog } from './dialog/ExamActDialog.ts';
export { ExamActRewardsDialog } from './dialog/ExamActRewardsDialog.ts';

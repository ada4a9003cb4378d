export { MatchDialog } from './dialog/MatchDialog.ts';
export { MatchFinalInfoDialog } from './dialog/MatchFinalInfoDialog.ts';
export { MatchGambleDialog } from './dialog/MatchGambleDialog.ts';
export { MatchLastFinalsDialog } from './dialog/MatchLastFinalsDialog.ts';
export { MatchRankDialog } from './dialog/MatchRankDialog.ts';
export { MatchTeamDialog } from './dialog/MatchTeamDialog.ts';

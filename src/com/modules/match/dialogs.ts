export { MatchTeamDialog } from './dialog/MatchTeamDialog.ts';

import { embedded } from '../kit.tsx';

/** Who may join a legion, for its leaders to say. */
export const JoinSettings = embedded('FamilyJoinSettings', { width: 596, height: 192 });

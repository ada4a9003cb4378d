import { View } from '../kit.tsx';

/** The battle stage. Its ground and fighters are code's. */
export const MainBattleLayer = <View width={720} height={1280} />;

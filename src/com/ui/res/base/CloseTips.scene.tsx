import { CloseHint, View } from '../kit.tsx';

/** Below a pop-up that closes with a tap beside it. */
export const CloseTips = (
  <View width={300} height={28}>
    <CloseHint centerX={0} centerY={0} />
  </View>
);

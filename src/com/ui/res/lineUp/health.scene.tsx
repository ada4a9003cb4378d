import { Image, ProgressBar, View } from '../kit.tsx';

/** What is left of a hero's health, below him. */
export const HeroHealth = (
  <View width={120} height={14} mouseEnabled={false}>
    <ProgressBar name="hpBar" width={120} height={14} />
    <Image name="dieImg" skin="lineup/img_die.png" centerX={0} y={-130} />
  </View>
);

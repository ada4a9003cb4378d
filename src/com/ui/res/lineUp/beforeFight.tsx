import { Image, Label, NightPanel, Screen, TopInsAuto } from '../kit.tsx';

/** A screen before a fight: both sides stand on the field of the line-ups. */
export const FieldScreen = ({ title, children }: { title: string; children: unknown }) => (
  <Screen>
    <Image name="ground" skin="res/ui/lineup/field.jpg" y={-160} />
    <TopInsAuto name="topIns" title={title} top={0} />
    {children}
  </Screen>
);

/** Who fights whom, and how strong they are: the player on the left. */
export const Opponents = () => (
  <>
    <NightPanel left={14} width={318} height={92} top={112} />
    <NightPanel right={14} width={318} height={92} top={112} />
    <Label name="myName" style="heading" color="#9fd0ff" width={290} left={28} top={124} />
    <Label name="myPower" style="night" left={28} top={162} />
    <Label name="otherName" style="heading" color="badOnNight" align="right" width={290} right={28} top={124} />
    <Label name="otherPower" style="night" right={28} top={162} />
  </>
);

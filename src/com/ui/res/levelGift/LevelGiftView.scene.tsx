import { EventView, Image, Label, PaperPanel, TextButton } from '../kit.tsx';

/** The gift for a level of the lord. */
export const LevelGiftView = (
  <EventView event="levelGift">
    <PaperPanel left={110} right={110} top={560} height={280} />
    <Image name="iconImg" size={130} centerX={0} top={600} />
    <Label name="levelTxt" style="heading" centerX={0} top={760} />
    <TextButton name="btnGet" tone="yellow" size="large" centerX={0} top={880} />
  </EventView>
);

import { EventView, Image, Label, PaperPanel, TextButton } from '../kit.tsx';

/** The gift for a level of the lord. */
export const LevelGiftView = (
  <EventView event="levelGift">
    <PaperPanel left={110} right={110} top={540} height={400} />
    <Image name="iconImg" size={220} centerX={0} top={580} />
    <Label name="levelTxt" style="heading" centerX={0} top={850} />
    <TextButton name="btnGet" tone="yellow" size="large" centerX={0} top={980} />
  </EventView>
);

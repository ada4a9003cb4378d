/*
 * Lays out the event view for level gifts, a list on a paper sheet from 500 down, together with
 * the row for one gift.
 */
import { EventView, Image, Label, ListArea, PaperPanel, RowGround, TextButton, View } from '../kit.tsx';

/** The gifts for the levels of the lord, from the next one on. */
export const LevelGiftView = (
  <EventView event="levelGift">
    <PaperPanel left={22} right={22} top={500} bottom={126} />
    <ListArea name="giftBox" left={40} right={40} top={518} bottom={146} />
  </EventView>
);

/**
 * The progress text and the button share the right end, so a row has room for one of them at a
 * time.
 */
export const LevelGiftItem = (
  <View width={640} height={120}>
    <RowGround />
    <Image name="iconImg" size={96} left={20} top={12} />
    <Label name="levelTxt" style="strong" maxWidth={310} left={136} centerY={0} />
    <Label name="progressTxt" style="strong" color="onPaperQuiet" right={40} centerY={0} />
    <TextButton name="btnGet" tone="yellow" label="领 取" right={20} centerY={0} />
  </View>
);

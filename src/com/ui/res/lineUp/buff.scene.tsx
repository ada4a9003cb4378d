/*
 * Lays out the popup for nation bonuses and the row for one of them. The 10% and 20% of the
 * closing note are plain text, so they need an edit here whenever that rule changes.
 */
import { growing, Image, Label, ListArea, Popup, RichText, RowGround, VBox, View } from '../kit.tsx';

/** What heroes of one nation gain together. */
export const LineUpShowBuffDialog = (
  <Popup title="阵营加成" height={980}>
    <ListArea name="listBox" left={26} right={26} top={96} bottom={132} />
    <Image name="rivalsImg" skin="lineup/rivals.png" centerX={0} bottom={74} />
    <Label style="strong" text="阵营克制效果—增伤+10%，命中+20%" centerX={0} bottom={36} />
  </Popup>
);

/**
 * The words are centred as one stack, so a longer description moves the name up as well as the
 * attributes down.
 */
export const LineUpShowBuffItem = (
  <View width={588} height={128}>
    <RowGround name="bg" />
    <Image name="imgBuff" size={84} left={20} centerY={0} />
    <VBox name="words" left={122} centerY={0} gap={6}>
      <Label name="txtBuff" style="heading" />
      <RichText name="htmlDesc" style="body" width={444} wordWrap {...growing} />
      <Label name="txtAttr" style="strong" width={444} wordWrap {...growing} />
    </VBox>
  </View>
);

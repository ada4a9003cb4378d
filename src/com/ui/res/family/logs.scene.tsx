/*
 * Lays out a log page, with a list on a sheet that grows with the page, and the line for one
 * entry.
 */
import { fill, Image, Label, ListArea, Page, PaperPanel, RichText, View } from '../kit.tsx';

/** Lines of what has happened, perhaps on several pages. */
export const FamilyLogDialog = (
  <Page title="军团日志" head="family">
    <PaperPanel name="sheet" left={22} right={22} top={176} bottom={130} />
    <ListArea name="boxLog" left={34} right={34} top={196} bottom={142} empty="emptyView" />
  </Page>
);

/**
 * The text runs from 14 to 634 of the 652, through the place of timetxt, which starts hidden.
 */
export const FamilyLogItem = (
  <View width={652} height={42}>
    <Image name="imgBg" skin="family/log_stripe.png" sizeGrid="12,12,12,12" {...fill} />
    <RichText name="htmlDesc" fontSize={22} left={14} top={7} width={620} height={30} />
    <Label name="timetxt" right={14} top={9} visible={false} />
  </View>
);

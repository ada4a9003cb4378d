/*
 * Lays out the war log as a popup with one list and the row for an entry, its text above its time.
 */
import { Label, Popup, PopupList, RichText, RowGround, View } from '../kit.tsx';

/** What has happened in a war, the latest first. */
export const WorldSceneFightLogDialog = (
  <Popup title="战 报" height={900}>
    <PopupList name="boxLog" empty="emptyTips" />
  </Popup>
);

/**
 * The text starts at 18 and ends at 568, 20 short of the row's edge.
 */
export const WorldSceneFightLogItem = (
  <View width={588} height={72}>
    <RowGround />
    <RichText name="logTxt" style="body" x={18} y={12} width={550} />
    <Label name="timeTxt" style="note" right={18} bottom={8} />
  </View>
);

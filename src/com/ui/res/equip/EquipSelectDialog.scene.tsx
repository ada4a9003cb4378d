import { Label, Popup, PopupList, TextButton } from '../kit.tsx';

/** Pieces of the bag, to be ticked. */
export const EquipSelectDialog = (
  <Popup title="装备选择" height={980}>
    <PopupList name="listBox" bottom={160} empty="emptyTips" />
    <Label name="selectNumTxt" centerX={0} bottom={120} />
    <TextButton name="pingZhiBtn" label="按品质选择" width={190} x={104} bottom={36} />
    <TextButton name="selectBtn" tone="yellow" label="确 定" width={190} x={346} bottom={36} />
  </Popup>
);

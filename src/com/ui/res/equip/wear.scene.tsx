import { Box, Check, DropDown, Label, ListArea, Popup, PopupList, TextButton } from '../kit.tsx';

/** What a hero, the lord or a commander may wear in one place; what is worn there now stands apart at the top. */
export const EquipLoadDialog = (
  <Popup title="装备选择" height={980}>
    <Box name="ownBox" left={26} right={26} top={96} height={132} />
    <PopupList name="listBox" bottom={96} empty="emptyTips" />
    <Check name="showBox" label="只看背包中的" left={36} bottom={34} />
    <DropDown name="suitBox" width={200} right={52} bottom={36} visible={false} />
  </Popup>
);

/** Pieces for which a hero has still to grow. */
export const EquipNotUploadDialog = (
  <Popup title="提 示" height={860}>
    <Label text="以下装备需要更高的武将等级才能穿戴" centerX={0} top={100} />
    <ListArea name="listBox" left={26} right={26} top={142} bottom={124} />
    <TextButton name="goUpLevel" tone="yellow" label="去升级" centerX={0} bottom={36} />
  </Popup>
);

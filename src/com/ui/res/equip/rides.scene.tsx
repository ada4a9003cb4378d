/*
 * Shows the player's own mounts with the buttons for handling them, and a plain preview of every
 * mount. Both lists are drawn after the stable and therefore over it, and both kinds of entry are
 * built from one card, so a change to that card shows in both. The four lower buttons are 154 wide
 * and 169 apart, which leaves gaps of 15.
 */
import {
  AddButton,
  Box,
  Check,
  Image,
  Label,
  ListArea,
  NightBox,
  NightPanel,
  Page,
  TextButton,
  View,
} from '../kit.tsx';

/** Where the mounts live; a long list covers it. */
const Stable = ({ bottom }: { bottom: number }) => (
  <Image skin="res/ui/ride/stable.png" width={600} height={544} centerX={0} bottom={bottom} />
);

/** All mounts of the player, and the ways into what is done with them. */
export const EquipRideListView = (
  <View width={676} height={1044} top={0} bottom={0}>
    <NightPanel left={8} right={8} top={8} height={52} />
    <Check name="check" label="隐藏已穿戴" labelColors="#e0edfb" left={20} top={15} />
    <Label name="countTxt" style="night" right={24} top={21} />
    <Stable bottom={140} />
    <ListArea name="listBox" left={8} right={8} top={72} bottom={92} />
    <NightBox name="imgNoAct" width={320} height={96} centerX={0} bottom={590} mouseEnabled visible={false}>
      <Label style="picture" text="主公,还没有坐骑哦~" centerX={0} top={18} />
      <Label style="strong" color="goodOnNight" underline text="前往马厩" centerX={0} top={52} />
    </NightBox>
    <TextButton name="btnJiban" width={154} label="图鉴等级" left={8} bottom={14} />
    <TextButton name="btnMajiu" width={154} label="马 厩" left={177} bottom={14} />
    <TextButton name="btnRecycle" width={154} label="重 生" left={346} bottom={14} />
    <TextButton name="btnLianhua" width={154} label="炼 化" left={515} bottom={14} />
    <AddButton name="btnGet2" size={52} right={20} bottom={20} visible={false} />
  </View>
);

/** A mount as a card: everything but its picture lies at the edges. */
const RideCard = (attributes: Parameters<typeof View>[0]) => (
  <View width={212} height={284}>
    <Image name="colorBg" width={212} height={284} />
    <Image name="rideImg" size={200} centerX={0} top={36} />
    <Image name="qualityImg" left={8} top={8} />
    {attributes.children}
    <Label name="nameTxt" style="picture" fontSize={22} centerX={0} bottom={12} />
  </View>
);

/**
 * These parts are put between the quality mark and the name, so the name is drawn last. The stars
 * span 44 to 68 from the bottom, and imgGet starts at 76, just above them.
 */
export const EquipRideListItem2 = (
  <RideCard>
    <Label name="levelTxt" style="picture" right={12} top={8} />
    <Box name="starBox" left={24} right={24} bottom={44} height={24} mouseEnabled={false} />
    <Image name="wornMark" skin="ride/img_wearing.png" left={8} top={48} visible={false} />
    <Label name="wearerTxt" style="picture" fontSize={18} left={12} top={82} />
    <Image name="imgGet" skin="common/daijihuo_icon.png" centerX={0} bottom={76} visible={false} />
  </RideCard>
);

/**
 * Without children the card keeps only its ground, picture, quality and name.
 */
export const EquipRideOneListItem = <RideCard />;

/** Every mount there is. */
export const EquipRideOneListView = (
  <View width={676} height={1044} top={0} bottom={0}>
    <Stable bottom={0} />
    <ListArea name="listBox" left={8} right={8} top={20} bottom={20} />
  </View>
);

/**
 * On a page 720 wide, viewBox gets 676, the fixed width of the view with every mount. That view is
 * tied to top and bottom, so its height follows the box, but its width does not: change the side
 * margins and the view has to be resized as well.
 */
export const EquipRideOneDialog = (
  <Page title="坐骑预览">
    <Box name="viewBox" left={22} right={22} top={104} bottom={132} />
  </Page>
);

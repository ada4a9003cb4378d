import {
  ClaimedStamp,
  GoodsCell,
  Image,
  Label,
  NightPanel,
  Popup,
  ProgressBar,
  RichText,
  Sprite,
  TextButton,
  View,
} from '../kit.tsx';

/** Rewards for whole chapters, along the way to them. */
export const ChapterRewardDialog = (
  <Popup title="章节奖励" height={480}>
    <ProgressBar name="boxProgress" width={500} height={26} x={50} y={252} />
    <Sprite name="rewards" x={50} y={252} />
    <RichText name="htmlDesc" width={560} x={40} y={318} height={64} />
    <TextButton name="btnGet" tone="yellow" label="领 取" centerX={0} bottom={40} />
  </Popup>
);

/** One of them; its foot stands on the bar. */
export const ChapterRewardItem = (
  <View width={96} height={170}>
    <Label name="labChapter" style="strong" centerX={0} />
    <GoodsCell name="goodItem" y={30} />
    <ClaimedStamp name="imgMask" centerX={0} y={54} />
    <Image name="imgBiao" centerX={0} y={134} size={36} />
  </View>
);

/** At which level the next VIP level is given away. */
export const MainBattleVipView = (
  <View width={206} height={66}>
    <NightPanel width={206} height={30} y={35} />
    <Label name="vipshow" style="night" fontSize={18} align="center" width={206} y={40} />
  </View>
);

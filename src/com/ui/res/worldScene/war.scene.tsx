/*
 * Lays out what surrounds a city on a war map: heads, signs beside the name, an information panel,
 * the state of a battle and the player's orders. The layouts hold no behaviour; nodes are found by
 * `name`, and those with `visible={false}` stay hidden until other code shows them. In
 * `WarCitySigns`, `mianZanBox` and `lockBox` take the same 140 by 30 place at y 20, so only one
 * can be read at a time. `WarCityInfoView` is built on a column 222 wide: 18 + 222 + 18 makes its
 * 258, and its first row fills that column with 132 + 8 + 82.
 */
import {
  Box,
  Button,
  FramedHead,
  fill,
  GoodsCell,
  HBox,
  Image,
  Label,
  NightBox,
  NightPanel,
  RichText,
  Sprite,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';

/** Who is in a city, on the map. */
export const MapHead = (
  <View size={44}>
    <FramedHead name="headImg" size={44} />
  </View>
);

/** What a city of a war shows beside its name: whose it is, what waits there, and the player's teams. */
export const WarCitySigns = (
  <View mouseThrough>
    <Sprite name="effectFocus" y={-104} />
    <Box name="boxFlag" x={-94} y={-42} size={56} mouseEnabled={false} visible={false}>
      <Image name="imgFlag" size={56} />
      <Label name="txtFlag" style="picture" fontSize={20} weight={800} centerX={2} centerY={-6} />
    </Box>
    <Box name="mianZanBox" width={140} height={30} anchorX={0.5} y={20} mouseEnabled={false} visible={false}>
      <NightPanel left={14} right={0} top={2} bottom={2} />
      <Image name="iconBg2" size={40} x={0} centerY={0} />
      <Label name="mianZanTxt" style="night" fontSize={18} x={46} centerY={0} />
    </Box>
    <NightBox name="lonelyBox" width={64} height={30} x={58} y={-34} mouseEnabled={false} visible={false}>
      <Label style="night" fontSize={18} color="badOnNight" text="孤城" centerX={0} centerY={0} />
    </NightBox>
    <Button name="chestBtn" skin="res/ui/war/box_lv_4.png" size={64} x={50} y={-104} visible={false} />
    <Box name="lockBox" width={140} height={30} anchorX={0.5} y={20} mouseEnabled={false} visible={false}>
      <NightPanel left={0} right={0} top={2} bottom={2} />
      <Label name="lockTxt" style="night" fontSize={18} color="badOnNight" centerX={0} centerY={0} />
    </Box>
    <HBox name="boxTeams" y={52} height={44} gap={2} mouseEnabled={false} />
    <Box name="boxReward" x={58} y={-66} size={58} visible={false}>
      <GoodsCell name="goodsItem" scale={0.6} />
    </Box>
  </View>
);

/** What a city is, whose it is and what it brings. */
export const WarCityInfoView = (
  <View width={258} mouseEnabled>
    <NightPanel name="ground" {...fill} alpha={0.94} />
    <VBox name="infoBox" x={18} y={14} gap={8}>
      <HBox gap={8} align="center">
        <Label name="cityNameTxt" style="heading" color="marked" maxWidth={132} />
        <Label name="typeNameTxt" style="night" maxWidth={82} />
      </HBox>
      <HBox gap={8} align="center">
        <Image name="flagicon" size={34} />
        <Label name="flagNameTxt" style="night" width={170} />
      </HBox>
      <Label name="guardTxt" style="night" />
      <RichText name="yieldTxt" style="night" width={222} leading={6} maxHeight={260} />
      <RichText name="content" style="night" width={222} leading={4} />
    </VBox>
  </View>
);

/** Who fights for a city, and when the next army arrives. */
export const WorldCityWarInfoView = (
  <View width={340} height={74} mouseEnabled={false}>
    <NightPanel name="ground" {...fill} alpha={0.94} />
    <HBox centerX={0} top={10} gap={26}>
      <Label name="atkNumTxt" style="night" color="badOnNight" />
      <Label name="defNumTxt" style="night" color="goodOnNight" />
    </HBox>
    <RichText name="atkTimeTxt" style="night" fontSize={18} align="center" width={330} x={5} y={40} />
    <HBox name="attackersBox" left={16} bottom={10} height={40} gap={6} />
    <HBox name="defendersBox" right={16} bottom={10} height={40} gap={6} />
  </View>
);

/**
 * Every order starts hidden, and the props offer no way to change that, so whoever opens the menu
 * must find each permitted button by `name` and show it. `WorldCityMenuView` stacks these in
 * `orders`, 10 apart and 136 to the right of its origin. An order without `tone` passes undefined
 * on and takes the look that `TextButton` gives by itself: `atkBtn` is red, `standBtn` is yellow,
 * and `jijieBtn` gets neither. `jiHuoBtn` and `cancelBtn` are two buttons and not one with a
 * changing label, so code that switches that state has to show one and hide the other.
 */
const Order = ({ name, label, tone }: { name: string; label: string; tone?: 'yellow' | 'red' }) => (
  <TextButton name={name} label={label} tone={tone} size="small" visible={false} />
);

/** Around a city on the map: what the player can do with it. */
export const WorldCityMenuView = (
  <View mouseThrough>
    <VBox name="orders" x={136} gap={10}>
      <Order name="atkBtn" label="进 攻" tone="red" />
      <Order name="standBtn" label="驻 守" tone="yellow" />
      <Order name="jijieBtn" label="集 结" />
      <Order name="zonggongBtn" label="总 攻" />
      <Order name="diaoBingBtn" label="调 兵" />
      <Order name="cityWarBtn" label="观 战" />
      <Order name="jiHuoBtn" label="集 火" />
      <Order name="cancelBtn" label="取消集火" />
      <Order name="fanQiBtn" label="弃 城" tone="red" />
      <Order name="kingBtn" label="争夺战" tone="yellow" />
      <Order name="joinBtn" label="皇 宫" />
    </VBox>
  </View>
);

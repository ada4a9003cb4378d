import {
  Box,
  Bubble,
  Button,
  Clip,
  FramedHead,
  fill,
  Image,
  Label,
  NightPanel,
  RichText,
  Screen,
  TextButton,
  View,
} from '../kit.tsx';

const name = { width: 262, height: 58, top: 20 };
/** The life of a side, under its name: what is left of it lies towards the middle. */
const Life = ({ name, skin, side }: { name: string; skin: string; side: 'left' | 'right' }) => {
  const inner = { [side === 'left' ? 'right' : 'left']: 2 };
  return (
    <Box width={230} height={16} top={55} {...{ [side]: 30 }}>
      <Image skin="fight/hp_back.png" sizeGrid="7,8,7,8" width={230} height={16} />
      <Image
        name={`${name}Lost`}
        skin="fight/hp_lost.png"
        sizeGrid="5,6,5,6"
        width={226}
        height={12}
        top={2}
        {...inner}
      />
      <Image name={name} skin={skin} sizeGrid="5,6,5,6" width={226} height={12} top={2} {...inner} />
    </Box>
  );
};
/** The main screen's lower bar lies below them. */
const action = { width: 176, height: 64, bottom: 120 };

/** The fight screen: it lies over the stage and leaves the middle to the fighters. */
export const fightUI = (
  <Screen>
    <Box name="topbox" left={0} right={0} top={0} height={100}>
      <NightPanel {...name} left={14} />
      <NightPanel {...name} right={14} />
      <Label name="leftname" style="strong" color="goodOnNight" left={32} top={26} width={200} />
      <Label name="rightname" style="strong" color="badOnNight" right={32} top={26} width={200} align="right" />
      <Life name="leftLife" skin="fight/hp_1.png" side="left" />
      <Life name="rightLife" skin="fight/hp_2.png" side="right" />
      <Box size={96} centerX={0} top={2}>
        <Image skin="fight/round_bg.png" size={96} />
        <Label style="note" color="gold" text="回合" centerX={0} top={18} />
        <Label name="numtxt" style="heading" color="onNightStrong" centerX={0} top={42} />
      </Box>
    </Box>
    <NightPanel name="imgTips" width={440} height={44} centerX={0} top={100}>
      <RichText name="txtCondition" style="night" width={420} centerX={0} top={9} />
    </NightPanel>

    {/* Below the fighters: above them it would lie on names. */}
    <Image name="skdi" skin="fight2/dilan.png" width={446} height={64} centerX={12} bottom={200} visible={false}>
      <Box name="skstreak" {...fill} />
      <FramedHead name="icon" size={92} x={-24} y={-14} />
      <Label name="skname" style="title" stroke={3} strokeColor="#2b1a14" x={104} centerY={0} />
    </Image>

    {/* On the grass between the fighters and the name of a skill. */}
    <Box name="allHurt" width={300} height={60} centerX={0} bottom={262} />
    <Box name="sb" size={94} left={20} bottom={190} />
    <Box name="topsbox" size={94} right={20} bottom={190} />
    <Box name="gifts" width={720} height={100} centerX={0} top={100} mouseThrough />

    <Box name="actions" {...fill} mouseThrough>
      <Button name="ratebtn" skin="fight/rate1.png" stateNum={3} {...action} left={42} />
      <TextButton name="allBuffBtn" label="战 况" {...action} centerX={0} />
      <TextButton name="jumpbtn" tone="yellow" label="跳 过" {...action} right={42}>
        <Image name="lock" skin="common/city_lock.png" right={-8} top={-14} />
      </TextButton>
      <Label name="timeLab" style="picture" right={116} bottom={170} />
      <Label name="labTimes" style="picture" fontSize={18} right={30} bottom={94} />
      <Box left={130} bottom={194}>
        <Bubble name="imgRateTips" text="提升VIP可三倍速" y={-110} />
      </Box>
      <Box right={130} bottom={194}>
        <Bubble name="boxTips" text="点击可跳过战斗" y={-10} />
      </Box>
    </Box>
  </Screen>
);

/** Who has felled whom: the player's side is always on the left. */
export const FightFall = (
  <View width={540} height={84}>
    <Image name="ground" skin="fight2/dilan.png" width={480} height={64} centerX={0} centerY={0} />
    <Box name="own" size={84}>
      <FramedHead name="ownHead" size={84} />
    </Box>
    <Box name="foe" size={84} x={456}>
      <FramedHead name="foeHead" size={84} />
    </Box>
    <Label
      name="words"
      style="heading"
      color="onNightStrong"
      stroke={3}
      strokeColor="#2b1a14"
      centerX={0}
      centerY={0}
    />
  </View>
);

/** A divine weapon with the rounds until it is ready. */
export const FightSBItem = (
  <View size={94}>
    <Image skin="common/head_frame.png" size={94} />
    <Image name="is" size={72} centerX={0} centerY={0} />
    <Image name="grayIcon" skin="fight/weapon_shade.png" size={80} centerX={0} centerY={0} />
    <Box name="kuangBox" size={94} />
    <Clip name="turn" skin="fight/num_combo.png" sheet="1234567890-+." centerX={0} centerY={0} scale={0.7} />
  </View>
);

/** What has to be done to win, shown large at the beginning. */
export const FightConditionView = (
  <View width={560} height={120}>
    <NightPanel {...fill} />
    <Label style="title" text="胜利条件" centerX={0} top={12} />
    <RichText name="txtCondition" style="night" width={520} centerX={0} top={64} />
  </View>
);

import { Box, BubblePanel, Clip, fill, Image, Label, NightPanel, RichText, Sprite, TextButton, View } from '../kit.tsx';

/** The next system to open. */
export const MenuOpenPreviewView = (
  <View width={230} height={92}>
    <Box name="box" width={230} height={92}>
      <NightPanel name="bg" width={230} height={84} y={4} alpha={0.86} />
      <Image name="icon" x={6} y={2} size={88} />
      <Label name="titleTxt" style="strong" color="gold" x={100} y={16} />
      <Label name="tips" style="note" color="onNight" x={100} y={48} overflow="visible" />
    </Box>
  </View>
);

interface FloorsProps {
  texts: readonly [lower: string, upper: string];
  /** Below each button a line says what is there. */
  hasNotes?: boolean;
}

/** The floors of a building, the upper one above; each has a dot while something waits there. */
const Floors = ({ texts, hasNotes = false }: FloorsProps) => {
  const step = hasNotes ? 90 : 62;
  return (
    <View width={180} height={28 + 2 * step}>
      <NightPanel width={180} height={16 + 2 * step} mouseEnabled />
      <Image skin="mainui/row_arrow.png" x={78} y={13 + 2 * step} />
      {texts.map((text, index) => (
        <TextButton name={`btn${index + 1}`} size="small" label={text} x={14} y={12 + (1 - index) * step} width={152}>
          <Sprite name={`floor${index + 1}`} x={126} y={-8} size={28} />
        </TextButton>
      ))}
      {hasNotes &&
        texts.map((_, index) => (
          <Label
            name={`noteTxt${index + 1}`}
            style="note"
            color="onNight"
            maxWidth={164}
            centerX={0}
            y={66 + (1 - index) * step}
          />
        ))}
    </View>
  );
};

export const main_shop_sub_view = <Floors texts={['一楼商店', '二楼商店']} hasNotes />;

export const mainRideStableView = <Floors texts={['坐骑马厩', '坐骑培养']} />;

/** The pedlar on the bridge with what he offers: for how long, and how much it saves. */
export const menu_mission_shop = (
  <View width={190} height={78}>
    <Image skin="mainui/pedlar.png" x={23} y={45} width={124} />
    <BubblePanel x={18} width={154} height={74} />
    <Image name="tipicon" skin="mainui/clock.png" x={24} y={8} size={22} visible={false} />
    <Label name="titleTxt" style="note" weight={700} align="center" x={28} y={7} width={134} />
    <Clip
      name="num"
      skin="mainui/rebate_num.png"
      sheet="1234567890%"
      spaceX={-11}
      align="center"
      anchorX={0.5}
      anchorY={0.5}
      x={76}
      y={44}
      width={116}
    />
    <Label name="rebateTxt" style="note" weight={700} text="返利" x={126} y={40} />
  </View>
);

/** How far the player is with the hero of the day. */
export const MenuRollCallView = (
  <View width={210} height={58}>
    <Box name="rollcallBox" width={210} height={58} mouseEnabled>
      <NightPanel {...fill} alpha={0.86} />
      <Label name="rollcallTxt" style="strong" color="gold" text="今日名将" maxWidth={88} left={12} top={4} />
      <RichText name="rollcallDescTxt" style="night" width={80} align="right" right={44} top={5} />
      <Label name="rollcallRewradTxt" style="note" color="onNight" left={12} top={32} />
    </Box>
  </View>
);

/** What the player has to do in the collection of heroes. */
export const MenuZaoMuView = (
  <View width={210} height={44}>
    <Box name="zaoBox" width={210} height={44} mouseEnabled>
      <Image name="zaoBg" width={210} height={44} />
      <Label name="zaoTitleTxt" style="picture" text="战时要务" centerX={0} centerY={0} />
    </Box>
  </View>
);

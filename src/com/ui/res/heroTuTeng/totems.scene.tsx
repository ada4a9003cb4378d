/*
 * Lays out the totem screen: a strip of totems with arrows to turn it, and a foot box for the next
 * step of one totem. The foot box has two states. While a step remains, costBox shows progress,
 * costs and the button; at the top level maxImg takes the same ground, so the two must be switched
 * together. The items for the strip are described separately, each with veils over its picture.
 */
import {
  Box,
  Costs,
  Image,
  Label,
  NightBox,
  Page,
  PaperBox,
  Step,
  sinking,
  TextButton,
  TurnButtons,
  View,
} from '../kit.tsx';

/** The totems before their mountains; at the foot, the next step of the one in the middle. */
export const HeroTuTengPanel = (
  <Page title="兽 灵">
    <Box name="pageBox" left={0} right={0} {...sinking(240, 0.5)} height={440} />
    <TurnButtons names={['leftBtn', 'rightBtn']} size={54} edge={22} {...sinking(430, 0.5)} />
    <TextButton name="attrBtn" size="small" label="属性总览" right={22} top={104} />
    <PaperBox name="footBox" left={22} right={22} bottom={24} height={480} mouseEnabled>
      <Label name="nameTxt" style="name" centerX={0} top={28} />
      <Step old="oldTxt" next="newTxt" top={78} />
      <Box name="attrBox" left={134} right={20} top={138} height={120} />
      <Image name="maxImg" skin="common/max_stamp.png" centerX={0} bottom={57} visible={false} />
      <Label name="needTxt" style="strong" color="bad" centerX={0} top={262} />
      <Box name="costBox" left={0} right={0} top={286} bottom={0}>
        <Label name="progressTxt" style="strong" centerX={0} top={6} />
        <Costs names={['cost1', 'cost2']} centerX={0} top={42} gap={16} />
        <TextButton name="btn" tone="yellow" size="large" centerX={0} bottom={24} />
      </Box>
    </PaperBox>
  </Page>
);

/**
 * The places are counted from the bottom up: `y` is (7 - place) * 42, so veil1 lies at 252 and
 * veil7 at 0.
 */
const veils = [1, 2, 3, 4, 5, 6, 7];
/**
 * The step between veils, not their height. Each picture is 8 higher, so veil2, from 210 to 260,
 * laps over the top of veil1 at 252 and no seam shows.
 */
const veilHeight = 42;

/**
 * All seven veils start visible, and taking them away from veil1 onwards bares the picture from
 * its foot upwards.
 */
export const TuTengPageItem = (
  <View width={300} height={420}>
    <Image skin="heroTuTeng/ground.png" centerX={0} bottom={44} />
    <Image name="icon" size={300} centerX={0} top={20} />
    <Box name="veilBox" width={220} height={veils.length * veilHeight} centerX={0} top={22}>
      {veils.map((place) => (
        <Image
          name={`veil${place}`}
          skin="heroTuTeng/veil.png"
          width={220}
          height={veilHeight + 8}
          y={(veils.length - place) * veilHeight}
        />
      ))}
    </Box>
    <Label name="nameTxt" style="picture" fontSize={28} weight={800} centerX={0} bottom={44} />
    <NightBox name="levelBox" width={140} height={34} centerX={0} bottom={4}>
      <Label name="levelTxt" style="night" weight={700} centerX={0} centerY={0} />
    </NightBox>
  </View>
);

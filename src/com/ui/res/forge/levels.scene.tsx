import {
  Box,
  Cost,
  Costs,
  embedded,
  HBox,
  Image,
  Label,
  ProgressBar,
  RichText,
  SectionTitle,
  TextButton,
  View,
} from '../kit.tsx';
import { FinishedStamp, ShownPiece } from './FinishedStamp.tsx';

const Masters = embedded('ForgeSuitEquipView', { width: 636, height: 350 });
const StoneShop = embedded('GoodsPathButtonItem');

type ViewAttributes = Parameters<typeof View>[0];

/** What high screens have more goes to the piece: it is shown between its levels and what the next one costs. */
const ForgePage = ({ children, ...attributes }: ViewAttributes) => (
  <View width={636} height={862} top={0} bottom={0} {...attributes}>
    <Masters name="masters" left={0} top={18} />
    <Box left={0} right={0} top={380} bottom={0} mouseThrough>
      {children}
    </Box>
    <ShownPiece top={610} bottom={16} />
  </View>
);

/** One piece now and at its next level. */
const Levels = ({ title }: { title: string }) => (
  <Box centerX={0} top={10} width={636} height={230}>
    <SectionTitle text={title} centerX={0} top={0} />
    <HBox centerX={0} top={60} gap={24} align="center">
      <RichText name="curAttrValueHtml" fontSize={22} width={230} maxHeight={170} leading={20} align="center" />
      <Image name="arrow" skin="common/arrow.png" size={36} />
      <RichText
        name="nextAttrValueHtml"
        fontSize={22}
        color="good"
        width={230}
        maxHeight={170}
        leading={20}
        align="center"
      />
    </HBox>
    <FinishedStamp y={94} />
  </Box>
);

const Buttons = ({ verb }: { verb: string }) => (
  <>
    <TextButton name="onekeyBtn" label={`一键${verb}`} x={114} bottom={52} />
    <TextButton name="oneBtn" tone="yellow" label={[...verb].join(' ')} x={346} bottom={52} />
  </>
);

/** Why the buttons are grey although there is a next level. */
const Limit = () => <Label name="limitTxt" style="strong" color="number" centerX={0} bottom={184} />;

/** More strength for silver. */
export const ForgeStrongView = (
  <ForgePage>
    <Levels title="装备强化" />
    <Limit />
    <Cost name="silverExpend" centerX={0} bottom={134} />
    <Buttons verb="强化" />
    <Label
      name="labTips"
      style="note"
      color="number"
      text="提升VIP等级，强化更易暴击"
      mouseEnabled
      centerX={0}
      bottom={16}
    />
  </ForgePage>
);

/** More strength for refining stones; so much experience makes a level. */
export const ForgeRefineView = (
  <ForgePage>
    <Levels title="装备精炼" />
    <ProgressBar name="progressBar" width={380} height={26} centerX={0} bottom={206} />
    <Cost name="xiaohaoExpend1" centerX={0} bottom={140} />
    <Buttons verb="精炼" />
    <Label name="hintTxt" style="note" text="精炼石不够一级时也可投入，经验会累积" centerX={0} bottom={16} />
    <StoneShop name="shop" scale={0.9} right={-8} bottom={100} />
  </ForgePage>
);

/** More strength for magic stones; some levels take an essence, too. */
export const ForgeEnchantView = (
  <ForgePage>
    <Levels title="装备附魔" />
    <Limit />
    <Costs names={['xiaohaoExpend1', 'xiaohaoExpend2']} name="bottomBox" centerX={0} bottom={134} gap={24} />
    <Buttons verb="附魔" />
  </ForgePage>
);

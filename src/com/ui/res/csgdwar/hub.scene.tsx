import {
  Box,
  fill,
  HBox,
  Label,
  ListArea,
  NightPanel,
  PlainSheet,
  Popup,
  Poster,
  RichText,
  TextButton,
  View,
} from '../kit.tsx';
import { Counter, sinksInHub, WarHub, Yield } from '../war/hubParts.tsx';

/** Everything about the player's legion in a war between servers. */
export const CsgdWarTeamDialog = (
  <WarHub
    title="军团大厅"
    entries={[
      { name: 'scoreRewardBtn', skin: 'score' },
      { name: 'rankBtn', skin: 'rank' },
      { name: 'buffBtn', skin: 'gear' },
      { name: 'shopBtn', skin: 'shop' },
    ]}
  />
);

/** What the legion holds in the war, and what has grown there. */
export const CsgdWarManorIns = (
  <View width={720} height={862} {...fill}>
    <Box name="landBox" width={668} height={501} centerX={0} top={0} />
    <Label name="numTxt" style="heading" left={36} {...sinksInHub(522, 1 / 8)} />
    <Label name="autoTxt" style="note" right={36} {...sinksInHub(526, 1 / 8)} />
    <HBox centerX={0} {...sinksInHub(562, 1 / 8)} gap={14}>
      <Counter name="manorItem1" width={240} />
      <Counter name="manorItem2" width={240} />
    </HBox>
    <Yield {...sinksInHub(668, 1 / 4)} />
    <HBox centerX={0} {...sinksInHub(776, 1 / 4)} gap={14}>
      <TextButton name="cityBtn" width={156} label="战 况" />
      <TextButton name="tuoguanBtn" width={156} label="托管作战" />
      <TextButton name="helpBtn" width={156} label="城战助手" />
    </HBox>
  </View>
);

/** The armies that the legion's members have placed in its camp. */
export const CsgdWarCampIns = (
  <View width={720} height={862} {...fill}>
    <PlainSheet left={26} right={26} top={0} bottom={0} />
    <NightPanel left={28} right={28} top={0} height={100} />
    <RichText name="descTxt" style="night" left={48} top={16} width={620} leading={4} />
    <ListArea name="list" left={32} right={32} top={116} bottom={90} empty="empty" />
    <HBox centerX={0} bottom={14} gap={40}>
      <TextButton name="setBtn" label="集结设置" />
      <TextButton name="paiQianBtn" tone="yellow" label="派遣部队" />
    </HBox>
  </View>
);

/** Packs for money that help in the war. */
export const CsgdWarShopGiftDialog = (
  <Popup title="" width={700} height={976}>
    <Poster event="shop" width={640} height={266} centerX={0} top={88} />
    <ListArea name="listBox" left={26} right={26} top={370} bottom={40} />
  </Popup>
);

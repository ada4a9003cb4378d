import * as tables from '#core/config/allTables';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { MissionStatus } from '#modules/start/mission/missions';
import { PlotVo } from '#modules/start/plot/PlotVo';
import { feature } from '../../server/World.ts';
import { firstOfTheEvening } from '../campaign/armies.ts';
import { afterPasses, type Line, pictureOf } from './chapterTalks.ts';

const Side = { Left: '1', Right: '2' } as const;

const caoCao = { npc_name: '曹操', pic: '150101', position: Side.Right };

const afterPass = 2;

const ownPeople: readonly string[] = ['黄月英', '关平', '关羽', '司马懿'];

/**
 * The lines of a talk. Whoever has spoken last is seen on the side where the next speaker isn't: so they take turns, and
 * nobody changes sides while he listens. The player's own people begin on the left.
 */
function talkOf(lines: readonly Line[]) {
  let last = '';
  let isLeft = !ownPeople.includes(lines.find(([speaker]) => speaker)?.[0] ?? '');
  return lines.map(([npc_name, dialog, feeling]) => {
    if (!npc_name) return { dialog };
    if (npc_name !== last) isLeft = !isLeft;
    last = npc_name;
    return { npc_name, pic: pictureOf(npc_name, feeling), position: isLeft ? Side.Left : Side.Right, dialog };
  });
}
const afterwards = afterPasses
  .filter(({ isOnTheMarch }) => !isOnTheMarch)
  .map(({ pass, lines }) => ({ pass, script_id: 1000 + pass, lines: talkOf(lines) }));
const firstScript = 1000 + firstOfTheEvening;

/** The story before the war against a common enemy, after the player has chosen his blessing. */
const warCouncil = [
  { ...caoCao, dialogue: '飞将据守洛阳，兵强马壮，诸位可有破敌之策？' },
  {
    npc_name: '郭嘉',
    model: '140801',
    position: Side.Left,
    dialogue: '飞将恃勇寡谋，各路军团却同心并力。此战{0}，必在我军！',
    param_str: '先机',
  },
];

/** The dialogues of the story. */
export const plot = feature()
  .sparseTable(tables.cfg_chapter_dialog, [
    ...afterwards.map(({ script_id, pass }) => ({
      script_id,
      condition_type: afterPass,
      condition_param: pass,
      skip: 1,
      ...(script_id === firstScript && { bg_img: 'plot/luoyang.jpg' }),
    })),
  ])
  .sparseTable(
    tables.cfg_chapter_script,
    afterwards.flatMap(({ script_id, lines }) => lines.map((line, index) => ({ script_id, step: index + 1, ...line }))),
  )
  .sparseTable(
    tables.cfg_plot_dialogue,
    warCouncil.map((line, index) => ({
      plot_id: 1,
      sys_id: PanelEventConstants.CSGD_FLY_WAR,
      step: index + 1,
      timing: String(MissionStatus.Running),
      type: 3,
      skip: 1,
      ...line,
    })),
  )
  .opensWith(
    ModuleCommand.OPEN_PLOT_DIALOGUE_DIALOG,
    () => new PlotVo(1, PanelEventConstants.CSGD_FLY_WAR, MissionStatus.Running),
  )
  .opensWith(ModuleCommand.OPEN_SCRIPT_DIALOG, () => firstScript);

import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { type p_kv, p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_book_mission_info_toc, m_book_mission_op_tos } from './bookMissionMessages.ts';

/** The chapters and missions in a message: all of them, or only those that have changed. */
type Progress = Pick<m_book_mission_info_toc, 'reward_list' | 'mission_list'>;

/** The mission book leads players through the systems. Each chapter is about one of them. */
export class BookMissionDataCenter {
  static readonly news = [ModuleCommand.UPDATE_BOOK_MISSION];

  static get instance(): BookMissionDataCenter {
    return perRole(BookMissionDataCenter);
  }

  static readonly OP_TYPE_INFO = 1;
  static readonly OP_TYPE_REWARD = 2;

  info: Progress = new m_book_mission_info_toc();

  /** Adds what the server has told, in the place of what was known of the same chapters and missions. */
  update({ reward_list, mission_list }: Progress): void {
    this.info = {
      reward_list: merge(this.info.reward_list, reward_list, ({ key }: p_kv) => key),
      mission_list: merge(this.info.mission_list, mission_list, ({ id }: p_simp_mission) => id),
    };
  }

  getMissionInfo(id: number): p_simp_mission {
    return this.info.mission_list.find((mission) => mission.id === id) ?? new p_simp_mission({ id });
  }

  /** The `MissionStatus` of a chapter's reward. */
  getSystemState(chapter: number): number {
    return this.info.reward_list.find(({ key }) => key === chapter)?.val ?? MissionStatus.Running;
  }

  CheckRedPoint(): void {
    const chapters = [...ConfigManager.cfg_book_mission_chapterCache.keys()];
    const isWaiting = chapters.some((chapter) => this.getSystemState(chapter) === MissionStatus.Ready);
    RedPointMgr.ins.SetRedData(PanelEventConstants.BOOK_MISSION, 0, isWaiting);
  }

  readonly m_book_mission_op_tos = request(m_book_mission_op_tos, 'op_type', 'target_id');
}

function merge<Entry>(known: readonly Entry[], changed: readonly Entry[], idOf: (entry: Entry) => number): Entry[] {
  return [...new Map([...known, ...changed].map((entry) => [idOf(entry), entry])).values()];
}

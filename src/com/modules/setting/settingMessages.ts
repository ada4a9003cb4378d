/*
 * Defines a complaint's request with its texts, and an answer without fields.
 */
import { listOf, message, string } from '#core/net/codec';

export class m_complaints_info_tos extends message(30, 3840, {
  title: string,
  content: string,
  qq_num: string,
  exts: listOf(string),
}) {}

export class m_complaints_info_toc extends message(30, 3840) {}

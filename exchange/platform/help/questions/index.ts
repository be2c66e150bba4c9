/*
 * Turns the blocks of questions into one flat list, each line with its topic.
 */
import type { Pack } from '@common/texts/languages'
import type { Questions, Topic } from '../topic'
import { en } from './en'
import { jp } from './jp'
import { kor } from './kor'
import { vn } from './vn'
import { zh_CN } from './zh_CN'
import { zh_TW } from './zh_TW'

/**
 * A pack may be left out here; questionsIn then gives the English questions.
 */
const questions: { [Name in Pack]?: Questions } = { en, zh_CN, zh_TW, jp, kor, vn }

/**
 * The trim removes the line break after the opening backtick, which would otherwise give an empty
 * first question. The split takes the indentation along with each break.
 */
export const questionsIn = (pack: Pack): readonly { topic: Topic; text: string }[] =>
  (Object.entries(questions[pack] ?? en) as [Topic, string][]).flatMap(([topic, lines]) =>
    lines
      .trim()
      .split(/\n\s*/)
      .map((text) => ({ topic, text })),
  )

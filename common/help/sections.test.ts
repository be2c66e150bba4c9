/*
 * Checks how lists of articles become sections and how a search narrows them, with each section
 * written as one line of its title and its articles' titles.
 */
import { expect, test } from 'vitest'
import { filterSections, helpSections, type HelpSection } from './sections'

const article = (title: string, sort = 0) => ({ id: title, title, sort })
const titles = (sections: readonly HelpSection[]) =>
  sections.map(({ title, articles }) => [title, ...articles.map((article) => article.title)].join(' '))

/**
 * The places match the first four categories: the first list failed and the third is empty, so
 * "xinshouzhinan" and "jiaoyizhinan" remain.
 */
const sections = helpSections([
  undefined,
  [article('Buy', 3), article('Codes', 1), article('Sell', 2)],
  [],
  [article('CODES again'), article('Fees')],
])

test('sorts the articles, and leaves out sections that are empty or failed to load', () => {
  expect(titles(sections)).toEqual(['xinshouzhinan Codes Sell Buy', 'jiaoyizhinan CODES again Fees'])
})

test.each([
  ['codes', ['xinshouzhinan Codes', 'jiaoyizhinan CODES again']],
  ['FEE', ['jiaoyizhinan Fees']],
  ['nothing of it', []],
])('a search for "%s" finds %j', (text, found) => {
  expect(titles(filterSections(sections, text))).toEqual(found)
})

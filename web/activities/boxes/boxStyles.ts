/*
 * Holds the colours and the name for each kind of box, shared by whatever draws one. `boxStyle`
 * takes any number and falls back to a neutral style, so callers need no check of their own.
 */
import type { BoxColour } from '@common/records/rewards'
import type { WebTextKey } from '@common/texts/web'

/**
 * Write colours as `#rrggbb`: the opening animation cuts `body`, `shade`, `lid` and `ribbon` at
 * fixed positions, and a short form like `#fff` would yield NaN for blue.
 */
interface BoxStyle {
  name: WebTextKey
  body: string
  shade: string
  lid: string
  ribbon: string
  /** For text on white, and as background of white text. */
  text: string
}

/**
 * The `Record` type demands an entry for each `BoxColour`, so a colour added to that type won't
 * compile until it has a style here.
 */
const boxStyles: Record<BoxColour, BoxStyle> = {
  1: {
    name: 'activity.white-box',
    body: '#dfe5f0',
    shade: '#c3ccdc',
    lid: '#eef2f9',
    ribbon: '#8d9ab3',
    text: '#5c6370',
  },
  2: {
    name: 'activity.cyan-box',
    body: '#22b8bd',
    shade: '#12949b',
    lid: '#4fd3d6',
    ribbon: '#e9fbfb',
    text: '#0b7a80',
  },
  3: {
    name: 'activity.red-box',
    body: '#e8484f',
    shade: '#c22f38',
    lid: '#fa6f74',
    ribbon: '#ffe2b0',
    text: '#c22f38',
  },
  4: {
    name: 'activity.purple-box',
    body: '#8b55e3',
    shade: '#6b38c0',
    lid: '#a97bf2',
    ribbon: '#f1e4ff',
    text: '#6b38c0',
  },
  5: {
    name: 'activity.golden-box',
    body: '#f2b32c',
    shade: '#cf8e0c',
    lid: '#ffd065',
    ribbon: '#d64545',
    text: '#8f5f00',
  },
}

/**
 * Has neither `name` nor `text`, so it can't stand in where a full `BoxStyle` is needed.
 */
export const lockedBoxStyle = { body: '#dfe3ea', shade: '#cfd4dd', lid: '#e9ecf1', ribbon: '#f7f8fa' }

/** For colours that were added after this version of the app. */
const otherBoxStyle: BoxStyle = {
  name: 'activity.other-box',
  body: '#6f8cff',
  shade: '#4a68e0',
  lid: '#93a9ff',
  ribbon: '#e9eeff',
  text: '#375de8',
}

/**
 * The cast only satisfies the compiler. A colour without an entry, such as 6, gives undefined and
 * so `otherBoxStyle`.
 */
export const boxStyle = (colour: number): BoxStyle => boxStyles[colour as BoxColour] ?? otherBoxStyle

import type { BoxColour } from '@common/records/rewards'
import type { WebTextKey } from '@common/texts/web'

interface Look {
  name: WebTextKey
  /** The side of the box, its shaded parts, and its lid. */
  body: string
  shade: string
  lid: string
  /** Of the ribbon around it. */
  ribbon: string
  /** Words on white, and grounds below white words. */
  text: string
}

const looks: Record<BoxColour, Look> = {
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

/** A box that hasn't been won yet. */
export const pale = { body: '#dfe3ea', shade: '#cfd4dd', lid: '#e9ecf1', ribbon: '#f7f8fa' }

/** Boxes may come in colours that this app doesn't know yet: these have the house's own, and name none. */
const other: Look = {
  name: 'activity.other-box',
  body: '#6f8cff',
  shade: '#4a68e0',
  lid: '#93a9ff',
  ribbon: '#e9eeff',
  text: '#375de8',
}

export const lookOf = (colour: number): Look => looks[colour as BoxColour] ?? other

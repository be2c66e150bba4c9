/** Where people find answers. */
export const help = {
  // Title of an article
  detail: 'Details',

  // The staff
  customer: 'Live support',
  noChat: 'There is no live chat here. The Help Center answers the most common questions.',

  HelpCenter: 'Help Center',
  HelpCenterTitle: 'How can we help?',
  pleaseEnterYourQuestion: 'Search articles',

  // Its shelves
  c2cTrade: 'C2C trading',
  xinshouzhinan: 'Getting started',
  jiaoyizhinan: 'Trading guide',
  bizhongziliao: 'About coins',
  defiHelp: 'DeFi',
}

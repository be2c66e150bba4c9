/**
 * Provides the wording of the help pages, from the search field to the section names, as complete
 * texts without placeholders, so each can be shown as it stands.
 */
export const help = {
  // Title of an article
  detail: 'Details',

  // Support staff
  customer: 'Live support',
  noChat: 'There is no live chat here. The Help Center answers the most common questions.',

  HelpCenter: 'Help Center',
  HelpCenterTitle: 'How can we help?',
  pleaseEnterYourQuestion: 'Search articles',

  // Sections
  c2cTrade: 'C2C trading',
  xinshouzhinan: 'Getting started',
  jiaoyizhinan: 'Trading guide',
  bizhongziliao: 'About coins',
  defiHelp: 'DeFi',
}

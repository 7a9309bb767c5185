export const whatsNew = {
  title: "What's New",
  titleVersion: "What's New in v{version}",
  added: 'Added',
  changed: 'Changed',
  fixed: 'Fixed',
  removed: 'Removed',
  closeButton: 'Got it!',
};

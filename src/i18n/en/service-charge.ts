export const serviceCharge = {
  label: 'Service Charge',
  title: 'Service Charge Settings',
  enable: 'Enable Service Charge',
  rate: 'Service Charge Rate',
  currentRate: 'Current Rate',
  description: 'Service charge is automatically added to all sales after discounts',
  rateHelper: 'Enter percentage between 0 and 100 (Costa Rica standard: 10%)',
  updating: 'Updating service charge settings...',
  disableForThisTab: 'Disable service fee for this tab',
  disableDescription: 'When enabled, no service charge will be applied to this account',
};

import { type NewDealership, toDealerProfile } from './dealerProfile';

const business: NewDealership = {
  businessType: 'PRIVATE_LIMITED',
  companyName: ' Harbour Street Cars Ltd ',
  registrationNumber: 'SC402118 ',
  vatNumber: ' ',
  businessAddress: '',
  phone: '01947 496 012',
  description: '',
  financeOffered: true,
  warrantyOffered: false,
  deliveryServicesEnabled: true,
  inspectionServicesEnabled: false,
};

test.each<[string, Partial<NewDealership>, object]>([
  [
    'a company',
    {},
    { companyName: 'Harbour Street Cars Ltd', registrationNumber: 'SC402118', warrantyDetails: null },
  ],
  [
    'a sole trader, who has none of a company’s numbers',
    { businessType: 'SOLE_PROPRIETORSHIP', vatNumber: 'GB1', warrantyOffered: true },
    { companyName: 'Harbour Street Cars Ltd', warrantyDetails: '', warrantyOffered: true },
  ],
])('what %s sends', (_, changes, sent) => {
  expect(toDealerProfile({ ...business, ...changes })).toEqual({
    phone: '01947 496 012',
    description: '',
    financeOffered: true,
    warrantyOffered: false,
    deliveryServicesEnabled: true,
    inspectionServicesEnabled: false,
    ...sent,
  });
});

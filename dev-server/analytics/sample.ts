import { randomUUID } from 'node:crypto';
import { accountByEmail } from '../accounts/records';
import { daysAgo } from '../kit/time';
import type { World } from '../kit/world';
import type { ProblemReport } from './problemReports';

export const sampleInstalls = {
  androidApp: 1846,
  iosApp: 0,
  androidWebApp: 312,
  iosWebApp: 655,
  windows: 148,
  apkDownloads: 2290,
};

const phone = { platform: 'android', appVersion: '1.0.0', device: 'Google · Pixel 8 · android 16' };

export function sampleReports(world: World): ProblemReport[] {
  const { firstName, lastName, email, role } = accountByEmail(world, 'seller@velostra.test');
  return [
    {
      id: randomUUID(),
      createdAt: daysAgo(1),
      payload: {
        ...phone,
        category: 'listings',
        message: 'My third photo stays on "Uploading" when I switch from Wi-Fi to mobile data.',
        contactEmail: email,
        screen: 'SellCarFlow',
        status: 'new',
      },
      user: { firstName, lastName, email, role },
    },
    {
      id: randomUUID(),
      createdAt: daysAgo(4),
      payload: {
        ...phone,
        category: 'not_working',
        message: 'The distance on the search results is missing for vehicles in Northern Ireland.',
        status: 'new',
      },
      user: null,
    },
    {
      id: randomUUID(),
      createdAt: daysAgo(19),
      payload: {
        ...phone,
        category: 'messages',
        message: 'I got the same notification twice for one offer.',
        status: 'resolved',
      },
      user: null,
    },
  ];
}

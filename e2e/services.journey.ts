import type { Journey } from './journey';

/** A customer has a car carried by the provider of their choice, and each of the two sees what the other does. */
export default async ({ open }: Journey) => {
  const [customer, provider] = await Promise.all([
    open({ as: 'buyer', path: '/services/delivery/new' }),
    open({ as: 'provider', path: '/dashboard/service/jobs' }),
  ]);
  await provider.sees('Available Jobs');
  await customer.fill('Registration (or make and model)', 'ab12 cde');
  await customer.fill('Collection postcode *', 'ls1 1ur');
  await customer.fill('Delivery postcode *', 'HG1 2AE');
  await customer.press('Request quotes');

  await provider.press(/^Delivery: ab12 cde/);
  await provider.fill('Fixed price for whole service job in GBP', '150');
  await provider.press('SEND QUOTE');
  await customer.press('CHOOSE & CONTINUE TO PAYMENT: Okafor Vehicle Logistics');
  await customer.sees(/^Okafor Vehicle Logistics quoted £150\.00/);
  const opened = customer.context.waitForEvent('page');
  await customer.press('Continue to payment');
  const checkout = await opened;
  await checkout.getByRole('button', { name: 'Pay £150.00' }).click();
  await checkout.waitForURL(/paid=1$/);
  await checkout.close();

  await provider.press('START JOB');
  await provider.press('Start');
  await customer.sees('Work in progress');
  await provider.press('MARK COMPLETE');
  await provider.press('Complete');
  await customer.press('CONFIRM COMPLETION');
  await customer.press('Confirm and release payout');
  await provider.sees('The service payout has been released.');
  await customer.press('Rate 5 stars');
  await customer.press('SUBMIT VERIFIED REVIEW');
  await customer.sees('5 out of 5 stars');
};

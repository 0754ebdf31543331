/*
 * Shows the contact form above the contact cards, with the form's subject chosen by the topic in
 * the route.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { NativePage } from '@/navigation/layouts/NativePage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { ContactCards } from './contact/ContactCards';
import { ContactForm } from './contact/ContactForm';
import { CONTACT_TOPIC_SUBJECTS } from './contact/contactRules';
import { PageTint } from './parts/PageTint';

export function ContactScreen() {
  // The route may come without params, hence the `?.`. A missing or unlisted topic still gives the
  // form a string as its subject.
  const topic = useRoute<RouteProp<MainStackParamList, 'Contact'>>().params?.topic;
  return (
    <NativePage isCentred title="Contact Us">
      <PageTint />
      <ContactForm subject={CONTACT_TOPIC_SUBJECTS[topic ?? ''] ?? ''} />
      <ContactCards />
    </NativePage>
  );
}

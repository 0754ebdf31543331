import { request, send } from '@/core/requests/request';

/** Tells users that a partner company may also show their listings. */
export interface AccountNotice {
  version: string | number;
  sha256: string;
  text: string;
  partnerPrivacyUrl: string;
  accepted: boolean;
  /** Whether sharing has been stopped for this account. The notice then needs no acknowledgement. */
  withdrawn: boolean;
}

/** The current terms, and whether the user has accepted them. */
export interface TermsStatus {
  version: string | number;
  sha256: string;
  summary: string;
  text: string;
  earliestEffectiveAt: string;
  accepted: boolean;
  accountNotice: AccountNotice | null;
}

const STATUS_PATH = '/legal/terms/status';

export const fetchTermsStatus = () => request<TermsStatus>('GET', STATUS_PATH);

export const hasAcceptedTerms = async (): Promise<boolean> =>
  (await send<TermsStatus>('GET', STATUS_PATH))?.accepted === true;

export const needsAccountNotice = ({ accountNotice: notice }: TermsStatus): boolean =>
  !!notice && !notice.accepted && !notice.withdrawn;

function accountNoticePayload(status: TermsStatus) {
  const { accountNotice: notice } = status;
  if (!notice || !needsAccountNotice(status)) return undefined;
  return { version: notice.version, sha256: notice.sha256, acknowledged: true };
}

/** Accepts the terms, and the notice if it needs acknowledgement. Returns the new status. */
export async function acceptTerms(status: TermsStatus): Promise<TermsStatus> {
  const { version, sha256, accountNotice: notice } = status;
  const response = await send<{ accountNoticeAccepted?: boolean }>('POST', '/legal/terms/accept', {
    version,
    sha256,
    explicitAcceptance: true,
    channel: 'ANDROID',
    accountNotice: accountNoticePayload(status),
  });
  if (needsAccountNotice(status) && response?.accountNoticeAccepted !== true) {
    throw new Error('The account notice was not recorded.');
  }
  return {
    ...status,
    accepted: true,
    accountNotice: notice && { ...notice, accepted: !notice.withdrawn },
  };
}

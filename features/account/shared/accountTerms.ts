import { request, send } from '@/core/requests/request';

/** What the account is told about the partner that may show its listings. */
export interface AccountNotice {
  version: string | number;
  sha256: string;
  text: string;
  partnerPrivacyUrl: string;
  accepted: boolean;
  /** Sharing has been withdrawn for this account; the notice is then not asked for. */
  withdrawn: boolean;
}

/** The terms on offer, and where the signed-in user stands with them. */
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

/** Accepts the terms as they were shown, and the notice where it is asked for. Gives the status that follows. */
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

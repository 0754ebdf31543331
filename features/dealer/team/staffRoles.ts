import { getOwnValue } from '@/core/getOwnValue';
import type { Tone } from '@/ui/Badge';
import type { DealerStaffRole } from './dealerStaff';

/** The roles of staff members, in the order in which their totals are shown. */
export const staffRoles: Record<DealerStaffRole, { label: string; total: string; tone: Tone }> = {
  ADMIN: { label: 'Admin', total: 'TEAM ADMINS', tone: 'waiting' },
  SALES_AGENT: { label: 'Sales Agent', total: 'SALES AGENTS', tone: 'planned' },
  FINANCE_MANAGER: { label: 'Finance Manager', total: 'FINANCE MANAGERS', tone: 'good' },
};

export function roleBadge(role: string): { label: string; tone: Tone } {
  const known = getOwnValue(staffRoles, role);
  return { label: (known?.label ?? role).toUpperCase(), tone: known?.tone ?? 'over' };
}

import { FieldLabel } from '@/ui/FieldLabel';

interface SLProps {
  label: string;
  required?: boolean;
}

/** The label of a field or list in the sell wizard. */
export const SL = ({ label, required }: SLProps) => <FieldLabel text={required ? `${label} *` : label} />;

/*
 * Renders an icon button for each import source and passes the chosen source to open, which
 * belongs to the stock import.
 */
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { type IconName, Ionicons } from '@/ui/icons';
import type { useStockImport } from './StockImport';

/**
 * The const assertion keeps each source a literal for the call to open, while satisfies checks the
 * icon names.
 */
const buttons = [
  { source: 'file', label: 'Bulk import', icon: 'cloud-upload-outline' },
  { source: 'url', label: 'Import from URL', icon: 'link-outline' },
] as const satisfies readonly { source: string; label: string; icon: IconName }[];

export const ImportButtons = ({ open }: Pick<ReturnType<typeof useStockImport>, 'open'>) =>
  buttons.map(({ source, label, icon }) => (
    <IconButton
      key={source}
      accessibilityLabel={label}
      onPress={() => open(source)}
      icon={<Ionicons name={icon} size={22} color={Colors.textPrimary} />}
    />
  ));

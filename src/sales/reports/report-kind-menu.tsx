import { ChevronDown } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';

export const SALES_REPORT_KIND_LABELS = {
  general: 'Sales.generalReport',
  categories: 'Sales.categoriesReport',
  hourly: 'Sales.hourlyReport',
} as const;

export type SalesReportKind = keyof typeof SALES_REPORT_KIND_LABELS;

const KINDS = Object.keys(SALES_REPORT_KIND_LABELS) as SalesReportKind[];

type ReportKindMenuProps = { kind: SalesReportKind; onChange: (kind: SalesReportKind) => void };

export function ReportKindMenu({ kind, onChange }: ReportKindMenuProps) {
  const translator = useTranslator();
  return (
    <DropdownMenu>
      <DropdownMenuTrigger asChild>
        <Button variant="outline" className="max-md:grow">
          {translator(SALES_REPORT_KIND_LABELS[kind])}
          <ChevronDown />
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent align="start">
        {KINDS.map((each) => (
          <DropdownMenuItem key={each} onSelect={() => onChange(each)}>
            {translator(SALES_REPORT_KIND_LABELS[each])}
          </DropdownMenuItem>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  );
}

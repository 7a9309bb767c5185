/*
 * Draws samples of badges, loaders, a bill, alerts, placeholders, a scrolling list and an
 * accordion inside one Section. It takes no props, holds no state and passes no handlers, so
 * whatever moves or opens here does so inside the kit's own components. The amounts on the bill
 * are finished strings: changing the line of ₡7 000 leaves the total of ₡7 910 as it is.
 */
import { Info } from 'lucide-react';
import { Accordion, AccordionContent, AccordionItem, AccordionTrigger } from '../accordion';
import { Alert, AlertDescription, AlertTitle } from '../alert';
import { Badge } from '../badge';
import { BoltLoader } from '../bolt-loader';
import { Button } from '../button';
import { Card, CardContent, CardDescription, CardFooter, CardHeader, CardTitle } from '../card';
import { ScrollArea } from '../scroll-area';
import { Separator } from '../separator';
import { Skeleton } from '../skeleton';
import { Spinner } from '../spinner';
import { Row, Section } from './section';

/**
 * Index 0 gives "1 × Imperial" and index 19 gives "20 × Imperial". The number makes each text
 * unique, which lets the text serve as the React key below, and twenty lines are more than the
 * h-28 box can show at once.
 */
const LINES = Array.from({ length: 20 }, (_, index) => `${index + 1} × Imperial`);

/**
 * The two loops over the sizes repeat the keys "xs" to "lg". That is allowed because each loop
 * makes an array of its own, and React compares keys only within one array.
 */
export const DisplaySection = () => (
  <Section title="Display">
    <Row>
      <Badge>Open</Badge>
      <Badge variant="secondary">To go</Badge>
      <Badge variant="destructive">Late</Badge>
      <Badge variant="outline">Table 4</Badge>
      <Spinner className="text-xl" />
    </Row>
    <Row>
      {(['xs', 'sm', 'md', 'lg'] as const).map((size) => (
        <BoltLoader key={size} size={size} />
      ))}
      {(['xs', 'sm', 'md', 'lg'] as const).map((size) => (
        <BoltLoader key={size} size={size} ringAndSpin={false} />
      ))}
    </Row>
    <Card>
      <CardHeader>
        <CardTitle>Mesa 7</CardTitle>
        <CardDescription>Opened by Ana at 19:40</CardDescription>
      </CardHeader>
      <CardContent className="grid gap-2 text-sm">
        <div className="flex justify-between">
          <span>2 × Gallo pinto</span>
          <span>₡7 000</span>
        </div>
        <Separator />
        <div className="flex justify-between font-semibold">
          <span>Total</span>
          <span>₡7 910</span>
        </div>
      </CardContent>
      <CardFooter className="justify-end gap-2">
        <Button variant="outline">Print</Button>
        <Button variant="ternary">Pay</Button>
      </CardFooter>
    </Card>
    <Alert>
      <Info />
      <AlertTitle>The day is still open</AlertTitle>
      <AlertDescription>Close it before the next one begins.</AlertDescription>
    </Alert>
    <Alert variant="destructive">
      <AlertTitle>The printer does not answer</AlertTitle>
      <AlertDescription>The ticket waits until it does.</AlertDescription>
    </Alert>
    <Row>
      <Skeleton className="size-10 rounded-full" />
      <Skeleton className="h-4 w-40" />
    </Row>
    <ScrollArea className="h-28 rounded-md border p-3 text-sm">
      {LINES.map((line) => (
        <div key={line}>{line}</div>
      ))}
    </ScrollArea>
    <Accordion type="single" collapsible>
      <AccordionItem value="cash">
        <AccordionTrigger>Cash in the drawer</AccordionTrigger>
        <AccordionContent>₡50 000 to begin with.</AccordionContent>
      </AccordionItem>
    </Accordion>
  </Section>
);

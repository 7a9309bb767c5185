-- From when on a sale lacks its electronic document, unless it has one by then. Empty where none is due.
-- Every register reads it: a document can fail in more ways than the device that sold can tell of.
ALTER TABLE sales ADD COLUMN IF NOT EXISTS document_due_at timestamptz;

CREATE INDEX IF NOT EXISTS idx_sales_without_document ON sales (organization_id, document_due_at)
WHERE invoice_id IS NULL AND document_due_at IS NOT NULL;

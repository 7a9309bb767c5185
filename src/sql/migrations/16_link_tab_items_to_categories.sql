ALTER TABLE tab_items
  ADD COLUMN IF NOT EXISTS category_id uuid
  REFERENCES product_categories (id) ON DELETE SET NULL;

UPDATE tab_items i
SET category_id = c.id
FROM tabs t, product_categories c
WHERE i.category_id IS NULL
  AND t.id = i.tab_id
  AND c.organization_id = t.organization_id
  AND c.name = i.product_category;

CREATE INDEX IF NOT EXISTS idx_tab_items_category_id ON tab_items (category_id);

ALTER TABLE products ADD COLUMN IF NOT EXISTS default_modifier_category_id uuid;

DO $$
BEGIN
  IF NOT EXISTS (
    SELECT 1 FROM pg_constraint
    WHERE conname = 'products_default_modifier_category_id_fkey'
      AND conrelid = 'public.products'::regclass
  ) THEN
    ALTER TABLE products ADD CONSTRAINT products_default_modifier_category_id_fkey
      FOREIGN KEY (default_modifier_category_id)
      REFERENCES product_modifier_categories (id) ON DELETE SET NULL;
  END IF;
END
$$;

CREATE INDEX IF NOT EXISTS idx_products_default_modifier_category
  ON products (default_modifier_category_id) WHERE default_modifier_category_id IS NOT NULL;

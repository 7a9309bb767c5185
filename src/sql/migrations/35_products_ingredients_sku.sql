ALTER TABLE products ADD COLUMN IF NOT EXISTS sku varchar(50);
ALTER TABLE ingredients ADD COLUMN IF NOT EXISTS sku varchar(50);

CREATE UNIQUE INDEX IF NOT EXISTS uq_products_organization_sku
  ON products (organization_id, lower(btrim(sku))) WHERE btrim(sku) <> '';
CREATE UNIQUE INDEX IF NOT EXISTS uq_ingredients_organization_sku
  ON ingredients (organization_id, lower(btrim(sku))) WHERE btrim(sku) <> '';

-- An index guards each table; this guards one against the other.
CREATE OR REPLACE FUNCTION public.ensure_sku_unique_across_articles()
RETURNS trigger
LANGUAGE plpgsql SECURITY DEFINER SET search_path = public, pg_temp
AS $$
DECLARE
  wanted text := lower(btrim(NEW.sku));
BEGIN
  IF coalesce(wanted, '') = '' THEN
    RETURN NEW;
  END IF;

  -- There the test below would not see what was committed while it waited for the lock.
  IF current_setting('transaction_isolation') = 'repeatable read' THEN
    RAISE EXCEPTION 'Saving a SKU requires READ COMMITTED or SERIALIZABLE isolation'
      USING ERRCODE = 'serialization_failure';
  END IF;

  PERFORM pg_advisory_xact_lock(hashtextextended(NEW.organization_id || ':' || wanted, 0));

  IF TG_TABLE_NAME = 'products' AND EXISTS (
    SELECT 1 FROM ingredients i
    WHERE i.organization_id = NEW.organization_id
      AND btrim(i.sku) <> ''
      AND lower(btrim(i.sku)) = wanted
  ) THEN
    RAISE EXCEPTION 'SKU "%" is already used by an ingredient', NEW.sku
      USING ERRCODE = 'unique_violation';
  END IF;
  IF TG_TABLE_NAME = 'ingredients' AND EXISTS (
    SELECT 1 FROM products p
    WHERE p.organization_id = NEW.organization_id
      AND btrim(p.sku) <> ''
      AND lower(btrim(p.sku)) = wanted
  ) THEN
    RAISE EXCEPTION 'SKU "%" is already used by a product', NEW.sku
      USING ERRCODE = 'unique_violation';
  END IF;
  RETURN NEW;
END
$$;

REVOKE ALL ON FUNCTION public.ensure_sku_unique_across_articles() FROM PUBLIC, anon, authenticated;

DROP TRIGGER IF EXISTS trg_products_sku_unique_across_articles ON products;
CREATE TRIGGER trg_products_sku_unique_across_articles
  BEFORE INSERT OR UPDATE OF sku, organization_id ON products
  FOR EACH ROW EXECUTE FUNCTION ensure_sku_unique_across_articles();

DROP TRIGGER IF EXISTS trg_ingredients_sku_unique_across_articles ON ingredients;
CREATE TRIGGER trg_ingredients_sku_unique_across_articles
  BEFORE INSERT OR UPDATE OF sku, organization_id ON ingredients
  FOR EACH ROW EXECUTE FUNCTION ensure_sku_unique_across_articles();

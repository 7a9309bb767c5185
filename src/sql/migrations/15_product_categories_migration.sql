-- Categories used to be plain text on each product.
INSERT INTO product_categories (name, organization_id)
SELECT DISTINCT p.category, p.organization_id
FROM products p
WHERE p.category <> ''
  AND p.category_id IS NULL
  AND p.organization_id IS NOT NULL
  AND NOT EXISTS (
    SELECT 1 FROM product_categories c
    WHERE c.organization_id = p.organization_id AND c.name = p.category
  )
ON CONFLICT (name, organization_id) DO NOTHING;

UPDATE products p
SET category_id = c.id
FROM product_categories c
WHERE p.category_id IS NULL
  AND c.organization_id = p.organization_id
  AND c.name = p.category;

-- Recipes use half an egg.
ALTER TABLE ingredients
  ALTER COLUMN stock TYPE numeric(10, 2),
  ALTER COLUMN minimum_stock_level TYPE numeric(10, 2);

-- Set while an electronic document of the sale is on its way to the tax authority, and left standing
-- when no answer came: two devices never issue one each, and nobody issues a second one unawares.
ALTER TABLE sales ADD COLUMN IF NOT EXISTS document_attempt uuid;

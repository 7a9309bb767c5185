-- When a sale reached the database; empty for older ones. What is sold after a close-out is dated ahead,
-- into the next day, and a shift that is counted the same night knows it by this time.
ALTER TABLE sales ADD COLUMN IF NOT EXISTS recorded_at timestamptz;
ALTER TABLE sales ALTER COLUMN recorded_at SET DEFAULT clock_timestamp();

import tailwindcss from '@tailwindcss/vite';
import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { buildServiceWorker } from './src/app/service-worker/build-service-worker';

export default defineConfig({
  plugins: [react(), tailwindcss(), buildServiceWorker()],
  build: { outDir: 'dist/page', target: 'es2022' },
});

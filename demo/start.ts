/** Starts the whole game on this machine: the client as players get it, and the demo world. */
import { serveGame } from './server/serveGame.ts';

const port = Number(process.env.PORT ?? 8080);

try {
  const { url } = await serveGame(port, showProgress);
  console.log(`The game runs at ${url}`);
} catch (error) {
  if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
  console.error(`Port ${port} is in use. Another one: PORT=${port + 1} npm start`);
  process.exit(1);
}

function showProgress(done: number, total: number): void {
  if (!process.stdout.isTTY && done < total) return;
  process.stdout.write(`\rFirst pictures: ${done} of ${total}${done === total ? '\n' : ''}`);
}

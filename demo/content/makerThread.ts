import { parentPort } from 'node:worker_threads';
import { make, type Order } from './make.ts';

parentPort!.on('message', (order: Order) => {
  try {
    parentPort!.postMessage({ files: make(order) });
  } catch (fault) {
    parentPort!.postMessage({ fault: `${order.kind} ${order.name}: ${(fault as Error).stack}` });
  }
});

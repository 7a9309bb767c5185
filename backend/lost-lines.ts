// The output may go to a file on a disk that fills up. A line is lost then, and not the evening.
for (const stream of [process.stdout, process.stderr]) stream.on('error', () => {});

/** Resolves after `time` milliseconds; with 0 the page gets a turn to draw and to answer. */
export const wait = (time: number): Promise<void> =>
  new Promise((resolve) => setTimeout(resolve, time));

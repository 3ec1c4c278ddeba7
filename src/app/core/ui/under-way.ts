let coming = 0;

const count = (change: number) => document.body.classList.toggle('under-way', (coming += change) > 0);

/** Shows that a page or modal is on its way when that takes long. What is on screen stays in use. */
export async function underWay<T>(arrival: Promise<T>): Promise<T> {
  count(1);
  try {
    return await arrival;
  } finally {
    count(-1);
  }
}

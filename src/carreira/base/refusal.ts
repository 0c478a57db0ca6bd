/** What an operation answers when it did nothing; the reason is for the user. */
export interface Refusal {
  ok?: undefined;
  error: string;
}

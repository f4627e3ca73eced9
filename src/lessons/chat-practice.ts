/** A practice that a message offers: a language-point lesson, or a page on the web. */
export type ChatPractice = {
  kind: string;
  /** The lesson of kind "knowledge". */
  lessonId?: string;
  href?: string;
  imageSrc?: string;
  title: string;
  reason?: string;
};

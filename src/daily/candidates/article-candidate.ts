/** A text that may become a daily article. */
export type ArticleCandidate = {
  id: string;
  title: string;
  status: string;
  /** "classic" for a classic source text. */
  kind: string;
  /** Counts for a classic text, `qaPassed` for any other. */
  sourceChecked: boolean;
  qaPassed: boolean;
  collection?: string;
  sourceLevel?: string;
  wordCount: number;
  candidateDate?: string;
  text: string;
  qaSummary?: string;
  /** Explains the status. */
  error?: string;
};

export type ArticleCandidatePool = {
  pendingAdmission?: ArticleCandidate[];
  /** Takes the place of `pendingAdmission`. */
  items?: ArticleCandidate[];
  pendingPublication?: ArticleCandidate[];
  /** Waiting to be handled. */
  count?: number;
  /** The least stock that the backend keeps. */
  target?: number;
  /** The backend is looking for more. */
  generating?: boolean;
  error?: string;
};

export function isReadyForAdmission({ status, kind, sourceChecked, qaPassed }: ArticleCandidate): boolean {
  return status === "new" && (kind === "classic" ? sourceChecked : qaPassed);
}

const statusLabels: Record<string, string> = {
  queued: "已准入 · 排队中",
  working: "已准入 · 制作中",
  publishing: "已准入 · 制作中",
  needs_source: "已准入 · 待补素材",
  review: "待审核",
  draft: "待发布",
  published: "已发布",
  failed: "已准入 · 制作失败",
};

export function statusLabel(candidate: ArticleCandidate): string {
  if (candidate.status === "new") return isReadyForAdmission(candidate) ? "待准入" : "质检未通过";
  return statusLabels[candidate.status] ?? "已准入";
}

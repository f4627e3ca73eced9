/*
 * Narrows the lesson catalogue to what the learner asked for and puts progress into words. The
 * filter's conditions must all hold at once, and inactive nodes are left out whatever it says.
 * Progress is looked up by node id in the separate list of states.
 */
import type { KnowledgeNode, KnowledgeState } from "./lesson-records";

export const lessonLevels = ["All", "A1", "A2", "B1", "B2", "C1"] as const;

export const types = [
  { domain: "all", label: "All types" },
  { domain: "grammar", label: "Grammar" },
  { domain: "questions", label: "Questions" },
  { domain: "speaking", label: "Speaking" },
] as const;

export type CatalogueFilter = {
  level: (typeof lessonLevels)[number];
  domain: (typeof types)[number]["domain"];
  search: string;
};

export const everything: CatalogueFilter = { level: "All", domain: "all", search: "" };

export function listedNodes(nodes: readonly KnowledgeNode[], { level, domain, search }: CatalogueFilter) {
  // The search isn't trimmed. Title and description are joined by a space, so a match may run from
  // the end of one into the other.
  const sought = search.toLowerCase();
  return nodes.filter(
    (node) =>
      node.active &&
      (level === "All" || node.level === level) &&
      (domain === "all" || node.domain === domain) &&
      `${node.title} ${node.description}`.toLowerCase().includes(sought),
  );
}

const statusLabels = new Map([
  ["not_started", "Not started"],
  ["introduced", "Introduced"],
  ["learning", "Learning"],
  ["practicing", "Practicing"],
  ["mastered", "Mastered"],
  ["needs_review", "Needs review"],
]);

export type NodeProgress = { status: string | undefined; exposures: number };

/**
 * A node without a state reads as "Not started" with 0 exposures; a status that the map doesn't
 * know gives undefined.
 */
export function nodeProgress({ states }: KnowledgeState, nodeId: string): NodeProgress {
  const state = states.find((entry) => entry.nodeId === nodeId);
  return { status: statusLabels.get(state?.status ?? "not_started"), exposures: state?.exposures ?? 0 };
}

export function progressSummary({ states }: KnowledgeState): string {
  const practised = states.filter(({ exposures }) => exposures > 0).length;
  const mastered = states.filter(({ status }) => status === "mastered").length;
  return `${practised} practiced · ${mastered} mastered`;
}

// Which units are reviewed, and the names of the values that their templates take, in the order callers pass them.

const REVIEWED_RANGES = [
  [276, 276],
  [1201, 1206],
  [1208, 1225],
  [1228, 1232],
  [1400, 1400],
  [1431, 1448],
  [1457, 1457],
  [1461, 1461],
  [1600, 1603],
  [1605, 1605],
  [1607, 1621],
  [1623, 1633],
  [1700, 1705],
  [285, 285],
] as const;

const VALUE_NAMES: Readonly<Record<string, readonly string[]>> = {
  "IN-1212": ["DELIVERY.targetLanguageName"],
  "IN-1213": ["DELIVERY.noteLanguage"],
  "IN-1214": ["DELIVERY.noteLanguage"],
  "IN-1215": ["DELIVERY.noteLanguage"],
  "IN-1216": ["ARTICLE.title", "ARTICLE.fullText", "ARTICLE.currentPassage"],
  "IN-1457": ["CONVERSATION.quotedOpening"],
  "IN-1461": ["CONVERSATION.sharedMaterial", "CONVERSATION.teacherReply"],
  "IN-1607": ["SIMULATION.personaInstructions", "SIMULATION.visiblePicturesSuffix"],
  "IN-1608": ["SIMULATION.visiblePictureDetails"],
  "IN-1609": ["SIMULATION.visibleConversation", "SIMULATION.visiblePicturesBlock", "SIMULATION.currentSituation"],
  "IN-1613": ["SIMULATION.personality", "SIMULATION.responseStyle"],
  "IN-1628": [
    "SIMULATION.age",
    "SIMULATION.personality",
    "SIMULATION.initialState",
    "SIMULATION.responseStyle",
    "SIMULATION.entryInstructions",
  ],
  "IN-1630": ["IMAGE.scene"],
};

export const REVIEWED_UNIT_SCOPE = {
  ids: REVIEWED_RANGES.flatMap(([first, last]) =>
    Array.from({ length: last - first + 1 }, (_, offset) => `IN-${String(first + offset).padStart(4, "0")}`),
  ),
  slots: Object.entries(VALUE_NAMES).map(([unitId, names]) => ({
    unitId,
    bindings: names.map((name, ordinal) => ({ ordinal, name, token: `{{$${name}}}` })),
  })),
};

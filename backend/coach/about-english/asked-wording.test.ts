/*
 * Feeds short learner messages to wordingsAsked and wordingSaid and compares the English they give
 * back with what each row expects. The first tables go from questions that get an answer, through
 * texts that must get none, to mere utterances nobody asked about. The last test reads the word
 * lists from disk and checks their format. No lookup is mocked, so a changed list entry can fail a
 * row here as well as changed matching code.
 */
import { readdirSync, readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { wordingSaid, wordingsAsked } from "./asked-wording";

test.each([
  ["de", "How do you say Stau?", "traffic jam"],
  ["vi", "I feel lo lắng. What is it in English?", "worried"],
  ["ar", "بطانية?? I forgot the word", "blanket"],
  ["ja", "I was very busy. 電子レンジは英語で何ですか", "microwave"],
  ["ko", "스트레스 받아요 영어로 뭐예요?", "to be stressed out"],
  ["th", "รถติด ภาษาอังกฤษพูดว่าอะไร", "traffic jam"],
  ["fr", "My train was late because of the grève, what's the word?", "strike"],
  ["zh", "My mother is in the 医院. How do you say it?", "hospital"],
  ["it", "My daughter is jealous of her brother. What is gelosa?", "jealous"],
  ["es", "I need a fregona for the floor. English pls", "mop"],
  ["es", "In English fregona is what", "mop"],
  ["id", "gajian!! English please", "payday"],
  // Accents that are left out, other letters, and other forms.
  ["ja", "how to say sabishii", "lonely"],
  ["ru", "I have probka each morning, how do you say it?", "traffic jam"],
  ["de", "How do you say muede?", "tired"],
  ["tr", "How do you say yorgundum?", "I'm tired"],
  ["vi", "How do you say met qua?", "I'm so tired"],
  ["th", "How do you say yung?", "mosquito"],
  // What is asked for comes before all else, also if English has that word.
  ["tr", "My mum is at home. What is mum in English?", "candle"],
  ["de", "I saw a “Schmetterling” in the Stau. How do you call it?", "butterfly"],
  ["de", "What is Stau and Termin in English?", "traffic jam, appointment"],
  // Any sign of asking near the word will do.
  ["pt", "The doctor says I have gripe. Gripe is what?", "the flu"],
  ["de", "My Schwager comes today. Schwager = ?", "brother-in-law"],
  ["es", "I need a “destornillador” for my bed", "screwdriver"],
  ["tr", "yorgan, what we put on us in bed", "duvet"],
  ["ko", "teach me 지갑 please", "wallet"],
  ["id", "The kitchen is full of semut. english?", "ant"],
  ["vi", "My mẹ chồng cooks well. mẹ chồng is what", "mother-in-law"],
  ["tr", "There was a lot of kalabalık in the metro, is it crowd?", "crowded"],
  // The whole question in the learner's own language.
  ["it", "non so come dire testardo", "stubborn"],
  ["vi", "cho em hỏi tự do là gì ạ", "freedom"],
  ["hi", "नमक को english में क्या बोलेंगे", "salt"],
  ["es", "no me sale la palabra almohada", "pillow"],
  ["tr", "kaşık kelimesini bilmiyorum", "spoon"],
  ["ru", "слово подушка вылетело из головы", "pillow"],
  ["ar", "نسيت كلمة شوكة", "fork"],
  ["de", "wie sage ich dem Arzt, dass ich Kopfschmerzen habe", "headache"],
  ["id", "gimana bilang ke dokter kalau saya sakit kepala", "I have a headache"],
  ["fr", "traduis marteau stp", "hammer"],
  ["ja", "枕の単語がわかりません", "pillow"],
  ["th", "แล้วมีดล่ะ?", "knife"],
  ["ko", "선생님 가위를 어떻게 말해요", "scissors"],
])("%s: %s", (language, said, english) => {
  // Several wordings are joined in the order they were found, so "Stau and Termin" has to give
  // "traffic jam, appointment" and not the reverse.
  expect(
    wordingsAsked(said, language)
      ?.wordings.map((word) => word.english)
      .join(", "),
  ).toBe(english);
});

// These rows have no third column, since the expected result is the same for each.
test.each([
  // They only look like words of the learner's language, or are names.
  ["tr", "My mum is at home. How do you say it?"],
  ["tr", "I visited Bursa last week. What is it called in English?"],
  ["vi", "How many times did you call me?"],
  // Part of a longer word that nobody knows.
  ["vi", "How do you say kẹo chua?"],
  // A related language may have another sense for it.
  ["es", "How do you say geladeira?"],
  // Nobody asks, or not for this.
  ["de", "My son said “no”. How do you say Quirl in English?"],
  ["de", "I was in a Stau this morning."],
  ["ko", "I ate tteokbokki near Hongdae. Do you know Busan?"],
  ["tr", "I drank ayran. What did you eat?"],
  ["es", "Mi jefe dice que no sé cocinar"],
  ["de", "Ich habe meinen Schlüssel vergessen"],
  ["ja", "母は何も言いません"],
  ["th", "อาหารที่นี่แปลกมาก"],
  // A small word isn't what the whole says.
  ["pt", "How can I say “estou com raiva da minha mãe”?"],
])("%s: “%s” gets no English", (language, said) => {
  // Passes both when nothing counts as asked (undefined) and when the result holds only an unknown
  // word, so it doesn't tell these two apart.
  expect(wordingsAsked(said, language)?.wordings ?? []).toEqual([]);
});

test.each([
  ["tr", "Yorgunum.", "I'm tired"],
  ["es", "Moto", "motorcycle"],
  // English has the word, too, or it is somebody's name.
  ["hi", "Biryani", undefined],
  ["ja", "Udon", undefined],
  ["tr", "Deniz", undefined],
  ["ja", "Yuki.", undefined],
])("%s: who answers only “%s” is told %s", (language, said, english) => {
  // The full stop in "Yorgunum." is trimmed before the lookup. Where no English is due,
  // wordingSaid gives undefined, which ?. passes on to match the row.
  expect(wordingSaid(said, language)?.english).toBe(english);
});

test("names only the word that nobody here knows, not the whole question", () => {
  expect(wordingsAsked("no me acuerdo de la palabra zurriburri", "es")).toMatchObject({ unknown: "zurriburri" });
  // The word "translate" is enough to match the asking pattern, but "from Italian" behind it is
  // plain English and so must not be reported as unknown.
  expect(wordingsAsked("I translate from Italian", "es")?.unknown).toBeUndefined();
});

/**
 * The slash at the end matters: without it, new URL(file, lists) would replace "lists" instead of
 * looking inside it.
 */
const lists = new URL("../own-words/lists/", import.meta.url);
// The folder is read while tests are collected, so a new list gets its own test without being
// registered here.
test.each(readdirSync(lists))("%s has an English word in each line, and none of its own twice", (file) => {
  // Without trim, a newline at the end of the file would leave an empty last line, which fails the
  // pattern below.
  const lines = readFileSync(new URL(file, lists), "utf8").trim().split("\n");
  // Own forms are split by "|", then come one tab and the English. "a|b", tab, "word" passes,
  // while "a||b" fails for its empty form. Comparing with [] shows the bad lines themselves when
  // it fails.
  expect(lines.filter((line) => !/^[^\t|]+(?:\|[^\t|]+)*\t[\x20-\x7eéêèçñï’]+$/.test(line))).toEqual([]);
  const forms = lines.flatMap((line) => line.split("\t")[0]?.split("|") ?? []);
  // For the forms a, b, a the last has place 2 but indexOf 0, so it is reported. Repeats in one
  // line or across lines count, but not those between two files.
  expect(forms.filter((form, place) => forms.indexOf(form) !== place)).toEqual([]);
});

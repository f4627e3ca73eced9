/*
 * Runs the check on phrases in many languages, dishes, titles and plain English, grouped into rows
 * by the answer that each whole group must get.
 */
import { expect, test } from "vitest";
import { writesOtherLanguage } from "./other-language";

// A row holds its label, the expected answer and its texts, joined by bars, so no text may contain
// a bar itself.
test.each([
  [
    "sentences in other languages",
    true,
    "Eu gosto de cozinhar com a minha mãe|Não sei|No entiendo esta pregunta|Mi plato favorito es la paella|J'ai mangé une soupe à midi|" +
      "Das weiß ich nicht|Ich koche gern mit meiner Tochter|Mi piace cucinare con mia figlia|Non lo so|Evde kalmak istiyorum|" +
      "Saya tidak mengerti|Tôi không biết|Я не понимаю|لا أفهم|मुझे समझ नहीं आया|ฉันไม่เข้าใจ|今日はラーメンを食べました|몰라요",
  ],
  [
    "names, titles and dishes",
    false,
    "Pão de queijo|La casa de papel|Arroz con pollo|Cien años de soledad|La vita è bella|Das Leben der Anderen|Spaghetti aglio e olio|" +
      "Nasi goreng dengan telur|Phở bò|Mercimek çorbası|Ana Maria da Silva|Rio de Janeiro e São Paulo|“Minha mãe é uma peça”|火锅",
  ],
  [
    "English",
    false,
    "I like Minha mãe é uma peça|I cook feijoada com farofa for my mother|So so|Was no bread at home, so I make rice.|Ben was not here|" +
      "I wear a funny hat.|As a student I was in a hotel|no, me neither|My abuela es very old",
  ],
])("%s count as another language: %s", (_kind, expected, texts) => {
  // Only wrongly judged texts stay in the list, so a failure shows all of them at once.
  expect(texts.split("|").filter((text) => writesOtherLanguage(text) !== expected)).toEqual([]);
});

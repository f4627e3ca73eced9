import { plain } from "./spelling";

/** First names that are words, too. */
const names = new Set(
  `
    aarti amir anubhav aoi aki barış bhavna bianca bintang blanca bulan bulut bunga chand cinta çiçek deepak deniz diya esperanza
    estrella farah flor geet gioia guntur gül güneş hana haru hoa hòa hương indah jeet kamal kavita khushi kim kokoro lale langit
    lê luna luz mawar melati menekşe midori momo nami natsu papatya paz ron rüzgar sakura sami sapna senja sevgi shanti sora stella
    suraj tara toprak tulsi umeed umi umut viola wolf yağmur yıldız yuki
  `
    .trim()
    .split(/\s+/),
);

/** Whoever answers "Deniz" hasn't been at the sea. */
export const isFirstName = (said: string): boolean => /^\p{Lu}/u.test(said) && names.has(plain(said));

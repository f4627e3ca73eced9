import type { DailyLevel } from "../../src/daily/levels";
import type { RealtimeSession } from "../../src/realtime/protocol/realtime-event";
import type { RecognitionIntent } from "../../src/realtime/protocol/recognition/recognition-contract";
import type { VoiceOption } from "../../src/settings/preferences";
import type { Ears, Listening } from "../hearing/ears";
import type { ModelConnection } from "../speech-model/model-connection";
import type { Script } from "../speech-model/script";
import type { SpeechModel } from "../speech-model/speech-model";
import type { AboutMaterial } from "./about-material";
import type { SentenceChoice } from "./chosen-sentences";
import type { Message } from "./danger-verdicts";
import type { Found, Look } from "./found-mistakes";
import type { Heard, HeardOnDay } from "./heard";
import type { Judgement, OwnAnswer, Standard } from "./judgement";
import type { Question, Said } from "./language-model";
import type { WrittenQuestion } from "./latest-words";
import type { Led } from "./led-talk";
import type { LookBack } from "./look-back";
import type { Opening } from "./opening";
import type { Mend } from "./other-mends";
import type { TaughtMend } from "./own-questions";
import type { Reach } from "./reach";
import type { Search } from "./right-of-way";
import type { Listening as ListeningForFacts, Told } from "./told-facts";
import type { Understood } from "./understood";

/** What hears the learner and understands them: a script or a model. Rooms don't ask which. */
export type Mind = {
  readonly ears: Ears;
  /** The coach finds its own words, and can follow any. Else it has fixed ones, and comes back to its open question. */
  readonly speaksFreely: boolean;
  /** So the coach tells the truth to whoever asks what becomes of their words. */
  readonly reach: Reach;
  /** The languages that the coach can write, by their codes, English among them. Without it, it can write any. */
  readonly writes?: readonly string[];
  /** What answers the app on a live voice connection. */
  speechModel(talk: LiveTalk): SpeechModel;
  /** The live service that talks with the app in place of `speechModel`, where there is one. */
  service?: {
    /** The voices that learners choose from, the recommended one first. */
    voices: readonly VoiceOption[];
    call(talk: ServiceTalk): VoiceCall;
  };
  /** Whether the learner tells of despair or danger; all who ask about a message are told the same. */
  inDanger(message: Message): Promise<boolean>;
  /** Whether this spoken wish turns away from the cards on the screen. Without it, patterns in the learner's words tell. */
  leavesCards?(wish: RecognitionIntent["id"] | undefined): boolean;
  /** Puts texts that belong together into another language, each in its place. Without it, only the phrase book serves. */
  translate?(texts: readonly string[], language: string, search?: Search): Promise<(string | undefined)[]>;
  /** The learner's own browser lends what there is: it serves nobody else. */
  readonly isLent?: boolean;
  /** The name of the model that translates: with another one, all is translated anew. */
  translator?: string;
  /** Whether answers in the learner's own words do what was asked. */
  judge(answers: readonly OwnAnswer[], standard: Standard): Promise<Judgement[]>;
  /** For each sentence, other ways to mend it: the app itself compares them with what learners write. */
  otherMends(mends: readonly Mend[]): Promise<string[][]>;
  /** The learner may write soon, perhaps a try at a sentence: a slow model already reads what there is. */
  getReady?(question: WrittenQuestion, practises: boolean): void;
  /** What the learner's typed words ask of the app, and what the coach says to them. */
  understands(talk: WrittenTalk): Promise<Understood>;
  /** Chooses the sentences that the learner practises next, and gives their places in the list. Without it, rules choose. */
  chooseSentences?(choice: SentenceChoice): Promise<number[]>;
  /**
   * For each mended sentence, a question about the learner's life whose answer is made in the same way. Without it, they
   * think of a sentence by themselves.
   */
  ownQuestions?(
    mends: readonly TaughtMend[],
    level: DailyLevel,
    life: string,
    search?: Search,
  ): Promise<(string | undefined)[]>;
  /** Whether the coach may now say what is due, such as an invitation to a practice. Without it, patterns tell. */
  isGoodMoment?(talk: readonly Said[], invitation: string): Promise<boolean>;
  /** How the coach begins when a learner comes back on another day, if there is more to say than a greeting. */
  opens?(question: Question): Promise<Opening | undefined>;
  /**
   * What the coach says to a photo or text that the learner shares; nothing to a photo that it can't see. Without it, there
   * are words for each kind.
   */
  aboutMaterial?(question: Question): Promise<AboutMaterial | undefined>;
  /** How the coach goes on in a talk with a plan, in writing or on recorded turns. Without it, the script leads. */
  leads?(question: WrittenQuestion): Promise<Led | undefined>;
  /** What the review of a talk tells besides its mistakes, written as `explain` says. Without it, the review only counts. */
  lookBack?(talk: readonly Said[], explain: string): Promise<LookBack>;
  /**
   * Finds the mistakes in each text, and what its answer taught; nothing where no clear answer came. Without it, rules see a few
   * mistakes at once.
   */
  findMistakes?(heard: readonly Heard[], look: Look): Promise<(Found | undefined)[]>;
  /** Takes in what learners tell of themselves, text by text. Without it, patterns know a few ways to tell it. */
  listen?(heard: readonly HeardOnDay[], listening: ListeningForFacts): Promise<(Told | undefined)[]>;
  /** Says a word to the model: that loads a slow one, and shows at once what is wrong, and how it wants to be asked. */
  greet?(): Promise<void>;
};

export type ServiceTalk = Pick<Listening, "accent"> & {
  session: RealtimeSession;
  /** Which of the learner's voices the coach has. */
  voice?: string;
};

/** The other end of an app's voice connection. */
export type VoiceCall = Pick<ModelConnection, "answer" | "close" | "ended"> &
  Partial<Pick<ModelConnection, "misbehave">> & {
    /** The learner has connected anew. */
    replaced?(): void;
  };

export type LiveTalk = {
  script: Script;
  session: RealtimeSession;
  /** The words of the take that has just ended; none where nobody spoke. */
  hear(signal: AbortSignal): Promise<string>;
};

export type WrittenTalk = {
  /** The learner practises a sentence: their words may be a try. */
  practises?: boolean;
  /** The app can do nothing for them here: all that they get is words. */
  onlyTalks?: boolean;
  /** What the coach adds to its answer, if this is a good moment to bring that up. */
  invitation?: string;
  /** What a script makes of the words. */
  script(): Understood;
  /** What a model has to know, and the conversation so far. The words are its end. */
  question(): WrittenQuestion;
};

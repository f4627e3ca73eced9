/** What stands around a word without being asked for: "die Grippe", "estoy muy cansada", "とても寂しいです". */
export const littleWords: ReadonlySet<string> = new Set(
  `
    أنا أنت هو هي كان كنت جدا في من على عن مع يا هذا هذه
    mich mir sich me te se m s mi ti ci si
    ich bin war ist hatte habe sehr so zu ganz der die das dem den ein eine einen einem mein meine meinen
    estoy estaba soy es está era muy tan el la los las un una unos unas mi mis tengo tenía
    je suis j'étais était c'est ai avais très trop le les une des du mon ma mes l
    मैं मुझे मेरा मेरी मेरे बहुत है हूँ हूं था थी main mujhe mera meri bahut bohot hai hoon hu hun tha thi
    saya aku sangat banget sekali lagi yang ini itu
    sono ero molto così il lo i gli uno mio mia miei ho avevo
    は が を に で の と も な だ です でした ます ました ね よ か とても すごく ちょっと 私 僕 watashi wa desu totemo
    너무 정말 아주 진짜 제가 저는 나는 내가 좀 그냥
    estou estava tô sou está muito o a os as um uma meu minha tenho tinha
    я мне меня мой моя очень был была было это в на с у
    ฉัน ผม หนู มาก จัง ครับ ค่ะ คะ เป็น ที่ นะ เลย รู้สึก
    ben bu bir çok benim
    tôi mình em anh chị rất quá lắm bị đang cái con một là
    que che dass est
    haha hahaha jaja jajaja ahah kkk kkkk rs mdr lol hehe wkwk wkwkwk 555 ㅋㅋ ㅋㅋㅋ ㅎㅎ хаха
    the a an my your i am i'm was is very so too to be
  `
    .trim()
    .split(/\s+/),
);

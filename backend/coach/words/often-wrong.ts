/** What learners ask about most, though it is no English, in the form of `mixed-up.ts`: “Can I say ‘very delicious’?” */
export const oftenWrong = `
*we was, we were | *you was, you were | *they was, they were
It's "we were", "you were" and "they were"; only "I", "he", "she" and "it" go with "was".
应该说 we were、you were、they were；只有 I、he、she、it 后面用 was。

*very delicious, delicious | *very excellent, excellent | *very perfect, perfect | *very amazing, amazing | *very wonderful, wonderful | *very fantastic, fantastic | *very awful, awful | *very terrible, terrible | *very huge, huge
That word is strong already, so leave out "very", or say "really": "really delicious".
这个词本身已经很强，不用加 very，可以说 really：really delicious。

*more easier, easier | *more faster, faster | *more cheaper, cheaper | *more bigger, bigger | *more smaller, smaller | *more happier, happier | *more nicer, nicer | *more older, older | *more younger, younger | *more taller, taller | *more higher, higher
One sign is enough: "easier", without "more".
一个标记就够了：说 easier，不加 more。

*most easiest, easiest | *most biggest, biggest | *most best, best | *most cheapest, cheapest | *most happiest, happiest
One sign is enough: "the easiest", without "most".
一个标记就够了：说 the easiest，不加 most。

*didn't went, didn't go | *didn't saw, didn't see | *didn't had, didn't have | *didn't knew, didn't know | *didn't came, didn't come | *didn't got, didn't get | *didn't bought, didn't buy | *didn't ate, didn't eat | *didn't wanted, didn't want | *didn't liked, didn't like
After "didn't" the verb stays plain: "I didn't go."
didn't 后面用动词原形：I didn't go。

*doesn't has, doesn't have | *does he has, does he have | *does she has, does she have | *does it has, does it have | *doesn't likes, doesn't like | *doesn't wants, doesn't want | *doesn't works, doesn't work
After "does" and "doesn't" the verb stays plain: "She doesn't have a car."
does 和 doesn't 后面用动词原形：She doesn't have a car。

*he go, he goes | *she go, she goes | *he like, he likes | *she like, she likes | *he want, he wants | *she want, she wants | *he work, he works | *she work, she works | *he live, he lives | *she live, she lives
With "he", "she" and "it" the verb takes an "s": "She works."
he、she、it 后面动词要加 s：She works。

*he have, he has | *she have, she has | *it have, it has
It's "he has", "she has" and "it has".
应该说 he has、she has、it has。

*i am work, i work | *i'm work, i work | *i am live, i live | *i'm live, i live | *i am go, i go | *i'm go, i go | *i am study, i study | *i'm study, i study
Say "I work", or "I'm working" for what you are doing just now.
说 I work；如果是正在做的事，说 I'm working。

*i am student, a student | *i'm student, a student | *i am teacher, a teacher | *i'm teacher, a teacher | *i am nurse, a nurse | *i'm nurse, a nurse | *i am engineer, an engineer | *i'm engineer, an engineer | *i am doctor, a doctor | *i'm doctor, a doctor
Before a job there's an "a" or "an": "I'm a student."
职业前面要加 a 或 an：I'm a student。

*yesterday i go, yesterday i went | *yesterday i see, yesterday i saw | *yesterday i eat, yesterday i ate
For yesterday, the verb needs its past form: "Yesterday I went."
说昨天的事，动词要用过去式：Yesterday I went。

*i very like, very much | *like very much the, very much | *i like very much, very much | *i very love, very much
"Very much" stands at the end: "I like it very much."
very much 放在最后：I like it very much。

*a news, some news | *a good news, good news | *a bad news, bad news | *an advice, some advice | *a good advice, good advice | *an information, some information | *a furniture, some furniture | *a homework, some homework | *a luggage, some luggage
That word has no "a" before it: say "some news", or "a piece of news".
这个词前面不加 a：说 some news，或者 a piece of news。

*peoples, people | *many peoples, many people
"People" already means more than one, so it takes no "s".
people 本身就是复数，不加 s。

*lost the bus, missed the bus | *lost my bus, missed my bus | *lost the train, missed the train | *lost my train, missed my train | *lost my flight, missed my flight | *lose the bus, miss the bus | *lose the train, miss the train
You "miss" a bus, a train or a flight: "I missed the bus."
没赶上车或飞机用 miss：I missed the bus。

*make a shower, have a shower | *do a shower, have a shower | *make shower, have a shower | *do shower, have a shower
Say "have a shower" or "take a shower".
说 have a shower 或 take a shower。

*go to home, go home | *went to home, went home | *come to home, come home | *go to abroad, go abroad | *go to there, go there | *come to here, come here | *go to downtown, go downtown
There's no "to" before "home", "here", "there" and "abroad": "I went home."
home、here、there、abroad 前面不加 to：I went home。

*return back, return | *repeat again, repeat | *reply back, reply | *revert back, go back
One of the two words is enough: "return" already means "go back", and "repeat" means "say again".
两个词用一个就够了：return 就是 go back，repeat 就是 say again。

*cheap price, low price | *expensive price, high price
A price is "low" or "high"; only things are "cheap" or "expensive".
价格用 low 或 high；cheap 和 expensive 说的是东西。

*according to me, in my opinion
For your own opinion, say "in my opinion" or "I think".
说自己的看法用 in my opinion 或 I think。

*everybody are, everybody is | *everyone are, everyone is | *everybody have, everybody has | *everyone have, everyone has | *nobody are, nobody is | *somebody are, somebody is | *everybody know, everybody knows | *everyone know, everyone knows
"Everybody", "somebody" and "nobody" go with "is" and "has": "Everybody is here."
everybody、somebody、nobody 后面用 is 和 has：Everybody is here。

*one of my friend, one of my friends | *one of my colleague, one of my colleagues | *one of the reason, one of the reasons | *one of the best thing, one of the best things | *one of my brother, one of my brothers | *one of my sister, one of my sisters
After "one of" the word takes an "s": "one of my friends".
one of 后面用复数：one of my friends。

*will can, will be able to | *will must, will have to | *will could, will be able to
Say "I will be able to" and "I will have to".
说 I will be able to 和 I will have to。

*if i will, if i | *if it will rain, if it rains | *if you will, if you | *when i will, when i | *when you will, when you
After "if" and "when" there's no "will": "When I get home, I'll call you."
if 和 when 后面不用 will：When I get home, I'll call you。

*if i would have, if i had | *if i would be, if i were | *if i would know, if i knew | *if i would had, if i had
After "if" there's no "would": "If I had time, I would help."
if 后面不用 would：If I had time, I would help。

*suggest you to, suggest that you | *suggest me to, suggest that i | *suggested me to, suggested that i | *suggested to go, suggested going | *suggest to go, suggest going
There's no "to" after "suggest": "I suggest that you go", or "I suggest going".
suggest 后面不用 to：I suggest that you go，或者 I suggest going。

*enjoy to, enjoy | *avoid to, avoid | *don't mind to, don't mind | *finish to, finish | *finished to, finished | *practice to, practise | *practise to, practise
After that verb comes the form with "-ing": "I enjoy reading."
这个动词后面用 ing 形式：I enjoy reading。

*good in english, good at english | *bad in english, bad at english | *good in maths, good at maths | *good in cooking, good at cooking
You are "good at" something: "She's good at English."
擅长某事用 good at：She's good at English。

*ask to him, ask him | *ask to her, ask her | *ask to me, ask me | *ask to my, ask my | *answer to me, answer me | *answer to him, answer him | *call to me, call me | *phone to me, phone me
There's no "to" here: "ask him", "answer me", "call me".
这里不加 to：ask him，answer me，call me。

*mention about, mention | *contact with me, contact me | *contact to me, contact me | *emphasize on, emphasize | *describe about, describe | *explain about, explain
That verb needs no small word: "She mentioned it", "Please contact me".
这个动词后面不加介词：She mentioned it，Please contact me。

*same like, same as | *same with, same as | *same than, same as
It's "the same as": "Your phone is the same as mine."
要说 the same as：Your phone is the same as mine。

*similar with, similar to | *similar like, similar to | *similar as, similar to
It's "similar to": "It's similar to my job."
要说 similar to：It's similar to my job。

*full with, full of | *full from, full of
It's "full of": "The bus was full of people."
要说 full of：The bus was full of people。

*responsible of, responsible for | *responsible about, responsible for
It's "responsible for": "I'm responsible for the shop."
要说 responsible for：I'm responsible for the shop。

*it's depends, it depends | *it's depend, it depends | *it depend, it depends | *is depends, it depends
Say "It depends", without "is": "It depends on the weather."
说 It depends，不加 is：It depends on the weather。

*i am understand, i understand | *i'm understand, i understand | *i am not understand, i don't understand | *i'm not understand, i don't understand | *i am not know, i don't know | *i'm not know, i don't know
There's no "am" here: "I understand", "I don't understand".
这里不用 am：I understand，I don't understand。

*i no understand, i don't understand | *i not understand, i don't understand | *i no like, i don't like | *i not like, i don't like | *i no know, i don't know | *i not know, i don't know | *i no have, i don't have | *i not have, i don't have
To say no, put "don't" before the verb: "I don't understand."
否定句在动词前面加 don't：I don't understand。

*how long time, how long
Just say "how long": "How long does it take?"
说 how long 就行：How long does it take?

*what means, what does | *what does means, what does mean | *what does it means, what does it mean | *what it means, what does it mean
Ask "What does it mean?"
要问 What does it mean?

*in the same time, at the same time
It's "at the same time".
要说 at the same time。

*in the end of, at the end of | *on the end of, at the end of
It's "at the end of": "at the end of the month".
要说 at the end of：at the end of the month。

*in the other hand, on the other hand | *in other hand, on the other hand | *from the other hand, on the other hand | *by the other hand, on the other hand
It's "on the other hand".
要说 on the other hand。

*i am totally agree, i totally agree | *i'm totally agree, i totally agree | *i am not agree, i don't agree | *i'm not agree, i don't agree | *i am disagree, i disagree | *i'm disagree, i disagree
There's no "am" here: "I totally agree", "I don't agree".
这里不用 am：I totally agree，I don't agree。

*nice to know you, nice to meet you
When you meet somebody for the first time, say "Nice to meet you."
第一次见面说 Nice to meet you。

*how is called, what is it called | *how is the name, what is the name | *how is your name, what is your name | *how do you call it, what do you call it | *how do you call this, what do you call this | *how do you call that, what do you call that
English asks with "what" here: "What do you call it?"
英语这里用 what 来问：What do you call it?

*the both, both
There's no "the" before "both": "Both are good."
both 前面不加 the：Both are good。

*much people, many people | *much friends, many friends | *much things, many things | *much cars, many cars | *much times, many times | *much books, many books
For what you can count, say "many" or "a lot of": "many people".
能数的用 many 或 a lot of：many people。

*many money, a lot of money | *many work, a lot of work | *many water, a lot of water | *many homework, a lot of homework | *many traffic, a lot of traffic | *many information, a lot of information | *many rain, a lot of rain
For what you can't count, say "a lot of": "a lot of money".
不能数的用 a lot of：a lot of money。

*a trousers, trousers | *a jeans, jeans | *a scissors, scissors | *a pants, pants | *a pyjamas, pyjamas | *a sunglasses, sunglasses
These words always have an "s" and no "a": say "some jeans" or "a pair of jeans".
这些词总是复数，前面不加 a：说 some jeans 或 a pair of jeans。

*play yoga, do yoga | *play karate, do karate | *play swimming, go swimming | *play gym, go to the gym | *play running, go running | *play skiing, go skiing
You "play" games with a ball, "do" yoga and karate, and "go" swimming or running.
球类用 play，瑜伽和空手道用 do，游泳和跑步用 go。

*feel myself, feel | *i feel myself, i feel
There's no "myself" after "feel": "I feel good."
feel 后面不加 myself：I feel good。

*concentrate myself, concentrate | *hurry myself, hurry | *remember myself, remember
That verb needs no "myself": "I can't concentrate."
这个动词后面不加 myself：I can't concentrate。

*grow up my children, raise my children | *grow up children, raise children | *grow up my kids, raise my kids
Children "grow up", and their parents "raise" them or "bring them up".
孩子自己长大是 grow up，父母养大孩子是 raise 或 bring up。

*learn me, teach me | *learned me, taught me | *learn you, teach you
A teacher "teaches", and a student "learns": "Can you teach me?"
老师教是 teach，学生学是 learn：Can you teach me?

*am knowing, know | *i'm knowing, i know | *am wanting, want | *i'm wanting, i want | *am needing, need | *i'm needing, i need | *am believing, believe | *i'm believing, i believe | *are knowing, know
Verbs such as "know", "want" and "need" have no "-ing" here: "I know."
know、want、need 这样的动词不用进行时：I know。

*do the needful, please help
Most people don't know that phrase: say what you need, such as "Please send me the form."
很多人不懂这个说法；直接说需要什么，比如 Please send me the form。

*have a doubt, have a question | *have one doubt, have a question | *have doubts about the lesson, have questions
If you want to ask something, say "I have a question"; a "doubt" means that you don't believe it.
想提问时说 I have a question；doubt 是怀疑的意思。

*touristic place, tourist place | *touristic places, tourist places | *touristic city, tourist city | *very touristic, very touristy
English says "a tourist place", or "touristy" if there are too many tourists.
英语说 a tourist place；游客太多时说 touristy。

*most of people, most people | *the most people, most people | *the most of people, most people | *the most of the people, most people
It's "most people", or "most of the people here".
要说 most people，或者 most of the people here。

*there is many, there are many | *there's many, there are many | *there is two, there are two | *there is three, there are three | *there is a lot of people, there are a lot of people | *there is people, there are people
For more than one, say "there are": "There are many people."
不止一个时用 there are：There are many people。

*before two days, two days ago | *before two years, two years ago | *before two weeks, two weeks ago | *before three days, three days ago | *before three years, three years ago | *before one year, a year ago | *before one week, a week ago | *before one month, a month ago
From now back it's "ago", and it stands at the end: "two days ago".
从现在往回算用 ago，放在后面：two days ago。

*in hurry, in a hurry | *am in hurry, am in a hurry | *i'm in hurry, i'm in a hurry
It's "in a hurry": "I'm in a hurry."
要说 in a hurry：I'm in a hurry。

*good travel, good trip | *nice travel, nice trip | *have a good travel, have a good trip
Say "Have a good trip!"
要说 Have a good trip!

*could of, could have | *should of, should have | *would of, would have | *must of, must have
It only sounds like "of": write "could have" or "could've".
听起来像 of，但要写 could have 或 could've。

*ain't, isn't
You hear "ain't" in songs and among friends, but good English is "isn't", "am not" or "haven't".
ain't 在歌里和朋友之间能听到，规范的英语是 isn't、am not 或 haven't。

*irregardless, regardless
The right word is "regardless".
正确的词是 regardless。

*i seen, i saw | *i done, i did | *he done, he did | *we done, we did | *i been, i've been
It's "I saw" or "I've seen", and "I did" or "I've done".
要说 I saw 或 I've seen，I did 或 I've done。

*i have got to, i have to | *have to must, have to
"I have to" is enough; "I've got to" means the same among friends.
说 I have to 就行；朋友之间也说 I've got to。

*the life is, life is | *the love is, love is | *the people are nice, people are nice | *the nature is, nature is | *in the nature, in nature
When you mean it in general, there's no "the": "Life is beautiful."
泛指时不加 the：Life is beautiful。
`;

/**
 * What to say when: each entry begins with the words by which a question shows what it is about, as in `mixed-up.ts`, and all
 * between two bars have to stand there. A full stop is the end of the question.
 */
export const usefulPhrases = `
ask, bill | ask, the check | say, pay, restaurant | say, i want to pay
Say "Could I have the bill, please?"
可以说 Could I have the bill, please?

what you want, customer | what you want, guest | what do you want, customer | what do you want, guest | what you want, polite | what do you want, polite | ask, customer, what, want | ask, guest, what, want | ask, wants something
To a customer or a guest, say "What would you like?"
对顾客或客人说 What would you like?

i want, polite | i want, politely | order, politely | order, polite | say, order, restaurant | say, order, café
Say "I'd like", and "please": "I'd like a coffee, please."
说 I'd like，再加上 please：I'd like a coffee, please.

shop, only, look | shop, just, look | say, you only look | say, i only look
Say "I'm just looking, thank you."
可以说 I'm just looking, thank you.

customer, wait | guest, wait | ask, somebody, wait | ask, someone, wait | say, wait, moment | say, wait, politely
Say "Just a moment, please."
可以说 Just a moment, please.

say, not, hear | say, didn't, hear | say, don't, hear | say, didn't, understand | say, don't, understand | say, not, understand | ask, somebody, repeat | ask, someone, repeat | ask, repeat, politely
Say "Sorry, could you say that again, please?"
可以说 Sorry, could you say that again, please?

answer, thank you | answer, thanks | say, after, thank you | reply, thank you | reply, thanks | say, when, thank you
Say "You're welcome."
可以说 You're welcome.

offer, help
Say "Can I help you?"
可以说 Can I help you?

begin an email | begin the email | begin my email | begin email | start an email | start the email | start my email | start email | begin a letter | begin the letter | begin my letter | begin letter | start a letter | start the letter | start my letter | start letter | begin a mail | begin the mail | begin my mail | begin mail | start a mail | start the mail | start my mail | start mail | dear sir, email | dear sir, letter
Begin with "Dear Ms Smith", or with "Hello Anna" if you know the person well.
开头写 Dear Ms Smith；如果很熟，就写 Hello Anna。
If you don't know the name, write "Dear Sir or Madam".
不知道姓名时，写 Dear Sir or Madam。

end of an email | end of a letter | end of the email | finish an email | finish the email | finish my email | finish email | end an email | end the email | end my email | end email | finish a letter | finish the letter | finish my letter | finish letter | end a letter | end the letter | end my letter | end letter | finish a mail | finish the mail | finish my mail | finish mail | end a mail | end the mail | end my mail | end mail
Write "Kind regards" and your name.
写 Kind regards，再写上你的名字。

boss, i'm ill | boss, i am ill | boss, i'm sick | boss, i am sick
Say "I'm sorry, I'm ill and can't come to work today."
可以说 I'm sorry, I'm ill and can't come to work today.

say, i'm late | say, i am late | say, i come late | say, i'm too late | being late | apologise, late | apologize, late
Say "I'm sorry I'm late."
可以说 I'm sorry I'm late.

answer, phone | answer, telephone | say, on the phone
Say "Hello" and your name: "Hello, this is Anna."
先说 Hello，再说名字：Hello, this is Anna.

ask, who, phone | ask, who, calls | ask, who, calling
Ask "Who's calling, please?"
可以问 Who's calling, please?

say, pay, card | ask, pay, card
Ask "Can I pay by card?"
可以问 Can I pay by card?

customer, we don't have | customer, we do not have | customer, we have no | guest, we don't have | guest, we have no
Say "I'm sorry, we don't have that."
可以说 I'm sorry, we don't have that.

say, sold out | tell, sold out
Say "I'm sorry, we've sold out."
可以说 I'm sorry, we've sold out.

politely, don't, want | polite, don't, want | say, no, politely | say, no, polite | refuse, politely | refuse, polite
Say "No, thank you", or "I'm afraid I can't" when somebody asks you to do something.
可以说 No, thank you；别人请你做事时，说 I'm afraid I can't。

disagree, politely | disagree, polite | say, not, agree | say, don't, agree
Say "I see what you mean, but I don't agree."
可以说 I see what you mean, but I don't agree.

ask, the price | ask, how much
Ask "How much is it?"
可以问 How much is it?

say, end of a phone call | say, end of a call | say, goodbye, customer | say, goodbye, guest | say, goodbye, politely | say, goodbye, boss
Say "Goodbye, and have a nice day!"
可以说 Goodbye, and have a nice day!

ask, for his name | ask, for her name | ask, for their name | ask, for the name
Ask "Can I have your name, please?"
可以问 Can I have your name, please?

what, say, go, through, people | what, say, get, past
Say "Excuse me, please."
可以说 Excuse me, please.

ask, discount
Ask "Is there a discount?"
可以问 Is there a discount?

say, shop is closed | say, kitchen is closed | say, restaurant is closed | tell, shop is closed | tell, kitchen is closed | tell, restaurant is closed | say, we are closed
Say "I'm sorry, we're closed."
可以说 I'm sorry, we're closed.

ask the way | ask for the way | ask, directions
Ask "Excuse me, how do I get to the station?"
可以问 Excuse me, how do I get to the station?

interrupt, politely | interrupt, polite | say, interrupt
Say "Sorry to interrupt you, but I have a question."
可以说 Sorry to interrupt you, but I have a question.

ask for the time | ask the time | ask what time it is
Ask "Excuse me, what time is it?"
可以问 Excuse me, what time is it?

what, say, before, eat | what, say, before, meal | say, bon appétit | say, bon appetit | say, guten appetit | say, buen provecho | say, buon appetito
People say "Enjoy your meal!", and many say nothing.
可以说 Enjoy your meal!，很多人什么也不说。

what, say, sneeze
Say "Bless you!"
可以说 Bless you!

what, say, when, give, something | what, say, when, give, thing
Say "Here you are."
可以说 Here you are.

what, say, when, somebody, died | what, say, when, someone, died | what, say, when, somebody, dies | what, say, when, someone, dies | what, say, whose mother, died | what, say, whose father, died | what, say, whose husband, died | what, say, whose wife, died | what, say, whose son, died | what, say, whose daughter, died | what, say, whose brother, died | what, say, whose sister, died | what, say, whose grandmother, died | what, say, whose grandfather, died | what, say, whose child, died | what, say, whose baby, died | what, say, whose friend, died | sorry for your loss, polite
Say "I'm so sorry for your loss."
可以说 I'm so sorry for your loss.

what, say, somebody's birthday | what, say, someone's birthday | what, say, friend's birthday | wish, birthday
Say "Happy birthday!"
可以说 Happy birthday!

what, say, meet, first time
Say "Nice to meet you."
可以说 Nice to meet you.

write, date | say, the date | write, january | write, february | write, march | write, april | write, of may | write, june | write, july | write, august | write, september | write, october | write, november | write, december
Write "15 May", and say "the fifteenth of May".
写 15 May，读作 the fifteenth of May。
Americans write "May 15" and say "May fifteenth".
美国人写 May 15，读作 May fifteenth。

angry, guest | angry, customer | angry, client | angry, patient | guest, complain | customer, complain | client, complain | guest, complains | customer, complains | unhappy, guest | unhappy, customer | guest, not happy | customer, not happy | complaint, answer | answer, complaint
Say "I'm very sorry about that, and I'll see what I can do."
可以说 I'm very sorry about that, and I'll see what I can do.

say, angry, boss | say, angry, friend | say, angry, colleague | say, somebody is angry | say, someone is angry | say, calm, somebody | say, calm, someone
Say "I understand that you're upset, so let's talk about it."
可以说 I understand that you're upset, so let's talk about it.

day off, boss | ask, day off | ask, free day | ask, holiday, boss | ask, holidays, boss | ask, vacation, boss | ask, time off
Ask "Could I take Friday off, please?"
可以问 Could I take Friday off, please?

ask, raise, boss | ask, more money, boss | ask, salary, boss | ask, more salary | ask, pay rise
Say "Could we talk about my pay this week?"
可以说 Could we talk about my pay this week?

say, somebody is sick | say, someone is sick | say, somebody is ill | say, someone is ill | say, friend is sick | say, friend is ill | say, colleague is sick | say, colleague is ill | say, who is sick | say, who is ill | say, in hospital, friend
Say "Get well soon!"
可以说 Get well soon!

say, friend is sad | say, somebody is sad | say, someone is sad | say, who is sad | say, who is crying | say, somebody cries | say, someone cries
Say "I'm here for you if you want to talk."
可以说 I'm here for you if you want to talk.

say, wedding | say, getting married | say, got married | say, gets married | say, who marries
Say "Congratulations, and all the best!"
可以说 Congratulations, and all the best!

say, new baby | say, had a baby | say, baby is born | say, has a baby
Say "Congratulations on your baby!"
可以说 Congratulations on your baby!

say, new job, friend | say, got a job | say, passed, exam | say, promotion, colleague | congratulate, colleague | congratulate, friend
Say "Congratulations, I'm really happy for you!"
可以说 Congratulations, I'm really happy for you!

say, before, exam | say, before, interview | say, has an exam | say, has an interview | wish, luck | say, for luck
Say "Good luck!"
可以说 Good luck!

say, get, gift | say, get, present | say, gives me, gift | say, gives me, present | say, for a present | say, for a gift
Say "Thank you so much, that's very kind of you!"
可以说 Thank you so much, that's very kind of you!

refuse, invitation | say, no, invitation | say, can't come, party | say, cannot come, party | decline, invitation
Say "Thank you for the invitation, but I'm afraid I can't come."
可以说 Thank you for the invitation, but I'm afraid I can't come.

invite, friend, dinner | invite, friend, home | invite, somebody | invite, someone | ask, friend, dinner | ask, come to my house
Ask "Would you like to come for dinner on Saturday?"
可以问 Would you like to come for dinner on Saturday?

say, wrong number | say, wrong person, phone
Say "I'm sorry, I think you have the wrong number."
可以说 I'm sorry, I think you have the wrong number.

say, boss is not here | say, not here, phone | say, he is not here | say, she is not here | say, not in the office | take a message | leave a message
Say "She isn't here now, so can I take a message?"
可以说 She isn't here now, so can I take a message?

ask, speak slower | ask, speak slowly | ask, speak more slowly | say, speaks too fast | say, speak too fast | say, talks too fast | say, talk too fast
Say "Could you speak a little more slowly, please?"
可以说 Could you speak a little more slowly, please?

ask, for a table | say, i have a reservation | say, reserved a table | book a table | reserve a table
Say "I'd like to book a table for two, please."
可以说 I'd like to book a table for two, please.

say, food is cold | say, soup is cold | say, food is not good | complain, food | complain, restaurant | say, wrong dish | say, wrong food
Say "Excuse me, I'm afraid my food is cold."
可以说 Excuse me, I'm afraid my food is cold.

say, room is dirty | complain, room | complain, hotel | say, room is not clean | say, room is too loud
Say "Excuse me, there's a problem with my room."
可以说 Excuse me, there's a problem with my room.

complain, neighbour | complain, neighbor | say, loud, neighbour | say, loud, neighbor | say, noisy, neighbour | say, noisy, neighbor | tell, neighbour, music | tell, neighbor, music
Say "Sorry, would you mind turning the music down a little?"
可以说 Sorry, would you mind turning the music down a little?

say, pain, doctor | say, hurts, doctor | tell, doctor, pain | tell, doctor, hurts | say, to the doctor . | say, to a doctor . | say, to doctor . | say, at the doctor .
Say "It hurts here", and then when it began.
说 It hurts here，再说什么时候开始的。

introduce myself | introduce me | introduce yourself | present myself
Say "Hi, I'm Anna, and I'm new here."
可以说 Hi, I'm Anna, and I'm new here.

introduce my friend | introduce my boss | introduce a colleague | introduce my colleague | introduce my wife | introduce my husband | introduce somebody | introduce someone
Say "This is my friend Tom."
可以说 This is my friend Tom.

answer, how are you | say, how are you | reply, how are you | answer, how is it going | answer, how's it going | answer, what's up
Say "I'm fine, thanks, and you?"
可以说 I'm fine, thanks, and you?

answer, sorry | say, somebody says sorry | say, someone says sorry | reply, sorry
Say "That's all right", or "Don't worry about it."
可以说 That's all right，或者 Don't worry about it。

ask, seat, free | ask, sit here | ask, take this chair | ask, seat, taken
Ask "Is this seat free?"
可以问 Is this seat free?

ask, take a photo of | ask, take a picture of | ask, to take a photo | ask, to take a picture
Ask "Could you take a photo of us, please?"
可以问 Could you take a photo of us, please?

say, i forgot, name | ask, name again | say, forgot his name | say, forgot her name | say, forget, name
Say "I'm sorry, I've forgotten your name."
可以说 I'm sorry, I've forgotten your name.

end, conversation | finish, conversation | stop, conversation, polite | stop, conversation, politely | say, i have to go | say, i must go | leave, conversation
Say "It was nice talking to you, but I have to go."
可以说 It was nice talking to you, but I have to go.

start, conversation | begin, conversation | small talk, say | say, lift, neighbour
Say something about the day: "Nice weather today, isn't it?"
说说当天的事：Nice weather today, isn't it?

say, new year | wish, new year
Say "Happy New Year!"
可以说 Happy New Year!

say, christmas | wish, christmas
Say "Merry Christmas!"
可以说 Merry Christmas!
`;

/** Two words in each line, of which each is the opposite of the other. */
export const opposites = `
cheap expensive
big small
hot cold
warm cool
old new
young old
good bad
happy sad
easy difficult
hard soft
long short
tall short
high low
fast slow
early late
full empty
open closed
rich poor
strong weak
heavy light
dark light
clean dirty
wet dry
right wrong
left right
true false
loud quiet
noisy quiet
polite rude
friendly unfriendly
thick thin
fat thin
wide narrow
deep shallow
near far
safe dangerous
sharp blunt
sweet sour
same different
interesting boring
lazy hard-working
healthy ill
sick healthy
married single
alive dead
awake asleep
generous mean
brave afraid
beautiful ugly
modern old-fashioned
tidy untidy
lucky unlucky
possible impossible
buy sell
give take
come go
begin end
start stop
win lose
love hate
remember forget
ask answer
arrive leave
push pull
lend borrow
laugh cry
always never
often rarely
more less
many few
before after
above below
inside outside
up down
yes no
day night
morning evening
summer winter
north south
east west
first last
question answer
success failure
advantage disadvantage
beginning end
enemy friend
`;

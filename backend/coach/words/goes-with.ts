/** Which verb a thing goes with, where other languages have one word for "make", "do", "take", "have" and "give". */
export const goesWith = `
make a mistake
make a reservation
make an appointment
make a phone call
make a noise
make a list
make a plan
make money
make friends
make the bed
make a cake
make coffee
make tea
make a promise
make a suggestion
make an offer
make a wish
make a complaint
make an effort
make progress
make a difference
make a choice
make a copy
make an excuse
do homework
do housework
do the dishes
do the laundry
do the shopping
do the ironing
do sport
do exercise
do yoga
do business
do a favour
do research
do a course
do your best
take a photo
take photos
take a nap
take a risk
have a party
have a dream
have an experience
give a presentation
give advice
give permission
`;

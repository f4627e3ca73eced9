const jobs =
  "accountant|actor|actress|architect|artist|assistant|baker|builder|carpenter|cashier|chef|cleaner|cook|dentist|designer|developer|doctor|driver|editor|electrician|engineer|farmer|gardener|hairdresser|housewife|journalist|lawyer|librarian|manager|mechanic|musician|nurse|painter|pharmacist|photographer|pilot|plumber|police officer|programmer|receptionist|researcher|scientist|secretary|seller|soldier|student|surgeon|tailor|teacher|technician|translator|vet|waiter|waitress|writer";
/** Not "good" or "lucky": "I'm a bad driver" tells of no job. */
const kinds =
  "bus|computer|english|graphic|high school|language|law|maths?|medical|music|primary school|retired|sales|shop|software|taxi|truck|university|web";
const workplaces =
  "airport|bakery|bank|bar|café|cafe|call centre|clinic|company|factory|farm|firm|garage|hospital|hotel|kindergarten|kitchen|lab|laboratory|library|museum|office|pharmacy|restaurant|school|shop|start-?up|store|supermarket|university|warehouse";
const branches =
  "advertising|banking|construction|education|fashion|finance|healthcare|hr|insurance|it|logistics|marketing|sales|tourism";
const subjects =
  "accounting|architecture|art|biology|business|chemistry|computer science|design|economics|education|engineering|finance|geography|history|it|journalism|law|linguistics|literature|management|marketing|mathematics|maths?|medicine|music|nursing|pharmacy|philosophy|physics|politics|psychology|sociology";

const job = `(?:an? )?(?:(?:${kinds}) )?(?:${jobs})`;
const where = "(?: (?:at|for|in) .{2,60})?";

/** "I'm a nurse in Leeds", "I work in a bank (since May)", "I study law": not "I work in the evening". */
export const workOrStudy = new RegExp(
  `^(i(?:'?m| am| work as) ${job}${where}` +
    `|i(?:'?m| am)? work(?:ing)? (?:at|for|in) (?:(?:an?|my|the) (?:\\w+ )?(?:${workplaces})|${branches})(?: as ${job})?(?: (?:in|near) .{2,60}?)?` +
    `|i(?:'?m| am)? study(?:ing)? (?:${subjects})${where})(?: (?:for|since) .{2,40})?$`,
  "i",
);

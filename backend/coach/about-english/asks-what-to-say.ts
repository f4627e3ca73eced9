import { scenesIn } from "../../topics/named-scenes";

/** "What do I say in a job interview?" asks for what one can play; "… when the guest is late?" for a wording. */
export function asksForScene(text: string): boolean {
  const [, place = ""] = asksWhatToSay.exec(text.trim()) ?? [];
  return place !== "" && scenesIn(place).length > 0;
}

const asksWhatToSay =
  /(?:^|[.!?,] )(?:(?:and|but|so|please|ok) )*(?:how|what) (?:(?:do|can|could|should|must) )?(?:i|we|to|one) (?:(?:can|could|should|must|have to|need to) )?(?:say|talk|speak|tell|answer)(?: (?:something|things))? (?:to|at|in|with|on)? ?(?:(?:the|an?|my) )?((?:(?!that\b)[\w'’]+ ?){1,3})(?:\bthat .*|\W*)$/i;

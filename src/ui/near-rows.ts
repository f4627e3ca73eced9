/** For long lists with pictures: those of rows far away would be in the way of what the learner opens. */
export const nearRows = { initialNumToRender: 4, windowSize: 2 };

/** What stands here is laid over Expo's own settings. */
export default {
  resolver: {
    // Leaves out the validators' messages in fifty languages, a seventh of the app that nobody reads.
    resolveRequest: (context, name, platform) =>
      name === "../locales/index.js" && /[\\/]node_modules[\\/]zod[\\/]/.test(context.originModulePath)
        ? { type: "empty" }
        : context.resolveRequest(context, name, platform),
  },
};

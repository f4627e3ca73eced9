import { Component, type ReactNode } from "react";
import { FailurePage } from "./page-state";

type DrawingGuardProps = { children: ReactNode };

/** Keeps an error while drawing from leaving an empty window: the learner can go on, from the beginning of what is inside. */
export class DrawingGuard extends Component<DrawingGuardProps, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override render() {
    if (!this.state.failed) return this.props.children;
    return (
      <FailurePage
        text="Something went wrong here. / 这里出错了。"
        language="en"
        retry="Go on / 继续"
        onRetry={() => this.setState({ failed: false })}
      />
    );
  }
}

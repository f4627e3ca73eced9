export type SliderProps = {
  label: string;
  value: number;
  min: number;
  max: number;
  step: number;
  disabled?: boolean;
  onChange: (value: number) => void;
  /** The learner let go, or moved it by a key. */
  onRelease: (value: number) => void;
};

/** The number of seconds stands before the underscore. */
export type VideoStepSize = '1_SEC' | '3_SEC' | '10_SEC' | '30_SEC';
export type VideoStepDirection = 'BACKWARD' | 'FORWARD';

/** A jump in the video. */
export interface VideoStepRequest {
  stepSize: VideoStepSize;
  direction: VideoStepDirection;
}

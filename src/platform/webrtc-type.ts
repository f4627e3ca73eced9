/** What phone and browser share of a peer connection. */
export type PeerConnection = Pick<
  RTCPeerConnection,
  | "addTransceiver"
  | "createDataChannel"
  | "createOffer"
  | "setLocalDescription"
  | "setRemoteDescription"
  | "localDescription"
  | "connectionState"
  | "close"
> & {
  addEventListener<Name extends "track" | "connectionstatechange">(
    name: Name,
    listener: (event: RTCPeerConnectionEventMap[Name]) => void,
  ): void;
};

/** Listens to every sound that this page makes from now on, and leaves it audible. Gives the number that can be heard. */
export function listenToPage(): () => number {
  const ears: AnalyserNode[] = [];
  // Kept from before the replacement, so that the new `connect` can call it without calling
  // itself.
  const connect = AudioNode.prototype.connect as (this: AudioNode, to: AudioNode) => AudioNode;
  AudioNode.prototype.connect = function (this: AudioNode, to: AudioNode) {
    // Only a link to the output gets an ear, so nodes further inside aren't counted. The ear is a
    // side branch; the sound itself still goes on to the output.
    if (to === this.context.destination) {
      const ear = new AnalyserNode(this.context, { fftSize: 1024 });
      connect.call(this, ear);
      ears.push(ear);
    }
    return connect.call(this, to);
  } as typeof AudioNode.prototype.connect;

  const players = new AudioContext();
  const heard = new WeakSet<HTMLMediaElement>();
  const { play } = HTMLMediaElement.prototype;
  HTMLMediaElement.prototype.play = function () {
    // A media element may have only one source node, and a second would throw. Its `connect` is
    // the replaced one, which gives the element its ear.
    if (!heard.has(this)) players.createMediaElementSource(this).connect(players.destination);
    heard.add(this);
    return play.call(this);
  };

  // One buffer serves all ears, since each is read and judged before the next.
  const samples = new Float32Array(1024);
  const sounds = (ear: AnalyserNode) => {
    ear.getFloatTimeDomainData(samples);
    return ear.context.state === "running" && samples.some((sample) => Math.abs(sample) > 0.02);
  };
  return () => ears.filter(sounds).length;
}

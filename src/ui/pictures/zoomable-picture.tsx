/*
 * Lets a picture be pinched and dragged inside the space that layout gives it. The outer component
 * measures that space and mounts the inner one for it; the inner one passes gesture events to a
 * `PictureZoom`, whose animated values move the view. Updates therefore need no render.
 */
import { useState } from "react";
import { Animated, Image, StyleSheet, View } from "react-native";
import {
  GestureDetector,
  GestureHandlerRootView,
  usePanGesture,
  usePinchGesture,
  useSimultaneousGestures,
} from "react-native-gesture-handler";
import { useReducedMotion } from "../reduced-motion";
import { type Size, takeLoadedSize } from "./loaded-size";
import { PictureZoom } from "./picture-zoom";

type ZoomablePictureProps = { uri: string; label: string };

/** A picture that fills its area without being cropped; two fingers enlarge it up to five times. */
export function ZoomablePicture({ uri, label }: ZoomablePictureProps) {
  // Empty until the first layout, and nothing is drawn before then, because the zoom needs the
  // area's size.
  const [area, setArea] = useState<Size>();
  return (
    <GestureHandlerRootView
      style={styles.area}
      onLayout={({ nativeEvent: { layout } }) => setArea({ width: layout.width, height: layout.height })}
    >
      {/* Another picture or another size begins unzoomed. */}
      {area && <Zoomable key={`${area.width}x${area.height} ${uri}`} uri={uri} label={label} area={area} />}
    </GestureHandlerRootView>
  );
}

function Zoomable({ uri, label, area }: ZoomablePictureProps & { area: Size }) {
  // Made once per mount. The area it holds can't go stale, since a new size changes the key and
  // mounts anew.
  const [zoom] = useState(() => new PictureZoom(area));
  const still = useReducedMotion();
  const pinch = usePinchGesture({
    // The focus is measured in the outer view, which isn't transformed, so it stays a point of the
    // area however far the picture is enlarged.
    onActivate: ({ focalX, focalY }) => zoom.begin({ x: focalX, y: focalY }),
    onUpdate: ({ focalX, focalY, scale }) => zoom.pinch({ x: focalX, y: focalY }, scale),
    onDeactivate: () => zoom.settle(still),
  });
  // Only one finger drags; the movement of two is already in the focus of the pinch.
  const pan = usePanGesture({
    maxPointers: 1,
    onActivate: () => zoom.begin(),
    onUpdate: ({ translationX, translationY }) => zoom.drag({ x: translationX, y: translationY }),
    onDeactivate: () => zoom.settle(still),
  });
  const { scale, x, y } = zoom;
  return (
    <GestureDetector gesture={useSimultaneousGestures(pinch, pan)}>
      <View style={styles.area}>
        <Animated.View style={[styles.area, { transform: [{ translateX: x }, { translateY: y }, { scale }] }]}>
          <Image
            source={{ uri }}
            resizeMode="contain"
            role="img"
            aria-label={label}
            onLoad={(event) => takeLoadedSize(event, uri, (size) => zoom.pictureLoaded(size))}
            style={styles.picture}
          />
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, overflow: "hidden" },
  picture: { width: "100%", height: "100%" },
});

import { buildApp } from "./build-app";
import { installChromium } from "./chromium";

installChromium();
buildApp("web");

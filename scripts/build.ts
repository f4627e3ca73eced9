import { buildApp } from "./build-app";

buildApp("phone");
buildApp("web");

/*
 * Draws sign-in, registration and password reset as one page whose fields and texts change with
 * the mode. What the learner writes goes to a `SignInForm`, and the page is drawn again from that
 * form's state, which also holds the mode, the errors, the notice and the countdown for the next
 * code. The page itself keeps only whether passwords are shown, and looks after focus, keyboard,
 * scrolling and what is read aloud. While the form is busy, the fields are read-only and the ways
 * to another mode are closed.
 */
import { useEffect, useRef, useState } from "react";
import {
  Keyboard,
  Pressable,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  useWindowDimensions,
  View,
} from "react-native";
import * as signIn from "../../api/sign-in";
import type { User } from "../../api/user";
import { useStore } from "../../common/store";
import { latinDigits } from "../../learning/text-forms";
import { announce } from "../../platform/announce";
import { useBackButton } from "../../platform/back-button";
import { putKeyboardAway } from "../../platform/keyboard";
import { Button } from "../../ui/button";
import { column } from "../../ui/column";
import { FailureLine } from "../../ui/failure-line";
import { Heading } from "../../ui/heading";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { AboveKeyboard } from "../above-keyboard";
import { Brand } from "./brand";
import { Field, PasswordField } from "./fields";
import { canSendCode, canSubmit, passwordsDiffer, SignInForm, type SignInMode } from "./sign-in-form";

/**
 * `submit` is the button's title and also what is read aloud on entering the mode; `busy` takes
 * the title's place while the request runs. `question` and `link` lead to the other form.
 */
const modes: Record<SignInMode, ModeTexts> = {
  login: { submit: "Sign in with email", busy: "Signing in…", question: "New here?", link: "Sign up with email" },
  register: {
    submit: "Sign up and start",
    busy: "Creating account…",
    question: "Already have an account?",
    link: "Sign in",
  },
  reset: {
    submit: "Reset password",
    busy: "Resetting password…",
    question: "Remembered your password?",
    link: "Sign in",
  },
};

/** About the height of the sign-in form, which stands in the middle; the longer forms begin at the same height. */
const signInHeight = 540;

type ModeTexts = { submit: string; busy: string; question: string; link: string };

/** What a signed-out learner sees: sign-in, registration and password reset. */
export function Login({ onLogin }: { onLogin: (user: User) => Promise<void> }) {
  // Made once and kept through all renders, so that what was written survives them. It holds on to
  // the `onLogin` of the first render.
  const [form] = useState(() => new SignInForm({ ...signIn, onLogin }));
  const state = useStore(form.state);
  // One switch for both password fields: the eye in the first also shows the confirmation, which
  // has none of its own.
  const [passwordShown, setPasswordShown] = useState(false);
  const page = useRef<ScrollViewInstance>(null);
  const code = useRef<TextInputInstance>(null);
  const password = useRef<TextInputInstance>(null);
  const { height, fontScale } = useWindowDimensions();
  const { mode, busy, error, notice } = state;
  const signingIn = mode === "login";
  // The keyboard covers part of the page, so the form is scrolled once it has appeared. On
  // leaving, the listener goes and the form is stopped, as it may still have something running.
  useEffect(() => {
    const shown = Keyboard.addListener("keyboardDidShow", () => showForm(page.current));
    return () => {
      shown.remove();
      form.stop();
    };
  }, [form]);
  // For Enter in a password field. Those fields don't blur on submit, so the keyboard has to be
  // put away here; the button calls the form directly.
  const submit = () => {
    putKeyboardAway();
    void form.submit();
  };
  // Only a few texts on the page change, which a learner with a screen reader wouldn't notice, so
  // the new form's purpose is read out, such as "Reset password".
  const switchTo = (next: SignInMode) => {
    form.switchTo(next);
    announce(modes[next].submit);
  };
  // The result is true in registration and reset even when nothing is switched, as while busy. At
  // sign-in it is false, so that going back isn't claimed there.
  useBackButton((byKey) => {
    // Escape doesn't leave the form: it may be meant for a list that the browser has opened over a field, and the
    // learner would lose what they have written.
    if (!signingIn && !busy && !byKey) switchTo("login");
    return !signingIn;
  });
  // The top padding centres a form 540 high: a window of 800 gives 130, while one of 580 would
  // give 20 and gets the least, 24. Taps are handled while the keyboard is up, so a button works
  // at the first touch. Enter in the email field goes straight to the password in every mode, past
  // the code. The mismatch line waits until something stands in the confirmation, and an error
  // takes the place of a notice.
  return (
    <AboveKeyboard>
      <ScrollView
        ref={page}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.page, { paddingTop: Math.max(24, (height - signInHeight) / 2) }]}
      >
        <Brand />
        <Heading level={1} maxFontSizeMultiplier={1.35} style={styles.headline}>
          {"Start with hello,\ngrow with every chat."}
        </Heading>
        {signingIn && <GoogleSignIn disabled={busy} onPress={form.google} />}
        {mode === "reset" && (
          <Text style={typography.muted}>Enter your email, get a one-time code, then choose a new password.</Text>
        )}
        <Field
          label="Email"
          value={state.email}
          onChangeText={(email) => form.change({ email })}
          readOnly={busy}
          inputMode="email"
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="email"
          enterKeyHint="next"
          submitBehavior="submit"
          onSubmitEditing={() => password.current?.focus()}
        />
        {!signingIn && (
          <View style={styles.code}>
            <Field
              ref={code}
              label="Email verification code"
              placeholder="6-digit code"
              value={state.code}
              // A pasted code may have blanks in it: if they counted, its last digits would be cut off.
              onChangeText={(text) => form.change({ code: latinDigits(text).replace(/\D/g, "").slice(0, 6) })}
              readOnly={busy}
              inputMode="numeric"
              autoComplete="one-time-code"
              enterKeyHint="next"
              submitBehavior="submit"
              onSubmitEditing={() => password.current?.focus()}
              style={[styles.codeField, { flexBasis: 140 * fontScale }]}
            />
            <TextButton
              title={state.cooldown > 0 ? `${state.cooldown}s` : "Send code"}
              disabled={!canSendCode(state)}
              onPress={async () => {
                await form.sendCode();
                // Read from the form and not from `state`, which still holds what was drawn when
                // the button was pressed.
                const { cooldown, notice: sent } = form.state.get();
                // No countdown means that no code is on its way: the focus stays put and nothing
                // is announced. Otherwise the learner can type the code at once.
                if (cooldown === 0) return;
                code.current?.focus();
                announce(sent);
              }}
              style={styles.sendCode}
            />
          </View>
        )}
        <PasswordField
          ref={password}
          label="Password"
          placeholder={signingIn ? "Password" : "Create a password (8+ characters)"}
          value={state.password}
          onChangeText={(value) => form.change({ password: value })}
          readOnly={busy}
          autoComplete={signingIn ? "current-password" : "new-password"}
          enterKeyHint="done"
          blurOnSubmit={false}
          onSubmitEditing={submit}
          shown={passwordShown}
          onShownChange={setPasswordShown}
        />
        {mode === "reset" && (
          <PasswordField
            label="Confirm new password"
            value={state.confirmation}
            onChangeText={(confirmation) => form.change({ confirmation })}
            readOnly={busy}
            autoComplete="new-password"
            enterKeyHint="done"
            blurOnSubmit={false}
            onSubmitEditing={submit}
            shown={passwordShown}
          />
        )}
        {state.confirmation !== "" && passwordsDiffer(state) && (
          <Text style={typography.error}>The two passwords do not match.</Text>
        )}
        {notice && !error ? <Text style={styles.notice}>{notice}</Text> : null}
        <FailureLine text={error} />
        <Button
          title={busy ? modes[mode].busy : modes[mode].submit}
          disabled={!canSubmit(state)}
          onPress={form.submit}
        />
        <View>
          {signingIn && <TextButton title="Forgot password?" disabled={busy} onPress={() => switchTo("reset")} />}
          <View style={styles.switch}>
            <Text style={[typography.muted, styles.question]}>{modes[mode].question}</Text>
            <TextButton
              title={modes[mode].link}
              disabled={busy}
              onPress={() => switchTo(signingIn ? "register" : "login")}
            />
          </View>
        </View>
      </ScrollView>
    </AboveKeyboard>
  );
}

/** Scrolls to the end of the form, but not past the field that the learner writes in. */
function showForm(page: ScrollViewInstance | null): void {
  // Measures the focused field against the content of the page, not the window, so the result
  // doesn't depend on how far it is scrolled. A field at 400 brings the page to 388, which leaves
  // 12 above it. Without a page or a focused field nothing moves.
  const form = page?.getInnerViewRef();
  if (form) TextInput.State.currentlyFocusedInput()?.measureLayout(form, (_x, y) => page?.scrollTo({ y: y - 12 }));
}

/**
 * The button and the divider that leads over to the email form; they come and go together, as only
 * sign-in offers this. The "G" is hidden from screen readers, which read just "Continue with
 * Google". Being disabled outweighs being pressed in how faint the button looks.
 */
function GoogleSignIn({ disabled, onPress }: { disabled: boolean; onPress: () => void }) {
  return (
    <>
      <Pressable
        role="button"
        disabled={disabled}
        onPress={onPress}
        style={({ pressed }) => [styles.google, { opacity: disabled ? 0.5 : pressed ? 0.8 : 1 }]}
      >
        <Text aria-hidden style={styles.googleMark}>
          G
        </Text>
        <Text style={typography.body}>Continue with Google</Text>
      </Pressable>
      <View style={styles.divider}>
        <View style={styles.line} />
        <Text style={typography.muted}>or use email</Text>
        <View style={styles.line} />
      </View>
    </>
  );
}

/**
 * The code field and its button share a row while there is room. On a page 360 wide, 312 remain
 * inside the padding: 140 + 12 + 112 = 264 fits. At twice the font size the field asks for 280, so
 * the button wraps below it, and the field grows to fill its line.
 */
const styles = StyleSheet.create({
  question: { textAlign: "center" },
  page: { ...column, gap: 14, padding: 24 },
  headline: { fontSize: 28, lineHeight: 36, fontWeight: "700", letterSpacing: -0.5, marginTop: 12, marginBottom: 8 },
  google: {
    minHeight: 52,
    paddingHorizontal: 16,
    paddingVertical: 12,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 10,
    borderRadius: mobileUi.controlRadius,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  googleMark: { color: colors.googleBrand, fontSize: 20, lineHeight: 26, fontWeight: "800" },
  divider: { flexDirection: "row", alignItems: "center", gap: 12 },
  line: { flex: 1, height: StyleSheet.hairlineWidth, backgroundColor: colors.line },
  code: { flexDirection: "row", flexWrap: "wrap", gap: 12 },
  codeField: { flexGrow: 1, minWidth: 140 },
  sendCode: {
    minWidth: 112,
    paddingHorizontal: 16,
    borderRadius: mobileUi.controlRadius,
    backgroundColor: colors.tint,
  },
  notice: { color: colors.accent, fontSize: 14, lineHeight: 20 },
  switch: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", justifyContent: "center", columnGap: 6 },
});

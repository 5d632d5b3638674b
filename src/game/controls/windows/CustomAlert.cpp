/*
 * Builds message boxes and toasts, and reports the player's answer through a close handler. The
 * static functions store the texts, flags and handler before they show the object, because
 * initialize() chooses the parts from these values. In the standard box, two flags decide between
 * a question, a message with one button and a toast. Taps on buttons, closing events and timeouts
 * lead to hide(), which passes on the result and disposes the box. The toast for longer texts has
 * no handler and is disposed directly.
 */
#include "game/controls/windows/CustomAlert.h"

#include "engine/display/Motion.h"
#include "engine/display/Stage.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/ToastBackground.h"
#include "kit/TapElsewhere.h"

namespace game {

namespace {

constexpr double TOAST_SECONDS = 1.5;
constexpr double FADE_SECONDS = 0.3;
constexpr double RISE_DISTANCE = 150;
// In a box 620 wide, this leaves 37.5 free on each side of the text, and in a toast 600 wide it
// leaves 27.5.
constexpr double MAX_TEXT_WIDTH = 545;

/// Returns the text of a button. Only the default labels are keys of language texts. All other labels are
/// shown unchanged.
std::string buttonText(std::string_view label) {
    // This compares the characters, not the pointers, so a caller's own label "cancel" is also
    // looked up as a key.
    const bool isKey = label == CustomAlert::OK_LABEL || label == CustomAlert::CANCEL_LABEL;
    return isKey ? text(label) : std::string(label);
}

/// Shows an alert in front of everything else, and blocks all touches outside it. A question closes together
/// with the window that was open. Other messages stay.
void showOnStage(DisplayObject* alert, bool isQuestion) {
    // With a null parent, addPopUp() chooses an owner itself. The owner can therefore be cleared
    // only after this call.
    CustomPopUpManager::addPopUp(alert, nullptr, true, true, CustomPopUpManager::blankOverlayFactory);
    if (!isQuestion)
        CustomPopUpManager::setOwner(alert, nullptr);
}

// The target is computed from the position at the time of the call, so the alert must already be
// in its final place.
Ref<Tween> riseAndFade(DisplayObject* alert) {
    auto motion = tween(alert, FADE_SECONDS);
    motion->animate(&DisplayObject::y, &DisplayObject::setY, alert->y() - RISE_DISTANCE)
        ->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0);
    return motion;
}

/// Shows a hint that closes by itself after a moment. It is not a pop-up, so taps and Escape reach what lies
/// behind it.
template <class Alert, class Function>
void showTimedHint(Alert* hint, Function onGone) {
    hint->setTouchable(false);
    Stage::current()->add(hint);
    CustomPopUpManager::centerPopUp(hint);
    after(TOAST_SECONDS, hint, [=] { riseAndFade(hint)->onComplete(hint, onGone); });
}

}  // namespace

// The standard box ----------------------------------------------------------------------------------------

Ref<CustomAlert> CustomAlert::show(std::string_view text, bool isHasButton, CloseHandler handler,
                                   std::string_view okLabel, std::string_view cancelLabel) {
    return open(make<CustomAlert>(), text, isHasButton, std::move(handler), okLabel, cancelLabel);
}

Ref<CustomAlert> CustomAlert::alert(std::string_view text, CloseHandler handler, std::string_view label) {
    auto box = make<CustomAlert>();
    // This must be set before open(), which shows the box at once. Otherwise the box would count
    // as a toast, because `isHasButton` is false here.
    box->setIsSingle(true);
    return open(std::move(box), text, false, std::move(handler), label, CANCEL_LABEL);
}

void CustomAlert::setData(std::string_view text) {
    update(this, data, std::string(text), Flag::Data);
}

// Call this after all setters, because the flags decide here how the box can be closed. Only a
// question treats Escape and the loss of its owner as Cancel. A message with one button waits for
// its button, and a toast for a tap or its timeout.
void CustomAlert::doShow() {
    const bool isQuestion = hasButtons && !hasOneButton;
    showOnStage(this, isQuestion);
    if (isQuestion)
        for (const char* closingEvent : {"escape", "ownerLeft"})
            on(closingEvent, this, &CustomAlert::onTapCancel);
    if (!isToast())
        return;
    onTapAnywhere(this, this, &CustomAlert::onStageTouch);
    if (closesByItself())
        timeoutCall = after(TOAST_SECONDS, this, &CustomAlert::tweenHide);
}

// Call this after the box has been shown. Showing it sets the owner and the Escape listener that
// are removed here, and without a stage the box can't follow later pop-ups.
void CustomAlert::keepOnTop() {
    CustomPopUpManager::setOwner(this, nullptr);
    off("escape");
    // Bring the question to the front again whenever another pop-up is shown.
    if (stage())
        stage()->on("popUpShown", this, [this] {
            if (isOnStage())
                parent()->bringToFront(this);
        });
}

void CustomAlert::initialize() {
    const bool showsToast = isToast();
    showsToast ? setSize(600, 120) : setSize(620, 205);
    if (showsToast)
        addToastBackground(*this);
    content = add(make<CustomLabel>(), 0, 40);
    content->setTextFormat(showsToast ? 20 : 24, 0xFFFFFF, false, Align::Centre);
    // The single button takes precedence if both flags are set. In a toast, both buttons stay
    // null, so later code has to check them.
    if (hasOneButton) {
        btnConfirm = add(button(CustomButton::BLUE40, buttonText(okLabel)), 0, 120);
        centreHorizontally(btnConfirm.get());
    } else if (hasButtons) {
        btnCancel = add(button(CustomButton::RED48, buttonText(cancelLabel)), 150, 120, 120, 60);
        btnConfirm = add(button(CustomButton::BLUE48, buttonText(okLabel)), 350, 120, 120, 60);
        btnCancel->onTap(this, &CustomAlert::onTapCancel);
    }
    if (btnConfirm)
        btnConfirm->onTap(this, &CustomAlert::onTapConfirm)->setName("ok");
}

// The text is measured first, because the background of a toast depends on its height. Text that
// starts at 40 and is 60 high gets a background from 16 to 124, which is 24 more on both sides.
void CustomAlert::draw() {
    content->setText(data);
    fitContent();
    BaseAlert::draw();
    // Leave the same space below the text as above it.
    if (isToast())
        background()->place(0, content->y() - 24, width(), content->height() + 48);
}

// Some messages of the server are long. The text wraps, and the height of the box is adapted to it.
void CustomAlert::fitContent() {
    // Wrapping from an earlier draw must be switched off first, or the natural width of a new text
    // could not be measured. A message with one button then wraps at the fixed width even if its
    // text is short.
    content->setWrap(false);
    content->useNaturalWidth();
    content->validate();
    if (hasOneButton || content->width() > MAX_TEXT_WIDTH) {
        content->setWrap(true);
        content->setWidth(MAX_TEXT_WIDTH);
        content->validate();
    }
    centreHorizontally(content.get());
    const double bottom = content->y() + content->height();
    if (isToast()) {
        setHeight(std::max(120.0, bottom + 40));
        return;
    }
    // A text 100 high ends at 140, so the buttons move down to 150 and the box becomes 235 high.
    // With a short text, the buttons stay at 120 and the height at 205.
    const double buttonsY = std::max(120.0, bottom + 10);
    for (const auto& button : {btnConfirm, btnCancel})
        if (button)
            button->setY(buttonsY);
    setHeight(buttonsY + 85);
}

// The tap may come before the timeout or during the fade. Both are cancelled, so that neither goes
// on working on a box that is already closed.
void CustomAlert::onStageTouch() {
    if (timeoutCall)
        timeoutCall->cancel();
    if (fadeTween)
        fadeTween->cancel();
    hide();
}

void CustomAlert::tweenHide() {
    fadeTween = riseAndFade(this);
    fadeTween->onComplete(this, [this] { hide(); });
}

void CustomAlert::hide(unsigned detail) {
    // The handler may release the last other reference to the box, but dispose() still needs the
    // object afterwards.
    const Ref<CustomAlert> keepAlive(this);
    // Remove the handler before it is called. It may open another box, or cause a second call of this
    // function.
    const CloseHandler handler = std::exchange(callback, {});
    // If the box has been disposed in another way, its handler is dropped without a call.
    if (isDisposed())
        return;
    handler(detail);
    dispose();
}

Ref<CustomAlertFive> CustomAlertFive::show(std::string_view text, bool isHasButton, CloseHandler handler,
                                           std::string_view okLabel, std::string_view cancelLabel) {
    return open(make<CustomAlertFive>(), text, isHasButton, std::move(handler), okLabel, cancelLabel);
}

Ref<CustomAlertColor> CustomAlertColor::show(std::string_view text, Colour colour, bool isHasButton,
                                             CloseHandler handler, std::string_view okLabel,
                                             std::string_view cancelLabel) {
    return open(make<CustomAlertColor>(colour), text, isHasButton, std::move(handler), okLabel, cancelLabel);
}

void CustomAlertColor::initialize() {
    CustomAlert::initialize();
    // This must follow the base function, which creates the label and sets its format to white. It
    // also gives a toast size 24 instead of 20.
    content->setTextFormat(24, colour, false, Align::Centre);
}

// The toast for longer texts ------------------------------------------------------------------------------

CustomAlertCenter::CustomAlertCenter(double textWidth, int size, Colour colour)
    : textWidth(textWidth), size(size), colour(colour) {
}

Ref<CustomAlertCenter> CustomAlertCenter::show(std::string_view text, double textWidth, int size,
                                               Colour colour) {
    auto alert = make<CustomAlertCenter>(textWidth, size, colour);
    // The label is created with this text in initialize(), and draw() does not set it again. The
    // text must therefore be stored before the hint is shown.
    alert->data = text;
    showTimedHint(alert.get(), [hint = alert.get()] { hint->dispose(); });
    return alert;
}

void CustomAlertCenter::initialize() {
    setSize(textWidth + 60, 125);
    addToastBackground(*this);
    content = add(label(size, colour, data));
    content->setTextFormat(size, colour, false, Align::Centre);
    content->setMarkup(true);
    content->setWrap(true);
    content->setWidth(textWidth);
}

void CustomAlertCenter::draw() {
    BaseAlert::draw();
    centreHorizontally(content.get());
    // Rounding down keeps the text on whole pixels: in a height of 125, a text 40 high is placed
    // at 42, not 42.5.
    content->setY(std::floor((height() - content->height()) / 2));
}

// The large box -------------------------------------------------------------------------------------------

Ref<CustomAlertTwo> CustomAlertTwo::show(std::string_view text, bool isHasButton, CloseHandler handler,
                                         std::string_view titleLabel, std::string_view okLabel,
                                         std::string_view cancelLabel) {
    auto alert = make<CustomAlertTwo>();
    alert->data = text;
    alert->title = titleLabel;
    alert->hasButtons = isHasButton;
    alert->callback = std::move(handler);
    alert->okLabel = okLabel;
    alert->cancelLabel = cancelLabel;
    // Only the version with buttons becomes a pop-up that blocks touches. The other one reports
    // CANCEL after it has faded out.
    if (isHasButton)
        showOnStage(alert.get(), true);
    else
        showTimedHint(alert.get(), [hint = alert.get()] { hint->hide(CustomAlert::CANCEL); });
    return alert;
}

void CustomAlertTwo::initialize() {
    setSize(750, 360);
    heading = add(label("font32", title), 0, 20);
    heading->setMarkup(true);
    content = add(label("font24", data));
    content->setMarkup(true);
    if (!hasButtons)
        return;
    for (const char* closingEvent : {"escape", "ownerLeft"})
        on(closingEvent, this, [this] { hide(CustomAlert::CANCEL); });
    btnConfirm = add(button(CustomButton::BLUE48, buttonText(okLabel)))->onTap(this, [this] {
        hide(CustomAlert::OK);
    });
    btnCancel = add(button(CustomButton::RED48, buttonText(cancelLabel)))->onTap(this, [this] {
        hide(CustomAlert::CANCEL);
    });
}

void CustomAlertTwo::draw() {
    BaseAlert::draw();
    centreHorizontally(heading.get());
    centreHorizontally(content.get());
    content->setY(std::floor((height() - content->height()) / 2));
    if (!hasButtons)
        return;
    // Both buttons are centred first and then moved apart, with the confirming one on the left,
    // unlike in the standard box. In this box, a button 120 wide goes from 315 to 215 or 415.
    for (const auto& [part, offset] : {std::pair(btnConfirm, -100), std::pair(btnCancel, 100)}) {
        centreHorizontally(part.get());
        part->place(part->x() + offset, height() - part->height() - 20);
    }
}

void CustomAlertTwo::hide(unsigned detail) {
    const Ref<CustomAlertTwo> keepAlive(this);
    // The handler is taken out before it is called, so a second call of hide() from inside it
    // can't report another answer.
    std::exchange(callback, {})(detail);
    dispose();
}

}  // namespace game

// The standard message boxes: a question with two buttons, a message with one button, or a toast, which
// disappears by itself.
//
//     CustomAlert::show(text("shop_bought"));
//     CustomAlert::confirm(text("corps_leave"), this, &LanternView::leave);
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/BaseAlert.h"

namespace game {

class CustomAlert : public BaseAlert {
public:
    /// The possible arguments of the close handler. A toast always passes CANCEL.
    static constexpr unsigned OK = 1;
    static constexpr unsigned CANCEL = 2;
    /// The default labels of the buttons. The player reads the language texts with these keys.
    static constexpr const char* OK_LABEL = "comfirm";
    static constexpr const char* CANCEL_LABEL = "cancel";

    using CloseHandler = Callback<unsigned>;

    /// Shows a question with two buttons if `isHasButton` is true. Otherwise shows a toast, which disappears
    /// after 1.5 seconds or at the next tap.
    static Ref<CustomAlert> show(std::string_view text = "", bool isHasButton = false,
                                 CloseHandler handler = {}, std::string_view okLabel = OK_LABEL,
                                 std::string_view cancelLabel = CANCEL_LABEL);
    /// Shows a message with one button.
    static Ref<CustomAlert> alert(std::string_view text, CloseHandler handler = {},
                                  std::string_view label = OK_LABEL);
    /// Shows a question, and calls `onConfirmed` only if the player confirms it.
    template <class Owner, class Function>
    static Ref<CustomAlert> confirm(std::string_view text, Owner* owner, Function onConfirmed) {
        const Callback<> call(owner, std::move(onConfirmed));
        return show(text, true, CloseHandler(owner, [call](unsigned detail) {
                        if (detail == OK)
                            call();
                    }));
    }

    void doShow();
    /// Keeps the box on top of all later pop-ups until the player has answered. It stays open when the window
    /// behind it closes, and Escape does not close it. This is for questions without which the game can't
    /// continue, such as those about the connection.
    void keepOnTop();
    /// Lets a toast rise and fade out, and then closes it.
    void tweenHide();
    /// Calls the close handler with `detail`, and disposes the box.
    void hide(unsigned detail = CANCEL);

    void setIsHasButton(bool isHasButton) { hasButtons = isHasButton; }
    /// With true, the box has only one button.
    void setIsSingle(bool isSingle) { hasOneButton = isSingle; }
    void setData(std::string_view text);
    void setCallback(CloseHandler handler) { callback = std::move(handler); }
    void setOkLabel(std::string_view label) { okLabel = label; }
    void setCancelLabel(std::string_view label) { cancelLabel = label; }

protected:
    void initialize() override;
    void draw() override;
    virtual void onTapConfirm() { hide(OK); }
    virtual void onTapCancel() { hide(CANCEL); }
    virtual void onStageTouch();

    bool isToast() const { return !hasButtons && !hasOneButton; }
    /// True if a toast closes by itself after some time.
    virtual bool closesByItself() const { return true; }

    template <class Alert>
    static Ref<Alert> open(Ref<Alert> alert, std::string_view text, bool isHasButton, CloseHandler handler,
                           std::string_view okLabel, std::string_view cancelLabel) {
        alert->setData(text);
        alert->setIsHasButton(isHasButton);
        alert->setCallback(std::move(handler));
        alert->setOkLabel(okLabel);
        alert->setCancelLabel(cancelLabel);
        alert->doShow();
        return alert;
    }

    Ref<CustomLabel> content;
    Ref<CustomButton> btnConfirm;
    Ref<CustomButton> btnCancel;

private:
    void fitContent();

    std::string data;
    std::string okLabel;
    std::string cancelLabel;
    bool hasButtons = false;
    bool hasOneButton = false;
    CloseHandler callback;
    Ref<DelayedCall> timeoutCall;
    Ref<Tween> fadeTween;
};

/// An alert whose toast stays until the player taps.
class CustomAlertFive : public CustomAlert {
public:
    static Ref<CustomAlertFive> show(std::string_view text = "", bool isHasButton = false,
                                     CloseHandler handler = {}, std::string_view okLabel = OK_LABEL,
                                     std::string_view cancelLabel = CANCEL_LABEL);

protected:
    bool closesByItself() const override { return false; }
};

/// An alert with coloured text.
class CustomAlertColor : public CustomAlert {
public:
    explicit CustomAlertColor(Colour colour) : colour(colour) {}

    static Ref<CustomAlertColor> show(std::string_view text = "", Colour colour = 0xFFFFFF,
                                      bool isHasButton = false, CloseHandler handler = {},
                                      std::string_view okLabel = OK_LABEL,
                                      std::string_view cancelLabel = CANCEL_LABEL);

protected:
    void initialize() override;

private:
    Colour colour;
};

/// A toast for longer texts, which may contain markup. It disappears after 1.5 seconds. Taps go through it.
class CustomAlertCenter : public BaseAlert {
public:
    CustomAlertCenter(double textWidth, int size, Colour colour);

    static Ref<CustomAlertCenter> show(std::string_view text = "", double textWidth = 560, int size = 20,
                                       Colour colour = 0xFFFFFF);

protected:
    void initialize() override;
    void draw() override;

private:
    std::string data;
    double textWidth;
    int size;
    Colour colour;
    Ref<CustomLabel> content;
};

/// A large box with a title. Without buttons, it disappears after 1.5 seconds.
class CustomAlertTwo : public BaseAlert {
public:
    using CloseHandler = CustomAlert::CloseHandler;

    static Ref<CustomAlertTwo> show(std::string_view text = "", bool isHasButton = false,
                                    CloseHandler handler = {}, std::string_view titleLabel = "notice!",
                                    std::string_view okLabel = CustomAlert::OK_LABEL,
                                    std::string_view cancelLabel = CustomAlert::CANCEL_LABEL);

protected:
    void initialize() override;
    void draw() override;

private:
    void hide(unsigned detail);

    std::string data;
    std::string title;
    std::string okLabel;
    std::string cancelLabel;
    bool hasButtons = false;
    CloseHandler callback;
    Ref<CustomLabel> heading;
    Ref<CustomLabel> content;
    Ref<CustomButton> btnConfirm;
    Ref<CustomButton> btnCancel;
};

}  // namespace game

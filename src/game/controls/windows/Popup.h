// The framed dialog. Derived ones call initialize() first, then take a size and add what they hold.
//
//     void DonatePopup::initialize() {
//         Popup::initialize();
//         setSize(500, 360);
//         add(label("font24_bold", text("corps_donate")), 40, 30);
//     }
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/Panel.h"

namespace game {

class Popup : public ThemeBackground {
public:
    static constexpr const char* POPUP_ONE = "popup_one";
    static constexpr const char* POPUP_TWO = "popup_two";

    explicit Popup(std::string_view style = POPUP_ONE) { setStyleName(style); }
    const std::string& style() const { return styleName(); }

    /// Shows or hides the close button. Cleared before the pop-up is first shown, none is made.
    virtual void setIsHasCloseButton(bool hasCloseButton);
    /// Null when there is none.
    virtual CustomButton* closeButton() const { return closer.get(); }

protected:
    void initialize() override;
    /// The two layers on which the content lies.
    virtual void createImgBottom();
    virtual void createImgBorder();
    virtual void createCloseButton();
    /// Raises "Close" and leaves the screen; the pop-up can be shown again.
    virtual void onTapClose();
    void draw() override;
    /// Places what hangs on the pop-up's size.
    virtual void layout();

private:
    bool isHasCloseButton = true;
    Ref<CustomButton> closer;
    Ref<Panel> border;
    Ref<Panel> outerLayer;
    Ref<Panel> innerLayer;
};

/// Lies behind the drop-down list of every picker.
class PickerListCanvas : public Control {
protected:
    void initialize() override;
    virtual void createImgBottom();
    virtual void createImgBorder();
    void draw() override;

private:
    Ref<Panel> border;
    Ref<Panel> outerLayer;
    Ref<Panel> innerLayer;
};

/// The round button in the corner of windows, pop-ups and detail panels, measured already.
Ref<CustomButton> makeCloseButton();

}  // namespace game

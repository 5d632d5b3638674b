// The base class of pop-ups with a frame. A derived class calls initialize() of this class first, then sets
// its size and adds its parts.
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

    /// Shows or hides the close button. If it is set to false before the pop-up is first shown, the button is
    /// not created at all, and Escape closes the pop-up.
    virtual void setIsHasCloseButton(bool hasCloseButton);
    /// The close button, or null if there is none.
    virtual CustomButton* closeButton() const { return closeButton_.get(); }

protected:
    void initialize() override;
    /// Creates the two layers on which the content lies.
    virtual void createImgBottom();
    virtual void createImgBorder();
    virtual void createCloseButton();
    /// Raises "Close" and removes the pop-up from the screen. It can be shown again.
    virtual void onTapClose();
    void draw() override;
    /// Places the parts whose position depends on the size of the pop-up.
    virtual void layout();

private:
    bool isHasCloseButton = true;
    Ref<CustomButton> closeButton_;
    Ref<Panel> border;
    Ref<Panel> outerLayer;
    Ref<Panel> innerLayer;
};

/// The background of the drop-down list of every picker.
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

/// Creates the round close button for the corner of a window or pop-up. The caller places it; its size can be
/// read at once.
Ref<CustomButton> makeCloseButton();

}  // namespace game

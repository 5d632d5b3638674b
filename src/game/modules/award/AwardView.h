// The welfare window. Its buttons lead to the shared rewards and to the growth fund.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomFlag.h"
#include "game/controls/windows/Window.h"

namespace game::award {

/// The data of one button.
struct Welfare : Record {
    /// The name by which the city opens the feature.
    std::string name;
    /// The picture of the button, from the atlas "sceneIcons".
    std::string image;
    /// The server's flag for the feature. If it is 1, the button has a badge until the player taps it.
    int flag = 0;
    RECORD(Welfare, (Record), (name, image, flag))
};

class AwardView : public Window {
public:
    void changeBtn();

protected:
    void initialize() override;

private:
    const Ref<ListCollection> buttons = make<ListCollection>();
};

class AwardBtnItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    void onTap();

    Ref<CustomButton> btnWelfare;
    Ref<CustomFlag> badge;
    bool isTapped = false;
};

}  // namespace game::award

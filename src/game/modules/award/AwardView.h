// The buttons of the welfare window.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomFlag.h"
#include "game/controls/windows/Window.h"

namespace game::award {

struct Welfare : Record {
    /// As the city knows the feature
    std::string name;
    std::string image;
    /// 1 for news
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

    Ref<CustomButton> button;
    Ref<CustomFlag> dot;
    bool isSeen = false;
};

}  // namespace game::award

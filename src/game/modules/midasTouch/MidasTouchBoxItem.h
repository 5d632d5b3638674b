// A gift on the jar, where the wine must reach. A tap tells what is in it.
#pragma once

#include "engine/display/Image.h"
#include "game/modules/midasTouch/MidasTouchRewardPopup.h"

namespace game::midasTouch {

/// "midasTouchCardRequest" with {gold_num} bubbles up from it.
class MidasTouchBoxItem : public Control {
public:
    explicit MidasTouchBoxItem(Ref<MidasTouchData> tier);

    /// `flag` is one of MidasTouchCmd::Flag.
    void show(int wine, int flag);

protected:
    void initialize() override;
    void onDispose() override;

private:
    void onTouch(const Event& event);
    void claim(const Event& event);

    const Ref<MidasTouchData> tier;
    const Ref<MidasTouchRewardPopup> popup = make<MidasTouchRewardPopup>();
    int flag = -1;
    Ref<Image> box;
    Ref<Image> litNumber;
    Ref<Image> dimNumber;
};

}  // namespace game::midasTouch

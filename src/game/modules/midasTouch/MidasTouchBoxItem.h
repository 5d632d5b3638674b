// A box beside the jar of wine, with the reward for a certain amount of wine. The player can claim it when
// there is enough wine in the jar. A tap shows what the box contains.
#pragma once

#include "engine/display/Image.h"
#include "game/modules/midasTouch/MidasTouchRewardPopup.h"

namespace game::midasTouch {

/// Raises "midasTouchCardRequest" with {gold_num} when the player claims the reward. The event bubbles.
class MidasTouchBoxItem : public Control {
public:
    explicit MidasTouchBoxItem(Ref<MidasTouchData> tier);

    /// Updates the box. `wine` is the amount of wine in the jar, and `flag` is one of MidasTouchCmd::Flag.
    void show(int wine, int flag);

protected:
    void initialize() override;

private:
    void onTouch(const Event& event);
    void claim(const Event& event);

    const Ref<MidasTouchData> tier;
    const Ref<MidasTouchRewardPopup> popup = adopt(make<MidasTouchRewardPopup>());
    int flag = -1;
    Ref<Image> box;
    Ref<Image> reachedNumber;
    Ref<Image> unreachedNumber;
};

}  // namespace game::midasTouch

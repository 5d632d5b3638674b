// Shows the icons of a unit's buffs one after the other, each for one second.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Timer.h"
#include "game/base/View.h"
#include "game/records/common/BuffData.h"

namespace game {

class BattleBuffControls : public Control {
public:
    static constexpr double SIZE = 25;

    BattleBuffControls();

    void addBuff(Ref<BuffData> buff);
    /// The icon can stay visible for up to one more second.
    void removeBuff(const BuffData* buff);
    int length() const { return static_cast<int>(buffs.size()); }

private:
    void onTimer();

    std::vector<Ref<BuffData>> buffs;
    int index = -1;
    Ref<Image> icon;
    Ref<Timer> timer;
};

/// Shows the icon of a buff in a square with sides of `size` pixels. The image is empty if the buff has no
/// picture.
void showBuffIcon(Image& image, const BuffData& buff, double size);

}  // namespace game

// The icon of a unit's buffs: several take turns, a second each.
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
    /// Its icon stays until the next turn of the icons.
    void removeBuff(const BuffData* buff);
    int length() const { return static_cast<int>(buffs.size()); }

protected:
    void onDispose() override;

private:
    void onTimer();

    std::vector<Ref<BuffData>> buffs;
    int index = -1;
    Ref<Image> icon;
    Ref<Timer> timer;
};

/// Shows a buff's icon in a square of this size; nothing for a buff without a picture.
void showBuffIcon(Image& image, const BuffData& buff, double size);

}  // namespace game

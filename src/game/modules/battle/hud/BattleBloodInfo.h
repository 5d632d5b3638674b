// The panel of one general at the top of a battle: portrait, name, power, and a life bar.
#pragma once

#include "engine/display/Image.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"
#include "game/modules/battle/hud/BattleBloodProgressBar.h"
#include "game/records/battle/BattleBloodData.h"

namespace game::battle {

class BattleBloodInfo : public Control {
public:
    /// The half of the screen on which a panel lies. A panel on the right is the mirror image of one on the
    /// left.
    static constexpr int LEFT = BattleBloodProgressBar::FROM_LEFT;
    static constexpr int RIGHT = BattleBloodProgressBar::FROM_RIGHT;

    /// `style` is LEFT or RIGHT.
    explicit BattleBloodInfo(int style);

    const Ref<BattleBloodData>& data() const { return data_; }
    void setData(Ref<BattleBloodData> data);
    /// Changes the life in the record and on the panel. The bar takes a second to reach the new value.
    void setHp(int value);

protected:
    struct Design;
    static const Design LARGE;
    static const Design SMALL;

    BattleBloodInfo(int style, const Design& design);
    /// Adds a part. `area` is its area in a panel on the left.
    void addPart(Ref<DisplayObject> part, Rect area);

private:
    Rect mirrorIfRight(Rect area) const;
    std::string portraitOf(const std::string& career) const;
    void showFill();
    void updateHP();

    const int style;
    const Design& design;
    Ref<BattleBloodData> data_;
    bool isFillRed = false;
    Ref<BattleBloodProgressBar> bar;
    Ref<Image> portrait;
    Ref<Image> deadMark;
    Ref<CustomLabel> nameLabel;
    Ref<CustomLabel> capacity;
    Ref<Text> hpLabel;
    Ref<Tween> barTween;
};

/// The smaller panel for the second general of a side.
class BattleSmallBloodInfo : public BattleBloodInfo {
public:
    explicit BattleSmallBloodInfo(int style);
};

}  // namespace game::battle

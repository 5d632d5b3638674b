// The life panel of one general: head, name, strength and a bar.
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
    /// The right one is the left one mirrored.
    static constexpr int LEFT = BattleBloodProgressBar::FROM_LEFT;
    static constexpr int RIGHT = BattleBloodProgressBar::FROM_RIGHT;

    explicit BattleBloodInfo(int style);

    const Ref<BattleBloodData>& data() const { return general; }
    void setData(Ref<BattleBloodData> data);
    /// The number changes at once, the bar follows within a second. Is written into the record.
    void setHp(int value);

protected:
    struct Look;
    static const Look LARGE;
    static const Look SMALL;

    BattleBloodInfo(int style, const Look& look);
    /// By the place that it would have in a left panel.
    void addPart(Ref<DisplayObject> part, Rect place);

private:
    Rect onOwnSide(Rect place) const;
    std::string headOf(const std::string& career) const;
    Ref<CustomLabel> addLabel(double size, Colour colour, Align align, Rect place);
    void showFill();
    void updateHP();

    const int style;
    const Look& look;
    Ref<BattleBloodData> general;
    bool isRed = false;
    Ref<BattleBloodProgressBar> bar;
    Ref<Image> head;
    Ref<Image> deadMark;
    Ref<CustomLabel> nameLabel;
    Ref<CustomLabel> capacity;
    Ref<Text> hpLabel;
    Ref<Tween> draining;
};

/// For the second general of a side.
class BattleSmallBloodInfo : public BattleBloodInfo {
public:
    explicit BattleSmallBloodInfo(int style);
};

}  // namespace game::battle

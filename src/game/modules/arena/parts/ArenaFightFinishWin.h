// How a fight of the arena ended: the merit that it brought, and both sides with their points.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"
#include "game/records/arena/RSSportVO.h"

namespace game::arena {

class ArenaFightFinishWin : public Popup {
public:
    void setData(const RSSportVO& fight);

protected:
    void initialize() override;

private:
    /// One line a player in both.
    struct Side {
        Ref<CustomLabel> names, points;
    };

    Ref<CustomLabel> addCentre(int size, Colour colour, double y);
    Side addSide(std::string_view head, std::string_view title, double x);
    static void show(const Side& side, const std::vector<Ref<SportUserVO>>& users);

    /// Named by what it says.
    Ref<Image> emblem;
    Ref<Image> rays;
    Ref<CustomLabel> lblType, lblPoints;
    Side own, others;
};

}  // namespace game::arena

// The result of a battle in the arena: the merit that the player has gained, and the players of both sides
// with their merit. Nothing in the game opens this window yet.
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
    /// The labels of one side. Both have one line for each player.
    struct Side {
        Ref<CustomLabel> names, points;
    };

    Ref<CustomLabel> addCentredLabel(int size, Colour colour, double y);
    Side addSide(std::string_view portrait, std::string_view title, double x);
    static void showUsers(const Side& side, const std::vector<Ref<SportUserVO>>& users);

    /// The picture for victory or defeat.
    Ref<Image> resultPicture;
    Ref<Image> rays;
    Ref<CustomLabel> lblFightType, lblPoints;
    Side mySide, opponentSide;
};

}  // namespace game::arena

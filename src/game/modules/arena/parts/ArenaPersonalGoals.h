// The rewards that the player gets for his rank each day, week and month. Beside them are the rewards for the
// next better rank, or a text if he already has the first rank.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/modules/arena/ArenaModel.h"

namespace game::arena {

class ArenaPersonalAwardItemRenderer : public BaseAwardItemRenderer {
public:
    ArenaPersonalAwardItemRenderer() : BaseAwardItemRenderer(100, 118) {}

protected:
    void layout() override;
    void commitData() override;
};

class ArenaPersonalGoals : public ViewOf<ArenaModel> {
protected:
    void initialize() override;

private:
    struct Half {
        Ref<Container> panel;
        Ref<CustomLabel> heading;
        /// Two pictures for each row. In the half for the next better rank, they highlight the rows with a
        /// better reward.
        std::vector<Ref<Image>> highlights;
        /// The rewards of each row, and what the row says if there are none
        std::vector<std::pair<Ref<ListCollection>, Ref<CustomLabel>>> notes;
    };

    void addFightInvitation();
    Half addHalf(double x, const ArenaModel::PeriodAwards& awards);
    void reset();
    void showInvitation(bool expectsNoReward);
    void showAwards(Event& event);

    Half currentHalf, nextHalf;
    Ref<Container> fightInvitation;
    Ref<CustomLabel> lblFirstRank;
};

}  // namespace game::arena

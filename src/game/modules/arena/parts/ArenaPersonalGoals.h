// What the player's rank pays each day, week and month, beside what the next one would.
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

class ArenaPersonalGoals : public View {
protected:
    void initialize() override;

private:
    struct Half {
        Ref<Container> panel;
        Ref<CustomLabel> heading;
        /// Behind and beside each row, for the periods that fighting on would change.
        std::vector<Ref<Image>> marks;
    };

    void addInvitation();
    Half addHalf(double x, const ArenaModel::Periods& awards);
    void reset();
    void showNothing(bool isSo);
    void showAwards(Event& event);

    Half current, next;
    Ref<Container> invitation;
    Ref<CustomLabel> lblFirst;
};

}  // namespace game::arena

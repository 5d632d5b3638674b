// The window of the leaderboards: the categories on the left, the table of the chosen one on the right.
#pragma once

#include "game/controls/windows/Window.h"

namespace game::rank {

class RankCanvas;
class RankListCanvas;

class RankView : public Window {
public:
    RankView();
    ~RankView() override;

    /// What the model knows; the first category is chosen.
    void showCategories();

    Ref<RankListCanvas> rankListCanvas;
    Ref<RankCanvas> rankCanvas;

protected:
    void initialize() override;

private:
    void showTable(Event& event);
};

}  // namespace game::rank

// The window of the rankings: the categories on the left, and the table of the chosen category on the right.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/rank/RankModel.h"

namespace game::rank {

class RankCanvas;
class RankListCanvas;

class RankView : public ViewOf<RankModel, Window> {
public:
    RankView();
    ~RankView() override;

    /// Shows the categories that the model has, and chooses the first one.
    void showCategories();

    Ref<RankListCanvas> rankListCanvas;
    Ref<RankCanvas> rankCanvas;

protected:
    void initialize() override;

private:
    void showTable(Event& event);
};

}  // namespace game::rank

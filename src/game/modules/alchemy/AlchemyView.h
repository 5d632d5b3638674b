// The window of the alchemy, with a tab for each page that has one.
#pragma once

#include "game/controls/windows/TabWindow.h"

namespace game::alchemy {

class AlchemyView : public TabWindow {
public:
    /// Makes the pages' views; each builds its content when it is first shown.
    void settle(Model* model, IAssetFactory* assets) override;
    /// Null before the window was shown.
    View* shownPage() const;

    /// One for each row of pages(); null where it has none.
    std::vector<Ref<View>> views;

protected:
    void initialize() override;
    void changeChild(int index) override;
    void onTriggeredClose() override;
    void onDispose() override;

private:
    /// For each tab, its row of pages().
    std::vector<std::size_t> rows;
};

}  // namespace game::alchemy

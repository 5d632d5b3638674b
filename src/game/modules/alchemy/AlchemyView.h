// The window of the alchemy. Each page with a tab text in pages() has a tab. The tabs of hidden features
// exist only if areHiddenFeaturesShown().
#pragma once

#include "game/controls/windows/TabWindow.h"
#include "game/modules/alchemy/AlchemyModel.h"

namespace game::alchemy {

class AlchemyView : public ViewOf<AlchemyModel, TabWindow> {
public:
    /// Creates the views of all pages. A view creates its content when it is shown for the first time.
    void settle(Model* model, IAssetFactory* assets) override;
    /// Returns the view of the selected tab, or null as long as no tab was selected.
    View* shownPage() const;

    /// One view for each entry of pages(), in the same order; null for a page without a view.
    std::vector<Ref<View>> views;

protected:
    void initialize() override;
    void changeChild(int index) override;
    void onTriggeredClose() override;
    void onDispose() override;

private:
    /// For each tab, the index of its page in pages().
    std::vector<std::size_t> pageIndexOfTab;
};

}  // namespace game::alchemy

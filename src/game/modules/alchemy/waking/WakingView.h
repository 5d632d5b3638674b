// The two pages on which cards are awakened and restored.
#pragma once

#include "game/base/Controller.h"
#include "game/controls/CustomButton.h"
#include "game/controls/cards/DropCardToBoxItemRenderer.h"
#include "game/modules/alchemy/parts/CardPickPanel.h"
#include "game/modules/alchemy/parts/Hearth.h"
#include "game/modules/alchemy/parts/SubModuleView.h"
#include "game/modules/alchemy/waking/WakingModel.h"

namespace game::alchemy {

/// The differences between the two pages.
struct WakingPageOptions {
    const char* name;
    /// Keys of texts: the headline, the hint while no card is chosen, the titles above both cards, and the
    /// cost.
    const char *headlineKey, *hintKey, *oldCardTitleKey, *newCardTitleKey, *costKey;
    /// The button shows either a text, whose key is in `buttonTextKey`, or a picture. The other field is
    /// empty.
    const char *buttonTextKey, *buttonPicture;
    /// The name of the banner that is shown after a success.
    const char* successBanner;
    /// Whether the page has two slots for the cards that are used up.
    bool hasMaterials;
    std::vector<CardPickers::Kind> kinds;
};

/// The left side of the page, with the slots for the cards.
class WakingCanvas : public Hearth {
public:
    WakingCanvas(const WakingPageOptions& options, WakingModel* model) : options(options), model(model) {}

    /// Shows the chosen card and its preview from the model.
    void refresh();

protected:
    void initialize() override;

private:
    Ref<DropCardToBoxItemRenderer> addSlot(Point position, const char* name);
    void addMaterial(Point position, const char* name);
    void addCostAndButton();
    void onDrop(Event& event);

    const WakingPageOptions& options;
    const Weak<WakingModel> model;
    Ref<DropCardToBoxItemRenderer> oldCardSlot, newCardSlot;
    std::vector<Ref<DropCardToBoxItemRenderer>> materialSlots;
    std::vector<Ref<Panel>> countPlates;
    std::vector<Ref<CustomLabel>> countLabels;
    Ref<CustomLabel> costLabel;
    Ref<CustomButton> btnChange;
};

class WakingView : public ViewOf<WakingModel, SubModuleView> {
public:
    explicit WakingView(const WakingPageOptions& options) : options(options) { setName(options.name); }

    void onShown();

protected:
    void initialize() override;

private:
    void showNewCard(const Event& event);

    const WakingPageOptions& options;
    Ref<WakingCanvas> slotsCanvas;
    Ref<TabCardPanel> cardPanel;
};

class AwakenView : public WakingView {
public:
    AwakenView();
};

class AkReductionView : public WakingView {
public:
    AkReductionView();
};

class WakingController : public ControllerOf<WakingModel, WakingView> {
protected:
    void initialize() override;
};

}  // namespace game::alchemy

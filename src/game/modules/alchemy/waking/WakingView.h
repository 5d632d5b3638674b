// The two pages on which cards are awakened and restored.
#pragma once

#include "game/base/Controller.h"
#include "game/controls/CustomButton.h"
#include "game/controls/cards/DropCardToBoxItemRenderer.h"
#include "game/modules/alchemy/parts/CardPickPanel.h"
#include "game/modules/alchemy/parts/Hearth.h"
#include "game/modules/alchemy/parts/SubModuleView.h"

namespace game::alchemy {

class WakingModel;

/// The differences between the two pages.
struct WakingLook {
    const char* name;
    /// Keys of texts: the headline, the hint while no card is chosen, the titles above both cards, and the
    /// cost.
    const char *note, *hint, *before, *after, *cost;
    /// The button shows either a text, whose key is in `buttonText`, or a picture. The other field is empty.
    const char *button, *buttonPicture;
    /// The name of the banner that is shown after a success.
    const char* success;
    /// Whether the page has two slots for the cards that are used up.
    bool hasMaterials;
    std::vector<CardPickers::Kind> kinds;
};

/// The left side of the page, with the slots for the cards.
class WakingCanvas : public Hearth {
public:
    WakingCanvas(const WakingLook& look, WakingModel* model) : look(look), model(model) {}

    /// Shows the chosen card and its preview from the model.
    void refresh();

protected:
    void initialize() override;

private:
    Ref<DropCardToBoxItemRenderer> addBox(Point place, const char* name);
    void addMaterial(Point place, const char* name);
    void addCostAndButton();
    void onDrop(Event& event);

    const WakingLook& look;
    const Weak<WakingModel> model;
    Ref<DropCardToBoxItemRenderer> main, target;
    std::vector<Ref<DropCardToBoxItemRenderer>> materials;
    std::vector<Ref<Panel>> plates;
    std::vector<Ref<CustomLabel>> counts;
    Ref<CustomLabel> cost;
    Ref<CustomButton> change;
};

class WakingView : public SubModuleView {
public:
    explicit WakingView(const WakingLook& look) : look(look) { setName(look.name); }

    void onShown();

protected:
    void initialize() override;

private:
    void celebrate(const Event& event);

    const WakingLook& look;
    Ref<WakingCanvas> slots;
    Ref<PickSide> cards;
};

class AwakenView : public WakingView {
public:
    AwakenView();
};

class AkReductionView : public WakingView {
public:
    AkReductionView();
};

class WakingController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::alchemy

// The two pages on which a card is awakened or restored.
#pragma once

#include "game/base/Controller.h"
#include "game/controls/CustomButton.h"
#include "game/controls/cards/DropCardToBoxItemRenderer.h"
#include "game/modules/alchemy/parts/CardPickPanel.h"
#include "game/modules/alchemy/parts/Hearth.h"
#include "game/modules/alchemy/parts/SubModuleView.h"

namespace game::alchemy {

class WakingModel;

/// In what they differ.
struct WakingLook {
    const char* name;
    /// Keys of texts.
    const char *note, *hint, *before, *after, *cost;
    /// The button's words are a text, or a picture.
    const char *button, *buttonPicture;
    /// The banner of success.
    const char* success;
    /// Two boxes for the cards that it takes.
    bool hasMaterials;
    std::vector<CardPickers::Kind> kinds;
};

/// The slots on the left.
class WakingCanvas : public Hearth {
public:
    WakingCanvas(const WakingLook& look, WakingModel* model) : look(look), model(model) {}

    /// Shows the state of the model.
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

// The deck editor as a pop-up for one certain deck, such as the deck for the defence, or the deck for fights
// against the world boss.
//
//     defence = make<PurposeDeckView>("rankArena_fangshoukazhu");
//     defence->open(kid);
//     defence->on("Close", this, &LanternView::onDeckClosed);
//
// The editor saves only this deck, and doesn't change the deck in use. When the player goes to another
// feature, the editor closes first.
#pragma once

#include "game/controls/decks/CardSetView.h"
#include "game/controls/decks/PurposeDeckModel.h"

namespace game {

class PurposeDeckView : public CardSetView {
public:
    explicit PurposeDeckView(std::string_view titleKey,
                             std::vector<CardPickers::Kind> kinds = CardPickers::USUAL_KINDS);

    /// Shows the editor and loads the deck. If the deck can't be loaded, the editor closes again.
    void open(int kid);
    /// Does nothing: the player can't choose another deck here.
    void onOpenKitList() override {}

protected:
    void initialize() override;
    void createTitles() override;
    void createKitList() override;
    Module* goToFeature(std::string_view feature) override;
    void onTriggeredClose() override;
    void onDispose() override;

private:
    explicit PurposeDeckView(Ref<PurposeDeckModel> model, std::string_view titleKey,
                             std::vector<CardPickers::Kind> kinds);

    const Ref<PurposeDeckModel> purposeDeck;
    const std::string titleKey;
};

}  // namespace game

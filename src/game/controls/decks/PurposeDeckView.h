// The deck editor as a pop-up that is bound to one deck: the defence, or the one against the world's boss.
//
//     defence = make<PurposeDeckView>("rankArena_fangshoukazhu");
//     defence->open(kid);
//     defence->on("Close", this, &RankArenaDefendViewPopup::onDeckClosed);
//
// It saves no other deck, and leaves the one in use alone. Before it leads to another feature it closes.
#pragma once

#include "game/controls/decks/CardSetView.h"
#include "game/controls/decks/PurposeDeckModel.h"

namespace game {

class PurposeDeckView : public CardSetView {
public:
    explicit PurposeDeckView(std::string_view titleKey,
                             std::vector<CardPickers::Kind> kinds = CardPickers::USUAL);

    /// Shows the editor, and asks for the deck. Without it the editor closes again.
    void open(int kid);
    /// Another deck can't be chosen here.
    void onOpenKitList() override {}

protected:
    void initialize() override;
    void createTitles() override;
    void createKitList() override;
    Module* leadTo(std::string_view feature) override;
    void onTriggeredClose() override;
    void onDispose() override;

private:
    explicit PurposeDeckView(Ref<PurposeDeckModel> bound, std::string_view titleKey,
                             std::vector<CardPickers::Kind> kinds);

    const Ref<PurposeDeckModel> bound;
    const std::string titleKey;
};

}  // namespace game

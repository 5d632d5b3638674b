// The whole game, with one of the shop's windows open.
#pragma once

#include "game/Playing.h"
#include "game/controls/Create.h"
#include "game/controls/Currency.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "kit/List.h"

namespace game::shop {

// Base for tests that need the running game together with helpers for finding buttons and
// comparing the client with the server.
class Shopping : public Playing {
public:
    // The game must be entered before a feature can be opened, so a test body begins with both
    // done.
    explicit Shopping(const char* feature = "shop", int width = 960) : Playing(width) {
        enter();
        open(feature);
    }

    /// The shop, with this tab.
    void openTab(const char* label) {
        open("shop");
        press(label);
    }
    /// The packs of the event, which are a page of the activities.
    void openEventPacks() {
        constexpr int PAGE = 38;
        open("activities");
        ModuleManager::tell("activities", "showActivity", PAGE);
        settle();
    }

    // Waits for the end of the open requests and then runs one more step.
    void awaitReplies() {
        EXPECT_TRUE(until([] { return !isBusy(); }));
        step();
    }
    // Makes the waiting of the base class use the same rule as `awaitReplies`.
    void settle() override { awaitReplies(); }

    int asked(int dest, int cmd) { return requests(dest, cmd); }
    /// The button with this label that the player sees first.
    kit::Button* button(std::string_view label, Container* below = nullptr) {
        for (const auto& child : (below ? *below : stage()).children()) {
            // A hidden container is skipped with its whole content, so buttons on hidden pages are
            // not found.
            if (!child->isVisible())
                continue;
            if (auto* found = dynamic_cast<kit::Button*>(child.get()); found && found->label() == label)
                return found;
            // The search goes depth first in the order of the children, so the first match in that
            // order wins.
            if (auto* inner = dynamic_cast<Container*>(child.get()))
                if (auto* found = button(label, inner))
                    return found;
        }
        return nullptr;
    }
    // Limits the search to the cell of the row. A row whose button has another label, such as a
    // sold pack, gives null.
    kit::Button* buyButton(int row) { return button("购买", find<kit::List>("shopList")->cellAt(row)); }

    int cardsOnServer() {
        int sum = 0;
        for (const Value& entry : player().own("cards")["list"])
            sum += entry["num"].toInt();
        return sum;
    }
    // Compares totals only: 2 of one card and 1 of another equal 3 of a single card.
    bool agreesWithServer() {
        int cards = 0;
        for (const auto& [id, card] : CardModel::instance().cardMap)
            cards += card->num;
        return cards == cardsOnServer() && amountOwned("gold") == player().number("gold") &&
               amountOwned("silver") == player().number("silver");
    }
};

}  // namespace game::shop

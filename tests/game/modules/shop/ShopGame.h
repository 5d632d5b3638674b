// The whole game for a test, with one of the shop's windows open.
#pragma once

#include "game/FeatureGame.h"
#include "game/controls/Create.h"
#include "game/controls/Currency.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "kit/List.h"

namespace game::shop {

class ShopGame : public FeatureGame {
public:
    explicit ShopGame(const char* feature = "shop", int width = 960) : FeatureGame(width) {
        enter();
        openFeature(feature);
    }

    /// Opens the tab of the shop with this label.
    void openTab(const char* label) {
        openFeature("shop");
        tapAndWait(label);
    }
    /// Opens the page of the activities window with the card packs of an activity.
    void openActivityPacks() {
        constexpr int PAGE = 38;
        openFeature("activities");
        ModuleManager::tell("activities", "showActivity", PAGE);
        waitForServer();
    }

    void awaitReplies() {
        EXPECT_TRUE(waitUntil([] { return !isBusy(); }));
        step();
    }
    void waitForServer() override { awaitReplies(); }

    /// Returns the first visible button with this label, or null. Searches `container`, or the whole stage if
    /// it is null.
    kit::Button* button(std::string_view label, Container* container = nullptr) {
        for (const auto& child : (container ? *container : stage()).children()) {
            if (!child->isVisible())
                continue;
            if (auto* found = dynamic_cast<kit::Button*>(child.get()); found && found->label() == label)
                return found;
            if (auto* inner = dynamic_cast<Container*>(child.get()))
                if (auto* found = button(label, inner))
                    return found;
        }
        return nullptr;
    }
    /// Returns the buy button of an article in the shop's list.
    kit::Button* buyButton(int row) { return button("购买", find<kit::List>("shopList")->cellAt(row)); }

    /// Returns how many cards the server has stored for the player.
    int cardsOnServer() {
        int sum = 0;
        for (const Value& entry : player().own("cards")["list"])
            sum += entry["num"].toInt();
        return sum;
    }
    /// Returns whether the client knows the same number of cards, gold and silver as the server.
    bool agreesWithServer() {
        int cards = 0;
        for (const auto& [id, card] : CardModel::instance().cardMap)
            cards += card->num;
        return cards == cardsOnServer() && amountOwned("gold") == player().number("gold") &&
               amountOwned("silver") == player().number("silver");
    }
};

}  // namespace game::shop

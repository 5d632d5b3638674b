// What the city asks of features that have news for its buttons, or that it opens at a certain page. Each
// fills its own hooks at start-up; an empty one does nothing.
//
//     sceneHooks().hasFreePack = [] { return packages().freeCount + packages().signCount > 0; };
#pragma once

#include "game/base/Basics.h"
#include "game/base/Hooks.h"

namespace game::scene {

struct SceneHooks {
    /// The shop's card packs raise "openTearPackageResult" when they know what can be opened for nothing.
    Hook<Model*()> cardPacks;
    Hook<bool()> hasFreePack;
    /// A soldier's pay can be fetched.
    Hook<bool()> hasArmyPay;

    /// The map on which the campaign stands.
    Hook<int()> campaignMap;
    /// How the campaign opens; see MapModel.
    Hook<void(int type)> setCampaignType;
    Hook<void(int tab)> showAlchemyTab;
    /// The page that the activities open with next.
    Hook<void(int index)> setActivity;
    /// Turns the open activities to one of them, as soon as their list is there.
    Hook<void(int id)> showActivity;
    Hook<void(bool isOpen)> setMealTime;
    /// Asks whether the player wants to buy stamina. True when it does.
    Hook<bool()> buyStamina;
    Hook<void(bool isMember)> guildChanged;
    /// The address of the assistant's page; empty when the server has none.
    Hook<std::string()> assistantPage;

    /// The guide is at work, so that nothing new may begin.
    Hook<bool()> isGuiding;

    /// Enough pieces for a card lie in the bag: the role's button that offers to join them appears.
    Hook<void()> offerCombining;
    /// True once after the player took that offer.
    Hook<bool()> takeCombining;
    Hook<void(int tid, int item)> showPiece;
};

inline SceneHooks& sceneHooks() {
    static SceneHooks all;
    return all;
}

}  // namespace game::scene

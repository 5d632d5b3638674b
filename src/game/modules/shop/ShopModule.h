// The shop. It sells card packs, items, goods for blue diamonds, VIP packs, and articles in a limited-time
// sale.
//
// Other features open the window first, and then raise these events on the module:
// - "showTab" with the index of a tab opens this tab.
// - "openPacks" with {isNeedShine} opens the tab with the card packs. True lights up the packs that cost
//   nothing.
// - "showCards" with ids shows cards that the player has bought elsewhere, as if they came out of a gold
//   pack.
// - "ShareMicroBlog" with the number of a micro-blog service: the player has connected his account, so the
//   pop-up for sharing opens.
//
// The module also receives these events while the window is closed:
// - "openTearPackage" with {m_type} loads the card packs.
// - "shareMicroBlog" with {stype, content} shares a text. If the player has not connected an account yet, a
//   web page opens where he can do so.
// - "setNewerTear" with true while the guide for new players explains the opening of a pack. The player can
//   then open packs before all pictures of the game have been downloaded. False ends this.
// - "rememberCards": cards that are shown later are marked as new if the player does not own such a card now.
//
// Other features ask it these questions:
// - "hasFreePack": whether the player can open a pack for free or with a token.
// - "listPackage": the list of packs on the screen, or none if the tab has not been shown yet.
//
// The module itself raises these events:
// - "openTearPackageResult" when the packs have been loaded.
// - "hasFinishTearPack" when the list on the screen shows them.
// - "returnTearPackageCardData" with the cards of one pack or of "showCards", as NewCardData.
#pragma once

#include "game/base/Module.h"

namespace game::shop {

class ShopModule : public Module {
public:
    static constexpr const char* NAME = "shop";

    ShopModule() : Module(NAME) {}
    void initialize() override;

private:
    void addWindowListeners();
    void addPackListeners();
};

// A page of the activities window, which sells the card packs of one activity.
class UndeadTearPackageModule : public Module {
public:
    static constexpr const char* NAME = "undeadTearPackage";

    UndeadTearPackageModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::shop

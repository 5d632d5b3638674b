// The shop. It sells card packs, items, goods for blue diamonds, VIP packs, and articles in a limited-time
// sale. If areHiddenFeaturesShown() is true, it also has a page that sells single cards, and a slot machine.
//
// Other features open the window, and raise these events on the module:
// - "showTab" with the index of a tab opens this tab. Has no effect before the window was shown for the first
//   time.
// - "openPacks" with {isNeedShine} opens the tab with the card packs. If `isNeedShine` is true, the packs
//   that cost nothing light up.
// - "showCards" with ids shows cards that the player has bought elsewhere, as if they came out of a gold
//   pack. The window must already be open.
// - "ShareMicroBlog" with the number of a micro-blog service: the player has connected his account, so the
//   pop-up for sharing opens.
//
// The module also receives these events while the window is closed:
// - "openTearPackage" with {m_type} loads the card packs.
// - "shareMicroBlog" with {stype, content} opens the pop-up in which the player can share this text. If he
//   has not connected an account yet, a web page opens where he can do so.
// - "setNewerTear" with true while the guide for new players explains the opening of a pack. The player can
//   then open packs before all pictures of the game have been downloaded. False ends this.
// - "rememberCards" stores which cards the player owns now. Cards that are shown later are marked as new if
//   he did not own them.
//
// The module answers these questions:
// - "hasFreePack": whether the player can open a pack for free or with a token.
// - "listPackage": the list of packs on the screen, or none if the tab has not been shown yet. At the moment,
//   no feature asks this question.
//
// The module itself raises these events:
// - "openTearPackageResult" when the packs have been loaded.
// - "hasFinishTearPack" when the list on the screen shows them. At the moment, no feature listens to this
//   event.
// - "returnTearPackageCardData" with the cards of one pack or of "showCards", as NewCardData.
//
// The guide for new players finds the list of packs by its name, "listPackage".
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

/// A page of the activities window, which sells the card packs of one activity.
class UndeadTearPackageModule : public Module {
public:
    static constexpr const char* NAME = "undeadTearPackage";

    UndeadTearPackageModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::shop

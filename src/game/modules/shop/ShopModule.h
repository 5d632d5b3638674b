// The shop: card packs, items, goods for blue diamonds, VIP packs and the sale against the clock.
//
// It hears, once its window is open:
//     "showTab" index; "openPacks" {isNeedShine}: the first tab, where free packs shine if asked to;
//     "showCards" ids: reveals cards that were bought elsewhere, out of a hero pack; "ShareMicroBlog" service:
//     an account has been bound, and the share goes on.
// It hears at any time:
//     "openTearPackage" {m_type}: asks for the packs; "shareMicroBlog" {stype, content}: shares, or binds an
//     account first; "setNewerTear" bool: the guide leads this draw; "rememberCards": what is shown from now on
//     is marked as new unless the player owns it already.
// It answers "hasFreePack", and "listPackage" with the list of packs, none before that was first shown.
// It raises "openTearPackageResult", "hasFinishTearPack" when the packs are on show, and
// "returnTearPackageCardData" with the NewCardData of a single pack.
#pragma once

#include "game/base/Module.h"

namespace game::shop {

class ShopModule : public Module {
public:
    static constexpr const char* NAME = "shop";

    ShopModule() : Module(NAME) {}
    void initialize() override;

private:
    void serveWindow();
    void servePacks();
};

// The packs of an event: a page of the activities.
class UndeadTearPackageModule : public Module {
public:
    static constexpr const char* NAME = "undeadTearPackage";

    UndeadTearPackageModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::shop

// The page of an activity that sells card packs. It shows the exchange of fragments for a card, a description
// of the activity, and the packs. When the player has bought packs, their cards cover the whole window of the
// activities. Otherwise he could tap the icon of another activity, and would miss his cards.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/modules/shop/undead/UndeadTearPackageModel.h"
#include "game/modules/shop/undead/parts/UndeadReveals.h"

namespace game::shop {

/// Raises "tearPackageRequest" and "TearTenPackageRequest" with the data of activityPackRequest(), and
/// "undeadExchangesRequest". "TearTenEffectComplete" and "shareMicroBlog" bubble up from the screens with the
/// cards.
class UndeadTearPackageView : public ViewOf<UndeadTearPackageModel, ActivityPage> {
public:
    /// Spreads out ten packs and tears them open. Call this when the request that opens the packs is sent.
    void onTearTenPackageReturn();
    bool isBusy() const override;

protected:
    void initialize() override;
    void commitSelectedData() override;
    void commitData() override;

private:
    enum class Mode { Overview, One, Ten };

    void addExchange();
    void addDescription();
    void addPacks();
    void addCardScreens();
    void setMode(Mode mode);
    void onExchange();
    void onCards(Event& event);
    void onTenFailed();

    Ref<Container> overview;
    Ref<CustomLabel> neededFragments, ownedFragments, activityPeriodLabel, description;
    Ref<TapCardItemRenderer> rewardCard;
    Ref<List> packList;
    Ref<TearUndeadPackageOutputCanvas> tearPackageOutputCanvas;
    Ref<TearUndeadTenPackagesCanvas> tearTenPackagesCanvas;
};

}  // namespace game::shop

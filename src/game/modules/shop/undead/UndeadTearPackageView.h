// The page of the event's packs: the exchange of fragments, what the event is, and the packs. While cards are
// shown it covers the whole window of the activities: who touched one of their icons would never see his cards.
#pragma once

#include "game/controls/EventPage.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/modules/shop/undead/parts/UndeadReveals.h"

namespace game::shop {

class UndeadTearPackageModel;

/// Raises "tearPackageRequest" and "TearTenPackageRequest" with the request, and "undeadExchangesRequest".
/// "TearTenEffectComplete" and "shareMicroBlog" bubble up from its reveals.
class UndeadTearPackageView : public EventPage {
public:
    /// Ten packs are asked for: they are spread out and torn.
    void onTearTenPackageReturn();
    bool isBusy() const override;

protected:
    void initialize() override;
    void commitSelectedData() override;
    void commitData() override;

private:
    enum class Showing { Overview, One, Ten };

    void addExchange();
    void addDescription();
    void addPacks();
    void addReveals();
    void show(Showing what);
    void onExchange();
    void onCards(Event& event);
    void onTenFailed();
    UndeadTearPackageModel& packs() const;

    Ref<Container> overview;
    Ref<CustomLabel> needed, held, time, description;
    Ref<TapCardItemRenderer> prize;
    Ref<List> packList;
    Ref<TearUndeadPackageOutputCanvas> tearPackageOutputCanvas;
    Ref<TearUndeadTenPackagesCanvas> tearTenPackagesCanvas;
};

}  // namespace game::shop

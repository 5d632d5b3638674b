// The card packs of an activity. A hero pack also brings a fragment, and the player can exchange enough
// fragments for a card.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/modules/shop/parts/Draws.h"
#include "game/records/common/TearPackageData.h"

namespace game::shop {

/// The money with which the player buys a pack.
enum class Payment { Silver = 1, Gold = 2 };

/// Returns the data of the request that opens a pack. The server numbers the packs of the activity from 1,
/// the table DataManager::tearPackageMap from 6.
Value activityPackRequest(const TearPackageData& pack, Payment payment);

/// Raises these events:
/// - "openTearPackageResult" with the data of the fragments, when the data has been loaded or changed.
/// - "GetAllTipsComplete" when the packs have been loaded. Nothing listens to this event.
/// - "returnTearPackageCardData" with the cards of one pack.
/// - "SetBuyButtonEnable" if one pack could not be opened, and "TearTenFailed" if ten packs could not be
///   opened.
/// - "SetBuyTenButtonEnable" when nearly all cards of ten packs have been dealt.
class UndeadTearPackageModel : public ActivityPageModel {
public:
    UndeadTearPackageModel() : ActivityPageModel("openTearPackageResult") {}
    void initialize() override;
    void refresh() override { request("openTearPackage"); }

    void setPackageItemEnable(bool isEnable);
    bool isOpeningPack() const { return isWaiting("tearPackage") || isWaiting("tearTenPackage"); }

    const Ref<kit::ListCollection> allPackageItemCollection = make<kit::ListCollection>();
    const Ref<CardDealer> tenPackDealer = make<CardDealer>();

private:
    void onOpen(const Reply& reply);
    void updatePacks(const Value& serverRows);
    void onPackOpened(const Reply& reply);
    void tearTenPackageCallback(const Reply& reply);
    Cards cardsInOrder(const Value& packs) const;
    void onExchange(const Reply& reply);
    void addFragments(int number);

    /// The data of the fragments. The player has `cur_num` of them, and needs `cvalue` for the card `ccid`.
    /// One hero pack brings `give`. None until the server has sent the data.
    Value extListVO;
    std::vector<Ref<TearPackageData>> packageItem;
    int tenHeroBagPrice = 0;
    /// The server's code for the order in which the cards of ten packs are dealt.
    int sortType = 1;
};

}  // namespace game::shop

// The packs of an event. Hero packs also bring fragments, and a full set of these is worth a card.
#pragma once

#include "game/controls/EventPage.h"
#include "game/modules/shop/parts/Draws.h"
#include "game/records/common/TearPackageData.h"

namespace game::shop {

/// What a pack is paid with.
enum class Payment { Silver = 1, Gold = 2 };

/// What the server is asked for. It counts the event's packs from 1, the table from 6.
Value eventDrawRequest(const TearPackageData& pack, Payment payment);

/// Raises "openTearPackageResult" with the fragments when they have changed, "GetAllTipsComplete" when the
/// rows have, and "returnTearPackageCardData" with the cards of one pack. "SetBuyButtonEnable" and
/// "TearTenFailed" say that no cards come; "SetBuyTenButtonEnable" that nearly all cards of ten packs are on
/// show.
class UndeadTearPackageModel : public EventPageModel {
public:
    UndeadTearPackageModel() : EventPageModel("openTearPackageResult") {}
    void initialize() override;
    void refresh() override { request("openTearPackage"); }

    void setPackageItemEnable(bool isEnable);
    bool isDrawing() const { return isWaiting("tearPackage") || isWaiting("tearTenPackage"); }

    const Ref<kit::ListCollection> allPackageItemCollection = make<kit::ListCollection>();
    const Ref<CardDealer> tenPacks = make<CardDealer>();

private:
    void onOpen(const Reply& reply);
    void merge(const Value& serverRows);
    void onDraw(const Reply& reply);
    void tearTenPackageCallback(const Reply& reply);
    Cards inOrder(const Value& packs) const;
    void onExchange(const Reply& reply);
    void addFragments(int number);

    /// `cur_num` fragments are held and `cvalue` needed for the card `ccid`; a pack brings `give`. None until
    /// the server has told.
    Value extListVO;
    std::vector<Ref<TearPackageData>> packageItem;
    int tenHeroBagPrice = 0;
    int sortType = 1;
};

}  // namespace game::shop

// The card packs of the shop. Loads the list of packs, opens packs, and shares the names of new cards in a
// micro-blog.
#pragma once

#include <set>

#include "game/base/Model.h"
#include "game/controls/Countdown.h"
#include "game/modules/shop/parts/Draws.h"
#include "game/records/common/TearPackageData.h"
#include "game/records/shop/NewCardData.h"
#include "game/records/weibo/WeiboConfirm.h"

namespace game::shop {

/// The ids of the three rows in the list: one silver pack, one gold pack, ten gold packs. The server knows
/// only two packs: SILVER, and the gold pack, which has the id TEN there.
struct PackRow {
    static constexpr int SILVER = 1;
    static constexpr int GOLD = 2;
    static constexpr int TEN = 3;
};

/// Returns the data of the request that opens packs. `count` is the number of packs, 1 or 10.
Value openPackRequest(int type, int pack, int count);

/// Returns the text for the price of one more pack: free, one token, or an amount of money.
std::string priceTextOfOnePack(const TearPackageData& row);

/// Raises these events:
/// - "openTearPackageResult" with the numbers of tokens for the silver and the gold pack, when the packs have
///   been loaded.
/// - "returnTearPackageCardData" with the cards of one pack, as NewCardData. ShopModule also raises this
///   event on this model, with cards that the player has bought elsewhere.
/// - "showTenWin" when the cards of ten packs have come.
/// - "showPrice" when packs of the shop have been opened, after "returnTearPackageCardData" or "showTenWin".
/// - "SetBuyButtonEnable" if no pack could be opened: the buttons accept taps again.
/// - "SetBuyTenButtonEnable" when nearly all cards of ten packs have been dealt.
/// - "shareMicroBlogResult" with the number of the micro-blog service, when the player can share a text.
/// - "shareMicroBlogContentResult" when the server has answered the shared text.
class TearPackageModel : public Model {
public:
    void initialize() override;

    void loadPacks();
    /// Stores which families of cards the player owns. getOneCardData() marks cards of all other families as
    /// new.
    void setSubData();
    std::vector<Ref<NewCardData>> getOneCardData(const Cards& cards) const;
    void setPackageItemEnable(bool isEnable);
    /// Call this if no pack could be opened. The packs and the buttons accept taps again.
    void abandonOpening();
    /// Returns the row with this id, or an empty one if there is none.
    Ref<TearPackageData> row(int id) const;

    const Ref<kit::ListCollection> allPackageItemCollection = make<kit::ListCollection>();
    /// Adds the cards of ten packs, or many cards that were bought elsewhere, to the screen one by one.
    const Ref<CardDealer> tenPackDealer = make<CardDealer>();
    /// How many silver and gold packs the player can open for free.
    std::int64_t freeCount = 0;
    /// How many silver and gold packs the player can open with tokens.
    std::int64_t signCount = 0;
    /// If true, the packs that cost nothing will be lit up once.
    bool isNeedShine = false;
    /// True if the server did not send the packs when they were last requested. A pack that is free on the
    /// screen may cost money by now.
    bool areRowsStale = false;
    /// Whether the tab is on the stage. If it is not, the player gets no message when the packs cannot be
    /// loaded.
    bool isShown = false;
    /// The server's answer to the last "shareMicroBlog". Null before the first one.
    Ref<WeiboConfirm> shareMicroBlogData;

private:
    void onOpen(const Reply& reply);
    void onRowsFailed(const Reply& reply);
    void awaitFreePack();
    Ref<TearPackageData> readRow(const Value& entry, const Value& money) const;
    void onPackOpened(const Reply& reply);
    void announceCards(const Cards& cards);
    void onShare(const Reply& reply);
    void onShared(const Reply& reply);

    std::set<std::string> ownedFamilies;
    bool hasRepeatedRequest = false;
    /// The time until the next pack is free.
    const Ref<Countdown> freePackCountdown = make<Countdown>();
};

}  // namespace game::shop

// The card packs: their rows, the draw, and sharing what was drawn.
#pragma once

#include <set>

#include "game/base/Model.h"
#include "game/modules/shop/parts/Draws.h"
#include "game/records/common/TearPackageData.h"
#include "game/records/shop/NewCardData.h"
#include "game/records/weibo/WeiboConfirm.h"

namespace game::shop {

/// The ids of the three rows. The server knows two packs: SILVER, and the gold one by the id of TEN.
struct PackRow {
    static constexpr int SILVER = 1;
    static constexpr int GOLD = 2;
    static constexpr int TEN = 3;
    /// The type of the shop's own packs.
    static constexpr int TYPE = 1100;
};

/// What the server is asked for: one pack, or ten.
Value drawRequest(int type, int pack, int count);

/// What one more pack costs: nothing, a token, or money.
std::string priceOfOne(const TearPackageData& row);

/// Raises "openTearPackageResult" with the tokens for the silver and the gold pack. A draw raises
/// "returnTearPackageCardData" with its NewCardData or "showTenWin", and then "showPrice"; a refused one
/// "SetBuyButtonEnable". "SetBuyTenButtonEnable": nearly all cards of ten packs are on show. A share raises
/// "shareMicroBlogResult" with the service, and "shareMicroBlogContentResult" at its end.
class TearPackageModel : public Model {
public:
    void initialize() override;

    void open();
    /// Notes which families of cards the player has, for the marks of the next draw.
    void setSubData();
    std::vector<Ref<NewCardData>> getOneCardData(const Cards& cards) const;
    void setPackageItemEnable(bool isEnable);
    /// No cards come: all that waited for them takes taps again.
    void abandonDraw();
    /// A blank one for an id that no row has.
    Ref<TearPackageData> row(int id) const;

    const Ref<kit::ListCollection> allPackageItemCollection = make<kit::ListCollection>();
    const Ref<CardDealer> tenPacks = make<CardDealer>();
    /// Free draws and tokens, of all packs together.
    std::int64_t freeCount = 0;
    std::int64_t signCount = 0;
    /// Packs that cost nothing call attention to themselves, once.
    bool isNeedShine = false;
    /// The server did not tell the packs when it was last asked: what a row calls free may cost money by now.
    bool areRowsStale = false;
    /// The city asks for the packs too, of which the player knows nothing.
    bool isShown = false;
    Ref<WeiboConfirm> shareMicroBlogData;

private:
    void onOpen(const Reply& reply);
    void onRowsFailed(const Reply& reply);
    Ref<TearPackageData> readRow(const Value& entry, const Value& purse) const;
    void onDraw(const Reply& reply);
    void reveal(const Cards& cards);
    void onShare(const Reply& reply);
    void onShared(const Reply& reply);

    std::set<std::string> ownedFamilies;
    bool hasAskedAgain = false;
};

}  // namespace game::shop

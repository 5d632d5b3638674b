// The page with all guilds, ten at a time. Here, a player without a guild can apply to a guild, or found a
// new one.
#pragma once

#include "game/modules/corps/parts/CorpsPage.h"
#include "kit/List.h"

namespace game::corps {

class CorpsCreatePopup;
class CorpsSearchPopup;
class CorpsUpdataDesc;

class CorpsRankView : public CorpsPage {
public:
    explicit CorpsRankView(CorpsModel& guild);
    ~CorpsRankView() override;

    /// `reply` is a CorpsRankVO.
    void setData(const Value& reply);

protected:
    void initialize() override;

private:
    using Guilds = std::vector<Ref<CorpsVO>>;

    void addBar();
    void changePage(int step);
    void showGuilds(Guilds guilds, bool areSearchResults);
    void showPage();
    void updateJoinButton();
    void onJoin();
    void markApplied(const Value& familyId, bool hasApplied);

    Guilds shownGuilds;
    int pageNumber = 1;
    Ref<CorpsPriceVO> foundingPrice;
    Ref<List> list;
    Ref<CustomButton> btnJoin, btnCreate, btnSearch, btnBack, btnPrevious, btnNext;
    Ref<CustomLabel> pageLabel;
    const Ref<CorpsCreatePopup> createPopup;
    const Ref<CorpsSearchPopup> searchPopup;
    const Ref<CorpsUpdataDesc> manifestoPopup;
};

}  // namespace game::corps

// Two pop-ups of the techs' page. One shows the goods that the shop will sell after the next upgrade; in the
// other the player donates to the guild.
#pragma once

#include "game/controls/windows/BaseAlert.h"
#include "game/controls/windows/RecordPopup.h"
#include "kit/List.h"

namespace game::corps {

class CorpsTechsPopup : public BaseAlert {
public:
    /// Shows these goods. Each entry is a pair of texts: the kind and the id (see
    /// CorpsTechsCheckItemRenderer).
    void setData(const std::vector<std::vector<std::string>>& goods);

protected:
    void initialize() override;

private:
    const Ref<ListCollection> goodsCollection = make<ListCollection>();
};

/// Lists the ways to donate. Its data is a CorpsTechsVO.
class CorpsTechsDonatePopup : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<List> donationList;
};

}  // namespace game::corps

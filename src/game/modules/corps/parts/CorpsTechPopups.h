// What the next goods level brings to the guild's shop, and the ways to donate.
#pragma once

#include "game/controls/windows/BaseAlert.h"
#include "game/controls/windows/RecordPopup.h"
#include "kit/List.h"

namespace game::corps {

class CorpsTechsPopup : public BaseAlert {
public:
    /// Pairs of a kind and an id.
    void setData(const std::vector<std::vector<std::string>>& goods);

protected:
    void initialize() override;

private:
    const Ref<ListCollection> shown = make<ListCollection>();
};

/// Shows a CorpsTechsVO.
class CorpsTechsDonatePopup : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<List> ways;
};

}  // namespace game::corps

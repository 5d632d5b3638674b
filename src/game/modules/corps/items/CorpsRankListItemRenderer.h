// A cell in the list of all guilds. It shows the guild's emblem, name, level, members, leader, manifesto and
// rank, and whether the player is a member or has applied.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"
#include "game/modules/corps/items/CorpsBadgeItem.h"

namespace game::corps {

class CorpsRankListItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 780, HEIGHT = 120;

protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    void showManifesto(std::string manifestoText);
    void showRank(int rankNumber);

    Ref<Image> banner;
    Ref<CorpsBadgeItem> emblem;
    Ref<CustomLabel> name, level, memberCount, leader, manifesto, rank, membership;
    Ref<DisplayObject> selectionFrame;
};

}  // namespace game::corps

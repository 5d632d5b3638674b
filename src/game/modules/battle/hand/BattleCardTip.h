// The tip of a unit on the board: its card, who summoned it, and the buffs it is under.
#pragma once

#include "game/controls/cards/CardTip.h"
#include "kit/ListCollection.h"

namespace game::battle {

class BattleBuffTipItemRenderer;

class BattleCardTip : public CardTip {
public:
    /// `buffs` holds BuffData; the tip shares it until it shows another unit or is closed.
    static void show(Ref<CardData> card, std::string_view userName, Ref<ListCollection> buffs);
    /// It lies outside the battle's view, so the board closes it when it goes.
    static void close();
    /// Null before the first one was shown.
    static BattleCardTip* instance();

    BattleCardTip();
    ~BattleCardTip() override;

protected:
    void initialize() override;
    void commitData() override;

private:
    void showBuffs();

    std::string userName;
    Ref<ListCollection> buffs;
    Ref<CustomLabel> lblOwner;
    Ref<Image> separator;
    Ref<CustomLabel> heading;
    std::vector<Ref<BattleBuffTipItemRenderer>> rows;
};

}  // namespace game::battle

// The details of a unit on the board: its card, its owner and its buffs.
#pragma once

#include "game/controls/cards/CardTip.h"
#include "kit/ListCollection.h"

namespace game::battle {

class BattleBuffTipItemRenderer;

class BattleCardTip : public CardTip {
public:
    /// `buffs` contains BuffData. The tip keeps this list until close() is called or another unit is shown.
    static void show(Ref<CardData> card, std::string_view userName, Ref<ListCollection> buffs);
    /// The tip is not part of the battle's view, so the board must close it when it is disposed.
    static void close();
    /// Returns null if no tip has been shown yet.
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

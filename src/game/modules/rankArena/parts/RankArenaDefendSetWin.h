// The page on which the player places soldiers in front of his general.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/windows/TradePopup.h"
#include "game/records/rankArena/DesignInfoVO.h"
#include "kit/List.h"

namespace game {
class BattleUserAnimation;
}

namespace game::rankArena {

class RankArenaDragSoldier;
class RankArenaDropQuad;
class RankArenaModel;

/// Raises events on `arenaView`, the window of the arena: "saveBattleSoldierRequest" with a DesignInfoVO, and
/// "addSoldierPosRequest" to buy another slot.
class RankArenaDefendSetWin : public Control {
public:
    RankArenaDefendSetWin(View& arenaView, RankArenaModel& arena);
    ~RankArenaDefendSetWin() override;

protected:
    void initialize() override;

private:
    void addBoard();
    void addSoldierList();
    void scrollPage(int direction);
    void showBoard();
    void showGeneral();
    void showPlacedSoldiers();
    void buildSoldiers();
    void setSlotsDropable(bool isDragging);
    void requestPlacement(int slot, int card);
    void onBuySlot();

    View& arenaView;
    RankArenaModel& arena;
    Ref<CustomLabel> lblSoldierCount, lblLife;
    Ref<CustomButton> btnBuySlot;
    Ref<BattleUserAnimation> general;
    std::array<Ref<RankArenaDropQuad>, DesignInfoVO::SLOTS> slots;
    std::array<Ref<RankArenaDragSoldier>, DesignInfoVO::SLOTS> soldiers;
    Ref<List> soldierList;
    const Ref<TradePopup> buySlotPopup = adopt(make<TradePopup>());
};

}  // namespace game::rankArena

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

/// Raises on `window` "saveBattleSoldierRequest" with a DesignInfoVO, and "addSoldierPosRequest" to buy
/// another slot.
class RankArenaDefendSetWin : public Control {
public:
    RankArenaDefendSetWin(View& window, RankArenaModel& arena);
    ~RankArenaDefendSetWin() override;

protected:
    void initialize() override;
    void onDispose() override;

private:
    void addBoard();
    void addRack();
    void turnPage(int way);
    void showSoldierList();
    void showHero();
    void showPlaced();
    void buildSoldiers();
    void setPlacesOpen(bool isCarrying);
    void save(int slot, int card);
    void onAddPlace();

    View& window;
    RankArenaModel& arena;
    Ref<CustomLabel> count, life;
    Ref<CustomButton> btnAdd;
    Ref<BattleUserAnimation> hero;
    std::array<Ref<RankArenaDropQuad>, DesignInfoVO::SLOTS> places;
    std::array<Ref<RankArenaDragSoldier>, DesignInfoVO::SLOTS> soldiers;
    Ref<List> rack;
    const Ref<TradePopup> purchase = make<TradePopup>();
};

}  // namespace game::rankArena

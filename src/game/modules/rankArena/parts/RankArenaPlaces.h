// What stands on the board of the defence: two places, and the soldiers on them, who are taken off by carrying
// them away.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/Create.h"
#include "game/controls/fighters/BattleRoleAnimation.h"

namespace game::rankArena {

/// A place that glows while a card for it is carried, and then takes it.
class RankArenaDropQuad : public Quad {
public:
    static constexpr double WIDTH = 93, HEIGHT = 106;

    explicit RankArenaDropQuad(int slot);

    const int slot;
    void setDropable(bool dropable);
    void startFade();
    void stopFade();

private:
    bool dropable = false;
    Ref<Tween> pulse;
};

/// Raises "CompleteSoldierDrag" when the finger lifts.
class RankArenaDragSoldier : public Control {
public:
    /// The pictures of the card must be loaded.
    RankArenaDragSoldier(int slot, const CardData& card);

    const int slot;
    const int card;

protected:
    void initialize() override;

private:
    void onTouch(Event& event);

    Ref<BattleRoleAnimation> figure;
};

}  // namespace game::rankArena

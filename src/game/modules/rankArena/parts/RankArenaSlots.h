// The board of the defence: its two slots, and the soldiers on them. A tap on a soldier removes him, and so
// does dragging him.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/Create.h"
#include "game/controls/fighters/BattleRoleAnimation.h"

namespace game::rankArena {

/// A slot for a soldier. It blinks while the player drags a card that it can accept.
class RankArenaDropQuad : public Image {
public:
    static constexpr double WIDTH = 93, HEIGHT = 106;

    explicit RankArenaDropQuad(int slot);

    const int slot;
    void setDropable(bool dropable);
    void startFade();
    void stopFade();

private:
    bool dropable = false;
    Ref<Tween> blinkTween;
};

/// A soldier on the board. Raises "CompleteSoldierDrag" when the player lifts the finger after a touch on the
/// soldier, also if he has not moved the finger.
class RankArenaDragSoldier : public Control {
public:
    /// The atlas of the card must be loaded.
    RankArenaDragSoldier(int slot, const CardData& card);

    const int slot;
    const int cardId;

protected:
    void initialize() override;

private:
    void onTouch(Event& event);

    Ref<BattleRoleAnimation> figure;
};

}  // namespace game::rankArena

/*
 * Builds the slots of the defence board from a picture, and the soldiers who stand in them.
 * setDropable() both opens a slot for cards and makes it blink. A soldier hands a drag his
 * figure's data and raises "CompleteSoldierDrag" when that drag ends, whether or not anything
 * accepted it.
 */
#include "game/modules/rankArena/parts/RankArenaSlots.h"

#include "engine/core/Event.h"
#include "engine/display/DragDrop.h"
#include "game/controls/fighters/BattleFactory.h"

namespace game::rankArena {

namespace {

constexpr double IDLE_ALPHA = 0.5, DIM_ALPHA = 0.2;
constexpr double DRAGGED_ALPHA = 0.7;

}  // namespace

RankArenaDropQuad::RankArenaDropQuad(int slot)
    : Image(game::texture("arenaRank/slot", "arenaDefence")), slot(slot) {
    setAlpha(IDLE_ALPHA);
    setName("slot" + std::to_string(slot));
    on("dragEnter", this, [this](Event& event) {
        // Both conditions are needed: the slot must be open, and the drag must carry a card. A
        // soldier's drag has only "soldierData" and is refused.
        if (dropable && Drag::of(event).has("RankArenaCard"))
            Drag::of(event).accept();
    });
}

void RankArenaDropQuad::setDropable(bool isDropable) {
    dropable = isDropable;
    isDropable ? startFade() : stopFade();
}

void RankArenaDropQuad::startFade() {
    // One tween at a time, so that blinkTween is the one that stopFade() has to cancel.
    if (!blinkTween)
        blinkTween =
            tween(this, 0.5)->animate(&Image::alpha, &Image::setAlpha, DIM_ALPHA)->setRepeat(0)->setReverse();
}

void RankArenaDropQuad::stopFade() {
    if (blinkTween)
        blinkTween->cancel();
    blinkTween = nullptr;
    setAlpha(IDLE_ALPHA);
}

RankArenaDragSoldier::RankArenaDragSoldier(int slot, const CardData& card) : slot(slot), cardId(card.id) {
    BattleActionData figureData;
    figureData.id = card.id;
    figureData.hp = card.hp;
    figureData.ak_demage = card.damage;
    figure = BattleFactory::createRoleAnimation(figureData);
    // The figure keeps this data, and onTouch() later passes it on as "soldierData".
    figure->setData(figureData.clone());
    setName("soldier" + std::to_string(slot));
}

void RankArenaDragSoldier::initialize() {
    setSize(RankArenaDropQuad::WIDTH, RankArenaDropQuad::HEIGHT);
    add(figure, width() / 2, height() / 2);
    // Touches go to this control and not to the figure inside it, so that onTouch() receives them.
    figure->setTouchable(false);
    on("touch", this, &RankArenaDragSoldier::onTouch);
    on("dragComplete", this, [this] { dispatch("CompleteSoldierDrag"); });
}

// No slot accepts the soldier while he is dragged. So the player removes him from the board, wherever he
// lifts the finger.
void RankArenaDragSoldier::onTouch(Event& event) {
    Touch& touch = Touch::of(event);
    if (!touch.began())
        return;
    // The finger carries a picture made from the figure's current texture, while the figure itself
    // stays in place. The negative half sizes centre it: a picture of 100 x 80 is shifted by -50
    // and -40.
    const auto avatar = make<Image>(Ref<Texture>(figure->mc()->texture()));
    avatar->setAlpha(DRAGGED_ALPHA);
    startDrag(this, touch, {{"soldierData", figure->data()}}, avatar,
              {-avatar->width() / 2, -avatar->height() / 2});
}

}  // namespace game::rankArena

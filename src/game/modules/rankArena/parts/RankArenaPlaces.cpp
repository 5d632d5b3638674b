/*
 * Builds the places of the defence board and the soldiers who stand on them. A place takes part in
 * a drag only while setDropable(true) holds, and it pulses for that time. A soldier starts a drag
 * of his own at the first touch and reports its end with "CompleteSoldierDrag".
 */
#include "game/modules/rankArena/parts/RankArenaPlaces.h"

#include "engine/core/Event.h"
#include "engine/display/DragDrop.h"
#include "game/controls/fighters/BattleFactory.h"

namespace game::rankArena {

namespace {

constexpr double IDLE = 0.5, DIM = 0.2;
constexpr double CARRIED = 0.7;

}  // namespace

RankArenaDropQuad::RankArenaDropQuad(int slot) : Quad(WIDTH, HEIGHT, 0xFFFFFF, IDLE), slot(slot) {
    setName("slot" + std::to_string(slot));
    // Accepts only a drag that carries "RankArenaCard". A soldier from the board carries
    // "soldierData" instead, so he can't be dropped here.
    on("dragEnter", this, [this](Event& event) {
        if (dropable && Drag::of(event).has("RankArenaCard"))
            Drag::of(event).accept();
    });
}

void RankArenaDropQuad::setDropable(bool isDropable) {
    dropable = isDropable;
    isDropable ? startFade() : stopFade();
}

void RankArenaDropQuad::startFade() {
    // While a pulse is running, a second call changes nothing. Otherwise a new tween would replace
    // the pointer, and stopFade() could no longer cancel the old one.
    if (!pulse)
        pulse = tween(this, 0.5)->animate(&Quad::alpha, &Quad::setAlpha, DIM)->setRepeat(0)->setReverse();
}

void RankArenaDropQuad::stopFade() {
    if (pulse)
        pulse->cancel();
    pulse = nullptr;
    // The tween may stop anywhere between 0.2 and 0.5, so the resting alpha is set again.
    setAlpha(IDLE);
}

RankArenaDragSoldier::RankArenaDragSoldier(int slot, const CardData& card) : slot(slot), card(card.id) {
    BattleActionData standing;
    standing.id = card.id;
    standing.hp = card.hp;
    standing.ak_demage = card.damage;
    figure = BattleFactory::createRoleAnimation(standing);
    figure->setData(standing.clone());
    setName("soldier" + std::to_string(slot));
}

void RankArenaDragSoldier::initialize() {
    setSize(RankArenaDropQuad::WIDTH, RankArenaDropQuad::HEIGHT);
    add(figure, width() / 2, height() / 2);
    figure->setTouchable(false);
    on("touch", this, &RankArenaDragSoldier::onTouch);
    on("dragComplete", this, [this] { dispatch("CompleteSoldierDrag"); });
}

// No slot accepts the soldier while he is dragged. So he leaves the board, wherever the player lifts the
// finger.
void RankArenaDragSoldier::onTouch(Event& event) {
    Touch& touch = Touch::of(event);
    // Only the start of a touch begins a drag. The later phases of the same touch are ignored.
    if (!touch.began())
        return;
    const auto avatar = make<Image>(Ref<Texture>(figure->mc()->texture()));
    avatar->setAlpha(CARRIED);
    startDrag(this, touch, {{"soldierData", figure->data()}}, avatar,
              {-avatar->width() / 2, -avatar->height() / 2});
}

}  // namespace game::rankArena

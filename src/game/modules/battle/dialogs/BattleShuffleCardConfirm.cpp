#include "game/modules/battle/dialogs/BattleShuffleCardConfirm.h"

#include "game/controls/Create.h"

namespace game::battle {

namespace {

constexpr int SECONDS = 10;

}  // namespace

BattleShuffleCardConfirm::BattleShuffleCardConfirm()
    : timer(make<Timer>(1000, this, &BattleShuffleCardConfirm::onTick, SECONDS)) {
    const FontLook centred{.size = 20, .align = Align::Centre};
    setSize(450, 205);
    question = add(label(centred), 0, 35, 450);
    count = add(label(centred, std::to_string(SECONDS)), 0, 80, 450);
    confirm = add(button("blue48", text("confirm")), 265, 120, 120, 60)->onTap(this, [this] {
        dispatch("Confirm");
    });
    add(button("red48", text("cancel")), 65, 120, 120, 60)
        ->onTap(this, [this] { endOffer("Cancel"); })
        ->setName("close");
    once("addedToStage", this, [this] { timer->start(); });
}

void BattleShuffleCardConfirm::setData(Ref<BattleUserShuffle> data) {
    offer = std::move(data);
    if (offer)
        question->setText(offer->free_time != 0 ? text("battle-xipai", offer->free_time)
                                                : text("battle-huafei", offer->gold_consume));
}

void BattleShuffleCardConfirm::onTick() {
    count->setText(std::to_string(SECONDS - timer->fired()));
    if (timer->fired() == SECONDS)
        endOffer("complete");
}

void BattleShuffleCardConfirm::endOffer(std::string_view event) {
    offering = false;
    dispatch(event);
}

void BattleShuffleCardConfirm::onDispose() {
    timer->dispose();
    BaseAlert::onDispose();
}

}  // namespace game::battle

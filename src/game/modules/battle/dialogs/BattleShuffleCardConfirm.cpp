/*
 * Asks the question with a countdown beside it, and turns the button taps and the end of the time
 * into events. Declining and running out of time both go through endQuestion().
 */
#include "game/modules/battle/dialogs/BattleShuffleCardConfirm.h"

#include "game/controls/Create.h"

namespace game::battle {

namespace {

constexpr int SECONDS_TO_ANSWER = 10;

}  // namespace

BattleShuffleCardConfirm::BattleShuffleCardConfirm() {
    const FontOptions centred{.size = 20, .align = Align::Centre};
    setSize(450, 205);
    question = add(label(centred), 0, 35, 450);
    secondsLeft = add(label(centred), 0, 80, 450);
    // Confirming doesn't change canAnswer().
    confirm = add(button("blue48", text("confirm")), 265, 120, 120, 60)->onTap(this, [this] {
        dispatch("Confirm");
    });
    add(button("red48", text("cancel")), 65, 120, 120, 60)
        ->onTap(this, [this] { endQuestion("Cancel"); })
        ->setName("close");
    countdown->on("change", this, [this] { secondsLeft->setText(std::to_string(countdown->secondsLeft())); });
    countdown->on("complete", this, [this] { endQuestion("complete"); });
    // The countdown starts only the first time, so showing the question again gives no extra time.
    once("addedToStage", this, [this] { countdown->start(SECONDS_TO_ANSWER); });
}

void BattleShuffleCardConfirm::setData(Ref<BattleUserShuffle> data) {
    data_ = std::move(data);
    // While free_time isn't 0 the text names it, otherwise the price in gold.
    if (data_)
        question->setText(data_->free_time != 0 ? text("battle-xipai", data_->free_time)
                                                : text("battle-huafei", data_->gold_consume));
}

void BattleShuffleCardConfirm::endQuestion(std::string_view event) {
    // Set before the event, so that listeners already see false.
    canAnswer_ = false;
    dispatch(event);
}

}  // namespace game::battle

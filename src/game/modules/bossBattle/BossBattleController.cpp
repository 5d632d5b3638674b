/*
 * Connects the window and the model in both directions: events of the window start requests, and
 * events of the model call methods of the window. Only the attack goes to a method of the model,
 * BossBattleModel::attack(), instead of directly to a service.
 */
#include "game/modules/bossBattle/BossBattleController.h"

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"

namespace game::bossBattle {

void BossBattleController::initialize() {
    auto* window = view();
    requestWhenShown("get_boss_info");
    requestOn("getBossInfoRequest", "get_boss_info");
    requestOn("inspirProcRequest", "inspir_proc");
    requestOn("decColdRequest", "dec_cold");
    window->on("beginFightRequest", model(), &BossBattleModel::attack);
    requestOn("bossCardSetRequest", "boss_card_set");
    requestOn("getSpecialCardRequest", "get_special_card");

    model()->on("getBossInfoResult", window, [window](Event& event) { window->setData(event.data); });
    // The state must be stored first, because onOpenRole() shows the rules and the result from it.
    model()->on("getBossInfoCloseResult", window, [window](Event& event) {
        window->setData(event.data);
        window->onOpenRole();
    });
    model()->on("getBossInfoFailed", window, &BossBattleView::closeIfEmpty);
    model()->on("bossEnded", window, &BossBattleView::onEnded);
    model()->on("getBossInfoUnknown", window, [window] {
        // The reply can arrive when the window is already closed.
        if (window->isOnStage())
            window->dispatch(ControlsEvent::CLOSE);
    });
    model()->on("fought", window, &BossBattleView::openHurtPopup);
    model()->on("bossCardSetResult", window,
                [window](Event& event) { window->onOpenBossCardSet(event.data["kid"].toInt()); });
    model()->on("getSpecialCardResult", window, [window](Event& event) { window->setCardData(event.data); });
}

}  // namespace game::bossBattle

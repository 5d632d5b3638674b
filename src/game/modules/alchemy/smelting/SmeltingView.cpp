/*
 * Leads the player through a game around the shop page. His choice leaves as an event, and the
 * reply returns through playGuessAnimation(), which keeps the outcome and starts the duel. When
 * the duel's animation ends, showResult() shows the outcome and puts the new offer into the shop.
 */
#include "game/modules/alchemy/smelting/SmeltingView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/Atlases.h"

namespace game::alchemy {

void SmeltingView::initialize() {
    Atlases::loadForWindow(this, "smelting");
    add(picture("smelting/street", "smelting"), 3, 32);
    smeltWin = addWindow<SmeltWin>("smeltWin");
    smeltWin->validate();
    smeltWin->on("refreshSmeltWin", this, [this] { dispatch("meltingFlashRequest"); });
    smeltWin->on("forceRefreshSmeltWin", this, [this] { dispatch("meltingForceReflashRequest"); });
    smeltWin->on("openSmeltingWin", this, [this] { dispatch("openSmeltingRequest"); });
    choicePopup = make<SmeltFingerGuessCanvas>();
    duelPopup = make<SmeltFingerGuessing>();
    resultPopup = make<SmeltFingerGuessResult>();
    smeltWin->on("clickToOpenGuessChoose", this, [this](Event& event) {
        CustomPopUpManager::show(choicePopup.get());
        choicePopup->setData(event.data);
    });
    choicePopup->on("meltingCardSmeltWin", this,
                    [this](Event& event) { dispatch("meltingCardRequest", event.data); });
    duelPopup->on("JustShowFinggerGuessResult", this, &SmeltingView::showResult);
    resultPopup->on("closeGuessResult", this, &SmeltingView::closeGame);
}

void SmeltingView::smeltWinSetData(const Value& shop) {
    // The shop exists only after initialize(); data that arrives earlier is dropped.
    if (smeltWin)
        smeltWin->setData(shop);
}

void SmeltingView::playGuessAnimation(int flag) {
    // If the player has left the page before the reply arrived, show no game. He will see the new offers when
    // he returns.
    if (!isOnStage())
        return;
    closeGame();
    // Keeps the value within 0 to 2 before the cast: 7 becomes 2, and -1 becomes 0.
    outcome = static_cast<SmeltingCmd::GameOutcome>(std::clamp(flag, 0, 2));
    CustomPopUpManager::show(duelPopup.get());
    duelPopup->play(choicePopup->myChoose, outcome);
}

void SmeltingView::showResult() {
    // Comes before the check of the stage, so that the duel pop-up is also removed if the player
    // has left the page.
    closeGame();
    // If the player has left the page during the game, show no result.
    if (!isOnStage())
        return;
    CustomPopUpManager::show(resultPopup.get());
    resultPopup->setData(*smeltWin->offerPlayedFor(), outcome);
    const Value& gameReply = model()->fingerGuessData;
    // The slot changes only now, so the new card does not give away the end of the game during the
    // animation. The result pop-up still shows the card played for, because offerPlayedFor() is a
    // separate copy.
    smeltWin->changeSmeltCard(gameReply["meltingVO"].to<MeltingVO>(), gameReply["itemMeltingVO"]);
}

void SmeltingView::closeGame() {
    // The three pop-ups are created together in initialize(), so checking one of them is enough.
    if (!choicePopup)
        return;
    for (Popup* popup : std::initializer_list<Popup*>{choicePopup.get(), duelPopup.get(), resultPopup.get()})
        if (CustomPopUpManager::isPopUp(popup))
            CustomPopUpManager::removePopUp(popup);
}

}  // namespace game::alchemy

/*
 * Shows the upgrade page and turns the player's actions into events. EvolutionWin checks a dropped
 * card and lets "AddMainCard" bubble; the choice itself changes in the model, whose
 * "MainCardChanged" leads back to showCard(). For an upgrade, "ShowEvolutionEffect" starts
 * playUpgrade(), which ends with "PlayEffectComplete", and "ShowEvolutionSuccEffect" then opens
 * the tip with the new card. The experience pool comes from DecomposeModel, not from the model of
 * this page.
 */
#include "game/modules/alchemy/evolution/EvolutionView.h"

#include "engine/display/Stage.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/cards/CarriedCard.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/EffectManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/CardProtectModule.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/modules/alchemy/evolution/UpgradeLights.h"

namespace game::alchemy {

namespace {

// Names the banner when playUpgrade() shows it, and finds it again on the stage in
// showEvolutionSuccEffect().
constexpr const char* CRITICAL_BANNER = "crit-succ";

}  // namespace

void EvolutionWin::initialize() {
    evolutionMainCardCanvas = add(make<EvolutionMainCardCanvas>(), 12, 45, 450, 530);
    evolutionMainCardCanvas->accept("PickDragCard");
    evolutionMainCardCanvas->on("dragDrop", this, &EvolutionWin::onDrop);
    cardPanel = make<TabCardPanel>(model(), cells<FlagEvolutionItemRenderer>(),
                                   std::vector{CardPickers::Kind::Soldiers});
    // The list creates its cells later, so the handler is attached when a cell is added.
    cardPanel->list()->on("cellAdded", this, [this](Event& event) {
        event.data.as<ListCell>()->on("ShowCardTip", this, &EvolutionWin::onCardTip);
    });
    add(cardPanel, TabCardPanel::POSITION.x, TabCardPanel::POSITION.y);
    const auto btnProtect = add(pictureButton("jinhua/protect-icon", {}, {}, "scene"), 857, 180);
    btnProtect->onTap(this, &EvolutionWin::openProtectedCards)->setName("protect");
    btnProtect->setVisible(areHiddenFeaturesShown());
}

void EvolutionWin::onDrop(Event& event) {
    const auto card = Drag::of(event)["PickDragCard"].as<CardItemData>();
    // These drops go back without a message. The test for null must come first, because
    // refusalKeyFor() takes a reference.
    if (!card || card->num <= 0 || model()->isUpgrading)
        return CarriedCard::sendBack(event);
    if (const auto refusalKey = EvolutionModel::refusalKeyFor(*card); !refusalKey.empty()) {
        CustomAlert::show(text(refusalKey));
        return CarriedCard::sendBack(event);
    }
    bubble("AddMainCard", card);
}

void EvolutionWin::onCardTip(const Event& event) {
    // Status 1 marks a new card. For other cards no event is raised, so looking at them again
    // causes no request.
    if (event.data["status"].toInt() == 1)
        bubble("setCardStatus", {{"cid", event.data["id"]}});
}

void EvolutionWin::openProtectedCards() {
    // Set before the window opens, so that code which runs during the opening already sees 1.
    EvolutionModel::close_type = 1;
    ModuleManager::openByName(CardProtectModule::NAME);
}

void EvolutionWin::showEvolutionSuccEffect() {
    // The player may have left the page during the animation. Then neither the tip nor
    // "CloseEvolutionSucc" follows.
    if (!isOnStage())
        return;
    const auto newCard = DataManager::getCardByID(model()->up_cid);
    UpgradeReveal::show(evolutionMainCardCanvas->currentCard().get(), newCard);
    // Show the banner in front of the tip, whose dark background would cover it.
    if (DisplayObject* banner = stage()->find(CRITICAL_BANNER))
        stage()->bringToFront(banner);
    // Listens once, because the tip is shared and will also be closed after showing other cards.
    CardTip::popUpContentManager()->once("close", this, [this] { dispatch("CloseEvolutionSucc"); });
    // Centres an area of 640 by 480: with a game width of 960, x is 160.
    EffectManager::showEffect("evolution-", (GameConfig::gameWidth - 640) / 2,
                              (GameConfig::gameHeight - 480) / 2, 10, "effect3");
}

void EvolutionView::initialize() {
    evolutionWin = addWindow<EvolutionWin>("evolutionWin");
    on("resetPick", this, [this](Event& event) { evolutionWin->cardPanel->resetPick(event.data.toInt()); });
    model()->on("MainCardChanged", this, &EvolutionView::showCard);
    model()->on("EvolutionInfoReturn", this, &EvolutionView::showProgress);
    model()->on("ShowEvolutionEffect", this, &EvolutionView::playUpgrade);
    model()->on("ShowEvolutionSuccEffect", evolutionWin.get(), &EvolutionWin::showEvolutionSuccEffect);
    // Shows the progress first, then passes the event on under the same name for listeners of the
    // view.
    model()->on("EvolutionRefused", this, [this] {
        showProgress();
        dispatch("EvolutionRefused");
    });
    AlchemyModel::pageModel<DecomposeModel>().on("openDecomposeResult", this, [this] {
        evolutionWin->evolutionMainCardCanvas->nowExp(DecomposeModel::nowEvoExp);
        // The model requests the pool right after a successful upgrade, while evolutionInfo still
        // holds the old progress. So during the animation just the pool changes.
        if (!model()->isUpgrading)
            showProgress();
    });
}

void EvolutionView::showCard() {
    evolutionWin->evolutionMainCardCanvas->setMainCardData(model()->mainCardItemData.get());
    // choose() has set evolutionInfo to null by now, so this removes the progress of the previous
    // card.
    showProgress();
}

void EvolutionView::showProgress() {
    evolutionWin->evolutionMainCardCanvas->showExp(model()->evolutionInfo.get(), DecomposeModel::nowEvoExp);
}

// Plays the animation of an upgrade. The page does not react to taps until the animation has ended.
void EvolutionView::playUpgrade() {
    EvolutionMainCardCanvas& canvas = *evolutionWin->evolutionMainCardCanvas;
    evolutionWin->setTouchable(false);
    canvas.playCharge();
    // The model stores crit_flag before it raises the event, so the value belongs to this upgrade.
    if (model()->crit_flag != 0)
        EffectManager::showSuccessEffect(CRITICAL_BANNER, 0, -255);
    const Callback<> onAnimationEnd(this, [this] {
        // Touch comes back before the event, so the page already reacts again when the handlers
        // open the tip.
        evolutionWin->setTouchable(true);
        bubble("PlayEffectComplete");
    });
    // CURRENT_CENTRE is a point on the canvas, so it is converted to the coordinates of this view.
    playOnce(
        {textures("jinhua", "effect2"), 20, canvas.convertTo(*this, EvolutionMainCardCanvas::CURRENT_CENTRE)},
        onAnimationEnd);
}

}  // namespace game::alchemy

#include "game/modules/alchemy/waking/WakingView.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/cards/CarriedCard.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/EffectManager.h"
#include "game/manager/FilterManager.h"
#include "game/modules/alchemy/evolution/UpgradeLights.h"
#include "game/modules/alchemy/parts/MarkedCells.h"
#include "game/modules/alchemy/waking/WakingModel.h"

namespace game::alchemy {

namespace {

constexpr Colour COST = 0xFF9900;
constexpr Point MAIN{48, 80}, TARGET{276, 80}, FIRST{48, 260}, SECOND{276, 260};

const WakingLook AWAKEN{
    .name = "awakenView",
    .note = "smelt_jinuInfo",
    .hint = "smelt_dragInfo",
    .before = "smelt_dangqian",
    .after = "smelt_nuxingtai",
    .cost = "smelt_cost",
    .button = "",
    .buttonPicture = "wakeup/wakeup",
    .success = "awaken-succ",
    .hasMaterials = true,
    .kinds = {CardPickers::Kind::Heroes, CardPickers::Kind::Elites, CardPickers::Kind::Materials}};
const WakingLook RESTORE{.name = "akReductionView",
                         .note = "smelt_reductionInfo",
                         .hint = "smelt_reductiondragInfo",
                         .before = "smelt_dangqian",
                         .after = "smelt_reductionAgo",
                         .cost = "smelt_reductiondragCost",
                         .button = "smelt_restoreUp",
                         .buttonPicture = "",
                         .success = "restore-succ",
                         .hasMaterials = false,
                         .kinds = {CardPickers::Kind::Awakened}};

Ref<CardItemData> shownCard(const CardData& card) {
    const auto copy = make<CardItemData>();
    copy->copy(&card);
    return copy;
}

}  // namespace

AwakenView::AwakenView() : WakingView(AWAKEN) {
}

AkReductionView::AkReductionView() : WakingView(RESTORE) {
}

// The slots --------------------------------------------------------------------------------------------------

void WakingCanvas::initialize() {
    scene = "smelting/spirits";
    Hearth::initialize();
    headline->setText(text(look.note));
    main = addBox(MAIN, "wakingMain");
    main->setNotLock(true);
    target = addBox(TARGET, "wakingTarget");
    for (const auto& [words, place] : {std::pair{look.before, MAIN}, {look.after, TARGET}})
        add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}, text(words)), place.x,
            place.y - 28, 126);
    centreOn(add(picture("wakeup/right-icon", "modulesUI3")), {width() / 2, MAIN.y + 82});
    main->on("touch", this, [this](Event& event) {
        if (Touch::of(event).endedOver(*main) && model->mainCardItemData)
            model->choose(nullptr);
    });
    target->on("Tap", this, [this] {
        if (model->preview)
            CardTip::show(model->preview->becomes);
    });
    if (look.hasMaterials) {
        addMaterial(FIRST, "wakingFirst");
        addMaterial(SECOND, "wakingSecond");
    }
    addCostAndButton();
    accept("PickDragCard");
    on("dragDrop", this, &WakingCanvas::onDrop);
    refresh();
}

void WakingCanvas::addMaterial(Point place, const char* name) {
    const auto box = materials.emplace_back(addBox(place, name));
    box->on("Tap", this, [box = box.get()] { CardTip::show(box->data()); });
    plates.push_back(add(panel(Panel::PANEL_EIGHTTEEN), place.x + 33, place.y + 142, 60, 26));
    counts.push_back(add(label({.size = 18, .align = Align::Centre}), place.x, place.y + 143, 126));
    counts.back()->setMarkup(true);
}

void WakingCanvas::addCostAndButton() {
    const double line = look.hasMaterials ? 430 : 300;
    add(panel(Panel::PANEL_EIGHTTEEN), 20, line, width() - 40, 36);
    cost = add(label({.size = 21, .colour = Ink::PLAIN, .align = Align::Centre}), 20, line + 6, width() - 40);
    cost->setMarkup(true);
    change = add(button("red48", look.button[0] ? text(look.button) : ""), (width() - 160) / 2, height() - 58,
                 160, 54);
    change->onTap(this, [this] { model->transform(); })->setName("wakingButton");
    if (look.buttonPicture[0])
        centreOn(add(picture(look.buttonPicture, "modulesUI3")), {width() / 2, height() - 31})
            ->setTouchable(false);
}

Ref<DropCardToBoxItemRenderer> WakingCanvas::addBox(Point place, const char* name) {
    const auto box = add(make<DropCardToBoxItemRenderer>(), place.x, place.y);
    box->validate();
    box->setName(name);
    return box;
}

// When a card has been chosen on the page with material slots, only a drop on this card's own slot replaces
// it.
void WakingCanvas::onDrop(Event& event) {
    const bool isOnCard = main->bounds().contains(fromStage(Drag::of(event).position()));
    if (look.hasMaterials && model->mainCardItemData && !isOnCard)
        return CarriedCard::sendBack(event);
    if (const auto card = Drag::of(event)["PickDragCard"].as<CardItemData>())
        model->choose(card);
}

void WakingCanvas::refresh() {
    const auto& preview = model->preview;
    main->setData(model->mainCardItemData);
    target->setData(preview ? Value(shownCard(*preview->becomes)) : Value());
    for (std::size_t slot = 0; slot < materials.size(); ++slot) {
        const bool isNeeded = preview && slot < preview->needs.size();
        setAllVisible(isNeeded, plates[slot], counts[slot]);
        materials[slot]->setData(isNeeded ? Value(shownCard(*preview->needs[slot].card)) : Value());
        if (!isNeeded)
            continue;
        const WakingPreview::Need& need = preview->needs[slot];
        materials[slot]->setFilter(need.isMet() ? nullptr : FilterManager::disabledFilter());
        counts[slot]->setText(heldText(std::min(need.held, need.num), need.num, Ink::GOOD));
    }
    std::vector<Value> figures;
    if (preview)
        for (const Value& figure : preview->costs)
            figures.push_back(coloured(COST, figure.toText()));
    cost->setText(preview ? text(look.cost, figures) : model->mainCardItemData ? "" : text(look.hint));
    change->setEnabled(preview && preview->isReady() && (!look.hasMaterials || !preview->needs.empty()));
}

// The page ---------------------------------------------------------------------------------------------------

void WakingView::initialize() {
    Atlases::keepFor(this, "smelting");
    auto* waking = model<WakingModel>();
    slots = add(make<WakingCanvas>(look, waking), 12, 35, 450, 530);
    cards = add(make<PickSide>(waking, cells<PickCardProjectItemRenderer>(), look.kinds), 480, 35);
    waking->on("changed", slots.get(), &WakingCanvas::refresh);
    waking->on("transformed", this, &WakingView::celebrate);
}

void WakingView::onShown() {
    auto* waking = model<WakingModel>();
    waking->refreshCardFlag();
    waking->choose(nullptr);
    cards->pickers()->select(0, look.kinds.front());
}

void WakingView::celebrate(const Event& event) {
    if (!isOnStage())
        return;
    UpgradeReveal::show(event.data["before"].as<CardItemData>().get(),
                        DataManager::getCardByID(event.data["cid"].toInt()));
    EffectManager::showSuccessEffect(look.success, 0, -250);
}

void WakingController::initialize() {
    view()->on("addedToStage", view<WakingView>(), &WakingView::onShown);
    view()->on("removedFromStage", model<WakingModel>(),
               [cards = model<WakingModel>()] { cards->choose(nullptr); });
}

}  // namespace game::alchemy

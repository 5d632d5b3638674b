#include "game/modules/alchemy/assignSmelting/AssignSmeltingView.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/assignSmelting/AssignSmeltingModel.h"
#include "game/modules/alchemy/evolution/UpgradeLights.h"
#include "game/records/common/CardMeltData.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/UserData.h"

namespace game::alchemy {

namespace {

constexpr const char* CARRIED = "SmeltCard";
constexpr int MATERIALS = 3;

}  // namespace

// A card of the list -----------------------------------------------------------------------------------------

void SmeltCardItemRenderer::initialize() {
    BaseCardItemRenderer::initialize();
    mask = add(picture("disabled-mask", "cardParts"));
    mask->setWidth(WIDTH);
    mask->setHeight(HEIGHT);
    tooLow =
        add(label({.size = 22, .colour = Ink::BAD, .align = Align::Centre}, text("assignSmelting_level")), 0,
            HEIGHT / 2 - 30, WIDTH);
}

void SmeltCardItemRenderer::commitData() {
    BaseCardItemRenderer::commitData();
    const auto card = data<CardSmeltItemData>();
    if (!card)
        return;
    card->enabled = DataManager::userData->level >= card->openLevel;
    setTapEnabled(card->enabled);
    setAllVisible(!card->enabled, mask, tooLow);
}

void SmeltCardItemRenderer::touchHandler(Event& event) {
    carryOrTap(event, CARRIED, WIDTH, HEIGHT);
}

// The furnace ------------------------------------------------------------------------------------------------

void SmeltItemCanvas::initialize() {
    Hearth::initialize();
    headline->setText(text("assignSmelting_title"));
    const auto slot = add(picture("alchemy/card-bg", "modulesUI"), (width() - 126) / 2, 66);
    face = add(make<TapCardItemRenderer>(), slot->x() + 11, slot->y() + 10);
    face->on("Tap", this, [](Event& event) { CardTip::show(event.data); });
    for (int index = 0; index < MATERIALS; ++index) {
        Row row{add(make<Container>(), 38, 240 + index * 74), make<Image>(), nullptr, nullptr};
        row.all->add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, width() - 76, 68);
        row.all->add(row.icon, 12, 4);
        row.name = row.all->add(label({.size = 20, .colour = Ink::ACCENT}), 88, 20);
        row.amount = row.all->add(label({.size = 20, .align = Align::Right}), 170, 20, width() - 76 - 186);
        row.amount->setMarkup(true);
        rows.push_back(row);
    }
}

void SmeltItemCanvas::showData(const Ref<CardSmeltItemData>& card, const AssignSmeltingModel& materials) {
    face->setVisible(card != nullptr);
    face->setData(card);
    const auto recipe = card ? DataManager::getCardMeltByID(card->id) : nullptr;
    for (std::size_t index = 0; index < rows.size(); ++index) {
        const Row& row = rows[index];
        const bool isNeeded = recipe && index < recipe->item_Arr.size();
        row.all->setVisible(isNeeded);
        if (!isNeeded)
            continue;
        const ItemMeltingVO& material = *recipe->item_Arr[index];
        const auto item = DataManager::getItemByID(material.item_id);
        row.icon->setTexture(texture(item->item_img, "items"));
        row.icon->setWidth(60);
        row.icon->setHeight(60);
        row.name->setText(item->item_name);
        row.amount->setText(
            heldText(materials.heldOf(material.item_id), materials.neededOf(material), Ink::PLAIN));
    }
}

// The page ---------------------------------------------------------------------------------------------------

void AssignSmeltingView::initialize() {
    Atlases::keepFor(this, "smelting");
    smeltAppointItemCanvas = add(make<SmeltItemCanvas>(), 12, 35, 450, 470);
    smeltAppointItemCanvas->validate();
    smeltAppointItemCanvas->accept(CARRIED);
    smeltAppointItemCanvas->on("dragDrop", this, [this](Event& event) {
        if (const auto card = Drag::of(event)[CARRIED].as<CardSmeltItemData>(); card && card->enabled)
            lay(card);
    });
    btnSmelt = add(button("red48", text("assignSmelting_text")), 162, 512, 150, 54);
    btnSmelt->onTap(this, &AssignSmeltingView::smelt)->setName("btnSmelt");
    check = add(make<Check>(text("assignSmelting_check")), 326, 520);
    writeLarge(*check, Ink::PLAIN);
    check->setName("fillUp");
    check->on("change", this, [this] { btnSmelt->setEnabled(check->isSelected()); });

    add(panel(Panel::PANEL_TWELVE), 480, 35, 450, 530);
    pickCareer = add(make<PickerList>("text"), 790, 48, 120, 45);
    pickCareer->setDataProvider(CardModel::armyCareerPickData());
    offers = add(make<Container>());
    offers->add(panel(Panel::PANEL_TWO), 490, 100, 368, 456);
    const auto list =
        offers->add(make<List>(cells<SmeltCardItemRenderer>(), TiledRows{.gap = 8, .pages = Pages::Down}),
                    508, 106, 340, 446);
    list->setName("smeltable");
    pickCareer->on("change", this, [this, list = list.get()] {
        model<AssignSmeltingModel>()->pickMeltCardSet(pickCareer->selectedItem()["career"].toInt());
        list->scrollToStart();
    });
    list->setDataProvider(model<AssignSmeltingModel>()->pickCardMeltCollection);
    offers->add(make<PageTurner>(list.get(), true), 868, 240);
    showList(false);
    lay(nullptr);
}

void AssignSmeltingView::resetData() {
    dispatch("openMeltAppointRequest");
    pickCareer->setSelectedIndex(0);
    lay(nullptr);
}

void AssignSmeltingView::showList(bool isShown) {
    if (offers)
        offers->setVisible(isShown);
}

// Puts a card onto the hearth. If materials are missing, the player must first tick the check box, which
// means that he pays gold for them.
void AssignSmeltingView::lay(Ref<CardSmeltItemData> card) {
    chosen = std::move(card);
    const auto* materials = model<AssignSmeltingModel>();
    smeltAppointItemCanvas->showData(chosen, *materials);
    const bool isShort = chosen && materials->goldFor(chosen->id) > 0;
    check->setSelected(false);
    check->setEnabled(isShort);
    btnSmelt->setEnabled(chosen && !isShort);
}

void AssignSmeltingView::smelt() {
    const int gold = model<AssignSmeltingModel>()->goldFor(chosen->id);
    const std::string name = "【" + chosen->name + "】";
    const std::string question =
        gold > 0 ? text("assignSmelting_checkAlert1-1") + name + text("assignSmelting_checkAlert1-2") +
                       std::to_string(gold) + text("assignSmelting_checkAlert1-3")
                 : text("assignSmelting_checkAlert2-1") + " " + name + text("assignSmelting_checkAlert2-2");
    const Value wanted = Value::object({{"cid", chosen->id}, {"is_full", check->isSelected() ? 1 : 0}});
    CustomAlert::confirm(question, this, [this, wanted] {
        btnSmelt->setEnabled(false);
        dispatch("smeltCard", wanted);
    });
}

void AssignSmeltingView::onSmelted(const Event& event) {
    const auto made = DataManager::getCardByID(event.data.toInt());
    const Callback<> tell(this, [name = made->name] {
        CustomAlert::show(text("assignSmelting_checkAlert3-1") + "【" + name + "】X1");
    });
    if (!isOnStage())
        return tell();
    lay(nullptr);
    UpgradeReveal::show(nullptr, made);
    CardTip::popUpContentManager()->once("close", this, [tell] { tell(); });
}

void AssignSmeltingView::onTooPoor() {
    CustomAlert::show(text("assignSmelting_redDimond"));
}

}  // namespace game::alchemy

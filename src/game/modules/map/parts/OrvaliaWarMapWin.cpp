#include "game/modules/map/parts/OrvaliaWarMapWin.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/items/Rewards.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/FilterManager.h"
#include "game/modules/map/MapModel.h"
#include "game/modules/map/items/MapAwardItemRenderer.h"
#include "game/modules/map/parts/BuyOrderWin.h"
#include "game/records/battle/StoryInfoData.h"
#include "game/records/battle/StoryOpData.h"
#include "game/records/common/NpcInfoData.h"
#include "game/records/common/UserData.h"
#include "game/records/map/ArmyInfoData.h"
#include "game/records/map/CampaignRules.h"

namespace game::map {

namespace {

constexpr int DIFFICULTY = 1;

void showOnce(DisplayObject* popUp) {
    if (!CustomPopUpManager::isPopUp(popUp))
        CustomPopUpManager::show(popUp);
}

std::string descriptionOf(int stage) {
    const auto npc = stage ? DataManager::getNpcInfoByID(stage) : nullptr;
    return npc ? npc->infoArr.front() : "";
}

Ref<CustomButton> wordButton(std::string_view style, std::string_view word, std::string_view name) {
    const auto made = button(style);
    made->setIcon(texture(word, "wordart"));
    made->setName(name);
    return made;
}

}  // namespace

MapModel& OrvaliaWarMapWin::campaign() const {
    return *model<MapModel>();
}

void OrvaliaWarMapWin::initialize() {
    setName("orvaliaWarMapWin");
    Atlases::keepFor(this, "worldMap");
    Window::initialize();
    addRoad();
    addStamina();
    addStagePanel();
    addRewardPanel();
    border()->setTouchable(false);
    bringToFront(border());
    bringToFront(closeButton());
    listenToPopUps();
    // A battle may end without a connection. Without a selection, the chapter is loaded again when the window
    // opens.
    gameEvents().on("ConnectionLost", this, [this] { pickQuietly(-1); });
}

void OrvaliaWarMapWin::addStamina() {
    centreOn(add(picture("order", "wordart")), {66, 42});
    add(picture("role/progress-bg", "modulesUI"), 124, 27, 226, 26);
    staminaFill = add(picture("map/orderBar", "modulesUI"), 127, 30, 220, 20);
    // The bar must be darker than the digits on it.
    staminaFill->setTint(0xA8A8A8);
    stamina = add(label({.size = 20, .bold = true, .align = Align::Centre}), 124, 27, 226);
    const auto more = centreOn(add(button(CustomButton::ADD)), {382, 40});
    more->onTap(this, [] { BuyOrderWin::instance().open(); })->setName("buyStamina");
    more->setMinTouchWidth(70);
    more->setMinTouchHeight(60);
    for (const char* field : {"order", "max_order"})
        DataManager::userData->on(field, this, &OrvaliaWarMapWin::updateOrder);
}

void OrvaliaWarMapWin::addStagePanel() {
    add(panel(Panel::PANEL_TWO), 23, 71, 468, 194);
    add(parchment(), 37, 85, 440, 103);
    description = add(paragraph({.size = 22, .colour = 0x4A2A10, .bold = true}), 55, 0, 404);
    picker = add(make<PickerList>("name"), 37, 204, 135, 48);
    picker->setName("chapters");
    picker->setDataProvider(chapters);
    picker->on("change", this, &OrvaliaWarMapWin::onPicked);
    strategy = add(wordButton("blue48", "gonglve", "strategy"), 182, 199, 142, 56)
                   ->onTap(this, &OrvaliaWarMapWin::showStrategy);
    sweep = add(wordButton("blue48", "saodang", "sweep"), 334, 199, 142, 56)
                ->onTap(this, &OrvaliaWarMapWin::askForSweep);
    sweep->setEnabled(false);
}

void OrvaliaWarMapWin::addRewardPanel() {
    add(picture("flag", "sceneIcons"), 590, 15, 262, 52);
    centreOn(add(picture("treasure1", "wordart")), {712, 41});
    add(panel(Panel::PANEL_TWO), 505, 71, 434, 194);
    const auto list =
        add(make<List>(cells<MapAwardItemRenderer>(104, 160), Row{.gap = 2}), 513, 90, 316, 160);
    list->setDataProvider(awards);
    const auto chest = centreOn(add(frameClip("map/box_", "worldMap", 4)), {882, 164});
    Clock::calm().add(chest->motion());
    add(make<CustomButton>(), 830, 104, 104, 120)
        ->onTap(this, [this] { showOnce(preview.get()); })
        ->setName("preview");
}

void OrvaliaWarMapWin::addRoad() {
    road = add(make<StageRoad>(), 12, 277);
    road->list().on("change", this, &OrvaliaWarMapWin::onStageSelected);
    road->on("fightNpc", this, &OrvaliaWarMapWin::onFight);
    add(picture("border-middle", "windows", {5, 6, 2, 2}), 12, 272, 936, 7);
    const auto addArrow = [this](const char* name, double x, auto onTap) {
        const Ref<CustomButton> arrow = add(pictureButton(name), x, 446)->onTap(this, onTap);
        arrow->setName(name);
        arrow->setVisible(false);
        return arrow;
    };
    leftArrow = addArrow("turn-left", 14, [this] { turnTo(campaign().mapData->map_id - 1); });
    rightArrow = addArrow("turn-right", 890, [this] { turnTo(campaign().mapData->next_map_id); });
}

void OrvaliaWarMapWin::listenToPopUps() {
    const auto passOn = [this](Object& from, const char* event, const char* request) {
        from.on(event, this, [this, request] { parent()->dispatch(request); });
    };
    passOn(*sweepWindow, "liJiFinishGetEvent", "FinishGetRewardRequest");
    passOn(*sweepWindow, "getAwardEvent", "GetRewardHandler");
    passOn(*recruit, "getRecruitReward", "GetRecruitReward");
    sweepWindow->on("openQuickView", this, &OrvaliaWarMapWin::askForSweep);
    sweepWindow->on("quickFightEvent", this, [this](Event& event) {
        Value request = sweepTarget();
        request.set("num", event.data);
        parent()->dispatch("quickFightRequest", request);
    });
    story->on("talkFinish", this, [this] { parent()->dispatch("fightNpcRequest", fightData); });
    preview->on("Close", this, [this] { preview->removeFromParent(); });
}

std::array<Ref<DisplayObject>, 5> OrvaliaWarMapWin::popUps() const {
    return {strategies, sweepWindow, story, preview, recruit};
}

void OrvaliaWarMapWin::onTriggeredClose() {
    pickQuietly(-1);
    Window::onTriggeredClose();
}

void OrvaliaWarMapWin::onDispose() {
    for (const auto& popUp : popUps())
        popUp->dispose();
    Window::onDispose();
}

void OrvaliaWarMapWin::updateOrder() {
    const UserData& player = *DataManager::userData;
    const Rect whole = staminaFill->contentBounds();
    const double share = std::clamp(1.0 * player.order / std::max(1, player.max_order), 0.0, 1.0);
    staminaFill->setClip(Rect{0, 0, whole.width * share, whole.height});
    stamina->setText(std::to_string(player.order) + "/" + std::to_string(player.max_order));
}

// Chapters -----------------------------------------------------------------------------------------------

// Removes the selection first, so that the chapter is loaded again. It may have changed while the window was
// closed.
void OrvaliaWarMapWin::open() {
    updateOrder();
    pickQuietly(-1);
    chapters->replaceAll(campaign().showWorldArr);
    selectChapter();
}

void OrvaliaWarMapWin::listChapters() {
    chapters->replaceAll(campaign().showWorldArr);
    if (picker->selectedIndex() < 0)
        selectChapter();
}

// If the model's chapter is not open yet, selects the newest open chapter.
void OrvaliaWarMapWin::selectChapter() {
    picker->setSelectedIndex(std::min(MapModel::map_id - MapModel::FIRST_CHAPTER, chapters->size() - 1));
}

void OrvaliaWarMapWin::returnToShownChapter() {
    pickQuietly(campaign().mapData ? campaign().mapData->map_id - MapModel::FIRST_CHAPTER : -1);
}

void OrvaliaWarMapWin::pickQuietly(int index) {
    isPickingQuietly = true;
    picker->setSelectedIndex(index);
    isPickingQuietly = false;
}

void OrvaliaWarMapWin::onPicked() {
    if (const auto chapter = picker->selectedItem<WorldMapData>(); chapter && !isPickingQuietly)
        parent()->dispatch("openMapRequest", chapter->id);
}

// Also requests a chapter that is not in the list, because the server's refusal tells the player what he
// needs for it.
void OrvaliaWarMapWin::turnTo(int chapter) {
    if (const int index = chapter - MapModel::FIRST_CHAPTER; index < chapters->size())
        pickQuietly(index);
    parent()->dispatch("openMapRequest", chapter);
}

void OrvaliaWarMapWin::showChapter() {
    showArrows();
    road->list().clearSelection();
    road->show(campaign().listData, campaign().openMapIndex);
    if (road->list().selectedIndex() >= 0)
        return tellOpening();
    stageId = 0;
    strategyData = nullptr;
    description->setText("");
    awards->removeAll();
    sweep->setEnabled(false);
}

void OrvaliaWarMapWin::showArrows() {
    const BaseMapData& chapter = *campaign().mapData;
    const auto last = campaign().listData->at<ArmyInfoData>(campaign().listData->size() - 1);
    rightArrow->setVisible(chapter.next_map_id != 0 && chapter.next_map_id != MapModel::LAST_CHAPTER + 1);
    rightArrow->setEnabled(last && last->is_beat);
    rightArrow->setAlpha(rightArrow->isEnabled() ? 1 : 0.4);
    const int wayOn = rightArrow->isVisible() && rightArrow->isEnabled() ? chapter.next_map_id : 0;
    if (std::exchange(shownWayOn, wayOn) != wayOn && wayOn)
        FilterManager::higtLight(rightArrow.get(), 5);
    leftArrow->setVisible(DataManager::worldMap.contains(chapter.map_id - 1));
}

void OrvaliaWarMapWin::tellOpening() {
    const auto talk = DataManager::storyMap.find(stageId);
    if (!isOnStage() || talk == DataManager::storyMap.end() || StoryTalkPopup::isRead(talk->second->map_id))
        return;
    // The victory that opens a chapter may also bring a new level. Wait until the player has closed that
    // message.
    if (PopUps::isCovered(this) || hooks().isInBattle()) {
        after(0.05, this, &OrvaliaWarMapWin::tellOpening);
        return;
    }
    StoryTalkPopup::markRead(talk->second->map_id);
    if (const auto opening = DataManager::getStoryOpByID(talk->second->map_id)) {
        story->setData(StoryTalkPopup::OP, opening);
        story->show();
    }
}

// Missions --------------------------------------------------------------------------------------------------

void OrvaliaWarMapWin::onStageSelected() {
    const auto stage = road->list().selectedItem<ArmyInfoData>();
    if (!stage || !stage->open)
        return;
    stageId = stage->id;
    description->setText(descriptionOf(stageId));
    centreOn(description, {257, 136});
    sweep->setEnabled(stage->type_army[0]["is_beat"].toBool());
    parent()->dispatch("openAwardRequest",
                       Value::object({{"hero_order_id", stageId}, {"type_army", DIFFICULTY}}));
}

void OrvaliaWarMapWin::selectStage(int id) {
    const kit::ListCollection& stages = *campaign().listData;
    for (int place = 0; place < stages.size(); ++place)
        if (stages.at<ArmyInfoData>(place)->id == id)
            road->list().setSelectedIndex(place);
}

// Only three rewards are visible without scrolling. So cards and items come first, and then amounts such as
// silver.
void OrvaliaWarMapWin::setAwardListData(const Value& entries) {
    Value things = Value::array(), amounts = Value::array();
    for (const Value& entry : entries) {
        const RewardKind kind = rewardKind(entry["type"].toText());
        (kind == RewardKind::Card || kind == RewardKind::Item ? things : amounts).append(entry);
    }
    for (const Value& amount : amounts)
        things.append(amount);
    awards->replaceAll(things);
}

void OrvaliaWarMapWin::onFight(Event& event) {
    fightData = event.data;
    const int stage = fightData["hero_order_id"].toInt();
    if (!DataManager::storyMap.contains(stage) || StoryTalkPopup::isRead(stage))
        return parent()->dispatch("fightNpcRequest", fightData);
    story->setData(StoryTalkPopup::INFO, DataManager::getStoryInfoByID(stage));
    story->show();
}

void OrvaliaWarMapWin::setStrategyData(const Value& fightReport) {
    strategyData = fightReport[0].to<FightReportVO>();
}

void OrvaliaWarMapWin::showStrategy() {
    if (strategyData && !strategyData->recent.empty())
        strategies->showWith(strategyData);
    else
        CustomAlert::show(text("map_strategyAlert"));
}

void OrvaliaWarMapWin::openRecruitView(const Value& offer) {
    recruit->showWith(offer);
}

// Sweeps -------------------------------------------------------------------------------------------------

Value OrvaliaWarMapWin::sweepTarget() const {
    const int stage = CustomPopUpManager::isPopUp(sweepWindow.get()) ? sweptId : stageId;
    const auto npc = stage ? DataManager::getNpcInfoByID(stage) : nullptr;
    return Value::object({{"hero_order_id", stage},
                          {"type_army", DIFFICULTY},
                          {"map_id", npc ? npc->map_id : MapModel::map_id}});
}

void OrvaliaWarMapWin::askForSweep() {
    if (DataManager::userData->level < Sweep::LEVEL)
        CustomAlert::show(text("provision_level_error", Sweep::LEVEL));
    else
        parent()->dispatch("openQuickFightRequest", sweepTarget());
}

void OrvaliaWarMapWin::openQuickFightWin(const Value& reply) {
    const int running = reply["coldmop"]["rewarddata"]["hero_order_id"].toInt();
    sweptId = running ? running : sweepTarget()["hero_order_id"].toInt();
    showOnce(sweepWindow.get());
    sweepWindow->setDescription(descriptionOf(sweptId));
    sweepWindow->setData(reply, sweptId);
}

void OrvaliaWarMapWin::watchSweep() {
    if (CustomPopUpManager::isPopUp(sweepWindow.get()))
        askForSweep();
}

void OrvaliaWarMapWin::quickFightFinish() {
    if (CustomPopUpManager::isPopUp(sweepWindow.get()))
        sweepWindow->changeAwardInfoText();
}

}  // namespace game::map

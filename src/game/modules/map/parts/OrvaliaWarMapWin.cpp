/*
 * Joins the chapter picker, the road of missions, the rewards and five pop-ups. Choosing a chapter
 * only raises a request on the parent; showChapter() draws the chapter from the model afterwards,
 * and the mission it selects on the road fills the upper half and asks for its rewards. These come
 * back through setAwardListData(). Fights and sweeps are also raised on the parent, and fightData
 * keeps a fight while its dialogue is shown. isRequestSkipped separates changes of the picker made
 * by the code from those that must load a chapter.
 */
#include "game/modules/map/parts/OrvaliaWarMapWin.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/items/Rewards.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/FilterManager.h"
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

void showUnlessOpen(DisplayObject* popUp) {
    if (!CustomPopUpManager::isPopUp(popUp))
        CustomPopUpManager::show(popUp);
}

// Mission 0 and a mission without a record both give an empty text. A record needs at least one
// entry in infoArr, because front() requires one.
std::string descriptionOf(int mission) {
    const auto npc = mission ? DataManager::getNpcInfoByID(mission) : nullptr;
    return npc ? npc->infoArr.front() : "";
}

Ref<CustomButton> pictureTextButton(std::string_view style, std::string_view picture, std::string_view name) {
    const auto result = button(style);
    result->setIcon(texture(picture, "wordart"));
    result->setName(name);
    return result;
}

}  // namespace

void OrvaliaWarMapWin::initialize() {
    setName("orvaliaWarMapWin");
    // The road and the chest take their textures from this atlas, so it is requested before they
    // are built.
    Atlases::loadForWindow(this, "worldMap");
    Window::initialize();
    addRoad();
    addStaminaBar();
    addMissionPanel();
    addRewardPanel();
    // The border is moved above the content and must let touches through to it. The close button
    // follows, so that it lies above the border.
    border()->setTouchable(false);
    bringToFront(border());
    bringToFront(closeButton());
    listenToPopUps();
    // If the connection is lost, the shown chapter may be out of date. So remove the selection: then
    // listChapters() loads the chapter again after the next sign-in.
    gameEvents().on("ConnectionLost", this, [this] { selectWithoutRequest(-1); });
}

void OrvaliaWarMapWin::addStaminaBar() {
    centreOn(add(picture("order", "wordart")), {66, 42});
    add(picture("role/progress-bg", "modulesUI"), 124, 27, 226, 26);
    staminaFill = add(picture("map/orderBar", "modulesUI"), 127, 30, 220, 20);
    // The bar must be darker than the digits on it.
    staminaFill->setTint(0xA8A8A8);
    lblStamina = add(label({.size = 20, .bold = true, .align = Align::Centre}), 124, 27, 226);
    const auto btnBuyStamina = centreOn(add(button(CustomButton::ADD)), {382, 40});
    btnBuyStamina->onTap(this, [] { BuyOrderWin::instance().open(); })->setName("buyStamina");
    btnBuyStamina->setMinTouchWidth(70);
    btnBuyStamina->setMinTouchHeight(60);
    // Either number of a text such as "12/50" can change alone, so both fields update the bar.
    for (const char* field : {"order", "max_order"})
        DataManager::userData->on(field, this, &OrvaliaWarMapWin::updateOrder);
}

void OrvaliaWarMapWin::addMissionPanel() {
    add(panel(Panel::PANEL_TWO), 23, 71, 468, 194);
    add(parchment(), 37, 85, 440, 103);
    // The height of 0 is provisional. onMissionSelected() centres the label after setting its
    // text, because its size depends on the text.
    lblDescription = add(paragraph({.size = 22, .colour = 0x4A2A10, .bold = true}), 55, 0, 404);
    chapterPicker = add(make<PickerList>("name"), 37, 204, 135, 48);
    chapterPicker->setName("chapters");
    // The picker and this window share the collection, so open() and listChapters() only replace
    // its contents.
    chapterPicker->setDataProvider(chapters);
    chapterPicker->on("change", this, &OrvaliaWarMapWin::onChapterSelected);
    strategyBtn_ = add(pictureTextButton("blue48", "gonglve", "strategy"), 182, 199, 142, 56)
                       ->onTap(this, &OrvaliaWarMapWin::showStrategy);
    btnSweep = add(pictureTextButton("blue48", "saodang", "sweep"), 334, 199, 142, 56)
                   ->onTap(this, &OrvaliaWarMapWin::requestSweepState);
    // Stays disabled until a mission that has been won is selected.
    btnSweep->setEnabled(false);
}

void OrvaliaWarMapWin::addRewardPanel() {
    add(picture("flag", "sceneIcons"), 590, 15, 262, 52);
    centreOn(add(picture("treasure1", "wordart")), {712, 41});
    add(panel(Panel::PANEL_TWO), 505, 71, 434, 194);
    const auto list =
        add(make<List>(cells<MapAwardItemRenderer>(104, 160), Row{.gap = 2}), 513, 90, 316, 160);
    list->setDataProvider(awards);
    list->setName("rewards");
    const auto chest = centreOn(add(frameClip("map/box_", "worldMap", 4)), {882, 164});
    Clock::lowFrameRate().add(chest->motion());
    // This button has no picture of its own. It lies centred over the chest, so that a tap there
    // opens the preview.
    add(make<CustomButton>(), 830, 104, 104, 120)
        ->onTap(this, [this] { showUnlessOpen(rewardPreview.get()); })
        ->setName("preview");
}

void OrvaliaWarMapWin::addRoad() {
    road = add(make<MissionRoad>(), 12, 277);
    road->list().on("change", this, &OrvaliaWarMapWin::onMissionSelected);
    road->on("fightNpc", this, &OrvaliaWarMapWin::onFight);
    add(picture("border-middle", "windows", {5, 6, 2, 2}), 12, 272, 936, 7);
    const auto addArrow = [this](const char* name, double x, auto onTap) {
        const Ref<CustomButton> arrow = add(pictureButton(name), x, 446)->onTap(this, onTap);
        arrow->setName(name);
        // updateArrows() decides for each chapter whether the arrow appears.
        arrow->setVisible(false);
        return arrow;
    };
    // Both arrows read the model when they are tapped, so they need no new handlers when the
    // chapter changes. The way back is one id lower, but the way forward is given by the chapter's
    // data.
    btnPreviousChapter = addArrow("turn-left", 14, [this] { openChapter(model()->mapData->map_id - 1); });
    btnNextChapter = addArrow("turn-right", 890, [this] { openChapter(model()->mapData->next_map_id); });
}

void OrvaliaWarMapWin::listenToPopUps() {
    // Passes an event on to the parent under another name and without its data. The handler keeps
    // only the pointer to that name, so use string literals, which live as long as the program.
    const auto passOn = [this](Object& from, const char* event, const char* request) {
        from.on(event, this, [this, request] { parent()->dispatch(request); });
    };
    passOn(*sweepWindow, "liJiFinishGetEvent", "FinishGetRewardRequest");
    passOn(*sweepWindow, "getAwardEvent", "GetRewardHandler");
    passOn(*recruitWindow, "getRecruitReward", "GetRecruitReward");
    sweepWindow->on("openQuickView", this, &OrvaliaWarMapWin::requestSweepState);
    sweepWindow->on("quickFightEvent", this, [this](Event& event) {
        // The event carries only the number of sweeps. sweepTarget() adds the mission, the
        // difficulty and the chapter.
        Value request = sweepTarget();
        request.set("num", event.data);
        parent()->dispatch("quickFightRequest", request);
    });
    // onFight() has stored fightData before it opened the dialogue, so the fight can go on from
    // here.
    storyWindow->on("talkFinish", this, [this] { parent()->dispatch("fightNpcRequest", fightData); });
    rewardPreview->on("Close", this, [this] { rewardPreview->removeFromParent(); });
}

std::array<Ref<DisplayObject>, 5> OrvaliaWarMapWin::popUps() const {
    return {strategyWindow, sweepWindow, storyWindow, rewardPreview, recruitWindow};
}

void OrvaliaWarMapWin::onTriggeredClose() {
    selectWithoutRequest(-1);
    Window::onTriggeredClose();
}

void OrvaliaWarMapWin::onDispose() {
    // The pop-ups are not added as children of this window, so they are disposed here. A new
    // pop-up that belongs to the window has to be listed in popUps() as well.
    for (const auto& popUp : popUps())
        popUp->dispose();
    Window::onDispose();
}

void OrvaliaWarMapWin::updateOrder() {
    const UserData& player = *DataManager::userData;
    const Rect fullArea = staminaFill->contentBounds();
    // The factor 1.0 avoids a division of whole numbers, and max() a division by zero. With 60 of
    // 50 the bar is just full, while the label still says 60/50.
    const double share = std::clamp(1.0 * player.order / std::max(1, player.max_order), 0.0, 1.0);
    staminaFill->setClip(Rect{0, 0, fullArea.width * share, fullArea.height});
    lblStamina->setText(std::to_string(player.order) + "/" + std::to_string(player.max_order));
}

// Chapters -----------------------------------------------------------------------------------------------

// Removes the selection first, so that the chapter is loaded again. It may have changed while the window was
// closed.
void OrvaliaWarMapWin::open() {
    updateOrder();
    selectWithoutRequest(-1);
    chapters->replaceAll(model()->showWorldArr);
    selectChapter();
}

void OrvaliaWarMapWin::listChapters() {
    chapters->replaceAll(model()->showWorldArr);
    // A chapter that is already selected is not requested again when only the list is refreshed.
    if (chapterPicker->selectedIndex() < 0)
        selectChapter();
}

// If the model's chapter is not open yet, selects the newest open chapter.
void OrvaliaWarMapWin::selectChapter() {
    // The picker counts from 0 and the chapters from FIRST_CHAPTER. If the model's chapter has
    // index 5 but the list has 4 entries, index 3 is selected. An empty list gives -1, which
    // selects nothing and sends no request.
    chapterPicker->setSelectedIndex(
        std::min(MapModel::map_id - MapModel::FIRST_CHAPTER, chapters->size() - 1));
}

void OrvaliaWarMapWin::returnToShownChapter() {
    // If no chapter has been loaded yet, the selection is removed, so that the next listChapters()
    // tries again.
    selectWithoutRequest(model()->mapData ? model()->mapData->map_id - MapModel::FIRST_CHAPTER : -1);
}

void OrvaliaWarMapWin::selectWithoutRequest(int index) {
    // This relies on the picker raising "change" inside setSelectedIndex(), while the flag is
    // still set.
    isRequestSkipped = true;
    chapterPicker->setSelectedIndex(index);
    isRequestSkipped = false;
}

void OrvaliaWarMapWin::onChapterSelected() {
    // The item is null when the selection has been removed, so that change sends nothing either.
    if (const auto chapter = chapterPicker->selectedItem<WorldMapData>(); chapter && !isRequestSkipped)
        parent()->dispatch("openMapRequest", chapter->id);
}

// Also requests a chapter that is not in the list, because the server's refusal tells the player what he
// needs for it.
void OrvaliaWarMapWin::openChapter(int chapter) {
    // Marks the chapter in the picker silently, because the line after it sends the request. An
    // ordinary selection would send a second one.
    if (const int index = chapter - MapModel::FIRST_CHAPTER; index < chapters->size())
        selectWithoutRequest(index);
    parent()->dispatch("openMapRequest", chapter);
}

void OrvaliaWarMapWin::showChapter() {
    // Reads the model's chapter and its missions without checking them, so showChapter() may be
    // called only once the model has both.
    updateArrows();
    // Makes the coming selection a real change. Otherwise onMissionSelected() would not run if the
    // new chapter's last open mission had the same index as the old selection.
    road->list().clearSelection();
    road->showChapter(model()->listData, model()->openMapIndex);
    // With a selection, onMissionSelected() has already filled the upper half. The lines below
    // empty it when no mission is open.
    if (road->list().selectedIndex() >= 0)
        return showChapterStory();
    missionId = 0;
    strategyData = nullptr;
    lblDescription->setText("");
    awards->removeAll();
    btnSweep->setEnabled(false);
}

void OrvaliaWarMapWin::updateArrows() {
    const BaseMapData& chapter = *model()->mapData;
    const auto lastMission = model()->listData->at<ArmyInfoData>(model()->listData->size() - 1);
    // The arrow is hidden where the road ends. If only the last mission is still unbeaten, it
    // stays visible, but faint and disabled.
    btnNextChapter->setVisible(chapter.next_map_id != 0 && chapter.next_map_id != MapModel::LAST_CHAPTER + 1);
    btnNextChapter->setEnabled(lastMission && lastMission->is_beat);
    btnNextChapter->setAlpha(btnNextChapter->isEnabled() ? 1 : 0.4);
    const int nextChapter =
        btnNextChapter->isVisible() && btnNextChapter->isEnabled() ? chapter.next_map_id : 0;
    // A change from 0 to 12 makes the arrow shine. Another call with 12 does nothing, and a change
    // back to 0 is only stored.
    if (std::exchange(reachableChapterId, nextChapter) != nextChapter && nextChapter)
        FilterManager::higtLight(btnNextChapter.get(), 5);
    btnPreviousChapter->setVisible(DataManager::worldMap.contains(chapter.map_id - 1));
}

void OrvaliaWarMapWin::showChapterStory() {
    const auto storyEntry = DataManager::storyMap.find(missionId);
    // Also ends the repeated attempts below as soon as the window leaves the stage.
    if (!isOnStage() || storyEntry == DataManager::storyMap.end() ||
        StoryTalkPopup::isRead(storyEntry->second->map_id))
        return;
    // The victory that opens a chapter may also bring a new level. Wait until the battle is over and the
    // player has closed the message about the new level.
    if (PopUps::isCovered(this) || hooks().isInBattle()) {
        // Starts again with all the checks, because the selected mission or the window's state may
        // have changed by then.
        after(0.05, this, &OrvaliaWarMapWin::showChapterStory);
        return;
    }
    // Marked before the lookup, so a story without an opening is not tried again at the next
    // visit.
    StoryTalkPopup::markRead(storyEntry->second->map_id);
    if (const auto opening = DataManager::getStoryOpByID(storyEntry->second->map_id)) {
        storyWindow->setData(StoryTalkPopup::OP, opening);
        storyWindow->show();
    }
}

// Missions --------------------------------------------------------------------------------------------------

void OrvaliaWarMapWin::onMissionSelected() {
    const auto mission = road->list().selectedItem<ArmyInfoData>();
    // A removed selection or a closed mission leaves missionId and the panel as they were.
    if (!mission || !mission->open)
        return;
    missionId = mission->id;
    lblDescription->setText(descriptionOf(missionId));
    centreOn(lblDescription, {257, 136});
    btnSweep->setEnabled(mission->type_army[0]["is_beat"].toBool());
    parent()->dispatch("openAwardRequest", {{"hero_order_id", missionId}, {"type_army", DIFFICULTY}});
}

void OrvaliaWarMapWin::selectMission(int id) {
    const kit::ListCollection& missions = *model()->listData;
    // If no mission has this id, the present selection stays.
    for (int index = 0; index < missions.size(); ++index)
        if (missions.at<ArmyInfoData>(index)->id == id)
            road->list().setSelectedIndex(index);
}

// Only three rewards are visible without scrolling. So cards and items come first, and then amounts such as
// silver.
void OrvaliaWarMapWin::setAwardListData(const Value& entries) {
    // Each group keeps its own order: silver, a card, another amount and an item become the card,
    // the item, silver and the other amount.
    Value sortedEntries = Value::array(), amounts = Value::array();
    for (const Value& entry : entries) {
        const RewardKind kind = rewardKind(entry["type"].toText());
        (kind == RewardKind::Card || kind == RewardKind::Item ? sortedEntries : amounts).append(entry);
    }
    for (const Value& amount : amounts)
        sortedEntries.append(amount);
    awards->replaceAll(sortedEntries);
}

void OrvaliaWarMapWin::onFight(Event& event) {
    // Stored before the choice below, because after a dialogue the "talkFinish" handler needs it
    // when this method has long returned.
    fightData = event.data;
    const int mission = fightData["hero_order_id"].toInt();
    // Without a dialogue, or with one already read, the fight is requested at once.
    if (!DataManager::storyMap.contains(mission) || StoryTalkPopup::isRead(mission))
        return parent()->dispatch("fightNpcRequest", fightData);
    storyWindow->setData(StoryTalkPopup::INFO, DataManager::getStoryInfoByID(mission));
    storyWindow->show();
}

void OrvaliaWarMapWin::setStrategyData(const Value& fightReport) {
    // Only the first entry of the report is used.
    strategyData = fightReport[0].to<FightReportVO>();
}

void OrvaliaWarMapWin::showStrategy() {
    if (strategyData && !strategyData->recent.empty())
        strategyWindow->showWith(strategyData);
    else
        CustomAlert::show(text("map_strategyAlert"));
}

void OrvaliaWarMapWin::openRecruitView(const Value& offer) {
    recruitWindow->showWith(offer);
}

// Sweeps -------------------------------------------------------------------------------------------------

Value OrvaliaWarMapWin::sweepTarget() const {
    // While the sweep window is open, requests must name its mission, even if another one is
    // selected on the road.
    const int mission = CustomPopUpManager::isPopUp(sweepWindow.get()) ? sweptMissionId : missionId;
    // The chapter comes from the mission's own record, because a running sweep may belong to
    // another chapter than the model's. The model's chapter is used only if there is no record.
    const auto npc = mission ? DataManager::getNpcInfoByID(mission) : nullptr;
    return {{"hero_order_id", mission},
            {"type_army", DIFFICULTY},
            {"map_id", npc ? npc->map_id : MapModel::map_id}};
}

void OrvaliaWarMapWin::requestSweepState() {
    if (DataManager::userData->level < SweepRules::MIN_PLAYER_LEVEL)
        CustomAlert::show(text("provision_level_error", SweepRules::MIN_PLAYER_LEVEL));
    else
        parent()->dispatch("openQuickFightRequest", sweepTarget());
}

void OrvaliaWarMapWin::openQuickFightWin(const Value& reply) {
    const int runningMission = reply["coldmop"]["rewarddata"]["hero_order_id"].toInt();
    // A running sweep takes precedence over the selected mission. This has to happen before the
    // window is shown: once it is open, sweepTarget() returns the old sweptMissionId instead of
    // the selection.
    sweptMissionId = runningMission ? runningMission : sweepTarget()["hero_order_id"].toInt();
    showUnlessOpen(sweepWindow.get());
    sweepWindow->setDescription(descriptionOf(sweptMissionId));
    sweepWindow->setData(reply, sweptMissionId);
}

void OrvaliaWarMapWin::refreshSweepWindow() {
    if (CustomPopUpManager::isPopUp(sweepWindow.get()))
        requestSweepState();
}

void OrvaliaWarMapWin::quickFightFinish() {
    // If the player has closed the window in the meantime, no rewards are announced.
    if (CustomPopUpManager::isPopUp(sweepWindow.get()))
        sweepWindow->changeAwardInfoText();
}

}  // namespace game::map

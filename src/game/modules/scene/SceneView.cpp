/*
 * Builds the city screen and keeps its buttons, lights and badges in step with the player's data.
 * initialize() runs the create functions in an order that later steps rely on: a light is inserted
 * beneath a button that must already lie in its layer, and the box button takes its place from
 * btnAdventure. Taps on buildings, bar entries, the user panel and the buttons from addButton()
 * meet in raiseTap(), which turns them into one kind of event with a name. The change functions
 * read DataManager::userData or ask another module, and they can run again when the data changes.
 */
#include "game/modules/scene/SceneView.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/ChatButton.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/NewGuideArrow.h"
#include "game/controls/OpenLevels.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/scene/parts/CityLife.h"
#include "game/modules/scene/parts/SceneBuild.h"
#include "game/modules/scene/parts/SceneCenterBroadCastPanel.h"
#include "game/modules/scene/parts/SceneChatPanel.h"
#include "game/modules/scene/parts/SceneNavitionItemRenderer.h"
#include "game/modules/scene/parts/SceneUserInfoPanel.h"
#include "game/modules/scene/parts/TimedFeatureIcons.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/common/SettingData.h"
#include "game/records/common/UserData.h"

namespace game::scene {

namespace {

constexpr double BAR_WIDTH = 880, BAR_HEIGHT = 150;
constexpr double SIDE_WIDTH = 130, SIDE_HEIGHT = 390;
// The bars are cut off before the corner, because the button that folds them away lies there.
constexpr double BAR_CUT = 65, SIDE_CUT = 50;

// Adds a light behind a button. In front of the button, the light would make its name hard to read.
Ref<ButtonGlow> glowBehind(Container& layer, const Control& button, Point offset = {}) {
    // The button must already be a child of this layer. The light takes the button's index and
    // pushes the button up by one: with the button at 4, the light goes to 4 and the button to 5.
    return layer.addAt(make<ButtonGlow>(&button, offset), layer.indexOf(&button));
}

}  // namespace

SceneView::SceneView() = default;
SceneView::~SceneView() = default;

void SceneView::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    listenToFeatures();
    createBackground();
    createNavition();
    createSideBar();
    createButtons();
    createTimedButtons();
    createLights();
    createTimeIcons();
    createChat();
    listenToLevel();
}

void SceneView::raiseTap(const std::string& name) {
    dispatch("TapNavition", name);
}

// Listens to the features whose news the city shows, and makes them load their data.
void SceneView::listenToFeatures() {
    // The listeners are registered before the requests go out, so that no answer is missed. The
    // handlers use controls such as btnShop and provisionsGlow, so the answers must not arrive
    // before the later steps of initialize() have created these.
    ModuleManager::front("shop").on("openTearPackageResult", this, &SceneView::changeShop);
    ModuleManager::front("role").on("Piece", this, &SceneView::onPiece);
    ModuleManager::front("provisions").on("openProvisionsResult", this, &SceneView::changeProvisions);
    ModuleManager::tell("shop", "openTearPackage", {{"m_type", CardSetCmd::SHOP_PACK_TYPE}});
    ModuleManager::tell("role", "openRole");
    ModuleManager::tell("rankArena", "battlefieid_see");
    ModuleManager::tell("rankArena", "openRankArena");
    ModuleManager::tell("provisions", "get_army_pay_list");
    ModuleManager::tell("boxConsume", "watch");
}

// Buildings -------------------------------------------------------------------------------------------------

void SceneView::createBackground() {
    const auto background = add(picture("background", "scene"));
    background->setTouchable(false);
    // Centres the picture on whole pixels. If it is wider than the view, the offset is negative
    // and both sides are cut equally: 1401 in a view of 960 gives floor(-220.5) = -221.
    background->place(std::floor((width() - background->width()) / 2),
                      std::floor((height() - background->height()) / 2));
    add(make<CityLife>(), background->x(), background->y());

    // The positions in the rows count from the corner of the background picture, so its offset is
    // added. Locked buildings are created too and only hidden, so that openBuild() can show them
    // later.
    for (const auto& row : SceneModel::BUILD_INFO()) {
        auto building = add(make<SceneBuild>(row), background->x() + row->x, background->y() + row->y);
        building->on("TapBuild", this, [this](Event& event) { raiseTap(event.data.toText()); });
        if (row->openLV > DataManager::userData->level)
            building->hide();
        buildings.push_back(std::move(building));
    }
    // Features that the player's level already covers are noted as open. Otherwise
    // checkOpenBuild() would unlock them again at the next new level, and could start their
    // lessons.
    for (const OpenLevel& row : OPEN_LEVELS)
        if (row.level <= DataManager::userData->level)
            openFeatureNames.emplace(row.name);
}

// Finds hidden buildings as well. The result is null for a feature without a building, and the
// pointer stays owned by the buildings list.
SceneBuild* SceneView::getBuildByName(std::string_view name) const {
    for (const auto& building : buildings)
        if (building->data()->name == name)
            return building.get();
    return nullptr;
}

void SceneView::openBuild(const std::string& name) {
    // The larger of the two indices is used because an earlier call may already have raised this
    // building above the last one created. At 9, with the last one at 8, it stays at 9 instead of
    // dropping to 8.
    if (SceneBuild* building = getBuildByName(name)) {
        // Move the building to the front, so that no other building covers its light.
        setIndex(building, std::max(indexOf(building), indexOf(buildings.back().get())));
        building->show();
    }
    // checkOpenBuild() skips the names in this set. Adding a name twice changes nothing.
    openFeatureNames.insert(name);
}

// Bars ----------------------------------------------------------------------------------------------------

void SceneView::createNavition() {
    // The clipped container stays where it is and only the bar inside it moves. So the entries
    // vanish at the edge of the clip, 65 before the right side of the screen, while the bar slides
    // on to the right.
    const auto clippedArea = add(make<Container>());
    clippedArea->setClip(Rect{width() - BAR_WIDTH, height() - BAR_HEIGHT, BAR_WIDTH - BAR_CUT, BAR_HEIGHT});
    feaNavtionHorizontal = clippedArea->add(make<Container>(), width() - BAR_WIDTH, height() - BAR_HEIGHT);
    feaNavtionHorizontal->add(picture("line", "sceneIcons", {10, 7, 44, 2}), 0, BAR_HEIGHT - 34, 810, 34);

    const auto& entries = model()->navitionListCollection;
    listNavition = feaNavtionHorizontal->add(make<List>(cells<SceneNavitionItemRenderer>(), Row{}));
    // Each entry counts 120, up to a limit that depends on the view, and 130 is added after that.
    // With a view of 960, 4 entries give 480 + 130 = 610, while 7 entries are held at 660 + 130 =
    // 790.
    listNavition->place(90, 30, std::min(entries->size() * 120.0, width() - 300) + 130, 140);
    listNavition->setName("listNavition");
    listNavition->setDataProvider(entries);
    listNavition->on("change", this, &SceneView::onSelectNavition);
}

void SceneView::onSelectNavition() {
    // The entry is read before the selection is cleared, because afterwards it could not be found.
    // A change without a selected entry is ignored, which also covers one that the clearing itself
    // might raise.
    const auto entry = listNavition->selectedItem<NavitionData>();
    if (!entry)
        return;
    listNavition->clearSelection();
    raiseTap(entry->name);
}

void SceneView::createSideBar() {
    const auto clippedArea = add(make<Container>());
    // The same arrangement as for the lower bar, but this bar leaves downwards, so the cut is at
    // the bottom: 340 of its 390 stay visible.
    clippedArea->setClip(
        Rect{width() - SIDE_WIDTH, height() - SIDE_HEIGHT, SIDE_WIDTH, SIDE_HEIGHT - SIDE_CUT});
    sideBar = clippedArea->add(make<Container>(), width() - SIDE_WIDTH, height() - SIDE_HEIGHT);
    btnMonth = addButton("月卡", "yueka", 24, 40, sideBar.get());
    btnProvisions = addButton("军饷", "provisions_navition-up-skin", 22, 152, sideBar.get());
    btnProvisions->setVisible(DataManager::userData->army_pay);
    monthGlow = glowBehind(*sideBar, *btnMonth, Point{-8, -8});
    provisionsGlow = glowBehind(*sideBar, *btnProvisions, Point{-5, 0});

    // This button is a child of the view and not of a bar, so it stays in place when the bars
    // slide away.
    btnFoldBars = add(pictureButton("scale_button-down-skin", "", "", "sceneIcons"));
    btnFoldBars->setName("缩放");
    btnFoldBars->validate();
    btnFoldBars->add(picture("next-arrow", "scene"), 19, 25)->setTouchable(false);
    // The pivot is the middle of the button, so that it turns on the spot. It needs the size,
    // which is why validate() comes first.
    btnFoldBars->setPivot(btnFoldBars->width() / 2, btnFoldBars->height() / 2);
    btnFoldBars->place(width() - 45, height() - 45);
    // -90 is the angle of the open bars. onTapFoldBars() turns the button to 90 when they fold and
    // back to this value.
    btnFoldBars->setRotation(-90);
    btnFoldBars->onTap(this, &SceneView::onTapFoldBars);
}

// The movement takes less time when a second tap turns the bars back halfway, because the way is shorter
// then.
void SceneView::onTapFoldBars() {
    const double barX = feaNavtionHorizontal->x();
    areBarsFolded = !areBarsFolded;
    if (areBarsFolded) {
        // With a view of 1000, the open bar stands at 120, so folding takes (1000 - 200 - 120) /
        // 1000 = 0.68 seconds. From 800 on, the time is 0 and never negative.
        slideBars(width(), height(), 90, std::max(0.0, width() - 200 - barX) / width());
        // The chat panel moves down only when the bar has gone, since it would otherwise lie over
        // the entries. On unfolding it makes room at once.
        barSlides[0]->onComplete(this, [this] { showChatPanelAt(height() - 50); });
    } else {
        // The folded bar stands at width(), so the full way back takes 1 second. From 500 in a
        // view of 1000 it takes half a second.
        slideBars(width() - BAR_WIDTH, height() - SIDE_HEIGHT, -90, barX / width());
        showChatPanelAt(height() - 150);
    }
}

void SceneView::showChatPanelAt(double y) {
    ChatPanel->setVisible(true);
    ChatPanel->setY(y);
}

void SceneView::slideBars(double barX, double sideY, double degrees, double seconds) {
    // Earlier slides are cancelled first, or two of them would pull the same control to different
    // places.
    for (const auto& slide : barSlides)
        slide->cancel();
    // onTapFoldBars() attaches its callback to the first slide, so the slide of the lower bar must
    // stay first.
    barSlides = {moveTo(feaNavtionHorizontal.get(), barX, feaNavtionHorizontal->y(), seconds, ease::inOut),
                 moveTo(sideBar.get(), sideBar->x(), sideY, seconds, ease::inOut),
                 rotateTo(btnFoldBars.get(), degrees, seconds, ease::inOut)};
}

// Buttons -------------------------------------------------------------------------------------------------

Ref<CustomButton> SceneView::addButton(const char* name, const char* texture, double x, double y,
                                       Container* parent) {
    // The tap handler keeps the bare pointer to the name, so the text must live as long as the
    // button. String literals do. showTimedButton() also compares this name to find its button.
    const auto button = parent->add(pictureButton(texture, "", "", ""), x, y);
    button->setName(name);
    button->validate();
    button->onTap(this, [this, name] { raiseTap(name); });
    return button;
}

void SceneView::createButtons() {
    const double right = width() - 5;
    // The row grows from right to left, each button placed from the one before it. With a view of
    // 960, the positions are 849, 747, 647 and 547.
    btnWar = addButton("冒险", "war_navition", right - 106, 5, this);
    btnAdventure = addButton("历练", "maoxian-navition-up-skin", btnWar->x() - 102, 8, this);
    btnShop = addButton("商城", "shop_navition", btnAdventure->x() - 100, 8, this);
    btnActivity = addButton("活动", "activity-button-up-skin", btnShop->x() - 100, 8, this);
    btnLuckyDraw = addButton("抽奖", "lucky-draw", 6, 226, this);
    // If the level is too low here, checkOpenBuild() shows the button later.
    btnLuckyDraw->setVisible(DataManager::userData->level >= requiredLevel("抽奖"));

    userPanel = add(make<SceneUserInfoPanel>());
    const auto raiseName = [this](Event& event) { raiseTap(event.data.toText()); };
    userPanel->on("TapUserInfo", this, raiseName);
    userPanel->on("TapPay", this, raiseName);
    btnHelper = addButton("小助手", "assistant", 478, 20, this);
    btnHelper->setVisible(DataManager::settingData->isAssistant);
}

// Creates the button for the first top-up, and the two buttons with a countdown, which are hidden at first.
void SceneView::createTimedButtons() {
    btnFirstPay = addButton("首充奖励", "first-pay-icon", width() - 106, 122, this);
    // Runs before createLights() has made mcFirstPay, so changeFirstPay() has to cope with a null
    // light.
    changeFirstPay();
    btnBoxComsume = addButton("宝箱消费", "box", btnAdventure->x(), 126, this);
    btnBoxComsume->setScale(0.6);
    btnRecruit = addButton("征战招募", "recruit", 22, 328, this);
    btnRecruit->setScale(0.66);

    // The picture of the city is colourful, so the digits need a dark background.
    const auto addCountdown = [this](double x, double y) {
        auto label = add(game::label("font20_bold", "00:00"), x, y);
        label->addAt(picture("notice", "sceneIcons", {20, 16, 416, 9}), 0)->place(-9, -3, 72, 30);
        // The digits take no taps, so a tap on them can reach what lies beneath.
        label->setTouchable(false);
        return label;
    };
    lblTime = addCountdown(btnBoxComsume->x() + 9, 204);
    lblRecriut = addCountdown(28, 402);
    // The buttons and their countdowns stay hidden until showTimedButton() gets a positive number
    // of seconds.
    setAllVisible(false, btnBoxComsume, btnRecruit, lblTime, lblRecriut);
}

// Lights and badges ---------------------------------------------------------------------------------------

void SceneView::createLights() {
    activityGlow = glowBehind(*this, *btnActivity);
    warGlow = glowBehind(*this, *btnWar);
    warArrow = add(make<NewGuideArrow>(NewGuideArrow::UP_STYLE));
    warArrow->setVisible(false);
    if (const auto& firstPay = DataManager::userData->first_pay_flag;
        firstPay && firstPay->flag != UserFirstPayRewardData::CLAIMED) {
        mcFirstPay = glowBehind(*this, *btnFirstPay);
        mcFirstPay->setOn(btnFirstPay->isVisible());
    }
    centerBroadCastPanel = add(make<SceneCenterBroadCastPanel>());
    centerBroadCastPanel->place((width() - centerBroadCastPanel->width()) / 2, 120);
    centerBroadCastPanel->setTouchable(false);

    // These calls set the first state. They use the lights created above and in createSideBar(),
    // so they must come last.
    changeAdventure();
    changeShop();
    changeMcActivity();
    changeMonth();
    changeProvisions();
}

void SceneView::changeAdventure() {
    const auto& flags = DataManager::userData->adventure_flag.items();
    // One flag with the value 1 is enough: 0, 1, 2 gives a badge, while 0, 2 or an empty list
    // gives none.
    const bool hasNewAdventure =
        std::any_of(flags.begin(), flags.end(), [](const Value& flag) { return flag.toInt() == 1; });
    CustomFlag::setBadge(adventureBadge, *btnAdventure, hasNewAdventure);
}

void SceneView::changeShop() {
    CustomFlag::setBadge(shopBadge, *btnShop, ModuleManager::ask("shop", "hasFreePack").toBool());
}

void SceneView::changeMcActivity() {
    activityGlow->setOn(DataManager::userData->activity_flag > 0);
}

// If top-ups are closed, the month card and the reward for the first top-up are shown only to a player who
// can still claim what he has paid for.
void SceneView::changeMonth() {
    const Value& rewards = DataManager::userData->month_reward_data;
    // With top-ups closed, the values 1, 0 hide the button and 1, 3 show it with its light. A
    // first value other than 1 hides both, whatever the second one is.
    btnMonth->setVisible(rewards[0].toInt() == 1 && (isTopUpOpen() || rewards[1].toInt() > 0));
    monthGlow->setOn(btnMonth->isVisible() && rewards[1].toInt() > 0);
}

void SceneView::changeFirstPay() {
    const auto& firstPay = DataManager::userData->first_pay_flag;
    // Missing data counts as not paid: the button is shown while top-ups are open and hidden while
    // they are closed.
    const int flag = firstPay ? firstPay->flag : UserFirstPayRewardData::NOT_PAID;
    btnFirstPay->setVisible(isTopUpOpen() ? flag != UserFirstPayRewardData::CLAIMED
                                          : flag == UserFirstPayRewardData::CLAIMABLE);
    // The light is only switched off here. createLights() and hideWarArrow() switch it on, because
    // showWarArrow() may have darkened it on purpose.
    if (mcFirstPay && !btnFirstPay->isVisible())
        mcFirstPay->setOn(false);
}

void SceneView::changeProvisions() {
    // A hidden button gets no light, and the module is then not asked at all.
    provisionsGlow->setOn(btnProvisions->isVisible() &&
                          ModuleManager::ask("provisions", "hasArmyPay").toBool());
}

void SceneView::changeLuckyDrawMC(bool show) {
    // A call for a locked button is dropped and not remembered. That is why checkOpenBuild() shows
    // the button before it asks for the badge.
    if (!btnLuckyDraw->isVisible())
        return;
    CustomFlag::setBadge(luckyDrawBadge, *btnLuckyDraw, show);
}

}  // namespace game::scene

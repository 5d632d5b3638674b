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
#include "game/modules/scene/SceneModel.h"
#include "game/modules/scene/parts/CityLife.h"
#include "game/modules/scene/parts/EventIcons.h"
#include "game/modules/scene/parts/SceneBuild.h"
#include "game/modules/scene/parts/SceneCenterBroadCastPanel.h"
#include "game/modules/scene/parts/SceneChatPanel.h"
#include "game/modules/scene/parts/SceneNavitionItemRenderer.h"
#include "game/modules/scene/parts/SceneUserInfoPanel.h"
#include "game/records/common/SettingData.h"
#include "game/records/common/UserData.h"

namespace game::scene {

namespace {

constexpr double BAR_WIDTH = 880, BAR_HEIGHT = 150;
constexpr double SIDE_WIDTH = 130, SIDE_HEIGHT = 390;
// The bars are cut off before the corner, because the button that folds them away lies there.
constexpr double BAR_SPARE = 65, SIDE_SPARE = 50;

constexpr int PACKS_FOR_FRIENDSHIP = 1100;
constexpr int FIRST_PAY_DUE = 1, FIRST_PAY_FETCHED = 2;

// Adds a light behind a button. In front of the button, the light would make its name hard to read.
Ref<ButtonGlow> glowBehind(Container& layer, const Control& button, Point offset = {}) {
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
    createOffers();
    createLights();
    createTimeIcons();
    createChat();
    listenToLevel();
}

void SceneView::raise(const std::string& name) {
    dispatch("TapNavition", name);
}

void SceneView::listenToFeatures() {
    ModuleManager::front("shop").on("openTearPackageResult", this, &SceneView::changeShop);
    ModuleManager::front("role").on("Piece", this, &SceneView::onPiece);
    ModuleManager::front("provisions").on("openProvisionsResult", this, &SceneView::changeProvisions);
    ModuleManager::tell("shop", "openTearPackage", Value::object({{"m_type", PACKS_FOR_FRIENDSHIP}}));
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
    background->place(std::floor((width() - background->width()) / 2),
                      std::floor((height() - background->height()) / 2));
    add(make<CityLife>(), background->x(), background->y());

    for (const auto& row : SceneModel::BUILD_INFO()) {
        auto build = add(make<SceneBuild>(row), background->x() + row->x, background->y() + row->y);
        build->on("TapBuild", this, [this](Event& event) { raise(event.data.toText()); });
        if (row->openLV > DataManager::userData->level)
            build->hide();
        builds.push_back(std::move(build));
    }
    for (const OpenLevel& row : OPEN_LEVELS)
        if (row.level <= DataManager::userData->level)
            openNames.emplace(row.name);
}

SceneBuild* SceneView::getBuildByName(std::string_view name) const {
    for (const auto& build : builds)
        if (build->data()->name == name)
            return build.get();
    return nullptr;
}

void SceneView::openBuild(const std::string& name) {
    if (SceneBuild* build = getBuildByName(name)) {
        // Move the building to the front, so that no other building covers its light.
        setIndex(build, std::max(indexOf(build), indexOf(builds.back().get())));
        build->show();
    }
    openNames.insert(name);
}

// Bars ----------------------------------------------------------------------------------------------------

void SceneView::createNavition() {
    const auto holder = add(make<Container>());
    holder->setClip(Rect{width() - BAR_WIDTH, height() - BAR_HEIGHT, BAR_WIDTH - BAR_SPARE, BAR_HEIGHT});
    feaNavtionHorizontal = holder->add(make<Container>(), width() - BAR_WIDTH, height() - BAR_HEIGHT);
    feaNavtionHorizontal->add(picture("line", "sceneIcons", {10, 7, 44, 2}), 0, BAR_HEIGHT - 34, 810, 34);

    const auto& entries = model<SceneModel>()->navitionListCollection;
    listNavition = feaNavtionHorizontal->add(make<List>(cells<SceneNavitionItemRenderer>(), Row{}));
    listNavition->place(90, 30, std::min(entries->size() * 120.0, width() - 300) + 130, 140);
    listNavition->setName("listNavition");
    listNavition->setDataProvider(entries);
    listNavition->on("change", this, &SceneView::onSelectNavition);
}

void SceneView::onSelectNavition() {
    const auto entry = listNavition->selectedItem<NavitionData>();
    if (!entry)
        return;
    listNavition->clearSelection();
    raise(entry->name);
}

void SceneView::createSideBar() {
    const auto holder = add(make<Container>());
    holder->setClip(Rect{width() - SIDE_WIDTH, height() - SIDE_HEIGHT, SIDE_WIDTH, SIDE_HEIGHT - SIDE_SPARE});
    sideBar = holder->add(make<Container>(), width() - SIDE_WIDTH, height() - SIDE_HEIGHT);
    btnMonth = addButton("月卡", "yueka", 24, 40, sideBar.get());
    btnProvisions = addButton("军饷", "provisions_navition-up-skin", 22, 152, sideBar.get());
    btnProvisions->setVisible(DataManager::userData->army_pay);
    mcMonth = glowBehind(*sideBar, *btnMonth, Point{-8, -8});
    mcProvisions = glowBehind(*sideBar, *btnProvisions, Point{-5, 0});

    btnScale = add(pictureButton("scale_button-down-skin", "", "", "sceneIcons"));
    btnScale->setName("缩放");
    btnScale->validate();
    btnScale->add(picture("next-arrow", "scene"), 19, 25)->setTouchable(false);
    btnScale->setPivot(btnScale->width() / 2, btnScale->height() / 2);
    btnScale->place(width() - 45, height() - 45);
    btnScale->setRotation(-90);
    btnScale->onTap(this, &SceneView::onTapScale);
}

// The time depends on the distance that is left, so the bars keep their speed when a second tap turns them
// back halfway.
void SceneView::onTapScale() {
    const double left = feaNavtionHorizontal->x();
    areBarsAway = !areBarsAway;
    if (areBarsAway) {
        slideBars(width(), height(), 90, std::max(0.0, width() - 200 - left) / width());
        barSlides[0]->onComplete(this, [this] { placeTicker(height() - 50); });
    } else {
        slideBars(width() - BAR_WIDTH, height() - SIDE_HEIGHT, -90, left / width());
        placeTicker(height() - 150);
    }
}

void SceneView::placeTicker(double y) {
    ChatPanel->setVisible(true);
    ChatPanel->setY(y);
}

void SceneView::slideBars(double barX, double sideY, double degrees, double seconds) {
    for (const auto& slide : barSlides)
        slide->cancel();
    barSlides = {moveTo(feaNavtionHorizontal.get(), barX, feaNavtionHorizontal->y(), seconds, ease::inOut),
                 moveTo(sideBar.get(), sideBar->x(), sideY, seconds, ease::inOut),
                 rotateTo(btnScale.get(), degrees, seconds, ease::inOut)};
}

// Buttons -------------------------------------------------------------------------------------------------

Ref<CustomButton> SceneView::addButton(const char* name, const char* texture, double x, double y,
                                       Container* parent) {
    const auto button = parent->add(pictureButton(texture, "", "", ""), x, y);
    button->setName(name);
    button->validate();
    button->onTap(this, [this, name] { raise(name); });
    return button;
}

void SceneView::createButtons() {
    const double right = width() - 5;
    btnWar = addButton("冒险", "war_navition", right - 106, 5, this);
    btnAdventure = addButton("历练", "maoxian-navition-up-skin", btnWar->x() - 102, 8, this);
    btnShop = addButton("商城", "shop_navition", btnAdventure->x() - 100, 8, this);
    btnActivity = addButton("活动", "activity-button-up-skin", btnShop->x() - 100, 8, this);
    btnLuckyDraw = addButton("抽奖", "lucky-draw", 6, 226, this);
    btnLuckyDraw->setVisible(DataManager::userData->level >= openLevel("抽奖"));

    userPanel = add(make<SceneUserInfoPanel>());
    const auto hand = [this](Event& event) { raise(event.data.toText()); };
    userPanel->on("TapUserInfo", this, hand);
    userPanel->on("TapPay", this, hand);
    btnHelper = addButton("小助手", "assistant", 478, 20, this);
    btnHelper->setVisible(DataManager::settingData->isAssistant);
}

// Creates the buttons that are shown for a limited time.
void SceneView::createOffers() {
    btnFirstPay = addButton("首充奖励", "first-pay-icon", width() - 106, 122, this);
    changeFirstPay();
    btnBoxComsume = addButton("宝箱消费", "box", btnAdventure->x(), 126, this);
    btnBoxComsume->setScale(0.6);
    btnRecruit = addButton("征战招募", "recruit", 5, 328, this);

    // The picture of the city is colourful, so the digits need a dark background.
    const auto countdown = [this](double x, double y) {
        auto label = add(game::label("font20_bold", "00:00"), x, y);
        label->addAt(picture("notice", "sceneIcons", {20, 16, 416, 9}), 0)->place(-9, -3, 72, 30);
        label->setTouchable(false);
        return label;
    };
    lblTime = countdown(btnBoxComsume->x() + 15, 204);
    // On most screens, the handle of the chat board lies directly below this button. So only high screens
    // have room for the countdown there.
    lblRecriut = height() > 700 ? countdown(28, 438) : countdown(114, 404);
    setAllVisible(false, btnBoxComsume, btnRecruit, lblTime, lblRecriut);
}

// Lights and dots -----------------------------------------------------------------------------------------

void SceneView::createLights() {
    mcActivity = glowBehind(*this, *btnActivity);
    mcWar = glowBehind(*this, *btnWar);
    warArrow = add(make<NewGuideArrow>(NewGuideArrow::UP_STYLE));
    warArrow->setVisible(false);
    if (const auto& firstPay = DataManager::userData->first_pay_flag;
        firstPay && firstPay->flag != FIRST_PAY_FETCHED) {
        mcFirstPay = glowBehind(*this, *btnFirstPay);
        mcFirstPay->setOn(btnFirstPay->isVisible());
    }
    centerBroadCastPanel = add(make<SceneCenterBroadCastPanel>());
    centerBroadCastPanel->place((width() - centerBroadCastPanel->width()) / 2, 120);
    centerBroadCastPanel->setTouchable(false);

    changeAdventure();
    changeShop();
    changeMcActivity();
    changeMonth();
    changeProvisions();
}

void SceneView::changeAdventure() {
    const auto& flags = DataManager::userData->adventure_flag.items();
    const bool hasNews =
        std::any_of(flags.begin(), flags.end(), [](const Value& flag) { return flag.toInt() == 1; });
    CustomFlag::mark(adventureDot, *btnAdventure, hasNews);
}

void SceneView::changeShop() {
    CustomFlag::mark(shopDot, *btnShop, ModuleManager::ask("shop", "hasFreePack").toBool());
}

void SceneView::changeMcActivity() {
    mcActivity->setOn(DataManager::userData->activity_flag > 0);
}

// If top-ups are closed, the month card and the reward for the first top-up are shown only to a player who
// can still claim what he has paid for.
void SceneView::changeMonth() {
    const Value& rewards = DataManager::userData->month_reward_data;
    btnMonth->setVisible(rewards[0].toInt() == 1 && (isTopUpOpen() || rewards[1].toInt() > 0));
    mcMonth->setOn(btnMonth->isVisible() && rewards[1].toInt() > 0);
}

void SceneView::changeFirstPay() {
    const auto& firstPay = DataManager::userData->first_pay_flag;
    const int flag = firstPay ? firstPay->flag : 0;
    btnFirstPay->setVisible(isTopUpOpen() ? flag != FIRST_PAY_FETCHED : flag == FIRST_PAY_DUE);
    if (mcFirstPay && !btnFirstPay->isVisible())
        mcFirstPay->setOn(false);
}

void SceneView::changeProvisions() {
    mcProvisions->setOn(ModuleManager::ask("provisions", "hasArmyPay").toBool());
}

void SceneView::changeLuckyDrawMC(bool show) {
    if (!btnLuckyDraw->isVisible())
        return;
    CustomFlag::mark(luckyDrawDot, *btnLuckyDraw, show);
}

}  // namespace game::scene

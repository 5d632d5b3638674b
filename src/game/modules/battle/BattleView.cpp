// Builds the parts of the battle screen.
#include "game/modules/battle/BattleView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/LayerManager.h"
#include "game/modules/battle/BattleLoader.h"
#include "game/modules/battle/board/BattleActionPlayer.h"
#include "game/modules/battle/board/BattleEffect.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/dialogs/BattleDeadCardListPopup.h"
#include "game/modules/battle/dialogs/BattleDestroyControl.h"
#include "game/modules/battle/dialogs/BattleMenuList.h"
#include "game/modules/battle/dialogs/BattleShuffleCardConfirm.h"
#include "game/modules/battle/finish/FinishScreen.h"
#include "game/modules/battle/hand/BattleTestCardList.h"
#include "game/modules/battle/hud/BattleBloodControls.h"
#include "game/modules/battle/talk/BattleChat.h"
#include "game/records/battle/BattleBloodData.h"
#include "game/records/battle/BattleUserShuffle.h"
#include "game/records/battle/DropTipType.h"
#include "game/records/common/SettingData.h"
#include "game/records/common/UserData.h"

namespace game::battle {

namespace {

constexpr double SCENE_WIDTH = 1136, SCENE_HEIGHT = 768;

// Both limits count: in debug mode, 50000 and 60000 are testers, 60001 is not. Testers get another
// kind of hand in addHand().
bool isTester(int playerId) {
    return GameConfig::isDebugger && playerId >= 50000 && playerId <= 60000;
}

Ref<CustomButton> iconButton(std::string_view style, std::string_view icon) {
    const auto newButton = button(style);
    newButton->setIcon(texture(icon, "battle"));
    // The icon also names the button. The guide finds "menu" and "auto" by these names, so another
    // icon name would hide the button from it.
    newButton->setName(std::string(icon));
    return newButton;
}

// Makes a new record for the life bars. The last two fields are set by hand because their names
// differ between the two records.
Ref<BattleBloodData> bloodOf(const BattleUserData& user) {
    const auto blood = make<BattleBloodData>();
    blood->copyFields(user, {"tid", "name", "hp", "career"});
    blood->maxHP = user.max_hp;
    blood->capacity = user.combat_num;
    return blood;
}

}  // namespace

BattleView::BattleView() {
    setName("battleView");
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
}

// Defined here, where the classes that the header only declares are complete.
BattleView::~BattleView() = default;

// Connects the view to the model before anything is loaded. Events may therefore arrive while the
// screen doesn't exist yet: onDoAction() ignores them until then, and endBattleAfter() postpones
// the result.
void BattleView::settle(Model* model, IAssetFactory* assets) {
    View::settle(model, assets);
    model->on("InitView", this, &BattleView::loadPictures);
    // These events only wake the loop, which fetches the actions from the model itself. One that
    // arrives during an action can be ignored, because finishAction() looks for the next action
    // anyway.
    for (const char* event : {"Action", "ListAction", "NextRound"})
        model->on(event, this, &BattleView::onDoAction);
    model->on("Surrender", this,
              [this](Event& event) { endBattleAfter(0.5, event.data.as<BattleResultData>()); });
    listenToShuffle();
}

void BattleView::loadPictures() {
    loader = make<BattleLoader>();
    // Listens before load() starts, so that the end of loading can't be missed even if it comes at
    // once.
    loader->once("complete", this, &BattleView::buildScreen);
    loader->load(model()->needLoadResource);
}

// Builds the screen in a fixed order. The buttons, the chat and the cover of the hand are placed
// relative to cardList, and the buttons also listen to the formation, so the board and the hand
// must come first.
void BattleView::buildScreen() {
    LayerManager::battle()->add(Ref<BattleView>(this));
    addBoard();
    addHand();
    addButtons();
    addChat();
    addBloodInfo();
    coverHandInDemonstration();
    if (GameConfig::isDebugger)
        add(label(14, 0xFFFFFF, model()->battleKey), 4, 2);
    // The player gets plain pointers, so all parts must exist by now. The life bars may be null,
    // if the player has switched them off.
    actionPlayer = make<BattleActionPlayer>(BattleActionPlayer::Parts{.model = model(),
                                                                      .screen = this,
                                                                      .formation = formation.get(),
                                                                      .effect = effect.get(),
                                                                      .hand = cardList.get(),
                                                                      .lifeBars = bloodInfo.get()});
    listenToTurns();
    addShuffleQuestion();
    // Needs the action player, because the first entries can contain steps that it plays. The
    // transparency is computed afterwards, when the first units stand on the board.
    initData();
    updateTransparency();
    // Until this is set, onDoAction() does nothing. It must be set before "BattleStart", or a
    // surrender that waits for this event would only wait again.
    isLoadedAsset = true;
    // Raise this before the first action. A listener may want to stop the battle here, or to receive the
    // events of its first turn.
    dispatch("BattleStart");
    onDoAction();
}

void BattleView::addBoard() {
    // The larger factor makes the background cover the whole view, and the excess is cut off
    // evenly on both sides. In a view of 1280 x 720, the factors are about 1.127 and 0.938, so the
    // picture becomes 1280 x 865 and begins at about y = -73.
    const double scale = std::max(width() / SCENE_WIDTH, height() / SCENE_HEIGHT);
    const double sceneWidth = SCENE_WIDTH * scale, sceneHeight = SCENE_HEIGHT * scale;
    const auto imgBackground = add(picture(model()->battleBg, model()->battleBg), (width() - sceneWidth) / 2,
                                   (height() - sceneHeight) / 2, sceneWidth, sceneHeight);
    formation = make<BattleFormation>(model()->rowNum, BattleModel::COLUMNS);
    formation->settle(model(), assets());
    // Validated before it is placed, because the position depends on the final size.
    add(formation)->validate();
    // Rounded down to whole pixels, and 10 above the middle. A board 501 high in a view 720 high
    // begins at 109 - 10 = 99.
    formation->place(std::floor((width() - formation->width()) / 2),
                     std::floor((height() - formation->height()) / 2) - 10);
    // Has the same origin as the board, so that positions from getPos() fit both.
    effect = add(make<BattleEffect>(), formation->x(), formation->y());
    effect->setFixedBackground(imgBackground.get());
}

void BattleView::addHand() {
    cardList = isTester(model()->ownerID) ? make<BattleTestCardList>() : make<BattleCardList>();
    cardList->setName("hand");
    add(cardList)->validate();
    cardList->place((width() - cardList->width()) / 2, height() - cardList->height());
    cardList->on("ShowDeadCardList", this, &BattleView::showDeadCards);
}

void BattleView::addButtons() {
    // The rows are measured from the top of the hand. If it lies at y = 600, the lower row begins
    // at 552 and the upper one at 500, which leaves 2 between buttons that are 50 high.
    const double right = width() - 4, lowerRowY = cardList->y() - 48, upperRowY = lowerRowY - 52;
    btnEndRound = add(iconButton("red48", "endround"), right - 176, lowerRowY, 170, 50);
    btnEndRound->setFormat(textFormat(26, 0xFFFFFF, true));
    btnEndRound->setMargins({0, 6, 0, 6});
    btnEndRound->setGap(3);
    imgDeadRound = add(picture("dead-round", "battle"), right - 186, 108);
    imgDeadRound->setVisible(false);
    imgDeadRound->setTouchable(false);
    destroyControl = add(make<BattleDestroyControl>());
    destroyControl->validate();
    // Centred above the menu button, whose middle is at right - 182 + 45 = right - 137.
    destroyControl->place(right - 137 - destroyControl->width() / 2,
                          upperRowY - destroyControl->height() - 8);
    // Added before the menu button, so that the list lies beneath it.
    menuList = add(make<BattleMenuList>());
    btnMenu =
        add(iconButton("blue48", "menu"), right - 182, upperRowY, 90, 50)->onTap(this, &BattleView::onMenu);
    menuList->placeBehind(*btnMenu);
    menuList->btnAutoEnd->setSelected(model()->isAutoEnd);
    btnManualOrAuto = add(iconButton("blue48", "auto"), right - 90, upperRowY, 90, 50);
    setAllVisible(BattleModel::infoData->isOpenMenu, btnMenu, btnManualOrAuto);
    // Highlighted cells count as covered area, so each change of them can change which buttons
    // must be pale.
    for (const char* change : {"ShowDropGrid", "HideDropGrid"})
        formation->on(change, this, &BattleView::updateTransparency);
    // The rest is for reports only: nothing can be decided there, so these controls are disabled,
    // and a button to leave is added.
    if (!model()->isReportPlaying)
        return;
    btnManualOrAuto->setEnabled(false);
    for (const auto& entry : {menuList->btnSurrender, menuList->btnAutoEnd})
        entry->setEnabled(false);
    add(button("blue48", text("battle-jieshu")), (width() - 960) / 2 + 790, height() - 100, 120, 60)
        ->onTap(this, &BattleView::onClose);
}

// The turn banner overlaps the board, and on a narrow screen some buttons do too. Makes each of these parts
// transparent while it overlaps a unit or a highlighted cell. In a report, the two buttons that can't be used
// there stay transparent.
void BattleView::updateTransparency() {
    constexpr double PALE_ALPHA = 0.45;
    const auto updateAlpha = [this](DisplayObject& part, bool staysTransparent) {
        const Rect bounds = part.bounds();
        // Converts the bounds from the view to the board. With the board at x = 240, a button at x
        // = 1100 is tested at x = 860.
        const Rect areaOnBoard{bounds.x - formation->x(), bounds.y - formation->y(), bounds.width,
                               bounds.height};
        part.setAlpha(staysTransparent || formation->hasUnitOrHighlightIn(areaOnBoard) ? PALE_ALPHA : 1);
    };
    updateAlpha(*btnMenu, false);
    for (const auto& battleButton : {btnEndRound, btnManualOrAuto})
        updateAlpha(*battleButton, model()->isReportPlaying);
    // The banner is tested only while it is on the screen and beneath the board. In front of the
    // board, its transparency isn't touched here.
    if (imgRoundFlag && imgRoundFlag->parent() && indexOf(imgRoundFlag.get()) < indexOf(formation.get()))
        updateAlpha(*imgRoundFlag, false);
}

void BattleView::addChat() {
    // A report has no chat, and create() may also return null.
    const Ref<BattleChat> chat = model()->isReportPlaying ? nullptr : BattleChat::create(model()->battleKey);
    if (!chat)
        return;
    // Inserted at the index of the hand, so the hand is drawn over it.
    addAt(chat, indexOf(cardList.get()))->place(cardList->x() + 50, cardList->y());
    chat->on("BattleChat", this, [this](Event& message) {
        // The sender may have no general on the board. Once the result screen is open, messages
        // are no longer shown.
        const auto general = formation->getUserAnimationByID(message.data["playerId"].toInt());
        if (general && !finishPanel)
            general->talk(message.data["msg"].toText());
    });
}

void BattleView::addBloodInfo() {
    // Leaves bloodInfo null, so code that uses it must check for this.
    if (!DataManager::settingData->isShowBlood)
        return;
    bloodInfo = add(make<BattleBloodControls>());
    for (const int battleSide : {BattleStatusData::ATTACKERS, BattleStatusData::DEFENDERS}) {
        BattleModel::Users users = model()->usersOf(battleSide);
        // Moves the viewer to the front of his side and keeps the order of the others. As only two
        // users per side are shown, he would otherwise be left out as the third: from 7, 8, 9 with
        // viewer 9, the bars show 9 and 7.
        std::ranges::stable_partition(users,
                                      [](const auto& user) { return user->id == DataManager::userData->id; });
        for (int index = 0; index < std::min<int>(2, std::ssize(users)); ++index)
            bloodInfo->updateUser((battleSide - 1) * 2 + index, bloodOf(*users[index]));
    }
    bloodInfo->validate();
    bloodInfo->place((width() - bloodInfo->width()) / 2, 0);
}

// Covers the hand if the player only watches this battle of the new player's guide. The table battleStory
// lists the missions with such a battle. At present, the table is empty.
void BattleView::coverHandInDemonstration() {
    if (!model()->isTeach || !DataManager::battleStroyMap.contains(BattleModel::infoData->mapID))
        return;
    add(tiles("mask", "battle"), (width() - 880) / 2, cardList->y(), 880, cardList->height());
    addCentred(label({.size = 40, .bold = true}, text("battle-teach")),
               cardList->y() + cardList->height() / 2 - 28);
}

void BattleView::onMenu() {
    if (menuList->isOpen())
        menuList->close();
    else
        menuList->open();
    destroyControl->dispatch("Tap");
}

// Keeps the flag of the board, the menu entry, the control and the highlighted units in step, so
// the mode should be changed only through this method. It needs the finished screen.
void BattleView::setDestroyMode(bool isOn) {
    if (isOn == formation->isDestroy)
        return;
    formation->isDestroy = isOn;
    menuList->btnDestroy->setSelected(isOn);
    destroyControl->setVisible(isOn);
    if (!isOn)
        return formation->hideDropTips();
    formation->setFramedArea("1,1");
    formation->showDropTips(model()->isWithNPC ? DropTipType::FRIEND_ARMY : DropTipType::OWN_ARMY);
}

void BattleView::showDeadCards() {
    // Built at the first request and kept for later ones. It may stay null for the whole battle,
    // which endBattle() and onDispose() have to check.
    if (!deadCardList) {
        deadCardList = make<BattleDeadCardListPopup>();
        deadCardList->setDataProvider(model()->deadCardCollection);
    }
    CustomPopUpManager::addPopUp(deadCardList.get(), this);
}

// Clears away everything that could lie over the result, then opens the result screen. finishPanel
// also marks the battle as ended: a second call returns at once, and onClose() takes the outcome
// from it.
void BattleView::endBattle(const Ref<BattleResultData>& result) {
    if (finishPanel)
        return;
    menuList->close();
    formation->closeOverlays();
    if (deadCardList)
        deadCardList->removeFromParent();
    finishPanel = FinishScreen::create(result, model()->reward);
    finishPanel->setName("finishPanel");
    finishPanel->settle(model(), assets());
    CustomPopUpManager::addPopUp(finishPanel.get(), this, true);
    // Every status other than "win" counts as a defeat.
    dispatch(finishPanel->status() == "win" ? "Victory" : "Defeat");
    dispatch("ShowReward");
}

void BattleView::onClose() {
    // Before the result screen exists, the event carries no data, which means that the battle was
    // closed without a result.
    dispatch("BattleFinish", finishPanel ? Value(finishPanel->status()) : Value());
}

void BattleView::onDispose() {
    removeShuffleQuestion();
    // These parts are not necessarily children of the view: the player is no part of the display,
    // the list is a popup, and the banner may have been taken off. They are null if the view
    // closes before they were made.
    for (Object* part :
         std::initializer_list<Object*>{actionPlayer.get(), deadCardList.get(), imgRoundFlag.get()})
        if (part)
            part->dispose();
    View::onDispose();
    // Dispose the loader last, because it keeps the pictures of all other parts loaded.
    if (loader)
        loader->dispose();
}

}  // namespace game::battle

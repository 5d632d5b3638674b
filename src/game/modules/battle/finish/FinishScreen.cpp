/*
 * Builds the result screen from top to bottom in one column, whose height grows with each row, and
 * then centres it and puts the background and the title around it. initialize() fixes this order:
 * the subclass adds its rows in addDetails(), after the winner is known and before the height is
 * used. After a defeat everything is visible at once. After a victory the content stays hidden and
 * untouchable until the title's tween calls showContent(). All ways to leave the screen meet in
 * closeBattle().
 */
#include "game/modules/battle/finish/FinishScreen.h"

#include "engine/display/Additive.h"
#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/controls/SceneryClock.h"
#include "game/manager/Atlases.h"
#include "game/manager/GameConfig.h"
#include "game/manager/SoundManager.h"
#include "game/modules/battle/finish/BattleArenaFinish.h"
#include "game/modules/battle/finish/BattleFinish.h"
#include "game/modules/battle/finish/RewardRow.h"
#include "game/records/battle/BattleArenaRewardData.h"

namespace game::battle {

namespace {

/// Moves the pivot to the middle, so that place() places the middle of the part.
template <class T>
Ref<T> centred(Ref<T> part) {
    part->setPivot(part->width() / 2, part->height() / 2);
    return part;
}

Ref<Image> rays(double size, Colour colour) {
    Ref<Image> image = centred(make<Additive<Image>>(texture("light/rays", "lights")));
    image->setWidth(size);
    image->setHeight(size);
    image->setTint(colour);
    return image;
}

}  // namespace

Ref<FinishScreen> FinishScreen::create(Ref<BattleResultData> result, const Value& reward) {
    const auto arena = reward.as<BattleArenaRewardData>();
    // The diamond race also comes as arena data, but uses the general screen.
    if (arena && arena->battleType != BattleArenaRewardData::DIAMOND_RACE)
        return make<BattleArenaFinish>(std::move(result), reward);
    return make<BattleFinish>(std::move(result), reward);
}

std::string FinishScreen::getTimeString(int seconds) {
    // For example, 125 seconds give 2 and 5.
    return text("battle-time", seconds / 60, seconds % 60);
}

// A missing result is replaced by an empty one, so the other methods can read it without a check.
FinishScreen::FinishScreen(Ref<BattleResultData> result, Value reward)
    : reward(std::move(reward)), result(result ? std::move(result) : make<BattleResultData>()) {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
}

FinishScreen::~FinishScreen() = default;

void FinishScreen::initialize() {
    Atlases::loadForWindow(this, "lights");
    // Must come before addDetails() and addTitle(), which depend on isWin().
    isWin_ = result->win_side == model()->viewerSide();
    content = add(make<Container>());
    column = content->add(make<Container>());
    addRoundsAndTime();
    addRewards();
    addDetails();
    // Only now is the height final. On a screen 640 high, a column of 400 begins at 120.
    column->place(width() / 2 - 130, std::round((height() - columnHeight) / 2));
    addBackdrop();
    addTitle();
    SoundManager::playMusic(status(), 0, 0);
    BattleModel::infoData->status = status();
}

void FinishScreen::addRoundsAndTime() {
    const auto addNumber = [this](const char* captionKey, const std::string& value, double x) {
        const auto captionLabel = column->add(label(24, 0xFFFF40, text(captionKey) + ":"), x, 0);
        // The value is placed after the caption, so the caption's width must be up to date.
        captionLabel->validate();
        column->add(label("font24", value), x + captionLabel->width() + 10, 0);
        // Both numbers share the first line, so the height is set and not added up. The first
        // addRow() continues from here.
        columnHeight = captionLabel->height();
    };
    addNumber("battle-round", std::to_string(result->df_round), 0);
    addNumber("battle-shijian", getTimeString(result->fight_time), 260);
}

void FinishScreen::addRewards() {
    const std::vector<Value> cells = rewardsOf(reward);
    if (cells.empty())
        return;
    addRow(label(24, 0x00FF00, text("battle-jiangli")), 12);
    rewardRow = addRow(make<RewardRow>(cells), 8);
}

void FinishScreen::addNotice(const std::string& message) {
    const auto notice = label(24, 0xFF4A3A, message);
    notice->setWrap(true);
    notice->setWidth(COLUMN_WIDTH);
    addRow(notice, 10);
}

void FinishScreen::addButtons() {
    btnSaveReport = button("blue48", text("battle-baocunzhanbao"));
    btnSaveReport->setSize(140, 50);
    addRow(btnSaveReport, 20)->onTap(this, &FinishScreen::onSaveReport);
    // The exit button takes the y of the save button, so both are in one row.
    exitButton = column->add(button("blue48", text("battle-queding")), 200, btnSaveReport->y(), 140, 50);
    exitButton->setName("exit");
    exitButton->onTap(this, &FinishScreen::closeBattle);
    on("escape", this, [this] {
        // Escape must not close the screen during the title animation, when the buttons can't be
        // tapped either.
        if (content->isTouchable())
            closeBattle();
    });
}

void FinishScreen::addBackdrop() {
    const auto background = content->addAt(picture("background", "battle", {170, 10, 20, 36}), 0);
    background->place(0, column->y() - 30, width(), columnHeight + 60);
    // Added at index 0 after the background, so this dark layer lies behind it and covers the
    // whole screen.
    content->addAt(make<Quad>(width(), height(), 0x08040C, 0.45), 0);
}

// After a victory, the title first grows and shrinks alone. Then everything else appears.
void FinishScreen::addTitle() {
    // The title is at half the height of the column, but at most 110 below its top, so that it
    // stays near the top of a long column.
    titleLayer = add(make<Container>(), width() / 2 - 300, column->y() + std::min(columnHeight / 2, 110.0));
    titleLayer->setTouchable(false);
    const auto title = titleLayer->add(centred(picture(status() + "-title", "battle")));
    if (!isWin_)
        return playOverTitle("defeat", 8, true);
    content->setAlpha(0);
    content->setTouchable(false);
    const auto keepOnScreen = [this, title] {
        // The title grows around its middle and could pass the left edge. If it is 600 wide and
        // the layer is at x 212, it moves 300 - 212 = 88 to the right.
        title->setX(std::max(0.0, title->width() / 2 - titleLayer->x()));
    };
    scaleTo(title.get(), 2, 0.2)
        ->setRepeat(2)
        ->setReverse()
        ->onUpdate(this, keepOnScreen)
        ->onComplete(this, &FinishScreen::showContent);
}

void FinishScreen::showContent() {
    content->setAlpha(1);
    content->setTouchable(true);
    // The lights lie between the background and the texts. They stop after some time, because players may
    // leave this screen open for long.
    const auto sceneryClock = make<SceneryClock>(this, 60);
    for (const auto& [light, degrees] : {std::pair{rays(760, 0xFFB83A), 40}, {rays(560, 0xFFE6A0), -40}}) {
        // Each light goes directly below the column, so the second one lies over the first. They
        // turn in opposite directions.
        content->addAt(light, content->indexOf(column.get()))->place(titleLayer->x(), titleLayer->y());
        const auto rotationTween = make<Tween>(light.get(), 8, ease::out);
        rotationTween->animate(&DisplayObject::rotation, &DisplayObject::setRotation, degrees);
        sceneryClock->add(rotationTween.get());
    }
    playOverTitle("victory", 20, false);
    // There is no row if the battle gave no rewards.
    if (rewardRow)
        rewardRow->playEntrance();
}

void FinishScreen::playOverTitle(std::string_view frames, double fps, bool isLooping) {
    const auto clip = titleLayer->add(centred(frameClip(frames, "battle", fps)));
    // The handler holds a plain pointer, because a Ref in the clip's own handler would keep the
    // clip alive.
    if (!isLooping)
        clip->on("complete", clip.get(), [clip = clip.get()] { clip->dispose(); });
    Clock::main().add(clip->motion());
}

void FinishScreen::onSaveReport() {
    btnSaveReport->setEnabled(false);
    bubble("SaveReport");
}

void FinishScreen::closeBattle() {
    // The flag is set before the event, because the button, the escape key and a timer can all get
    // here, and the screen may be disposed during the event.
    if (!std::exchange(isClosed, true))
        bubble("BattleFinish", status());
}

}  // namespace game::battle

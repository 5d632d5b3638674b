#include "game/modules/battle/finish/FinishScreen.h"

#include "engine/display/Additive.h"
#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/controls/SceneryClock.h"
#include "game/manager/Atlases.h"
#include "game/manager/GameConfig.h"
#include "game/manager/SoundManager.h"
#include "game/modules/battle/BattleModel.h"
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
    Ref<Image> made = centred(make<Additive<Image>>(texture("light/rays", "lights")));
    made->setWidth(size);
    made->setHeight(size);
    made->setTint(colour);
    return made;
}

}  // namespace

Ref<FinishScreen> FinishScreen::of(Ref<BattleResultData> result, const Value& reward) {
    const auto arena = reward.as<BattleArenaRewardData>();
    if (arena && arena->battleType != BattleArenaRewardData::PLAIN)
        return make<BattleArenaFinish>(std::move(result), reward);
    return make<BattleFinish>(std::move(result), reward);
}

std::string FinishScreen::getTimeString(int seconds) {
    return text("battle-time", seconds / 60, seconds % 60);
}

FinishScreen::FinishScreen(Ref<BattleResultData> result, Value reward)
    : reward(std::move(reward)), result(result ? std::move(result) : make<BattleResultData>()) {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
}

FinishScreen::~FinishScreen() = default;

void FinishScreen::initialize() {
    Atlases::keepFor(this, "lights");
    won = result->win_side == model<BattleModel>()->ownSide();
    board = add(make<Container>());
    column = board->add(make<Container>());
    addFigures();
    addRewards();
    addDetails();
    column->place(width() / 2 - 130, std::round((height() - bottom) / 2));
    addBackdrop();
    addTitle();
    SoundManager::playMusic(status(), 0, 0);
    BattleModel::infoData->status = status();
}

void FinishScreen::addFigures() {
    const auto figure = [this](const char* caption, const std::string& value, double x) {
        const auto words = column->add(label(24, 0xFFFF40, text(caption) + ":"), x, 0);
        words->validate();
        column->add(label("font24", value), x + words->width() + 10, 0);
        bottom = words->height();
    };
    figure("battle-round", std::to_string(result->df_round), 0);
    figure("battle-shijian", getTimeString(result->fight_time), 260);
}

void FinishScreen::addRewards() {
    const std::vector<Value> cells = rewardCells(reward);
    if (cells.empty())
        return;
    addRow(label(24, 0x00FF00, text("battle-jiangli")), 12);
    rewardRow = addRow(make<RewardRow>(cells), 8);
}

void FinishScreen::addNotice(const std::string& words) {
    const auto notice = label(24, 0xFF4A3A, words);
    notice->setWrap(true);
    notice->setWidth(COLUMN);
    addRow(notice, 10);
}

void FinishScreen::addButtons() {
    reportButton = button("blue48", text("battle-baocunzhanbao"));
    reportButton->setSize(140, 50);
    addRow(reportButton, 20)->onTap(this, &FinishScreen::onSaveReport);
    exitButton = column->add(button("blue48", text("battle-queding")), 200, reportButton->y(), 140, 50);
    exitButton->setName("exit");
    exitButton->onTap(this, &FinishScreen::closeBattle);
    on("escape", this, [this] {
        if (board->isTouchable())
            closeBattle();
    });
}

void FinishScreen::addBackdrop() {
    const auto band = board->addAt(picture("background", "battle", {170, 10, 20, 36}), 0);
    band->place(0, column->y() - 30, width(), bottom + 60);
    board->addAt(make<Quad>(width(), height(), 0x08040C, 0.45), 0);
}

// After a victory, the title first grows and shrinks alone. Then everything else appears.
void FinishScreen::addTitle() {
    crest = add(make<Container>(), width() / 2 - 300, column->y() + std::min(bottom / 2, 110.0));
    crest->setTouchable(false);
    const auto title = crest->add(centred(picture(status() + "-title", "battle")));
    if (!won)
        return playOverTitle("defeat", 8, true);
    board->setAlpha(0);
    board->setTouchable(false);
    const auto keepOnScreen = [this, title] { title->setX(std::max(0.0, title->width() / 2 - crest->x())); };
    scaleTo(title.get(), 2, 0.2)
        ->setRepeat(2)
        ->setReverse()
        ->onUpdate(this, keepOnScreen)
        ->onComplete(this, &FinishScreen::land);
}

void FinishScreen::land() {
    board->setAlpha(1);
    board->setTouchable(true);
    // The lights lie above the background and below all texts. They stop after some time, because players may
    // leave this screen open for long.
    const auto scenery = make<SceneryClock>(this, 60);
    for (const auto& [light, degrees] : {std::pair{rays(760, 0xFFB83A), 40}, {rays(560, 0xFFE6A0), -40}}) {
        board->addAt(light, board->indexOf(column.get()))->place(crest->x(), crest->y());
        const auto turning = make<Tween>(light.get(), 8, ease::out);
        turning->animate(&DisplayObject::rotation, &DisplayObject::setRotation, degrees);
        scenery->add(turning.get());
    }
    playOverTitle("victory", 20, false);
    if (rewardRow)
        rewardRow->shine();
}

void FinishScreen::playOverTitle(std::string_view frames, double fps, bool isLooping) {
    const auto clip = crest->add(centred(frameClip(frames, "battle", fps)));
    if (!isLooping)
        clip->on("complete", clip.get(), [clip = clip.get()] { clip->dispose(); });
    Clock::main().add(clip->motion());
}

void FinishScreen::onSaveReport() {
    reportButton->setEnabled(false);
    bubble("SaveReport");
}

void FinishScreen::closeBattle() {
    if (!std::exchange(closed, true))
        bubble("BattleFinish", status());
}

}  // namespace game::battle

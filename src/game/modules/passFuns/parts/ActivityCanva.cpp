/*
 * Draws the ring of squares and plays a throw from the rolling die to the end of the walk.
 * throwProcCallback() stores the result and starts the die, onRolled() shows the face and starts
 * the walk, and walkToNextStop() repeats until onArrived() raises the closing event. The result
 * stays in `throwResult` during that time. Squares count from 0 here but from 1 in the server's
 * data, so positions are converted on entry. Outside a throw, setView() places the figure and
 * decides whether the player may throw.
 */
#include "game/modules/passFuns/parts/ActivityCanva.h"

#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/EffectManager.h"
#include "game/manager/GameConfig.h"
#include "game/modules/passFuns/BoardRewards.h"
#include "game/records/common/UserData.h"
#include "game/records/passFuns/PassFunsTaskVO.h"

namespace game::passFuns {

namespace {

constexpr int SQUARES = PassFunsInfoVO::SQUARES, SQUARES_PER_SIDE = 5, DAILY_THROWS = 15;
constexpr double SQUARE_DISTANCE = 83, BOARD_MARGIN = 10, WALK_SPEED = 200;
constexpr Point MIDDLE{258, 258}, FIGURE_OFFSET{-62, -74}, SHADOW_OFFSET{42, 64};

const char* const SQUARE_PICTURES[] = {"hong", "lv", "lan", "zi", "cheng"};
const char* const ICON_PICTURES[] = {"begin", "lingpai", "twojian", "question", "dice"};

Ref<Texture> boardTexture(const std::string& name) {
    return texture("chuangGuan/" + name, "modulesUI5");
}

/// Returns the upper left corner of a square. The squares are counted clockwise, and 0 is the start.
Point cornerOf(int square) {
    // The quotient selects the side and the remainder the place on it. Square 7 is on side 1 at
    // step 2, so its corner is {10 + 5 * 83, 10 + 2 * 83} = {425, 176}. Square 12 is on side 2,
    // where x decreases: {425 - 166, 425} = {259, 425}.
    const int side = square / SQUARES_PER_SIDE % 4, step = square % SQUARES_PER_SIDE;
    constexpr double FAR_SIDE = BOARD_MARGIN + SQUARES_PER_SIDE * SQUARE_DISTANCE;
    const double forward = BOARD_MARGIN + step * SQUARE_DISTANCE,
                 backward = FAR_SIDE - step * SQUARE_DISTANCE;
    return side == 0   ? Point{forward, BOARD_MARGIN}
           : side == 1 ? Point{FAR_SIDE, forward}
           : side == 2 ? Point{backward, FAR_SIDE}
                       : Point{BOARD_MARGIN, backward};
}

bool isOnBottom(int square) {
    // Both corners belong to the bottom, so this is true for the squares 10 to 15.
    return square >= 2 * SQUARES_PER_SIDE && square <= 3 * SQUARES_PER_SIDE;
}

// For square 12, whose corner is at x 259, the plain figure gets x 259 - 62 = 197 and the mirrored
// one 259 + 83 + 62 = 404.
Point figurePosition(int square, bool isMirrored) {
    const Point corner = cornerOf(square);
    // The picture of a mirrored figure extends to the left of its x. So x is mirrored too, at the middle of
    // the square.
    const double x = isMirrored ? SQUARE_DISTANCE - FIGURE_OFFSET.x : FIGURE_OFFSET.x;
    return {corner.x + x, corner.y + FIGURE_OFFSET.y};
}

// The name is made of career, sex and motion: career 2 and sex 1 give "2-1/stand".
std::vector<Ref<Texture>> framesOf(const char* motion) {
    const UserData& player = *DataManager::userData;
    return textures(std::to_string(player.career_id) + "-" + std::to_string(player.sex) + motion, "hero");
}

template <std::size_t Count>
const char* nameOf(const char* const (&names)[Count], int value, const char* fallback) {
    // The server's values start at 1. With five names, 5 selects the last one, while 0 and 6 give
    // the fallback.
    return value >= 1 && value <= static_cast<int>(Count) ? names[value - 1] : fallback;
}

}  // namespace

void ActivityCanva::initialize() {
    setSize(518, 518);
    add(picture("chuangGuan/white", "passFuns"));
    add(panel(Panel::PANEL_TWELVE), 93, 93, 330, 330);
    add(picture("chuangGuan/bowl", "passFuns"), 98, 98);
    addSquares();
    dieFace = add(make<Image>());
    btnDiceStart_ = add(pictureButton("chuangGuan/newdice", {}, {}, "modulesUI5"), 180, 180);
    btnDiceStart_->setName("btnDiceStart");
    btnDiceStart_->onTap(this, [this] { dispatch("throwProc"); });
    // The button stays hidden until setView() knows whether a throw is allowed.
    btnDiceStart_->setVisible(false);
    underWayLabel = add(label({.size = 40, .colour = 0x6A2014, .bold = true}, text("passFuns_jinxingzhong")));
    centreOn(underWayLabel, MIDDLE)->setVisible(false);
    shadow = add(picture("chuangGuan/shadow", "passFuns"));
    figure = add(make<FrameClip>());
    for (const auto& part : {Ref<DisplayObject>(shadow), Ref<DisplayObject>(figure)})
        part->setTouchable(false);
    standClock = make<SceneryClock>(this, 8);
    standOn(0, false);
}

void ActivityCanva::addSquares() {
    for (int square = 0; square < SQUARES; ++square) {
        const Point corner = cornerOf(square);
        // These textures are placeholders, which setView() replaces with those of the loaded
        // board.
        squareImages.push_back(add(make<Image>(boardTexture("hong")), corner.x, corner.y));
        squareIcons.push_back(add(make<Image>(boardTexture("lingpai"))));
        centreOn(squareIcons.back(), {corner.x + 42, corner.y + 38});
    }
}

void ActivityCanva::setView(Ref<PassFunsInfoVO> board) {
    for (int square = 0; square < SQUARES; ++square) {
        const auto index = static_cast<std::size_t>(square);
        const std::string key = std::to_string(square + 1);
        squareImages[index]->setTexture(
            boardTexture(nameOf(SQUARE_PICTURES, board->pos_quality[key].toInt(), "hong")));
        squareIcons[index]->setTexture(
            boardTexture(nameOf(ICON_PICTURES, board->pos_icon_type[key].toInt(), "dice")));
        // The icon is centred again because the new picture may have another size.
        centreOn(squareIcons[index], {squareImages[index]->x() + 42, squareImages[index]->y() + 38});
    }
    // The server's 1 becomes square 0. A value outside the board is moved to the nearest end, so 0
    // also gives the start.
    currentPos = std::clamp(board->cur_pos, 1, SQUARES) - 1;
    standOn(currentPos, isOnBottom(currentPos));
    dieFace->setVisible(false);
    // The two states use constants of different classes: `award_get_flag` those of the task,
    // `task_fnsh_st` those of the board. They must not be mixed up.
    const bool isRewardTaken = board->award_get_flag == PassFunsTaskVO::UNDER_WAY ||
                               board->award_get_flag == PassFunsTaskVO::NO_TASK;
    // The player may throw if there is no task, or if the task is no longer under way and its
    // reward is not waiting. Otherwise the label takes the place of the button.
    const bool mayThrow = board->task_fnsh_st == PassFunsInfoVO::NO_TASK ||
                          (board->task_fnsh_st != PassFunsInfoVO::UNDER_WAY && isRewardTaken);
    btnDiceStart_->setVisible(mayThrow);
    underWayLabel->setVisible(!mayThrow);
}

void ActivityCanva::standOn(int square, bool isMirrored) {
    figure->setFrames(framesOf("/stand"));
    // The figure's motion belongs to one clock at a time: `standClock` while it stands, the main
    // clock while it walks. On both, its frames would advance twice.
    Clock::main().remove(figure->motion());
    standClock->add(figure->motion());
    figure->setScaleX(isMirrored ? -1 : 1);
    const Point position = figurePosition(square, isMirrored), corner = cornerOf(square);
    figure->place(position.x, position.y);
    centreOn(shadow, {corner.x + SHADOW_OFFSET.x, corner.y + SHADOW_OFFSET.y});
    shadow->setVisible(true);
}

void ActivityCanva::throwProcCallback(Ref<PassFunsThrowInfoVO> result, bool isOpenTaskView) {
    // Without a valid number there is no face to show and no way to walk, so the view is only
    // asked to load the board again.
    if (result->rand_num < 1 || result->rand_num > 6)
        return dispatch("updataView");
    throwResult = std::move(result);
    showsTask = isOpenTaskView;
    // The start is computed backwards from the server's target, so the walk ends there whatever
    // the board showed before. For `cur_pos` 8 and a 3, it is 8 - 3 - 1 = 4, and the figure walks
    // to square 7. Adding SQUARES keeps the result from being negative when the walk passes the
    // start.
    currentPos =
        (std::clamp(throwResult->cur_pos, 1, SQUARES) - throwResult->rand_num - 1 + SQUARES) % SQUARES;
    standOn(currentPos, isOnBottom(currentPos));
    // Hiding the button also prevents another throw from here while this one is played.
    setAllVisible(false, btnDiceStart_, dieFace, underWayLabel);
    rollClip = add(frameClip("chuangGuan/shaizi", "passFuns", 12));
    rollClip->setLooping(false);
    centreOn(rollClip, MIDDLE);
    rollClip->on("complete", this, &ActivityCanva::onRolled);
    Clock::main().add(rollClip->motion());
}

void ActivityCanva::onRolled() {
    Clock::main().remove(rollClip->motion());
    rollClip->removeFromParent();
    dieFace->setTexture(boardTexture(std::to_string(throwResult->rand_num)));
    // The pivot depends on the size of the new texture, so it is set after the texture. The face
    // then shrinks around its centre.
    dieFace->setPivot(dieFace->width() / 2, dieFace->height() / 2);
    dieFace->place(MIDDLE.x, MIDDLE.y);
    dieFace->setScale(1.15);
    dieFace->setVisible(true);
    scaleTo(dieFace.get(), 1, 0.12, ease::outBack);
    setcurrentPos(throwResult->rand_num);
}

// With one throw, the figure walks around one corner at most.
void ActivityCanva::setcurrentPos(int steps) {
    // The figure walks in straight lines, so a corner on the way becomes a stop. From square 3
    // with 4 steps, the target 7 lies behind the corner 5, and the stops are 5 and 7. With 2
    // steps, the corner is itself the target and the only stop.
    const int target = currentPos + steps, corner = (currentPos / SQUARES_PER_SIDE + 1) * SQUARES_PER_SIDE;
    // True only if the whole walk stays on the bottom side: from 12, 3 steps to 15 do, but 4 steps
    // turn the corner.
    isAlongBottom =
        isOnBottom(currentPos) && currentPos < 3 * SQUARES_PER_SIDE && target <= 3 * SQUARES_PER_SIDE;
    stops = target > corner ? std::vector{corner, target} : std::vector{target};
    figure->setFrames(framesOf("/move"));
    standClock->remove(figure->motion());
    Clock::main().add(figure->motion());
    shadow->setVisible(false);
    walkToNextStop();
}

void ActivityCanva::walkToNextStop() {
    if (stops.empty())
        return onArrived();
    const int next = stops.front();
    stops.erase(stops.begin());
    // On the bottom side the figure walks from right to left, so it is mirrored there.
    const bool isMirrored = currentPos / SQUARES_PER_SIDE == 2;
    const Point from = figurePosition(currentPos, isMirrored),
                to = figurePosition(next % SQUARES, isMirrored);
    figure->setScaleX(isMirrored ? -1 : 1);
    // The figure is placed again for each part of the walk, because turning at a corner can change
    // the offset of its x.
    figure->place(from.x, from.y);
    // Behind the start, `next` still counts the squares of the last round.
    const int squares = (next - currentPos) % SQUARES;
    // The duration grows with the distance: 3 squares take 3 * 83 / 200 = 1.245 seconds.
    moveTo(figure.get(), to.x, to.y, squares * SQUARE_DISTANCE / WALK_SPEED, ease::inOut)
        ->onComplete(this, [this, next] {
            // The next part of the walk starts from this stop, so the position must be updated
            // before the call.
            currentPos = next % SQUARES;
            walkToNextStop();
        });
}

void ActivityCanva::onArrived() {
    // The member is emptied before the event below reaches the view, while the local reference
    // keeps the result until the end.
    const Ref<PassFunsThrowInfoVO> result = std::exchange(throwResult, nullptr);
    standOn(currentPos, isAlongBottom);
    // The count is reset as it is read, so the message appears once for a throw.
    if (const int extraThrows = std::exchange(addTimes, 0); extraThrows > 0)
        CustomAlert::show(text("passFuns_msg") + std::to_string(extraThrows));
    if (!isAlongBottom && result->cur_pos == 1 && result->throw_time != DAILY_THROWS) {
        // Back at the start, the effect is shown, and the closing event asks for a new board
        // without opening the task panel.
        showsTask = false;
        EffectManager::showEffect("evolution-", (GameConfig::gameWidth - 640) / 2 + 105,
                                  (GameConfig::gameHeight - 480) / 2 + 25, 10, "effect3");
    }
    if (!isAlongBottom)
        showBoardRewards(result->award_list, text("passFuns_start"));
    // This event comes last, because the view answers it by showing a waiting board, which sets
    // the figure and the button anew.
    dispatch(showsTask ? "popupActivityCanva" : "updataView");
}

}  // namespace game::passFuns

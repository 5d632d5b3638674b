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

namespace game::passFuns {

namespace {

constexpr int SQUARES = PassFunsInfoVO::SQUARES, SIDE = 5, DAILY_THROWS = 15;
constexpr double PITCH = 83, EDGE = 10, SPEED = 200;
constexpr Point MIDDLE{258, 258}, FIGURE{-62, -54}, SHADOW{42, 64};
constexpr double FIGURE_WIDTH = 200;

const char* const GROUNDS[] = {"hong", "lv", "lan", "zi", "cheng"};
const char* const ICONS[] = {"begin", "lingpai", "twojian", "question", "dice"};

Ref<Texture> boardTexture(const std::string& name) {
    return texture("chuangGuan/" + name, "modulesUI5");
}

/// Returns the upper left corner of a square. The squares are counted clockwise, and 0 is the start.
Point cornerOf(int square) {
    const int side = square / SIDE % 4, step = square % SIDE;
    constexpr double FAR = EDGE + SIDE * PITCH;
    const double on = EDGE + step * PITCH, back = FAR - step * PITCH;
    return side == 0   ? Point{on, EDGE}
           : side == 1 ? Point{FAR, on}
           : side == 2 ? Point{back, FAR}
                       : Point{EDGE, back};
}

bool isOnBottom(int square) {
    return square >= 2 * SIDE && square <= 3 * SIDE;
}

Point figureAt(int square, bool isMirrored) {
    const Point corner = cornerOf(square);
    // The picture of a mirrored figure extends to the left of its x. So x is mirrored too, at the middle of
    // the square.
    const double x = isMirrored ? PITCH - FIGURE.x : FIGURE.x;
    return {corner.x + x, corner.y + FIGURE.y};
}

std::vector<Ref<Texture>> framesOf(const char* motion) {
    const UserData& player = *DataManager::userData;
    return textures(std::to_string(player.career_id) + "-" + std::to_string(player.sex) + motion, "hero");
}

template <std::size_t Count>
const char* nameOf(const char* const (&names)[Count], int value, const char* otherwise) {
    return value >= 1 && value <= static_cast<int>(Count) ? names[value - 1] : otherwise;
}

}  // namespace

void ActivityCanva::initialize() {
    setSize(518, 518);
    add(picture("chuangGuan/white", "passFuns"));
    add(panel(Panel::PANEL_TWELVE), 93, 93, 330, 330);
    add(picture("chuangGuan/bowl", "passFuns"), 98, 98);
    addSquares();
    face = add(make<Image>());
    start = add(pictureButton("chuangGuan/newdice", {}, {}, "modulesUI5"), 180, 180);
    start->setName("btnDiceStart");
    start->onTap(this, [this] { dispatch("throwProc"); });
    start->setVisible(false);
    underWay = add(label({.size = 40, .colour = 0x000000, .bold = true}, text("passFuns_jinxingzhong")));
    centreOn(underWay, MIDDLE)->setVisible(false);
    shadow = add(picture("chuangGuan/shadow", "passFuns"));
    figure = add(make<FrameClip>());
    for (const auto& part : {Ref<DisplayObject>(shadow), Ref<DisplayObject>(figure)})
        part->setTouchable(false);
    breath = make<SceneryClock>(this, 8);
    stand(0, false);
}

void ActivityCanva::addSquares() {
    for (int square = 0; square < SQUARES; ++square) {
        const Point corner = cornerOf(square);
        grounds.push_back(add(make<Image>(boardTexture("hong")), corner.x, corner.y));
        icons.push_back(add(make<Image>(boardTexture("lingpai"))));
        centreOn(icons.back(), {corner.x + 42, corner.y + 38});
    }
}

void ActivityCanva::setView(Ref<PassFunsInfoVO> board) {
    for (int square = 0; square < SQUARES; ++square) {
        const auto place = static_cast<std::size_t>(square);
        const std::string key = std::to_string(square + 1);
        grounds[place]->setTexture(boardTexture(nameOf(GROUNDS, board->pos_quality[key].toInt(), "hong")));
        icons[place]->setTexture(boardTexture(nameOf(ICONS, board->pos_icon_type[key].toInt(), "dice")));
        centreOn(icons[place], {grounds[place]->x() + 42, grounds[place]->y() + 38});
    }
    currentPos = std::clamp(board->cur_pos, 1, SQUARES) - 1;
    stand(currentPos, isOnBottom(currentPos));
    face->setVisible(false);
    const bool isTaken = board->award_get_flag == 2 || board->award_get_flag == 3;
    const bool mayThrow = board->task_fnsh_st == PassFunsInfoVO::NO_TASK ||
                          (board->task_fnsh_st != PassFunsInfoVO::UNDER_WAY && isTaken);
    start->setVisible(mayThrow);
    underWay->setVisible(!mayThrow);
}

void ActivityCanva::stand(int square, bool isMirrored) {
    figure->setFrames(framesOf("/stand"));
    Clock::main().remove(figure->motion());
    breath->add(figure->motion());
    figure->setScaleX(isMirrored ? -1 : 1);
    const Point place = figureAt(square, isMirrored), corner = cornerOf(square);
    figure->place(place.x, place.y);
    centreOn(shadow, {corner.x + SHADOW.x, corner.y + SHADOW.y});
    shadow->setVisible(true);
}

void ActivityCanva::throwProcCallback(Ref<PassFunsThrowInfoVO> result, bool isOpenTaskView) {
    if (result->rand_num < 1 || result->rand_num > 6)
        return dispatch("updataView");
    thrown = std::move(result);
    showsTask = isOpenTaskView;
    currentPos = (std::clamp(thrown->cur_pos, 1, SQUARES) - thrown->rand_num - 1 + SQUARES) % SQUARES;
    stand(currentPos, isOnBottom(currentPos));
    setAllVisible(false, start, face, underWay);
    roll = add(frameClip("chuangGuan/shaizi", "passFuns", 12));
    roll->setLooping(false);
    centreOn(roll, MIDDLE);
    roll->on("complete", this, &ActivityCanva::onRolled);
    Clock::main().add(roll->motion());
}

void ActivityCanva::onRolled() {
    Clock::main().remove(roll->motion());
    roll->removeFromParent();
    face->setTexture(boardTexture(std::to_string(thrown->rand_num)));
    face->setPivot(face->width() / 2, face->height() / 2);
    face->place(MIDDLE.x, MIDDLE.y);
    face->setScale(1.15);
    face->setVisible(true);
    scaleTo(face.get(), 1, 0.12, ease::outBack);
    setcurrentPos(thrown->rand_num);
}

// With one throw, the figure walks around one corner at most.
void ActivityCanva::setcurrentPos(int steps) {
    const int target = currentPos + steps, corner = (currentPos / SIDE + 1) * SIDE;
    isAlongBottom = isOnBottom(currentPos) && currentPos < 3 * SIDE && target <= 3 * SIDE;
    stops = target > corner ? std::vector{corner, target} : std::vector{target};
    figure->setFrames(framesOf("/move"));
    breath->remove(figure->motion());
    Clock::main().add(figure->motion());
    shadow->setVisible(false);
    walk();
}

void ActivityCanva::walk() {
    if (stops.empty())
        return arrive();
    const int next = stops.front();
    stops.erase(stops.begin());
    const bool isMirrored = currentPos / SIDE == 2;
    const Point from = figureAt(currentPos, isMirrored), to = figureAt(next % SQUARES, isMirrored);
    figure->setScaleX(isMirrored ? -1 : 1);
    figure->place(from.x, from.y);
    moveTo(figure.get(), to.x, to.y, (next - currentPos) * PITCH / SPEED, ease::inOut)
        ->onComplete(this, [this, next] {
            currentPos = next % SQUARES;
            walk();
        });
}

void ActivityCanva::arrive() {
    const Ref<PassFunsThrowInfoVO> result = std::exchange(thrown, nullptr);
    stand(currentPos, isAlongBottom);
    if (const int gained = std::exchange(addTimes, 0); gained > 0)
        CustomAlert::show(text("passFuns_msg") + std::to_string(gained));
    if (!isAlongBottom && result->cur_pos == 1 && result->throw_time != DAILY_THROWS) {
        showsTask = false;
        EffectManager::showEffect("evolution-", (GameConfig::gameWidth - 640) / 2 + 105,
                                  (GameConfig::gameHeight - 480) / 2 + 25, 10, "effect3");
    }
    if (!isAlongBottom)
        showBoardRewards(result->award_list, text("passFuns_start"));
    dispatch(showsTask ? "popupActivityCanva" : "updataView");
}

}  // namespace game::passFuns

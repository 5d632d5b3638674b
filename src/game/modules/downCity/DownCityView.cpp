/*
 * Draws the dig floor and turns taps into events for the controller. initialize() builds the
 * controls once. After that, setData() refreshes them from the floor reply and the model, and
 * createStones() lays the large stones over the cells. A dig has two stages: dig() stores the cell
 * in nowID and plays the hoe clip, and the end of the clip sends the event. stopPlayEffect2()
 * hides the hoe when the reply has come. Cell ids start at 0 here, while the model's hintPos
 * starts at 1.
 */
#include "game/modules/downCity/DownCityView.h"

#include <cmath>

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/controls/items/Rewards.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/RulesPopup.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/downCity/parts/DownCityAllAwardWin.h"
#include "game/modules/downCity/parts/DownCityItemRender.h"
#include "game/modules/downCity/parts/DownCityPopups.h"
#include "game/modules/downCity/parts/DownCityRankWin.h"
#include "game/modules/downCity/parts/Treasures.h"
#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"

namespace game::downCity {

namespace {

constexpr Point CELLS_POSITION{180, 180};
// CELL_DISTANCE is measured from the left edge of one cell to the left edge of the next. The list,
// the stones and the hoes all rely on it to stay on the same grid.
constexpr double CELL_GAP = 7, CELL_DISTANCE = DownCityItemRender::SIZE + CELL_GAP;

/// A direction of the compass needle. The needle turns to the first direction in the list whose `name` or
/// `otherName` is in the server's hint.
struct Direction {
    const char* name;
    const char* otherName;
    double degrees;
};
// Where the two words of a direction can change places, both orders are listed. The degrees run
// clockwise from north, so east is 90.
constexpr Direction DIRECTIONS[] = {{"正东", "东正", 90},  {"东南", "东南", 135}, {"正南", "南正", 180},
                                    {"西南", "西南", 225}, {"正西", "西正", 270}, {"西北", "西北", 315},
                                    {"正北", "北正", 0},   {"东北", "东北", 45}};
constexpr const char* NOTHING_LEFT_WORDS = "没有";

bool hasWords(const std::string& text, const char* words) {
    return text.find(words) != std::string::npos;
}

// Returns the upper left corner of a cell, whose id counts from 0. Cell 0 is at 180, 180, and the
// cell with the id COLUMNS is the first one of the second row.
Point cellPosition(int cell) {
    return {CELLS_POSITION.x + CELL_DISTANCE * (cell % DownCityModel::COLUMNS),
            CELLS_POSITION.y + CELL_DISTANCE * (cell / DownCityModel::COLUMNS)};
}

// Shows the number with one picture for each digit. `digits` is the first part of the pictures' names.
void showNumber(const Ref<AddImageLabel>& label, const char* digits, int number, Point middle) {
    // For example, 12 with "city_" becomes "#!city_1##!city_2#". The label is centred after the
    // text is set, since its width depends on the number of digits.
    std::string pictures;
    for (const char digit : std::to_string(number))
        pictures += std::string("#!") + digits + digit + "#";
    label->setText(pictures);
    centreOn(label, middle);
}

// The values of the field "at" in a reward. Counting goes on from 1, so CARD is 2 and ITEM is 3.
enum RewardType { CURRENCY = 1, CARD, ITEM };

// Only the name of a currency includes the amount: 50 of the code "S" gives the text
// downCity_yinbi followed by "X50". Any code other than "S" and "G" gets the name
// downCity_huizhang. An unknown type gives an empty name.
std::string nameOf(const Value& reward) {
    switch (reward["at"].toInt()) {
        case CURRENCY: {
            const std::string code = reward["ct"].text();
            const char* name = code == "S"   ? "downCity_yinbi"
                               : code == "G" ? "downCity_yuanbao"
                                             : "downCity_huizhang";
            return text(name) + "X" + reward["num"].toText();
        }
        case CARD:
            return DataManager::getCardByID(reward["id"].toInt())->name;
        case ITEM:
            return DataManager::getItemByID(reward["id"].toInt())->item_name;
        default:
            return "";
    }
}

// Translates the number in "at" into the kind that rewardPicture() takes. Cards and items have
// fixed words, and everything else passes on its own code from "ct".
Ref<Texture> pictureOf(const Value& reward) {
    const int type = reward["at"].toInt();
    return rewardPicture(type == CARD   ? "card"
                         : type == ITEM ? "item"
                                        : reward["ct"].text(),
                         reward["id"].toInt());
}

}  // namespace

DownCityView::DownCityView() = default;
DownCityView::~DownCityView() = default;

// Building --------------------------------------------------------------------------------------------------

void DownCityView::initialize() {
    Atlases::loadForWindow(this, TREASURE_ATLAS);
    // Added before Window::initialize(), so that whatever is added from then on lies above the
    // background.
    add(picture("undertomb/background", TREASURE_ATLAS), 11, 9);
    Window::initialize();
    addFoundTreasures();
    addHeader();
    addLeftSide();
    addCells();
    rankPopup = make<DownCityRankWin>();
    // Needs nextGlow, hintMarker and digClip, so it must run after addLeftSide() and addCells().
    startAnimations();
    // If the player closes the window while the animation of a dig runs, the cell stays closed. The animation
    // must not go on when he returns.
    on("addedToStage", this, &DownCityView::stopPlayEffect2);
}

void DownCityView::addFoundTreasures() {
    add(panel(Panel::PANEL_EIGHTTEEN), 25, 31, 176, 120);
    add(label({.size = 19, .colour = Ink::ACCENT, .bold = true}, text("downCity_bencengbaowu")), 34, 40);
    // setData() later changes the textures of the box and of both marks, so they are kept in
    // members. The picture of the key stays the same.
    box = centreOn(add(picture("undertomb/box-closed", TREASURE_ATLAS)), {90, 62});
    centreOn(add(picture("undertomb/key", TREASURE_ATLAS)), {90, 120});
    boxMark = centreOn(add(picture("undertomb/fail-get", "modulesUI5")), {158, 64});
    keyMark = centreOn(add(picture("undertomb/fail-get", "modulesUI5")), {158, 120});
    // The rewards are read from the model at the time of the tap, so the pop-up matches the
    // current floor.
    add(button("blue48", text("downCity_bencengjiangli")), 208, 37, 100, 48)->onTap(this, [this] {
        DownCityAllAwardWin::show(model()->arrAward, model()->arrAwardNext);
    });
    add(button("blue48", text("downCity_guize")), 208, 97, 100, 48)->onTap(this, [] {
        RulesPopup::show(text("downCity_guize"), numberedTexts("downCity_desc", 7));
    });
}

void DownCityView::addHeader() {
    centreOn(add(picture("undertomb/floor", TREASURE_ATLAS)), {505, 70});
    // Empty until the first floor arrives. Then showNumber() sets both its text and its place.
    floorLabel = add(iconText({}));
    add(parchment(), 357, 110, 296, 44);
    hintLabel =
        add(label({.size = 22, .colour = 0x4A2C14, .bold = true, .align = Align::Centre}), 367, 118, 276);
    // The buttons are placed by their left edge, 40 to the left of the given centre. `onTap` can
    // be a method of this class or a lambda.
    const auto addRoundButton = [this](const char* name, double centreX, auto onTap) {
        const auto newButton =
            add(pictureButton(std::string("undertomb/") + name, {}, {}, TREASURE_ATLAS), centreX - 40, 72);
        newButton->onTap(this, onTap)->setName(name);
    };
    addRoundButton("hint", 742, &DownCityView::confirmHintPurchase);
    addRoundButton("hero", 820, [this] {
        dispatch(ControlsEvent::CLOSE);
        openFeature("role");
    });
    addRoundButton("rank", 898, [this] { dispatch("openRank"); });
}

void DownCityView::addLeftSide() {
    // Added before btnNext at the same centre, so the glow lies behind the button.
    nextGlow = centreOn(add(frameClip("undertomb/next-glow_", TREASURE_ATLAS, 5)), {88, 246});
    nextGlow->setTouchable(false);
    btnNext = centreOn(add(pictureButton("undertomb/next-open", {}, "undertomb/next-shut", TREASURE_ATLAS)),
                       {88, 246});
    btnNext->onTap(this, [this] { dispatch("onClickNext"); })->setName("next");
    // Stays disabled until setData() finds that the player has both the box and the key.
    btnNext->setEnabled(false);
    nextGlow->setVisible(false);

    add(panel(Panel::PANEL_EIGHTTEEN), 25, 333, 126, 74);
    centreOn(add(picture("undertomb/digs", TREASURE_ATLAS)), {88, 355});
    digsLabel = add(iconText({}));
    add(button("yellow48", text("downCity_buchongcishu")), 26, 418, 124, 47)->onTap(this, [this] {
        // Without a floor, the tap only requests one, because buyTimes would not be known yet.
        if (hasFloorOrRequestsIt())
            DownCityBuyWin::show(model()->buyTimes, this, [this] { dispatch("buyTimes"); });
    });
    centreOn(add(picture("undertomb/plate", TREASURE_ATLAS)), {88, 546});
    compassNeedle = add(picture("undertomb/needle", TREASURE_ATLAS), 88, 546);
    // With the pivot in its middle, the needle turns on the spot, and the position 88, 546 is the
    // centre of the plate.
    compassNeedle->setPivot(compassNeedle->width() / 2, compassNeedle->height() / 2);
    compassNeedle->setVisible(false);
}

void DownCityView::addCells() {
    const auto makeCell = [this] {
        const auto newCell = make<DownCityItemRender>();
        newCell->on("onClickBox", this, &DownCityView::dig);
        return newCell;
    };
    // There is no gap after the last column or row, so one gap is subtracted from the width and
    // from the height.
    cellList = add(make<List>(makeCell, TiledRows{.gap = {CELL_GAP, CELL_GAP}}), CELLS_POSITION.x,
                   CELLS_POSITION.y, DownCityModel::COLUMNS * CELL_DISTANCE - CELL_GAP,
                   DownCityModel::ROWS * CELL_DISTANCE - CELL_GAP);
    cellList->setScrolling(Scrolling::Off);
    cellList->setDataProvider(make<ListCollection>());
    // Later children lie above earlier ones: the stones cover the cells, and the hoes cover the
    // stones. The layer ignores touches, so that taps reach the cells below it.
    stoneLayer = add(make<Container>());
    stoneLayer->setTouchable(false);
    hintMarker = addHoe(3);
    digClip = addHoe(6);
    // Looping is off because each "complete" sends a dig.
    digClip->setLooping(false);
    digClip->on("complete", this, [this] { dispatch("onClickBox", {{"nowID", nowID}}); });
}

// Both hoes lie above the cells, so they must ignore touches. They stay hidden until they have a
// cell to mark.
Ref<FrameClip> DownCityView::addHoe(double fps) {
    const auto hoe = add(frameClip("undertomb/hoe_", TREASURE_ATLAS, fps));
    hoe->setTouchable(false);
    hoe->setVisible(false);
    return hoe;
}

void DownCityView::startAnimations() {
    sceneryClock = make<SceneryClock>(this, 12);
    for (const auto& clip : {nextGlow, hintMarker, digClip})
        sceneryClock->add(clip->motion());
    for (const double x : {329, 681}) {
        const auto torch = centreOn(add(frameClip("undertomb/torch_", TREASURE_ATLAS, 4)), {x, 80});
        torch->setTouchable(false);
        sceneryClock->add(torch->motion());
    }
}

// The floor -------------------------------------------------------------------------------------------------

void DownCityView::setData(const Value& floor) {
    cellList->dataProvider()->replaceAll(model()->flagArr);
    const std::string hintText = floor["explan"].text();
    hintLabel->setText(hintText.empty() ? text("downCity_dianjigezi") : hintText);
    const bool hasBox = floor["box_flag"].toInt() == 1, hasKey = floor["key_flag"].toInt() == 1;
    box->setTexture(texture(hasBox ? "undertomb/box-open" : "undertomb/box-closed", TREASURE_ATLAS));
    for (const auto& [mark, isFound] : {std::pair(boxMark, hasBox), std::pair(keyMark, hasKey)})
        mark->setTexture(texture(isFound ? "undertomb/has-get" : "undertomb/fail-get", "modulesUI5"));
    showNumber(floorLabel, "city_", model()->nowFloor, {505, 70});
    showNumber(digsLabel, "cityLast_", model()->digTimes, {88, 386});
    updateHintMarker();
    // Gets the server's own words and not the default text of the label. An empty hint therefore
    // hides the needle and sets noneAward to false.
    turnCompass(hintText);
    btnNext->setEnabled(hasBox && hasKey);
    nextGlow->setVisible(hasBox && hasKey);
}

void DownCityView::updateHintMarker() {
    const int hintPosition = model()->hintPos;
    hintMarker->setVisible(hintPosition != 0);
    // Position 1 belongs to cell 0, hence the subtraction.
    if (hintPosition != 0)
        hintMarker->place(cellPosition(hintPosition - 1).x, cellPosition(hintPosition - 1).y);
}

void DownCityView::turnCompass(const std::string& hintText) {
    const auto found = std::ranges::find_if(DIRECTIONS, [&](const Direction& direction) {
        return hasWords(hintText, direction.name) || hasWords(hintText, direction.otherName);
    });
    const bool hasDirection = found != std::end(DIRECTIONS);
    // This flag blocks digs and the purchase of hints. A direction takes precedence: if the hint
    // names one, the flag is false even if the words also occur.
    model()->noneAward = !hasDirection && hasWords(hintText, NOTHING_LEFT_WORDS);
    if (hasDirection) {
        // Turn the needle to the left or to the right, whichever way is shorter.
        const double angle = std::remainder(found->degrees - compassNeedle->rotation(), 360);
        // From 315 to 45 degrees, the difference of -270 becomes 90, so the needle goes on to 405
        // and does not swing all the way back. A hidden needle takes its direction at once, with a
        // duration of 0.
        rotateTo(compassNeedle.get(), compassNeedle->rotation() + angle,
                 compassNeedle->isVisible() ? 0.35 : 0, ease::outBack);
    }
    // Must follow the rotation, which asks whether the needle was visible before this hint.
    compassNeedle->setVisible(hasDirection);
}

void DownCityView::createStones() {
    // Each floor reply draws the stones anew, so the old pictures have to go first.
    stoneLayer->disposeChildren();
    const auto addStones = [this](const auto& cells, int status, const char* name) {
        // The vectors also contain the COVERED cells. The check leaves one picture for each stone,
        // at its upper left cell.
        for (const auto& cell : cells)
            if (cell->status == status)
                stoneLayer->add(picture(name, TREASURE_ATLAS), cellPosition(cell->id).x,
                                cellPosition(cell->id).y);
    };
    addStones(model()->arrMiddle, DownCityBoxValue::MIDDLE_STONE, "undertomb/stone2");
    addStones(model()->arrBig, DownCityBoxValue::BIG_STONE, "undertomb/stone3");
}

void DownCityView::removeStone() {
    // The layer is null until addCells() has run, and this method is called by events that do not
    // depend on that.
    if (stoneLayer)
        stoneLayer->disposeChildren();
}

// Digging ---------------------------------------------------------------------------------------------------

void DownCityView::dig(Event& event) {
    // If the floor is empty and no digs are left, the message about the empty floor wins. In both
    // cases nothing is sent.
    if (model()->noneAward || model()->digTimes <= 0) {
        CustomAlert::show(text(model()->noneAward ? "downCity_bencengyiwakong" : "downCity_cishuyongwan"));
        return;
    }
    // Kept in a member because the event goes out only when the clip is complete. A tap on another
    // cell before that replaces the id and moves the hoe, so the first cell is not dug.
    nowID = event.data["id"].toInt();
    // Otherwise two hoes would lie on the same cell.
    if (nowID + 1 == model()->hintPos)
        hintMarker->setVisible(false);
    digClip->place(cellPosition(nowID).x, cellPosition(nowID).y);
    digClip->setVisible(true);
    digClip->stop();
    digClip->play();
}

void DownCityView::stopPlayEffect2() {
    // If the clip has not reached its end, stopping it also cancels the dig, since "complete" is
    // what sends it.
    digClip->stop();
    digClip->setVisible(false);
    // If the server has refused the dig, the hint that the player has bought is still valid.
    updateHintMarker();
}

void DownCityView::showAwardWin(const Value& found) {
    // The values of "ptype". Any other value opens no window.
    constexpr int BOX = 1, KEY = 2, TREASURE = 3;
    const Value reward = found["reward"];
    switch (found["ptype"].toInt()) {
        case BOX:
            return showRewards(rewardsOf(Value::array({reward}), {"ct", "id", "num", {}}),
                               text("downCity_boxAward"));
        case KEY:
            return DownCityAwardWin::show(text("downCity_key"),
                                          texture("undertomb/small-key", TREASURE_ATLAS));
        case TREASURE:
            return DownCityAwardWin::show(nameOf(reward), pictureOf(reward));
    }
}

// The prices come with the floor.
bool DownCityView::hasFloorOrRequestsIt() {
    // Remembers the state before the request. The reply comes later, so the caller gets false and
    // the player has to tap again.
    const bool hasFloor = !model()->flagArr.empty();
    if (!hasFloor)
        model()->request("openDownCity");
    return hasFloor;
}

// A hint that is still open must be used first, and an empty floor has nothing to point to. Only
// then does the price matter, and for that the floor must be known.
void DownCityView::confirmHintPurchase() {
    if (model()->hintPos != 0)
        CustomAlert::show(text("downCity_qingxianwachu"));
    else if (model()->noneAward)
        CustomAlert::show(text("downCity_bencengyiwakong"));
    else if (hasFloorOrRequestsIt())
        DownCityHintWin::show(model()->hintPrice(), this, [this] { dispatch("onClickHintOK"); });
}

// The pop-up is created once in initialize() and gets new data on each call.
void DownCityView::showRankWin(const Value& reply) {
    rankPopup->showWith(reply);
}

void DownCityView::outDownCity() {
    CustomAlert::show(text("downCity_mashangchongzhi"));
    dispatch(ControlsEvent::CLOSE);
}

}  // namespace game::downCity

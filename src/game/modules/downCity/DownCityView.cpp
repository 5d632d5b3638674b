#include "game/modules/downCity/DownCityView.h"

#include <cmath>

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Currency.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/controls/items/Rewards.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/RulesPopup.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/downCity/DownCityModel.h"
#include "game/modules/downCity/parts/DownCityAllAwardWin.h"
#include "game/modules/downCity/parts/DownCityItemRender.h"
#include "game/modules/downCity/parts/DownCityPopups.h"
#include "game/modules/downCity/parts/DownCityRankWin.h"
#include "game/modules/downCity/parts/Treasures.h"
#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"

namespace game::downCity {

namespace {

constexpr Point FIELD{180, 180};
constexpr double GAP = 7, STEP = DownCityItemRender::SIZE + GAP;

/// A direction: two names for it that the server's hint may contain, and the angle of the compass needle. The
/// first direction that is found in the hint counts.
struct Direction {
    const char* words;
    const char* alsoWords;
    double degrees;
};
constexpr Direction DIRECTIONS[] = {{"正东", "东正", 90},  {"东南", "东南", 135}, {"正南", "南正", 180},
                                    {"西南", "西南", 225}, {"正西", "西正", 270}, {"西北", "西北", 315},
                                    {"正北", "北正", 0},   {"东北", "东北", 45}};
constexpr const char* NOTHING_LEFT = "没有";

bool says(const std::string& text, const char* words) {
    return text.find(words) != std::string::npos;
}

Point cornerOf(int cell) {
    return {FIELD.x + STEP * (cell % DownCityModel::COLUMNS),
            FIELD.y + STEP * (cell / DownCityModel::COLUMNS)};
}

// Shows the number with one picture for each digit. `digits` is the first part of the pictures' names.
void write(const Ref<AddImageLabel>& label, const char* digits, int number, Point middle) {
    std::string pictures;
    for (const char digit : std::to_string(number))
        pictures += std::string("#!") + digits + digit + "#";
    label->setText(pictures);
    centreOn(label, middle);
}

enum RewardType { CURRENCY = 1, CARD, ITEM };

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

Ref<Texture> pictureOfFind(const Value& reward) {
    if (reward["at"].toInt() != CURRENCY)
        return pictureOfItem(reward["id"].toInt());
    const auto treasure = pictureOf(reward["ct"].text(), 0);
    return treasure ? treasure : texture(currencyPicture(reward["ct"].text()), "items");
}

}  // namespace

DownCityView::DownCityView() = default;
DownCityView::~DownCityView() = default;

DownCityModel& DownCityView::floor() const {
    return *model<DownCityModel>();
}

// Building --------------------------------------------------------------------------------------------------

void DownCityView::initialize() {
    Atlases::keepFor(this, TREASURES);
    add(picture("undertomb/background", TREASURES), 11, 9);
    Window::initialize();
    addFinds();
    addHead();
    addLeftSide();
    addField();
    ranking = make<DownCityRankWin>();
    playScenery();
    // If the player closes the window while the animation of a dig runs, the cell stays closed. The animation
    // must not go on when he returns.
    on("addedToStage", this, &DownCityView::stopPlayEffect2);
}

void DownCityView::addFinds() {
    add(panel(Panel::PANEL_EIGHTTEEN), 25, 31, 176, 120);
    add(label({.size = 19, .colour = Ink::ACCENT, .bold = true}, text("downCity_bencengbaowu")), 34, 40);
    box = centreOn(add(picture("undertomb/box-closed", TREASURES)), {90, 62});
    centreOn(add(picture("undertomb/key", TREASURES)), {90, 120});
    boxMark = centreOn(add(picture("undertomb/fail-get", "modulesUI5")), {158, 64});
    keyMark = centreOn(add(picture("undertomb/fail-get", "modulesUI5")), {158, 120});
    add(button("blue48", text("downCity_bencengjiangli")), 208, 37, 100, 48)->onTap(this, [this] {
        DownCityAllAwardWin::show(floor().arrAward, floor().arrAwardNext);
    });
    add(button("blue48", text("downCity_guize")), 208, 97, 100, 48)->onTap(this, [] {
        RulesPopup::show(text("downCity_guize"), numberedTexts("downCity_desc", 7));
    });
}

void DownCityView::addHead() {
    centreOn(add(picture("undertomb/floor", TREASURES)), {505, 70});
    floorNumber = add(iconText({}));
    add(parchment(), 357, 110, 296, 44);
    hint = add(label({.size = 22, .colour = 0x4A2C14, .bold = true, .align = Align::Centre}), 357, 117, 296);
    const auto addMedallion = [this](const char* name, double middle, auto onTap) {
        const auto made =
            add(pictureButton(std::string("undertomb/") + name, {}, {}, TREASURES), middle - 40, 72);
        made->onTap(this, onTap)->setName(name);
    };
    addMedallion("hint", 742, &DownCityView::buyPosition);
    addMedallion("hero", 820, [this] {
        dispatch(ControlsEvent::CLOSE);
        openFeature("role");
    });
    addMedallion("rank", 898, [this] { dispatch("openRank"); });
}

void DownCityView::addLeftSide() {
    nextGlow = centreOn(add(frameClip("undertomb/next-glow_", TREASURES, 5)), {88, 246});
    nextGlow->setTouchable(false);
    next =
        centreOn(add(pictureButton("undertomb/next-open", {}, "undertomb/next-shut", TREASURES)), {88, 246});
    next->onTap(this, [this] { dispatch("onClickNext"); })->setName("next");
    next->setEnabled(false);
    nextGlow->setVisible(false);

    add(panel(Panel::PANEL_EIGHTTEEN), 25, 333, 126, 74);
    centreOn(add(picture("undertomb/digs", TREASURES)), {88, 355});
    digs = add(iconText({}));
    add(button("yellow48", text("downCity_buchongcishu")), 26, 418, 124, 47)->onTap(this, [this] {
        DownCityBuyWin::show(floor().buyTimes, this, [this] { dispatch("buyTimes"); });
    });
    centreOn(add(picture("undertomb/plate", TREASURES)), {88, 546});
    needle = add(picture("undertomb/needle", TREASURES), 88, 546);
    needle->setPivot(needle->width() / 2, needle->height() / 2);
    needle->setVisible(false);
}

void DownCityView::addField() {
    const auto cell = [this] {
        const auto made = make<DownCityItemRender>();
        made->on("onClickBox", this, &DownCityView::dig);
        return made;
    };
    field = add(make<List>(cell, TiledRows{.gap = {GAP, GAP}}), FIELD.x, FIELD.y,
                DownCityModel::COLUMNS * STEP - GAP, DownCityModel::ROWS * STEP - GAP);
    field->setScrolling(Scrolling::Off);
    field->setDataProvider(make<ListCollection>());
    stones = add(make<Container>());
    stones->setTouchable(false);
    marker = addHoe(3);
    digging = addHoe(6);
    digging->setLooping(false);
    digging->on("complete", this, [this] { dispatch("onClickBox", Value::object({{"nowID", nowID}})); });
}

Ref<FrameClip> DownCityView::addHoe(double fps) {
    const auto hoe = add(frameClip("undertomb/hoe_", TREASURES, fps));
    hoe->setTouchable(false);
    hoe->setVisible(false);
    return hoe;
}

void DownCityView::playScenery() {
    scenery = make<SceneryClock>(this, 12);
    for (const auto& clip : {nextGlow, marker, digging})
        scenery->add(clip->motion());
    for (const double x : {329, 681}) {
        const auto torch = centreOn(add(frameClip("undertomb/torch_", TREASURES, 4)), {x, 80});
        torch->setTouchable(false);
        scenery->add(torch->motion());
    }
}

// The floor -------------------------------------------------------------------------------------------------

void DownCityView::setData(const Value& state) {
    field->dataProvider()->replaceAll(floor().flagArr);
    const std::string words = state["explan"].text();
    hint->setText(words.empty() ? text("downCity_dianjigezi") : words);
    const bool hasBox = state["box_flag"].toInt() == 1, hasKey = state["key_flag"].toInt() == 1;
    box->setTexture(texture(hasBox ? "undertomb/box-open" : "undertomb/box-closed", TREASURES));
    for (const auto& [mark, isFound] : {std::pair(boxMark, hasBox), std::pair(keyMark, hasKey)})
        mark->setTexture(texture(isFound ? "undertomb/has-get" : "undertomb/fail-get", "modulesUI5"));
    write(floorNumber, "city_", floor().nowFloor, {505, 70});
    write(digs, "cityLast_", floor().digTimes, {88, 386});
    showMarker();
    followHint(words);
    next->setEnabled(hasBox && hasKey);
    nextGlow->setVisible(hasBox && hasKey);
}

void DownCityView::showMarker() {
    const int bought = floor().hintPos;
    marker->setVisible(bought != 0);
    if (bought != 0)
        marker->place(cornerOf(bought - 1).x, cornerOf(bought - 1).y);
}

void DownCityView::followHint(const std::string& words) {
    const auto found = std::ranges::find_if(DIRECTIONS, [&](const Direction& direction) {
        return says(words, direction.words) || says(words, direction.alsoWords);
    });
    const bool isKnown = found != std::end(DIRECTIONS);
    floor().noneAward = !isKnown && says(words, NOTHING_LEFT);
    if (isKnown) {
        // Turn the needle in the shorter direction.
        const double way = std::remainder(found->degrees - needle->rotation(), 360);
        rotateTo(needle.get(), needle->rotation() + way, needle->isVisible() ? 0.35 : 0, ease::outBack);
    }
    needle->setVisible(isKnown);
}

void DownCityView::createStones() {
    stones->clear();
    const auto lay = [this](const auto& cells, int status, const char* name) {
        for (const auto& cell : cells)
            if (cell->status == status)
                stones->add(picture(name, TREASURES), cornerOf(cell->id).x, cornerOf(cell->id).y);
    };
    lay(floor().arrMiddle, DownCityBoxValue::MIDDLE_STONE, "undertomb/stone2");
    lay(floor().arrBig, DownCityBoxValue::BIG_STONE, "undertomb/stone3");
}

void DownCityView::removeStone() {
    if (stones)
        stones->clear();
}

// Digging ---------------------------------------------------------------------------------------------------

void DownCityView::dig(Event& event) {
    if (floor().noneAward || floor().digTimes <= 0) {
        CustomAlert::show(text(floor().noneAward ? "downCity_bencengyiwakong" : "downCity_cishuyongwan"));
        return;
    }
    nowID = event.data["id"].toInt();
    if (nowID + 1 == floor().hintPos)
        marker->setVisible(false);
    digging->place(cornerOf(nowID).x, cornerOf(nowID).y);
    digging->setVisible(true);
    digging->stop();
    digging->play();
}

void DownCityView::stopPlayEffect2() {
    digging->stop();
    digging->setVisible(false);
    // If the server has refused the dig, the hint that the player has bought is still valid.
    showMarker();
}

void DownCityView::showAwardWin(const Value& found) {
    constexpr int BOX = 1, KEY = 2, TREASURE = 3;
    const Value reward = found["reward"];
    switch (found["ptype"].toInt()) {
        case BOX:
            return showRewards(rewardsOf(Value::array({reward}), {"ct", "id", "num", {}}),
                               text("downCity_boxAward"));
        case KEY:
            return DownCityAwardWin::show(text("downCity_key"), texture("undertomb/small-key", TREASURES));
        case TREASURE:
            return DownCityAwardWin::show(nameOf(reward), pictureOfFind(reward));
    }
}

void DownCityView::buyPosition() {
    if (floor().hintPos != 0)
        CustomAlert::show(text("downCity_qingxianwachu"));
    else
        DownCityHintWin::show(floor().hintPrice(), this, [this] { dispatch("onClickHintOK"); });
}

void DownCityView::showRankWin(const Value& reply) {
    ranking->showWith(reply);
}

void DownCityView::outDownCity() {
    CustomAlert::show(text("downCity_mashangchongzhi"));
    dispatch(ControlsEvent::CLOSE);
}

}  // namespace game::downCity

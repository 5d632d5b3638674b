#include "game/modules/astrology/parts/AstrologyWin.h"

#include <algorithm>

#include "engine/display/Motion.h"
#include "game/controls/Currency.h"
#include "game/controls/Doors.h"
#include "game/controls/IconText.h"
#include "game/controls/Lights.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/LayerManager.h"
#include "game/modules/astrology/AstrologyModel.h"
#include "game/modules/astrology/items/AstrologyCells.h"
#include "game/records/common/UserData.h"

namespace game::astrology {

namespace {

constexpr double BETWEEN_DRAWS = 0.6, AFTER_LAST_DRAW = 1;

/// Arranges the rewards in rows, on pages. Unlike TiledRows, it never centres a first row that is not full.
/// So a reward keeps its position when the next one is added.
class PagesFromLeft : public Layout {
public:
    void arrange(const std::vector<Point>& sizes, Point view) override {
        count = static_cast<int>(sizes.size());
        std::vector<Point> fullRow = sizes;
        fullRow.resize(std::max(sizes.size(), COLUMNS));
        tiles->arrange(fullRow, view);
    }
    Rect place(int index) const override { return tiles->place(index); }
    Point extent() const override { return tiles->extent(); }
    Range visible(const Rect& window) const override {
        const Range range = tiles->visible(window);
        return {std::min(range.first, count), std::min(range.last, count)};
    }
    Pages pages() const override { return tiles->pages(); }

private:
    static constexpr std::size_t COLUMNS = 7;

    const Ref<Layout> tiles = TiledRows{.gap = 20, .pages = Pages::Across};
    int count = 0;
};

}  // namespace

AstrologyWin::AstrologyWin(AstrologyModel* model) : model(model) {
}

AstrologyWin::~AstrologyWin() = default;

void AstrologyWin::initialize() {
    setName("astrologyWin");
    setSize(934, 544);
    scenery = make<SceneryClock>(this, 15);
    addSky();
    addPurse();
    lstAstrology =
        add(make<List>(cells<AstrologyAwardItemRenderer>(), make<PagesFromLeft>()), 43, 70, 848, 316);
    lstAstrology->setName("lstAstrology");
    // Without a background, the list does not hide the picture behind it.
    lstAstrology->setBackground(nullptr);
    lstAstrology->setSelectable(false);
    lstAstrology->setDataProvider(drawn);
    addStarTrack();
    addRaiseToTop();
}

void AstrologyWin::addSky() {
    const auto sky = add(make<Container>());
    sky->setClip(sky->add(picture("divination/divination-bg", "divination"))->bounds());
    wheel = sky->add(picture("divination/wheel", "divination"), 467, 372);
    wheel->setPivot(wheel->width() / 2, wheel->height() / 2);
    sky->add(picture("divination/land", "divination"));
    sky->setTouchable(false);
}

void AstrologyWin::addPurse() {
    add(make<Quad>(width(), 56, 0, 0.4));
    add(currencyIcon("S"), 20, 11);
    silver = add(make<StyleLabel>(), 60, 13);
    silver->setName("divinationSilver");
    silver->setFormat(textFormat(20, 0xFFFFFF));
    silver->setOldData(amountOwned("S"));
    showSilver();
    DataManager::userData->on("silver", this, &AstrologyWin::showSilver);
    for (std::size_t kind = 0; kind < CHIP_KINDS.size(); ++kind)
        chips.push_back(add(make<ChipCounter>(CHIP_KINDS[kind], 1), 210 + 130.0 * double(kind), 10));
    btnClean = add(button("blue40", text("astrology_yijian")), 780, 6, 136, 46)
                   ->onTap(this, &AstrologyWin::onCollect);
    btnClean->setName("btnClean");
}

void AstrologyWin::addStarTrack() {
    add(panel(Panel::PANEL_THREE), 6, 400, 922, 136);
    for (const StarLevel& level : STAR_LEVELS) {
        const double x = 18 + 138.0 * double(arrAstrologyItemRenderer.size());
        const std::string name = "star" + std::to_string(arrAstrologyItemRenderer.size());
        arrAstrologyItemRenderer.push_back(add(make<AstrologyItemRenderer>(level, *scenery), x, 410));
        arrAstrologyItemRenderer.back()->setName(name);
        if (&level != &STAR_LEVELS.back())
            add(picture("divination/arrows", "divination"), x + 105, 440);
    }
    const auto addDraw = [this](const std::string& look, int count, double x) {
        return add(pictureButton(look + "-down", look + "-normal", "", "divination"), x, 414)
            ->onTap(this, [=, this] { startDraws(count); });
    };
    btnAstrology = addDraw("divination", 1, 696);
    btnAstrology->setName("btnAstrology");
    addDraw("divination2", 10, 808)->setName("btnTenDraws");
}

void AstrologyWin::addRaiseToTop() {
    btnTop = add(button("red40", text("astrology_zaohuan")), 572, 374, 100, 42)
                 ->onTap(this, &AstrologyWin::askToRaise);
    btnTop->setName("btnTop");
    btnTop->setVisible(areAllDoorsOpen());
    btnTop->setEnabled(false);
    question->on("upTop", this, [this] { bubble("upTopRequest"); });
}

void AstrologyWin::setData(const Value& reply) {
    if (reply.has("baseVO")) {
        for (std::size_t kind = 0; kind < chips.size(); ++kind)
            chips[kind]->setCount(reply["pieceInfoVO"][CHIP_KINDS[kind].type].toInt());
        chips.back()->setVisible(reply["pieceInfoVO"][CHIP_KINDS.back().type].toInt() != 0);
    }
    showStars(reply);
    if (reply["listVO"].isArray())
        drawn->replaceAll(reply["listVO"]);
}

void AstrologyWin::showDraw(const Value& reply) {
    setData(reply);
    if (reply["resultVO"].isObject())
        showDrawn(reply["resultVO"]);
    if (model->divineFlag != 0)
        after(BETWEEN_DRAWS, this, &AstrologyWin::drawNext);
    else
        after(AFTER_LAST_DRAW, this, &AstrologyWin::removeFc);
}

// The price of a draw and the silver that it wins arrive as two changes. The colour compares with the amount
// before both changes, so it shows whether the player has gained or lost silver.
void AstrologyWin::showSilver() {
    silver->fadeLabel(amountOwned("S"), amountOwned("S") > silver->oldData().toInt());
}

void AstrologyWin::showStars(const Value& reply) {
    if (reply.has("baseVO"))
        starRecords = reply["baseVO"];
    currentStar = reply["cur_star"].toInt();
    int level = 0;
    for (const auto& star : arrAstrologyItemRenderer) {
        star->setPrice(starRecords[level]["need"].toInt());
        star->setCurrent(++level == currentStar);
    }
    btnTop->setEnabled(currentStar > 0 && currentStar < level);
}

// Removes silver from the end of the list. The player already has it, and it was only visible for a moment.
// The next reward takes its position. Without this, silver could leave an empty page.
void AstrologyWin::forgetSilver() {
    if (!drawn->isEmpty() && isSilver(drawn->items().back()))
        drawn->removeAt(drawn->size() - 1);
}

void AstrologyWin::showDrawn(const Value& thing) {
    forgetSilver();
    drawn->append(thing);
    lstAstrology->validate();
    lstAstrology->scrollToPage(lstAstrology->pageCount() - 1);
    lstAstrology->validate();
    rotateTo(wheel.get(), wheelAngle += 3, 0.25, ease::outBack);
    sendSpark();
}

void AstrologyWin::sendSpark() {
    const ListCell* cell = lstAstrology->cellAt(drawn->size() - 1);
    if (!cell || currentStar < 1 || currentStar > std::ssize(arrAstrologyItemRenderer))
        return;
    const Point from = arrAstrologyItemRenderer[static_cast<std::size_t>(currentStar - 1)]->bounds().centre();
    const Point to = cell->boundsIn(*this).centre();
    const auto spark = add(light("spark", {90, 90}, 0xC0E0FF, 1), from.x, from.y);
    moveTo(spark.get(), to.x, to.y, 0.25)->onComplete(spark.get(), [gone = spark.get()] { gone->dispose(); });
}

void AstrologyWin::startDraws(int count) {
    model->divineFlag = count;
    CustomPopUpManager::addPopUp(inputBlock.get(), LayerManager::window(), true, true,
                                 CustomPopUpManager::blankOverlayFactory);
    drawNext();
}

// The series may have ended since the last draw, because the connection was lost.
void AstrologyWin::drawNext() {
    if (model->divineFlag != 0)
        bubble("divineDealRequest");
}

void AstrologyWin::removeFc() {
    forgetSilver();
    if (CustomPopUpManager::isPopUp(inputBlock.get()))
        CustomPopUpManager::removePopUp(inputBlock.get());
}

void AstrologyWin::onCollect() {
    if (std::ranges::all_of(drawn->items(), isSilver)) {
        CustomAlert::show(text("astrology_dangqianmeiy"));
        return;
    }
    for (std::size_t kind = 0; kind < chips.size(); ++kind) {
        const auto held = std::ranges::count_if(drawn->items(), [&](const Value& thing) {
            return thing["type"].text() == CHIP_KINDS[kind].type;
        });
        chips[kind]->blinkTo(Value(held + model->pieces[kind]).toInt());
    }
    drawn->removeAll();
    bubble("getDivineAwardRequest");
}

void AstrologyWin::askToRaise() {
    CustomPopUpManager::show(question.get());
    question->show(text("astrology_chongding"),
                   text("tarde_huafei") + starRecords[currentStar - 1]["gold"].toText(),
                   text("tarde_quedinggoumai"), text("tarde_goumai"), "upTop", true);
}

void AstrologyWin::onDispose() {
    inputBlock->dispose();
    question->dispose();
    Control::onDispose();
}

}  // namespace game::astrology

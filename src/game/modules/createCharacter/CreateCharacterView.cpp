/*
 * Lets the player choose between two figures and enter or draw a name. The selected index of
 * sexButtons is the only record of the choice: taps on a figure set it too, and its "change" event
 * starts the animation in showChosenFigure. The same index picks the list for random names and is
 * sent as sex_id. submit checks the length of the name and raises "CreateCharacter" with both
 * values.
 */
#include "game/modules/createCharacter/CreateCharacterView.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "engine/text/Characters.h"
#include "game/controls/CoverImage.h"
#include "game/controls/Create.h"
#include "game/controls/LoginButton.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/FilterManager.h"
#include "game/manager/GameConfig.h"

namespace game::createCharacter {

namespace {

constexpr std::size_t MAX_NAME_LENGTH = 6;
constexpr double PANEL_WIDTH = 500, PANEL_HEIGHT = 410, PANEL_MARGIN = 30;

// The position of the chosen figure, by sex.
constexpr Point CHOSEN_POSITION[2] = {{15, 125}, {0, 50}};
// The position of the other figure, which stands behind the chosen one and is partly visible to its left.
constexpr Point OTHER_POSITION{-90, -10};
constexpr double FIGURES_WIDTH = 411;
constexpr double FIRST_MOVE_SECONDS = 0.4, SECOND_MOVE_SECONDS = 0.2;

}  // namespace

CreateCharacterView::CreateCharacterView() {
    setName("createCharacter");
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
}

void CreateCharacterView::initialize() {
    add(make<CoverImage>("character.jpg", width(), height()));
    addFigures();
    addPanel();
    // Selected before the listener is attached, so that this first choice does not start the
    // animation a second time. showRandomName needs both this selection and the input from
    // addPanel.
    sexButtons->setSelectedIndex(MALE);
    sexButtons->on("change", this, &CreateCharacterView::onChoice);
    showChosenFigure(MALE);
    showRandomName();
}

void CreateCharacterView::addFigures() {
    // The figures stand in the middle of the space beside the panel.
    const double freeWidth = width() - PANEL_WIDTH - PANEL_MARGIN;
    // The other figure stands at a negative x within the layer, so the layer moves right by that
    // amount to centre the pair. At a width of 1000, 470 are free, the pair starts at 29.5 and the
    // layer at 119.5.
    figureLayer =
        add(make<Container>(), (freeWidth - FIGURES_WIDTH) / 2 - OTHER_POSITION.x, height() / 2 - 300);
    figurePictures[FEMALE] = figureLayer->add(picture("female", "createCharacter"));
    figurePictures[MALE] = figureLayer->add(picture("male", "createCharacter"));
    // The male figure is chosen first, so the female one begins with the look of a figure that is
    // not chosen.
    figurePictures[FEMALE]->setFilter(FilterManager::disabledFilter());
    figurePictures[FEMALE]->setName("femaleFigure");
    figurePictures[MALE]->setName("maleFigure");
    for (const auto& picture : figurePictures)
        picture->on("touch", this, &CreateCharacterView::onFigureTouch);
}

void CreateCharacterView::addPanel() {
    auto panel = add(make<Container>(), width() - PANEL_WIDTH - PANEL_MARGIN, (height() - PANEL_HEIGHT) / 2);
    panel->add(picture("login-bg", "login", Rect{30, 30, 20, 20}), 0, 0, PANEL_WIDTH, PANEL_HEIGHT);
    const Ref<Button> btnMale = addSexButton(*panel, "male", 80),
                      btnFemale = addSexButton(*panel, "female", 275);
    // The order determines the index, so it must match Sex: female is 0 and male is 1, although
    // the male button stands on the left.
    sexButtons->add({btnFemale, btnMale});

    auto caption = panel->add(label(textFormat(32, 0xFFFFFF, true), text("login_input")));
    // The caption only has its final width after validation, and the centring below needs it.
    caption->validate();
    caption->place((PANEL_WIDTH - caption->width()) / 2, 165);
    panel->add(game::panel("panel_six"), 27, 215, 445, 85);
    nameInput = panel->add(make<TextInput>(), 47, 232, 330, 50);
    nameInput->setName("characterName");
    nameInput->setSkins({});
    nameInput->setFormat(textFormat(34, 0xFFFFFF, true));
    nameInput->on("enter", this, &CreateCharacterView::submit);
    auto btnRandomName =
        panel->add(pictureButton("random-button-up-skin", {}, {}, "createCharacter"), 388, 220, 82, 75);
    btnRandomName->setName("randomName");
    btnRandomName->onTap(this, &CreateCharacterView::showRandomName);
    auto btnEnter = panel->add(make<LoginButton>(LoginButton::ENTER), (PANEL_WIDTH - 215) / 2, 320);
    btnEnter->setName("join");
    btnEnter->onTap(this, &CreateCharacterView::submit);
}

Ref<Button> CreateCharacterView::addSexButton(Container& panel, const std::string& sex, double x) {
    auto button = panel.add(pictureButton(sex + "-small", {}, {}, "createCharacter"), x, 30);
    button->setName(sex);
    button->setSkin(Button::State::Selected, texture(sex + "-big", "createCharacter"));
    auto caption = panel.add(label(textFormat(32, 0xFFFFFF, true), text("login_" + sex)));
    // The caption lies over the button, so it must let taps through to it.
    caption->setTouchable(false);
    caption->place(x + 112, 65);
    return button;
}

// The figure that was tapped last ignores taps until the other figure is tapped.
void CreateCharacterView::onFigureTouch(Event& event) {
    if (!Touch::of(event).ended())
        return;
    const int sex = event.currentTarget() == figurePictures[MALE].get() ? MALE : FEMALE;
    figurePictures[sex]->setTouchable(false);
    // As the sexes are 0 and 1, 1 - sex is the other one.
    figurePictures[1 - sex]->setTouchable(true);
    // This raises "change", which leads to the animation. Calling showChosenFigure here as well
    // would start it twice.
    sexButtons->setSelectedIndex(sex);
}

void CreateCharacterView::onChoice() {
    showChosenFigure(sexButtons->selectedIndex());
}

// Each figure moves in two steps. The other one swings out to the left, turns grey, goes to the
// back and settles at OTHER_POSITION. The chosen one swings out to the right, gets its colours
// back, comes to the front and settles at its anchor. For MALE, with the anchor (0, 50), the
// turning point is (60, 90).
void CreateCharacterView::showChosenFigure(int sex) {
    Image* chosen = figurePictures[sex].get();
    Image* other = figurePictures[1 - sex].get();
    const Point anchor = CHOSEN_POSITION[sex];
    // Cancel the animations of an earlier choice. Otherwise two animations would move the same figure.
    for (const auto& motion : motions)
        motion->cancel();
    const auto move = [](Image* picture, Point to, double scale, double seconds) {
        auto motion = moveTo(picture, to.x, to.y, seconds, ease::out);
        motion->animate(&DisplayObject::scale, &DisplayObject::setScale, scale);
        return motion;
    };
    // Taps on the figures are ignored until the other figure has settled. The buttons still react,
    // so a new choice can interrupt the animation.
    figureLayer->setTouchable(false);
    // The starting sizes are the final ones with the roles exchanged: a chosen figure ends at 0.9
    // and the other at 0.6. So a change of choice continues without a jump.
    other->setScale(0.9);
    chosen->setScale(0.6);

    auto leavingMotion = move(other, {-150, -50}, 0.5, FIRST_MOVE_SECONDS);
    leavingMotion->onComplete(this, [=, this] {
        other->setFilter(FilterManager::grayFilter());
        // The figures change their order at the turning point, when they have swung apart, and not
        // at the start.
        figureLayer->setIndex(other, 0);
        auto settlingMotion = move(other, OTHER_POSITION, 0.6, SECOND_MOVE_SECONDS);
        settlingMotion->onComplete(this, [this] { figureLayer->setTouchable(true); });
        // The second step must be in the list too, or a later choice could not cancel it.
        motions.push_back(settlingMotion);
    });
    auto comingMotion = move(chosen, anchor + Point{60, 40}, 1, FIRST_MOVE_SECONDS);
    comingMotion->onComplete(this, [=, this] {
        chosen->setFilter(nullptr);
        figureLayer->bringToFront(chosen);
        motions.push_back(move(chosen, anchor, 0.9, SECOND_MOVE_SECONDS));
    });
    // Replaces the cancelled motions. The completion handlers run later, so they add their second
    // steps to this new list.
    motions = {leavingMotion, comingMotion};
}

void CreateCharacterView::showRandomName() {
    // Runs at the start and for the random button only. A change of sex keeps the name that is in
    // the input.
    nameInput->setText(model()->randomName(sexButtons->selectedIndex()));
}

void CreateCharacterView::submit() {
    // Characters are counted, not bytes, because one character can take several bytes in a
    // std::string. A name of 6 characters passes, one of 7 shows the alert and sends nothing.
    if (characterCount(nameInput->text()) > MAX_NAME_LENGTH) {
        CustomAlertFive::show(text("chaoshangxian"));
        return;
    }
    dispatch("CreateCharacter", {{"username", nameInput->text()}, {"sex_id", sexButtons->selectedIndex()}});
}

}  // namespace game::createCharacter

/*
 * Lets the player leaf through the careers and ask for a change to the one on show. The arrows and
 * randomProgression() hand a new shownCareer to update() with Flag::Data. draw() reacts to that
 * flag, and showCareer() refills the figure, symbol, description and title together. The change
 * button does not change the career itself: it sends the choice up as an event.
 */
#include "game/modules/role/parts/RoleChangeProfession.h"

#include "engine/core/RandomGenerator.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/records/common/CareerData.h"
#include "game/records/common/UserData.h"

namespace game::role {

namespace {

constexpr int FIRST_CAREER = 51, CAREER_COUNT = 3;
constexpr double ARROW_MOTION = 10;

// Colours two phrases of the description. The marks {0} and {2} stand where they begin, {1} and {3} where
// they end.
std::string highlighted(std::string description) {
    // A mark such as {0} is three characters long, hence the 3 in replace(). Even marks open the
    // font tag and odd ones close it, so "a {0}b{1}" becomes "a <font color='#C54EDE'>b</font>". A
    // mark that is absent is skipped.
    for (int mark = 0; mark < 4; ++mark)
        if (const auto at = description.find("{" + std::to_string(mark) + "}"); at != std::string::npos)
            description.replace(at, 3, mark % 2 ? "</font>" : "<font color='#C54EDE'>");
    return description;
}

}  // namespace

void RoleCarerrButton::setCareer(int career) {
    const std::string name = "role/" + std::to_string(career) + "-button-";
    // The disabled picture fills two of the three skins. For career 51 its name is
    // "role/51-button-disabled-skin".
    const auto disabledTexture = texture(name + "disabled-skin", "role");
    setSkins(texture(name + "default-skin", "role"), disabledTexture, disabledTexture);
}

void RoleChangeProfession::initialize() {
    setName("roleChangeProfession");
    add(panel("panel_one"), 9, 9, 502, 567);
    add(panel("panel_TWENTY"), 11, 13, 496, 561);
    Window::initialize();
    setSize(520, 585);
    imgName = add(make<Image>(), 0, 18);
    add(panel("panel_EIGHTTEEN"), 25, 66, 470, 74);
    lblDesc = add(paragraph({.size = 20, .bold = true, .align = Align::Centre}), 35, 74, 450);
    add(make<Image>(texture("role/background", "role")->part({9, 165, 450, 355})), 35, 146);
    // 260 is the middle of the window's 520. The figure is drawn at 0.8 of its size, so half its
    // visible width is WIDTH * 0.4.
    figure = add(make<HeroFigure>(), 260 - HeroFigure::WIDTH * 0.4, 148);
    figure->setScale(0.8);
    add(panel("panel_TWENTYTWO"), 32, 143, 456, 361);
    arrowClock = make<SceneryClock>(this, 12);
    addArrow("turn-left", 45, -1);
    addArrow("turn-right", 419, 1);
    careerSymbol = add(make<RoleCarerrButton>(), 392, 152, 88, 92);
    const auto btnChange = add(button("red48"), 200, 508, 120, 60);
    btnChange->onTap(this, &RoleChangeProfession::onChange)->setName("changeCareer");
    btnChange->setIcon(texture("zhuanzhi", "wordart"));
}

void RoleChangeProfession::addArrow(const char* picture, double x, int direction) {
    const auto arrow = add(pictureButton(picture, {}, {}, "sceneIcons"), x, 290);
    arrow->setName(picture);
    arrow->setMinTouchWidth(180);
    arrow->setMinTouchHeight(300);
    arrow->onTap(this, [this, direction] {
        // Adding CAREER_COUNT keeps the left side of % from going negative. From 51 to the left:
        // (0 - 1 + 3) % 3 = 2 gives 53. From 53 to the right: (2 + 1 + 3) % 3 = 0 gives 51.
        update(this, shownCareer,
               FIRST_CAREER + (shownCareer - FIRST_CAREER + direction + CAREER_COUNT) % CAREER_COUNT,
               Flag::Data);
    });
    // The arrows move to and fro, because new players overlook that there are other careers.
    arrowClock->tween(arrow.get(), 0.5)
        ->animate(&DisplayObject::x, &DisplayObject::setX, x + direction * ARROW_MOTION)
        ->setRepeat(0)
        ->setReverse();
}

void RoleChangeProfession::onTriggeredClose() {
    Window::onTriggeredClose();
    removeFromParent();
}

// Both bounds of the distribution are inclusive, so 0 to 2 yields 51 to 53. The draw can hit the
// career that is already on show.
void RoleChangeProfession::randomProgression() {
    update(this, shownCareer,
           FIRST_CAREER + std::uniform_int_distribution(0, CAREER_COUNT - 1)(randomGenerator()), Flag::Data);
}

void RoleChangeProfession::draw() {
    Window::draw();
    if (isInvalid(Flag::Data) && figure)
        showCareer();
}

void RoleChangeProfession::showCareer() {
    const auto career = DataManager::careerMap.find(shownCareer);
    figure->show(shownCareer, DataManager::userData->sex);
    careerSymbol->setCareer(shownCareer);
    lblDesc->setText(career == DataManager::careerMap.end() ? "" : highlighted(career->second->desc));
    // The label must be laid out with its new text before its height is read below. It is then
    // centred on y = 103, the middle of its panel (66 + 74 / 2): a height of 40 gives y = 83.
    lblDesc->validate();
    lblDesc->setY(103 - lblDesc->height() / 2);
    imgName->setTexture(texture(std::to_string(shownCareer) + "-icon", "wordart"));
    imgName->adoptTextureSize();
    centreHorizontally(imgName.get());
}

void RoleChangeProfession::onChange() {
    if (shownCareer == DataManager::userData->career_id)
        CustomAlert::show(text("role_alertShow"));
    else
        bubble("PreChangeProfession", shownCareer);
}

}  // namespace game::role

/*
 * Builds the result window once and fills it anew for each fight record. initialize() creates the
 * pictures and labels at fixed places, and setData() writes one record into them, handing the
 * players of each side to showUsers(). A side keeps its names and its points in two separate
 * labels, so a player's row lines up only while both labels have the same font size, leading and
 * number of lines.
 */
#include "game/modules/arena/parts/ArenaFightFinishWin.h"

#include "engine/display/Additive.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/manager/Atlases.h"

namespace game::arena {

namespace {

// Shared by the rays and the result picture, so that the light stays behind the middle of the
// picture.
constexpr Point RESULT_CENTRE{170, 106};
constexpr double SIDE_WIDTH = 288;

}  // namespace

void ArenaFightFinishWin::initialize() {
    Atlases::loadForWindow(this, "battle");
    Atlases::loadForWindow(this, "lights");
    Popup::initialize();
    setSize(640, 410);
    rays = add(make<Additive<Image>>(texture("light/rays", "lights")));
    rays->setScale(0.62);
    rays->setTint(0xC08030);
    centreOn(rays, RESULT_CENTRE);
    resultPicture = add(make<Image>());
    lblFightType = addCentredLabel(26, Ink::PLAIN, 54);
    lblPoints = addCentredLabel(40, Ink::ACCENT, 92);
    mySide = addSide("friend", "arena_jifangfenshu", 24);
    // The left panel covers x 24 to 312 and this one begins at 640 - 24 - 288 = 328, which leaves
    // a gap of 16.
    opponentSide = addSide("enemy", "arena_duishoufenshu", 640 - 24 - SIDE_WIDTH);
}

Ref<CustomLabel> ArenaFightFinishWin::addCentredLabel(int size, Colour colour, double y) {
    return add(label({.size = double(size), .colour = colour, .bold = true, .align = Align::Centre}), 300, y,
               270);
}

ArenaFightFinishWin::Side ArenaFightFinishWin::addSide(std::string_view portrait, std::string_view title,
                                                       double x) {
    add(panel(Panel::PANEL_EIGHTTEEN), x, 202, SIDE_WIDTH, 180);
    add(picture(portrait, "battle"), x + 12, 210)->setScale(0.6);
    add(label({.size = 22, .colour = Ink::ACCENT, .bold = true}, text(title)), x + 66, 216);
    Side side;
    side.names = add(paragraph({.size = 20, .leading = 8}), x + 22, 264, 180);
    side.points = add(paragraph({.size = 20, .colour = Ink::ACCENT, .align = Align::Right, .leading = 8}),
                      x + SIDE_WIDTH - 102, 264, 80);
    // With markup off, a name that contains "<" appears as it is and is not read as a tag.
    side.names->setMarkup(false);
    return side;
}

void ArenaFightFinishWin::setData(const RSSportVO& fight) {
    // The pictures and labels are null until initialize() has run, so this comes before any use of
    // them.
    validate();
    rays->setVisible(fight.isWin != 0);
    resultPicture->setTexture(texture(fight.isWin ? "win-title" : "lose-title", "battle"));
    resultPicture->setName(text(fight.isWin ? "arena_shengli" : "arena_shibai"));
    resultPicture->setScale(0.76);
    // Centre only after the texture and the scale are set, because both change the size.
    centreOn(resultPicture, RESULT_CENTRE);
    // The number stands for the players on one side, so 2 gives "2V2". Other values do not touch
    // the label.
    if (fight.battleType >= 1 && fight.battleType <= 3) {
        const std::string playersPerSide = std::to_string(fight.battleType);
        lblFightType->setText(playersPerSide + "V" + playersPerSide);
    }
    lblPoints->setText(text("jifen") + ":" + std::to_string(fight.getPoint));
    showUsers(mySide, fight.my_users);
    showUsers(opponentSide, fight.your_users);
}

void ArenaFightFinishWin::showUsers(const Side& side, const std::vector<Ref<SportUserVO>>& users) {
    std::string names, points;
    for (const auto& user : users) {
        names += user->userName + "\n";
        points += std::to_string(user->point) + "\n";
    }
    side.names->setText(names);
    side.points->setText(points);
}

}  // namespace game::arena

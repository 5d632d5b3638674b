#include "game/controls/role/RoleStatBoxes.h"

#include <iomanip>
#include <sstream>

#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"

namespace game {

namespace {

struct Stat {
    const char *picture, *atlas, *field;
    /// The key of the text that explains the value. If the value also has a rate in percent, this is the name
    /// of its field, too.
    const char* explanation;
};

constexpr Stat STATS[] = {
    {"shengming", "wordart", "hp", "role_hpEffect"},   {"gongji", "wordart", "hbaoji", "hbaoji_rate"},
    {"baoji", "wordart", "sbaoji", "sbaoji_rate"},     {"role/defence", "modulesUI", "gedang", "gedang_rate"},
    {"renxing", "wordart", "s_tough", "s_tough_rate"}, {"mingzhong", "wordart", "s_hit", "s_hit_rate"},
};

std::string percent(const Value& rate) {
    if (rate.isNone())
        return {};
    std::ostringstream written;
    written << std::fixed << std::setprecision(2) << rate.toReal() << '%';
    return written.str();
}

}  // namespace

void RoleStatBoxes::initialize() {
    setSize(399, 108);
    for (std::size_t place = 0; place < std::size(STATS); ++place)
        addBox(place);
}

void RoleStatBoxes::addBox(std::size_t place) {
    const double x = static_cast<double>(place % 2) * 202, y = static_cast<double>(place / 2) * 37;
    add(panel("panel_two"), x, y, 197, 34);
    boxes.push_back(
        {add(label({.size = 20, .bold = true}), x + 66, y + 3),
         add(label({.size = 16, .colour = 0xFFD98A, .align = Align::Right}), x + 110, y + 6, 79)});
    const auto name =
        add(pictureButton(STATS[place].picture, {}, {}, STATS[place].atlas), x + 7, y + 4, 52, 25);
    name->setName(STATS[place].field);
    name->setMinTouchWidth(70);
    name->setMinTouchHeight(36);
    name->onTap(this, [this, place] {
        CustomAlert::show(text(STATS[place].explanation) + boxes[place].rate->text());
    });
}

void RoleStatBoxes::show(const RoleUserData& general) {
    for (std::size_t place = 0; place < boxes.size(); ++place) {
        boxes[place].value->setText(general.get(STATS[place].field).toText());
        boxes[place].rate->setText(percent(general.get(STATS[place].explanation)));
    }
}

}  // namespace game

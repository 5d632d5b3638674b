/*
 * Shows the values of a general in boxes, two in a row, each with a picture that explains its
 * value on a tap. The table STATS controls all of this: initialize creates a box for each entry,
 * and show reads the fields that the entry names. An entry and its box share the same index, so
 * the boxes must be created in the order of the table.
 */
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
    const char* explanationKey;
};

constexpr Stat STATS[] = {
    {"shengming", "wordart", "hp", "role_hpEffect"},   {"gongji", "wordart", "hbaoji", "hbaoji_rate"},
    {"baoji", "wordart", "sbaoji", "sbaoji_rate"},     {"role/defence", "modulesUI", "gedang", "gedang_rate"},
    {"renxing", "wordart", "s_tough", "s_tough_rate"}, {"mingzhong", "wordart", "s_hit", "s_hit_rate"},
};

std::string rateText(const Value& rate) {
    // A value without a rate gets an empty text. A rate of 12.5 becomes "12.50%".
    if (rate.isNone())
        return {};
    std::ostringstream stream;
    stream << std::fixed << std::setprecision(2) << rate.toReal() << '%';
    return stream.str();
}

}  // namespace

void RoleStatBoxes::initialize() {
    setSize(399, 108);
    for (std::size_t index = 0; index < std::size(STATS); ++index)
        addBox(index);
}

void RoleStatBoxes::addBox(std::size_t index) {
    // Index 3 is in the second column and the second row: x = 202, y = 37.
    const double x = static_cast<double>(index % 2) * 202, y = static_cast<double>(index / 2) * 37;
    add(panel("panel_two"), x, y, 197, 34);
    boxes.push_back(
        {add(label({.size = 20, .bold = true}), x + 66, y + 3),
         add(label({.size = 16, .colour = 0xFFD98A, .align = Align::Right}), x + 110, y + 6, 79)});
    const auto name =
        add(pictureButton(STATS[index].picture, {}, {}, STATS[index].atlas), x + 7, y + 4, 52, 25);
    name->setName(STATS[index].field);
    name->setMinTouchWidth(70);
    name->setMinTouchHeight(36);
    // The handler keeps the index, because a reference into boxes could become invalid when the
    // vector grows. The rate is read at the tap, so it is the one last shown.
    name->onTap(this, [this, index] {
        CustomAlert::show(text(STATS[index].explanationKey) + boxes[index].rate->text());
    });
}

void RoleStatBoxes::show(const RoleUserData& general) {
    for (std::size_t index = 0; index < boxes.size(); ++index) {
        boxes[index].value->setText(general.get(STATS[index].field).toText());
        boxes[index].rate->setText(rateText(general.get(STATS[index].explanationKey)));
    }
}

}  // namespace game

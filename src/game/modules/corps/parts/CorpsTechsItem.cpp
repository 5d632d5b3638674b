/*
 * Turns one tech record into the texts, pictures and button states of a detail panel. setData
 * makes two lookups: the tid finds the picture and the description, and the lv finds the row of
 * values for that level. showEffect passes this row to effectOf, which reads the groups that
 * belong to the tech and returns finished texts. In such a group of numbers, entry 0 belongs to
 * the current level and entry 1 to the next.
 */
#include "game/modules/corps/parts/CorpsTechsItem.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/fighters/OptionalTextures.h"
#include "game/manager/DataManager.h"
#include "game/modules/corps/parts/CorpsTechPopups.h"

namespace game::corps {

namespace {

constexpr Colour DARK_COLOUR = 0x4C241F;
constexpr const char *BROWN = "#8A4F08", *GREEN = "#116E31";
using Groups = std::vector<std::vector<std::string>>;

/// Returns the number that a group contains for the current level (index 0) or for the next level (index 1).
/// Returns 0 if the table has no such number.
int valueIn(const Groups& groups, std::size_t group, std::size_t index) {
    // The order of the checks matters: groups[group] may only be read once group is known to be in
    // range.
    return group < groups.size() && index < groups[group].size() ? Value(groups[group][index]).toInt() : 0;
}

// The group {"5", "8"} with the unit "%" gives "5% → 8%", in green from the arrow on. A missing
// number appears as 0, so the callers check for a next value first.
std::string changeText(const Groups& groups, std::size_t group = 0, const std::string& unit = "") {
    return std::to_string(valueIn(groups, group, 0)) + unit + " " +
           coloured(GREEN, "→ " + std::to_string(valueIn(groups, group, 1)) + unit);
}

/// The effect of a tech: its name, its value at the current level, and the change by the next upgrade. `next`
/// is empty at the highest level.
struct Effect {
    std::string title, now, next;
};

Effect effectOf(int tech, const CorpsTechsData& levelRow) {
    const std::string silver = text("hang_checkReward_silver"), stamina = text("jingli");
    // Serves the techs whose value is a percentage. The group {"10", "12"} gives "10%" for now and
    // "10% → 12%" for next. A next value of 0 counts as no further level.
    const auto bonusEffect = [](const Groups& groups, std::string_view nameKey) {
        return Effect{text(nameKey) + text("corps_jiacheng"), std::to_string(valueIn(groups, 0, 0)) + "%",
                      valueIn(groups, 0, 1) ? changeText(groups, 0, "%") : ""};
    };
    switch (tech) {
        case CorpsTechVO::GUILD:
            return {text("corps_renshushagnx"), std::to_string(valueIn(levelRow.guild, 0, 0)),
                    valueIn(levelRow.guild, 0, 1) ? changeText(levelRow.guild) : ""};
        // Welfare uses two groups, silver in 0 and stamina in 1. One next value other than 0 is
        // enough for both lines of the change to appear.
        case CorpsTechVO::WELFARE:
            return {text("corps_fuli"),
                    silver + std::to_string(valueIn(levelRow.welfare, 0, 0)) + "　" + stamina +
                        std::to_string(valueIn(levelRow.welfare, 1, 0)),
                    valueIn(levelRow.welfare, 0, 1) || valueIn(levelRow.welfare, 1, 1)
                        ? silver + changeText(levelRow.welfare, 0) + "<br>" + stamina +
                              changeText(levelRow.welfare, 1)
                        : ""};
        case CorpsTechVO::SILVER:
            return bonusEffect(levelRow.silver, "tarde_yingbi");
        case CorpsTechVO::EXPERIENCE:
            return bonusEffect(levelRow.experience, "corps_jingyan");
        // An id without a case gets an empty title, by which showEffect knows that there is no
        // number to show. GOODS also ends here, but showEffect tests for it first.
        default:
            return {};
    }
}

}  // namespace

// goodsPopup is const, so it must be made here and not in initialize. It is no child of the
// panel's layout: CustomPopUpManager shows it on a tap.
CorpsTechsItem::CorpsTechsItem() : goodsPopup(adopt(make<CorpsTechsPopup>())) {
}

CorpsTechsItem::~CorpsTechsItem() = default;

void CorpsTechsItem::initialize() {
    setSize(430, 320);
    // The title gets no position here, because its size depends on the texture that setData
    // chooses.
    title = add(make<Image>());
    image = add(make<TechPicture>(30), 16, 65);
    add(panel(Panel::PANEL_TWO), 112, 65, 300, 85);
    purpose = add(paragraph({.size = 18, .colour = 0xFFF4DC}), 124, 76, 278);
    cost = add(paragraph({.size = 20, .colour = DARK_COLOUR, .bold = true}), 16, 160, 396);
    currentEffect = add(paragraph({.size = 20, .colour = DARK_COLOUR, .bold = true}), 16, 192, 396);
    nextEffect =
        add(paragraph({.size = 18, .colour = DARK_COLOUR, .bold = true, .leading = 2}), 16, 224, 280);
    btnGoods = add(pictureButton("ArmyGroup/science", {}, {}, "modulesUI5"), 236, 184);
    btnGoods->setName("goods");
    // showEffect enables this button under the same condition under which it fills the popup, so a
    // tap shows the goods of the current row.
    btnGoods->onTap(this, [this] { CustomPopUpManager::show(goodsPopup.get()); });
    btnUpgrade = add(button("red48", text("rankArena_shenji")), 298, 244, 120, 60);
    btnUpgrade->setName("upgrade");
    // techId is read at the time of the tap, so this one handler serves whichever tech was shown
    // last.
    btnUpgrade->onTap(this, [this] { dispatch("onClickDonate", techId); });
}

void CorpsTechsItem::setData(const CorpsTechVO& tech) {
    // The labels and buttons below are null until initialize has run, so this call has to come
    // before they are used.
    validate();
    techId = tech.tid;
    image->show(tech);
    cost->setText(coloured(BROWN, text("corps_juanxianjindu")) + std::to_string(tech.cur));
    // Equal values still allow the upgrade: with max 100, the button works at cur 100 but not at
    // 101.
    btnUpgrade->setEnabled(tech.max >= tech.cur);
    const auto techEntry = DataManager::corpsTechsNameMap.find(tech.tid);
    const bool hasEntry = techEntry != DataManager::corpsTechsNameMap.end();
    // A tid without an entry leads to no picture and an empty description, as the end iterator
    // must not be dereferenced.
    title->setTexture(hasEntry ? optionalTexture("modulesUI5", "ArmyGroup/" + techEntry->second->assets)
                               : nullptr);
    // Centring depends on the size, so the title must take the size of its new texture first.
    title->adoptTextureSize();
    centreOn(title, {215, 34});
    purpose->setText(hasEntry ? techEntry->second->desc : "");
    // A level without a row is replaced by a default row, so showEffect needs no case for a
    // missing one.
    const auto levelEntry = DataManager::corpsTechsMap.find(tech.lv);
    showEffect(tech.tid,
               levelEntry == DataManager::corpsTechsMap.end() ? CorpsTechsData() : *levelEntry->second);
}

void CorpsTechsItem::showEffect(int tech, const CorpsTechsData& levelRow) {
    const Effect effect = effectOf(tech, levelRow);
    const bool isGoods = tech == CorpsTechVO::GOODS;
    currentEffect->setText(isGoods ? coloured(BROWN, text("corps_xindewuping"))
                           : effect.title.empty()
                               ? ""
                               : coloured(BROWN, text("rankArena_dangqian") + effect.title) + effect.now);
    nextEffect->setText(
        effect.next.empty() ? "" : coloured(BROWN, text("corps_shenjitishen")) + "<br>" + effect.next);
    // The goods follow the same layout, so a second entry in the first group means that the next
    // level has some. With one entry the button stays visible for GOODS, but disabled.
    const bool hasNewGoods = !levelRow.quartermaster.empty() && levelRow.quartermaster[0].size() > 1;
    btnGoods->setVisible(isGoods);
    btnGoods->setEnabled(hasNewGoods);
    if (hasNewGoods)
        goodsPopup->setData(levelRow.quartermaster);
}

}  // namespace game::corps

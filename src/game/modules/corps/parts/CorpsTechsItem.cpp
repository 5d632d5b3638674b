#include "game/modules/corps/parts/CorpsTechsItem.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/fighters/Clips.h"
#include "game/manager/DataManager.h"
#include "game/modules/corps/parts/CorpsTechPopups.h"

namespace game::corps {

namespace {

constexpr Colour DARK = 0x4C241F;
constexpr const char *BROWN = "#8A4F08", *GREEN = "#116E31";
using Groups = std::vector<std::vector<std::string>>;

/// Returns the number for the current level (index 0) or the next level (index 1). Returns 0 if the table has
/// no such number.
int valueIn(const Groups& groups, std::size_t group, std::size_t place) {
    return group < groups.size() && place < groups[group].size() ? Value(groups[group][place]).toInt() : 0;
}

std::string step(const Groups& groups, std::size_t group = 0, const std::string& unit = "") {
    return std::to_string(valueIn(groups, group, 0)) + unit + " " +
           coloured(GREEN, "→ " + std::to_string(valueIn(groups, group, 1)) + unit);
}

/// The effect of a tech at its current level, and after the next upgrade. `next` is empty at the highest
/// level.
struct Effect {
    std::string title, now, next;
};

Effect effectOf(int tech, const CorpsTechsData& level) {
    const std::string silver = text("hang_checkReward_silver"), stamina = text("jingli");
    const auto bonus = [](const Groups& groups, std::string_view what) {
        return Effect{text(what) + text("corps_jiacheng"), std::to_string(valueIn(groups, 0, 0)) + "%",
                      valueIn(groups, 0, 1) ? step(groups, 0, "%") : ""};
    };
    switch (tech) {
        case CorpsTechVO::GUILD:
            return {text("corps_renshushagnx"), std::to_string(valueIn(level.guild, 0, 0)),
                    valueIn(level.guild, 0, 1) ? step(level.guild) : ""};
        case CorpsTechVO::WELFARE:
            return {text("corps_fuli"),
                    silver + std::to_string(valueIn(level.welfare, 0, 0)) + "　" + stamina +
                        std::to_string(valueIn(level.welfare, 1, 0)),
                    valueIn(level.welfare, 0, 1) || valueIn(level.welfare, 1, 1)
                        ? silver + step(level.welfare, 0) + "<br>" + stamina + step(level.welfare, 1)
                        : ""};
        case CorpsTechVO::SILVER:
            return bonus(level.silver, "tarde_yingbi");
        case CorpsTechVO::EXPERIENCE:
            return bonus(level.experience, "corps_jingyan");
        default:
            return {};
    }
}

}  // namespace

CorpsTechsItem::CorpsTechsItem() : goodsPopup(make<CorpsTechsPopup>()) {
}

CorpsTechsItem::~CorpsTechsItem() = default;

void CorpsTechsItem::initialize() {
    setSize(430, 320);
    title = add(make<Image>());
    image = add(make<TechPicture>(30), 16, 65);
    add(panel(Panel::PANEL_TWO), 112, 65, 300, 85);
    purpose = add(paragraph({.size = 18, .colour = 0xFFF4DC}), 124, 76, 278);
    cost = add(paragraph({.size = 20, .colour = DARK, .bold = true}), 16, 160, 396);
    now = add(paragraph({.size = 20, .colour = DARK, .bold = true}), 16, 192, 396);
    next = add(paragraph({.size = 18, .colour = DARK, .bold = true, .leading = 2}), 16, 224, 280);
    goods = add(pictureButton("ArmyGroup/science", {}, {}, "modulesUI5"), 236, 184);
    goods->setName("goods");
    goods->onTap(this, [this] { CustomPopUpManager::show(goodsPopup.get()); });
    upgrade = add(button("red48", text("rankArena_shenji")), 298, 244, 120, 60);
    upgrade->setName("upgrade");
    upgrade->onTap(this, [this] { dispatch("onClickDonate", shown); });
}

void CorpsTechsItem::setData(const CorpsTechVO& tech) {
    validate();
    shown = tech.tid;
    image->show(tech);
    cost->setText(coloured(BROWN, text("corps_juanxianjindu")) + std::to_string(tech.cur));
    upgrade->setEnabled(tech.max >= tech.cur);
    const auto named = DataManager::corpsTechsNameMap.find(tech.tid);
    const bool isKnown = named != DataManager::corpsTechsNameMap.end();
    title->setTexture(isKnown ? optionalTexture("modulesUI5", "ArmyGroup/" + named->second->assets)
                              : nullptr);
    title->adoptSize();
    centreOn(title, {215, 34});
    purpose->setText(isKnown ? named->second->desc : "");
    const auto level = DataManager::corpsTechsMap.find(tech.lv);
    showEffect(tech.tid, level == DataManager::corpsTechsMap.end() ? CorpsTechsData() : *level->second);
}

void CorpsTechsItem::showEffect(int tech, const CorpsTechsData& level) {
    const Effect effect = effectOf(tech, level);
    const bool isGoods = tech == CorpsTechVO::GOODS;
    now->setText(isGoods ? coloured(BROWN, text("corps_xindewuping"))
                 : effect.title.empty()
                     ? ""
                     : coloured(BROWN, text("rankArena_dangqian") + effect.title) + effect.now);
    next->setText(effect.next.empty() ? ""
                                      : coloured(BROWN, text("corps_shenjitishen")) + "<br>" + effect.next);
    const bool opensGoods = !level.quartermaster.empty() && level.quartermaster[0].size() > 1;
    goods->setVisible(isGoods);
    goods->setEnabled(opensGoods);
    if (opensGoods)
        goodsPopup->setData(level.quartermaster);
}

void CorpsTechsItem::onDispose() {
    goodsPopup->dispose();
    Control::onDispose();
}

}  // namespace game::corps

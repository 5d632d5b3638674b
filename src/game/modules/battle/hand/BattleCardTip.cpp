/*
 * Extends the common card tip with the name of the unit's owner and a list of its buffs. show()
 * fills the single shared tip and opens it, and commitData() later writes the owner and puts the
 * buffs into the scroll container of the skills. A weak pointer to the tip lets close() and
 * instance() work before the first show(), when there is nothing to close.
 */
#include "game/modules/battle/hand/BattleCardTip.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/SharedInstance.h"
#include "game/modules/battle/hand/BattleBuffTipItemRenderer.h"

namespace game::battle {

namespace {

Weak<BattleCardTip>& lastShown() {
    static Weak<BattleCardTip> tip;
    return tip;
}

}  // namespace

void BattleCardTip::show(Ref<CardData> card, std::string_view userName, Ref<ListCollection> buffs) {
    auto& tip = sharedInstance<BattleCardTip>();
    lastShown() = &tip;
    // The owner and the buffs must be in place before the data is set, because commitData() reads
    // them together with the card.
    tip.userName = userName;
    tip.buffs = std::move(buffs);
    tip.setData(card);
    tip.open();
}

void BattleCardTip::close() {
    if (const Ref<BattleCardTip> tip = lastShown().lock()) {
        tip->doClose();
        tip->buffs = nullptr;
    }
}

BattleCardTip* BattleCardTip::instance() {
    return lastShown().get();
}

BattleCardTip::BattleCardTip() = default;
BattleCardTip::~BattleCardTip() = default;

void BattleCardTip::initialize() {
    setName("battleCardTip");
    CardTip::initialize();
    imgNameBg->setHeight(63);
    lblOwner = add(label({.size = 20, .bold = true, .align = Align::Centre}), 295, 33, 265);
    lblCareer->setY(57);
    btnSource->setY(57);
    skillPanel->place(295, 93, 270, 279);
    scrollContainerSkill->place(300, 96, 260, 270);
    separator = picture("copy/light-line", "modulesUI");
    separator->place(0, 0, 230, 3);
    heading = label({.size = 20, .colour = Ink::ACCENT, .bold = true}, text("battle-zhuangtai"));
}

void BattleCardTip::commitData() {
    lblOwner->setText(text("battle-zhaohuanzhe") + userName);
    showBuffs();
    CardTip::commitData();
}

void BattleCardTip::showBuffs() {
    // Everything from the previous unit is detached first. After a unit with three buffs, a unit
    // with one would otherwise still show two old rows.
    separator->removeFromParent();
    heading->removeFromParent();
    for (const auto& row : rows)
        row->removeFromParent();
    if (!buffs || buffs->isEmpty())
        return;
    scrollContainerSkill->add(separator);
    scrollContainerSkill->add(heading);
    for (int i = 0; i < buffs->size(); ++i) {
        // Rows are created on demand and kept for later units, so `rows` is as long as the longest
        // list shown so far.
        if (i == std::ssize(rows))
            rows.push_back(make<BattleBuffTipItemRenderer>());
        rows[i]->setData(*buffs->at<BuffData>(i));
        scrollContainerSkill->add(rows[i]);
    }
}

}  // namespace game::battle

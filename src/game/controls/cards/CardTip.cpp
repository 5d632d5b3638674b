/*
 * Shows a card's picture, career, source and skills in a pop-up that callers share. show() stores
 * the card and opens the tip; the parts are filled later, when draw() finds the data flag set and
 * calls commitData(). After the texts are written, the skill text is measured, because only its
 * height tells whether the blinking arrow for more text is needed. A content manager opens, places
 * and closes the tip. close() and popUpContentManager() reach the tip through a weak reference, so
 * they also work when there is none.
 */
#include "game/controls/cards/CardTip.h"

#include "engine/display/Motion.h"
#include "engine/display/Stage.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/SharedInstance.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/records/common/CareerData.h"

namespace game {

namespace {

// Refers to the tip that show() used last without keeping it alive. Once that tip is destroyed,
// lock() gives null.
Weak<CardTip>& lastTip() {
    static Weak<CardTip> tip;
    return tip;
}

// Returns the card's skills. Cards without skills, such as tokens and books of war, have a description that says
// what they are for.
std::string skillText(const CardData& card) {
    std::string all;
    for (const auto& skill : card.skills)
        if (skill)
            all += coloured("#FF7100", skill->name + "：") + skill->desc + "\n";
    // A later skill is listed only while its level is still ahead. At grade 5, a skill with
    // need_level 10 appears, but one with need_level 5 does not.
    for (const auto& next : card.skills_next)
        if (next && next->next_skill && next->need_level > card.grade)
            all += coloured("#E5B68C",
                            "LV" + std::to_string(next->need_level) + "→" + next->next_skill->name + "：") +
                   coloured("#CDC4B6", next->next_skill->desc) + "\n";
    return all.empty() ? card.desc : all;
}

}  // namespace

void CardTipPopupContentManager::layout(Control& content, DisplayObject* source) {
    PopUpContentManager::layout(content, source);
    const double stageWidth = content.stage()->width(), halfWidth = stageWidth / 2;
    // The space on each side of the tip within one half. On a stage 1600 wide, a tip of 600 gets
    // 100, so x is 100 on the left or 900 on the right. On a stage 1000 wide the margin is -50,
    // and the limits below keep the tip on the stage, at 0 or 400.
    const double sideMargin = (halfWidth - content.width()) / 2;
    if (position_ == LEFT_POSITION)
        content.setX(std::max(0.0, sideMargin));
    else if (position_ != CENTER_POSITION)
        content.setX(std::min(stageWidth - content.width(), halfWidth + sideMargin));
}

// The shared tip -------------------------------------------------------------------------------------------

void CardTip::show(const Value& card, std::string_view position) {
    auto& tip = sharedInstance<CardTip>();
    lastTip() = &tip;
    tip.setData(card);
    tip.open(position);
}

void CardTip::close() {
    if (const Ref<CardTip> tip = lastTip().lock())
        tip->doClose();
}

CardTipPopupContentManager* CardTip::popUpContentManager() {
    const Ref<CardTip> tip = lastTip().lock();
    return tip ? &tip->manager() : nullptr;
}

CardTip::CardTip() : contentManager(make<CardTipPopupContentManager>()) {
}

void CardTip::open(std::string_view position) {
    if (contentManager->isOpen())
        return;
    // layout() reads the position, so it must be set before the manager opens the tip.
    contentManager->setPosition(position);
    contentManager->open(this, CustomPopUpManager::screenInFront());
}

void CardTip::doClose() {
    contentManager->close();
}

// Updates the tip even if the record of the card is the same, because its fields may have changed.
void CardTip::setData(const Value& card) {
    data_ = card;
    invalidate(Flag::Data);
}

// Parts of the tip -----------------------------------------------------------------------------------------

void CardTip::initialize() {
    setSize(600, 410);
    createImgBottom();
    createImgBorder();
    biggerCard = add(make<BiggerCard>(), 15, 8);
    biggerCard->setName("biggerCard");
    imgNameBg = add(picture("name-background", "cardParts"), 295, 30);
    lblCareer = add(label({.size = 26, .bold = true, .align = Align::Centre}), 295, 32, 265);
    btnSource = add(make<SourceButton>(), 295, 30);

    skillPanel = add(panel(Panel::PANEL_EIGHTTEEN), 295, 66, 270, 306);
    scrollContainerSkill =
        add(make<ScrollContainer>(Column{.gap = 6, .horizontal = EntryAlign::Centre}), 300, 68, 260, 300);
    lblSkill =
        scrollContainerSkill->add(label({.size = 22, .colour = Ink::ACCENT, .bold = true}, text("nengli")));
    lblSkillDesc = scrollContainerSkill->add(
        paragraph({.size = 22, .colour = Ink::PLAIN, .bold = true, .leading = 8}), 0, 0, 234);
    lblSkillDesc->setMinHeight(25);
    scrollContainerSkill->on("scrollComplete", this, &CardTip::showArrow);

    imgNextArrow = add(picture("next-arrow", "scene"));
    imgNextArrow->place(440 - imgNextArrow->width() / 2, 366);
    imgNextArrow->setTouchable(false);
    arrowBlinking = fadeTo(imgNextArrow.get(), 0, 0.3);
    arrowBlinking->setRepeat(0)->setReverse();
    // showArrow() doesn't start the animation off the stage, so it has to run again when the tip
    // arrives there.
    on("addedToStage", this, &CardTip::showArrow);
    on("removedFromStage", this, [this] { Clock::main().remove(arrowBlinking.get()); });
    createCloseButton();
}

void CardTip::draw() {
    Popup::draw();
    if (isInvalid(Flag::Data))
        commitData();
}

void CardTip::commitData() {
    // Data that isn't a CardData leaves the parts unchanged, but the text still returns to its
    // start.
    if (const auto card = data_.as<CardData>())
        commitCardData(card);
    scrollerValidate();
}

void CardTip::commitCardData(const Ref<CardData>& card) {
    // An unknown career empties the label. Otherwise the shared tip would keep the career of the
    // card before.
    const auto career = DataManager::getProfessionDataById(Value(card->career).toInt());
    lblCareer->setText(career ? career->name : "");
    lblSkillDesc->setText(skillText(*card));
    btnSource->setSources(card->source);
    biggerCard->setData(card);
    // The record may be the same object with changed fields, so the large picture is marked for
    // drawing in any case.
    biggerCard->invalidate(Flag::Data);
}

void CardTip::scrollerValidate() {
    scrollContainerSkill->scrollToStart();
    // The container knows the height of the text only after both have been laid out.
    lblSkillDesc->validate();
    scrollContainerSkill->validate();
    showArrow();
}

// The arrow blinks only while it is visible. Otherwise every frame would have to be drawn again.
void CardTip::showArrow() {
    // Half a pixel of tolerance counts as the end: with a maximum of 120, the arrow disappears
    // from 119.5 on. If the text fits, the maximum is 0 and the arrow stays hidden.
    const bool hasMoreText = scrollContainerSkill->scrollY() < scrollContainerSkill->maxScrollY() - 0.5;
    imgNextArrow->setVisible(hasMoreText);
    if (hasMoreText && isOnStage())
        Clock::main().add(arrowBlinking.get());
    else
        Clock::main().remove(arrowBlinking.get());
}

}  // namespace game

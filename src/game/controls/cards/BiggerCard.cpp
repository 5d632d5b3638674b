/*
 * Builds the large card once in initialize, then refills the same parts whenever draw finds new
 * data. Positions that depend on a picture or text are set after it, because they use its size.
 * Without a card, draw leaves the parts as they are.
 */
#include "game/controls/cards/BiggerCard.h"

#include "game/controls/Create.h"
#include "game/controls/cards/CardFace.h"

namespace game {

void BiggerCard::initialize() {
    setSize(WIDTH, HEIGHT);
    background = add(make<ImageLoader>(), 22, 45);
    halo = add(make<Image>());
    flames = add(make<Image>(), 22, 45);
    figure = add(make<ImageLoader>());
    frame = add(make<Image>(), 19, 25);
    careerIcon = add(make<Image>());
    stars = add(make<Image>());
    add(picture("cd-icon", "cardParts"), 20, 27);
    damageIcon = add(make<Image>(), 30, 319);
    lifeIcon = add(picture("hp-icon", "cardParts"), 160, 319);
    roundsText = add(numberText(50), 42, 21);
    damageText = add(numberText(46));
    lifeText = add(numberText(46));
    gradeText = add(numberText(46));
    nameText = add(make<Text>("", textFormat(24, 0xFFFFFF, true)));
    // The width has room for one character, so the name is written from top to bottom.
    nameText->setWrapWidth(35);
}

void BiggerCard::draw() {
    if (const auto card = data_.as<CardData>(); card && isInvalid(Flag::Data))
        showCard(*card);
}

void BiggerCard::showCard(const CardData& card) {
    const std::string awakenedSuffix = isAwakened(card) ? "x" : "";
    // Awakened cards use pictures three numbers higher: with lv 3, the frame is "box6-1" and the
    // halo "box6-2". The stars still show the plain lv, here "star3".
    const std::string quality = std::to_string(card.lv + (isAwakened(card) ? 3 : 0));
    const auto [backgroundFile, figureFile] = largePictureFiles(card);
    background->setSource(backgroundFile);
    figure->setSource(figureFile);
    figure->place(card.isSkill ? 15 : 20, 25);
    setPicture(*frame, "box" + quality + "-1");
    setPicture(*halo, "box" + quality + "-2");
    halo->place(frame->x() + frame->width() - 47 - halo->width(),
                frame->y() + (frame->height() - halo->height()) / 2 + 1.5);
    setPicture(*flames, flamesOf(card));
    setPicture(*careerIcon, "career" + card.career + awakenedSuffix);
    careerIcon->place(WIDTH - 21 - careerIcon->width(), 277);
    setPicture(*stars, "star" + std::to_string(card.lv));
    stars->place((WIDTH - stars->width()) / 2 + 1, 27);
    nameText->setText(card.name);
    // A long name must not cover the number of rounds above it.
    nameText->setScaleY(1);
    // The scale was set back to 1 first, because the height must be measured unscaled. A name 200
    // high gets 0.75 and fills 150 pixels, from y = 69 to 219. The lower limit of 1 prevents a
    // division by zero for an empty name.
    nameText->setScaleY(std::min(1.0, 150 / std::max(1.0, nameText->height())));
    nameText->place(29, 144 - nameText->height() / 2);
    showNumbers(card);
}

void BiggerCard::showNumbers(const CardData& card) {
    roundsText->setText(std::to_string(card.round));
    gradeText->setText(std::to_string(card.grade));
    // Centred on x = 239.5, but never beyond 253: a text 20 wide starts at 229.5, one 40 wide at
    // 213.
    gradeText->place(std::min(239.5 - gradeText->width() / 2, WIDTH - 27 - gradeText->width()), 25);

    setPicture(*damageIcon, "damage-type" + card.damage_type);
    // The life icon is the right limit, so a long damage number shrinks before it reaches that
    // icon.
    writeNumberBeside(*damageText, card.damage, *damageIcon, 3, lifeIcon->x());
    writeNumberBeside(*lifeText, card.hp, *lifeIcon, 0, WIDTH - 27);
    // Spells have no attack and no life.
    setAllVisible(!card.isSkill, background, damageIcon, damageText, lifeIcon, lifeText);
}

}  // namespace game

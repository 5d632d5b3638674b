/*
 * Fills a list cell with the small picture of a card and lets the player carry that card away.
 * commitData runs for new cell data: it resets which parts are visible, has showCard choose
 * pictures and write numbers, and flattens the face last. The parts all lie in one container, so
 * setCardVisible can hide the card without touching the cell itself. carryOrTap reuses the
 * textures that showCard has set.
 */
#include "game/controls/cards/BaseCardItemRenderer.h"

#include "engine/display/DragDrop.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardFace.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/cards/CarriedCard.h"

namespace game {

namespace {

struct FacePictures {
    std::string frame;
    std::string background;
};

// The order of the checks matters: a card with career "9" keeps frame 0 even if it is awakened.
// With lv 3, an awakened card gets "small-box6" and "small-background6", a demonized one
// "small-box5" and "small-background7", and a plain one number 3 for both.
FacePictures facePicturesOf(const CardData& card) {
    const auto numbered = [](int frame, int background) {
        return FacePictures{"small-box" + std::to_string(frame),
                            "small-background" + std::to_string(background)};
    };
    if (card.isSkill)
        return {"skill-small-box" + std::to_string(card.lv), ""};
    if (card.career == "9")
        return numbered(0, card.lv);
    if (isAwakened(card))
        return numbered(card.lv + 3, card.lv + 3);
    return isDemonized(card) ? numbered(card.lv + 2, 7) : numbered(card.lv, card.lv);
}

}  // namespace

void BaseCardItemRenderer::initialize() {
    setSize(WIDTH, HEIGHT);
    face = add(make<Container>());
    imgBackground = face->add(make<Image>(), 2, 2);
    imgCard = face->add(make<Image>());
    imgFlames = face->add(make<Image>(), 2, 2);
    imgBox = face->add(make<Image>());
    imgCD = face->add(picture("cd-icon", "cardParts"), 4, 3);
    imgDamage = face->add(make<Image>(), 5, 117);
    imgHP = face->add(picture("small-hp-icon", "cardParts"), 53, 117);
    imgCareer = face->add(make<Image>());
    lblCD = face->add(createLabel(22));
    lblDamage = face->add(createLabel(22));
    lblHP = face->add(createLabel(22));
    lblLevel = face->add(createLabel(22));
}

Ref<Text> BaseCardItemRenderer::createLabel(int size) {
    return numberText(size);
}

void BaseCardItemRenderer::setCardVisible(bool visible) {
    face->setVisible(visible);
}

void BaseCardItemRenderer::commitData() {
    const Ref<CardData> card = data<CardData>();
    // Without a card, only imgCard stays, with the default picture. With a card, this also shows
    // again what showCard hid for an earlier spell, so it must run first.
    for (const auto& part : face->children())
        part->setVisible(card || part == imgCard);
    if (card)
        showCard(*card);
    else
        setPicture(*imgCard, "default");
    face->flatten();
}

void BaseCardItemRenderer::showCard(const CardData& card) {
    const FacePictures pictures = facePicturesOf(card);
    setPicture(*imgBackground, pictures.background, "cardSmall");
    setPicture(*imgCard, "c" + card.res, "");
    setPicture(*imgFlames, flamesOf(card), "cardSmall");
    setPicture(*imgBox, pictures.frame);
    setPicture(*imgDamage, "small-damage-type" + card.damage_type);
    setPicture(*imgCareer, "small-career" + card.career + (isAwakened(card) ? "x" : ""));
    imgCareer->place(WIDTH - 5 - imgCareer->width(), 95);

    writeNumberBeside(*lblCD, card.round, *imgCD, 0, WIDTH);
    writeNumberBeside(*lblDamage, card.damage, *imgDamage, 0, imgHP->x());
    writeNumberBeside(*lblHP, card.hp, *imgHP, 0, WIDTH - 4);
    lblLevel->setText(std::to_string(card.grade));
    // The level is centred on x = 92.5 but must end by 99. A text 10 wide starts at 87.5; one 20
    // wide would start at 82.5 and moves left to 79.
    lblLevel->place(std::min(92.5 - lblLevel->width() / 2, WIDTH - 5 - lblLevel->width()), 1);

    // Spells have no attack and no life. The same is true for the books that give experience.
    imgBackground->setVisible(!card.isSkill);
    setAllVisible(!card.isSkill && (card.damage != 0 || card.hp != 0), imgDamage, lblDamage, imgHP, lblHP);
}

// The drag starts as soon as the finger touches the card. If the finger lifts over the same card, the touch
// was a tap.
bool BaseCardItemRenderer::carryOrTap(Event& event, std::string_view format, double width, double height) {
    Touch& touch = Touch::of(event);
    if (!trackTouch(touch))
        return false;
    if (touch.began()) {
        if (!isTapEnabled())
            return false;
        const CarriedCard::Face pictures{imgBackground->texture(), imgCard->texture(), imgBox->texture(),
                                         imgFlames->texture()};
        // The offset of minus half the size puts the middle of the carried picture under the
        // finger: for 200 by 272, it is (-100, -136).
        startDrag(this, touch, {{std::string(format), data()}},
                  make<CarriedCard>(this, pictures, data(), Point{width, height}), {-width / 2, -height / 2});
        return false;
    }
    // A touch that something else has claimed does not count as a tap, even if it ends over this
    // cell.
    const bool isTap = touch.isOver(*this) && !touch.isClaimedByOtherThan(this);
    if (isTap)
        CardTip::show(data());
    return isTap;
}

}  // namespace game

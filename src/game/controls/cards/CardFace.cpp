/*
 * Holds the rules that both card sizes share: which form a card has, which pictures follow from
 * it, and how numbers fit beside icons.
 */
#include "game/controls/cards/CardFace.h"

#include "game/controls/Create.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"

namespace game {

// True for the ids 10001 to 10999; both limits are excluded.
bool isAwakened(const CardData& card) {
    return card.id > 10000 && card.id < 11000;
}

bool isDemonized(const CardData& card) {
    // A `hero_type` above 500 means that the card is awakened or demonized.
    return card.hero_type > 500 && !card.isSkill && !isAwakened(card);
}

std::string flamesOf(const CardData& card) {
    return isAwakened(card) ? "flames-awakened" : isDemonized(card) ? "flames-demonized" : "";
}

std::array<std::string, 2> largePictureFiles(const CardData& card) {
    const auto file = [](const std::string& name) {
        return GameConfig::getResourceUrl("card/" + name + ".png");
    };
    return {file("background" + std::to_string(card.lv + (isAwakened(card) ? 3 : 0))), file(card.res)};
}

Ref<Text> numberText(int size) {
    return make<Text>("", ResourceManager::instance().createCardBitmapFontTextFormat(size));
}

// The scale goes back to 1 before measuring, or an earlier shrink would distort the result. With
// an icon at x = 5, 20 wide, no gap and a limit of 53, there are 28 pixels: a text 40 wide gets
// the scale 0.7.
void writeNumberBeside(Text& text, int number, const Image& icon, double gap, double right) {
    const double left = icon.x() + icon.width() + gap;
    text.setText(std::to_string(number));
    text.setScale(1);
    text.setScale(std::min(1.0, (right - left) / text.width()));
    text.place(left, icon.y() + (icon.height() - text.height()) / 2);
}

void setPicture(Image& image, std::string_view name, std::string_view atlas) {
    image.setTexture(name.empty() ? nullptr : texture(name, atlas));
    image.adoptTextureSize();
}

}  // namespace game

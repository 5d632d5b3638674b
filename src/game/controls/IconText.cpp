#include "game/controls/IconText.h"

#include "game/controls/Currency.h"
#include "game/manager/ResourceManager.h"

namespace game {

namespace {

constexpr double ICON_SIZE = 34;

/// A label that centres all parts of a row vertically. AddImageLabel itself leaves the words before the first
/// picture at the lower edge of the row.
class CentredIconText : public AddImageLabel {
public:
    CentredIconText() : AddImageLabel(IMAGE_TILED_AND_TEXT_CENTER) {}

protected:
    void textHeightCenter(DisplayObject& element, const ElementBounds*, double top, double height) override {
        element.setY(top + (height - element.height()) / 2);
    }
};

}  // namespace

Ref<AddImageLabel> iconText(const FontOptions& options, std::string_view text) {
    auto label = make<CentredIconText>();
    label->setTextFormat(ResourceManager::instance().createTextFormat(
        options.size, options.colour, options.bold, options.align, false, false, options.leading));
    label->setText(text);
    return label;
}

std::string priceText(int amount, std::string_view code) {
    const Currency* currency = currencyOf(code);
    const bool hasIcon = currency && !currency->iconKey.empty();
    return std::to_string(amount) + (hasIcon ? "#!" + std::string(currency->iconKey) + "#" : "");
}

Ref<Image> currencyIcon(std::string_view code) {
    const Currency* currency = currencyOf(code);
    if (!currency)
        return make<Image>();
    if (!currency->icon.empty())
        return picture(currency->icon);
    auto icon = picture(currencyPicture(code), "items");
    icon->place(0, 0, ICON_SIZE, ICON_SIZE);
    return icon;
}

}  // namespace game

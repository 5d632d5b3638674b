// AddImageLabel: splits the text into words and pictures, and creates their parts.
#include "game/controls/AddImageLabel.h"

#include "engine/text/Characters.h"
#include "engine/text/Text.h"
#include "game/controls/Create.h"
#include "game/controls/Currency.h"
#include "game/controls/MarkedText.h"
#include "game/manager/DataManager.h"
#include "game/manager/ResourceManager.h"
#include "game/records/common/AddImageLabelData.h"

namespace game {

namespace {

constexpr std::string_view BREAK_KEY = "br";
constexpr const char* CARD_ATLAS = "cardParts";

std::string joinTags(const std::vector<std::string>& tags) {
    std::string joinedTags;
    for (const std::string& tag : tags)
        joinedTags += tag;
    return joinedTags;
}

}  // namespace

AddImageLabel::AddImageLabel(std::string_view style, bool isCardText)
    : isOverlapping(style.starts_with("image_overlap")),
      isCentred(style.ends_with("center")),
      isCardText(isCardText) {
}

AddImageLabel::~AddImageLabel() = default;

void AddImageLabel::setText(std::string_view text) {
    update(this, text_, std::string(text), Flag::Data);
}

void AddImageLabel::setTextFormat(Ref<const TextFormat> textFormat) {
    format = std::move(textFormat);
}

void AddImageLabel::setWidth(double width) {
    if (width == 0)
        useNaturalWidth();
    else
        Control::setWidth(width);
}

void AddImageLabel::draw() {
    if (!isInvalid(Flag::Data))
        return;
    commitText();
    updateNaturalSize();
}

void AddImageLabel::commitText() {
    removeArr();
    if (text_.empty())
        return;
    const std::deque<std::string> pieces = splitAtMarks(text_);
    const int characterWidth = getAstrWidth(text_);
    // A short text without pictures needs only one label, which wraps by itself. "Short" means here: the text
    // has no more characters than an average character has pixels in width.
    if (pieces.size() == 1 && characterCount(pieces[0]) <= static_cast<std::size_t>(characterWidth)) {
        rows.push_back({getLabel(pieces[0], hasFixedWidth() ? width() : 0)});
        return setTextAlign();
    }
    // Every second piece is a key. The other pieces are words, even if they look like a key, such as "g".
    for (std::size_t i = 0; i < pieces.size(); ++i)
        if (const bool isKey = i % 2 == 1; isKey && isIcon(pieces[i]))
            appendElement(getIcon(pieces[i]));
        else if (isKey && pieces[i] == BREAK_KEY)
            breakRow();
        else
            appendWords(pieces[i], characterWidth);
    setTextAlign();
}

void AddImageLabel::appendWords(std::string_view words, int characterWidth) {
    while (!words.empty()) {
        const std::string_view rowPart = getNewHtmlStr(words, charactersThatFit(characterWidth));
        appendElement(getLabel(joinTags(openTags) + std::string(rowPart)));
        updateOpenTags(openTags, rowPart);
        words.remove_prefix(rowPart.size());
    }
}

double AddImageLabel::widthOf(std::string_view piece) const {
    engine::Text text(joinTags(openTags) + std::string(piece), format);
    text.setMarkup(true);
    return text.width();
}

std::string_view AddImageLabel::getNewHtmlStr(std::string_view piece, int length) {
    const int count = visibleCharacterCount(piece);
    if (count <= length && widthOf(piece) <= wrapWidth())
        return piece;
    // The estimate uses the average width of the whole text. Wide characters need more room, so measure this
    // piece.
    length = std::min(length, count);
    std::string_view rowPart = visibleBeginning(piece, length);
    const double availableWidth = remainingWidth(static_cast<int>(widthOf(rowPart) / length));
    while (length > 1 && widthOf(rowPart) > availableWidth)
        rowPart = visibleBeginning(piece, --length);

    // If no tag is open at the end of this piece, one more character may fit into the row.
    std::vector<std::string> stillOpenTags = openTags;
    updateOpenTags(stillOpenTags, rowPart);
    const std::string_view longerPart = visibleBeginning(piece, length + 1);
    const bool mayGrow = stillOpenTags.empty() && previousElement && hasFixedWidth();
    return mayGrow && previousElement->area.right() + widthOf(longerPart) <= width() ? longerPart : rowPart;
}

Ref<Texture> AddImageLabel::textureOf(std::string_view key) const {
    if (isCardText) {
        const Ref<TextureAtlas> parts = ResourceManager::instance().getTextureAtlas(CARD_ATLAS);
        return parts ? Ref<Texture>(parts->find(key)) : nullptr;
    }
    const auto row = DataManager::addImageLabelMap.find(key);
    return texture(row == DataManager::addImageLabelMap.end() ? currencyOf(key)->icon : row->second->res);
}

// Checks the table and the list of currencies, because some currencies can be missing in the table.
bool AddImageLabel::isIcon(std::string_view key) const {
    if (isCardText)
        return textureOf(key) != nullptr;
    const Currency* currency = currencyOf(key);
    return DataManager::addImageLabelMap.contains(key) ||
           (currency && currency->iconKey == key && !currency->icon.empty());
}

Ref<Image> AddImageLabel::getIcon(std::string_view key) {
    auto picture = add(make<Image>(textureOf(key)));
    elements.push_back(picture);
    return picture;
}

Ref<CustomLabel> AddImageLabel::getLabel(std::string_view text, double width) {
    auto label = add(make<CustomLabel>());
    label->setMarkup(true);
    label->setFormat(format);
    label->setText(text);
    if (width > 0) {
        label->setWidth(width);
        label->setWrap(true);
    }
    label->validate();
    elements.push_back(label);
    return label;
}

int AddImageLabel::getAstrWidth(std::string_view text) const {
    const std::string visible = visibleText(text);
    const auto count = static_cast<double>(characterCount(visible));
    return count > 0 ? static_cast<int>(engine::Text(visible, format).width() / count) : 0;
}

void AddImageLabel::removeArr() {
    for (const Element& element : std::exchange(elements, {}))
        element->dispose();
    rows.clear();
    openTags.clear();
    previousElement.reset();
}

void AddImageLabel::onDispose() {
    removeArr();
    Control::onDispose();
}

}  // namespace game

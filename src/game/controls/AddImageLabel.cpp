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

constexpr std::string_view BREAK = "br";
constexpr const char* CARD_ATLAS = "cardParts";

std::string joined(const std::vector<std::string>& tags) {
    std::string all;
    for (const std::string& tag : tags)
        all += tag;
    return all;
}

}  // namespace

AddImageLabel::AddImageLabel(std::string_view style, bool isCardText)
    : isOverlapping(style.starts_with("image_overlap")),
      isCentred(style.ends_with("center")),
      isCardText(isCardText) {
}

AddImageLabel::~AddImageLabel() = default;

void AddImageLabel::setText(std::string_view text) {
    update(this, content, std::string(text), Flag::Data);
}

void AddImageLabel::setTextFormat(Ref<const TextFormat> textFormat) {
    format = std::move(textFormat);
}

void AddImageLabel::setWidth(double width) {
    if (width == 0)
        freeWidth();
    else
        Control::setWidth(width);
}

void AddImageLabel::draw() {
    if (!isInvalid(Flag::Data))
        return;
    commitText();
    measure();
}

void AddImageLabel::commitText() {
    removeArr();
    if (content.empty())
        return;
    const std::deque<std::string> pieces = cutAtMarks(content);
    const int characterWidth = getAstrWidth(content);
    if (pieces.size() == 1 && characterCount(pieces[0]) <= static_cast<std::size_t>(characterWidth)) {
        rows.push_back({getLabel(pieces[0], hasOwnWidth() ? width() : 0)});
        return setTextAlign();
    }
    // Only every second piece is a key. The words between the keys can look like a key too, for example a
    // single digit.
    for (std::size_t i = 0; i < pieces.size(); ++i)
        if (const bool isKey = i % 2 == 1; isKey && isIcon(pieces[i]))
            append(getIcon(pieces[i]));
        else if (isKey && pieces[i] == BREAK)
            breakRow();
        else
            appendWords(pieces[i], characterWidth);
    setTextAlign();
}

void AddImageLabel::appendWords(std::string_view words, int characterWidth) {
    while (!words.empty()) {
        const std::string_view head = getNewHtmlStr(words, rowLength(characterWidth));
        append(getLabel(joined(openTags) + std::string(head)));
        followTags(openTags, head);
        words.remove_prefix(head.size());
    }
}

double AddImageLabel::widthOf(std::string_view piece) const {
    engine::Text text(joined(openTags) + std::string(piece), format);
    text.setMarkup(true);
    return text.width();
}

std::string_view AddImageLabel::getNewHtmlStr(std::string_view piece, int length) {
    const int count = visibleCount(piece);
    if (count <= length && widthOf(piece) <= wrapWidth())
        return piece;
    // The estimate uses the average width of the whole text. Wide characters need more room, so measure this
    // piece.
    length = std::min(length, count);
    std::string_view head = firstVisible(piece, length);
    const double free = room(static_cast<int>(widthOf(head) / length));
    while (length > 1 && widthOf(head) > free)
        head = firstVisible(piece, --length);

    // If no tag is open at the end of this piece, one more character may fit into the row.
    std::vector<std::string> open = openTags;
    followTags(open, head);
    const std::string_view longer = firstVisible(piece, length + 1);
    const bool mayGrow = open.empty() && previous && hasOwnWidth();
    return mayGrow && previous->area.right() + widthOf(longer) <= width() ? longer : head;
}

Ref<Texture> AddImageLabel::textureOf(std::string_view key) const {
    if (isCardText) {
        const Ref<TextureAtlas> parts = ResourceManager::instance().getTextureAtlas(CARD_ATLAS);
        return parts ? Ref<Texture>(parts->find(key)) : nullptr;
    }
    const auto row = DataManager::addImageLabelMap.find(key);
    return texture(row == DataManager::addImageLabelMap.end() ? currencyOf(key)->icon : row->second->res);
}

// Besides the server's table, the game's own currencies are checked: the table may not contain all of them.
bool AddImageLabel::isIcon(std::string_view key) const {
    if (isCardText)
        return textureOf(key) != nullptr;
    const Currency* currency = currencyOf(key);
    return DataManager::addImageLabelMap.contains(key) ||
           (currency && currency->key == key && !currency->icon.empty());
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
    previous.reset();
}

void AddImageLabel::onDispose() {
    removeArr();
    Control::onDispose();
}

}  // namespace game

#include "game/controls/AddImageLabel.h"

#include <deque>

#include "engine/text/Characters.h"
#include "engine/text/Text.h"
#include "game/controls/Create.h"
#include "game/controls/Currency.h"
#include "game/manager/DataManager.h"
#include "game/manager/ResourceManager.h"
#include "game/records/common/AddImageLabelData.h"

namespace game {

namespace {

constexpr double WITHOUT_END = 2048;
constexpr std::string_view MARK = "#!";
constexpr std::string_view BREAK = "br";
constexpr const char* CARD_ATLAS = "cardParts";

/// A tag, an entity or a character: what must not be cut in two.
struct Token {
    std::string_view text;
    bool isTag;
};

Token firstToken(std::string_view text) {
    const char ending = text.front() == '<' ? '>' : text.front() == '&' ? ';' : 0;
    const std::size_t end = ending ? text.find(ending) : text.npos;
    const bool isTag = ending == '>' && end != text.npos;
    if (isTag || (end != text.npos && end < 10))
        return {text.substr(0, end + 1), isTag};
    return {text.substr(0, nextCharacter(text, 0)), false};
}

int visibleCount(std::string_view text) {
    int count = 0;
    while (!text.empty()) {
        const Token token = firstToken(text);
        count += !token.isTag;
        text.remove_prefix(token.text.size());
    }
    return count;
}

// With the closing tags that follow them.
std::string_view firstVisible(std::string_view text, int count) {
    std::size_t end = 0;
    while (end < text.size() && (count > 0 || text.substr(end).starts_with("</"))) {
        const Token token = firstToken(text.substr(end));
        end += token.text.size();
        count -= !token.isTag;
    }
    return text.substr(0, end);
}

// What a tag began goes on behind pictures and in the next row.
void followTags(std::vector<std::string>& open, std::string_view text) {
    while (!text.empty()) {
        const Token token = firstToken(text);
        text.remove_prefix(token.text.size());
        if (!token.isTag)
            continue;
        if (!token.text.starts_with("</"))
            open.emplace_back(token.text);
        else if (!open.empty())
            open.pop_back();
    }
}

std::string joined(const std::vector<std::string>& tags) {
    std::string all;
    for (const std::string& tag : tags)
        all += tag;
    return all;
}

// Text, key, text, key, ..., text. Line ends are marks of their own.
std::deque<std::string> cutAtMarks(std::string_view text) {
    std::string marked;
    for (const char c : withLineBreaks(text))
        marked += c == '\n' || c == '\r' ? "#!br#" : std::string(1, c);
    std::deque<std::string> pieces;
    std::size_t start = 0;
    while (true) {
        const std::size_t mark = marked.find(MARK, start);
        const std::size_t end = mark == marked.npos ? mark : marked.find('#', mark + MARK.size());
        pieces.push_back(marked.substr(start, end == marked.npos ? end : mark - start));
        if (end == marked.npos)
            return pieces;
        pieces.push_back(marked.substr(mark + MARK.size(), end - mark - MARK.size()));
        start = end + 1;
    }
}

bool isPicture(const DisplayObject& element) {
    return dynamic_cast<const Image*>(&element);
}

}  // namespace

AddImageLabel::AddImageLabel(std::string_view style, bool isCardText)
    : isOverlapping(style.starts_with("image_overlap")),
      isCentred(style.ends_with("center")),
      isCardText(isCardText) {
}

AddImageLabel::~AddImageLabel() = default;

AddImageLabel::Place::Place(const DisplayObject& element)
    : area{element.x(), element.y(), element.width(), element.height()}, isPicture(game::isPicture(element)) {
}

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
    std::deque<std::string> pieces = cutAtMarks(content);
    const int characterWidth = getAstrWidth(content);
    if (pieces.size() == 1 && characterCount(pieces[0]) <= static_cast<std::size_t>(characterWidth)) {
        rows.push_back({getLabel(pieces[0], hasOwnWidth() ? width() : 0)});
        return setTextAlign();
    }
    while (!pieces.empty()) {
        std::string piece = std::move(pieces.front());
        pieces.pop_front();
        if (piece.empty())
            continue;
        if (isIcon(piece)) {
            append(getIcon(piece));
        } else if (piece == BREAK) {
            breakRow();
        } else {
            const std::string_view head = getNewHtmlStr(piece, rowLength(characterWidth));
            append(getLabel(joined(openTags) + std::string(head)));
            followTags(openTags, head);
            pieces.push_front(piece.substr(head.size()));
        }
    }
    setTextAlign();
}

double AddImageLabel::wrapWidth() const {
    return hasOwnWidth() ? width() : WITHOUT_END;
}

double AddImageLabel::room(int characterWidth) const {
    const double taken = previous ? previous->area.right() : 0;
    return hasOwnWidth() && taken + characterWidth < width() ? std::trunc(width() - taken) : wrapWidth();
}

// One character less than would fit on the whole.
int AddImageLabel::rowLength(int characterWidth) const {
    if (characterWidth <= 0)
        return INT_MAX;
    const int length = static_cast<int>(room(characterWidth) / characterWidth - 1);
    return std::max(1, length > 0 ? length : static_cast<int>(wrapWidth() / characterWidth - 1));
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
    // Where wide characters meet, fewer fit than on the whole.
    length = std::min(length, count);
    std::string_view head = firstVisible(piece, length);
    const double free = room(static_cast<int>(widthOf(head) / length));
    while (length > 1 && widthOf(head) > free)
        head = firstVisible(piece, --length);

    // Outside of coloured words one more may fit behind what stands in the row already.
    std::vector<std::string> open = openTags;
    followTags(open, head);
    const std::string_view longer = firstVisible(piece, length + 1);
    const bool mayGrow = open.empty() && previous && hasOwnWidth();
    return mayGrow && previous->area.right() + widthOf(longer) <= width() ? longer : head;
}

// The next element will find no room behind it.
void AddImageLabel::breakRow() {
    if (!previous)
        return;
    previous->area.width = wrapWidth();
    previous->isPicture = false;
}

void AddImageLabel::append(const Element& element) {
    const Place* before = previous ? &*previous : nullptr;
    bool isNewRow = false;
    if (!before) {
        rows.emplace_back();
        row = {0, element->height()};
    } else if (before->area.right() + element->width() >= wrapWidth()) {
        beginRow(*element);
        isNewRow = true;
    } else if (element->height() > row.height) {
        row.height = std::trunc(element->height());
        changeRowAnyOneY(*element);
    } else {
        setRowOneXandY(*element, before, row.top, row.height);
    }
    rows.back().push_back(element);
    if (isNewRow && before && liesOver(*element, *before))
        joinRowAbove(element);
    previous = Place(*element);
}

void AddImageLabel::beginRow(DisplayObject& element) {
    rowAbove = row;
    rows.emplace_back();
    element.place(0, row.top + row.height + (format ? format->leading : 0));
    row = {std::trunc(element.y()), std::trunc(element.height())};
}

// Pictures that lie over each other are never parted.
void AddImageLabel::joinRowAbove(const Element& picture) {
    rows.pop_back();
    rows.back().push_back(picture);
    setRowOneXandY(*picture, &*previous, previous->area.y, previous->area.height);
    row = rowAbove;
}

bool AddImageLabel::liesOver(const DisplayObject& element, const Place& before) const {
    return isOverlapping && before.isPicture && isPicture(element);
}

void AddImageLabel::setRowOneXandY(DisplayObject& element, const Place* before, double top, double height) {
    if (isOverlapping)
        imageOverLap(element, before);
    else
        imageTiled(element, before);
    if (isCentred)
        textHeightCenter(element, before, top, height);
    else
        textHeightHorizontal(element, before, top, height);
}

void AddImageLabel::imageOverLap(DisplayObject& element, const Place* before) {
    if (before && liesOver(element, *before))
        element.setX(before->area.centre().x - element.width() / 2);
    else
        imageTiled(element, before);
}

void AddImageLabel::imageTiled(DisplayObject& element, const Place* before) {
    if (before)
        element.setX(before->area.right() + spacing);
}

void AddImageLabel::textHeightCenter(DisplayObject& element, const Place* before, double top, double height) {
    if (before && !liesOver(element, *before))
        element.setY(top + (height - element.height()) / 2);
    else
        textHeightHorizontal(element, before, top, height);
}

void AddImageLabel::textHeightHorizontal(DisplayObject& element, const Place* before, double top,
                                         double height) {
    if (before && liesOver(element, *before))
        element.setY(before->area.centre().y - element.height() / 2);
    else
        element.setY(top + height - element.height());
}

void AddImageLabel::changeRowAnyOneY(DisplayObject& taller) {
    Row all = rows.back();
    all.emplace_back(&taller);
    // A first element has nothing to be aligned with until a second one has joined it.
    const Place neighbour;
    if (isCentred)
        textHeightCenter(*all[0], all.size() > 2 ? &neighbour : nullptr, row.top, row.height);
    else
        textHeightHorizontal(*all[0], nullptr, row.top, row.height);
    for (std::size_t i = 1; i < all.size(); ++i) {
        const Place before(*all[i - 1]);
        setRowOneXandY(*all[i], &before, row.top, row.height);
    }
}

void AddImageLabel::setTextAlign() {
    if (!hasOwnWidth() || !format || format->align != Align::Centre)
        return;
    for (const Row& row : rows) {
        const auto below = [&](std::size_t i) { return i > 0 ? Place(*row[i - 1]) : Place(); };
        double total = 0;
        for (std::size_t i = 0; i < row.size(); ++i)
            total += liesOver(*row[i], below(i)) ? 0 : row[i]->width();
        double x = std::trunc((width() - total) / 2);
        for (std::size_t i = 0; i < row.size(); ++i) {
            const Place before = below(i);
            if (liesOver(*row[i], before)) {
                imageOverLap(*row[i], &before);
            } else {
                row[i]->setX(x);
                x += row[i]->width();
            }
        }
    }
}

// As wide as the end of the last element, which need not be the widest row.
void AddImageLabel::measure() {
    double bottom = 0;
    const Row& counted = hasOwnWidth() && !rows.empty() ? rows.back() : elements;
    for (const Element& element : counted)
        bottom = std::max(bottom, element->y() + element->height());
    const double right = elements.empty() ? 0 : elements.back()->x() + elements.back()->width();
    // Boxes lay themselves out again when they hear of it.
    if (!setNaturalSize(right, bottom))
        dispatch("resize");
}

Ref<Texture> AddImageLabel::textureOf(std::string_view key) const {
    if (isCardText) {
        const Ref<TextureAtlas> parts = ResourceManager::instance().getTextureAtlas(CARD_ATLAS);
        return parts ? Ref<Texture>(parts->find(key)) : nullptr;
    }
    const auto row = DataManager::addImageLabelMap.find(key);
    return texture(row == DataManager::addImageLabelMap.end() ? currencyOf(key)->icon : row->second->res);
}

// The table comes from the server, and may know fewer currencies than the game.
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
    std::string visible;
    const std::deque<std::string> pieces = cutAtMarks(text);
    for (std::size_t i = 0; i < pieces.size(); i += 2)
        for (std::string_view rest = pieces[i]; !rest.empty();) {
            const Token token = firstToken(rest);
            if (!token.isTag)
                visible += token.text;
            rest.remove_prefix(token.text.size());
        }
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

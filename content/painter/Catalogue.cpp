/*
 * Reads a catalogue line by line and turns it into sections with their pictures. A header line
 * opens one or more sections, and the picture lines after it go into all of them until the next
 * header. In each line, the $columns are filled from a table row first, then the braces are
 * expanded, and only then are the words parsed. Errors on the way are thrown as exceptions, and
 * readCatalogue() puts the file and line number before them. The Arguments of a picture note which
 * keys were asked for, so that leftover ones can be found.
 */
#include "content/painter/Catalogue.h"

#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <istream>
#include <iterator>
#include <set>
#include <sstream>
#include <stdexcept>

namespace painter {

namespace {

// Empty pieces are kept: "a,,b" gives three pieces, and an empty text gives one. The separator
// must not be empty, or the loop would never advance.
std::vector<std::string> split(const std::string& text, const std::string& separator) {
    std::vector<std::string> pieces;
    std::size_t start = 0;
    for (std::size_t end; (end = text.find(separator, start)) != std::string::npos;
         start = end + separator.size())
        pieces.push_back(text.substr(start, end - start));
    pieces.push_back(text.substr(start));
    return pieces;
}

// The whole text has to be a number, so "12px" is refused. Text that is no number and numbers out
// of range both raise a logic_error in std::stod and end in the same message.
double parseNumber(const std::string& text) {
    std::size_t length = 0;
    try {
        const double number = std::stod(text, &length);
        if (length == text.size())
            return number;
    } catch (const std::logic_error&) {
    }
    throw std::runtime_error("not a number: " + text);
}

// Accepts six lowercase hexadecimal digits, optionally with an alpha, such as "ff8000/0.5".
// Without an alpha the colour is opaque.
Colour parseColour(const std::string& text) {
    constexpr std::size_t DIGITS = 6;
    // Without a slash, this is the length of the text, so one comparison checks the number of
    // digits in both cases.
    const std::size_t slash = std::min(text.find('/'), text.size());
    if (slash != DIGITS || text.find_first_not_of("0123456789abcdef") < slash)
        throw std::runtime_error("not a colour: " + text);
    return {unsigned(std::stoul(text, nullptr, 16)),
            slash == text.size() ? 1 : parseNumber(text.substr(slash + 1))};
}

// `name` takes the place of the braces; `replacement` takes the place of $1, $2 and so on later in
// the line.
struct Choice {
    std::string name, replacement;
};

// Returns the choices between two braces: either a range of numbers, or words that are separated by commas.
std::vector<Choice> parseChoices(const std::string& inside) {
    std::vector<Choice> result;
    std::size_t dots = inside.find("..");
    if (dots != std::string::npos && inside.find(',') == std::string::npos) {
        // {01..12} keeps its leading zeros. Frames are sorted by name, so 02 has to come before 10.
        for (int i = std::stoi(inside); i <= std::stoi(inside.substr(dots + 2)); ++i) {
            // In "08..10", `dots` is 2, the length of the first number, so the names are 08, 09
            // and 10. The replacements are 8, 9 and 10, without zeros.
            std::string number = std::to_string(i);
            if (inside[0] == '0')
                number.insert(0, dots - std::min(dots, number.size()), '0');
            result.push_back({number, std::to_string(i)});
        }
        return result;
    }
    for (const std::string& piece : split(inside, ",")) {
        std::size_t colon = piece.find(':');
        std::string name = piece.substr(0, colon);
        // "a:red|big,b" gives the choice a with the replacement "red big", and b, which replaces
        // itself. The bar stands for a space, because a real space would split the words of the
        // line.
        std::string replacement = colon == std::string::npos ? name : piece.substr(colon + 1);
        std::replace(replacement.begin(), replacement.end(), '|', ' ');
        result.push_back({name, replacement});
    }
    return result;
}

void replaceAll(std::string& text, const std::string& oldText, const std::string& newText) {
    // The search goes on behind the inserted text, so a new text that contains the old one causes
    // no endless loop.
    for (std::size_t at = 0; (at = text.find(oldText, at)) != std::string::npos; at += newText.size())
        text.replace(at, oldText.size(), newText);
}

// Makes several lines from a line with braces, one for each choice. `number` is the number of the next pair
// of braces.
void expandChoices(const std::string& line, int number, std::vector<std::string>& result) {
    // Expands the first pair of braces and calls itself for the rest. "icon_{a:red,b:blue} 64x64
    // $1" becomes "icon_a 64x64 red" and "icon_b 64x64 blue". Two pairs with 2 and 3 choices make
    // 6 lines.
    std::size_t open = line.find('{');
    std::size_t close = line.find('}', open);
    if (open == std::string::npos || close == std::string::npos) {
        result.push_back(line);
        return;
    }
    for (const Choice& choice : parseChoices(line.substr(open + 1, close - open - 1))) {
        // Only the text behind the braces is searched for their $number, so a reference has to
        // come after its braces.
        std::string rest = line.substr(close + 1);
        replaceAll(rest, "$" + std::to_string(number), choice.replacement);
        expandChoices(line.substr(0, open) + choice.name + rest, number + 1, result);
    }
}

// Replaces each $column by the row's cell. Returns "" if one of these cells is missing.
std::string fillColumns(const std::string& line, const Row& row) {
    std::string result;
    std::size_t start = 0;
    for (std::size_t mark; (mark = line.find('$', start)) != std::string::npos;) {
        std::size_t end = mark + 1;
        while (end < line.size() && (std::isalnum(static_cast<unsigned char>(line[end])) || line[end] == '_'))
            ++end;
        result += line.substr(start, mark - start);
        start = end;
        std::string column = line.substr(mark + 1, end - mark - 1);
        // A name that begins with a digit belongs to a pair of braces. It stays in the line for
        // expandChoices(), which runs later.
        if (!column.empty() && std::isdigit(static_cast<unsigned char>(column[0])))
            result += line.substr(mark, end - mark);
        else if (auto cell = row.find(column); cell != row.end())
            result += cell->second;
        else
            return "";
    }
    return result + line.substr(start);
}

// Estimates the width of a word in pixels. A Chinese character is about as wide as it is high, any other
// letter about half as wide.
int estimateWidth(const std::string& word, int height) {
    double widthInLetters = 0;
    // In UTF-8, bytes from 0xc0 up begin a character of several bytes, and those from 0x80 to 0xbf
    // continue one and add nothing. At height 20, two Latin letters give 22 pixels and two Chinese
    // characters 36.
    for (unsigned char byte : word)
        widthInLetters += byte < 0x80 ? 0.55 : byte >= 0xc0 ? 1 : 0;
    return int(height * (0.25 + 0.78 * widthInLetters));
}

Picture parsePicture(const std::string& line, const std::string& place) {
    std::vector<std::string> parts = wordsOf(line);
    std::size_t sizeSign = parts.size() < 3 ? std::string::npos : parts[1].find('x');
    if (sizeSign == std::string::npos)
        throw std::runtime_error("a picture needs a name, a size and a recipe: " + line);
    // std::stoi stops at the x and reads decimal numbers, so "0x20" is width 0 and height 20.
    // Width 0 means that the width is estimated from the first word after the recipe.
    int width = std::stoi(parts[1]), height = std::stoi(parts[1].substr(sizeSign + 1));
    if (width == 0 && parts.size() > 3)
        width = estimateWidth(parts[3], height);
    return {parts[0], width, height, parts[2], Arguments({parts.begin() + 3, parts.end()}), line, place};
}

// The caller has already cut the header to two words for a folder and three for an atlas. Other
// kinds than preload and ondemand serve as the directory: kind "ui" and name "icons" give
// "ui/icons.png" and "ui/icons.xml".
Section parseSection(const std::vector<std::string>& header, const std::string& place) {
    if (header[0] == "folder")
        return {"", "", header[1], {}, place};
    const std::string &kind = header[1], &name = header[2];
    if (kind != "preload" && kind != "ondemand")
        return {kind + "/" + name + ".png", kind + "/" + name + ".xml", "", {}, place};
    std::string folder = kind == "preload" ? "preload/" : "dyload/";
    return {"assets/atlasATF/" + folder + name + ".atf",
            "assets/atlasXML/" + folder + name + ".xml",
            "",
            {},
            place};
}

// Returns the rows of a data table. `selection` is the table's name, or the name with a condition, such as
// "card[career>50]". The signs =, > and < are possible.
std::vector<Row> selectRows(const std::string& selection, const TableReader& tables) {
    std::size_t open = selection.find('[');
    std::vector<Row> rows = tables(selection.substr(0, open));
    if (open == std::string::npos)
        return rows;
    std::size_t sign = selection.find_first_of("=<>", open);
    if (sign == std::string::npos)
        throw std::runtime_error("no condition: " + selection);
    std::string column = selection.substr(open + 1, sign - open - 1);
    // std::stod stops at the closing bracket, so "50]" is read as 50.
    double limit = std::stod(selection.substr(sign + 1));
    // Rows without the column are dropped. A cell that doesn't begin with a number counts as 0.
    std::erase_if(rows, [&](const Row& row) {
        auto cell = row.find(column);
        double value = cell == row.end() ? 0 : std::strtod(cell->second.c_str(), nullptr);
        return cell == row.end() || !(selection[sign] == '='   ? value == limit
                                      : selection[sign] == '<' ? value < limit
                                                               : value > limit);
    });
    return rows;
}

// Takes the lines in their order and remembers the open sections between them. It keeps only a
// reference to the table reader, which has to outlive it.
class Reader {
public:
    explicit Reader(const TableReader& tables) : tables(tables) {}

    /// `linePlace` is the file and the number of the line.
    void readLine(const std::string& line, const std::string& linePlace) {
        place = linePlace;
        std::vector<std::string> lineWords = wordsOf(line);
        if (lineWords.empty() || lineWords[0][0] == '#')
            return;
        bool isForEachRow = lineWords[0] == "each";
        std::string pattern =
            isForEachRow ? line.substr(line.find(lineWords[1]) + lineWords[1].size()) : line;
        // A line without "each" gets one empty row, so the same loops handle both kinds and run
        // once for it.
        std::vector<Row> rows = isForEachRow ? selectRows(lineWords[1], tables) : std::vector<Row>(1);
        const std::string& firstWord = lineWords[isForEachRow ? 2 : 0];
        if (firstWord == "atlas" || firstWord == "folder")
            beginSections(pattern, rows);
        else
            addPictures(pattern, rows, isForEachRow);
    }

    std::vector<Section> sections;

private:
    // A section that gets the pictures of the following lines. In these lines, $column stands for a cell of
    // `row`, the row of the data table for which the section was made.
    struct OpenSection {
        // An index and not a pointer, because `sections` grows and may move its elements.
        std::size_t index;
        Row row;
        std::set<std::string> pictureNames;
    };

    void beginSections(const std::string& pattern, const std::vector<Row>& rows) {
        // A new header closes the earlier sections; later pictures no longer reach them.
        openSections.clear();
        std::set<std::string> names;
        for (const Row& row : rows) {
            std::vector<std::string> headers;
            // Adds "$1" at the end of the header. If the name of the atlas has braces, the words of the
            // choice replace it. Below they are cut off again and stored as $choice.
            expandChoices(fillColumns(pattern, row) + "  $1", 1, headers);
            for (const std::string& header : headers) {
                std::vector<std::string> parts = wordsOf(header);
                std::size_t headerLength = parts[0] == "folder" ? 2 : 3;
                // Skips headers with too few words, such as those for a row without the needed
                // cell, and names that this line has already produced. Several rows with the same
                // name thus make one section.
                if (parts.size() < headerLength || !names.insert(parts[headerLength - 1]).second)
                    continue;
                Row cells = row;
                // "hero_{a:red|big,b:blue}" gives the section hero_a with the choice "red  big  ",
                // which the picture lines can use as $choice.
                for (std::size_t i = headerLength; i < parts.size(); ++i)
                    cells["choice"] += parts[i] + "  ";
                parts.resize(headerLength);
                // This has to come before the section is added, while the size is still the index
                // that the new section will get.
                openSections.push_back({sections.size(), cells, {}});
                sections.push_back(parseSection(parts, place));
            }
        }
    }

    void addPictures(const std::string& pattern, const std::vector<Row>& rows, bool mayRepeat) {
        if (openSections.empty())
            throw std::runtime_error("a picture before the first atlas");
        for (OpenSection& section : openSections)
            for (Row row : rows) {
                // insert() doesn't replace existing cells, so the picture's own row wins over the
                // section's row where both have a column.
                row.insert(section.row.begin(), section.row.end());
                std::vector<std::string> lines;
                expandChoices(fillColumns(pattern, row), 1, lines);
                for (const std::string& line : lines)
                    addPicture(section, line, mayRepeat);
            }
    }

    // Several rows may describe the same picture, for instance the grades of a card. Only the first one is
    // added.
    void addPicture(OpenSection& section, const std::string& line, bool mayRepeat) {
        // fillColumns() returned nothing because a cell is missing, so this row has no such
        // picture.
        if (line.empty())
            return;
        Picture picture = parsePicture(line, place);
        // Names are compared within one section only. A repeated name is skipped on an "each" line
        // and is an error on any other.
        if (section.pictureNames.insert(picture.name).second)
            sections[section.index].pictures.push_back(std::move(picture));
        else if (!mayRepeat)
            throw std::runtime_error("there is a " + picture.name + " already");
    }

    const TableReader& tables;
    std::string place;
    std::vector<OpenSection> openSections;
};

}  // namespace

std::vector<std::string> wordsOf(const std::string& text) {
    std::istringstream words(text);
    return {std::istream_iterator<std::string>(words), {}};
}

// Unlike split(), this gives no pieces for an empty text and no empty piece after a comma at the
// end.
std::vector<std::string> splitAtCommas(const std::string& text) {
    std::istringstream stream(text);
    std::vector<std::string> pieces;
    for (std::string piece; std::getline(stream, piece, ',');)
        pieces.push_back(piece);
    return pieces;
}

// The first equals sign separates key and value, so "a=b=c" has the key a and the value "b=c".
// Words without a key, or with nothing before the sign, are counted from 0 in their own list. If a
// key is repeated, the last value stays.
Arguments::Arguments(const std::vector<std::string>& words) {
    for (const std::string& word : words) {
        std::size_t sign = word.find('=');
        if (sign == std::string::npos || sign == 0)
            wordsByIndex.push_back(word);
        else
            valuesByKey[word.substr(0, sign)] = {word.substr(sign + 1)};
    }
}

// Every lookup by key goes through here and marks the value as used, even has(). unusedWord()
// relies on these marks.
const std::string* Arguments::find(const std::string& key) const {
    const auto found = valuesByKey.find(key);
    if (found == valuesByKey.end())
        return nullptr;
    *found->second.isUsed = true;
    return &found->second.text;
}

bool Arguments::has(const std::string& key) const {
    return find(key);
}

std::string Arguments::text(const std::string& key, const std::string& fallback) const {
    const std::string* value = find(key);
    return value ? *value : fallback;
}

// The fallback is only for a missing key. A value that is there but is no number throws.
double Arguments::number(const std::string& key, double fallback) const {
    const std::string* value = find(key);
    return value ? parseNumber(*value) : fallback;
}

Colour Arguments::colour(const std::string& key, Colour fallback) const {
    const std::string* value = find(key);
    return value ? parseColour(*value) : fallback;
}

std::vector<Colour> Arguments::colours(const std::string& key, std::vector<Colour> fallback) const {
    const std::string* value = find(key);
    if (!value)
        return fallback;
    std::vector<Colour> result;
    // "ff0000..00ff00" gives two colours, and each may have its own alpha.
    for (const std::string& piece : split(*value, ".."))
        result.push_back(parseColour(piece));
    return result;
}

std::string Arguments::text(std::size_t index, const std::string& fallback) const {
    return index < wordsByIndex.size() ? wordsByIndex[index] : fallback;
}

double Arguments::number(std::size_t index, double fallback) const {
    return index < wordsByIndex.size() ? parseNumber(wordsByIndex[index]) : fallback;
}

// Makes sense only after the arguments have been read, since before that each key counts as
// unused. Words without a key are not checked.
std::string Arguments::unusedWord() const {
    for (const auto& [key, value] : valuesByKey)
        if (!*value.isUsed)
            return key + '=' + value.text;
    return "";
}

std::vector<Section> readCatalogue(std::istream& lines, const std::string& file, const TableReader& tables) {
    Reader reader(tables);
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        // Blank lines and comments are counted too, so the number matches the line in the file.
        const std::string place = file + ":" + std::to_string(++number);
        try {
            reader.readLine(line, place);
        } catch (const std::exception& error) {
            // The first error ends the reading. Exceptions from the standard library, for instance
            // for a size that is no number, get the place as well.
            throw std::runtime_error(place + ": " + error.what());
        }
    }
    // A member of a local object is not moved by itself on return, so without std::move all
    // sections would be copied.
    return std::move(reader.sections);
}

}  // namespace painter

#include "content/painter/Catalogue.h"

#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <istream>
#include <set>
#include <sstream>
#include <stdexcept>

namespace painter {

namespace {

std::vector<std::string> split(const std::string& text, const std::string& separator) {
    std::vector<std::string> pieces;
    std::size_t start = 0;
    for (std::size_t end; (end = text.find(separator, start)) != std::string::npos;
         start = end + separator.size())
        pieces.push_back(text.substr(start, end - start));
    pieces.push_back(text.substr(start));
    return pieces;
}

std::vector<std::string> words(const std::string& line) {
    std::istringstream stream(line);
    std::vector<std::string> result;
    for (std::string word; stream >> word;)
        result.push_back(word);
    return result;
}

Colour parseColour(const std::string& text) {
    std::size_t slash = text.find('/');
    return {unsigned(std::strtoul(text.c_str(), nullptr, 16)),
            slash == std::string::npos ? 1 : std::strtod(text.c_str() + slash + 1, nullptr)};
}

struct Choice {
    std::string name, word;
};

// Returns the choices between two braces: either a range of numbers, or words that are separated by commas.
std::vector<Choice> choices(const std::string& inside) {
    std::vector<Choice> result;
    std::size_t dots = inside.find("..");
    if (dots != std::string::npos && inside.find(',') == std::string::npos) {
        // {01..12} keeps its leading zeros. Frames are sorted by name, so 02 has to come before 10.
        for (int i = std::stoi(inside); i <= std::stoi(inside.substr(dots + 2)); ++i) {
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
        std::string word = colon == std::string::npos ? name : piece.substr(colon + 1);
        std::replace(word.begin(), word.end(), '|', ' ');
        result.push_back({name, word});
    }
    return result;
}

void replaceAll(std::string& text, const std::string& mark, const std::string& by) {
    for (std::size_t at = 0; (at = text.find(mark, at)) != std::string::npos; at += by.size())
        text.replace(at, mark.size(), by);
}

// Makes several lines from a line with braces, one for each choice. `number` is the number of the next pair
// of braces.
void unfold(const std::string& line, int number, std::vector<std::string>& result) {
    std::size_t open = line.find('{');
    std::size_t close = line.find('}', open);
    if (open == std::string::npos || close == std::string::npos) {
        result.push_back(line);
        return;
    }
    for (const Choice& choice : choices(line.substr(open + 1, close - open - 1))) {
        std::string rest = line.substr(close + 1);
        replaceAll(rest, "$" + std::to_string(number), choice.word);
        unfold(line.substr(0, open) + choice.name + rest, number + 1, result);
    }
}

// Replaces each $column by the row's cell. Returns "" when the row does not have one of these cells.
std::string filled(const std::string& line, const Row& row) {
    std::string result;
    std::size_t start = 0;
    for (std::size_t mark; (mark = line.find('$', start)) != std::string::npos;) {
        std::size_t end = mark + 1;
        while (end < line.size() && (std::isalnum(static_cast<unsigned char>(line[end])) || line[end] == '_'))
            ++end;
        result += line.substr(start, mark - start);
        start = end;
        std::string column = line.substr(mark + 1, end - mark - 1);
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
int widthOfWord(const std::string& word, int height) {
    double letters = 0;
    for (unsigned char byte : word)
        letters += byte < 0x80 ? 0.55 : byte >= 0xc0 ? 1 : 0;
    return int(height * (0.25 + 0.78 * letters));
}

Picture parsePicture(const std::string& line) {
    std::vector<std::string> parts = words(line);
    std::size_t cross = parts.size() < 3 ? std::string::npos : parts[1].find('x');
    if (cross == std::string::npos)
        throw std::runtime_error("a picture needs a name, a size and a recipe: " + line);
    int width = std::stoi(parts[1]), height = std::stoi(parts[1].substr(cross + 1));
    if (width == 0 && parts.size() > 3)
        width = widthOfWord(parts[3], height);
    return {parts[0], width, height, parts[2], Arguments({parts.begin() + 3, parts.end()}), line};
}

Section parseSection(const std::vector<std::string>& head) {
    if (head[0] == "folder")
        return {"", "", head[1], {}};
    const std::string &kind = head[1], &name = head[2];
    if (kind != "preload" && kind != "ondemand")
        return {kind + "/" + name + ".png", kind + "/" + name + ".xml", "", {}};
    std::string folder = kind == "preload" ? "preload/" : "dyload/";
    return {"assets/atlasATF/" + folder + name + ".atf", "assets/atlasXML/" + folder + name + ".xml", "", {}};
}

// Returns the rows of a data table. `selection` is the table's name, or the name with a condition, such as
// "card[career>50]". The signs =, > and < are possible.
std::vector<Row> chosenRows(const std::string& choice, const Tables& tables) {
    std::size_t open = choice.find('[');
    std::vector<Row> rows = tables(choice.substr(0, open));
    if (open == std::string::npos)
        return rows;
    std::size_t sign = choice.find_first_of("=<>", open);
    if (sign == std::string::npos)
        throw std::runtime_error("no condition: " + choice);
    std::string column = choice.substr(open + 1, sign - open - 1);
    double limit = std::stod(choice.substr(sign + 1));
    std::erase_if(rows, [&](const Row& row) {
        auto cell = row.find(column);
        double value = cell == row.end() ? 0 : std::strtod(cell->second.c_str(), nullptr);
        return cell == row.end() || !(choice[sign] == '='   ? value == limit
                                      : choice[sign] == '<' ? value < limit
                                                            : value > limit);
    });
    return rows;
}

class Reader {
public:
    explicit Reader(const Tables& tables) : tables(tables) {}

    void read(const std::string& line) {
        std::vector<std::string> head = words(line);
        if (head.empty() || head[0][0] == '#')
            return;
        bool forEachRow = head[0] == "each";
        std::string pattern = forEachRow ? line.substr(line.find(head[1]) + head[1].size()) : line;
        std::vector<Row> rows = forEachRow ? chosenRows(head[1], tables) : std::vector<Row>(1);
        const std::string& first = head[forEachRow ? 2 : 0];
        if (first == "atlas" || first == "folder")
            begin(pattern, rows);
        else
            add(pattern, rows, forEachRow);
    }

    std::vector<Section> sections;

private:
    // A section that gets the pictures of the following lines. Their $column takes cells of the row for which
    // the section was made.
    struct Open {
        std::size_t section;
        Row row;
        std::set<std::string> names;
    };

    void begin(const std::string& pattern, const std::vector<Row>& rows) {
        opened.clear();
        std::set<std::string> known;
        for (const Row& row : rows) {
            std::vector<std::string> heads;
            // $1 adds the words of the choice after the name of the atlas.
            unfold(filled(pattern, row) + "  $1", 1, heads);
            for (const std::string& head : heads) {
                std::vector<std::string> parts = words(head);
                std::size_t named = parts[0] == "folder" ? 2 : 3;
                if (parts.size() < named || !known.insert(parts[named - 1]).second)
                    continue;
                Row filling = row;
                for (std::size_t i = named; i < parts.size(); ++i)
                    filling["choice"] += parts[i] + "  ";
                parts.resize(named);
                opened.push_back({sections.size(), filling, {}});
                sections.push_back(parseSection(parts));
            }
        }
    }

    void add(const std::string& pattern, const std::vector<Row>& rows, bool mayRepeat) {
        if (opened.empty())
            throw std::runtime_error("a picture before the first atlas");
        for (Open& open : opened)
            for (Row row : rows) {
                row.insert(open.row.begin(), open.row.end());
                std::vector<std::string> lines;
                unfold(filled(pattern, row), 1, lines);
                for (const std::string& line : lines)
                    addPicture(open, line, mayRepeat);
            }
    }

    // Several rows may describe the same picture, for instance the grades of a card. Only the first one is
    // added.
    void addPicture(Open& open, const std::string& line, bool mayRepeat) {
        if (line.empty())
            return;
        Picture picture = parsePicture(line);
        if (open.names.insert(picture.name).second)
            sections[open.section].pictures.push_back(std::move(picture));
        else if (!mayRepeat)
            throw std::runtime_error("there is a " + picture.name + " already");
    }

    const Tables& tables;
    std::vector<Open> opened;
};

}  // namespace

Arguments::Arguments(const std::vector<std::string>& words) {
    for (const std::string& word : words) {
        std::size_t sign = word.find('=');
        if (sign == std::string::npos || sign == 0)
            plain.push_back(word);
        else
            named[word.substr(0, sign)] = word.substr(sign + 1);
    }
}

bool Arguments::has(const std::string& key) const {
    return named.count(key) > 0;
}

std::string Arguments::text(const std::string& key, const std::string& otherwise) const {
    return has(key) ? named.at(key) : otherwise;
}

double Arguments::number(const std::string& key, double otherwise) const {
    return has(key) ? std::stod(named.at(key)) : otherwise;
}

Colour Arguments::colour(const std::string& key, Colour otherwise) const {
    return has(key) ? parseColour(named.at(key)) : otherwise;
}

std::vector<Colour> Arguments::colours(const std::string& key, std::vector<Colour> otherwise) const {
    if (!has(key))
        return otherwise;
    std::vector<Colour> result;
    for (const std::string& piece : split(named.at(key), ".."))
        result.push_back(parseColour(piece));
    return result;
}

std::string Arguments::text(std::size_t place, const std::string& otherwise) const {
    return place < plain.size() ? plain[place] : otherwise;
}

double Arguments::number(std::size_t place, double otherwise) const {
    return place < plain.size() ? std::stod(plain[place]) : otherwise;
}

std::vector<Section> readCatalogue(std::istream& lines, const std::string& file, const Tables& tables) {
    Reader reader(tables);
    int number = 0;
    try {
        for (std::string line; std::getline(lines, line);) {
            ++number;
            reader.read(line);
        }
    } catch (const std::exception& error) {
        throw std::runtime_error(file + ":" + std::to_string(number) + ": " + error.what());
    }
    return std::move(reader.sections);
}

}  // namespace painter

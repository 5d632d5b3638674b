#include "Catalogue.h"

#include <algorithm>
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

// The inside of {...}: a range of numbers, or words between commas.
std::vector<Choice> choices(const std::string& inside) {
    std::vector<Choice> result;
    std::size_t dots = inside.find("..");
    if (dots != std::string::npos && inside.find(',') == std::string::npos) {
        // {01..12} keeps its zeros, so that frames stand in the order of their names.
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

// A line with choices becomes several without.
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

// "each TABLE name ..." becomes a line for each row that has all the cells it asks for.
std::vector<std::string> unfoldRows(const std::string& line, const Tables& tables) {
    std::vector<std::string> parts = words(line);
    std::vector<std::string> result;
    std::string pattern = line.substr(line.find(parts[1]) + parts[1].size());
    for (const Row& row : tables(parts[1])) {
        std::string one = pattern;
        // Longer columns first: $item_img must not be taken for $item.
        for (auto cell = row.rbegin(); cell != row.rend(); ++cell)
            replaceAll(one, "$" + cell->first, cell->second);
        if (one.find('$') == std::string::npos)
            result.push_back(one);
    }
    return result;
}

Picture parsePicture(const std::string& line) {
    std::vector<std::string> parts = words(line);
    std::size_t cross = parts.size() < 3 ? std::string::npos : parts[1].find('x');
    if (cross == std::string::npos)
        throw std::runtime_error("a picture needs a name, a size and a recipe: " + line);
    return {parts[0],
            std::stoi(parts[1]),
            std::stoi(parts[1].substr(cross + 1)),
            parts[2],
            Arguments({parts.begin() + 3, parts.end()}),
            line};
}

Section parseSection(const std::vector<std::string>& head) {
    static const std::map<std::string, Section::Kind> KINDS{
        {"preload", Section::PRELOADED}, {"ondemand", Section::ON_DEMAND}, {"embed", Section::EMBEDDED}};
    if (head.size() == 2 && head[0] == "folder")
        return {Section::LOOSE, head[1], {}};
    if (head.size() == 3 && KINDS.count(head[1]))
        return {KINDS.at(head[1]), head[2], {}};
    throw std::runtime_error("neither an atlas nor a folder: " + head[0]);
}

}  // namespace

Arguments::Arguments(const std::vector<std::string>& words) {
    for (const std::string& word : words) {
        std::size_t sign = word.find('=');
        if (sign == std::string::npos || sign == 0)
            _plain.push_back(word);
        else
            _named[word.substr(0, sign)] = word.substr(sign + 1);
    }
}

bool Arguments::has(const std::string& key) const {
    return _named.count(key) > 0;
}

std::string Arguments::text(const std::string& key, const std::string& otherwise) const {
    return has(key) ? _named.at(key) : otherwise;
}

double Arguments::number(const std::string& key, double otherwise) const {
    return has(key) ? std::stod(_named.at(key)) : otherwise;
}

Colour Arguments::colour(const std::string& key, Colour otherwise) const {
    return has(key) ? parseColour(_named.at(key)) : otherwise;
}

std::vector<Colour> Arguments::colours(const std::string& key, std::vector<Colour> otherwise) const {
    if (!has(key))
        return otherwise;
    std::vector<Colour> result;
    for (const std::string& piece : split(_named.at(key), ".."))
        result.push_back(parseColour(piece));
    return result;
}

std::string Arguments::text(std::size_t place, const std::string& otherwise) const {
    return place < _plain.size() ? _plain[place] : otherwise;
}

double Arguments::number(std::size_t place, double otherwise) const {
    return place < _plain.size() ? std::stod(_plain[place]) : otherwise;
}

std::vector<Section> readCatalogue(std::istream& lines, const std::string& file, const Tables& tables) {
    std::vector<Section> sections;
    std::set<std::string> names;
    int number = 0;
    try {
        for (std::string line; std::getline(lines, line);) {
            ++number;
            std::vector<std::string> head = words(line);
            if (head.empty() || head[0][0] == '#')
                continue;
            if (head[0] == "atlas" || head[0] == "folder") {
                sections.push_back(parseSection(head));
                names.clear();
                continue;
            }
            if (sections.empty())
                throw std::runtime_error("a picture before the first atlas");
            std::vector<std::string> unfolded;
            bool isTable = head[0] == "each";
            for (const std::string& one : isTable ? unfoldRows(line, tables) : std::vector{line})
                unfold(one, 1, unfolded);
            for (const std::string& one : unfolded) {
                Picture picture = parsePicture(one);
                if (names.insert(picture.name).second)
                    sections.back().pictures.push_back(std::move(picture));
                else if (!isTable)
                    throw std::runtime_error("there is a " + picture.name + " already");
            }
        }
    } catch (const std::exception& error) {
        throw std::runtime_error(file + ":" + std::to_string(number) + ": " + error.what());
    }
    return sections;
}

}  // namespace painter

// Reads the catalogue: the list of all pictures, in the files of content/catalogue.
#pragma once

#include <atomic>
#include <functional>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

#include "content/painter/Canvas.h"

namespace painter {

/// Returns the words between the blanks of a text.
std::vector<std::string> wordsOf(const std::string& text);
/// Returns the pieces between the commas of a word, such as 🌳,🌿. An empty word has none.
std::vector<std::string> splitAtCommas(const std::string& text);

/// The words that follow the name of a recipe in the catalogue. Words of the form `key=value` are found by
/// their key, all others by their index. The functions throw if a word is not a number or a colour.
class Arguments {
public:
    Arguments() = default;
    explicit Arguments(const std::vector<std::string>& words);

    bool has(const std::string& key) const;
    /// Returns `fallback` when the word is missing. So do the functions below.
    std::string text(const std::string& key, const std::string& fallback = "") const;
    double number(const std::string& key, double fallback = 0) const;
    /// A colour is written "2a1d12", or "2a1d12/0.5" with an alpha value. Several colours are joined by "..",
    /// as in "2a1d12..ffffff".
    Colour colour(const std::string& key, Colour fallback) const;
    std::vector<Colour> colours(const std::string& key, std::vector<Colour> fallback) const;

    std::string text(std::size_t index, const std::string& fallback = "") const;
    double number(std::size_t index, double fallback = 0) const;

    /// Returns a word of the form `key=value` that no function above has looked for, or "". Nobody has a use
    /// for such a word, so its key is probably misspelt.
    std::string unusedWord() const;

private:
    struct Value {
        std::string text;
        /// Copies share this mark, and several threads can set it.
        std::shared_ptr<std::atomic<bool>> isUsed = std::make_shared<std::atomic<bool>>(false);
    };
    /// Returns null when the word is missing.
    const std::string* find(const std::string& key) const;

    std::vector<std::string> wordsByIndex;
    std::map<std::string, Value> valuesByKey;
};

/// Returns what a word stands for. Throws when the table does not contain the word, because it is misspelt.
template <class Meaning>
const Meaning& lookUp(const std::map<std::string, Meaning>& table, const std::string& word) {
    if (const auto found = table.find(word); found != table.end())
        return found->second;
    std::string message = "\"" + word + "\" is none of these words:";
    for (const auto& entry : table)
        message += " " + entry.first;
    throw std::runtime_error(message);
}

/// One picture of the catalogue.
struct Picture {
    std::string name;
    int width, height;
    std::string recipe;
    Arguments arguments;
    /// The line of the catalogue that describes this picture, after its braces and columns have been
    /// replaced. If this text changes, the picture is painted again.
    std::string catalogueLine;
    /// The file and the number of that line, such as "icons.txt:3".
    std::string place;
};

/// Pictures that are written into one atlas, or as single files into one folder.
struct Section {
    /// The paths of the atlas and of its description. They are empty when the pictures are written as single
    /// files into `folder`.
    std::string atlasFile, descriptionFile, folder;
    std::vector<Picture> pictures;
    /// The file and the number of the line that begins the section.
    std::string place;
};

/// A row of a data table: the text of each cell by the name of its column.
using Row = std::map<std::string, std::string>;
/// Returns the rows of the data table with this name.
using TableReader = std::function<std::vector<Row>(const std::string& name)>;

/// Reads a file of the catalogue. It consists of atlases and folders, each followed by its pictures:
///
///     atlas preload NAME        or  atlas ondemand NAME, atlas FOLDER NAME, folder FOLDER
///     name  WIDTHxHEIGHT  recipe  arguments
///
/// If the width is 0, the picture is about as wide as the text in its first argument.
///
/// Braces make several pictures from one line: {a,b} makes two, {1..9} makes nine. After the braces, $1
/// repeats the choice of the first pair, $2 that of the second. A choice can have its own words for this:
/// {1:sword|red,2:bow|blue} makes the pictures 1 and 2, and $1 becomes "sword red" for the first and "bow
/// blue" for the second.
///
/// "each TABLE" at the beginning of a line makes one picture for each row of that data table. $column becomes
/// the text of that row's cell; a row without this cell is left out. "each TABLE[column>5]" takes only some
/// of the rows. The signs =, > and < are possible.
///
/// "each TABLE atlas ..." makes one atlas for each row. $column then also works in the lines of its pictures.
/// If the name of the atlas has braces, $choice stands for the words of the choice.
std::vector<Section> readCatalogue(std::istream& lines, const std::string& file,
                                   const TableReader& tables = {});

}  // namespace painter

// The list of all pictures, as the files in content/catalogue tell it.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "content/painter/Canvas.h"

namespace painter {

/// The words behind a recipe: `plain` ones in their order, and `key=value`.
class Arguments {
public:
    Arguments() = default;
    explicit Arguments(const std::vector<std::string>& words);

    bool has(const std::string& key) const;
    std::string text(const std::string& key, const std::string& otherwise = "") const;
    double number(const std::string& key, double otherwise = 0) const;
    /// "2a1d12", or "2a1d12/0.5" for a translucent one; several are joined by "..".
    Colour colour(const std::string& key, Colour otherwise) const;
    std::vector<Colour> colours(const std::string& key, std::vector<Colour> otherwise) const;

    std::string text(std::size_t place, const std::string& otherwise = "") const;
    double number(std::size_t place, double otherwise = 0) const;

private:
    std::vector<std::string> plain;
    std::map<std::string, std::string> named;
};

struct Picture {
    std::string name;
    int width, height;
    std::string recipe;
    Arguments arguments;
    /// Its line: what has not changed need not be painted again.
    std::string source;
};

/// Pictures that end in one atlas, or as single files in one folder.
struct Section {
    /// Where the atlas and its description lie; or the folder alone, when the pictures stay single.
    std::string picture, description, folder;
    std::vector<Picture> pictures;
};

using Row = std::map<std::string, std::string>;
/// Hands out the rows of one of the game's data tables.
using Tables = std::function<std::vector<Row>(const std::string& name)>;

/// Reads the lines of a catalogue:
///
///     atlas preload NAME        or  atlas ondemand NAME, atlas FOLDER NAME, folder FOLDER
///     name  WIDTHxHEIGHT  recipe  arguments
///
/// A width of 0 is as wide as the letters of the first argument.
/// {a,b} and {1..9} in a name stand for one line each; $1, $2 ... behind it repeat the choice. A choice may
/// bring its own words: {1:sword|red,2:bow|blue} names the pictures 1 and 2, while $1 gives "sword red" and
/// "bow blue".
/// "each TABLE" before a name stands for one line a row of that data table, where $column gives its cells, and
/// "each TABLE[column>5]" for some of the rows;
/// before "atlas" it makes an atlas a row, and the lines that follow are filled from that row. Where an atlas
/// has choices, $choice stands for their words.
std::vector<Section> readCatalogue(std::istream& lines, const std::string& file, const Tables& tables = {});

}  // namespace painter

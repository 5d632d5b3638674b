/*
 * Tests the tools that paint the game's pictures: packing rectangles, writing an atlas with its
 * XML description, reading the words that describe a character, and expanding the catalogue.
 * Several tests build small inputs in memory. Two others read files by relative paths, namely the
 * built atlases and the catalogue of the theme, so they must run from the folder that contains
 * "build" and "content", and the atlases must have been built before.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <pugixml.hpp>
#include <sstream>

#include "content/painter/Atlas.h"
#include "content/painter/Catalogue.h"
#include "content/painter/Packer.h"
#include "content/painter/Recipes.h"

using namespace painter;

TEST(Packer, KeepsRectanglesApartAndOnTheSheet) {
    std::vector<Size> sizes;
    // Gives widths from 5 to 94 and heights from 3 to 142 in a mixed but repeatable order. For i =
    // 3 the size is 5 + 111 % 90 = 26 by 3 + 159 % 140 = 22.
    for (int i = 0; i < 300; ++i)
        sizes.push_back({5 + i * 37 % 90, 3 + i * 53 % 140});
    // One rectangle is far wider than all the others, so the packer can't rely on similar sizes.
    sizes.push_back({600, 20});
    const int gap = 2;
    Sheet sheet = packRectangles(sizes, 2048, gap);
    ASSERT_EQ(sheet.spots.size(), sizes.size());

    // One flag for each pixel of the sheet, row by row, all zero at first, which means free.
    std::vector<char> usedPixels(std::size_t(sheet.width) * std::size_t(sheet.height));
    for (std::size_t i = 0; i < sizes.size(); ++i) {
        // The gap is also required along the edges of the sheet. These four checks stop the test
        // on failure, which keeps the index into usedPixels below within its range.
        ASSERT_GE(sheet.spots[i].x, gap);
        ASSERT_GE(sheet.spots[i].y, gap);
        ASSERT_LE(sheet.spots[i].x + sizes[i].width + gap, sheet.width);
        ASSERT_LE(sheet.spots[i].y + sizes[i].height + gap, sheet.height);
        // Each rectangle also marks the gap to its right and below it, so two rectangles that are
        // closer than the gap meet on a pixel. The first one, 5x3, marks 7x5 pixels.
        for (int y = 0; y < sizes[i].height + gap; ++y)
            for (int x = 0; x < sizes[i].width + gap; ++x) {
                char& pixel =
                    usedPixels[std::size_t((sheet.spots[i].y + y) * sheet.width + sheet.spots[i].x + x)];
                ASSERT_FALSE(pixel) << "two rectangles must not share a pixel";
                pixel = 1;
            }
    }
    // With a gap on both sides this needs 2 + 2047 + 2 = 2051 pixels, more than the 2048 allowed.
    // The packer reports this by returning no spots.
    EXPECT_TRUE(packRectangles({{2047, 10}}, 2048, gap).spots.empty());
}

TEST(Atlas, CutsEmptyBordersAndKeepsTheFrame) {
    // "full" has no empty border. The other two hold the same box of 10x12 pixels at (30, 20) on a
    // canvas of 100x80.
    Canvas full(20, 10), small(100, 80), twin(100, 80);
    full.box(full.box()).fill(0x112233);
    small.box({30, 20, 10, 12}).fill(0xff0000);
    twin.box({30, 20, 10, 12}).fill(0xff0000);
    Atlas atlas = makeAtlas({{"full", full}, {"small", small}, {"twin", twin}}, "some.atf");

    pugi::xml_document xml;
    ASSERT_TRUE(xml.load_string(atlas.description.c_str()));
    pugi::xml_node root = xml.child("TextureAtlas");
    EXPECT_STREQ(root.attribute("imagePath").value(), "some.atf");
    auto partNamed = [&](const char* name) { return root.find_child_by_attribute("name", name); };
    // Nothing was cut from this picture, so it needs no frame.
    EXPECT_FALSE(partNamed("full").attribute("frameX"));
    EXPECT_EQ(partNamed("full").attribute("width").as_int(), 20);
    // The frame is the original canvas as seen from the part that was kept: it begins 30 pixels
    // further left and 20 further up, hence the negative numbers.
    const std::pair<const char*, int> EXPECTED[] = {{"width", 10},       {"height", 12},
                                                    {"frameX", -30},     {"frameY", -20},
                                                    {"frameWidth", 100}, {"frameHeight", 80}};
    for (auto [attribute, value] : EXPECTED)
        EXPECT_EQ(partNamed("small").attribute(attribute).as_int(), value) << attribute;
    // The two pictures have the same pixels, so both names are expected to lead to the same column
    // of the atlas.
    EXPECT_STREQ(partNamed("small").attribute("x").value(), partNamed("twin").attribute("x").value());

    // Cairo requires a flush before its pixels are read directly. A row takes up stride bytes,
    // which can be more than 4 times the width.
    cairo_surface_flush(atlas.canvas.surface());
    const unsigned char* pixel =
        cairo_image_surface_get_data(atlas.canvas.surface()) +
        partNamed("small").attribute("y").as_int() * cairo_image_surface_get_stride(atlas.canvas.surface()) +
        partNamed("small").attribute("x").as_int() * 4;
    // On a little-endian machine the bytes of a pixel are blue, green, red and alpha, so index 2
    // is red. The colour of "full" would give 0x11 = 17 here.
    EXPECT_EQ(pixel[2], 255) << "the picture must start where the description says";
}

TEST(Characters, MisspeltWordsAreReported) {
    // Each of these words must make the recipe throw an error that names the value after the
    // equals sign, such as "gren" for "trim=gren".
    for (const std::string word : {"trim=gren", "metal=sliver", "wear=rob", "mood=hapy", "pose=plnat",
                                   "hold=speer", "hat=hlemet", "back=wigns", "beard=grey", "build=wide"})
        try {
            Canvas canvas(100, 100);
            allRecipes().at("standing")(canvas, Arguments({"🐎", "cloth=red", word}));
            // Reached only if the recipe has accepted the word without an error.
            ADD_FAILURE() << word;
        } catch (const std::runtime_error& error) {
            const std::string value = word.substr(word.find('=') + 1);
            EXPECT_NE(std::string(error.what()).find(value), std::string::npos) << error.what();
        }
    // Here the key is misspelt, so no recipe ever asks for it. After has() has asked for "cloth",
    // "pots=plant" is left over as unused.
    const Arguments words({"cloth=red", "pots=plant"});
    EXPECT_TRUE(words.has("cloth"));
    EXPECT_EQ(words.unusedWord(), "pots=plant");
}

// A hat or a weapon that touches the edge of its frame is probably cut off there.
TEST(Characters, FitIntoTheFramesOfTheBattle) {
    // Both counts are checked at the end, so that the test can't pass without having looked at any
    // characters.
    int frames = 0, bossFrames = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator("build/assets/atlasXML")) {
        pugi::xml_document atlas;
        if (file.path().extension() != ".xml" || !atlas.load_file(file.path().c_str()))
            continue;
        for (const pugi::xml_node& part : atlas.child("TextureAtlas")) {
            const auto number = [&](const char* name) { return part.attribute(name).as_int(); };
            const int width = number("frameWidth"), height = number("frameHeight");
            // Characters are recognised only by the size of their frame: 240x340 for a boss,
            // 200x176 or 200x216 for the others. A part without a frame reads as 0x0 and is
            // skipped.
            const bool isBoss = width == 240 && height == 340;
            if (!isBoss && (width != 200 || (height != 176 && height != 216)))
                continue;
            bossFrames += isBoss;
            ++frames;
            // The number of empty pixels before the part. The comparisons below are strict, so at
            // least one empty pixel must remain on each side: with frameX = -30 and a width of
            // 100, the part ends at 130 of 200.
            const int left = -number("frameX"), top = -number("frameY");
            EXPECT_TRUE(left > 0 && top > 0 && left + number("width") < width &&
                        top + number("height") < height)
                << file.path() << ": " << part.attribute("name").value();
        }
    }
    EXPECT_GT(frames, 1000);
    EXPECT_GT(bossFrames, 0);
}

// The game stretches only an inner rectangle of a skin. The skin must be larger than this rectangle,
// otherwise its right and lower edge would be drawn reversed.
TEST(Theme, EverySkinIsLargerThanItsGrid) {
    // The table uses the catalogue's own format, so readCatalogue() expands the braces: the first
    // line stands for nine skins. The size column holds the end of the grid, and 0x0 only demands
    // that the skin is not empty. A new skin is checked only if it gets a line here.
    std::istringstream grids(R"(
        atlas some grids
        {blue40,red40,yellow48}-button-{up,down,disabled}-skin      76x26    right and lower end of the grid
        {blue48,red48,yellow43}-button-{up,down,disabled}-skin      95x24    .
        blue80-button-{up,down,disabled}-skin                       48x33    .
        red80-button-{up,down,disabled}-skin                        185x25   .
        {close,add,sub}-button-{up,down}-skin                       0x0      .
        pick-list-button-{up,down}-skin                             95x50    .
        tab-{up,selected}-skin                                      0x0      .
        check-{up,selected-up}-icon                                 0x0      .
        page-indicator-{normal,selected}-skin                       0x0      .
        progress-bar-{background,fill}-skin                         443x10   .
        horizontal-scroll-bar-thumb-skin                            19x0     .
        vertical-scroll-bar-thumb-skin                              0x19     .
        textinput-background-{skin,disabled-skin,focused-skin}      22x22    .
        panel1-background                                           24x24    .
        panel2-background                                           30x30    .
        panel3-background                                           29x28    .
        panel{4,6}-background                                       20x29    .
        panel7-background                                           550x40   .
        panel8-background                                           40x42    .
        panel9-background                                           206x30   .
        background-disabled-skin                                    22x22    .
        popup-background                                            47x57    .
        window-skin                                                 70x70    .
        panel10                                                     101x76   .
        panel11                                                     48x48    .
        panel12                                                     910x590  .
        panel13                                                     44x42    .
        panel{15,16,23}                                             30x20    .
        panel17                                                     80x80    .
        panel18                                                     30x30    .
        panel19                                                     60x90    .
        panel20                                                     52x62    .
        panel21                                                     70x70    .
        panel22                                                     200x104  .
    )");
    std::ifstream lines("content/catalogue/theme.txt");
    std::vector<Picture> skins = readCatalogue(lines, "theme.txt").at(0).pictures;
    std::vector<Picture> gridPictures = readCatalogue(grids, "grids").at(0).pictures;
    for (const Picture& grid : gridPictures) {
        auto skin =
            std::find_if(skins.begin(), skins.end(), [&](const Picture& p) { return p.name == grid.name; });
        // Must come before the comparisons, which dereference the iterator.
        ASSERT_NE(skin, skins.end()) << grid.name;
        EXPECT_GT(skin->width, grid.width) << grid.name;
        EXPECT_GT(skin->height, grid.height) << grid.name;
    }
}

TEST(Catalogue, OneLineCanDescribeManyPictures) {
    // The name takes what stands before the colon, while $1 takes what stands after it, split at
    // the bar into two words. So "sword" gives the arguments iron and old, and "bow", without a
    // colon, gives itself. $2 is the number without its leading zero.
    std::istringstream lines(R"(
        atlas preload cards
        {sword:iron|old,bow}-{01..02}      10x20  thing  $1  $2
        each card[level>1]  c$res          5x5    thing  $level
        each card[level>1]  atlas ondemand $res
        stand                              7x7    thing  $level
    )");
    // Returns the same rows for every table name. The first row fails the condition level>1, the
    // second and third share one "res", and the last has none.
    TableReader tables = [](const std::string&) {
        return std::vector<Row>{{{"res", "7"}, {"level", "1"}},
                                {{"res", "8"}, {"level", "2"}},
                                {{"res", "8"}, {"level", "3"}},
                                {{"level", "4"}}};
    };
    std::string found;
    for (const Section& section : readCatalogue(lines, "", tables))
        for (const Picture& picture : section.pictures)
            found += section.atlasFile.substr(section.atlasFile.rfind('/') + 1) + ":" + picture.name + "(" +
                     picture.arguments.text(0) + "," + picture.arguments.text(1) + "," +
                     picture.arguments.text(2) + ") ";
    // Of the three rows that pass the condition, only the one with level 2 leaves a trace: level 3
    // would repeat the name c8 and the atlas 8, and level 4 has no "res" to fill in.
    EXPECT_EQ(found,
              "cards.atf:sword-01(iron,old,1) cards.atf:sword-02(iron,old,2) cards.atf:bow-01(bow,1,) "
              "cards.atf:bow-02(bow,2,) cards.atf:c8(2,,) 8.atf:stand(2,,) ");
}

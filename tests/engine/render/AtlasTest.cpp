/*
 * Checks the way of a picture from file bytes to the screen: decoding, cutting an atlas into named
 * textures, loading by path and drawing. The helpers build small pictures, atlases and compressed
 * files in memory, so that sizes and colours are known. Several tests read a pixel of a Screen to
 * prove that something was really drawn, and others read the captured log to see that a refusal
 * was reported.
 */
#include <cstring>
#include <fstream>

#include "engine/display/Image.h"
#include "engine/display/ImageLoader.h"
#include "engine/io/Files.h"
#include "engine/render/Gpu.h"
#include "engine/render/TextureAtlas.h"
#include "engine/render/TexturePage.h"
#include "support/LogCapture.h"
#include "support/Screen.h"

using namespace engine;

namespace {

// The shade goes into all four channels, including alpha. 255 gives opaque white, and 128 gives a
// half transparent grey.
Picture plainPicture(int width, int height, std::uint8_t shade) {
    Picture picture(width, height);
    std::fill(picture.pixels.begin(), picture.pixels.end(), shade);
    return picture;
}

// The page always has 64 by 64 pixels, whatever the entries say. The name in imagePath is the one
// that appears in the log.
Ref<TextureAtlas> makeAtlas(const std::string& entries) {
    const std::string text = "<TextureAtlas imagePath=\"city.atf\">" + entries + "</TextureAtlas>";
    return make<TextureAtlas>(make<TexturePage>(plainPicture(64, 64, 255)), XmlDocument::parse(text, "city"));
}

// The header has 17 numbers of four bytes, 68 bytes in all. Its last number announces the length
// of the pixel data that follows. Size and format are written unchecked, so that tests can also
// create impossible files.
Bytes ktxFile(std::uint32_t width, std::uint32_t height, std::uint32_t format, const Bytes& pixels) {
    const std::uint32_t header[] = {0x58544BAB,
                                    0xBB313120,
                                    0x0A1A0A0D,
                                    0x04030201,
                                    0,
                                    1,
                                    0,
                                    format,
                                    0x1908,
                                    width,
                                    height,
                                    0,
                                    0,
                                    1,
                                    1,
                                    0,
                                    std::uint32_t(pixels.size())};
    Bytes file(sizeof header);
    std::memcpy(file.data(), header, sizeof header);
    file.insert(file.end(), pixels.begin(), pixels.end());
    return file;
}

}  // namespace

TEST(Atlas, FindsByNameAndByPrefixInNameOrder) {
    const LogCapture log;
    // Two entries must be refused: "outside" reaches from 60 to 68 on a page that is 64 wide, and
    // "absurd" has a frame width that no int can hold.
    const auto city = makeAtlas(R"(<SubTexture name="Walk_2" x="0" y="0" width="8" height="8"/>
        <SubTexture name="walk_3" x="8" y="0" width="8" height="8" frameX="-2" frameY="-1" frameWidth="20"
            frameHeight="30"/>
        <SubTexture name="Walk_10" x="0" y="0" width="8" height="8"/>
        <SubTexture name="walk_1" x="0" y="0" width="8" height="8"/>
        <SubTexture name="outside" x="60" y="0" width="8" height="8"/>
        <SubTexture name="absurd" x="0" y="0" width="8" height="8" frameWidth="999999999999" frameHeight="1"/>)");
    std::string names;
    for (const NamedTexture& named : city->allTextures())
        names += named.name + ' ';
    // The order ignores upper and lower case, otherwise both names with 'W' would come first.
    // Digits are compared as characters, so 10 comes before 2.
    EXPECT_EQ(names, "walk_1 Walk_10 Walk_2 walk_3 ");
    // Unlike the order, the search by prefix does respect case: only walk_1 and walk_3 match.
    EXPECT_EQ(city->startingWith("walk").size(), 2u);
    ASSERT_TRUE(city->find("walk_3"));
    // The size is that of the untrimmed frame, 30, and not the 8 pixels stored on the page. The
    // frame's offset is -2 in the file and becomes a position of 2.
    EXPECT_EQ(city->find("walk_3")->height(), 30);
    EXPECT_EQ(city->find("walk_3")->untrimmedFrame().x, 2);
    EXPECT_FALSE(city->find("outside"));
    EXPECT_NE(log.lines.find("2 textures do not lie on 'city.atf'"), std::string::npos);
}

TEST(Atlas, ImagesOfADisposedAtlasBecomeInvisible) {
    Screen screen(10, 10);
    auto city = makeAtlas(R"(<SubTexture name="a" x="0" y="0" width="8" height="8"/>)");
    auto image = screen.stage().add(make<Image>(Ref<Texture>(city->find("a"))));
    EXPECT_EQ(screen.colourAt(5, 5), 0xFFFFFFu);
    city->dispose();
    // The image still holds its texture after the atlas is gone. Drawing must skip it without
    // touching the released page, while its layout keeps the width of 8.
    city = nullptr;
    EXPECT_EQ(screen.colourAt(5, 5), 0u);
    EXPECT_EQ(image->width(), 8);
}

TEST(Picture, ItsFormatIsRecognisedAndDamagedFilesAreLeftOut) {
    ASSERT_TRUE(plainPicture(5, 3, 128).save("build/pictures/plain.png"));
    const Picture read = Picture::load("build/pictures/plain.png");
    EXPECT_EQ(read.pixel(4, 2), 0x80808080u);
    // One grey pixel with 16 bits.
    const Bytes deep{137, 80,  78,  71, 13,  10, 26, 10,  0,   0,  0,   13,  73,  72,  68, 82,  0,
                     0,   0,   1,   0,  0,   0,  1,  16,  0,   0,  0,   0,   106, 238, 71, 22,  0,
                     0,   0,   11,  73, 68,  65, 84, 120, 218, 99, 104, 104, 0,   0,   1,  131, 1,
                     1,   139, 145, 85, 242, 0,  0,  0,   0,   73, 69,  78,  68,  174, 66, 96,  130};
    // The 16 bits are reduced to 8, and alpha, the lowest byte of the result, is filled with 255.
    EXPECT_EQ(Picture::decode(deep, "deep").pixel(0, 0), 0x808080FFu);

    const LogCapture log;
    // 8 by 4 pixels of one colour, in a compressed format that every phone supports.
    const Picture compressed = Picture::decode(ktxFile(8, 4, 0x9278, Bytes(32)), "etc.atf");
    EXPECT_EQ(compressed.compression, 0x9278u);
    EXPECT_EQ(log.lines, "");
    // After the header of 68 bytes, only 12 of the announced 32 bytes of pixels are left.
    Bytes tooShort = ktxFile(8, 4, 0x9278, Bytes(32));
    tooShort.resize(80);
    EXPECT_TRUE(Picture::decode(tooShort, "short").isEmpty());
    // The product of these sides is 2^60. In 32 bits it would wrap to 0 and seem to match the
    // empty pixel data, so the size must be checked without overflow.
    EXPECT_TRUE(Picture::decode(ktxFile(1 << 30, 1 << 30, 0x9278, {}), "huge").isEmpty());
    EXPECT_TRUE(Picture::decode(ktxFile(2048, 2048, 0, Bytes(4)), "no format").isEmpty());
    // A file of 32 bytes that announces a picture of 16,384 by 16,384 pixels.
    const Bytes webp{'R', 'I', 'F', 'F', 24,   0,    0,    0,    'W',  'E', 'B', 'P', 'V', 'P', '8', 'L',
                     12,  0,   0,   0,   0x2F, 0xFF, 0xFF, 0xFF, 0x0F, 0,   0,   0,   0,   0,   0,   0};
    EXPECT_TRUE(Picture::decode(webp, "webp").isEmpty());
    EXPECT_NE(log.lines.find("'webp' is left out: neither"), std::string::npos) << log.lines;
    EXPECT_TRUE(Picture::decode({}, "nothing").isEmpty());
    std::ifstream file("build/pictures/plain.png", std::ios::binary);
    Bytes cut(std::istreambuf_iterator<char>(file), {});
    // Three quarters keep the beginning of the file intact, so its format is still recognised and
    // the failure comes later, while decoding.
    cut.resize(cut.size() * 3 / 4);
    EXPECT_TRUE(Picture::decode(cut, "cut off").isEmpty());
    EXPECT_NE(log.lines.find("'nothing'"), std::string::npos);

    Screen screen(8, 4);
    screen.stage().add(make<Image>(make<Texture>(make<TexturePage>(compressed))));
    // Blocks of zeros decode to a very dark grey and not to pure black. This tells the drawn
    // picture from an empty screen, which gives 0.
    EXPECT_EQ(screen.colourAt(7, 3), 0x020202u);
}

TEST(Picture, IsLoadedAgainAfterTheGpuHasLostItsMemory) {
    Screen screen(8, 8);
    int sourceCalls = 0;
    // Counts its calls. The first is made below to create the page, and the second must come from
    // the page itself when its pixels are needed again.
    const auto source = [&] { return ++sourceCalls, plainPicture(8, 8, 255); };
    screen.stage().add(make<Image>(make<Texture>(make<TexturePage>(source(), source))));
    EXPECT_EQ(screen.colourAt(4, 4), 0xFFFFFFu);
    // Announces a new context, after which textures uploaded earlier no longer count as present.
    gpu::contextCreated();
    Screen newScreen(8, 8);
    // The same image moves to the new screen, so its old page has to be uploaded again.
    newScreen.stage().add(Ref<DisplayObject>(screen.stage().childAt(0)));
    EXPECT_EQ(newScreen.colourAt(4, 4), 0xFFFFFFu);
    EXPECT_EQ(sourceCalls, 2);
}

TEST(ImageLoader, TheNewestSourceWins) {
    const LogCapture log;
    Screen screen(40, 40);
    // The cache folder is shared by the whole program, so it is copied here and put back at the
    // end.
    const Folder previousCache = Folder::cache();
    Folder::cache() = Folder("build/pictures/cache", Folder::Access::Write);
    // The two pictures differ in width, 20 and 5, so the width shows which source was loaded.
    plainPicture(20, 10, 255).save("build/pictures/cache/card/7.png");
    plainPicture(5, 5, 255).save("build/pictures/cache/card/8.png");

    auto picture = screen.stage().add(make<ImageLoader>("card/8.png"));
    int completeCount = 0;
    picture->on("complete", picture.get(), [&] { ++completeCount; });
    // Replaces the source before the first one has been loaded. Only this one may appear, and not
    // before the next step.
    picture->setSource("card/7.png");
    EXPECT_EQ(picture->width(), 0);
    screen.step();
    EXPECT_EQ(picture->width(), 20);
    // Stretches the picture from 20 to 30 pixels, so the point at 29 is covered only if the new
    // width is used.
    picture->setWidth(30);
    EXPECT_EQ(screen.colourAt(29, 5), 0xFFFFFFu);
    picture->setSource("card/none.png");
    screen.step();
    EXPECT_FALSE(picture->texture());
    // One event belongs to 7.png and one to the missing file, so a failed load also completes. The
    // replaced 8.png gives none.
    EXPECT_EQ(completeCount, 2);
    EXPECT_NE(log.lines.find("card/none.png"), std::string::npos);
    // Without this, later tests in the same process would use the folder of this test.
    Folder::cache() = previousCache;
}

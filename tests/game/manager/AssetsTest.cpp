/*
 * Small files are written into the cache folder, queued in an asset store, loaded and then looked
 * up by name, and complaints are searched in the captured log. Enqueuing only collects files;
 * loadQueue starts a run that reports its progress up to 1. Waiting for the background work must
 * come before the lookups, because the files are loaded there. All files lie in the folder "a",
 * which is removed after each test so that none finds the files of another.
 */
#include <gtest/gtest.h>

#include <boost/asio/io_context.hpp>

#include "engine/core/Background.h"
#include "engine/core/Log.h"
#include "engine/io/Files.h"
#include "engine/io/Http.h"
#include "engine/render/TexturePage.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"
#include "localserver/web/WebServer.h"
#include "support/LogCapture.h"

using namespace game;

namespace {

struct Assets : testing::Test {
    const Folder& files = Folder::cache();
    Ref<AssetManager> store = make<ResourceManager>();
    Ref<Object> owner = make<Object>();
    std::vector<double> progress;
    LogCapture logCapture;
    // A reference into the capture, so it must stay declared after it: members are initialized in
    // the order of their declaration.
    std::string& log = logCapture.lines;

    void TearDown() override { files.remove("a"); }
    void writePicture(const std::string& name, int width = 8, int height = 4) {
        Picture(width, height).save(files.path() + '/' + name);
    }
    // Blocks until the run is over, so the caller can use the store directly afterwards. The old
    // ratios are cleared first, and the new ones also stay in the field.
    std::vector<double> load() {
        progress.clear();
        store->loadQueue(owner.get(), [this](double ratio) { progress.push_back(ratio); });
        Background::waitForAll();
        return progress;
    }
};

}  // namespace

TEST_F(Assets, AreNamedAfterTheirFiles) {
    // The name is the last part of the path without its query and its last extension. In
    // "card.xml?v=1.2/3" the dot and the slash of the query do not count, and "%20" becomes a
    // space.
    const std::pair<const char*, const char*> cases[] = {{"assets/dataXML/card.xml", "card"},
                                                         {"http://a.b/c/card.xml?v=1.2/3", "card"},
                                                         {"a\\b\\my%20card.jpeg", "my card"},
                                                         {"x.tar.gz", "x.tar"}};
    for (const auto& [path, name] : cases)
        EXPECT_EQ(assetName(path), name);
    EXPECT_THROW(assetName("assets/language/"), std::invalid_argument);
    // The only dot belongs to the folder, so the file has no extension, and that is an error like
    // a missing file name.
    EXPECT_THROW(assetName("a.b/card"), std::invalid_argument);
}

TEST_F(Assets, AWholeFolderIsStoredByKind) {
    // The atlas's description is loaded before its picture, and the picture's file name has the extension of
    // another kind.
    files.write(
        "a/a.xml",
        "<TextureAtlas imagePath='parts.png'><SubTexture name='hand' x='0' y='0' width='4' height='2' "
        "frameX='-1' frameY='-1' frameWidth='6' frameHeight='4'/><SubTexture name='Foot2' x='4' y='0' "
        "width='4' height='4'/><SubTexture name='foot1' x='4' y='0' width='2' height='4'/></TextureAtlas>");
    writePicture("a/parts.png");
    files.write("a/parts.atf", *files.read("a/parts.png"));
    files.remove("a/parts.png");
    writePicture("a/loose.png", 3, 3);
    files.write("a/card.xml", "<data><card id='1'/></data>");
    // This file and some of those below cannot be used: unclosed XML, a picture without picture
    // data and an atlas without its picture. None of them may stop the run or keep the others from
    // being stored.
    files.write("a/broken.xml", "<data>");
    files.write("a/broken.png", "no picture");
    files.write("a/nameless.xml", "<TextureAtlas imagePath='no name'/>");
    files.write("a/sub/map.json", "\n {\"id\":5}");
    files.write("a/sub/blob.pex", "\x01\x02");
    files.write("a/sub/click.mp3", "no sound yet");
    files.write("a/notes.txt", "for nobody");
    files.write("a/.hidden.xml", "<data/>");
    store->enqueue(files, "a");
    store->enqueue(files, "a/none.xml");
    // Ten files are loaded, and the start is reported too, which makes 11 ratios. The text file,
    // the hidden file and the missing path are not counted.
    EXPECT_EQ(load().size(), 11u);
    EXPECT_EQ(progress.front(), 0);
    EXPECT_EQ(progress.back(), 1);
    EXPECT_TRUE(std::is_sorted(progress.begin(), progress.end()));
    // The end is reported once only, so a caller may continue its work at ratio 1.
    EXPECT_EQ(std::count(progress.begin(), progress.end(), 1), 1);

    // The region is only 4 wide, but its frame is 6, and the frame decides the size.
    EXPECT_EQ(store->getTexture("hand")->width(), 6);
    EXPECT_EQ(store->getTexture("loose")->width(), 3);
    // The second argument limits the search to one atlas. If that atlas is not loaded, a single
    // texture is searched everywhere, as the third line shows, but a search for several finds
    // nothing.
    EXPECT_FALSE(store->getTexture("loose", "parts"));
    EXPECT_FALSE(store->getTexture("tail", "parts"));
    EXPECT_TRUE(store->getTexture("loose", "not loaded"));
    EXPECT_FALSE(store->getTexture("parts"));
    const auto feet = store->getTextures("f", "parts"), none = store->getTextures("f", "not loaded");
    // The prefix is compared with upper and lower case, so "foot" finds foot1 but not Foot2. The
    // empty prefix finds all four: hand, Foot2, foot1 and loose.
    EXPECT_TRUE(store->getTextures("foot").size() == 1 && store->getTextures("").size() == 4 && none.empty());
    // The order ignores the case: foot1 with width 2 comes before Foot2 with width 4.
    EXPECT_EQ(store->getTextures("", "parts")[0]->width(), 2);
    EXPECT_EQ(store->getXml("card").root().first("card").integer("id"), 1);
    EXPECT_EQ(store->getObject("map")["id"].toInt(), 5);
    EXPECT_EQ(store->getByteArray("blob").size(), 2u);
    EXPECT_TRUE(store->getSound("click"));
    const std::string lines[] = {"broken.xml 出错了!!", "unsupported file 'a/notes.txt'", "not found: '",
                                 "no texture parts: tail"};
    for (const std::string& line : lines)
        EXPECT_NE(log.find(line), std::string::npos) << line;

    // The test keeps its own reference, so it can see that removing the atlas disposes the page
    // even while somebody still holds a texture of it.
    const Ref<Texture> hand = store->getTexture("hand");
    store->removeTextureAtlas("parts");
    EXPECT_FALSE(store->getTexture("hand"));
    EXPECT_TRUE(hand->page()->isDisposed());
}

TEST_F(Assets, TheFirstTextOfAKeyStays) {
    files.write("a/1/login.xml",
                "<language name='login'><language key='cancel' value='取消'/>"
                "<language key='exit' value='退出'/></language>");
    files.write("a/2/common.xml",
                "<language><language key='cancel' value='否'/><language key='exit' value='退出'/>"
                "<language key='ok' value='&lt;b&gt;'/></language>");
    // Two separate runs fix which file comes first. If both were in one run, the test would depend
    // on the order within the folder.
    store->enqueue(files, "a/1");
    load();
    store->enqueue(files, "a/2");
    load();
    EXPECT_EQ(store->doGetLanguage("cancel"), "取消");
    EXPECT_EQ(store->doGetLanguage("ok"), "<b>");
    EXPECT_EQ(store->doGetLanguage("none"), "");
    EXPECT_NE(log.find("Duplicate language key:cancel"), std::string::npos);
    EXPECT_EQ(log.find("Duplicate language key:exit"), std::string::npos)
        << "there must be no warning if both files contain the same text";
    // A language file is taken apart into its texts and is not kept as XML.
    EXPECT_FALSE(store->getXml("common"));
}

TEST_F(Assets, EachRunLoadsItsOwnFilesAfterTheLastRun) {
    std::string order;
    // Makes a callback that writes down the letter of its run at ratio 1. The letter is captured
    // by value, because the parameter is gone when the callback runs. At the end of run a, the
    // file of run b must not be there yet.
    const auto recordEnd = [&](char runName) {
        return [&order, runName, this](double ratio) {
            if (ratio == 1)
                order += runName;
            if (ratio == 1 && runName == 'a') {
                EXPECT_TRUE(store->getXml("one") && !store->getXml("two"));
            }
        };
    };
    for (const char* name : {"one", "two", "three"})
        files.write("a/" + std::string(name) + ".xml", "<data/>");
    const auto disposedOwner = make<Object>();
    // A run without files ends within the call, so "0" is there before any waiting.
    store->loadQueue(owner.get(), recordEnd('0'));
    EXPECT_EQ(order, "0");
    store->enqueue({"a/one.xml"});
    // The refused name must not harm the queue: one.xml, added just before, is still loaded by run
    // a.
    EXPECT_THROW(store->enqueue({"a/one"}), std::invalid_argument);
    store->loadQueue(owner.get(), recordEnd('a'));
    store->enqueue({"a/three.xml"});
    // Each run takes what was enqueued since the run before. This one has three.xml, and its owner
    // is disposed before its turn comes. Its callback is then not called, and its file is not
    // loaded either.
    store->loadQueue(disposedOwner.get(), recordEnd('x'));
    store->enqueue({"a/two.xml", "a/missing.xml"});
    store->loadQueue(owner.get(), recordEnd('b'));
    disposedOwner->dispose();
    Background::waitForAll();
    EXPECT_EQ(order, "0ab");
    EXPECT_TRUE(store->getXml("two"));
    EXPECT_FALSE(store->getXml("three"));
}

TEST_F(Assets, CanBeLoadedFromTheWeb) {
    boost::asio::io_context context;
    localserver::WebServer server(context);
    server.route("/tips.xml",
                 [](const auto&) { return localserver::WebAnswer{"<data><item value='x'/></data>"}; });
    store->enqueue({server.url("/tips.xml?v=2"), server.url("/none.xml")});
    store->loadQueue(owner.get(), [this](double ratio) { progress.push_back(ratio); });
    // Server, requests and background work all depend on this thread, so they are served in turn;
    // waiting for only one of them would block the others. The limit on the passes ends the test
    // even if the answer does not arrive.
    for (int i = 0; i < 1000000 && (progress.empty() || progress.back() < 1); ++i) {
        context.poll();
        HttpRequest::pollAll();
        Background::waitForAll();
    }
    EXPECT_TRUE(store->getXml("tips"));
    // There is no route for the second file. Its error is logged, but the run still reaches 1.
    EXPECT_NE(log.find("IO error: "), std::string::npos);
}

TEST_F(Assets, EqualFormatsAreShared) {
    // References are compared here, so equal arguments must give the same object and one different
    // argument another. A card format is new with each call, even for the same size.
    EXPECT_EQ(store->createBitmapFontTextFormat(28), store->createBitmapFontTextFormat(28));
    EXPECT_NE(store->createBitmapFontTextFormat(28, 0xFF), store->createBitmapFontTextFormat(28));
    EXPECT_EQ(store->createBitmapFontTextFormat(32)->font, "bmpFont45");
    EXPECT_EQ(store->createBitmapFontTextFormat(32, 0, false)->font, "bmpFont30");
    EXPECT_NE(store->createCardBitmapFontTextFormat(25), store->createCardBitmapFontTextFormat(25));
    EXPECT_EQ(store->createTextFormat(20, 1, true), store->createTextFormat(20, 1, true));
    EXPECT_NE(store->createTextFormat(20, 1, true), store->createTextFormat(20, 1, false));
    EXPECT_EQ(store->createTextFormat()->font, GameConfig::FONT_NAME);
}

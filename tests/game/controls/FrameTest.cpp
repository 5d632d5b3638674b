/*
 * Checks the frames around the game's content: pop-ups, windows with tabs, modules, layers, boxes
 * and the quantity chooser. Tests show a view through CustomPopUpManager or open a module through
 * ModuleManager, let the screen step so that it is laid out, and then tap it. The results are read
 * from the view itself, from the open pop-ups or from the children of a layer. Two tests compare
 * the screen with a saved picture.
 */
#include "engine/core/Event.h"
#include "game/controls/Boxes.h"
#include "game/controls/Samples.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/UserData.h"
#include "game/support/GameScreen.h"

using namespace game;
using samples::DonatePopup;
using samples::FriendsView;

namespace {

// A module that does no more than build its view. ModuleManager opens modules by their class, so a
// separate class for each view lets a test open two different windows.
template <class View>
struct Feature : Module {
    static constexpr const char* NAME = View::FEATURE;
    Feature() : Module(NAME) {}
    void initialize() override { build<View>(); }
};
struct ShopView : Window {
    static constexpr const char* FEATURE = "test shop";
};
struct MailView : Window {
    static constexpr const char* FEATURE = "test mail";
};

struct FrameTest : testing::Test {
    GameScreen screen;
};

}  // namespace

TEST_F(FrameTest, APopupLooksLikeTheSavedPicture) {
    auto popup = make<DonatePopup>();
    CustomPopUpManager::show(popup.get());
    screen.step();
    EXPECT_TRUE(screen.looksLike("popup"));
}

TEST_F(FrameTest, ATabWindowLooksLikeTheSavedPicture) {
    auto window = make<FriendsView>();
    CustomPopUpManager::show(window.get());
    screen.step();
    EXPECT_TRUE(screen.looksLike("tab-window"));
}

// The second round shows the same object again, so closing must take it off the layer without
// making it unusable. The count must equal the round, which means one "Close" per tap.
TEST_F(FrameTest, APopupClosesItselfAndCanBeShownAgain) {
    auto popup = make<DonatePopup>();
    int closeCount = 0;
    popup->on("Close", popup.get(), [&] { ++closeCount; });
    for (int round = 1; round <= 2; ++round) {
        CustomPopUpManager::show(popup.get());
        screen.step();
        screen.tap(popup->closeButton());
        EXPECT_EQ(closeCount, round);
        EXPECT_FALSE(CustomPopUpManager::isPopUp(popup.get()));
        EXPECT_EQ(LayerManager::window()->count(), 0);
    }

    auto popupWithoutButton = make<DonatePopup>();
    // This is set before the popup is shown, and the popup then has no close button at all.
    popupWithoutButton->setIsHasCloseButton(false);
    CustomPopUpManager::show(popupWithoutButton.get());
    EXPECT_FALSE(popupWithoutButton->closeButton());
}

TEST_F(FrameTest, ATabOpensOnlyFromTheRequiredLevel) {
    DataManager::userData->level = 5;
    auto window = make<FriendsView>();
    // Asks for the second tab, which level 5 doesn't allow. The window opens on the first tab
    // instead, as the page that is found shows.
    window->setTabIndex(1);
    CustomPopUpManager::show(window.get());
    screen.step();
    EXPECT_TRUE(screen.find("好友")->isOnStage());
    screen.tap(window->tabBar()->tab(1));
    EXPECT_EQ(window->tabBar()->selectedIndex(), 0);
    EXPECT_TRUE(window->find("好友"));
    // The two pop-ups are the window and the message.
    EXPECT_EQ(PopUps::all().size(), 2u) << "a short message must tell the required level";
    screen.tap({5, 5});
    screen.tap(window->tabBar()->tab(2));
    EXPECT_EQ(window->lastSelectedIndex(), 2);
    EXPECT_TRUE(window->find("邀请"));
    EXPECT_FALSE(window->find("好友"));
}

// Opens two modules in turn. The count stays at 2 because the mail takes the place of the shop and
// there is still one overlay. Closing the mail removes both.
TEST_F(FrameTest, ANewWindowReplacesTheOpenOne) {
    auto* shop = ModuleManager::openByClass<Feature<ShopView>>();
    screen.step();
    EXPECT_EQ(LayerManager::window()->count(), 2) << "the layer must contain the overlay and the window";
    auto* mail = ModuleManager::openByClass<Feature<MailView>>();
    EXPECT_EQ(ModuleManager::showingWindow(), mail->view());
    EXPECT_EQ(LayerManager::window()->count(), 2);
    // The shop was already replaced, so closing it changes nothing.
    shop->view()->dispatch("Close");
    EXPECT_EQ(ModuleManager::showingWindow(), mail->view());
    screen.step();
    screen.tap(mail->view<MailView>()->closeButton());
    EXPECT_FALSE(ModuleManager::showingWindow());
    EXPECT_EQ(LayerManager::window()->count(), 0);
    // ModuleManager is used through static functions, so the test takes its own modules out again
    // at the end.
    ModuleManager::removeModule<Feature<ShopView>>();
    ModuleManager::removeModule<Feature<MailView>>();
}

// The scene stands for the hidden layers here. They are all shown again at the end, as
// LayerManager's layers are shared.
TEST_F(FrameTest, ABattleHidesAllLayersExceptItsOwnAndThatOfTheGuide) {
    LayerManager::onlyShowLayer(LayerManager::battle());
    EXPECT_FALSE(LayerManager::scene()->isVisible());
    EXPECT_TRUE(LayerManager::battle()->isVisible());
    EXPECT_TRUE(LayerManager::modal()->isVisible());
    LayerManager::showAllLayer();
    EXPECT_TRUE(LayerManager::scene()->isVisible());
}

TEST_F(FrameTest, AFullWindowShowsTheMiddleOfItsPicture) {
    auto window = LayerManager::fullWindow()->add(make<FullWindow>());
    screen.step();
    // The picture is 1136 by 768 and its middle lies on that of a 960 by 640 screen: (960 - 1136)
    // / 2 = -88 and (640 - 768) / 2 = -64.
    EXPECT_EQ(window->childAt(0)->bounds(), (Rect{-88, -64, 1136, 768}));
    EXPECT_EQ(window->childAt(1)->x(), 886);
    EXPECT_EQ(window->childAt(1)->y(), 8);
}

// The third child of the row starts after two children and two gaps: 2 * (40 + 5) = 90, so the row
// is 90 + 40 = 130 wide. In the column, the narrow child is centred at (40 - 20) / 2 = 10, and the
// height is 3 * 20 + 2 * 5 = 70.
TEST_F(FrameTest, BoxesArrangeTheirChildrenAndFitTheirSize) {
    auto row = make<HBox>(5);
    auto column = make<VBox>(5, VBox::CENTER);
    for (int i = 0; i < 3; ++i) {
        row->add(make<Quad>(40, 20));
        column->add(make<Quad>(i == 1 ? 20 : 40, 20));
    }
    row->validate();
    column->validate();
    EXPECT_EQ(row->childAt(2)->x(), 90);
    EXPECT_EQ(row->contentBounds(), (Rect{0, 0, 130, 20}));
    EXPECT_EQ(column->childAt(1)->x(), 10);
    EXPECT_EQ(column->contentBounds(), (Rect{0, 0, 40, 70}));
    // Two children and one gap remain: 2 * 20 + 5 = 45. The box must shrink as well as grow.
    column->remove(column->childAt(0));
    column->validate();
    EXPECT_EQ(column->height(), 45);
}

TEST_F(FrameTest, AQuantityStaysWithinItsLimits) {
    auto chooser = screen.stage().add(make<QuantityChooser>(1, 50), 100, 100);
    screen.step();
    screen.tap("fewer");
    EXPECT_EQ(chooser->quantity(), 1);
    screen.tap("more");
    EXPECT_EQ(chooser->quantity(), 2);
    auto* field = dynamic_cast<TextInput*>(chooser->childAt(1));
    // Leading zeros are ignored, and 99 is cut down to the limit of 50.
    field->setText("0099");
    EXPECT_EQ(chooser->quantity(), 50);
    // An empty field counts as 0, although the lower limit is 1. So the player can clear the field
    // and type a new number, and "more" then leads to 1.
    field->setText("");
    EXPECT_EQ(chooser->quantity(), 0);
    screen.tap("more");
    EXPECT_EQ(chooser->quantity(), 1);
}

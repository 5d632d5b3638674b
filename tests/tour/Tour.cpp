// Saves a picture of every screen in build/tour/. The tour begins with the first start of the game, as a new
// player sees it. Then it opens each feature, with its tabs and the pop-ups of its buttons, and does what the
// feature's Visit adds.
#include <cstdlib>

#include "engine/display/FindShown.h"
#include "game/manager/ModuleManager.h"
#include "game/records/chat/ChatContentData.h"
#include "kit/PopUps.h"
#include "kit/TabBar.h"
#include "visits/Visit.h"

using namespace engine;

namespace {

constexpr const char* GUIDE = "NewGuide";

class Tour : public Visitor {
public:
    Tour() : Visitor(0) { pictureFolder = "build/tour/"; }

    // Refuses all invitations to dungeons. Otherwise the envelope for invitations would be in most of the
    // later pictures.
    void refuseInvitations() {
        game::ModuleManager::tell("chat", "talking",
                                  {{"msg", "/invite 170002"}, {"channelID", game::ChatChannel::WORLD}});
        ASSERT_TRUE(waitForObject("invitations"));
        tap("invitations");
        savePicture("invitations");
        tap("拒绝陌生人邀请");
        // The server answers with a short message, which would catch the next tap.
        passSeconds(3);
        tap("全部拒绝");
    }

    void visitFeature(const Visit& visit) {
        SCOPED_TRACE(visit.feature);
        refuseFriendsInvitations();
        if (!open(visit))
            return;
        savePicture();
        if (visit.tour) {
            visit.tour(*this);
            reopen(visit);
        }
        if (!isInCity())
            showTabs(visit);
        EXPECT_TRUE(returnToCity());
        // A lesson of the guide continues in the city, and blocks everything else. So finish it.
        if (visit.feature == GUIDE)
            visit.check(*this);
    }

private:
    // Refuses the invitations of friends, who can still invite the player.
    void refuseFriendsInvitations() {
        if (!findShown("invitations"))
            return;
        tap("invitations");
        tap("全部拒绝");
        passSeconds(3);
        EXPECT_TRUE(returnToCity());
    }

    void reopen(const Visit& visit) {
        EXPECT_TRUE(returnToCity());
        open(visit);
    }

    std::vector<Point> tabPositions() {
        std::vector<Point> positions;
        for (const auto& object : reachableObjects())
            if (dynamic_cast<kit::Tab*>(object.get()))
                positions.push_back(centreOf(*object));
        return positions;
    }

    void showTabs(const Visit& visit) {
        const std::vector<Point> positions = tabPositions();
        if (positions.empty())
            showPopUps(visit, {});
        for (std::size_t i = 0; i < positions.size(); ++i) {
            tap(positions[i]);
            if (i > 0)
                savePicture("tab" + std::to_string(i + 1));
            showPopUps(visit, positions[i]);
        }
    }

    // Taps each kind of control once. Saves a picture of each kind of pop-up, once in the whole tour.
    void showPopUps(const Visit& visit, std::optional<Point> tab) {
        passSeconds(0.5);
        std::set<std::string> tapped;
        while (const Ref<DisplayObject> control = nextControl(tapped)) {
            const auto popUpsBefore = kit::PopUps::all();
            tap(control);
            passSeconds(1);
            const auto popUps = kit::PopUps::all();
            if (popUps == popUpsBefore)
                continue;
            if (!popUps.empty() && !dynamic_cast<game::View*>(popUps.back().get()) &&
                savedPopUps.insert(classNameOf(*popUps.back())).second)
                savePicture(classNameOf(*popUps.back()), 0);
            reopen(visit);
            if (tab)
                tap(*tab);
            passSeconds(0.5);
        }
    }

    Ref<DisplayObject> nextControl(std::set<std::string>& tapped) {
        constexpr std::size_t MAX_CONTROLS_PER_PAGE = 30;
        for (const auto& object : reachableObjects())
            if (tapped.size() < MAX_CONTROLS_PER_PAGE && object->name() != "close" &&
                !dynamic_cast<kit::Tab*>(object.get()) && tapped.insert(describe(*object)).second)
                return object;
        return nullptr;
    }

    static std::string classNameOf(const DisplayObject& object) {
        const std::string description = describe(object);
        return description.substr(0, description.find_first_of(" <"));
    }

    std::set<std::string> savedPopUps;
};

}  // namespace

TEST(Tour, FromTheFirstStartIntoTheCity) {
    Tour tour;
    tour.savePicture("logo", 1.5);
    ASSERT_TRUE(tour.waitForObject("sdkInput"));
    tour.savePicture("channel");
    tour.signIn("刘备");
    tour.savePicture("servers");
    tour.pickServer();
    ASSERT_TRUE(tour.waitForObject("join"));
    tour.savePicture("character");
    tour.tap("join");
    ASSERT_TRUE(tour.waitForText("%"));
    tour.savePicture("loading", 0);
    ASSERT_TRUE(tour.waitForText("各位主公"));
    tour.savePicture("notices");
    ASSERT_TRUE(tour.returnToCity());
    tour.savePicture("city", 3);
}

TEST(Tour, WithANewPlayerIntoHisFirstBattle) {
    Tour tour;
    tour.server().switches.areNewPlayersAdvanced = false;
    tour.signIn("关羽");
    tour.pickServer();
    ASSERT_TRUE(tour.waitForObject("join"));
    tour.tap("join");
    ASSERT_TRUE(tour.waitForObject("skip"));
    for (const char* scene : {"words", "pictures", "count", "arrival", "strangers", "oath", "army"})
        tour.savePicture(std::string("story-") + scene, 3);
    tour.tap("skip");
    tour.savePicture("first-mission", 2);
}

// FEATURE=shop in the environment visits only this feature.
TEST(Tour, ThroughAllFeatures) {
    std::vector<Visit> visits = allVisits();
    if (const char* only = getenv("FEATURE"))
        std::erase_if(visits, [&](const Visit& visit) { return visit.feature != only; });
    ASSERT_FALSE(visits.empty()) << "There is no such feature. src/game/modules/README.md lists the names.";
    // The guide and the log are the last visits: a lesson leaves its feature half finished, and the button of
    // the log would be in every later picture.
    std::ranges::stable_sort(visits, {}, [](const Visit& visit) {
        return visit.feature == "Logger" ? 2 : visit.feature == GUIDE ? 1 : 0;
    });
    Tour tour;
    tour.enterFor(visits);
    tour.refuseInvitations();
    for (const Visit& visit : visits)
        tour.visitFeature(visit);
}

/*
 * Plays a feature of the game with random taps, drags and typing while the server's replies are
 * disturbed, then checks that the city is left in order. play() must come before check(), because
 * it notes initialObjects, with which check() compares the screen. Wrapped request handlers
 * compare the player's possessions before and after a request, and chooseMishap() spoils some
 * replies. The flag isReplyLost notes that the client may lack data; restoreConnection() then
 * forces a new connection. The server's faultOf is the main switch: while it is empty, neither
 * mishaps nor absurd data occur.
 */
#include "random/RandomPlayer.h"

#include <cstdlib>

#include "engine/Keyboard.h"
#include "engine/core/Log.h"
#include "engine/core/Mistakes.h"
#include "engine/display/DragDrop.h"
#include "engine/time/Clock.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/SocketConnection.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "kit/Button.h"
#include "random/Mangled.h"

using namespace engine;
using game::LayerManager;
using game::ModuleManager;
using localserver::Player;
using localserver::RequestFault;

namespace {

const bool isAbsurd = getenv("ABSURD");

constexpr int MAX_STEPS_AWAY = 40, STEPS_PER_PICTURE = 100, CLOSE_BUTTON_USES = 2;
// In seconds. This is longer than the client waits for a reply.
constexpr double MAX_REPLY_SECONDS = 25;
constexpr double MAX_DOUBLE_CLICK_MILLISECONDS = 250;

const char* const TEXTS[] = {
    "1",       "0",
    "-1",      "999999999999",
    "赵子龙",  "abc",
    " ",       "<b>&'\"%s{0}",
    "😀\u200b", "一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十"};
const char* const KEYS[] = {"enter", "backspace", "left", "control+a"};

// Returns all visible objects on the stage and on the layers above the city.
Visitor::Objects objectsAboveCity(Stage& stage) {
    Visitor::Objects objects;
    for (const Container* layer : {static_cast<Container*>(&stage), LayerManager::fullWindow(),
                                   LayerManager::window(), LayerManager::battle(), LayerManager::modal()})
        for (const auto& child : layer->children())
            if (child->isVisible() && !child->bounds().isEmpty())
                objects.push_back(child);
    return objects;
}

/// Returns the amounts of everything with which the player can pay.
std::vector<int> amountsOwnedBy(Player& player) {
    // The order is fixed, because answerAndCheck() compares two such lists position by position.
    // Cards and bag each count as one sum: giving 2 pieces for 3 others raises it and is no
    // payment.
    std::vector<int> amounts;
    for (const char* currency : {"gold", "silver", "gold_ticket", "medal", "sum_score", "order"})
        amounts.push_back(player.number(currency));
    for (const char* list : {"cards", "bag"}) {
        amounts.push_back(0);
        for (const Value& entry : player.own(list)["list"])
            amounts.back() += entry["num"].toInt();
    }
    return amounts;
}

int runningAnimationsAndTimers() {
    return Clock::main().count() + Clock::lowFrameRate().count() + Timer::runningCount();
}

}  // namespace

RandomPlayer::RandomPlayer(unsigned seed) : Visitor(seed), dice(seed) {
    setLogOutput(
        [this](std::string_view line) { addToDiary("    " + std::string(line.substr(0, line.find('\n')))); });
}

RandomPlayer::~RandomPlayer() {
    // Both callbacks hold this object. The Visitor part is destroyed after the diary, so a message
    // or request at that time would otherwise reach members that no longer exist.
    setLogOutput({});
    server().switches.faultOf = {};
}

void RandomPlayer::addToDiary(const std::string& line) {
    diaryLines.push_back(line);
    if (getenv("DIARY"))
        std::puts(line.c_str());
}

std::string RandomPlayer::diary(std::size_t lines) const {
    std::string text;
    // Taking the smaller number keeps the unsigned subtraction from wrapping: with 4 lines in the
    // diary, a request for 10 begins at 0, and one for 3 begins at 1.
    for (std::size_t i = diaryLines.size() - std::min(lines, diaryLines.size()); i < diaryLines.size(); ++i)
        text += diaryLines[i] + '\n';
    return text;
}

// Playing ---------------------------------------------------------------------------------------------------

bool RandomPlayer::play(const Visit& visit, int steps) {
    enterFor({visit});
    // Must be noted before the feature opens; otherwise a window that it leaves behind would pass
    // as part of the city.
    initialObjects = objectsAboveCity(stage());
    if (visit.watch && !isAbsurd)
        visit.watch(*this);
    if (!open(visit))
        return false;
    const auto openWindows = [] {
        return std::pair(ModuleManager::showingWindow(), ModuleManager::showingFullWindow());
    };
    const auto featureWindows = openWindows();
    const bool isShownInCity = isInCity();
    // Handlers are wrapped and mishaps begin only now, so that the feature opens undisturbed.
    watchRequests();
    server().switches.faultOf = [this](game::Command command) { return chooseMishap(command); };
    for (int step = 0, stepsAway = 0; step < steps && !testing::Test::HasFailure(); ++step) {
        if (!visit.tapSequences.empty() && randomBelow(3) == 0)
            runNextTapSequence(visit);
        else
            doRandomAction();
        if (step % STEPS_PER_PICTURE == STEPS_PER_PICTURE - 1)
            picture();
        // Counts steps in a row with other windows than at the start. A feature that leaves the
        // city is reopened as soon as the player is back there; one that is shown in the city
        // itself waits for 40 such steps.
        stepsAway = openWindows() == featureWindows ? 0 : stepsAway + 1;
        if (stepsAway < MAX_STEPS_AWAY && (isShownInCity || !isInCity()))
            continue;
        stepsAway = 0;
        returnToFeature(visit);
    }
    return true;
}

// With faultOf empty, absurd replies and pushes stop too, because answerAndCheck() and changePush
// test it. The old function must be put back at the end, or the remaining steps would run without
// disturbance.
void RandomPlayer::returnToFeature(const Visit& visit) {
    addToDiary("back to " + visit.feature);
    // Stop all mishaps for a moment. Opening the feature may need several taps, which depend on the replies.
    const auto mishaps = std::exchange(server().switches.faultOf, {});
    EXPECT_TRUE(returnToCity()) << "taps must lead back to the city";
    open(visit);
    server().switches.faultOf = mishaps;
}

// The branches share one roll, so an earlier one takes its part from the later ones. With targets,
// a connection and no keyboard receiver, 78 of 100 actions are taps, 14 drags, 3 taps with two
// fingers, 4 taps at a random point, and 1 cuts the connection. With a receiver, 60 are typing and
// 18 remain for taps. If reconnect() fails, the same roll goes on to the next branches.
void RandomPlayer::doRandomAction() {
    const Objects targets = reachableObjects();
    const unsigned roll = randomBelow(100);
    if (!game::SocketConnection::instance().isConnected() && roll < 70 && reconnect()) {
        addToDiary("connected again");
    } else if (Keyboard::receiver() && roll < 60) {
        typeSomething();
    } else if (targets.empty()) {
        addToDiary("wait, and tap anywhere");
        passSeconds(2);
        tap(randomPoint());
    } else if (roll < 78) {
        tapSomething(targets);
    } else if (roll < 92) {
        dragSomething(targets);
    } else if (roll < 95) {
        tapWithTwoFingers(targets);
    } else if (roll < 99) {
        tap(randomPoint());
    } else {
        addToDiary("the connection is cut");
        server().dropConnections();
    }
    waitRandomTime();
}

// Taps the next sequence, beginning on the current screen. If this does not work, opens the feature again and
// repeats the sequence there.
void RandomPlayer::runNextTapSequence(const Visit& visit) {
    const auto& names = visit.tapSequences[sequencesRun++ % visit.tapSequences.size()];
    if (tapInTurn(names))
        return;
    returnToFeature(visit);
    tapInTurn(names);
}

// Names that are not found are skipped, and the result tells only about the last one: for A, B, C
// with B missing, it is true if C was tapped. An empty list gives false.
bool RandomPlayer::tapInTurn(const std::vector<std::string>& names) {
    bool isReached = false;
    for (const std::string& name : names) {
        // A screen with nothing to touch may be waiting for a late reply, so the search waits up
        // to 25 seconds.
        for (double waited = 0; waited < MAX_REPLY_SECONDS && reachableObjects().empty(); ++waited)
            passSeconds(1);
        Objects targets = reachableObjects();
        std::erase_if(targets, [&](const auto& object) { return !hasNameOrLabel(*object, name); });
        isReached = !targets.empty();
        if (!isReached)
            continue;
        tapSomething(targets);
        passSeconds(0.2);
        waitRandomTime();
    }
    return isReached;
}

// Waits for a random time. This can be so short that the next tap comes before any reply.
void RandomPlayer::waitRandomTime() {
    const double pauses[] = {0, 0.1, 0.3, 0.3, 0.5, 0.5, 1, 3};
    passSeconds(pauses[randomBelow(std::size(pauses))]);
}

// Chooses three targets at random, and returns the position of the one that the player has used least, so
// that he gets everywhere. After its first use, a close button always counts as used twice. So the player
// closes a window when he knows most of it.
Point RandomPlayer::chooseTarget(const Objects& targets, const std::string& action) {
    // The position is part of the key, so that equal buttons, such as those in the rows of a list,
    // are counted separately.
    const auto keyOf = [](const DisplayObject& object) {
        return describe(object) + " at " + std::to_string(int(centreOf(object).x)) + "," +
               std::to_string(int(centreOf(object).y));
    };
    const DisplayObject* leastUsed = nullptr;
    // The list must not be empty. The same target may be drawn twice, and a tie keeps the earlier
    // one. Between a used close button (2) and buttons used 1 and 3 times, the one with 1 wins;
    // against 3 and 4, the close button does.
    for (int i = 0; i < 3; ++i) {
        const DisplayObject* target = targets[randomBelow(targets.size())].get();
        if (!leastUsed || useCounts[keyOf(*target)] < useCounts[keyOf(*leastUsed)])
            leastUsed = target;
    }
    int& uses = useCounts[keyOf(*leastUsed)];
    uses = leastUsed->name() == "close" ? CLOSE_BUTTON_USES : uses + 1;
    addToDiary(action + " " + keyOf(*leastUsed));
    return centreOf(*leastUsed);
}

Point RandomPlayer::randomPoint() {
    Point point;
    // Repeats until mayTap() allows the point, so the stage must have at least one such point.
    do
        point = {double(randomBelow(std::size_t(stage().width()))),
                 double(randomBelow(std::size_t(stage().height())))};
    while (!mayTap(point));
    addToDiary("finger at " + std::to_string(int(point.x)) + "," + std::to_string(int(point.y)));
    return point;
}

void RandomPlayer::tapSomething(const Objects& targets) {
    const unsigned roll = randomBelow(10);
    const Point point = chooseTarget(targets, roll == 0 ? "hold" : roll == 1 ? "double tap" : "tap");
    hold(point, roll == 0 ? 0.8 : 0);
    // In half of the cases, the server has answered before the second tap.
    if (roll == 1 && randomBelow(2))
        passSeconds(0.1);
    if (roll == 1 && mayTap(point))
        tapImmediately(point);
}

void RandomPlayer::dragSomething(const Objects& targets) {
    const Point from = chooseTarget(targets, "drag");
    const Objects dropTargets = reachableObjects("dragEnter");
    drag(from, dropTargets.empty() || randomBelow(4) == 0 ? randomPoint() : chooseTarget(dropTargets, "  to"),
         0.1);
}

void RandomPlayer::tapWithTwoFingers(const Objects& targets) {
    constexpr int OTHER_FINGER = 2;
    const Point firstPoint = chooseTarget(targets, "press");
    stage().touchBegan(OTHER_FINGER, firstPoint);
    // The targets were collected before the press, which may have changed the screen, so the
    // second point needs a new test.
    if (const Point second = chooseTarget(targets, "  meanwhile tap"); mayTap(second))
        tapImmediately(second);
    // Must follow even if the second tap was left out, or the finger would stay down for the rest
    // of the game.
    stage().touchEnded(OTHER_FINGER, firstPoint);
}

void RandomPlayer::typeSomething() {
    const bool isKey = randomBelow(3) == 0;
    const char* typed = isKey ? KEYS[randomBelow(std::size(KEYS))] : TEXTS[randomBelow(std::size(TEXTS))];
    addToDiary(std::string(isKey ? "key " : "type ") + typed);
    // The reference keeps the receiver alive while it handles the input, which may close its
    // window.
    Ref<Object>(Keyboard::receiver())->dispatch(isKey ? "key" : "typed", typed);
}

// Decides what happens to the reply to this request. Nothing happens while the player signs in, because a
// refusal would then end the game.
RequestFault RandomPlayer::chooseMishap(game::Command command) {
    constexpr std::pair<RequestFault, const char*> MISHAPS[] = {
        {RequestFault::Late, "late"},       {RequestFault::Late, "late"},
        {RequestFault::Doubled, "doubled"}, {RequestFault::Refused, "refused"},
        {RequestFault::Refused, "refused"}, {RequestFault::Lost, "lost"},
        {RequestFault::Cut, "cut off"}};
    if (command.dest == game::LoginCmd::DEST) {
        // Entering the game clears the flag, so that restoreConnection() does not cut a connection
        // that is already new.
        isReplyLost = isReplyLost && command != game::LoginCmd::ENTER_GAME;
        return RequestFault::None;
    }
    // The roll runs from 0 to 20 and the table has 7 rows, so one request in 3 has a mishap. Rows
    // that stand there twice are twice as likely.
    const unsigned roll = randomBelow(3 * std::size(MISHAPS));
    if (roll >= std::size(MISHAPS))
        return RequestFault::None;
    const auto [mishap, word] = MISHAPS[roll];
    addToDiary("  the reply to " + command.toString() + " is " + word);
    isReplyLost = isReplyLost || mishap == RequestFault::Lost || mishap == RequestFault::Refused;
    return mishap;
}

void RandomPlayer::watchRequests() {
    constexpr int LAST_DEST = 130, LAST_CMD = 300;
    localserver::Handlers& on = server().on;
    for (int dest = 0; dest <= LAST_DEST; ++dest)
        for (int cmd = 0; cmd <= LAST_CMD; ++cmd) {
            const game::Command command{dest, cmd};
            // The old handler is copied into the new function, which must still call it after the
            // replacement.
            if (const auto* handler = on.find(command); handler && dest != game::LoginCmd::DEST)
                on.replace(command,
                           [this, command, handler = *handler](Player& player, const Value& request) {
                               return answerAndCheck(command, handler, player, request);
                           });
        }
    if (!isAbsurd)
        return;
    server().switches.changePush = [this](game::Command command, const Value& pushedValue) {
        // Some pushes stay unchanged. A battle would wait forever for a push without its number, and a wrong
        // level would start lessons.
        const bool isVital =
            command.dest == game::BattlePushCmd::DEST || command == game::SceneCmd::UPDATE_USER_INFO;
        if (!server().switches.faultOf || isVital || randomBelow(3))
            return pushedValue;
        addToDiary("  the push " + command.toString() + " is absurd");
        isReplyLost = true;
        return mangled(pushedValue, dice);
    };
    // Absurd replies can name pictures that do not exist. So only uncaught exceptions count as mistakes.
    setMistakeHandler([](std::string_view mistake) {
        if (mistake.starts_with("uncaught"))
            ADD_FAILURE() << mistake;
    });
}

Value RandomPlayer::answerAndCheck(game::Command command, const localserver::Handlers::Handler& handler,
                                   Player& player, const Value& request) {
    const std::vector<int> before = amountsOwnedBy(player);
    const Value reply = handler(player, request);
    const std::vector<int> after = amountsOwnedBy(player);
    // A payment is a request after which at least one amount is lower, even if others rose: 100
    // and 5 becoming 90 and 8 is one.
    if (!std::ranges::equal(before, after, std::less_equal())) {
        std::string requestText = command.toString();
        for (const auto& [name, value] : request.members())
            requestText += " " + name + "=" + value.toText();
        // The key contains the request's fields, so two different purchases may follow at once. A
        // first payment finds 0 and passes. Equal ones at 1000 and 1200 fail, since 200 is not
        // above 250; at 1000 and 1300 they pass.
        const double lastPayment = std::exchange(paymentTimes[requestText], RealTime::now());
        EXPECT_TRUE(lastPayment == 0 || RealTime::now() - lastPayment > MAX_DOUBLE_CLICK_MILLISECONDS)
            << "a double click must not pay twice for " << requestText;
    }
    if (!isAbsurd || !server().switches.faultOf || randomBelow(3))
        return reply;
    addToDiary("  the reply to " + command.toString() + " is absurd");
    // The server has already carried out the request, so the client's data may now differ from the
    // server's.
    isReplyLost = true;
    return mangledReply(reply, dice);
}

// Checking --------------------------------------------------------------------------------------------------

void RandomPlayer::check(const Visit& visit) {
    addToDiary("back to the city");
    restoreConnection();
    ASSERT_TRUE(returnToCity()) << "taps must lead back to the city";
    // Late replies can still open something, so the player waits and then returns once more.
    passSeconds(MAX_REPLY_SECONDS);
    ASSERT_TRUE(returnToCity()) << "taps must lead back to the city";
    passSeconds(5);
    for (const Visit& other : allVisits())
        if (other.check)
            other.check(*this);
    if (visit.afterPlay && !isAbsurd)
        visit.afterPlay();
    checkNothingIsLeft(initialObjects);
    checkNothingGrows(visit);
}

void RandomPlayer::restoreConnection() {
    // Stays empty from here on, so that the checks run without mishaps. The wait lets late replies
    // arrive before the connection may be cut.
    server().switches.faultOf = {};
    passSeconds(MAX_REPLY_SECONDS);
    if (isReplyLost)
        server().dropConnections();
    passSeconds(1);
    reconnect();
}

// Checks that no window or other object still covers the city. A floating button may stay, because it offers
// something to the player.
void RandomPlayer::checkNothingIsLeft(const Objects& formerObjects) {
    for (const auto& object : objectsAboveCity(stage()))
        if (std::find(formerObjects.begin(), formerObjects.end(), object) == formerObjects.end() &&
            !dynamic_cast<kit::Button*>(object.get()))
            ADD_FAILURE() << describe(*object) << " must not stay over the city";
    EXPECT_FALSE(Drag::current()) << "no drag may continue";
    const auto* keyReceiver = dynamic_cast<DisplayObject*>(Keyboard::receiver());
    EXPECT_TRUE(!keyReceiver || keyReceiver->isOnStage())
        << "a closed window must not receive the keyboard any more";
}

// Opens and closes the feature several times. A window that starts timers or animations, but never stops
// them, leaves more of them each time.
void RandomPlayer::checkNothingGrows(const Visit& visit) {
    constexpr int ROUNDS = 4;
    int grown = 0;
    for (int round = 0, last = runningAnimationsAndTimers(); round < ROUNDS; ++round) {
        addToDiary("open and close");
        open(visit);
        ASSERT_TRUE(returnToCity()) << "taps must lead back to the city";
        passSeconds(5);
        // The exchange stores the new count and returns the old one. Counts of 5, 7, 7, 7, 7 grow
        // once and pass; 5, 6, 7, 8, 9 grow in all 4 rounds and fail.
        grown += runningAnimationsAndTimers() > std::exchange(last, runningAnimationsAndTimers());
    }
    EXPECT_LT(grown, ROUNDS)
        << "the number of running timers and animations must not grow each time that the feature is opened";
}

#include "random/RandomPlayer.h"

#include "engine/Keyboard.h"
#include "engine/core/Log.h"
#include "engine/core/Slip.h"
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
using localserver::Mishap;
using localserver::Player;

namespace {

const bool isAbsurd = getenv("ABSURD");

constexpr int STEPS_ASTRAY = 40, STEPS_A_PICTURE = 100, TRIES_BEFORE_LEAVING = 2;
// In seconds. This is longer than the client waits for a reply.
constexpr double LONGEST_WAIT = 25;
constexpr double DOUBLE_CLICK = 250;

const char* const TEXTS[] = {
    "1",       "0",
    "-1",      "999999999999",
    "赵子龙",  "abc",
    " ",       "<b>&'\"%s{0}",
    "😀\u200b", "一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十"};
const char* const KEYS[] = {"enter", "backspace", "left", "control+a"};

// Returns all visible objects on the stage and on the layers above the city.
Visitor::Objects lyingOverCity(Stage& stage) {
    Visitor::Objects all;
    for (const Container* layer : {static_cast<Container*>(&stage), LayerManager::fullWindow(),
                                   LayerManager::window(), LayerManager::battle(), LayerManager::modal()})
        for (const auto& child : layer->children())
            if (child->isVisible() && !child->bounds().isEmpty())
                all.push_back(child);
    return all;
}

/// Returns the amounts of everything with which the player can pay.
std::vector<int> ownedBy(Player& player) {
    std::vector<int> all;
    for (const char* purse : {"gold", "silver", "gold_ticket", "medal", "sum_score", "order"})
        all.push_back(player.number(purse));
    for (const char* list : {"cards", "bag"}) {
        all.push_back(0);
        for (const Value& entry : player.own(list)["list"])
            all.back() += entry["num"].toInt();
    }
    return all;
}

int runningThings() {
    return Clock::main().count() + Clock::calm().count() + Timer::runningCount();
}

}  // namespace

RandomPlayer::RandomPlayer(unsigned seed) : Visitor(seed), dice(seed) {
    setLogOutput(
        [this](std::string_view line) { note("    " + std::string(line.substr(0, line.find('\n')))); });
}

RandomPlayer::~RandomPlayer() {
    setLogOutput({});
    server().switches.mishapOf = {};
}

void RandomPlayer::note(const std::string& line) {
    notes.push_back(line);
    if (getenv("DIARY"))
        std::puts(line.c_str());
}

std::string RandomPlayer::diary(std::size_t lines) const {
    std::string text;
    for (std::size_t i = notes.size() - std::min(lines, notes.size()); i < notes.size(); ++i)
        text += notes[i] + '\n';
    return text;
}

// Playing ---------------------------------------------------------------------------------------------------

bool RandomPlayer::play(const Visit& visit, int steps) {
    enterFor({visit});
    cityAlone = lyingOverCity(stage());
    if (visit.watch && !isAbsurd)
        visit.watch(*this);
    if (!open(visit))
        return false;
    const auto shown = [] {
        return std::pair(ModuleManager::showingWindow(), ModuleManager::showingFullWindow());
    };
    const auto home = shown();
    const bool isCity = isInCity();
    listenIn();
    server().switches.mishapOf = [this](int dest, int cmd) { return mishapOf(dest, cmd); };
    for (int done = 0, astray = 0; done < steps && !testing::Test::HasFailure(); ++done) {
        if (!visit.errands.empty() && below(3) == 0)
            runErrand(visit);
        else
            act();
        if (done % STEPS_A_PICTURE == STEPS_A_PICTURE - 1)
            picture();
        astray = shown() == home ? 0 : astray + 1;
        if (astray < STEPS_ASTRAY && (isCity || !isInCity()))
            continue;
        astray = 0;
        comeBack(visit);
    }
    return true;
}

void RandomPlayer::comeBack(const Visit& visit) {
    note("back to " + visit.feature);
    // Stop all mishaps for a moment. Opening the feature may need several taps, which depend on the replies.
    const auto mishaps = std::exchange(server().switches.mishapOf, {});
    EXPECT_TRUE(returnToCity()) << "no tap leads back to the city";
    open(visit);
    server().switches.mishapOf = mishaps;
}

void RandomPlayer::act() {
    const Objects targets = reachable();
    const unsigned roll = below(100);
    if (!game::SocketConnection::instance().isConnected() && roll < 70 && reconnect()) {
        note("connected again");
    } else if (Keyboard::receiver() && roll < 60) {
        typeSomething();
    } else if (targets.empty()) {
        note("wait, and tap anywhere");
        pass(2);
        tap(anywhere());
    } else if (roll < 78) {
        tapSomething(targets);
    } else if (roll < 92) {
        dragSomething(targets);
    } else if (roll < 95) {
        tapWithTwoFingers(targets);
    } else if (roll < 99) {
        tap(anywhere());
    } else {
        note("the line is cut");
        server().dropConnections();
    }
    pause();
}

// Taps the next sequence, beginning on the current screen. If this does not work, opens the feature again and
// repeats the sequence there.
void RandomPlayer::runErrand(const Visit& visit) {
    const auto& names = visit.errands[errandsRun++ % visit.errands.size()];
    if (tapInTurn(names))
        return;
    comeBack(visit);
    tapInTurn(names);
}

bool RandomPlayer::tapInTurn(const std::vector<std::string>& names) {
    bool isReached = false;
    for (const std::string& name : names) {
        for (double waited = 0; waited < LONGEST_WAIT && reachable().empty(); ++waited)
            pass(1);
        Objects targets = reachable();
        std::erase_if(targets, [&](const auto& object) { return !isCalled(*object, name); });
        isReached = !targets.empty();
        if (!isReached)
            continue;
        tapSomething(targets);
        pass(0.2);
        pause();
    }
    return isReached;
}

// Waits for a random time. This can be so short that the next tap comes before any reply.
void RandomPlayer::pause() {
    const double pauses[] = {0, 0.1, 0.3, 0.3, 0.5, 0.5, 1, 3};
    pass(pauses[below(std::size(pauses))]);
}

// Chooses three targets at random, and returns the position of the one that the player has used least, so
// that he gets everywhere. A close button always counts as used twice. So the player closes a window when he
// knows most of it.
Point RandomPlayer::pick(const Objects& targets, const std::string& deed) {
    const auto keyOf = [](const DisplayObject& object) {
        return describe(object) + " at " + std::to_string(int(middleOf(object).x)) + "," +
               std::to_string(int(middleOf(object).y));
    };
    const DisplayObject* best = nullptr;
    for (int i = 0; i < 3; ++i) {
        const DisplayObject* one = targets[below(targets.size())].get();
        if (!best || tries[keyOf(*one)] < tries[keyOf(*best)])
            best = one;
    }
    int& tried = tries[keyOf(*best)];
    tried = best->name() == "close" ? TRIES_BEFORE_LEAVING : tried + 1;
    note(deed + " " + keyOf(*best));
    return middleOf(*best);
}

Point RandomPlayer::anywhere() {
    Point point;
    do
        point = {double(below(std::size_t(stage().width()))), double(below(std::size_t(stage().height())))};
    while (!mayTap(point));
    note("finger at " + std::to_string(int(point.x)) + "," + std::to_string(int(point.y)));
    return point;
}

void RandomPlayer::tapSomething(const Objects& targets) {
    const unsigned roll = below(10);
    const Point point = pick(targets, roll == 0 ? "hold" : roll == 1 ? "double tap" : "tap");
    hold(point, roll == 0 ? 0.8 : 0);
    // In half of the cases, the server has answered before the second tap.
    if (roll == 1 && below(2))
        pass(0.1);
    if (roll == 1 && mayTap(point))
        tapAtOnce(point);
}

void RandomPlayer::dragSomething(const Objects& targets) {
    const Point from = pick(targets, "drag");
    const Objects drops = reachable("dragEnter");
    drag(from, drops.empty() || below(4) == 0 ? anywhere() : pick(drops, "  to"), 0.1);
}

void RandomPlayer::tapWithTwoFingers(const Objects& targets) {
    constexpr int OTHER_FINGER = 2;
    const Point held = pick(targets, "press");
    stage().touchBegan(OTHER_FINGER, held);
    if (const Point second = pick(targets, "  meanwhile tap"); mayTap(second))
        tapAtOnce(second);
    stage().touchEnded(OTHER_FINGER, held);
}

void RandomPlayer::typeSomething() {
    const bool isKey = below(3) == 0;
    const char* typed = isKey ? KEYS[below(std::size(KEYS))] : TEXTS[below(std::size(TEXTS))];
    note(std::string(isKey ? "key " : "type ") + typed);
    Ref<Object>(Keyboard::receiver())->dispatch(isKey ? "key" : "typed", typed);
}

// Decides what happens to the reply to this request. Nothing happens while the player signs in, because a
// refusal would then end the game.
Mishap RandomPlayer::mishapOf(int dest, int cmd) {
    constexpr std::pair<Mishap, const char*> MISHAPS[] = {
        {Mishap::Late, "late"},       {Mishap::Late, "late"},       {Mishap::Doubled, "doubled"},
        {Mishap::Refused, "refused"}, {Mishap::Refused, "refused"}, {Mishap::Lost, "lost"},
        {Mishap::Cut, "cut off"}};
    if (dest == game::LoginCmd::DEST) {
        isReplyLost = isReplyLost && cmd != game::LoginCmd::ENTER_GAME;
        return Mishap::None;
    }
    const unsigned roll = below(3 * std::size(MISHAPS));
    if (roll >= std::size(MISHAPS))
        return Mishap::None;
    const auto [mishap, word] = MISHAPS[roll];
    note("  the reply to " + std::to_string(dest) + "-" + std::to_string(cmd) + " is " + word);
    isReplyLost = isReplyLost || mishap == Mishap::Lost || mishap == Mishap::Refused;
    return mishap;
}

void RandomPlayer::listenIn() {
    constexpr int LAST_DEST = 130, LAST_CMD = 300;
    localserver::Handlers& on = server().on;
    for (int dest = 0; dest <= LAST_DEST; ++dest)
        for (int cmd = 0; cmd <= LAST_CMD; ++cmd)
            if (const auto* handler = on.find(dest, cmd); handler && dest != game::LoginCmd::DEST)
                on.instead(dest, cmd,
                           [this, command = std::to_string(dest) + "-" + std::to_string(cmd),
                            handler = *handler](Player& player, const Value& request) {
                               return serve(command, handler, player, request);
                           });
    if (!isAbsurd)
        return;
    server().switches.changeNews = [this](int dest, int cmd, const Value& news) {
        // Some pushes stay unchanged. A battle would wait forever for a push without its number, and a wrong
        // level would start lessons.
        const bool isVital = dest == game::BattlePushCmd::DEST ||
                             (dest == game::SceneCmd::PUSH_DEST && cmd == game::SceneCmd::UPDATE_USER_INFO);
        if (!server().switches.mishapOf || isVital || below(3))
            return news;
        note("  the news " + std::to_string(dest) + "-" + std::to_string(cmd) + " are absurd");
        isReplyLost = true;
        return mangled(news, dice);
    };
    // Absurd replies can name pictures that do not exist. So only uncaught exceptions count as mistakes.
    setSlipHandler([](std::string_view slip) {
        if (slip.starts_with("uncaught"))
            ADD_FAILURE() << slip;
    });
}

Value RandomPlayer::serve(const std::string& command, const localserver::Handlers::Handler& handler,
                          Player& player, const Value& request) {
    const std::vector<int> before = ownedBy(player);
    const Value reply = handler(player, request);
    const std::vector<int> after = ownedBy(player);
    if (!std::ranges::equal(before, after, std::less_equal())) {
        std::string wish = command;
        for (const auto& [name, value] : request.members())
            wish += " " + name + "=" + value.toText();
        const double last = std::exchange(payments[wish], RealTime::now());
        EXPECT_TRUE(last == 0 || RealTime::now() - last > DOUBLE_CLICK) << "paid by both clicks: " << wish;
    }
    if (!isAbsurd || !server().switches.mishapOf || below(3))
        return reply;
    note("  the reply to " + command + " is absurd");
    isReplyLost = true;
    return mangledReply(reply, dice);
}

// Checking --------------------------------------------------------------------------------------------------

void RandomPlayer::check(const Visit& visit) {
    note("back to the city");
    mendLine();
    ASSERT_TRUE(returnToCity()) << "no tap leads back to the city";
    pass(LONGEST_WAIT);
    ASSERT_TRUE(returnToCity()) << "no tap leads back to the city";
    pass(5);
    for (const Visit& any : allVisits())
        if (any.check)
            any.check(*this);
    if (visit.afterPlay && !isAbsurd)
        visit.afterPlay();
    checkNothingIsLeft(cityAlone);
    checkNothingGrows(visit);
}

void RandomPlayer::mendLine() {
    server().switches.mishapOf = {};
    pass(LONGEST_WAIT);
    if (isReplyLost)
        server().dropConnections();
    pass(1);
    reconnect();
}

// Checks that nothing has been left over the city. A floating button may stay, because it offers something to
// the player.
void RandomPlayer::checkNothingIsLeft(const Objects& before) {
    for (const auto& object : lyingOverCity(stage()))
        if (std::find(before.begin(), before.end(), object) == before.end() &&
            !dynamic_cast<kit::Button*>(object.get()))
            ADD_FAILURE() << describe(*object) << " is left over the city";
    EXPECT_FALSE(Drag::current()) << "a drag goes on";
    const auto* typing = dynamic_cast<DisplayObject*>(Keyboard::receiver());
    EXPECT_TRUE(!typing || typing->isOnStage()) << "a closed window keeps the keyboard";
}

// Opens and closes the feature several times. A window that starts timers or animations, but never stops
// them, leaves more of them each time.
void RandomPlayer::checkNothingGrows(const Visit& visit) {
    constexpr int ROUNDS = 4;
    int grown = 0;
    for (int round = 0, last = runningThings(); round < ROUNDS; ++round) {
        note("open and close");
        open(visit);
        ASSERT_TRUE(returnToCity()) << "no tap leads back to the city";
        pass(5);
        grown += runningThings() > std::exchange(last, runningThings());
    }
    EXPECT_LT(grown, ROUNDS) << "each opening leaves more timers or animations running";
}

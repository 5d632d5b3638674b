// The death game: a round of fifteen fights, one after the other. Life that the player loses in a fight only
// returns for gold, and cards that he loses stay lost. He can restart the round once, and each day brings a
// new one.
#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/DeathGameCmd.h"
#include "game/records/cardSet/DeckRules.h"
#include "game/records/common/CardData.h"
#include "localserver/Desk.h"
#include "localserver/battle/Battle.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Days.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Gifts.h"

namespace localserver {

using game::DeathGameCmd;

namespace {

constexpr int STEPS = 15, CARDS = 10;
constexpr int RECOVERED = 10, RECOVERY_PRICE = 20;
constexpr const char* IN_BATTLE = "战斗中无法操作";
// The values of `user_status`.
enum Status { NOT_BEGUN, FIGHTING, WON };
/// The number of copies of each card, by card id.
using Pile = std::map<int, int>;

Pile pileOf(const Value& entries) {
    Pile pile;
    for (const Value& entry : entries)
        pile[entry["cid"].toInt()] += entry["num"].toInt();
    return pile;
}

Value entriesOf(const Pile& pile) {
    Value entries = Value::array();
    for (const auto& [card, number] : pile)
        if (number > 0)
            entries.append(Value::object({{"cid", card}, {"num", number}}));
    return entries;
}

// Reads a text such as "61,2|71,1": two copies of card 61 and one copy of card 71.
Pile pileIn(const std::string& text) {
    Pile pile;
    for (const std::string& piece : split(text, '|'))
        if (const std::vector<std::string> parts = split(piece, ','); parts.size() == 2)
            pile[Value(parts[0]).toInt()] += Value(parts[1]).toInt();
    return pile;
}

int sizeOf(const Pile& pile) {
    int size = 0;
    for (const auto& [card, number] : pile)
        size += number;
    return size;
}

Ref<game::CardItemData> cardOf(int id) {
    const auto card = make<game::CardItemData>();
    card->copy(game::DataManager::getCardByID(id).get());
    return card;
}

/// Returns the rewards for winning a fight. Both the client of this feature and give() know these type codes.
Value rewardsOf(int step) {
    Value rewards = Value::array({gift("S", 300 * step)});
    if (step % 3 == 0)
        rewards.append(gift("I", step / 3, 1111071));
    if (step % 5 == 0)
        rewards.append(gift("C", 1, step == STEPS ? 141 : 71));
    return rewards;
}

// A player's round. Its data is kept for one day.
class Round {
public:
    Round(Server& server, Player& player) : Round(server, player, ownEventDay(server, player, "deathGame")) {}
    /// The round that this data belongs to, even if a new day has begun.
    Round(Server& server, Player& player, Value day) : server(server), player(player), today(std::move(day)) {
        if (!today.has("step")) {
            today.set("resets", 1);
            begin();
        }
    }

    Value state() {
        Value enemies = Value::array();
        for (int step = 1; step <= STEPS; ++step)
            enemies.append(recordOf(enemyAt(step)));
        return done({{"cur_step", step()},
                     {"user_status", status()},
                     {"cur_hp", life()},
                     {"max_hp", mostLife()},
                     {"recover_consume", RECOVERY_PRICE},
                     {"retset_time", today["resets"].toInt()},
                     {"card_num", today["captures"].toInt()},
                     {"enemy_list", enemies},
                     {"award_list", told(rewardsOf(step()))},
                     {"award_history", told(today["history"])}});
    }

    Value fight(int wanted) {
        if (const Value refusal = Battle::refusalWhileFighting(player); !refusal.isNone())
            return refusal;
        if (status() == WON)
            return result(0, "本轮挑战已经全部完成");
        if (wanted != step())
            return result(0, "只能挑战当前的一步");
        if (life() <= 0)
            return result(0, "生命为零，无法挑战");
        Fighter fighter = fighterOf(player);
        fighter.deck.clear();
        for (const auto& [card, number] : deckInPlay())
            fighter.deck.insert(fighter.deck.end(), number, card);
        if (static_cast<int>(fighter.deck.size()) < CARDS)
            return result(0, "卡牌不足10张，无法挑战");
        fighter.life = life();
        today.set("deck", entriesOf(deckInPlay()));
        today.set("status", FIGHTING);
        const Fighter enemy = enemyAt(step());
        Battle::start(server, {.key = "BTDEATH",
                               .attackers = {fighter},
                               .defenders = {enemy},
                               // Keep the data of this round: if a new day begins during the battle, the
                               // player has a new round.
                               .decided = [&server = server, id = player.id, day = today,
                                           enemy](const BattleOutcome& outcome) {
                                   Round(server, *server.players.byId(id), day).settle(outcome, enemy);
                               }});
        return result(1);
    }

    Value ownDeck() { return done({{"currentKitInfoVO", deckFor(player, "deathGame")}}); }
    Value saveOwnDeck(const Value& request) {
        if (status() != NOT_BEGUN || request["kid"].toInt() != deckFor(player, "deathGame")["kid"].toInt())
            return result(0, "本轮挑战已经开始");
        return saveDeck(player, request);
    }
    Value fillOwnDeck() {
        const Value deck = deckFor(player, "deathGame");
        fillDeck(player, deck, strongestCards(player));
        return ownDeck();
    }

    Value roundDeck() {
        int power = 0;
        for (const auto& [card, number] : deckInPlay())
            power += number * powerOf(*cardOf(card));
        return Value::object({{"card_list", listIn(today, "captured")},
                              {"user_card_list", entriesOf(deckInPlay())},
                              {"battle_num", power}});
    }

    // Saves the deck for the next fights. The player can choose from the cards that he brought into the round
    // and those that he has captured.
    Value saveRoundDeck(const Value& request) {
        if (status() == NOT_BEGUN)
            return result(0, "本轮挑战尚未开始");
        if (Battle::of(player))
            return result(0, IN_BATTLE);
        Pile held = pileOf(today["captured"]);
        for (const auto& [card, number] : deckInPlay())
            held[card] += number;
        const Pile deck = pileIn(request["str"].toText());
        if (!isAllowed(deck, held))
            return result(0, "卡组不符合规则，未保存");
        if (sizeOf(deck) > CARDS)
            return result(0, "超出卡牌上限，卡组未保存");
        for (const auto& [card, number] : deck)
            held[card] -= number;
        today.set("deck", entriesOf(deck));
        today.set("captured", entriesOf(held));
        return result(1);
    }

    Value recover() {
        if (Battle::of(player))
            return result(0, IN_BATTLE);
        if (life() >= mostLife())
            return result(0, "您的生命为满，不需要回复");
        if (!player.spend("gold", RECOVERY_PRICE))
            return result(0, tooLittle("gold"));
        today.set("life", std::min(mostLife(), life() + RECOVERED));
        return result(1);
    }

    Value reset() {
        if (Battle::of(player))
            return result(0, IN_BATTLE);
        if (today["resets"].toInt() <= 0)
            return result(0, "重置次数已用完");
        addTo(today, "resets", -1);
        begin();
        return result(1);
    }

    Value changeEnemy() {
        if (today["changedAt"].toInt() == step())
            return refused("每一步只能更换一次敌人");
        today.set("changedAt", step());
        today["enemies"].setItem(step() - 1,
                                 (today["enemies"][step() - 1].toInt() + STEPS) % others().size());
        return done({{"enemy_info", recordOf(enemyAt(step()))}});
    }

private:
    // The number of the next fight, from 1.
    int step() const { return today["step"].toInt(); }
    int status() const { return today["status"].toInt(); }
    int mostLife() const { return generalOf(player)["hp"].toInt(); }
    // Returns the player's life. It is full until his first fight.
    int life() const {
        return status() == NOT_BEGUN ? mostLife() : std::min(mostLife(), today["life"].toInt());
    }

    void begin() {
        today.set("step", 1);
        today.set("status", NOT_BEGUN);
        today.set("life", mostLife());
        today.set("changedAt", 0);
        today.set("captures", 0);
        for (const char* list : {"captured", "deck", "history", "enemies"})
            today.set(list, Value::array());
        // Chooses other opponents every day. enemyAt() makes each stronger than the last.
        for (int place = 0; place < STEPS; ++place)
            today["enemies"].append((today["day"].toInt() * 7 + place * 4) % others().size());
    }

    Pile deckInPlay() const {
        if (status() != NOT_BEGUN)
            return pileOf(today["deck"]);
        Pile deck;
        for (const int card : cardsIn(player, deckFor(player, "deathGame")))
            ++deck[card];
        return deck;
    }

    // Returns whether the player may fight with this deck. Spells of his former calling may stay in the deck,
    // but he can't add more of them.
    bool isAllowed(const Pile& deck, const Pile& held) const {
        Pile former = deckInPlay(), ofFamily;
        return std::ranges::all_of(deck, [&](const auto& entry) {
            const auto& [id, number] = entry;
            const auto card = cardOf(id);
            return number > 0 && held.contains(id) && number <= held.at(id) &&
                   (ofFamily[card->set_type] += number) <= copiesInRound(*card) &&
                   (number <= former[id] || suitsCareer(*card, player.number("career_id")));
        });
    }

    Fighter enemyAt(int step) const {
        Other guard = others()[today["enemies"][step - 1].toInt() % others().size()];
        guard.level = guard.strength = std::max(1, player.number("level") * (45 + 5 * step) / 100);
        return computer(guard);
    }
    static Value recordOf(const Fighter& enemy) {
        return Value::object({{"nick_name", enemy.name},
                              {"level", enemy.level},
                              {"career_id", enemy.career},
                              {"sex_id", enemy.sex},
                              {"card_list", enemy.deck}});
    }

    static Value told(const Value& rewards) {
        Value entries = Value::array();
        for (const Value& reward : rewards)
            entries.append(Value::object(
                {{"award_type", reward["type"]}, {"award_id", reward["id"]}, {"num", reward["num"]}}));
        return entries;
    }

    // Saves what remains after a fight. If the player wins, he keeps his remaining life and his surviving
    // cards, and gets the opponent's cards and the rewards. If he loses, he has no life left.
    void settle(const BattleOutcome& outcome, const Fighter& enemy) {
        const bool hasWon = outcome.winner == 1;
        const auto left = outcome.life.find(player.id);
        today.set("life", hasWon && left != outcome.life.end() ? std::max(1, left->second) : 0);
        Pile deck = pileOf(today["deck"]);
        if (const auto fallen = outcome.fallen.find(player.id); fallen != outcome.fallen.end())
            for (const int card : fallen->second)
                --deck[card];
        today.set("deck", entriesOf(deck));
        if (!hasWon)
            return;
        player.did(Deed::WonDeathGame);
        Pile captured = pileOf(today["captured"]);
        for (const int card : enemy.deck)
            ++captured[card];
        today.set("captured", entriesOf(captured));
        addTo(today, "captures", static_cast<int>(enemy.deck.size()));
        const Value rewards = rewardsOf(step());
        give(player, rewards);
        for (const Value& reward : rewards)
            today["history"].append(reward);
        if (step() == STEPS)
            today.set("status", WON);
        else
            addTo(today, "step");
    }

    Server& server;
    Player& player;
    Value today;
};

}  // namespace

void deathGame(Server& server) {
    using Cmd = DeathGameCmd;
    const auto on = desk(server, Cmd::DEST, [&server](Player& player) { return Round(server, player); });
    on(Cmd::MAIN_INFO, &Round::state);
    on(Cmd::START_FIGHT, &Round::fight, "step_id");
    on(Cmd::OPEN_CARD, &Round::ownDeck);
    on(Cmd::SAVE_CARD, &Round::saveOwnDeck);
    on(Cmd::AUTO_CHOOSE_CARD, &Round::fillOwnDeck);
    on(Cmd::OPEN_FIGHT_CARD, &Round::roundDeck);
    on(Cmd::SAVE_FIGHT_CARD, &Round::saveRoundDeck);
    on(Cmd::RECOVER_HP, &Round::recover);
    on(Cmd::RESET_DEAD, &Round::reset);
    on(Cmd::CHANGE_ENEMY, &Round::changeEnemy);
}

}  // namespace localserver

// The death game: a round of fifteen fights, one after the other. During a round, the player can restore lost
// life only for gold, and lost cards stay lost. The player can restart the round once a day. A new round
// begins every day at four in the morning.
#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/DeathGameCmd.h"
#include "game/records/cardSet/DeckRules.h"
#include "game/records/common/CardData.h"
#include "localserver/ObjectHandlers.h"
#include "localserver/battle/Battle.h"
#include "localserver/player/Bag.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Rewards.h"

namespace localserver {

using game::DeathGameCmd;

namespace {

constexpr int FIGHTS_PER_ROUND = 15, DECK_SIZE = 10;
constexpr int RECOVERED_LIFE = 10, RECOVERY_PRICE = 20;
constexpr const char* IN_BATTLE_MESSAGE = "战斗中无法操作";
constexpr const char* ROUND_WON_MESSAGE = "本轮挑战已经全部完成";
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
            entries.append({{"cid", card}, {"num", number}});
    return entries;
}

// Reads a text such as "61,2|71,1": two copies of card 61 and one copy of card 71. All numbers that are too
// large for a deck become DECK_SIZE + 1, so that their sum can't overflow.
Pile parsePile(const std::string& text) {
    Pile pile;
    for (const std::string& piece : split(text, '|'))
        if (const std::vector<std::string> parts = split(piece, ','); parts.size() == 2)
            pile[Value(parts[0]).toInt()] += std::clamp(Value(parts[1]).toInt(), 0, DECK_SIZE + 1);
    return pile;
}

int sizeOf(const Pile& pile) {
    int size = 0;
    for (const auto& [card, number] : pile)
        size += number;
    return size;
}

Ref<game::CardItemData> copyOfCard(int id) {
    const auto card = make<game::CardItemData>();
    card->copy(game::DataManager::getCardByID(id).get());
    return card;
}

/// Returns the rewards for winning the fight with this number. "S" is silver, "I" an item and "C" a card.
Value rewardsOfStep(int step) {
    Value rewards = Value::array({createReward("S", 300 * step)});
    if (step % 3 == 0)
        rewards.append(createReward("I", step / 3, Item::RATION));
    if (step % 5 == 0)
        rewards.append(createReward("C", 1, step == FIGHTS_PER_ROUND ? Card::GUAN_YU : Card::MA_CHAO));
    return rewards;
}

// A player's round. Its data is kept for one day.
class Round {
public:
    Round(Server& server, Player& player)
        : Round(server, player, ownSinceFour(server, player, "deathGame")) {}
    /// Continues the round with this data, even if a new day has begun since.
    Round(Server& server, Player& player, Value data)
        : server(server), player(player), roundData(std::move(data)) {
        if (!roundData.has("step")) {
            roundData.set("resets", 1);
            beginRound();
        }
    }

    Value roundReply() {
        Value enemies = Value::array();
        for (int step = 1; step <= FIGHTS_PER_ROUND; ++step)
            enemies.append(describeEnemy(enemyAt(step)));
        return successReply({{"cur_step", step()},
                             {"user_status", status()},
                             {"cur_hp", life()},
                             {"max_hp", maxLife()},
                             {"recover_consume", RECOVERY_PRICE},
                             {"retset_time", roundData["resets"].toInt()},
                             {"card_num", roundData["captures"].toInt()},
                             {"enemy_list", enemies},
                             {"award_list", toClientFormat(rewardsOfStep(step()))},
                             {"award_history", toClientFormat(roundData["history"])}});
    }

    void fight(int requestedStep) {
        Battle::refuseWhileFighting(player);
        refuseIf(status() == DeathGameCmd::WON, ROUND_WON_MESSAGE);
        refuseIf(requestedStep != step(), "关数已经更新，请再次挑战");
        // Check the cards first: without enough of them, the player must not be told to buy life.
        refuseIf(sizeOf(currentDeck()) < DECK_SIZE,
                 canFillDeck() ? "卡牌不足10张，请先在“活动卡牌”中补充" : "卡牌不足10张，无法挑战");
        refuseIf(life() <= 0, "生命为零，无法挑战");
        Fighter fighter = fighterOf(player);
        fighter.deck.clear();
        for (const auto& [card, number] : currentDeck())
            fighter.deck.insert(fighter.deck.end(), number, card);
        fighter.startingLife = life();
        roundData.set("deck", entriesOf(currentDeck()));
        roundData.set("status", DeathGameCmd::FIGHTING);
        const Fighter enemy = enemyAt(step());
        Battle::start(server,
                      {.key = "BTDEATH",
                       .attackers = {fighter},
                       .defenders = {enemy},
                       // Keep the data of this round: if a new day begins during the battle, the player
                       // already has a new round when the battle ends.
                       .onDecided = [&server = server, id = player.id, savedRound = roundData,
                                     enemy](const BattleOutcome& outcome) {
                           Round(server, *server.players.byId(id), savedRound).saveOutcome(outcome, enemy);
                       }});
    }

    Value preparedDeckReply() {
        return successReply({{"currentKitInfoVO", deckForPurpose(player, "deathGame")}});
    }
    void savePreparedDeck(const Value& request) {
        refuseIf(status() != DeathGameCmd::NOT_BEGUN ||
                     request["kid"].toInt() != deckForPurpose(player, "deathGame")["kid"].toInt(),
                 "本轮挑战已经开始");
        saveDeck(player, request);
    }
    Value fillPreparedDeck() {
        const Value deck = deckForPurpose(player, "deathGame");
        fillDeck(player, deck, strongestCards(player));
        return preparedDeckReply();
    }

    Value roundDeckReply() {
        int power = 0;
        for (const auto& [card, number] : currentDeck())
            power += number * powerOf(*copyOfCard(card));
        return {{"card_list", listIn(roundData, "captured")},
                {"user_card_list", entriesOf(currentDeck())},
                {"battle_num", power}};
    }

    // Saves the deck for the next fights. The player can choose from the cards that he brought into the round
    // and those that he has captured.
    void saveRoundDeck(const Value& request) {
        refuseIf(status() == DeathGameCmd::NOT_BEGUN, "本轮挑战尚未开始");
        refuseIf(Battle::of(player), IN_BATTLE_MESSAGE);
        Pile available = cardsOfRound();
        const Pile deck = parsePile(request["str"].toText());
        refuseIf(!isAllowed(deck, available), "卡组不符合规则，未保存");
        refuseIf(sizeOf(deck) > DECK_SIZE, "超出卡牌上限，卡组未保存");
        for (const auto& [card, number] : deck)
            available[card] -= number;
        roundData.set("deck", entriesOf(deck));
        roundData.set("captured", entriesOf(available));
    }

    void recoverLife() {
        refuseIf(Battle::of(player), IN_BATTLE_MESSAGE);
        refuseIf(life() >= maxLife(), "您的生命为满，不需要回复");
        refuseIf(status() == DeathGameCmd::WON, ROUND_WON_MESSAGE);
        refuseIf(!canFillDeck(), "卡牌不足10张，恢复生命后也无法挑战");
        player.pay("gold", RECOVERY_PRICE);
        roundData.set("life", std::min(maxLife(), life() + RECOVERED_LIFE));
    }

    void restartRound() {
        refuseIf(Battle::of(player), IN_BATTLE_MESSAGE);
        refuseIf(roundData["resets"].toInt() <= 0, "重置次数已用完");
        addToField(roundData, "resets", -1);
        beginRound();
    }

    Value changeEnemy() {
        refuseIf(roundData["changedAt"].toInt() == step(), "每一关只能更换一次敌人");
        roundData.set("changedAt", step());
        roundData["enemies"].setItem(
            step() - 1,
            (roundData["enemies"][step() - 1].toInt() + FIGHTS_PER_ROUND) % simulatedPlayers().size());
        return successReply({{"enemy_info", describeEnemy(enemyAt(step()))}});
    }

private:
    // The number of the next fight, from 1.
    int step() const { return roundData["step"].toInt(); }
    int status() const { return roundData["status"].toInt(); }
    int maxLife() const { return generalInfoOf(player)["hp"].toInt(); }
    // Returns the player's life. It is full until his first fight.
    int life() const {
        return status() == DeathGameCmd::NOT_BEGUN ? maxLife()
                                                   : std::min(maxLife(), roundData["life"].toInt());
    }

    void beginRound() {
        roundData.set("step", 1);
        roundData.set("status", DeathGameCmd::NOT_BEGUN);
        roundData.set("life", maxLife());
        roundData.set("changedAt", 0);
        roundData.set("captures", 0);
        for (const char* list : {"captured", "deck", "history", "enemies"})
            roundData.set(list, Value::array());
        // Chooses other opponents every day. enemyAt() makes the later ones stronger.
        for (int index = 0; index < FIGHTS_PER_ROUND; ++index)
            roundData["enemies"].append((roundData["day"].toInt() * 7 + index * 4) %
                                        simulatedPlayers().size());
    }

    Pile currentDeck() const {
        if (status() != DeathGameCmd::NOT_BEGUN)
            return pileOf(roundData["deck"]);
        Pile deck;
        for (const int card : battleCardsIn(player, deckForPurpose(player, "deathGame")))
            ++deck[card];
        return deck;
    }

    // Returns the cards from which the player can choose his deck during the round.
    Pile cardsOfRound() const {
        Pile cards = pileOf(roundData["captured"]);
        for (const auto& [card, number] : currentDeck())
            cards[card] += number;
        return cards;
    }

    // Returns whether the player can make a deck that is large enough for a fight. isAllowed() has the rules
    // for decks.
    bool canFillDeck() const {
        if (status() == DeathGameCmd::NOT_BEGUN)
            return true;
        Pile current = currentDeck(), copiesBySetType;
        for (const auto& [id, number] : cardsOfRound()) {
            const auto card = copyOfCard(id);
            const int usable = suitsCareer(*card, player.number("career_id")) ? number : current[id];
            int& copies = copiesBySetType[card->set_type];
            copies = std::min(copies + usable, maxCopiesInDeathGame(*card));
        }
        return sizeOf(copiesBySetType) >= DECK_SIZE;
    }

    // Returns whether the player may fight with this deck. Spells of his former career may stay in the deck,
    // but he can't add more of them.
    bool isAllowed(const Pile& deck, const Pile& available) const {
        Pile current = currentDeck(), copiesBySetType;
        return std::ranges::all_of(deck, [&](const auto& entry) {
            const auto& [id, number] = entry;
            const auto card = copyOfCard(id);
            return number > 0 && available.contains(id) && number <= available.at(id) &&
                   (copiesBySetType[card->set_type] += number) <= maxCopiesInDeathGame(*card) &&
                   (number <= current[id] || suitsCareer(*card, player.number("career_id")));
        });
    }

    Fighter enemyAt(int step) const {
        SimulatedPlayer opponent =
            simulatedPlayers()[roundData["enemies"][step - 1].toInt() % simulatedPlayers().size()];
        opponent.level = opponent.strength = std::max(1, player.number("level") * (45 + 5 * step) / 100);
        return simulatedFighter(opponent);
    }
    static Value describeEnemy(const Fighter& enemy) {
        return {{"nick_name", enemy.name},
                {"level", enemy.level},
                {"career_id", enemy.career},
                {"sex_id", enemy.sex},
                {"card_list", enemy.deck}};
    }

    static Value toClientFormat(const Value& rewards) {
        Value entries = Value::array();
        for (const Value& reward : rewards)
            entries.append(Value::object(
                {{"award_type", reward["type"]}, {"award_id", reward["id"]}, {"num", reward["num"]}}));
        return entries;
    }

    // Saves what remains after a fight: the player's life and his surviving cards. If he wins, he also gets
    // the opponent's cards and the rewards. If he loses, he has no life left.
    void saveOutcome(const BattleOutcome& outcome, const Fighter& enemy) {
        const bool hasWon = outcome.winner == 1;
        const auto lifeLeft = outcome.generalLife.find(player.id);
        roundData.set("life",
                      hasWon && lifeLeft != outcome.generalLife.end() ? std::max(1, lifeLeft->second) : 0);
        Pile deck = pileOf(roundData["deck"]);
        if (const auto fallen = outcome.lostUnits.find(player.id); fallen != outcome.lostUnits.end())
            for (const int card : fallen->second)
                --deck[card];
        roundData.set("deck", entriesOf(deck));
        if (!hasWon)
            return;
        player.recordDeed(Deed::WonDeathGameFight);
        Pile captured = pileOf(roundData["captured"]);
        for (const int card : enemy.deck)
            ++captured[card];
        roundData.set("captured", entriesOf(captured));
        addToField(roundData, "captures", static_cast<int>(enemy.deck.size()));
        const Value rewards = rewardsOfStep(step());
        addRewards(player, rewards);
        for (const Value& reward : rewards)
            roundData["history"].append(reward);
        if (step() == FIGHTS_PER_ROUND)
            roundData.set("status", DeathGameCmd::WON);
        else
            addToField(roundData, "step");
    }

    Server& server;
    Player& player;
    Value roundData;
};

}  // namespace

void deathGame(Server& server) {
    const auto on = objectHandlers<Round>(server);
    on(DeathGameCmd::MAIN_INFO, &Round::roundReply);
    on(DeathGameCmd::START_FIGHT, &Round::fight, "step_id");
    on(DeathGameCmd::OPEN_CARD, &Round::preparedDeckReply);
    on(DeathGameCmd::SAVE_CARD, &Round::savePreparedDeck);
    on(DeathGameCmd::AUTO_CHOOSE_CARD, &Round::fillPreparedDeck);
    on(DeathGameCmd::OPEN_FIGHT_CARD, &Round::roundDeckReply);
    on(DeathGameCmd::SAVE_FIGHT_CARD, &Round::saveRoundDeck);
    on(DeathGameCmd::RECOVER_HP, &Round::recoverLife);
    on(DeathGameCmd::RESET_DEAD, &Round::restartRound);
    on(DeathGameCmd::CHANGE_ENEMY, &Round::changeEnemy);
}

}  // namespace localserver

#include "localserver/battle/Reports.h"

#include <openssl/evp.h>

#include <deque>

#include "engine/io/Compression.h"
#include "engine/io/Json.h"
#include "game/net/cmd/BattlePushCmd.h"

namespace localserver {

namespace {

constexpr std::size_t MOST_REPORTS = 100;
constexpr std::size_t LARGEST_REPORT = 64 << 20;

/// Keys and reports of the last battles, the newest first.
std::deque<std::pair<std::string, Report>> kept;

// Compresses a text, and turns the result into letters that JSON can contain.
std::string pack(const std::string& text) {
    const Bytes small = deflate(reinterpret_cast<const std::uint8_t*>(text.data()), text.size());
    std::string letters((small.size() + 2) / 3 * 4 + 1, '\0');
    letters.resize(static_cast<std::size_t>(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(letters.data()),
                                                            small.data(), static_cast<int>(small.size()))));
    return letters;
}

// Older files contain the reports as JSON that is not compressed. That begins with a bracket.
std::string unpack(const std::string& letters) {
    if (letters.starts_with('['))
        return letters;
    Bytes small(letters.size() / 4 * 3);
    EVP_DecodeBlock(small.data(), reinterpret_cast<const unsigned char*>(letters.data()),
                    static_cast<int>(letters.size()));
    const auto text = inflate(small.data(), small.size(), LARGEST_REPORT);
    return text ? std::string(text->begin(), text->end()) : "";
}

// Returns none if the player has not saved this report.
Value savedAs(Player& player, const std::string& key) {
    for (const Value& saved : savedReports(player))
        if (saved["rpt_key"].toText() == key)
            return saved;
    return {};
}

}  // namespace

void keepReport(const std::string& key, Report report) {
    kept.emplace_front(key, std::move(report));
    if (kept.size() > MOST_REPORTS)
        kept.pop_back();
}

Report reportOf(const std::string& key) {
    for (const auto& [known, report] : kept)
        if (known == key)
            return report;
    return {};
}

bool showReport(Player& player, const Report& report) {
    for (const auto& [cmd, fields] : report)
        player.push(game::BattlePushCmd::DEST, cmd, fields);
    return !report.empty();
}

std::string latestReportOf(const Player& player) {
    for (const auto& [key, report] : kept)
        for (const char* side : {"ak_user", "df_user"})
            for (const Value& user : report.empty() ? Value() : report.front().second[side])
                if (user["id"].toInt() == player.id)
                    return key;
    return "";
}

std::vector<Value> savedReports(Player& player) {
    return player.all()["reports"]["saved"].items();
}

void setSavedReports(Player& player, std::vector<Value> saved) {
    player.own("reports").set("saved", Value::array(std::move(saved)));
}

// The pushes are compressed, because there are many, and the player's file is written after every request.
Value toSaved(const std::string& key, const std::string& time, const Report& report) {
    Value pushes = Value::array();
    for (const auto& [cmd, fields] : report)
        pushes.append(Value::object({{"cmd", cmd}, {"fields", fields}}));
    return Value::object({{"rpt_key", key}, {"mtime", time}, {"pushes", pack(toJson(pushes))}});
}

Report fromSaved(const Value& saved) {
    Report report;
    for (const Value& push : parseJson(unpack(saved["pushes"].toText())).value_or(Value()))
        report.emplace_back(push["cmd"].toInt(), push["fields"]);
    return report;
}

bool isSaved(Player& player, const std::string& key) {
    return !savedAs(player, key).isNone();
}

Report savedReportOf(const Players& players, const std::string& key) {
    Report report;
    for (const Ref<Player>& player : players.all())
        if (report.empty())
            report = fromSaved(savedAs(*player, key));
    return report;
}

}  // namespace localserver

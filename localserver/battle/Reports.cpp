/*
 * Keeps the reports of recent battles in memory, and packs the ones that players save into their
 * own data. A saved report goes from pushes to JSON to compressed letters, and takes the same way
 * back when it is read. Lookups that find nothing give an empty report, which sendReport() turns
 * into false.
 */
#include "localserver/battle/Reports.h"

#include <openssl/evp.h>

#include <deque>

#include "engine/io/Compression.h"
#include "engine/io/Json.h"
#include "game/net/cmd/BattlePushCmd.h"

namespace localserver {

namespace {

constexpr std::size_t MAX_REPORTS = 100;
constexpr std::size_t MAX_REPORT_BYTES = 64 << 20;

/// Keys and reports of the last battles, the newest first.
std::deque<std::pair<std::string, Report>> recentReports;

// Compresses a text, and turns the result into letters that JSON can contain.
std::string compressToLetters(const std::string& text) {
    const Bytes compressed = deflate(reinterpret_cast<const std::uint8_t*>(text.data()), text.size());
    // Four letters for each started group of three bytes, and one more for the null that
    // EVP_EncodeBlock() writes at the end. For 10 bytes this is 12 / 3 * 4 + 1 = 17. The returned
    // length leaves out the null, so the text then shrinks to 16.
    std::string letters((compressed.size() + 2) / 3 * 4 + 1, '\0');
    letters.resize(
        static_cast<std::size_t>(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(letters.data()),
                                                 compressed.data(), static_cast<int>(compressed.size()))));
    return letters;
}

// In older files, the reports are not compressed. Then the text is JSON, which begins with a bracket.
std::string textFromLetters(const std::string& letters) {
    if (letters.starts_with('['))
        return letters;
    // EVP_DecodeBlock() turns padding into zero bytes and counts them, so up to two zeros can
    // follow the compressed data.
    Bytes compressed(letters.size() / 4 * 3);
    EVP_DecodeBlock(compressed.data(), reinterpret_cast<const unsigned char*>(letters.data()),
                    static_cast<int>(letters.size()));
    const auto text = inflate(compressed.data(), compressed.size(), MAX_REPORT_BYTES);
    return text ? std::string(text->begin(), text->end()) : "";
}

// Returns none if the player has not saved this report.
Value savedReportWith(Player& player, const std::string& key) {
    for (const Value& saved : savedReports(player))
        if (saved["rpt_key"].toText() == key)
            return saved;
    return {};
}

}  // namespace

void addNumbered(Report& report, game::Command command, Value fields) {
    // The size is read before the push is added, so the first push gets 1.
    fields.set("sn_battle", report.size() + 1);
    report.emplace_back(command, std::move(fields));
}

void keepReport(const std::string& key, Report report) {
    recentReports.emplace_front(key, std::move(report));
    if (recentReports.size() > MAX_REPORTS)
        recentReports.pop_back();
}

Report reportOf(const std::string& key) {
    for (const auto& [reportKey, report] : recentReports)
        if (reportKey == key)
            return report;
    return {};
}

bool sendReport(Player& player, const Report& report) {
    for (const auto& [command, fields] : report)
        player.push(command, fields);
    return !report.empty();
}

std::string latestReportKey(const Player& player) {
    // The newest report comes first, so the first match is the latest battle. The fighters are
    // listed in the first push of a report. An empty report has no first push, so an empty value
    // takes its place.
    for (const auto& [key, report] : recentReports)
        for (const char* side : {"ak_user", "df_user"})
            for (const Value& user : report.empty() ? Value() : report.front().second[side])
                if (user["id"].toInt() == player.id)
                    return key;
    return "";
}

std::vector<Value> savedReports(Player& player) {
    return player.savedData()["reports"]["saved"].items();
}

void setSavedReports(Player& player, std::vector<Value> saved) {
    player.own("reports").set("saved", Value::array(std::move(saved)));
}

// The pushes are compressed, because there are many, and the player's file is written after every request.
Value savedForm(const std::string& key, const std::string& time, const Report& report) {
    Value pushes = Value::array();
    for (const auto& [command, fields] : report)
        pushes.append({{"cmd", command.cmd}, {"fields", fields}});
    return {{"rpt_key", key}, {"mtime", time}, {"pushes", compressToLetters(toJson(pushes))}};
}

Report reportFromSaved(const Value& saved) {
    Report report;
    // Only the number of a command is saved, so each push gets the destination of BattlePushCmd.
    // Text that can't be parsed gives an empty report.
    for (const Value& push : parseJson(textFromLetters(saved["pushes"].toText())).value_or(Value()))
        report.emplace_back(game::Command{game::BattlePushCmd::DEST, push["cmd"].toInt()}, push["fields"]);
    return report;
}

bool isReportSaved(Player& player, const std::string& key) {
    return !savedReportWith(player, key).isNone();
}

Report findSavedReport(const Players& players, const std::string& key) {
    Report report;
    // The first copy found wins. Later players are still visited, but their reports are no longer
    // unpacked.
    for (const Ref<Player>& player : players.all())
        if (report.empty())
            report = reportFromSaved(savedReportWith(*player, key));
    return report;
}

}  // namespace localserver

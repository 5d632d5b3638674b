/*
 * Visits the guild window and checks that client and server agree on the player's guild. The tour
 * first pictures the founding of a guild, then lets the server found one with members, applicants
 * and techs, and opens the window again to go through its pages. The same helper serves the watch
 * step, so both work with a guild of the same make.
 */
#include "localserver/guilds/Guild.h"

#include <span>

#include "engine/display/FindShown.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/UserData.h"
#include "localserver/people/SimulatedPlayers.h"
#include "visits/Visit.h"

namespace {

// Returns the player's guild. If he has none, founds one with simulated players as members, and with others
// who want to join.
localserver::Guild findOrFoundGuild(Visitor& visitor) {
    localserver::Server& server = visitor.server();
    localserver::Guild guild = localserver::guildOf(server, visitor.player().id);
    // An existing guild is returned unchanged, so this function can be called again without adding
    // members or resetting values.
    if (guild)
        return guild;
    guild = localserver::addGuild(server, visitor.player().id, "忠义堂");
    guild.set("allscore", 48260);
    guild.set("huid", "5,3,1,1");
    guild.set("inner_desc", "今晚八点齐闯副本，捐献满额的兄弟别忘了领福利！");
    for (const int tech : {101, 201, 301, 401, 501})
        guild.get("techs").set(std::to_string(tech), 5);
    // The first simulated players are the strongest. They already have guilds.
    const std::span playersWithoutGuild = std::span(localserver::simulatedPlayers()).subspan(47);
    // The span starts at index 47, so the members are the players at 47 to 53 and the applicants
    // those at 54 to 57. The list must therefore have at least 58 players, since a span does not
    // check its bounds.
    for (const localserver::SimulatedPlayer& member : playersWithoutGuild.first(7))
        localserver::admitMember(server, guild, member.id);
    for (const localserver::SimulatedPlayer& applicant : playersWithoutGuild.subspan(7, 4))
        guild.applicants().add(applicant.id);
    visitor.player().own("guild").set("devote", 5000);
    return guild;
}

void tapAndSavePicture(Visitor& visitor, const char* button, const char* name) {
    visitor.tap(button);
    visitor.savePicture(name, 1);
}

void tourGuild(Visitor& visitor) {
    // This window is for a player without a guild, so its picture must come before the guild is
    // founded. It is closed again before the server changes the player's membership.
    tapAndSavePicture(visitor, "创建军团", "founding");
    visitor.tap("取消");
    visitor.tap("close");
    findOrFoundGuild(visitor);
    // The guild was made on the server, not through the client's window, so the window is opened
    // anew to show it.
    game::ModuleManager::openByName("corps", false);
    visitor.savePicture("members", 1);
    // Only the first pair names its type, and the loop deduces the type of the others from it.
    // Each round closes its window before the next button is tapped.
    for (const auto& [button, name] :
         {std::pair{"badge", "badge"}, {"设置", "texts"}, {"申请列表", "applicants"}}) {
        tapAndSavePicture(visitor, button, name);
        visitor.tap(engine::findShown("close"));
    }
    // Taps a member in the list to open his menu, from which the next step looks at his general.
    visitor.tap(visitor.find("members")->toStage({200, 60}));
    visitor.savePicture("menu");
    tapAndSavePicture(visitor, "查看", "general");
    visitor.tap(engine::findShown("close"));
    tapAndSavePicture(visitor, "军团建设", "techs");
    visitor.tap(visitor.find("techs")->toStage({195, 40}));
    tapAndSavePicture(visitor, "goods", "goods");
    visitor.tap(engine::findShown("close"));
    tapAndSavePicture(visitor, "每日福利", "welfare");
    tapAndSavePicture(visitor, "军团商店", "shop");
    tapAndSavePicture(visitor, "军团排行", "ranks");
}

void checkMembership(Visitor& visitor) {
    const localserver::Guild guild = localserver::guildOf(visitor.server(), visitor.player().id);
    // The client keeps 0 as the family id of a player without a guild.
    EXPECT_EQ(game::DataManager::userData->family_id, guild ? guild.id() : 0);
}

const RegisteredVisit guild({.feature = "corps",
                             .tour = tourGuild,
                             .check = checkMembership,
                             .tapSequences = {{"军团成员", "申请列表", "accept"},
                                              {"军团成员", "申请列表", "refuse"},
                                              {"军团建设", "捐献", "普通捐献"},
                                              {"军团建设", "upgrade", "确 定"},
                                              {"每日福利", "chest"},
                                              {"军团商店", "buy"}},
                             .watch = [](Visitor& visitor) { findOrFoundGuild(visitor); }});

}  // namespace

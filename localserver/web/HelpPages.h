// The web pages that the buttons 小助手 (in the city and in the settings) and 攻略 (in the settings) open. The
// first shows what the game offers at which time of the day and from which level on. The second shows where
// the player can find cards and equipment.
#pragma once

namespace localserver {

class Server;

/// Registers the pages "/page/helper" and "/page/guide".
void addHelpPages(Server& server);

}  // namespace localserver

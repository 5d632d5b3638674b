// The web pages that two buttons open:
// - 小助手, in the city and in the settings: what the game offers at which time and from which level on
// - 攻略, in the settings: where the player can find cards and equipment
#pragma once

namespace localserver {

class Server;

/// Registers the pages "/page/helper" and "/page/guide".
void addHelpPages(Server& server);

}  // namespace localserver

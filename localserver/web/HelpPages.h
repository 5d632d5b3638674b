// What the settings' buttons 小助手 and 攻略 show: when and from which level on there is something to do, and
// where cards and equipment come from. All of it follows the tables.
#pragma once

namespace localserver {

class Server;

/// "/page/helper" and "/page/guide".
void addHelpPages(Server& server);

}  // namespace localserver

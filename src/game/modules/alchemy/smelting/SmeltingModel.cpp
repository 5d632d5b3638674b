#include "game/modules/alchemy/smelting/SmeltingModel.h"

#include "game/net/cmd/SmeltingCmd.h"

namespace game::alchemy {

void SmeltingModel::initialize() {
    const auto shop = [this](std::string_view name, int command, std::string result, bool isOnce) {
        addService(name, SmeltingCmd::DEST, command,
                   [this, result](const Reply& reply) {
                       if (reply.succeeded())
                           dispatch(result, reply.value);
                   },
                   {.success = SuccessIf::NotZero, .once = isOnce});
    };
    shop("openMelting", SmeltingCmd::OPEN_MELTING_LIST, "openSmeltingResult", false);
    shop("meltingForceReflash", SmeltingCmd::MELTING_FORCE_REFLASH, "meltingForceReflashResult", true);
    shop("meltingFlash", SmeltingCmd::MELTING_FLASH, "meltingFlashResult", true);
    addService("meltingCard", SmeltingCmd::DEST, SmeltingCmd::MELTING_CARD,
               [this](const Reply& reply) {
                   if (!reply.succeeded())
                       return dispatch("meltingCardRefused");
                   fingerGuessData = reply.value;
                   dispatch("meltingCardResult", reply.value["flag"]);
               },
               {.success = SuccessIf::NotZero, .once = true});
}

}  // namespace game::alchemy

#include "game/modules/alchemy/smelting/SmeltingModel.h"

#include "game/net/cmd/SmeltingCmd.h"

namespace game::alchemy {

void SmeltingModel::initialize() {
    constexpr const char* SHOP = "openMelting";
    const auto shop = [this](std::string_view name, int command, std::string result,
                             ServiceOptions options = {}) {
        options.success = SuccessIf::NotZero;
        addService(
            name, SmeltingCmd::DEST, command,
            [this, result](const Reply& reply) {
                if (reply.acceptedOrTold())
                    dispatch(result, reply.value);
            },
            options);
    };
    shop(SHOP, SmeltingCmd::OPEN_MELTING_LIST, "openSmeltingResult");
    shop("meltingForceReflash", SmeltingCmd::MELTING_FORCE_REFLASH, "meltingForceReflashResult",
         {.once = true, .unanswered = Unanswered::MaybePaid, .asksAgain = SHOP});
    shop("meltingFlash", SmeltingCmd::MELTING_FLASH, "meltingFlashResult", {.once = true, .asksAgain = SHOP});
    addService("meltingCard", SmeltingCmd::DEST, SmeltingCmd::MELTING_CARD,
               [this](const Reply& reply) {
                   if (!reply.acceptedOrTold())
                       return dispatch("meltingCardRefused");
                   fingerGuessData = reply.value;
                   dispatch("meltingCardResult", reply.value["flag"]);
               },
               {.success = SuccessIf::NotZero,
                .once = true,
                .unanswered = Unanswered::MaybePaid,
                .asksAgain = SHOP});
}

}  // namespace game::alchemy

// A feature with pictures and texts of its own, which it loads before its parts are joined.
//
//     void LoginModule::initialize() {
//         build<LoginModel, LoginView, LoginController>();
//         loadFirst({.atlas = "login", .language = "login"});
//     }
#pragma once

#include "game/base/Module.h"

namespace game {

class LoadingModule : public Module {
public:
    using Module::Module;

protected:
    struct OwnAssets {
        /// Dropped again with the module.
        std::string atlas = {};
        std::string language = {};
        /// Further files below the application folder.
        std::vector<std::string> files = {};
    };

    /// Loads, joins the parts, and calls onReady(). A module that is removed meanwhile is never joined.
    void loadFirst(OwnAssets assets);
    virtual void onReady() {}

private:
    void loadFiles(const OwnAssets& assets);
};

}  // namespace game

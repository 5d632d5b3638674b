// A feature that has to load its own pictures or texts before it can start.
//
//     void LoginModule::initialize() {
//         create<LoginModel, LoginView, LoginController>();
//         loadAssets({.atlas = "login", .language = "login"});
//     }
#pragma once

#include "game/base/Module.h"

namespace game {

class LoadingModule : public Module {
public:
    using Module::Module;

protected:
    struct RequiredAssets {
        /// The name of an atlas, which is removed together with the module.
        std::string atlas = {};
        /// The name of a file with texts.
        std::string language = {};
        /// Paths of other files. Each file is looked for in the cache folder first, and then in the
        /// application folder.
        std::vector<std::string> files = {};
    };

    /// Loads the files, then initializes the model, the view and the controller, and calls onReady(). Does
    /// nothing more if the module is removed while the files are being loaded.
    void loadAssets(RequiredAssets assets);
    virtual void onReady() {}

private:
    void loadFiles(const RequiredAssets& assets);
};

}  // namespace game

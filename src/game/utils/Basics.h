// Most files of the game include this header. It makes the engine's names usable without the prefix
// `engine::`, and declares the parts of a feature.
#pragma once

#include "engine/core/Record.h"

namespace game {

using namespace engine;

class Controller;
class IAssetFactory;
class Model;
class Module;
class View;

}  // namespace game

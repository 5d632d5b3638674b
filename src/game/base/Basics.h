// What every room of the game starts from: the engine's names without a prefix, and the parts of a feature.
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

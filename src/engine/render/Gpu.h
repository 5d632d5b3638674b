// Whether there is a GPU to talk to. Only what draws needs this.
#pragma once

namespace engine::gpu {

/// 0 without a GPU. Another number than before means that everything on it is lost.
unsigned generation();
void started();
void stopped();

}  // namespace engine::gpu

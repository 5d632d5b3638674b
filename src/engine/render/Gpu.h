// Whether there is a GPU to talk to. Only what draws needs this.
#pragma once

namespace engine::gpu {

/// 0 without a GPU. Another number than before means that everything on it is lost.
unsigned generation();
void started();
void stopped();

/// Counts how often pixels were sent: a texture may look different now.
unsigned uploads();
void uploaded();

/// Frees a texture once the frame is drawn: what was recorded before may still show it.
void dropTexture(unsigned handle);
void frameDrawn();

}  // namespace engine::gpu

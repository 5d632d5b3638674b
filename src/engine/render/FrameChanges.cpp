#include "engine/render/FrameChanges.h"

#include <algorithm>
#include <bit>
#include <numeric>

namespace engine {

namespace {

constexpr std::size_t MAX_CHANGED_AREAS = 16;
// The search for the next quad that both frames contain ends after this number of steps.
constexpr std::size_t MAX_SEARCH_STEPS = 200;

std::uint64_t mixHash(std::uint64_t hash, std::uint64_t value) {
    hash = (hash ^ value) * 0x9E3779B97F4A7C15;
    return hash ^ (hash >> 29);
}

std::uint64_t joinBits(float first, float second) {
    return std::uint64_t(std::bit_cast<std::uint32_t>(first)) << 32 | std::bit_cast<std::uint32_t>(second);
}

std::uint64_t hashOf(const Batch& batch) {
    std::uint64_t hash = mixHash(batch.textures[0], static_cast<std::uint64_t>(batch.shader));
    for (const double side : {batch.scissor.x, batch.scissor.y, batch.scissor.width, batch.scissor.height})
        hash = mixHash(hash, std::bit_cast<std::uint64_t>(side));
    if (batch.colourMatrix)
        for (const float part : *batch.colourMatrix)
            hash = mixHash(hash, std::bit_cast<std::uint32_t>(part));
    return hash;
}

double rectArea(const Rect& rect) {
    return rect.width * rect.height;
}

}  // namespace

std::optional<std::vector<Rect>> FrameChanges::findChanges(const RenderPass& pass,
                                                           const std::vector<Vertex>& vertices,
                                                           const Visibility& visibility) {
    Frame newFrame = readFrame(pass, vertices, visibility);
    const bool isFirst = lastFrame.empty();
    const double maxArea = rectArea(pass.region) / 2;
    changedAreas.clear();
    if (!isFirst)
        compareWith(newFrame, maxArea);
    lastFrame = std::move(newFrame);
    if (isFirst || totalArea() > maxArea)
        return {};
    for (Rect& changedArea : changedAreas)
        changedArea = changedArea.intersected(pass.region);
    return changedAreas;
}

FrameChanges::Frame FrameChanges::readFrame(const RenderPass& pass, const std::vector<Vertex>& vertices,
                                            const Visibility& visibility) {
    Frame frame;
    for (const Batch& batch : pass.batches) {
        const std::uint64_t batchHash = hashOf(batch);
        for (int quad = batch.firstQuad; quad < batch.firstQuad + batch.quadCount; ++quad) {
            if (visibility.areaOf(quad).isEmpty())
                continue;
            const Vertex* corners = &vertices[std::size_t(quad) * 4];
            std::uint64_t hash = batchHash;
            for (const Vertex* vertex = corners; vertex < corners + 4; ++vertex)
                hash =
                    mixHash(mixHash(hash, joinBits(vertex->x, vertex->y)),
                            std::uint64_t(vertex->u) << 48 | std::uint64_t(vertex->v) << 32 | vertex->tint);
            frame.push_back({hash, visibility.areaOf(quad)});
        }
    }
    return frame;
}

// Adds the areas of changed quads to `changedAreas`, until these exceed `maxArea`. Goes through both frames
// at the same time: a quad that both frames contain in the same order has not changed.
void FrameChanges::compareWith(const Frame& newFrame, double maxArea) {
    std::size_t oldIndex = 0, newIndex = 0;
    while (oldIndex < lastFrame.size() && newIndex < newFrame.size()) {
        if (lastFrame[oldIndex].hash == newFrame[newIndex].hash) {
            ++oldIndex;
            ++newIndex;
            continue;
        }
        if (totalArea() > maxArea)
            return;
        // Find the nearest quad that both frames contain, and count the quads before it in each frame.
        std::size_t removedCount = lastFrame.size() - oldIndex, addedCount = newFrame.size() - newIndex;
        for (std::size_t steps = 1; steps < MAX_SEARCH_STEPS && removedCount + addedCount > steps; ++steps)
            for (std::size_t oldSteps = 0; oldSteps <= steps; ++oldSteps)
                if (oldIndex + oldSteps < lastFrame.size() && newIndex + steps - oldSteps < newFrame.size() &&
                    removedCount + addedCount > steps &&
                    lastFrame[oldIndex + oldSteps].hash == newFrame[newIndex + steps - oldSteps].hash) {
                    removedCount = oldSteps;
                    addedCount = steps - oldSteps;
                }
        for (; removedCount > 0; --removedCount)
            addArea(lastFrame[oldIndex++].area);
        for (; addedCount > 0; --addedCount)
            addArea(newFrame[newIndex++].area);
    }
    for (; oldIndex < lastFrame.size(); ++oldIndex)
        addArea(lastFrame[oldIndex].area);
    for (; newIndex < newFrame.size(); ++newIndex)
        addArea(newFrame[newIndex].area);
}

double FrameChanges::totalArea() const {
    return std::transform_reduce(changedAreas.begin(), changedAreas.end(), 0.0, std::plus(), rectArea);
}

// Adds an area to the list. If the list is full, or if this adds no unchanged pixels, joins the area with
// another one instead.
void FrameChanges::addArea(const Rect& newArea) {
    // The soft edge of a picture can change the next pixel too.
    const Rect enlarged = newArea.grownBy(1);
    Rect* bestToJoin = nullptr;
    double leastGrowth = 0;
    for (Rect& other : changedAreas) {
        const double growth = rectArea(other.united(enlarged)) - rectArea(other) - rectArea(enlarged);
        if (!bestToJoin || growth < leastGrowth) {
            bestToJoin = &other;
            leastGrowth = growth;
        }
    }
    if (bestToJoin && (leastGrowth <= 0 || changedAreas.size() == MAX_CHANGED_AREAS))
        *bestToJoin = bestToJoin->united(enlarged);
    else
        changedAreas.push_back(enlarged);
}

}  // namespace engine

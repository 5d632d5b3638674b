#include "engine/render/Changes.h"

#include <algorithm>
#include <numeric>

namespace engine {

namespace {

constexpr std::size_t MOST_PLACES = 16;
// The search for the next quad that both frames contain ends after this number of steps.
constexpr std::size_t LOOK_AHEAD = 200;

std::uint64_t mix(std::uint64_t hash, std::uint64_t value) {
    hash = (hash ^ value) * 0x9E3779B97F4A7C15;
    return hash ^ (hash >> 29);
}

std::uint64_t bits(float first, float second) {
    return std::uint64_t(std::bit_cast<std::uint32_t>(first)) << 32 | std::bit_cast<std::uint32_t>(second);
}

std::uint64_t lookOf(const Batch& batch) {
    std::uint64_t hash = mix(1, static_cast<std::uint64_t>(batch.shader));
    for (const double side : {batch.scissor.x, batch.scissor.y, batch.scissor.width, batch.scissor.height})
        hash = mix(hash, std::bit_cast<std::uint64_t>(side));
    if (batch.colours)
        for (const float part : *batch.colours)
            hash = mix(hash, std::bit_cast<std::uint32_t>(part));
    return hash;
}

double area(const Rect& rect) {
    return rect.width * rect.height;
}

}  // namespace

std::optional<std::vector<Rect>> Changes::take(const Pass& pass, const std::vector<Vertex>& vertices,
                                               const Sight& sight) {
    Frame now = read(pass, vertices, sight);
    const bool isFirst = last.empty();
    const double tooMuch = area(pass.region) / 2;
    places.clear();
    if (!isFirst)
        compare(now, tooMuch);
    last = std::move(now);
    if (isFirst || changedArea() > tooMuch)
        return {};
    for (Rect& place : places)
        place = place.intersected(pass.region);
    return places;
}

Changes::Frame Changes::read(const Pass& pass, const std::vector<Vertex>& vertices, const Sight& sight) {
    Frame frame;
    for (const Batch& batch : pass.batches) {
        const std::uint64_t look = lookOf(batch);
        for (int quad = batch.firstQuad; quad < batch.firstQuad + batch.quads; ++quad) {
            if (sight.placeOf(quad).isEmpty())
                continue;
            const Vertex* corners = &vertices[std::size_t(quad) * 4];
            std::uint64_t hash = mix(look, batch.textures[corners->unit]);
            for (const Vertex* at = corners; at < corners + 4; ++at)
                hash = mix(mix(hash, bits(at->x, at->y)),
                           std::uint64_t(at->u) << 48 | std::uint64_t(at->v) << 32 | at->tint);
            frame.push_back({hash, sight.placeOf(quad)});
        }
    }
    return frame;
}

// Goes through both frames at the same time. A quad that both frames contain in the same order has not
// changed.
void Changes::compare(const Frame& now, double tooMuch) {
    std::size_t i = 0, j = 0;
    while (i < last.size() && j < now.size()) {
        if (last[i].look == now[j].look) {
            ++i;
            ++j;
            continue;
        }
        if (changedArea() > tooMuch)
            return;
        // Find the nearest quad that both frames contain, and count the quads before it in each frame.
        std::size_t gone = last.size() - i, come = now.size() - j;
        for (std::size_t steps = 1; steps < LOOK_AHEAD && gone + come > steps; ++steps)
            for (std::size_t k = 0; k <= steps; ++k)
                if (i + k < last.size() && j + steps - k < now.size() && gone + come > steps &&
                    last[i + k].look == now[j + steps - k].look) {
                    gone = k;
                    come = steps - k;
                }
        for (; gone > 0; --gone)
            add(last[i++].place);
        for (; come > 0; --come)
            add(now[j++].place);
    }
    for (; i < last.size(); ++i)
        add(last[i].place);
    for (; j < now.size(); ++j)
        add(now[j].place);
}

double Changes::changedArea() const {
    return std::transform_reduce(places.begin(), places.end(), 0.0, std::plus(), area);
}

// Joins the new area with the area that grows least. The new area stays separate if joining would add
// unchanged pixels and there is still room in the list.
void Changes::add(const Rect& changed) {
    // The soft edge of a picture can change the next pixel too.
    const Rect place = changed.grownBy(1);
    Rect* nearest = nullptr;
    double least = 0;
    for (Rect& other : places) {
        const double growth = area(other.united(place)) - area(other) - area(place);
        if (!nearest || growth < least) {
            nearest = &other;
            least = growth;
        }
    }
    if (nearest && (least <= 0 || places.size() == MOST_PLACES))
        *nearest = nearest->united(place);
    else
        places.push_back(place);
}

}  // namespace engine

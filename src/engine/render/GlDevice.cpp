#include "engine/render/GlDevice.h"

#include <GLES3/gl3.h>

#include <cstddef>

#include "engine/core/Log.h"
#include "engine/render/Gpu.h"

namespace engine {

namespace {

// Pictures to draw into that wait for the next frame that needs one of their size.
constexpr std::size_t MOST_IDLE = 8;

constexpr char VERTEX_SHADER[] = R"(
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 spot;
layout(location = 2) in vec4 tint;
layout(location = 3) in float source;
uniform vec4 projection;
out highp vec2 at;
out mediump vec4 colour;
#if PAGES > 1
flat out mediump int unit;
#endif
void main() {
    gl_Position = vec4(place * projection.xy + projection.zw, 0.0, 1.0);
    at = spot;
    colour = tint;
#if PAGES > 1
    unit = int(source);
#endif
}
)";

constexpr char FRAGMENT_START[] = R"(
uniform mediump sampler2D pages[PAGES];
in highp vec2 at;
in mediump vec4 colour;
#if PAGES > 1
flat in mediump int unit;
#endif
out mediump vec4 result;
)";

// Colours come in multiplied by alpha.
constexpr char PLAIN[] = R"(
void main() {
    result = texel() * colour;
}
)";

constexpr char COLOURS[] = R"(
uniform mediump mat4 colours;
uniform mediump vec4 offset;
void main() {
    mediump vec4 before = texel() * colour;
    mediump vec4 light = vec4(max((colours * before).rgb, 0.0), 0.0);
    before.rgb /= max(before.a, 0.002);
    mediump vec4 after = clamp(colours * before + offset, 0.0, 1.0);
    result = before.a > 0.0 ? vec4(after.rgb * after.a, after.a) : light;
}
)";

// A Gaussian blur of the alpha channel, with seventeen taps.
constexpr char BLUR[] = R"(
uniform mediump vec4 effect;
mediump float blurred(highp vec2 step) {
    mediump float sum = 0.0;
    mediump float weights = 0.0;
    for (int i = -8; i <= 8; ++i) {
        mediump float weight = exp(-float(i * i) / 18.0);
        sum += weight * texture(pages[0], at + float(i) * step).a;
        weights += weight;
    }
    return sum / weights;
}
)";

constexpr char BLUR_ACROSS[] = R"(
void main() {
    result = vec4(blurred(vec2(effect.x, 0.0)));
}
)";

constexpr char GLOW[] = R"(
void main() {
    result = colour * min(1.0, effect.y * blurred(vec2(0.0, effect.x)));
}
)";

std::string texelFunction(int textures) {
    std::string code = "mediump vec4 texel() {\n";
    for (int i = 0; i + 1 < textures; ++i)
        code += "    if (unit == " + std::to_string(i) + ") return texture(pages[" + std::to_string(i) +
                "], at);\n";
    return code + "    return texture(pages[" + std::to_string(textures - 1) + "], at);\n}\n";
}

std::string fragmentShader(Shader shader, int textures) {
    std::string code = FRAGMENT_START;
    switch (shader) {
        case Shader::Plain:
            return code.append(texelFunction(textures)).append(PLAIN);
        case Shader::Colours:
            return code.append(texelFunction(textures)).append(COLOURS);
        case Shader::BlurAcross:
            return code.append(BLUR).append(BLUR_ACROSS);
        case Shader::Glow:
            return code.append(BLUR).append(GLOW);
    }
    return code;
}

unsigned compile(unsigned kind, int textures, const std::string& code) {
    const unsigned shader = glCreateShader(kind);
    const std::string whole = "#version 300 es\n#define PAGES " + std::to_string(textures) + "\n" + code;
    const char* text = whole.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    int fine = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &fine);
    if (!fine) {
        char message[1000] = "";
        glGetShaderInfoLog(shader, sizeof message, nullptr, message);
        log(std::string("shader: ") + message);
    }
    return shader;
}

unsigned link(Shader shader, int textures) {
    const unsigned program = glCreateProgram();
    for (const unsigned part : {compile(GL_VERTEX_SHADER, textures, VERTEX_SHADER),
                                compile(GL_FRAGMENT_SHADER, textures, fragmentShader(shader, textures))}) {
        glAttachShader(program, part);
        glDeleteShader(part);
    }
    glLinkProgram(program);
    return program;
}

void describe(unsigned index, int count, unsigned type, bool normalized, std::size_t offset) {
    glEnableVertexAttribArray(index);
    glVertexAttribPointer(index, count, type, normalized, sizeof(Vertex), reinterpret_cast<void*>(offset));
}

Target makeTarget(int width, int height) {
    Target target{0, 0, width, height};
    glGenTextures(1, &target.texture);
    glBindTexture(GL_TEXTURE_2D, target.texture);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, width, height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glGenFramebuffers(1, &target.framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target.texture, 0);
    return target;
}

void freeTarget(const Target& target) {
    glDeleteFramebuffers(1, &target.framebuffer);
    glDeleteTextures(1, &target.texture);
}

}  // namespace

GlDevice::GlDevice() : generation(gpu::generation()) {
    // On some systems the default framebuffer is not number 0.
    int framebuffer = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &framebuffer);
    windowFramebuffer = static_cast<unsigned>(framebuffer);
    const std::string_view name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    for (const char* software : {"llvmpipe", "softpipe", "SwiftShader"})
        slow = slow || name.find(software) != name.npos;

    glGenVertexArrays(1, &array);
    glBindVertexArray(array);
    glGenBuffers(1, &vertexBuffer);
    glGenBuffers(1, &indexBuffer);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    describe(0, 2, GL_FLOAT, false, offsetof(Vertex, x));
    describe(1, 2, GL_UNSIGNED_SHORT, true, offsetof(Vertex, u));
    describe(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, tint));
    describe(3, 1, GL_UNSIGNED_BYTE, false, offsetof(Vertex, unit));
}

// What a lost GPU held is gone already, and its numbers may mean something else by now.
GlDevice::~GlDevice() {
    if (generation != gpu::generation())
        return;
    idle.insert(idle.end(), borrowed.begin(), borrowed.end());
    std::for_each(idle.begin(), idle.end(), freeTarget);
    glDeleteFramebuffers(1, &lasting.framebuffer);
    glDeleteRenderbuffers(1, &lastingPixels);
    for (const auto& [key, program] : programs)
        glDeleteProgram(program.name);
    glDeleteBuffers(1, &vertexBuffer);
    glDeleteBuffers(1, &indexBuffer);
    glDeleteVertexArrays(1, &array);
}

Target GlDevice::borrow(int width, int height) {
    // In steps, so that a growing glow finds the same one again.
    width = (width + 63) / 64 * 64;
    height = (height + 63) / 64 * 64;
    const auto fitting = std::find_if(idle.begin(), idle.end(), [&](const Target& target) {
        return target.width == width && target.height == height;
    });
    const Target target = fitting == idle.end() ? makeTarget(width, height) : *fitting;
    if (fitting != idle.end())
        idle.erase(fitting);
    borrowed.push_back(target);
    return target;
}

// It has no texture, so it is bottom-up like the screen.
Target GlDevice::lastingScreen(int width, int height) {
    if (lasting.width == width && lasting.height == height)
        return lasting;
    if (!lasting.framebuffer) {
        glGenFramebuffers(1, &lasting.framebuffer);
        glGenRenderbuffers(1, &lastingPixels);
    }
    lasting.width = width;
    lasting.height = height;
    glBindRenderbuffer(GL_RENDERBUFFER, lastingPixels);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, lasting.framebuffer);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, lastingPixels);
    return lasting;
}

void GlDevice::show(const Target& from) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from.framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, windowFramebuffer);
    glBlitFramebuffer(0, 0, from.width, from.height, 0, 0, from.width, from.height, GL_COLOR_BUFFER_BIT,
                      GL_NEAREST);
}

const GlDevice::Program& GlDevice::program(Shader shader, int textures) {
    // Two pages side by side are rare enough to be drawn like four.
    textures = textures <= 1 ? 1 : Batch::MOST_TEXTURES;
    const auto [found, isNew] = programs.try_emplace(static_cast<int>(shader) * 100 + textures);
    Program& program = found->second;
    if (isNew) {
        program.name = link(shader, textures);
        glUseProgram(program.name);
        for (int i = 0; i < textures; ++i)
            glUniform1i(glGetUniformLocation(program.name, ("pages[" + std::to_string(i) + "]").c_str()), i);
        program.projection = glGetUniformLocation(program.name, "projection");
        program.colours = glGetUniformLocation(program.name, "colours");
        program.offset = glGetUniformLocation(program.name, "offset");
        program.effect = glGetUniformLocation(program.name, "effect");
    }
    glUseProgram(program.name);
    return program;
}

void GlDevice::reserveIndices(int quads) {
    if (quads <= indexedQuads)
        return;
    indexedQuads = std::max(quads, 2 * indexedQuads);
    std::vector<std::uint32_t> indices;
    indices.reserve(static_cast<std::size_t>(indexedQuads) * 6);
    for (std::uint32_t first = 0; first < static_cast<std::uint32_t>(indexedQuads) * 4; first += 4)
        for (const std::uint32_t corner : {0, 1, 2, 2, 1, 3})
            indices.push_back(first + corner);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof indices[0]),
                 indices.data(), GL_STATIC_DRAW);
}

void GlDevice::play(const std::vector<Pass>& passes, const Vertex* vertices, int quads) {
    glBindVertexArray(array);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    reserveIndices(quads);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(sizeof(Vertex)) * 4 * quads, vertices,
                 GL_STREAM_DRAW);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    for (const Pass& pass : passes) {
        begin(pass);
        if (!pass.changes)
            for (const Batch& batch : pass.batches)
                draw(batch, pass, batch.scissor);
        else
            for (const Change& change : *pass.changes)
                draw(change, pass);
    }
    glDisable(GL_SCISSOR_TEST);
    gpu::frameDrawn();
    // Of those that this frame did not need, the oldest go.
    const std::size_t tooMany = idle.size() - std::min(idle.size(), MOST_IDLE);
    std::for_each_n(idle.begin(), tooMany, freeTarget);
    idle.erase(idle.begin(), idle.begin() + std::ptrdiff_t(tooMany));
    idle.insert(idle.end(), borrowed.begin(), borrowed.end());
    borrowed.clear();
}

void GlDevice::begin(const Pass& pass) {
    glBindFramebuffer(GL_FRAMEBUFFER, pass.target.framebuffer);
    glDisable(GL_SCISSOR_TEST);
    const bool isScreen = !pass.target.texture;
    glClearColor(0, 0, 0, pass.opaque ? 1 : 0);
    if (!pass.changes)
        glClear(GL_COLOR_BUFFER_BIT);
    const Rect& view = pass.viewport;
    const int x = static_cast<int>(std::lround(view.x)), right = static_cast<int>(std::lround(view.right()));
    const int y = static_cast<int>(std::lround(view.y)),
              bottom = static_cast<int>(std::lround(view.bottom()));
    glViewport(x, isScreen ? pass.target.height - bottom : y, right - x, bottom - y);
}

void GlDevice::draw(const Change& change, const Pass& pass) {
    cut(change.place, pass);
    glClear(GL_COLOR_BUFFER_BIT);
    for (const Batch& batch : change.batches) {
        const Rect seen = batch.scissor.isEmpty() ? change.place : batch.scissor.intersected(change.place);
        if (!seen.isEmpty())
            draw(batch, pass, seen);
    }
}

// Targets that become textures are top-down; the screen is bottom-up.
void GlDevice::draw(const Batch& batch, const Pass& pass, const Rect& scissor) {
    const Program& shader = program(batch.shader, batch.textureCount);
    const float up = pass.target.texture ? 1 : -1;
    const auto scaleX = static_cast<float>(2 / pass.region.width);
    const auto scaleY = static_cast<float>(2 / pass.region.height) * up;
    glUniform4f(shader.projection, scaleX, scaleY, -1 - static_cast<float>(pass.region.x) * scaleX,
                -up - static_cast<float>(pass.region.y) * scaleY);
    glUniform4f(shader.effect, batch.step, batch.strength, 0, 0);
    if (batch.colours) {
        const ColourMatrix& m = *batch.colours;
        const float columns[] = {m[0], m[5], m[10], m[15], m[1], m[6], m[11], m[16],
                                 m[2], m[7], m[12], m[17], m[3], m[8], m[13], m[18]};
        glUniformMatrix4fv(shader.colours, 1, false, columns);
        glUniform4f(shader.offset, m[4], m[9], m[14], m[19]);
    }
    for (int i = 0; i < batch.textureCount; ++i) {
        glActiveTexture(GL_TEXTURE0 + static_cast<unsigned>(i));
        glBindTexture(GL_TEXTURE_2D, batch.textures[static_cast<std::size_t>(i)]);
    }
    glActiveTexture(GL_TEXTURE0);
    cut(scissor, pass);
    glDrawElements(GL_TRIANGLES, batch.quads * 6, GL_UNSIGNED_INT,
                   reinterpret_cast<void*>(std::size_t(batch.firstQuad) * 6 * sizeof(std::uint32_t)));
}

void GlDevice::cut(const Rect& scissor, const Pass& pass) {
    if (scissor.isEmpty()) {
        glDisable(GL_SCISSOR_TEST);
        return;
    }
    const double scaleX = pass.viewport.width / pass.region.width;
    const double scaleY = pass.viewport.height / pass.region.height;
    const auto pixel = [](double place) { return static_cast<int>(std::lround(place)); };
    const int left = pixel(pass.viewport.x + (scissor.x - pass.region.x) * scaleX);
    const int right = pixel(pass.viewport.x + (scissor.right() - pass.region.x) * scaleX);
    const int top = pixel(pass.viewport.y + (scissor.y - pass.region.y) * scaleY);
    const int bottom = pixel(pass.viewport.y + (scissor.bottom() - pass.region.y) * scaleY);
    glEnable(GL_SCISSOR_TEST);
    glScissor(left, pass.target.texture ? top : pass.target.height - bottom, right - left, bottom - top);
}

Picture GlDevice::read(const Target& target, int width, int height) const {
    Picture picture(width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    return picture;
}

}  // namespace engine

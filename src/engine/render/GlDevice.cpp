#include "engine/render/GlDevice.h"

#include <GLES3/gl3.h>

#include <cstddef>
#include <utility>

#include "engine/core/Log.h"
#include "engine/render/Gpu.h"

namespace engine {

namespace {

// The number of unused render targets that are kept for later frames.
constexpr std::size_t MAX_IDLE_TARGETS = 8;

// Passes the position, the texture coordinates, the tint and the texture index of each corner on to the
// fragment shader.
constexpr char VERTEX_SHADER[] = R"(
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 spot;
layout(location = 2) in vec4 tint;
layout(location = 3) in float source;
uniform vec4 projection;
out highp vec2 at;
out mediump vec4 colour;
#if PAGES > 1
out mediump float unit;
#endif
void main() {
    gl_Position = vec4(place * projection.xy + projection.zw, 0.0, 1.0);
    at = spot;
    colour = tint;
#if PAGES > 1
    unit = source;
#endif
}
)";

// The beginning of all fragment shaders. One of the following parts is added to it.
constexpr char FRAGMENT_START[] = R"(
uniform PRECISION sampler2D pages[PAGES];
in highp vec2 at;
in mediump vec4 colour;
#if PAGES > 1
in mediump float unit;
#endif
out PRECISION vec4 result;
)";

// Draws textures with a tint. In all these shaders, colours have premultiplied alpha.
constexpr char PLAIN[] = R"(
void main() {
    result = texel() * colour;
}
)";

constexpr char BARE[] = R"(
void main() {
    result = texture(pages[0], at);
}
)";

constexpr char TINTED[] = R"(
uniform PRECISION vec4 batchTint;
void main() {
    result = texture(pages[0], at) * batchTint;
}
)";

// Applies a ColourMatrix. Additive light has colours but no alpha, so its colours can't be divided by alpha.
// For such light, only the factors of the matrix are used, not the numbers that the matrix adds.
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

// A Gaussian blur of the alpha channel, with 17 samples.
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

// The first step of a glow blurs only horizontally.
constexpr char BLUR_ACROSS[] = R"(
void main() {
    result = vec4(blurred(vec2(effect.x, 0.0)));
}
)";

// The second step blurs vertically, and adds the colour of the glow.
constexpr char GLOW[] = R"(
void main() {
    result = colour * min(1.0, effect.y * blurred(vec2(0.0, effect.x)));
}
)";

// Returns the code of the function texel(), which reads the colour from the texture with the index `unit`.
std::string texelFunction(int textureCount) {
    std::string code = "mediump vec4 texel() {\n";
    for (int i = 0; i + 1 < textureCount; ++i)
        code += "    if (unit < " + std::to_string(i) + ".5) return texture(pages[" + std::to_string(i) +
                "], at);\n";
    return code + "    return texture(pages[" + std::to_string(textureCount - 1) + "], at);\n}\n";
}

std::string fragmentShader(Shader shader, int textureCount) {
    // Software renderers draw faster with full precision.
    const bool isExact = shader == Shader::Bare || shader == Shader::Tinted;
    std::string code = std::string("#define PRECISION ") + (isExact ? "highp" : "mediump") + FRAGMENT_START;
    switch (shader) {
        case Shader::Plain:
            return code.append(texelFunction(textureCount)).append(PLAIN);
        case Shader::Bare:
            return code.append(BARE);
        case Shader::Tinted:
            return code.append(TINTED);
        case Shader::Colours:
            return code.append(texelFunction(textureCount)).append(COLOURS);
        case Shader::BlurAcross:
            return code.append(BLUR).append(BLUR_ACROSS);
        case Shader::Glow:
            return code.append(BLUR).append(GLOW);
    }
    return code;
}

// Logs the driver's message if it could not compile a shader, or not link a program.
void logFailure(unsigned object, unsigned status, decltype(glGetShaderiv)* readStatus,
                decltype(glGetShaderInfoLog)* readMessage) {
    int hasSucceeded = 0;
    readStatus(object, status, &hasSucceeded);
    if (hasSucceeded)
        return;
    char message[1000] = "";
    readMessage(object, sizeof message, nullptr, message);
    log(std::string("shader: ") + message);
}

unsigned compileShader(unsigned kind, int textureCount, const std::string& code) {
    const unsigned shader = glCreateShader(kind);
    const std::string fullCode =
        "#version 300 es\n#define PAGES " + std::to_string(textureCount) + "\n" + code;
    const char* text = fullCode.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    logFailure(shader, GL_COMPILE_STATUS, glGetShaderiv, glGetShaderInfoLog);
    return shader;
}

unsigned linkProgram(Shader shader, int textureCount) {
    const unsigned program = glCreateProgram();
    for (const unsigned part :
         {compileShader(GL_VERTEX_SHADER, textureCount, VERTEX_SHADER),
          compileShader(GL_FRAGMENT_SHADER, textureCount, fragmentShader(shader, textureCount))}) {
        glAttachShader(program, part);
        glDeleteShader(part);
    }
    glLinkProgram(program);
    logFailure(program, GL_LINK_STATUS, glGetProgramiv, glGetProgramInfoLog);
    return program;
}

void describeAttribute(unsigned index, int count, unsigned type, bool normalized, std::size_t offset) {
    glEnableVertexAttribArray(index);
    glVertexAttribPointer(index, count, type, normalized, sizeof(Vertex), reinterpret_cast<void*>(offset));
}

RenderTarget makeTarget(int width, int height) {
    RenderTarget target{0, 0, width, height};
    const unsigned format = gpu::isBlueFirst() ? gpu::BGRA : GL_RGBA;
    glGenTextures(1, &target.texture);
    glBindTexture(GL_TEXTURE_2D, target.texture);
    glTexImage2D(GL_TEXTURE_2D, 0, GLint(format), width, height, 0, format, GL_UNSIGNED_BYTE, nullptr);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glGenFramebuffers(1, &target.framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target.texture, 0);
    return target;
}

void freeTarget(const RenderTarget& target) {
    glDeleteFramebuffers(1, &target.framebuffer);
    glDeleteTextures(1, &target.texture);
}

}  // namespace

GlDevice::GlDevice() : contextNumber(gpu::start()) {
    // On some systems the default framebuffer is not number 0.
    int framebuffer = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &framebuffer);
    windowFramebuffer = static_cast<unsigned>(framebuffer);

    glGenVertexArrays(1, &vertexArray);
    glBindVertexArray(vertexArray);
    glGenBuffers(1, &vertexBuffer);
    glGenBuffers(1, &indexBuffer);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    describeAttribute(0, 2, GL_FLOAT, false, offsetof(Vertex, x));
    describeAttribute(1, 2, GL_UNSIGNED_SHORT, true, offsetof(Vertex, u));
    describeAttribute(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, tint));
    describeAttribute(3, 1, GL_UNSIGNED_BYTE, false, offsetof(Vertex, textureIndex));
}

// If the OpenGL context was lost, its objects are already gone, and their numbers may belong to new objects.
// So delete nothing then.
GlDevice::~GlDevice() {
    if (contextNumber != gpu::contextNumber())
        return;
    idleTargets.insert(idleTargets.end(), borrowedTargets.begin(), borrowedTargets.end());
    std::for_each(idleTargets.begin(), idleTargets.end(), freeTarget);
    freeTarget(screenCopy_);
    for (const auto& [key, program] : programs)
        glDeleteProgram(program.id);
    glDeleteBuffers(1, &vertexBuffer);
    glDeleteBuffers(1, &indexBuffer);
    glDeleteVertexArrays(1, &vertexArray);
}

RenderTarget GlDevice::borrowTarget(int width, int height) {
    // The size is rounded up to steps of 64 pixels, so that a glow that grows can use the same target again.
    // The last pixel avoids powers of two: see textureSideFor().
    width = (width + 63) / 64 * 64 + 1;
    height = (height + 63) / 64 * 64 + 1;
    const auto found = std::find_if(idleTargets.begin(), idleTargets.end(), [&](const RenderTarget& target) {
        return target.width == width && target.height == height;
    });
    const RenderTarget target = found == idleTargets.end() ? makeTarget(width, height) : *found;
    if (found != idleTargets.end())
        idleTargets.erase(found);
    borrowedTargets.push_back(target);
    return target;
}

RenderTarget GlDevice::prepareScreenCopy(int width, int height) {
    if (screenCopy_.width != width || screenCopy_.height != height) {
        freeTarget(screenCopy_);
        screenCopy_ = makeTarget(width, height);
    }
    return screenCopy_;
}

const GlDevice::Program& GlDevice::programFor(Shader shader, int textureCount) {
    const auto [found, isNew] = programs.try_emplace(static_cast<int>(shader) * 100 + textureCount);
    Program& program = found->second;
    if (isNew) {
        program.id = linkProgram(shader, textureCount);
        glUseProgram(program.id);
        for (int i = 0; i < textureCount; ++i)
            glUniform1i(glGetUniformLocation(program.id, ("pages[" + std::to_string(i) + "]").c_str()), i);
        program.projection = glGetUniformLocation(program.id, "projection");
        program.colours = glGetUniformLocation(program.id, "colours");
        program.offset = glGetUniformLocation(program.id, "offset");
        program.effect = glGetUniformLocation(program.id, "effect");
        program.tint = glGetUniformLocation(program.id, "batchTint");
    }
    return program;
}

void GlDevice::reserveIndices(int quadCount) {
    if (quadCount <= indexedQuadCount)
        return;
    indexedQuadCount = std::max(quadCount, 2 * indexedQuadCount);
    std::vector<std::uint32_t> indices;
    indices.reserve(static_cast<std::size_t>(indexedQuadCount) * 6);
    for (std::uint32_t first = 0; first < static_cast<std::uint32_t>(indexedQuadCount) * 4; first += 4)
        for (const std::uint32_t corner : {0, 1, 2, 2, 1, 3})
            indices.push_back(first + corner);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof indices[0]),
                 indices.data(), GL_STATIC_DRAW);
}

void GlDevice::drawFrame(const std::vector<RenderPass>& passes, const Vertex* vertices, int quadCount) {
    // Without a GPU, the driver keeps the data and the textures of each frame until it has drawn it. On a busy
    // computer, many frames could wait and fill the memory. So wait here until the last one is drawn.
    if (gpu::isSlow())
        glFinish();
    glBindVertexArray(vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    reserveIndices(quadCount);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(sizeof(Vertex)) * 4 * quadCount, vertices,
                 GL_STREAM_DRAW);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    for (const RenderPass& pass : passes) {
        beginPass(pass);
        if (!pass.patches)
            for (const Batch& batch : pass.batches)
                drawBatch(batch, pass, batch.scissor);
        else
            for (const Patch& patch : *pass.patches)
                drawPatch(patch, pass);
    }
    glDisable(GL_SCISSOR_TEST);
    gpu::freeDropped();
    // Free the oldest targets that this frame did not need.
    const std::size_t surplus = idleTargets.size() - std::min(idleTargets.size(), MAX_IDLE_TARGETS);
    std::for_each_n(idleTargets.begin(), surplus, freeTarget);
    idleTargets.erase(idleTargets.begin(), idleTargets.begin() + std::ptrdiff_t(surplus));
    idleTargets.insert(idleTargets.end(), borrowedTargets.begin(), borrowedTargets.end());
    borrowedTargets.clear();
}

void GlDevice::beginPass(const RenderPass& pass) {
    glBindFramebuffer(GL_FRAMEBUFFER, pass.target.framebuffer);
    glDisable(GL_SCISSOR_TEST);
    state = {};
    pass.replacesPixels ? glDisable(GL_BLEND) : glEnable(GL_BLEND);
    const bool isScreen = !pass.target.texture;
    glClearColor(0, 0, 0, pass.clearsToBlack ? 1 : 0);
    if (!pass.keepsTarget)
        glClear(GL_COLOR_BUFFER_BIT);
    const Rect& viewport = pass.viewport;
    const int x = static_cast<int>(std::lround(viewport.x)),
              right = static_cast<int>(std::lround(viewport.right()));
    const int y = static_cast<int>(std::lround(viewport.y)),
              bottom = static_cast<int>(std::lround(viewport.bottom()));
    glViewport(x, isScreen ? pass.target.height - bottom : y, right - x, bottom - y);
}

void GlDevice::drawPatch(const Patch& patch, const RenderPass& pass) {
    if (pass.keepsTarget && !patch.isCovered) {
        setScissor(patch.area, pass);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    for (const Batch& batch : patch.batches) {
        const Rect visibleArea = batch.scissor.isEmpty() ? patch.area : batch.scissor.intersected(patch.area);
        if (!visibleArea.isEmpty())
            drawBatch(batch, pass, visibleArea);
    }
}

void GlDevice::drawBatch(const Batch& batch, const RenderPass& pass, const Rect& scissor) {
    useShader(batch, pass);
    bindTextures(batch);
    setScissor(scissor, pass);
    glDrawElements(GL_TRIANGLES, batch.quadCount * 6, GL_UNSIGNED_INT,
                   reinterpret_cast<void*>(std::size_t(batch.firstQuad) * 6 * sizeof(std::uint32_t)));
}

// Switches to the shader of this batch, and sends its settings. Textures begin with their top row, but the
// screen begins with its bottom row. So everything is drawn upside down for the screen.
void GlDevice::useShader(const Batch& batch, const RenderPass& pass) {
    const Program& shader = programFor(batch.shader, batch.textureCount);
    if (std::exchange(state.program, &shader) != &shader) {
        const float verticalSign = pass.target.texture ? 1 : -1;
        const auto scaleX = static_cast<float>(2 / pass.region.width);
        const auto scaleY = static_cast<float>(2 / pass.region.height) * verticalSign;
        glUseProgram(shader.id);
        glUniform4f(shader.projection, scaleX, scaleY, -1 - static_cast<float>(pass.region.x) * scaleX,
                    -verticalSign - static_cast<float>(pass.region.y) * scaleY);
    }
    const auto channel = [&](unsigned shift) { return float(batch.tint >> shift & 0xFF) / 255; };
    if (batch.shader == Shader::Tinted)
        glUniform4f(shader.tint, channel(0), channel(8), channel(16), channel(24));
    if (shader.effect >= 0)
        glUniform4f(shader.effect, batch.sampleStep, batch.lightStrength, 0, 0);
    if (batch.colourMatrix) {
        const ColourMatrix& m = *batch.colourMatrix;
        const float columns[] = {m[0], m[5], m[10], m[15], m[1], m[6], m[11], m[16],
                                 m[2], m[7], m[12], m[17], m[3], m[8], m[13], m[18]};
        glUniformMatrix4fv(shader.colours, 1, false, columns);
        glUniform4f(shader.offset, m[4], m[9], m[14], m[19]);
    }
}

void GlDevice::bindTextures(const Batch& batch) {
    // Bind the first texture last, so that unit 0 stays active: uploads use the active unit.
    for (auto unit = static_cast<unsigned>(batch.textureCount); unit-- > 0;) {
        glActiveTexture(GL_TEXTURE0 + unit);
        if (std::exchange(state.textures[unit], batch.textures[unit]) != batch.textures[unit])
            glBindTexture(GL_TEXTURE_2D, batch.textures[unit]);
    }
}

void GlDevice::setScissor(const Rect& scissor, const RenderPass& pass) {
    if (std::exchange(state.scissor, scissor) == scissor)
        return;
    if (scissor.isEmpty()) {
        glDisable(GL_SCISSOR_TEST);
        return;
    }
    const double scaleX = pass.viewport.width / pass.region.width;
    const double scaleY = pass.viewport.height / pass.region.height;
    const auto pixel = [](double coordinate) { return static_cast<int>(std::lround(coordinate)); };
    const int left = pixel(pass.viewport.x + (scissor.x - pass.region.x) * scaleX);
    const int right = pixel(pass.viewport.x + (scissor.right() - pass.region.x) * scaleX);
    const int top = pixel(pass.viewport.y + (scissor.y - pass.region.y) * scaleY);
    const int bottom = pixel(pass.viewport.y + (scissor.bottom() - pass.region.y) * scaleY);
    glEnable(GL_SCISSOR_TEST);
    glScissor(left, pass.target.texture ? top : pass.target.height - bottom, right - left, bottom - top);
}

Picture GlDevice::readPixels(const RenderTarget& target, int width, int height) const {
    Picture picture(width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    return picture;
}

}  // namespace engine

/*
 * Turns draw lists, UI passes and single images into OpenGL ES calls. Draw, DrawUi and DrawImage
 * all use Bind to pick the target, note its size and forget the current material; then Use makes a
 * material current and DrawRange draws a span of indices from a mesh or the shared stream. Use
 * asks ProgramFor for the shader variant, which is compiled on first need. Values of the view
 * travel in one uniform buffer, those of a material as single uniforms.
 */
#include "engine/desktop/GlesRenderer.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/core/Log.h"
#include "engine/desktop/GlesTexture.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/scene/Time.h"

namespace engine {

namespace {
constexpr size_t MostLamps = 4;
constexpr size_t MostBones = 32;
/// Shaders count time with few digits: after this many seconds it begins anew. See common.glsl.
constexpr double TimeRound = 1000;
const ShaderValue MainTex = "_MainTex";
const ShaderValue Skinned = "SKINNED";

/// The same fields as in the block "View" in common.glsl.
struct ViewBlock {
    Matrix4 toPicture;
    Matrix4 fromPicture;
    Vector4 cameraPosition;
    Vector4 pictureSize;
    Vector4 skyLight;
    Vector4 groundLight;
    Vector4 fogColor;
    // x is where fog starts, y is one divided by its length, z is 1 when endsInSea is set.
    Vector4 fogRange;
    Vector4 skyMiddle;
    Vector4 skySun;
    Vector4 sunDirection;
    Vector4 sunColor;
    Vector4 lampPlaces[MostLamps];
    Vector4 lampColors[MostLamps];
    int lampMasks[MostLamps] = {};
    int sunMask[4] = {};
};

/// The compiled variants of a shader; none for one that did not compile.
using Variants = std::map<uint32_t, std::unique_ptr<GlesProgram>>;
}  // namespace

GlesRenderer::GlesRenderer()
    : _white(Make<Texture>(1, 1, std::vector{Color32(255, 255, 255, 255)})),
      _uiMaterial(Make<Material>("ui")) {
    glGenBuffers(1, &_viewBuffer);
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, _viewBuffer);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glDepthFunc(GL_LEQUAL);
}

GlesRenderer::~GlesRenderer() { glDeleteBuffers(1, &_viewBuffer); }

// Counts programs and textures before and after Use, so the result tells whether this call had to
// make one. A material that is ready draws nothing here.
bool GlesRenderer::Prepare(const Material& material) {
    const auto taken = [] { return GlesProgram::CountOfAll() + GlesTexture::CountOfAll(); };
    const int before = taken();
    const bool canDraw = Use(material);
    if (taken() == before) return false;
    if (canDraw) {  // a triangle without area: drivers finish a shader when it first draws
        _stream.Write(std::vector<UiVertex>(3), {0, 1, 2});
        DrawRange(_stream.Array(), 0, 3);
    }
    return true;
}

// Bind comes first because Clear works on the bound target and SendView needs its size. The stream
// is filled before the items that draw ranges of it.
void GlesRenderer::Draw(const View& view, const DrawList& list) {
    Bind(view.target);
    Clear(view);
    SendView(view);
    glFrontFace(view.invertsWinding ? GL_CCW : GL_CW);
    if (!list.Vertices().empty()) _stream.Write(list.Vertices(), list.Indices());
    for (size_t i = 0; i < list.Count(); ++i) Draw(list[i]);
}

void GlesRenderer::Bind(const RenderTarget* target) {
    _target = target;
    _width = target ? target->Width() : Screen::Width();
    _height = target ? target->Height() : Screen::Height();
    glBindFramebuffer(GL_FRAMEBUFFER, target ? GlesTexture::Of(*target).Framebuffer() : 0);
    glViewport(0, 0, _width, _height);
    // Values and states may have changed since the last drawing, so all of them are set again.
    _material = nullptr;
    _program = nullptr;
}

void GlesRenderer::Clear(const View& view) {
    if (view.clearMode == ClearMode::Nothing) return;
    // glClear obeys the depth mask, which the last shader may have turned off; depth would then
    // keep its old values.
    glDepthMask(GL_TRUE);
    GLbitfield parts = GL_DEPTH_BUFFER_BIT;
    if (view.clearMode != ClearMode::Depth) parts |= GL_COLOR_BUFFER_BIT;
    glClearColor(view.background.r, view.background.g, view.background.b, view.background.a);
    glClear(parts);
}

void GlesRenderer::SendView(const View& view) {
    ViewBlock block;
    block.toPicture = view.toPicture;
    block.fromPicture = view.toPicture.Inverse();
    block.cameraPosition = Vector4(view.position, 1);
    block.pictureSize = {static_cast<float>(_width), static_cast<float>(_height),
                         static_cast<float>(std::fmod(Time::Now(), TimeRound)), 0};
    block.skyLight = view.skyLight.ToVector();
    block.groundLight = view.groundLight.ToVector();
    block.fogColor = view.fogColor.ToVector();
    // Fog from 20 to 70 gives 1 / 50 = 0.02. The least length of 0.001 avoids a division by zero
    // when both ends are equal.
    block.fogRange = {view.fogStart, 1 / std::max(view.fogEnd - view.fogStart, 0.001f),
                      view.endsInSea ? 1.0f : 0.0f, 0};
    block.skyMiddle = view.skyMiddle.ToVector();
    block.skySun = view.skySun.ToVector();
    size_t lamps = 0;
    for (const LightSource& light : view.lights) {
        // A place with w = 0 is a direction, so this light is the sun; of several, the last one
        // stays. Others fill the lamp slots in list order, and those after the fourth are left
        // out.
        if (light.place.w == 0) {
            block.sunDirection = light.place;
            block.sunColor = light.color.ToVector();
            block.sunMask[0] = light.layerMask;
        } else if (lamps < MostLamps) {
            block.lampPlaces[lamps] = light.place;
            block.lampColors[lamps] = light.color.ToVector();
            block.lampMasks[lamps++] = light.layerMask;
        }
    }
    block.sunMask[1] = static_cast<int>(lamps);
    glBindBuffer(GL_UNIFORM_BUFFER, _viewBuffer);
    glBufferData(GL_UNIFORM_BUFFER, sizeof(block), &block, GL_STREAM_DRAW);
}

void GlesRenderer::Draw(const DrawItem& item) {
    const bool isSkinned = !item.bones.empty();
    if (!Use(*item.material, item.picture, isSkinned)) return;
    glUniformMatrix4fv(_program->toWorld, 1, GL_FALSE, item.toWorld.Data());
    // The shader gets the layer as a bit, so layer 3 becomes 8; the & 31 keeps the shift within 32
    // bits. Use sets _layer to -1 with a new program, since a uniform's value belongs to its
    // program.
    if (_layer != item.layer) glUniform1i(_program->layerBit, static_cast<int>(1u << (item.layer & 31)));
    _layer = item.layer;
    if (isSkinned)
        glUniformMatrix4fv(_program->bones, static_cast<GLsizei>(std::min(item.bones.size(), MostBones)),
                           GL_FALSE, item.bones.front().Data());
    DrawRange(item.mesh ? GlesMesh::Of(*item.mesh).Array() : _stream.Array(), item.first, item.count);
}

// The range is counted in indices, while OpenGL wants a byte offset into the index buffer: 6
// becomes 24. _copies comes from the shader that SetState saw last.
void GlesRenderer::DrawRange(GLuint array, uint32_t first, uint32_t count) {
    glBindVertexArray(array);
    glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(count), GL_UNSIGNED_INT,
                            reinterpret_cast<const void*>(first * sizeof(uint32_t)), _copies);
}

bool GlesRenderer::Use(const Material& material, const Texture* mainPicture, bool isSkinned) {
    if (_material == &material && _materialVersion == material.Version() && _mainPicture == mainPicture &&
        _isSkinned == isSkinned)
        return _program != nullptr;
    _material = &material;
    _materialVersion = material.Version();
    _mainPicture = mainPicture;
    _isSkinned = isSkinned;
    const GlesProgram* program = ProgramFor(material, isSkinned);
    // Each shader keeps its own programs, so its state needs setting only when the program
    // changes. Two materials with the same variant share both and differ in values and pictures.
    if (program && program != _program) {
        glUseProgram(program->Id());
        SetState(material.UsedShader());
        _layer = -1;
    }
    _program = program;
    if (!program) return false;
    SendValues(material);
    SendPictures(material, mainPicture);
    return true;
}

// Each keyword of the shader is one bit of the key, switched on by the material, the globals or
// skinning. With the first and third on, the key is 1 + 4 = 5. A shader without code has no
// program.
const GlesProgram* GlesRenderer::ProgramFor(const Material& material, bool isSkinned) {
    const Shader& shader = material.UsedShader();
    if (shader.Code().empty()) return nullptr;
    uint32_t key = 0;
    for (size_t i = 0; i < shader.Keywords().size(); ++i) {
        const ShaderValue keyword = shader.Keywords()[i];
        const bool isOn = material.HasKeyword(keyword) || Material::Globals().HasKeyword(keyword) ||
                          (isSkinned && keyword == Skinned);
        if (isOn) key |= 1u << i;
    }
    if (!shader.gpu) shader.gpu = std::make_shared<Variants>();
    auto& variants = *static_cast<Variants*>(shader.gpu.get());
    if (auto known = variants.find(key); known != variants.end()) return known->second.get();

    std::vector<ShaderValue> keywords;
    for (size_t i = 0; i < shader.Keywords().size(); ++i)
        if (key & (1u << i)) keywords.push_back(shader.Keywords()[i]);
    // The entry exists before compiling, so a failed variant stays in the map as null and is not
    // compiled again at the next drawing.
    auto& program = variants[key];
    Contain([&] { program = std::make_unique<GlesProgram>(shader, keywords); }, &shader);
    return program.get();
}

void GlesRenderer::SendValues(const Material& material) {
    // A program keeps the numbers of its uniforms, so a value that this material lacks must still
    // be sent, or the previous material's would show. Globals come second, the shader's default
    // last.
    for (const GlesProgram::Value& value : _program->Values()) {
        const Vector4 amount = material.Has(value.name)              ? material.Vector(value.name)
                               : Material::Globals().Has(value.name) ? Material::Globals().Vector(value.name)
                                                                     : value.otherwise;
        const float* numbers = &amount.x;
        if (value.type == GL_FLOAT)
            glUniform1fv(value.location, 1, numbers);
        else if (value.type == GL_FLOAT_VEC2)
            glUniform2fv(value.location, 1, numbers);
        else if (value.type == GL_FLOAT_VEC3)
            glUniform3fv(value.location, 1, numbers);
        else
            glUniform4fv(value.location, 1, numbers);
    }
}

void GlesRenderer::SendPictures(const Material& material, const Texture* mainPicture) {
    for (const GlesProgram::Picture& picture : _program->Pictures()) {
        const Texture* texture =
            picture.name == MainTex && mainPicture ? mainPicture : material.Picture(picture.name);
        if (!texture) texture = Material::Globals().Picture(picture.name);
        // A texture can't be read while the card draws into it.
        if (!texture || texture == _target) texture = _white;
        // Of may upload and then leaves another unit active, so it has to run before
        // glActiveTexture picks the one for this picture.
        const GlesTexture& own = GlesTexture::Of(*texture);
        glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(picture.unit));
        glBindTexture(GL_TEXTURE_2D, own.Id());
    }
}

void GlesRenderer::SetState(const Shader& shader) {
    const auto set = [](GLenum what, bool on) { on ? glEnable(what) : glDisable(what); };
    _copies = shader.Copies();
    set(GL_CULL_FACE, !shader.IsDoubleSided());
    set(GL_DEPTH_TEST, shader.ReadsDepth());
    glDepthMask(shader.WritesDepth());
    set(GL_BLEND, shader.Blending() != Blend::None);
    // Colour and alpha are blended apart. Here alpha 0.5 over 0.5 gives 0.5 + 0.5 * 0.5 = 0.75, so
    // coverage adds up in the target; the other two modes keep the target's alpha.
    if (shader.Blending() == Blend::Alpha)
        glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    else if (shader.Blending() == Blend::Additive)
        glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE, GL_ZERO, GL_ONE);
    else if (shader.Blending() == Blend::Multiply)
        glBlendFuncSeparate(GL_DST_COLOR, GL_ZERO, GL_ZERO, GL_ONE);
}

// Runs are collected first, so a pass with nothing to show does not even bind its target. The
// matrix is sent for each run because Use may have changed the program.
void GlesRenderer::DrawUi(const UiPass& pass) {
    CollectUi(pass);
    if (_uiRuns.empty()) return;
    Bind(pass.target);
    _stream.Write(_uiVertices, _uiIndices);
    for (const UiRun& run : _uiRuns) {
        if (!Use(*run.material, run.texture)) continue;
        glUniformMatrix4fv(_program->toWorld, 1, GL_FALSE, pass.toPicture.Data());
        ClipTo(pass, run.clipped);
        DrawRange(_stream.Array(), run.first, run.count);
    }
    // Clear and later drawings would otherwise be cut to the last clip.
    glDisable(GL_SCISSOR_TEST);
}

// Elements keep their order, since later ones cover earlier ones; only neighbours with the same
// material, texture and clip share a run. Two of them with 6 and 12 indices become one run of 18.
void GlesRenderer::CollectUi(const UiPass& pass) {
    _uiVertices.clear();
    _uiIndices.clear();
    _uiRuns.clear();
    for (const UiDraw& draw : pass.draws) {
        if (!(pass.layerMask & (1u << (draw.layer & 31))) || draw.mesh->indices.empty()) continue;
        const Material* material = draw.mesh->material ? draw.mesh->material : _uiMaterial;
        const Texture* texture = draw.mesh->texture ? draw.mesh->texture.Get() : material->Picture();
        if (texture && !texture->IsReady())
            continue;  // an element comes a little later rather than halt the game
        // The pointer leads into pass.draws, so the runs are good only during this pass.
        const UiDraw* clipped = draw.isClipped ? &draw : nullptr;
        const UiRun* last = _uiRuns.empty() ? nullptr : &_uiRuns.back();
        const bool continues = last && last->material == material && last->texture == texture &&
                               !last->clipped == !clipped &&
                               (!clipped || last->clipped->clip == clipped->clip);
        if (!continues)
            _uiRuns.push_back({material, texture, clipped, static_cast<uint32_t>(_uiIndices.size()), 0});
        Append(draw);
        _uiRuns.back().count += static_cast<uint32_t>(draw.mesh->indices.size());
    }
}

// Transform and opacity are worked into the vertices, so elements that differ in them still fit in
// one drawing. Indices shift by the vertices already there: with 4 present, 2 becomes 6.
void GlesRenderer::Append(const UiDraw& draw) {
    const uint32_t first = static_cast<uint32_t>(_uiVertices.size());
    for (const UiVertex& vertex : draw.mesh->vertices) {
        UiVertex& placed = _uiVertices.emplace_back(vertex);
        placed.position = draw.transform.Point(vertex.position);
        placed.color.a = static_cast<uint8_t>(static_cast<float>(vertex.color.a) * draw.opacity + 0.5f);
    }
    for (uint32_t index : draw.mesh->indices) _uiIndices.push_back(first + index);
}

/// Clips to the box on the screen around the clip rectangle, which is exact for canvases that face their
/// camera.
void GlesRenderer::ClipTo(const UiPass& pass, const UiDraw* clipped) {
    if (!clipped) {
        glDisable(GL_SCISSOR_TEST);
        return;
    }
    const Rect& clip = clipped->clip;
    // The box starts inside out and grows with each corner. For a clip wholly to the right of the
    // picture, left stays 1 and right is clamped to 1, so the width is 0 and nothing is drawn.
    float left = 1, right = -1, bottom = 1, top = -1;
    for (float x : {clip.x, clip.x + clip.width}) {
        for (float y : {clip.y, clip.y + clip.height}) {
            const Vector3 corner = pass.toPicture.ProjectPoint({x, y, 0});
            left = std::min(left, corner.x);
            right = std::max(right, corner.x);
            bottom = std::min(bottom, corner.y);
            top = std::max(top, corner.y);
        }
    }
    const auto pixel = [](float place, int size) {
        return static_cast<int>(
            std::lround((std::clamp(place, -1.0f, 1.0f) + 1) / 2 * static_cast<float>(size)));
    };
    const int x = pixel(left, _width), y = pixel(bottom, _height);
    glEnable(GL_SCISSOR_TEST);
    glScissor(x, y, std::max(0, pixel(right, _width) - x), std::max(0, pixel(top, _height) - y));
}

// The square reaches from -1 to 1, the whole target for a shader that takes positions as they are;
// no matrix is sent. It borrows the UI's lists, which CollectUi empties before use.
void GlesRenderer::DrawImage(const Texture& picture, const Material& material, RenderTarget* target) {
    Bind(target);
    const Color32 white(255, 255, 255, 255);
    _uiVertices = {{{-1, -1, 0}, white, {0, 0}},
                   {{-1, 1, 0}, white, {0, 1}},
                   {{1, 1, 0}, white, {1, 1}},
                   {{1, -1, 0}, white, {1, 0}}};
    _uiIndices = {0, 1, 2, 2, 3, 0};
    _stream.Write(_uiVertices, _uiIndices);
    if (Use(material, &picture)) DrawRange(_stream.Array(), 0, 6);
}

// Rows come from the bottom up, as textures keep them. The call waits until the card has finished
// drawing.
Ref<Texture> GlesRenderer::Read(const RenderTarget* target) {
    Bind(target);
    auto picture = Make<Texture>(_width, _height);
    glReadPixels(0, 0, _width, _height, GL_RGBA, GL_UNSIGNED_BYTE, picture->ChangePixels().data());
    return picture;
}

}  // namespace engine

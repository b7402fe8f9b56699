/*
 * Keeps a material's numbers, pictures and keywords in lists that are searched from the front.
 * Setters replace an entry or append one, and raise the version. Getters look only in the material
 * itself, not in the globals.
 */
#include "engine/render/Material.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "engine/core/PerRun.h"

namespace engine {

namespace {
// Gives a pointer into the list, or null when the value is missing. It must not be kept, since
// appending can move the entries.
template <class List>
auto* FindValue(List& list, ShaderValue value) {
    auto found =
        std::find_if(list.begin(), list.end(), [&](const auto& entry) { return entry.value == value; });
    return found == list.end() ? nullptr : &*found;
}
}  // namespace

Material& Material::Globals() {
    static PerRun<Ref<Material>> globals;
    if (!*globals) *globals = Make<Material>();
    return **globals;
}

const Shader& Material::UsedShader() const {
    // The shader is kept after the first search, so later calls don't search again.
    if (!_shader) _shader = Shader::Find(_shaderName);
    return *_shader;
}

Vector4 Material::Vector(ShaderValue value) const {
    const Amount* amount = FindValue(_amounts, value);
    return amount ? amount->vector : Vector4();
}

void Material::SetVector(ShaderValue value, const Vector4& vector) {
    if (Amount* amount = FindValue(_amounts, value))
        amount->vector = vector;
    else
        _amounts.push_back({value, vector});
    // This counts even when the new value equals the old one, unlike a keyword that is already
    // set.
    ++_version;
}

Color Material::Color(ShaderValue value) const {
    const Vector4 vector = Vector(value);
    return {vector.x, vector.y, vector.z, vector.w};
}

void Material::SetColor(ShaderValue value, const engine::Color& color) { SetVector(value, color.ToVector()); }

Texture* Material::Picture(ShaderValue value) const {
    const Slot* slot = FindValue(_textures, value);
    return slot ? slot->texture.Get() : nullptr;
}

void Material::SetPicture(ShaderValue value, Texture* texture) {
    if (Slot* slot = FindValue(_textures, value))
        slot->texture = texture;
    else
        _textures.push_back({value, texture});
    ++_version;
}

bool Material::Has(ShaderValue value) const {
    return FindValue(_amounts, value) || FindValue(_textures, value);
}

bool Material::HasKeyword(ShaderValue keyword) const {
    return std::find(_keywords.begin(), _keywords.end(), keyword) != _keywords.end();
}

void Material::SetKeyword(ShaderValue keyword, bool on) {
    // Without this test a keyword set twice would be listed twice.
    if (on == HasKeyword(keyword)) return;
    if (on)
        _keywords.push_back(keyword);
    else
        std::erase(_keywords, keyword);
    ++_version;
}

}  // namespace engine

#pragma once

#include <vector>

#include "engine/assets/Asset.h"
#include "engine/maths/Color.h"
#include "engine/maths/Vector4.h"
#include "engine/render/Shader.h"
#include "engine/render/Texture.h"

namespace engine {

class ObjectRenderer;

/// A shader with its values. A value comes from the material, otherwise from the globals, and otherwise it is
/// the shader's default.
class Material : public Asset {
public:
    Material() = default;
    explicit Material(std::string_view shader) : _shaderName(shader) {}

    /// The values and keywords that all materials share.
    static Material& Globals();

    const Text& ShaderName() const { return _shaderName; }
    /// The shader is found at first use.
    const Shader& UsedShader() const;

    /// These are 0, black or none when the material itself has no such value.
    float Float(ShaderValue value) const { return Vector(value).x; }
    void SetFloat(ShaderValue value, float amount) { SetVector(value, Vector4(amount, 0, 0, 0)); }
    Vector4 Vector(ShaderValue value) const;
    void SetVector(ShaderValue value, const Vector4& vector);
    engine::Color Color(ShaderValue value = "_Color") const;
    void SetColor(ShaderValue value, const engine::Color& color);
    Texture* Picture(ShaderValue value = "_MainTex") const;
    void SetPicture(ShaderValue value, Texture* texture);
    bool Has(ShaderValue value) const;

    bool HasKeyword(ShaderValue keyword) const;
    void SetKeyword(ShaderValue keyword, bool on);

    /// A number that grows with every change.
    int Version() const { return _version; }
    /// Its place in the order in which materials were made, the same in each run. A copy shares that of its
    /// original.
    uint32_t Number() const { return _number; }

    bool CanBeReleased() const override { return _version == _readVersion; }
    /// Notes that the material has the values of its file, so that later changes can be recognised.
    void MarkRead() { _readVersion = _version; }

    /// The renderer that this copy of a material was made for.
    const ObjectRenderer* owner = nullptr;

private:
    struct Amount {
        ShaderValue value;
        Vector4 vector;
    };
    struct Slot {
        ShaderValue value;
        Ref<Texture> texture;
    };

    inline static uint32_t _count = 0;

    uint32_t _number = ++_count;
    Text _shaderName;
    mutable Ref<Shader> _shader;
    std::vector<Amount> _amounts;
    std::vector<Slot> _textures;
    std::vector<ShaderValue> _keywords;
    int _version = 0;
    int _readVersion = -1;
};

}  // namespace engine

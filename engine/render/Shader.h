#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/maths/Vector4.h"
#include "engine/render/ShaderValue.h"

namespace engine {

enum class Blend { None, Alpha, Additive, Multiply };

/// How surfaces are drawn: a text with a vertex and a fragment part. Lines that begin with "@" say the rest:
///
///     @blend alpha            none unless said; also additive, multiply
///     @cull none              back faces are left out unless said
///     @depth read             writes and reads depth unless said; also off
///     @order sky              after what doesn't blend; greater numbers are drawn later
///     @copies 6               drawn so many times at once; gl_InstanceID says which of them it is
///     @keywords FOG_ON        defined in the text while a material or the globals have it
///     @default _Color 1 1 1 1
class Shader : public Asset {
public:
    struct Default {
        ShaderValue value;
        Vector4 amount;
    };

    /// Looks for the shader in the loaded bundles, and then in the source below. A shader that is missing or
    /// wrong is logged once, and draws nothing.
    static Ref<Shader> Find(std::string_view name);
    /// Returns the text of a shader, or none for an unknown name. By default it reads files in
    /// assets/resources/shaders below the working folder.
    using Source = std::function<Text(std::string_view name)>;
    static void SetSource(Source source);

    Shader(std::string_view name, std::string_view text);

    const std::string& Code() const { return _code; }
    Blend Blending() const { return _blend; }
    bool IsDoubleSided() const { return _doubleSided; }
    bool ReadsDepth() const { return _readsDepth; }
    bool WritesDepth() const { return _writesDepth; }
    int Order() const { return _order; }
    int Copies() const { return _copies; }
    const std::vector<ShaderValue>& Keywords() const { return _keywords; }
    const std::vector<Default>& Defaults() const { return _defaults; }

    /// The renderer's own data for this shader.
    mutable std::shared_ptr<void> gpu;

private:
    static Ref<Shader> Read(std::string_view name);
    void ReadInstruction(std::string_view line);

    std::string _code;
    Blend _blend = Blend::None;
    bool _doubleSided = false;
    bool _readsDepth = true;
    bool _writesDepth = true;
    int _order = 0;
    int _copies = 1;
    std::vector<ShaderValue> _keywords;
    std::vector<Default> _defaults;
};

}  // namespace engine

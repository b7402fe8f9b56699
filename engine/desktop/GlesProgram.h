#pragma once

#include <GLES3/gl3.h>

#include <vector>

#include "engine/render/Material.h"

namespace engine {

/// One variant of a shader, compiled.
class GlesProgram {
public:
    /// An error with the compiler's message when the text does not compile.
    GlesProgram(const Shader& shader, const std::vector<ShaderValue>& keywords);
    ~GlesProgram();
    GlesProgram(const GlesProgram&) = delete;

    /// How many have been made since the start.
    static int CountOfAll() { return _countOfAll; }

    struct Value {
        ShaderValue name;
        GLint location;
        GLenum type;
        Vector4 otherwise;  // the shader's default value
    };
    struct Picture {
        ShaderValue name;
        int unit;
    };

    GLuint Id() const { return _id; }
    const std::vector<Value>& Values() const { return _values; }
    const std::vector<Picture>& Pictures() const { return _pictures; }

    GLint toWorld;
    GLint layerBit;
    GLint bones;

private:
    inline static int _countOfAll = 0;

    void Compile(GLenum stage, const Shader& shader, const std::string& text);
    void ListValues(const Shader& shader);

    GLuint _id;
    std::vector<Value> _values;
    std::vector<Picture> _pictures;
};

}  // namespace engine

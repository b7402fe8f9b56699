/*
 * Builds an OpenGL program from a shader's code and a set of keywords, then lists the values that
 * the shader can be given. Both stages are compiled from the same text, told apart by the VERTEX
 * define. Compiling, linking and listing must follow in this order, since uniforms have locations
 * only in a linked program. Failures are thrown with the driver's message.
 */
#include "engine/desktop/GlesProgram.h"

#include <algorithm>

#include "engine/core/Error.h"

namespace engine {

namespace {
// The binding point that the "View" block of each program reads from, so one buffer bound there
// serves them all.
constexpr GLuint ViewBlock = 0;

std::string Preamble(const std::vector<ShaderValue>& keywords) {
    // The version must stand on the very first line, so the keywords come after it. GLSL ES has no
    // default precision for floats in fragment shaders.
    std::string text = "#version 300 es\nprecision highp float;\nprecision highp int;\n";
    for (ShaderValue keyword : keywords) text += "#define " + keyword.Name() + "\n";
    return text;
}
}  // namespace

GlesProgram::GlesProgram(const Shader& shader, const std::vector<ShaderValue>& keywords)
    : _id(glCreateProgram()) {
    ++_countOfAll;
    const std::string preamble = Preamble(keywords);
    // The #line restarts the count after the common code, so that messages give lines of the
    // shader's own code.
    const std::string code = Shader::Find("common")->Code() + "\n#line 1\n" + shader.Code();
    Compile(GL_VERTEX_SHADER, shader, preamble + "#define VERTEX\n" + code);
    Compile(GL_FRAGMENT_SHADER, shader, preamble + code);
    glLinkProgram(_id);
    GLint linked = 0;
    glGetProgramiv(_id, GL_LINK_STATUS, &linked);
    if (!linked) {
        char message[1000] = "";
        glGetProgramInfoLog(_id, sizeof(message), nullptr, message);
        throw Error("shader " + shader.name + ": " + message);
    }
    const GLuint block = glGetUniformBlockIndex(_id, "View");
    // A shader that does not use the block has no index for it, which is no error.
    if (block != GL_INVALID_INDEX) glUniformBlockBinding(_id, block, ViewBlock);
    ListValues(shader);
}

GlesProgram::~GlesProgram() { glDeleteProgram(_id); }

void GlesProgram::Compile(GLenum stage, const Shader& shader, const std::string& text) {
    const GLuint part = glCreateShader(stage);
    const char* source = text.c_str();
    glShaderSource(part, 1, &source, nullptr);
    glCompileShader(part);
    GLint compiled = 0;
    glGetShaderiv(part, GL_COMPILE_STATUS, &compiled);
    char message[1000] = "";
    // Read before glDeleteShader, and thrown only after the shader has been released.
    if (!compiled) glGetShaderInfoLog(part, sizeof(message), nullptr, message);
    glAttachShader(_id, part);
    // Only marks the shader for deletion: it lives on while it is attached to the program.
    glDeleteShader(part);
    if (!compiled) throw Error("shader " + shader.name + ": " + message);
}

void GlesProgram::ListValues(const Shader& shader) {
    // glUniform1i below writes to the program in use, so this one must be current. It stays so
    // afterwards.
    glUseProgram(_id);
    // A name that the shader does not use gives -1, and OpenGL ignores values set there.
    toWorld = glGetUniformLocation(_id, "toWorld");
    layerBit = glGetUniformLocation(_id, "layerBit");
    bones = glGetUniformLocation(_id, "bones");
    GLint count = 0;
    glGetProgramiv(_id, GL_ACTIVE_UNIFORMS, &count);
    for (GLint i = 0; i < count; ++i) {
        char name[100];
        GLint size;
        GLenum type;
        glGetActiveUniform(_id, static_cast<GLuint>(i), sizeof(name), nullptr, &size, &type, name);
        const GLint location = glGetUniformLocation(_id, name);
        // Members of uniform blocks have no location. Of the rest, only names that begin with an
        // underscore are listed as the shader's values.
        if (location < 0 || name[0] != '_') continue;
        if (type == GL_SAMPLER_2D) {
            // Units are handed out in the order of listing: 0, 1, 2. The program remembers them,
            // so they are set just once.
            const int unit = static_cast<int>(_pictures.size());
            glUniform1i(location, unit);
            _pictures.push_back({name, unit});
            continue;
        }
        auto given = std::find_if(shader.Defaults().begin(), shader.Defaults().end(),
                                  [&](const auto& one) { return one.value == ShaderValue(name); });
        // A value without a default in the shader starts as a default-built Vector4.
        _values.push_back(
            {name, location, type, given == shader.Defaults().end() ? Vector4() : given->amount});
    }
}

}  // namespace engine

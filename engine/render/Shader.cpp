/*
 * Finds shaders by name and takes their texts apart. Find asks its own map first, then the loaded
 * assets, then the source function, and remembers whatever results. The constructor goes through
 * the text line by line: ReadInstruction turns the "@" lines into fields, and the others become
 * the code.
 */
#include "engine/render/Shader.h"

#include <fstream>
#include <map>
#include <sstream>

#include "engine/assets/Bundle.h"
#include "engine/core/Error.h"
#include "engine/core/Log.h"

namespace engine {

namespace {
constexpr int SkyOrder = 1000;

Text ReadShaderFile(std::string_view name) {
    std::ifstream file("assets/resources/shaders/" + std::string(name) + ".glsl");
    if (!file) return nullptr;
    std::ostringstream text;
    text << file.rdbuf();
    return text.str();
}

Shader::Source source = ReadShaderFile;
std::map<std::string, Ref<Shader>, std::less<>> known;
}  // namespace

void Shader::SetSource(Source newSource) {
    source = std::move(newSource);
    // Otherwise names that were looked up before would still give the shaders of the old source.
    known.clear();
}

Ref<Shader> Shader::Find(std::string_view name) {
    if (auto found = known.find(name); found != known.end()) return found->second;
    Ref<Shader> shader = Assets::Find<Shader>(name);
    // Read throws for an unknown name or a wrong instruction, and then the shader is still null
    // after this line.
    if (!shader) Contain([&] { shader = Read(name); });
    // The empty shader is remembered like a good one, so later calls neither read nor report the
    // same name again.
    if (!shader) shader = Make<Shader>(name, "");
    return known.emplace(name, shader).first->second;
}

Ref<Shader> Shader::Read(std::string_view name) {
    const Text text = source(name);
    if (text.IsNone()) throw Error("there is no shader \"" + std::string(name) + "\"");
    return Make<Shader>(name, text);
}

Shader::Shader(std::string_view shaderName, std::string_view text) {
    // Set before the lines are read, because the error in ReadInstruction names the shader.
    name = shaderName;
    std::istringstream lines{std::string(text)};
    for (std::string line; std::getline(lines, line);) {
        const bool isInstruction = line.starts_with('@');
        if (isInstruction) ReadInstruction(line);
        // An empty line replaces each instruction, so that the line numbers in the compiler's messages are
        // right.
        _code += (isInstruction ? "" : line) + "\n";
    }
}

void Shader::ReadInstruction(std::string_view line) {
    std::istringstream words{std::string(line)};
    std::string what, value;
    words >> what;
    if (what == "@keywords") {
        while (words >> value) _keywords.emplace_back(value);
        return;
    }
    words >> value;
    if (what == "@blend" && value == "alpha") {
        _blend = Blend::Alpha;
    } else if (what == "@blend" && value == "additive") {
        _blend = Blend::Additive;
    } else if (what == "@blend" && value == "multiply") {
        _blend = Blend::Multiply;
    } else if (what == "@cull" && value == "none") {
        _doubleSided = true;
    } else if (what == "@depth" && value == "read") {
        _writesDepth = false;
    } else if (what == "@depth" && value == "off") {
        _readsDepth = _writesDepth = false;
    } else if (what == "@order") {
        _order = value == "sky" ? SkyOrder : std::atoi(value.c_str());
    } else if (what == "@copies") {
        _copies = std::atoi(value.c_str());
    } else if (what == "@default") {
        Vector4 amount;
        // Numbers that are left out leave their parts as they were: "@default _Color 1" sets only
        // x.
        words >> amount.x >> amount.y >> amount.z >> amount.w;
        _defaults.push_back({ShaderValue(value), amount});
    } else {
        // A known instruction with an unknown value also ends here, such as "@cull front". The
        // error leaves the constructor, so no half-read shader remains.
        throw Error("shader " + name + ": cannot understand \"" + std::string(line) + "\"");
    }
}

}  // namespace engine

#pragma once

#include <string>
#include <string_view>

namespace engine {

/// The name of a value or keyword of shaders, such as "_TintColor". Store it as a constant, since each use of
/// the plain name costs a look-up.
class ShaderValue {
public:
    ShaderValue() = default;
    ShaderValue(std::string_view name);
    ShaderValue(const char* name) : ShaderValue(std::string_view(name)) {}
    ShaderValue(const std::string& name) : ShaderValue(std::string_view(name)) {}

    int Id() const { return _id; }
    const std::string& Name() const;

    friend bool operator==(ShaderValue, ShaderValue) = default;

private:
    int _id = 0;
};

}  // namespace engine

#pragma once

#include "engine/core/Text.h"

class ConfigDataHelper {
public:
    /// The text of a file in assets/config, absent when there is none.
    static engine::Text ReadFileContent(std::string_view fileName);
};

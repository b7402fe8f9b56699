#pragma once

#include "engine/core/Text.h"

class ConfigDataHelper {
public:
    /// The text of a file in assets/encrypted/configfile, absent when there is none.
    static engine::Text ReadFileContent(std::string_view fileName);
};

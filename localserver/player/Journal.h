#pragma once

#include <map>
#include <string>

#include "engine/core/Text.h"

/// Changes several files of a folder together: all of them or none, also when the server is killed meanwhile.
class Journal {
public:
    /// Keys are paths relative to the folder. A file without a content is deleted.
    using Changes = std::map<std::string, engine::Text>;

    static void Write(const std::string& folder, const Changes& changes);
    /// Finishes what was begun when the server ended. Whoever reads the files calls it before. A journal that
    /// is damaged is set aside: each file is whole, with the change or without.
    static void Finish(const std::string& folder);
};

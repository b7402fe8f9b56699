#pragma once

#include <string>

#include "engine/data/Json.h"

/// A file of the server with a copy beside it, which takes its place when it is damaged.
class CopiedFile {
public:
    /// The object in the file. It is an error when the copy is damaged, too, or missing.
    static engine::Json Read(const std::string& path);
    static void Write(const std::string& path, std::string_view content);
    static void Delete(const std::string& path);
};

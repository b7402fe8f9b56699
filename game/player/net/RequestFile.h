#pragma once

#include <string>
#include <vector>

#include "engine/core/Shared.h"
#include "engine/core/Text.h"

/// Stores a player's requests on the disk until the game server has answered them, so that none is lost,
/// however the game ends. The file is a JSON list of texts. Another file beside it holds some space, which is
/// given up when the disk is full.
class RequestFile : public engine::Shared {
public:
    using Requests = std::vector<std::string>;

    /// Opens the file of this name, which may have requests of earlier runs.
    explicit RequestFile(const engine::Text& name);

    /// The requests, in the order in which they were made.
    const Requests& All() const { return _requests; }
    /// Adds a request. When the file can't be written, it is an error, and the next change tries again.
    void Add(const std::string& request);
    /// Removes requests. Those that are not in the file are ignored.
    void Remove(const Requests& answered);

private:
    void ReadFrom(const std::string& path);
    void Save() const;
    void Write() const;

    std::string _path;
    Requests _requests;
};

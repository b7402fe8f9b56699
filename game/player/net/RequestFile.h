#pragma once

#include <string>
#include <vector>

#include "engine/core/Shared.h"
#include "engine/core/Text.h"

/// What a player asked of the game server and was not answered yet. It is kept on the disk, as a JSON list of
/// texts, so that it outlives the game, however that ends.
class RequestFile : public engine::Shared {
public:
    using Requests = std::vector<std::string>;

    /// With what earlier runs left.
    explicit RequestFile(const engine::Text& userId);

    /// In the order in which they were made.
    const Requests& All() const { return _requests; }
    /// An error when the disk does not take it. The next change of the file tries again.
    void Add(const std::string& request);
    /// Those that were never added don't matter.
    void Remove(const Requests& answered);

private:
    void ReadFrom(const std::string& path);
    void Save() const;

    std::string _path;
    Requests _requests;
};

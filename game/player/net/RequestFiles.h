#pragma once

#include <string>
#include <vector>

#include "engine/core/Text.h"

/// Keeps what a player asked of the game server until it is answered, whatever happens to the game: a file of
/// requests that wait and one of those that are under way, each a JSON list of texts.
class RequestFiles {
public:
    using Requests = std::vector<std::string>;

    explicit RequestFiles(const engine::Text& userId);

    void Add(const std::string& request);
    /// Those that were never added are not kept.
    void MarkSent(const Requests& batch);
    void MarkAnswered(const Requests& batch);
    /// All wait again, in the order in which they were made.
    Requests Restore();

private:
    std::string _waiting;
    std::string _sent;
};

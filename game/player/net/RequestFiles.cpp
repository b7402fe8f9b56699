/*
 * Moves requests between two files on the disk: from waiting to sent, and from there to gone. The
 * object holds just the two paths, so each call reads the lists it needs, changes them in memory
 * and writes them back. Restore turns sent requests into waiting ones again.
 */
#include "game/player/net/RequestFiles.h"

#include <algorithm>

#include "engine/data/Json.h"
#include "engine/system/Files.h"

using namespace engine;

namespace {

using Requests = RequestFiles::Requests;

// A file that can't be read or parsed is no error here: a null Json takes its place.
Requests Read(const std::string& path) {
    const Json content = Json::Parse(Files::Read(path).value_or("")).value_or(Json());
    Requests requests;
    for (size_t i = 0; i < content.Size(); ++i) requests.push_back(content[i].ToText());
    return requests;
}

void Write(const std::string& path, const Requests& requests) {
    if (requests.empty()) return Files::Delete(path);
    Files::Write(path, Json(Json::List(requests.begin(), requests.end())).Write());
}

/// One for one: two can be the same.
bool Take(Requests& requests, const std::string& wanted) {
    const auto found = std::find(requests.begin(), requests.end(), wanted);
    if (found == requests.end()) return false;
    requests.erase(found);
    return true;
}

}  // namespace

RequestFiles::RequestFiles(const Text& userId)
    : _waiting(Files::PersistentFolder() + "/" + userId.Str()),
      _sent(Files::PersistentFolder() + "/~" + userId.Str()) {}

void RequestFiles::Add(const std::string& request) {
    Requests waiting = Read(_waiting);
    waiting.push_back(request);
    Write(_waiting, waiting);
}

// With a, b, a waiting, a batch of one a leaves b, a waiting and adds one a to the sent ones.
void RequestFiles::MarkSent(const Requests& batch) {
    Requests waiting = Read(_waiting), sent = Read(_sent);
    const size_t sentBefore = sent.size();
    for (const std::string& request : batch)
        if (Take(waiting, request)) sent.push_back(request);
    if (sent.size() == sentBefore) return;
    // When the game ends in between, some are in both files, and none is lost.
    Write(_sent, sent);
    Write(_waiting, waiting);
}

void RequestFiles::MarkAnswered(const Requests& batch) {
    Requests sent = Read(_sent);
    if (sent.empty()) return;
    for (const std::string& request : batch) Take(sent, request);
    Write(_sent, sent);
}

// With a, b sent and b, c waiting, Take leaves c, and the result is a, b, c.
Requests RequestFiles::Restore() {
    Requests requests = Read(_sent), waiting = Read(_waiting);
    if (requests.empty()) return waiting;
    for (const std::string& request : requests) Take(waiting, request);  // the game ended in between
    requests.insert(requests.end(), waiting.begin(), waiting.end());
    // This comes before the deletion: if the game ends between the two, the next call takes the
    // duplicates out.
    Write(_waiting, requests);
    Files::Delete(_sent);
    return requests;
}

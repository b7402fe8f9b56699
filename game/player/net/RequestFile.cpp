#include "game/player/net/RequestFile.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/data/Json.h"
#include "engine/system/Files.h"

using namespace engine;

namespace {

using Requests = RequestFile::Requests;

bool IsWhole(const Json& request) {
    return Json::Parse(request.ToText()).value_or(Json()).Contains("method");
}

/// The end of the JSON text that begins at `start`: the next quote without a backslash.
size_t EndOfText(std::string_view json, size_t start) {
    size_t end = start + 1;
    while (end < json.size() && json[end] != '"') end += json[end] == '\\' ? 2 : 1;
    return end;
}

/// Finds the undamaged requests in a damaged file.
Requests Salvage(std::string_view damaged) {
    Requests requests;
    size_t start = 0;
    while ((start = damaged.find("\"{", start)) != damaged.npos) {
        const size_t end = EndOfText(damaged, start);
        const Json request = Json::Parse(damaged.substr(start, end + 1 - start)).value_or(Json());
        if (IsWhole(request)) requests.push_back(request.ToText());
        start = IsWhole(request) ? end : start + 1;
    }
    return requests;
}

std::string SpareFile() { return Files::PersistentFolder() + "/requests.spare"; }

/// Holds space for the requests of a day on which the disk is full.
void ReserveSpace() {
    constexpr size_t Size = 64 * 1024;
    if (!Files::Exists(SpareFile())) Contain([] { Files::Write(SpareFile(), std::string(Size, ' ')); });
}

}  // namespace

RequestFile::RequestFile(const Text& name) : _path(Files::PersistentFolder() + "/" + name.Str()) {
    // Earlier versions of the game stored requests that were being sent in a file of their own.
    const std::string underWay = Files::PersistentFolder() + "/~" + name.Str();
    ReadFrom(underWay);
    ReadFrom(_path);
    if (_requests.empty()) ReserveSpace();
    if (!Files::Exists(underWay)) return;
    Contain([&] {
        Save();
        Files::Delete(underWay);
    });
}

void RequestFile::ReadFrom(const std::string& path) {
    if (!Files::Exists(path)) return;
    const std::string content = Files::Read(path).value_or("");
    const Requests saved = Salvage(content);
    _requests.insert(_requests.end(), saved.begin(), saved.end());
    const Json json = Json::Parse(content).value_or(Json());
    if (json.Is<Json::List>() && json.Size() == saved.size()) return;
    Log::Error(
        Format("{0} is damaged: {1} requests can be read, {0}.damaged keeps the rest", path, saved.size()));
    Contain([&] { Files::Write(path + ".damaged", content); });
}

void RequestFile::Add(const std::string& request) {
    _requests.push_back(request);
    Save();
}

void RequestFile::Remove(const Requests& answered) {
    const size_t before = _requests.size();
    for (const std::string& request : answered) {
        // Removes only one, since two requests can be the same.
        const auto found = std::ranges::find(_requests, request);
        if (found != _requests.end()) _requests.erase(found);
    }
    if (_requests.size() != before) Save();
}

void RequestFile::Save() const {
    if (_requests.empty()) {
        Files::Delete(_path);
        return ReserveSpace();
    }
    if (Contain([this] { Write(); })) return;
    Files::Delete(SpareFile());
    Write();
}

void RequestFile::Write() const {
    Files::Write(_path, Json(Json::List(_requests.begin(), _requests.end())).Write());
}

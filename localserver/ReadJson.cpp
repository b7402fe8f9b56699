/*
 * Reads a file and parses it, and throws an Error that begins with the path when either step
 * fails.
 */
#include "localserver/ReadJson.h"

#include "engine/core/Error.h"
#include "engine/system/Files.h"

using namespace engine;

Json ReadJson(const std::string& path) {
    const auto text = Files::Read(path);
    if (!text) throw Error(path + " cannot be read");
    Text fault;
    auto json = Json::Parse(*text, &fault);
    if (!json) throw Error(path + ": " + fault.Str());
    return std::move(*json);
}

/*
 * Runs the parser that fits a file's kind and drops what it reads, since only its error matters. A
 * kind that is not named here passes unchecked.
 */
#include "engine/assets/TextCheck.h"

#include <lua.hpp>

#include "engine/assets/TemplateText.h"
#include "engine/core/Error.h"
#include "engine/data/Json.h"
#include "engine/data/Xml.h"

namespace engine {
namespace {

/// Loads a script without running it.
void CheckScript(const std::string& file, std::string_view text) {
    // lua_close also runs when the error below is thrown.
    const std::unique_ptr<lua_State, void (*)(lua_State*)> state(luaL_newstate(), lua_close);
    // The name "=" leaves the source name empty, so the message starts with ":12:" and can follow
    // the file's name; "t" refuses binary chunks.
    if (luaL_loadbufferx(state.get(), text.data(), text.size(), "=", "t") != LUA_OK)
        throw Error(file + lua_tostring(state.get(), -1));  // ":12: '}' expected"
}

template <class Format>
void CheckTable(const std::string& file, std::string_view text) {
    Text fault;
    if (!Format::Parse(text, &fault)) throw Error(file + ": " + fault.Str());
}

}  // namespace

void CheckText(std::string_view file, std::string_view kind, std::string_view text) {
    const std::string name(file);
    if (kind == "json") CheckTable<Json>(name, text);
    if (kind == "xml") CheckTable<Xml>(name, text);
    if (kind == "lua") CheckScript(name, text);
    if (kind == "asset" || kind == "template" || kind == "scene") ReadTemplateText(name, text);
}

}  // namespace engine

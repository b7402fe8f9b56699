/*
 * Splits a text at its first line break into signature and script, and runs the script in the
 * game's Lua environment only if the signature fits the server's public key.
 */
#include "game/player/LuaDebug.h"

#include "engine/core/Error.h"
#include "engine/system/Encoding.h"
#include "engine/system/Signature.h"
#include "game/boot/LuaEnvManager.h"
#include "game/player/net/ServerConfig.h"

using namespace engine;

void LuaDebug::Run(const Text& signedScript) {
    const std::string_view text = signedScript;
    const size_t end = std::min(text.find('\n'), text.size());
    // Without a line break the whole text is the signature and the script is empty. The limit
    // keeps substr from throwing when nothing follows the signature.
    const auto signature = text.substr(0, end), script = text.substr(std::min(end + 1, text.size()));
    if (!IsSigned(script, FromBase64(signature), FromBase64(ServerConfig::PublicKey())))
        throw Error("the game server has not signed this script");
    LuaEnvManager::Inst()->Env().Run(script);
}

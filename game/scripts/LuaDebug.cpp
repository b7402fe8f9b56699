#include "game/scripts/LuaDebug.h"

#include "engine/core/Error.h"
#include "engine/system/Encoding.h"
#include "engine/system/Signature.h"
#include "game/player/net/ServerConfig.h"
#include "game/scripts/LuaEnvManager.h"

using namespace engine;

void LuaDebug::Run(const Text& signedScript) {
    const std::string_view text = signedScript;
    const size_t end = text.find('\n');
    if (end == text.npos || !IsSigned(text.substr(end + 1), FromBase64(text.substr(0, end)),
                                      FromBase64(ServerConfig::PublicKey())))
        throw Error("the game server has not signed this script");
    LuaEnvManager::Inst()->Env().Run(text.substr(end + 1));
}

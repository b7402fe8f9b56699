/*
 * Confines a failed read to one value by logging it, and accepts a nested record either as JSON or
 * as a text that holds it.
 */
#include "game/common/RecordFields.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "game/common/DataUtil.h"

using namespace engine;

void RecordFields::Try(std::string_view name, const std::function<void()>& read) {
    try {
        read();
    } catch (const std::exception& error) {
        Log::Error(Format("\"{0}\" in a record of the player: {1}", name, error.what()));
    }
}

Json RecordFields::Unpack(const Json& json) {
    return json.Is<std::string>() ? DataUtil::ParseRecord(json.ToText()) : json;
}

/*
 * Builds replies for the game and reads a request's values into typed variables, where a null is
 * an error.
 */
#include "localserver/Call.h"

#include "engine/core/Error.h"
#include "game/common/ValueConversion.h"

using namespace engine;

Json ReplyItem(std::string_view method, Json params) {
    return Json::Object{{"method", method}, {"params", std::move(params)}};
}

void Call::Read(size_t index, const TypeInfo& type, void* value) const {
    // Indices count from 0, the message from 1.
    if (values[index].IsNull()) throw Error("value " + std::to_string(index + 1) + " is missing");
    RequireValue(values[index], type, value);
}

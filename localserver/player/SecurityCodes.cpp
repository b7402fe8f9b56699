#include "localserver/player/SecurityCodes.h"

#include <algorithm>
#include <random>

#include "engine/data/Texts.h"
#include "game/player/net/ErrorCode.h"
#include "localserver/Requests.h"
#include "localserver/player/WrongCodes.h"

using namespace engine;

namespace {

/// Without those that one confuses when reading them aloud: O and 0, I and 1.
constexpr std::string_view Letters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
constexpr size_t Length = 12;

/// Whoever has the code gets the player, so no chance that games can foresee may draw it.
std::string DrawCode() {
    std::random_device random;
    std::string code(Length, ' ');
    for (char& letter : code) letter = Letters[random() % Letters.size()];
    return code;
}

}  // namespace

/// Codes of yesterday are forgotten here; until then, who types one reads why it doesn't work any more.
Text SecurityCodes::Create(const std::string& userId, double now) {
    constexpr double Day = 86400;
    std::erase_if(_codes, [=](const auto& code) { return code.second.end + Day < now; });
    return (_codes[userId] = {DrawCode(), now + Lasts}).text;
}

std::string SecurityCodes::Enter(const Text& typed, const Text& device, double now) {
    if (WrongCodes::AreTooMany(device)) throw Refusal(ErrorCode::TooManyWrongCodes);
    const std::string text = ToUpper(typed);
    const auto code =
        std::ranges::find_if(_codes, [&](const auto& each) { return each.second.text == text; });
    if (code == _codes.end()) {
        WrongCodes::Count(device);
        throw Refusal(ErrorCode::UnknownDeviceCode);
    }
    if (code->second.end < now) throw Refusal(ErrorCode::ExpiredDeviceCode);
    code->second.devices.insert(device);
    return code->first;
}

void SecurityCodes::Use(const std::string& userId, const Text& device, double now) {
    const auto code = _codes.find(userId);
    if (code == _codes.end() || !code->second.devices.contains(device))
        throw Refusal(ErrorCode::UnknownDeviceCode);
    if (code->second.end < now) throw Refusal(ErrorCode::ExpiredDeviceCode);
    _codes.erase(code);
}

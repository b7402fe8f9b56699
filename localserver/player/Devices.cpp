#include "localserver/player/Devices.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "engine/scene/Time.h"
#include "engine/system/Digest.h"
#include "game/common/DeviceSignature.h"

using namespace engine;

namespace {

/// Those to the last batch would be enough if every device could always store that it has an answer, but its
/// disk may be full.
constexpr size_t RememberedAnswers = 100;

/// An answer is stored under the time and the digest of its request. A wrong clock may have told a time that
/// is still to come.
std::string NameOf(const Devices::Answered& request) {
    const double time = std::clamp(request.madeAt, 0.0, static_cast<double>(Time::UtcMilliseconds()));
    return std::to_string(static_cast<int64_t>(time)) + " " + request.digest;
}
std::string DigestIn(const std::string& name) { return name.substr(name.find(' ') + 1); }
int64_t TimeIn(const std::string& name) {
    return ReadNumber<int64_t>(name.substr(0, name.find(' '))).value_or(0);
}

/// What a device tells of itself is stored, so it is an error when that is longer than any game makes it.
void RequireShort(std::string_view told) {
    constexpr size_t Longest = 100;
    if (told.size() > Longest) throw Error(Format("{0} letters are no device's name or secret", told.size()));
}

}  // namespace

Devices::Devices(const Json& file)
    : _ids(file["devices"]),
      _secrets(file["secrets"]),
      _answered(std::make_shared<Json>(file["answered"])),
      _answeredUntil(file["answeredUntil"]) {}

void Devices::WriteTo(Json::Object& file) const {
    file.push_back({"devices", _ids});
    file.push_back({"secrets", _secrets});
    file.push_back({"answered", *_answered});
    file.push_back({"answeredUntil", _answeredUntil});
}

bool Devices::Has(std::string_view device) const {
    return std::ranges::count(_ids.Items(), Json(device)) > 0;
}

void Devices::Add(std::string_view device) {
    RequireShort(device);
    _ids.Append(device);
}

/// The secret comes along, so that nobody who knows the ids is faster than the device.
void Devices::Share(const Devices& other, const Text& device) {
    if (!Has(device)) Add(device);
    if (other._secrets.Contains(device)) LearnSecret(device, other._secrets[device].ToText());
}

void Devices::LearnSecret(const Text& device, const Text& secret) {
    if (_secrets.Contains(device)) return;
    RequireShort(secret);
    _secrets.Set(device, secret);
}

bool Devices::HasSignedBatch(const Text& device, const Text& data, const Text& signature) const {
    return !_secrets.Contains(device) ||
           IsSameSecret(signature, DeviceSignature::OfBatch(_secrets[device].ToText(), data));
}

bool Devices::HasSignedRoomNumber(const Text& number, const Text& signature) const {
    const auto& secrets = _secrets.Members();
    return secrets.empty() || std::ranges::any_of(secrets, [&](const Json::Member& secret) {
               return IsSameSecret(signature, DeviceSignature::OfRoomNumber(secret.value.ToText(), number));
           });
}

std::unordered_map<std::string, Json> Devices::LastAnswers(std::string_view device) const {
    std::unordered_map<std::string, Json> answers;
    for (const Json& batch : (*_answered)[device].Items())
        for (const auto& [request, answer] : batch.Members()) answers.emplace(DigestIn(request), answer);
    return answers;
}

void Devices::Remember(std::string_view device, std::vector<Answered> answers, size_t batchSize) {
    if (answers.empty()) return;
    Json answered = *_answered;
    Json::List parts = answered[device].Items();
    Json::Object last;
    for (Answered& request : answers) last.push_back({NameOf(request), std::move(request.answer)});
    parts.emplace_back(std::move(last));
    size_t count = 0;
    for (const Json& part : parts) count += part.Size();
    const size_t needed = std::max(batchSize, RememberedAnswers);
    for (; count - parts.front().Size() >= needed; parts.erase(parts.begin())) {
        count -= parts.front().Size();
        for (const auto& request : parts.front().Members()) {
            const int64_t time = TimeIn(request.name);
            // A time that is still to come would end his game until then.
            const bool wasClockAhead = time > Time::UtcMilliseconds();
            if (!wasClockAhead && !HasAnswersUntil(device, static_cast<double>(time)))
                _answeredUntil.Set(device, time);
        }
    }
    answered.Set(device, std::move(parts));
    _answered = std::make_shared<Json>(std::move(answered));
}

bool Devices::HasAnswersUntil(std::string_view device, double madeAt) const {
    const auto last = _answeredUntil[device].Number();
    return last && madeAt <= *last;
}

void Devices::Correct(const ClockChange& clock) {
    const Json times = _answeredUntil;
    for (const auto& device : times.Members()) clock.Correct(_answeredUntil, device.name);
}

#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/data/Json.h"
#include "game/common/ClockChange.h"

/// The devices on which a player can play. Each signs what it sends, and keeps sending a request until it has
/// an answer.
class Devices {
public:
    Devices() = default;
    /// Reads them from the player's file.
    explicit Devices(const engine::Json& file);
    void WriteTo(engine::Json::Object& file) const;

    bool Has(std::string_view device) const;
    void Add(std::string_view device);
    /// Adds a device that another player has, too.
    void Share(const Devices& other, const engine::Text& device);

    // A device tells its secret with its first batches, and signs all. One of an older version of the game
    // has told none, and is believed as it was.

    /// Notes the device's secret, unless it has told one before.
    void LearnSecret(const engine::Text& device, const engine::Text& secret);
    bool HasSignedBatch(const engine::Text& device, const engine::Text& data,
                        const engine::Text& signature) const;
    /// Whether any of them has signed the number.
    bool HasSignedRoomNumber(const engine::Text& number, const engine::Text& signature) const;

    // Since a device's next batches show which answers it has, only the last ones have to be stored.

    struct Answered {
        std::string digest;  // of the request
        double madeAt = 0;   // by the device's clock, in milliseconds
        engine::Json answer;
    };
    /// Keys are the digests of the requests.
    std::unordered_map<std::string, engine::Json> LastAnswers(std::string_view device) const;
    /// Adds answers to requests of a batch. As many as that has are kept.
    void Remember(std::string_view device, std::vector<Answered> answers, size_t batchSize);
    /// Whether the device has had its answers to requests of that time, though they are no longer stored.
    bool HasAnswersUntil(std::string_view device, double madeAt) const;

    /// Corrects the times of their requests, which are in milliseconds.
    void Correct(const ClockChange& clock);

    /// Whether both are the same, whatever they were answered.
    friend bool operator==(const Devices& a, const Devices& b) {
        return a._ids == b._ids && a._secrets == b._secrets;
    }

private:
    engine::Json _ids;
    engine::Json _secrets;
    /// A list of answers for each device, in the parts in which they were added. Copies of the player share
    /// it, since it can be long.
    std::shared_ptr<const engine::Json> _answered = std::make_shared<engine::Json>();
    /// The times of each device's last requests whose answers are forgotten.
    engine::Json _answeredUntil;
};

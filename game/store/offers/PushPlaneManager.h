#pragma once

#include "game/common/GrowingPause.h"
#include "game/common/RecordFields.h"
#include "game/config/PlaneCategory.h"
#include "game/player/PlayerRecord.h"

/// The plane that the store offers this player today. The game chooses the next one a day later, and the
/// server notes it.
class PushPlaneManager : public PlayerRecord<PushPlaneManager> {
public:
    static constexpr const char* ProfileKey = "PushPlaneData";
    static constexpr double Sustain = 86400;

    /// {"code": "B06", "time": 1798000000, "buyed": 0, "C": ["C06"], "B": ["B06"], "A": [], "S": []}
    void Fields(RecordFields& record);
    void LoadProfile(const engine::Text& record);

    const engine::Text& PushPlaneCode() const { return _code; }
    /// Whether there is an offer that he has not bought.
    bool HasPushPlane() const;
    double GetPushPlaneLeftTime() const;
    /// Asks the server for the next plane once the last offer is over. Call it where the offer is shown.
    void UpdatePushPlaneStatus();

    struct NextPlane {
        engine::Text code;
        PlaneCategory category;
        bool startsAnew;  // he has been offered all planes of this category
    };
    /// The plane that follows on the last one: of the next category if possible, and one that he has not been
    /// offered. None when he has all planes that the store can offer him, or when it sells the rest for real
    /// money now.
    std::optional<NextPlane> GetPushPlane() const;

    // These are for the server. Times are those of TimeManager::ServerTimeZoomNow.
    bool IsOver(double now) const { return now >= _time + Sustain; }
    bool IsForSale(const engine::Text& planeCode, double now) const {
        return planeCode == _code && !_isBought && !IsOver(now);
    }
    void Promote(const NextPlane& plane, double now);
    void NotePurchase();

private:
    engine::Text _code = "";
    double _time = 0;
    bool _isBought = false;
    /// The planes that he was offered and has not bought.
    std::map<PlaneCategory, std::vector<engine::Text>> _pushed;

    GrowingPause _pause;
};

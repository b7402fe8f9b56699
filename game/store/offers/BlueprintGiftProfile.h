#pragma once

#include "game/common/Cost.h"
#include "game/common/RecordFields.h"

enum class BlueprintGiftStatus { CanBuy, Purchased };

/// Blueprints of a plane that the store offers once.
struct BlueprintGift {
    engine::Text PlaneId = "";
    int BlueprintAmount = 0;
    int Diamonds = 0;

    void Fields(RecordFields& record) { record("plane", PlaneId)("bp", BlueprintAmount)("zs", Diamonds); }
};

/// The blueprints that the store offers this player for a while.
class BlueprintGiftProfile {
public:
    static constexpr const char* ProfileKey = "BlueprintGift";

    /// {"sTime": 1798000000, "dTime": 172800, "p": [1], "bpGift": [{"plane": "C02", "bp": 12, "zs": 30}]}
    void Fields(RecordFields& record) {
        record("dTime", _duration)("p", _purchased)("bpGift", _gifts).Moment("sTime", _start);
    }

    const std::vector<BlueprintGift>& GetGiftData() const { return _gifts; }
    int Count() const { return static_cast<int>(_gifts.size()); }
    BlueprintGiftStatus StatusOf(int gift) const;
    // Seconds since 1970-01-01 UTC on the server's clock.
    double StartTime() const { return _start; }
    double EndTime() const { return _start + _duration; }
    bool IsOpen(double now) const { return Count() > 0 && now < EndTime(); }
    /// The seconds until the offers end; 0 when there are none.
    double TimeLeft() const;

    // These are for the server.
    void Offer(std::vector<BlueprintGift> gifts, double now, double duration);
    void Purchase(int gift) { _purchased.push_back(gift); }

private:
    double _start = 0;
    double _duration = 0;
    std::vector<int> _purchased;
    std::vector<BlueprintGift> _gifts;
};

#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/PointerEvent.h"

namespace UIMark {

/// The occasions on which a hint mark looks again whether there is something to hint at. They can be
/// combined.
enum class RefreshType {
    Enable = 1,
    Disable = 2,
    Click = 4,
    IdValueChange = 8,
    UserProfileUpdate = 16,
    LevelUp = 32,
    Update = UserProfileUpdate | LevelUp,  // also in every frame
    UpdatePerSec = 64
};

/// A small badge on a button behind which something waits for the player. The component is on the button
/// itself. Subclasses decide when the badge shows and how it looks.
class Mark : public engine::Component, public engine::IPointerClick {
public:
    // The names of the badges' pictures.
    static constexpr const char* RED = "Icon_Remind_Red";
    static constexpr const char* GREEN = "Icon_Remind_Green";
    static constexpr const char* Upgrade = "Bottom_Icon_Armory2";
    static constexpr const char* CreateEquipment = "Icon_create";

    RefreshType refreshType = RefreshType::UserProfileUpdate;

    /// The thing that the mark watches, such as a plane's code.
    const engine::Text& Id() const { return _id; }
    void SetId(const engine::Text& id);

    /// Whether the badge was created. For scripts.
    bool IsCreate() const { return _isCreate; }
    /// Refreshes the mark if this is one of its occasions.
    void Handle(RefreshType type);

    /// Runs when the offers of activities have changed. Only marks that count those care.
    virtual void OnActivitiesChanged() {}

    void OnEnabled() override;
    void OnDisabled() override;
    void Update() override;
    void OnPointerClick(const engine::PointerEvent& event) override { Handle(RefreshType::Click); }

protected:
    static RefreshType With(RefreshType types, RefreshType more) {
        return static_cast<RefreshType>(static_cast<int>(types) | static_cast<int>(more));
    }

    /// Creates the badge, before the first refresh.
    virtual void Create() = 0;
    virtual void Refresh(RefreshType type) = 0;

private:
    engine::Text _id = "";
    bool _isCreate = false;
    double _lastUpdateTime = 0;
};

}  // namespace UIMark

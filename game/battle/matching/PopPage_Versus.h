#pragma once

#include "engine/scene/Routine.h"
#include "engine/tween/TweenAnimation.h"
#include "game/battle/matching/UGUIVersusItem.h"
#include "game/config/GameMode.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Who fights against whom: players take their places as they come, until all are there and the battle
/// begins. It is shown as soon as one is searched for.
class PopPage_Versus : public AbstractPage {
public:
    struct Params {
        /// That of the room when it is left out, for those who fight once more.
        ::GameMode GameMode = ::GameMode::Null;
    };

    engine::Ref<engine::TweenAnimation> VSText;  // plays with each number of the count-down

    UIBinding::Property<engine::Text> Title;
    /// His own side, with himself in the first place, and the other one.
    UIBinding::Collection<UGUIVersusItem> Friend;
    UIBinding::Collection<UGUIVersusItem> Enemy;
    UIBinding::Property<engine::Text> VersusIcon;
    UIBinding::Property<engine::Text> MatchBeginText;
    UIBinding::BoolProperty Is4V4;
    UIBinding::Vector3Property PlaneSize;  // where there are few, they have more room
    UIBinding::BoolProperty Cancelable;

    void ClickBack();

    void Update() override;
    /// The battle's scenes take its place.
    void OnDestroyed() override;

protected:
    void OnBringIn() override;
    void OnDismiss() override;

private:
    void PreparePlaces(int playersPerSide);
    void RefreshPage();
    void PlayerLeaveGameBeforStart(int actorNr);
    void OnOnDisconnectedFromPhotonEvent();
    void HearConnection(bool hears);
    engine::Routine CountDown();

    bool _gameStarted = false;
};

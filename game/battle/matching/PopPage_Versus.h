#pragma once

#include "engine/scene/Routine.h"
#include "engine/tween/TweenAnimation.h"
#include "game/battle/matching/UGUIVersusItem.h"
#include "game/config/GameMode.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows who fights against whom. Players take their places as they come, until all are there and the battle
/// begins. The page opens as soon as the search begins.
class PopPage_Versus : public AbstractPage {
public:
    struct Params {
        /// Left out by players who fight once more: they keep the room's.
        ::GameMode GameMode = ::GameMode::Null;
    };

    engine::Ref<engine::TweenAnimation> VSText;  // plays with each number of the count-down

    UIBinding::Property<engine::Text> Title;
    /// The player's own side, with himself in the first place, and the other side.
    UIBinding::Collection<UGUIVersusItem> Friend;
    UIBinding::Collection<UGUIVersusItem> Enemy;
    UIBinding::Property<engine::Text> VersusIcon;
    UIBinding::Property<engine::Text> MatchBeginText;
    UIBinding::BoolProperty Is4V4;
    UIBinding::Vector3Property PlaneSize;  // larger in battles of few players
    UIBinding::BoolProperty Cancelable;

    void ClickBack();

    void Update() override;
    /// The page goes when the battle's scenes are opened.
    void OnDestroyed() override;

protected:
    void OnBringIn() override;
    void OnDismiss() override;

private:
    void PreparePlaces(int playersPerSide);
    void RefreshPage();
    void AskForOthers();
    void AwaitOthers();
    void PlayerLeaveGameBeforStart(int actorNr);
    void OnOnDisconnectedFromPhotonEvent();
    void TellLoss();
    bool IsSearching() const;
    void HearConnection(bool hears);
    engine::Routine CountDown();

    bool _gameStarted = false;
};

#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/Rectangle.h"
#include "game/battle/net/PlayerAgent.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// A player in the table of scores. The entry stays empty without one.
class ScorePlayer : public engine::Shared {
public:
    UIBinding::BoolProperty IsThere;
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Avatar;
    UIBinding::Property<engine::Text> TeamName;
    UIBinding::Property<engine::Text> TeamAvatar;
    UIBinding::Property<engine::Text> PlayerTag;
    UIBinding::BoolProperty PlayerTagVisible;
    UIBinding::IntProperty Level;
    UIBinding::IntProperty Score;
    UIBinding::IntProperty Death;

    void Init(PlayerAgent* player);
    void Refresh();
    /// Shows or hides the player's tag.
    void OnTapName() { PlayerTagVisible = !PlayerTagVisible; }

private:
    engine::Ref<PlayerAgent> _player;
};

/// A row of the table: somebody of the player's side, and somebody of the other.
class ScoreItem : public UIBinding::ItemContext {
public:
    engine::Ref<ScorePlayer> Left = engine::Make<ScorePlayer>();
    engine::Ref<ScorePlayer> Right = engine::Make<ScorePlayer>();
    UIBinding::Property<engine::Text> ScoreSprite;
};

/// Shows who has done what so far in a battle of two sides.
class PopPage_ScorePage : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Score;
    // For battles in rounds.
    UIBinding::Property<engine::Text> Stage;
    UIBinding::Property<engine::Text> TotalScore;
    UIBinding::Collection<ScoreItem> Scores;

    engine::Ref<engine::Rectangle> window;  // grows with the number of rows
    float rowHeight = 0;

    void OnTapClose();

protected:
    void OnCreate() override;
    void OnBringIn() override { StartRoutine(Follow()); }

private:
    void ShowPlayers();
    engine::Routine Follow();
    void Refresh();
};

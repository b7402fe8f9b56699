#pragma once

#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// An emblem that differs from the present one in its shield or in its sign. A tap takes it.
class TeamEmblemItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> TeamAvatar;
    UIBinding::BoolProperty Chosen;

    void Show(const engine::Text& emblem, const engine::Text& chosen) {
        TeamAvatar = emblem;
        Chosen = emblem == chosen;
    }
};

/// Puts a team's emblem together from a shield and a sign.
class Team_EditAvatar : public AbstractPage {
public:
    struct Params {
        engine::Text TeamAvatar;
    };

    engine::Ref<engine::SceneObject> emblem;  // the large picture, which bounces with each change

    UIBinding::Property<engine::Text> TeamAvatar;
    UIBinding::Property<engine::Text> BackLabel;
    UIBinding::Property<engine::Text> ForeLabel;
    UIBinding::Collection<TeamEmblemItem> Shields;
    UIBinding::Collection<TeamEmblemItem> Signs;

    void Refresh();
    // These go some steps through the shields and the signs.
    void OnTapBack(int step);
    void OnTapFore(int step);
    void OnTapConfirm();

protected:
    void OnCreate() override;
    void OnBringIn() override;

private:
    void OnShieldChosen(UIBinding::ItemContext* item);
    void OnSignChosen(UIBinding::ItemContext* item);
    void Change(int shield, int sign);

    int backIndex = 1;
    int foreIndex = 1;
    engine::Ref<engine::Tween> _bounce;
};

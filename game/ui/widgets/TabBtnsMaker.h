#pragma once

#include "engine/maths/Vector2.h"
#include "engine/scene/SceneObject.h"

/// The tabs of the settings page. For scripts; the game has PopTabsPage.
class TabBtnsMaker : public engine::Component {
public:
    /// The template of a tab.
    engine::Ref<engine::SceneObject> Template;
    std::vector<engine::Text> Btns{"Setting", "News", "More"};
    engine::Vector2 ActiveSize{340, 90};
    engine::Vector2 DeactiveSize{340, 72};
};

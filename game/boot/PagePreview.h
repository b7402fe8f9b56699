#pragma once

#include <map>

#include "engine/scene/SceneObject.h"

/// For whoever writes a page: opens it in the hangar, and makes it anew whenever a template is saved.
class PagePreview : public engine::Component {
public:
    static void Open(const engine::Text& page, const std::string& assetsFolder);

    void Start() override { StartRoutine(Show()); }

private:
    engine::Routine Show();
    /// Whether it takes the place of the hangar's page.
    bool IsBasePage() const;
    bool TakeChanges();
    void Rewrite(const std::string& path);

    engine::Text _page;
    std::string _folder;                         // where the templates are written
    std::map<std::string, std::string> _stamps;  // of each template there, by its path
};

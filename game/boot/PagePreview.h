#pragma once

#include <map>

#include "engine/scene/SceneObject.h"

/// A tool for work on pages: it opens one in the hangar, and creates it anew whenever a template is saved.
class PagePreview : public engine::Component {
public:
    static void Open(const engine::Text& page, const std::string& assetsFolder);

    void Start() override { StartRoutine(Show()); }

private:
    engine::Routine Show();
    /// Whether the page replaces the hangar's own page.
    bool IsBasePage() const;
    bool TakeChanges();
    void Rewrite(const std::string& path);

    engine::Text _page;
    std::string _folder;                         // the folder with the templates' sources
    std::map<std::string, std::string> _stamps;  // when each template was saved last, by its path
};

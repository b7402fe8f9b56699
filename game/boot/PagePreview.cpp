/*
 * Shows one page and polls the template files in a folder for changes. When a stamp differs, the
 * template in the loaded bundle is rewritten in place, the page is destroyed, and the loop shows
 * it again.
 */
#include "game/boot/PagePreview.h"

#include <filesystem>

#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/system/Files.h"
#include "game/boot/Level2.h"
#include "game/common/DontDestroy.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void PagePreview::Open(const Text& page, const std::string& assetsFolder) {
    SceneObject* object = SceneObject::Create("PagePreview");
    object->Add<DontDestroy>();
    auto* preview = object->Add<PagePreview>();
    // Show reads both fields, so they must be set before Start launches it.
    preview->_page = page;
    preview->_folder = assetsFolder;
}

Routine PagePreview::Show() {
    TakeChanges();  // the first call finds all templates new, which is no change
    co_await Until(&Level2::IsOpen);
    while (true) {
        IsBasePage() ? PageMgr::ShowBasePage(_page) : PageMgr::ShowPopPage(_page);
        while (!TakeChanges()) co_await RealSeconds(0.3f);
        // The old page has to go at once, so that the next round builds a new one from the
        // rewritten template.
        if (auto* old = PageMgr::GetPage(_page, nullptr, false)) old->Object()->DestroyNow();
    }
}

bool PagePreview::IsBasePage() const { return _page == "MainPage" || _page == "MapUIPage"; }

bool PagePreview::TakeChanges() {
    bool hasChanged = false;
    for (const std::string& path : Files::ListAll(_folder)) {
        if (!path.ends_with(".template")) continue;
        std::string stamp = Files::Stamp(_folder + "/" + path);
        // try_emplace keeps a stamp that is already known; a new path is only recorded and counts
        // as no change.
        const auto [known, isNew] = _stamps.try_emplace(path, stamp);
        if (isNew || known->second == stamp) continue;
        // Stored before the rewrite, so a template with a mistake is tried once per save and not
        // on every poll.
        known->second = std::move(stamp);
        hasChanged |= Contain([&] { Rewrite(path); }, this);
    }
    return hasChanged;
}

/// Reads a template again. A mistake in it is logged, and the page stays as it was.
void PagePreview::Rewrite(const std::string& path) {
    // The relative path names both parts: "ui/hud/HUDPage.template" means the template "HUDPage"
    // in the bundle "ui/hud".
    const std::filesystem::path file = path;
    Bundle* bundle = Bundle::Find(file.parent_path().string());
    const auto known = bundle ? bundle->Get<Template>(file.stem().string()) : nullptr;
    const auto text = Files::Read(_folder + "/" + path);
    if (known && text) known->Rewrite(*bundle, *text);
}

#pragma once

#include <unordered_map>

#include "engine/core/PerRun.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows pages by the name of their template. A page is created when it is first shown, and is kept until its
/// scene ends. Functions return none when there is no such page.
class PageMgr {
public:
    /// The parent of pages; each scene sets its own.
    static engine::SceneObject* UIParent() { return *_uiParent; }
    static void SetUIParent(engine::SceneObject* parent) { *_uiParent = parent; }
    /// The world map, which lies behind the pages of the hangar. MapUIPage switches it on while it is shown.
    static engine::SceneObject* MapCanvas() { return *_mapCanvas; }
    static void SetMapCanvas(engine::SceneObject* canvas) { *_mapCanvas = canvas; }

    /// Shows a full-screen page below all others, and closes the previous one.
    static AbstractPage* ShowBasePage(std::string_view pageName, const PageParam& param = {});
    // These open pages above all others.
    static AbstractPage* ShowPopPage(std::string_view pageName, const PageParam& param = {});
    /// For scripts.
    static AbstractPage* ShowBlockPage(std::string_view pageName, const PageParam& param = {});
    static AbstractPage* ShowMaskPage(std::string_view pageName, const PageParam& param = {});

    // Opens a page by its class. The values are the page's `Params` in their order; a missing value, or one
    // of another type, does not compile.
    //
    //     PageMgr::ShowPopPage<PopPage_LongInfo>("Season rules", rules);
    template <class Page, class... Values>
    static Page* ShowBasePage(const Values&... values) {
        return dynamic_cast<Page*>(ShowBasePage(NameOf<Page>(), ParamOf<Page>(values...)));
    }
    template <class Page, class... Values>
    static Page* ShowPopPage(const Values&... values) {
        return dynamic_cast<Page*>(ShowPopPage(NameOf<Page>(), ParamOf<Page>(values...)));
    }
    /// The values for a page inside another one:
    /// `ShowTabPage("Team_Info", PageMgr::ParamOf<Team_Info>(teamId))`.
    template <class Page, class... Values>
    static PageParam ParamOf(const Values&... values) {
        if constexpr (requires { typename Page::Params; }) {
            static_assert(sizeof...(Values) > 0, "this page has to be told something");
            return PageParam::From(typename Page::Params{values...});
        } else {
            static_assert(sizeof...(Values) == 0, "this page has no Params");
            return {};
        }
    }

    // These open a page, a page inside it, and perhaps one inside that, all with the same values. They return
    // the innermost one.
    static AbstractPage* ShowBaseTabPage(std::string_view parentPageName, std::string_view tabPageName,
                                         const PageParam& param = {});
    static AbstractPage* ShowBaseTabPage(std::string_view parentPageName, std::string_view tabPageName1,
                                         std::string_view tabPageName2, const PageParam& param = {});
    static AbstractPage* ShowPopTabPage(std::string_view parentPageName, std::string_view tabPageName,
                                        const PageParam& param = {});
    static AbstractPage* ShowPopTabPage(std::string_view parentPageName, std::string_view tabPageName1,
                                        std::string_view tabPageName2, const PageParam& param = {});

    static AbstractPage* Hide(std::string_view pageName);
    static void HideAllPopPage();

    // For scripts. These give new values to a page that is open. A page that is closed does not change.
    static void RefreshPopPage(std::string_view pageName, const PageParam& param);
    static void RefreshPopTabPage(std::string_view parentPageName, std::string_view pageName,
                                  const PageParam& param);

    /// Creates a page that will be needed soon.
    static void PreLoadPage(std::string_view pageName);
    /// Whether there is a page of this name.
    static bool Exists(std::string_view pageName);
    static bool IsPageActice(std::string_view pageName);
    static bool IsAnyPageActive(std::initializer_list<std::string_view> pageNames);

    /// The page of this name, which is created if necessary. When a parent is given, the page is moved below
    /// it.
    static AbstractPage* GetPage(std::string_view pageName, engine::SceneObject* parentTransform = nullptr,
                                 bool createIfNot = true);
    /// Pages register themselves when they are created, also those that are part of a scene.
    static void Register(AbstractPage* page);
    static void Forget(AbstractPage* page);
    /// Destroys all pages, so that the next ones are copied from new templates.
    static void Unload();

private:
    template <class Page>
    static std::string_view NameOf() {
        return engine::ClassInfo::Of(typeid(Page))->SimpleName();
    }
    static AbstractPage* Find(std::string_view pageName) { return GetPage(pageName, nullptr, false); }
    static AbstractPage* Show(std::string_view pageName, PageType pageType, const PageParam& param);
    static AbstractPage* ShowBelow(std::string_view pageName, const PageParam& param);
    static AbstractPage* ShowOnTop(std::string_view pageName, PageType pageType, const PageParam& param);

    /// The current full-screen page, and the parent below which it was shown.
    struct ScenePage {
        engine::Text pageName;
        engine::Ref<engine::SceneObject> parent;
    };

    inline static engine::PerRun<engine::Ref<engine::SceneObject>> _uiParent;
    inline static engine::PerRun<engine::Ref<engine::SceneObject>> _mapCanvas;
    inline static engine::PerRun<ScenePage> _currentBasePage;
    inline static engine::PerRun<
        std::unordered_map<std::string, engine::Ref<AbstractPage>, engine::TextHash, std::equal_to<>>>
        _pages;
};

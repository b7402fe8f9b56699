#pragma once

#include <unordered_map>

#include "engine/core/PerRun.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows pages by the name of their template. A page is made when it is first shown and stays for the next
/// time as long as its scene. What needs a page that does not exist answers none.
class PageMgr {
public:
    /// Pages are placed below it; each scene sets its own.
    static engine::SceneObject* UIParent() { return *_uiParent; }
    static void SetUIParent(engine::SceneObject* parent) { *_uiParent = parent; }
    /// The world map, behind the pages of the hangar. MapUIPage switches it on while it is shown.
    static engine::SceneObject* MapCanvas() { return *_mapCanvas; }
    static void SetMapCanvas(engine::SceneObject* canvas) { *_mapCanvas = canvas; }

    /// The full-screen page, below all others. The one before it goes.
    static AbstractPage* ShowBasePage(std::string_view pageName, const PageParam& param = {});
    // These lie above all other pages.
    static AbstractPage* ShowPopPage(std::string_view pageName, const PageParam& param = {});
    static AbstractPage* ShowBlockPage(std::string_view pageName, const PageParam& param = {});
    static AbstractPage* ShowMaskPage(std::string_view pageName, const PageParam& param = {});

    // The same by class. The values are the page's `Params` in their order: one that is missing or of another
    // type does not compile.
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
    /// For pages inside others: `ShowTabPage("Team_Info", PageMgr::ParamOf<Team_Info>(teamId))`.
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

    // A page, the page inside it, and one inside that; all are told the same. They answer the innermost.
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

    // Tell a page that is shown something new; others stay as they are.
    static void RefreshPopPage(std::string_view pageName, const PageParam& param);
    static void RefreshPopTabPage(std::string_view parentPageName, std::string_view pageName,
                                  const PageParam& param);

    /// Makes a page that will be needed soon.
    static void PreLoadPage(std::string_view pageName);
    /// Whether there is such a page. Features that are still to come have none.
    static bool Exists(std::string_view pageName);
    static bool IsPageActice(std::string_view pageName);
    static bool IsAnyPageActive(std::initializer_list<std::string_view> pageNames);

    /// The page of this name, moved below the parent when one is given, and made when there is none yet.
    static AbstractPage* GetPage(std::string_view pageName, engine::SceneObject* parentTransform = nullptr,
                                 bool createIfNot = true);
    /// Pages come to be known when they are created, those written in a scene too.
    static void Register(AbstractPage* page);
    static void Forget(AbstractPage* page);
    /// Destroys all pages: the next ones are made from new templates.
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

    /// The current full-screen page, and below which parent it was shown.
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

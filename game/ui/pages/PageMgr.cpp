/*
 * Finds pages by name in one registry, creates missing ones from their templates, and orders them
 * below the UI parent. The public show functions go through ShowBelow for full-screen pages or
 * ShowOnTop for the others; both use Show, which gets the page from GetPage and passes it the
 * values. Inner pages are opened next, and CheckTold comes last, because it needs the innermost
 * page to know which names are accepted. The registry is filled by the pages themselves through
 * Register, not by GetPage.
 */
#include "game/ui/pages/PageMgr.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/scene/Instantiate.h"

using namespace engine;

namespace {

/// Whether the page, or one that it lies in, has a parameter with this name: pages that open together get the
/// same values.
bool IsKnown(std::string_view key, const AbstractPage* page) {
    // Walks outwards from the page and, for each one, up through its base classes, so a name
    // declared in the Params of a base class counts too.
    for (; page; page = page->ParentPage())
        for (const ClassInfo* type = ClassInfo::Of(*page); type; type = type->Base()) {
            const ClassInfo* params = ClassInfo::Find(std::string(type->name) + "::Params");
            if (params && params->FindField(key)) return true;
        }
    return false;
}

// An empty name is passed over in silence.
void LogNoPage(std::string_view pageName) {
    if (!pageName.empty()) Log::Warning(Format("there is no page \"{0}\"", pageName));
}

// Stricter than IsPageActice: a page that is on its way out no longer counts, so it gets no new
// values.
bool IsThere(const AbstractPage* page) { return page && page->Shown() && !page->IsLeaving(); }

/// Logs values that neither this page nor those around it know. Returns the page.
AbstractPage* CheckTold(const PageParam& param, AbstractPage* page) {
    // Without a page there is nothing to check against, so the values go unreported when an inner
    // page could not be opened.
    if (!page) return nullptr;
    for (const auto& [key, value] : param.Values())
        if (!IsKnown(key, page)) Log::Warning("the page has no parameter \"" + key + "\"", page);
    return page;
}

// Passes on a missing parent as none, so calls can be nested without checks in between.
AbstractPage* ShowInside(AbstractPage* parent, std::string_view tabPageName, const PageParam& param) {
    return parent ? parent->ShowTabPage(tabPageName, param) : nullptr;
}

}  // namespace

// The first page of a name keeps it while it exists. A second object with the same name is not
// entered, and GetPage goes on returning the first.
void PageMgr::Register(AbstractPage* page) {
    Ref<AbstractPage>& known = (*_pages)[page->Object()->Name()];
    if (!known) known = page;
}

// Compares the page and not its name, so when a second page of the same name goes, the entry of
// the first one stays.
void PageMgr::Forget(AbstractPage* page) {
    std::erase_if(*_pages, [&](const auto& known) { return known.second == page; });
}

AbstractPage* PageMgr::GetPage(std::string_view pageName, SceneObject* parentTransform, bool createIfNot) {
    if (const auto known = _pages->find(pageName); known != _pages->end() && known->second) {
        AbstractPage* page = known->second;
        // This also moves a page that is already open, for example one that was registered below
        // another parent.
        if (parentTransform) page->Object()->SetParent(parentTransform, false);
        return page;
    }
    if (!createIfNot) return nullptr;
    const auto found = Assets::Find<Template>(pageName);
    auto* page = found ? Instantiate(found->root, parentTransform)->Get<AbstractPage>() : nullptr;
    if (!page) LogNoPage(pageName);
    return page;
}

AbstractPage* PageMgr::Show(std::string_view pageName, PageType pageType, const PageParam& param) {
    const Ref<AbstractPage> page = GetPage(pageName, UIParent());
    if (page) page->Show(pageName, pageType, param);
    return page;  // none when the page was destroyed meanwhile
}

AbstractPage* PageMgr::ShowBelow(std::string_view pageName, const PageParam& param) {
    // The old page is closed only if it was shown below the present parent; a record from another
    // scene's parent is ignored. Showing the same name again does not close it but gives it the
    // new values.
    ScenePage& current = *_currentBasePage;
    if (current.parent == UIParent() && current.pageName != pageName)
        if (AbstractPage* before = Find(current.pageName)) before->HideOnceShown();
    AbstractPage* page = Show(pageName, PageType::BasePage, param);
    current = {pageName, UIParent()};
    // A page that is shown again may stand anywhere among its siblings, so its place is set each
    // time.
    if (page) page->Object()->SetFirst();
    return page;
}

// A page that is already open comes to the front again.
AbstractPage* PageMgr::ShowOnTop(std::string_view pageName, PageType pageType, const PageParam& param) {
    AbstractPage* page = Show(pageName, pageType, param);
    if (page) page->Object()->SetLast();
    return page;
}

// An unknown name only leads to a warning; by then the page has been shown with the values.
AbstractPage* PageMgr::ShowBasePage(std::string_view pageName, const PageParam& param) {
    return CheckTold(param, ShowBelow(pageName, param));
}
AbstractPage* PageMgr::ShowPopPage(std::string_view pageName, const PageParam& param) {
    return CheckTold(param, ShowOnTop(pageName, PageType::PopPage, param));
}
AbstractPage* PageMgr::ShowBlockPage(std::string_view pageName, const PageParam& param) {
    return CheckTold(param, ShowOnTop(pageName, PageType::BlockPage, param));
}
AbstractPage* PageMgr::ShowMaskPage(std::string_view pageName, const PageParam& param) {
    return CheckTold(param, ShowOnTop(pageName, PageType::MaskPage, param));
}

AbstractPage* PageMgr::ShowBaseTabPage(std::string_view parentPageName, std::string_view tabPageName,
                                       const PageParam& param) {
    // If the inner page is missing the result is none, although the outer page stays open.
    return CheckTold(param, ShowInside(ShowBelow(parentPageName, param), tabPageName, param));
}
AbstractPage* PageMgr::ShowBaseTabPage(std::string_view parentPageName, std::string_view tabPageName1,
                                       std::string_view tabPageName2, const PageParam& param) {
    AbstractPage* tab = ShowInside(ShowBelow(parentPageName, param), tabPageName1, param);
    return CheckTold(param, ShowInside(tab, tabPageName2, param));
}
AbstractPage* PageMgr::ShowPopTabPage(std::string_view parentPageName, std::string_view tabPageName,
                                      const PageParam& param) {
    return CheckTold(param,
                     ShowInside(ShowOnTop(parentPageName, PageType::PopPage, param), tabPageName, param));
}
AbstractPage* PageMgr::ShowPopTabPage(std::string_view parentPageName, std::string_view tabPageName1,
                                      std::string_view tabPageName2, const PageParam& param) {
    // When the first inner page is missing, the second is not tried.
    AbstractPage* tab = ShowInside(ShowOnTop(parentPageName, PageType::PopPage, param), tabPageName1, param);
    return CheckTold(param, ShowInside(tab, tabPageName2, param));
}

/// Whoever names a page wants it to go, even if it still opens.
AbstractPage* PageMgr::Hide(std::string_view pageName) {
    AbstractPage* page = Find(pageName);
    // A page that has a template but was not created yet is no error: there is just nothing to
    // hide.
    if (page)
        page->HideOnceShown();
    else if (!Assets::Find<Template>(pageName))
        LogNoPage(pageName);
    return page;
}

/// News that are just opening stay, since nobody has read them.
void PageMgr::HideAllPopPage() {
    // The copy keeps the loop valid when the registry grows or shrinks meanwhile. Its references
    // may become none, hence the test below.
    const auto pages = *_pages;  // pages that close may open others
    for (const auto& [name, page] : pages)
        if (page && page->Type() == PageType::PopPage && page->IsRunning()) page->Hide();
}

void PageMgr::RefreshPopPage(std::string_view pageName, const PageParam& param) {
    AbstractPage* page = Find(pageName);
    // Goes to the page directly and not through ShowOnTop, so its place among the others does not
    // change.
    if (IsThere(page)) page->Show(pageName, PageType::PopPage, param);
}

void PageMgr::RefreshPopTabPage(std::string_view parentPageName, std::string_view pageName,
                                const PageParam& param) {
    AbstractPage* parent = Find(parentPageName);
    const AbstractPage* tab = IsThere(parent) ? parent->CurrentShownTabPage() : nullptr;
    // If another inner page is shown, not even the outer page gets the values.
    if (!tab || tab->PageName() != pageName) return;
    parent->Show(parentPageName, PageType::PopPage, param);
    parent->ShowTabPage(pageName, param);
}

/// A page that does not exist is no error here, but only when it is shown.
void PageMgr::PreLoadPage(std::string_view pageName) {
    if (Find(pageName) || !Assets::Find<Template>(pageName)) return;
    // Switched off so that it is not seen yet. Showing it later finds it in the registry and makes
    // no second copy.
    if (AbstractPage* page = GetPage(pageName, UIParent())) page->Object()->SetActive(false);
}

// The registry is asked too, since a page that is part of a scene may have no template.
bool PageMgr::Exists(std::string_view pageName) { return Find(pageName) || Assets::Find<Template>(pageName); }

bool PageMgr::IsPageActice(std::string_view pageName) {
    const AbstractPage* page = Find(pageName);
    return page && page->Object()->IsActive();
}

bool PageMgr::IsAnyPageActive(std::initializer_list<std::string_view> pageNames) {
    return std::ranges::any_of(pageNames, IsPageActice);
}

void PageMgr::Unload() {
    // The registry is emptied before anything is destroyed, so pages that call Forget while they
    // go cannot disturb the loop.
    const auto pages = std::exchange(*_pages, {});
    for (const auto& [name, page] : pages)
        if (page) page->Object()->DestroyNow();
}

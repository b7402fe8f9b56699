#include "game/ui/pages/PageMgr.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/scene/Instantiate.h"

using namespace engine;

namespace {

AbstractPage* ShowInside(AbstractPage* parent, std::string_view tabPageName, const PageParam& param) {
    return parent ? parent->ShowTabPage(tabPageName, param) : nullptr;
}

}  // namespace

void PageMgr::Register(AbstractPage* page) {
    Ref<AbstractPage>& known = (*_pages)[page->Object()->Name()];
    if (!known) known = page;
}

void PageMgr::Forget(AbstractPage* page) {
    std::erase_if(*_pages, [&](const auto& known) { return known.second == page; });
}

AbstractPage* PageMgr::GetPage(std::string_view pageName, SceneObject* parentTransform, bool createIfNot) {
    if (const auto known = _pages->find(pageName); known != _pages->end() && known->second) {
        AbstractPage* page = known->second;
        if (parentTransform) page->Object()->SetParent(parentTransform, false);
        return page;
    }
    const auto found = createIfNot ? Assets::Find<Template>(pageName) : nullptr;
    return found ? Instantiate(found->root, parentTransform)->Get<AbstractPage>() : nullptr;
}

AbstractPage* PageMgr::Show(std::string_view pageName, PageType pageType, const PageParam& param) {
    const Ref<AbstractPage> page = GetPage(pageName, UIParent());
    if (page) page->Show(pageName, pageType, param);
    return page;  // none when it was destroyed meanwhile
}

AbstractPage* PageMgr::ShowBasePage(std::string_view pageName, const PageParam& param) {
    ScenePage& current = *_currentBasePage;
    if (current.parent == UIParent() && current.pageName != pageName) Hide(current.pageName);
    AbstractPage* page = Show(pageName, PageType::BasePage, param);
    current = {pageName, UIParent()};
    if (page) page->Object()->SetFirst();
    return page;
}

AbstractPage* PageMgr::ShowOnTop(std::string_view pageName, PageType pageType, const PageParam& param) {
    AbstractPage* page = Show(pageName, pageType, param);
    if (page) page->Object()->SetLast();
    return page;
}

AbstractPage* PageMgr::ShowPopPage(std::string_view pageName, const PageParam& param) {
    return ShowOnTop(pageName, PageType::PopPage, param);
}
AbstractPage* PageMgr::ShowBlockPage(std::string_view pageName, const PageParam& param) {
    return ShowOnTop(pageName, PageType::BlockPage, param);
}
AbstractPage* PageMgr::ShowMaskPage(std::string_view pageName, const PageParam& param) {
    return ShowOnTop(pageName, PageType::MaskPage, param);
}

AbstractPage* PageMgr::ShowBaseTabPage(std::string_view parentPageName, std::string_view tabPageName,
                                       const PageParam& param) {
    return ShowInside(ShowBasePage(parentPageName, param), tabPageName, param);
}
AbstractPage* PageMgr::ShowBaseTabPage(std::string_view parentPageName, std::string_view tabPageName1,
                                       std::string_view tabPageName2, const PageParam& param) {
    return ShowInside(ShowBaseTabPage(parentPageName, tabPageName1, param), tabPageName2, param);
}
AbstractPage* PageMgr::ShowPopTabPage(std::string_view parentPageName, std::string_view tabPageName,
                                      const PageParam& param) {
    return ShowInside(ShowPopPage(parentPageName, param), tabPageName, param);
}
AbstractPage* PageMgr::ShowPopTabPage(std::string_view parentPageName, std::string_view tabPageName1,
                                      std::string_view tabPageName2, const PageParam& param) {
    return ShowInside(ShowPopTabPage(parentPageName, tabPageName1, param), tabPageName2, param);
}

AbstractPage* PageMgr::Hide(std::string_view pageName) {
    AbstractPage* page = Find(pageName);
    if (page) page->Hide();
    return page;
}

void PageMgr::HideAllPopPage() {
    const auto pages = *_pages;  // pages that go may show others
    for (const auto& [name, page] : pages)
        if (page && page->Type() == PageType::PopPage && page->IsRunning()) page->Hide();
}

void PageMgr::RefreshPopPage(std::string_view pageName, const PageParam& param) {
    AbstractPage* page = Find(pageName);
    if (page && page->Shown()) page->Show(pageName, PageType::PopPage, param);
}

void PageMgr::RefreshPopTabPage(std::string_view parentPageName, std::string_view pageName,
                                const PageParam& param) {
    AbstractPage* parent = Find(parentPageName);
    const AbstractPage* tab = parent && parent->Shown() ? parent->CurrentShownTabPage() : nullptr;
    if (!tab || tab->PageName() != pageName) return;
    parent->Show(parentPageName, PageType::PopPage, param);
    parent->ShowTabPage(pageName, param);
}

void PageMgr::PreLoadPage(std::string_view pageName) {
    if (Find(pageName)) return;
    if (AbstractPage* page = GetPage(pageName, UIParent())) page->Object()->SetActive(false);
}

bool PageMgr::IsPageActice(std::string_view pageName) {
    const AbstractPage* page = Find(pageName);
    return page && page->Object()->IsActive();
}

bool PageMgr::IsAnyPageActive(std::initializer_list<std::string_view> pageNames) {
    return std::ranges::any_of(pageNames, IsPageActice);
}

void PageMgr::Unload() {
    const auto pages = std::exchange(*_pages, {});
    for (const auto& [name, page] : pages)
        if (page) page->Object()->DestroyNow();
}

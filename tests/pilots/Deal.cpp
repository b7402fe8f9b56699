/*
 * Compares what a page promises with what a tap really costs and brings. The constructor remembers
 * the belongings and the page's texts and numbers; Check, called after the tap, takes the
 * belongings again and throws when a difference doesn't fit them.
 */
#include "tests/pilots/Deal.h"

#include <regex>

#include "engine/core/Error.h"
#include "engine/core/FindOr.h"
#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/Label.h"
#include "game/display/LocalizeUtils.h"
#include "game/ui/pages/AbstractPage.h"
#include "tests/pilots/Belongings.h"
#include "tests/pilots/Newcomer.h"

using namespace engine;

Deal::Deal() : _owned(Belongings::All()) {
    const Graphic* foremost = HitTester::Find(Newcomer::ScreenSize() / 2);
    const auto* page = foremost ? foremost->Object()->GetInParents<AbstractPage>() : nullptr;
    if (!page) return;
    // The space keeps neighbouring labels apart: 5 and 20 would otherwise read as 520.
    for (const Label* label : page->Object()->GetAllInChildren<Label>(false)) _texts += " " + label->Text();
    static const std::regex number("[0-9][0-9,]*");
    const std::string& all = _texts.Str();
    // A price of 1,200 becomes 1200.
    for (std::sregex_iterator found(all.begin(), all.end(), number), end; found != end; ++found)
        _numbers.push_back(ReadNumber<int>(Replace(found->str(), ",", "")).value_or(0));
}

void Deal::Check() const {
    const Goods now = Belongings::All(), paid = Less(_owned, now), got = Less(now, _owned);
    const auto fail = [this](const char* how, const Text& name, int amount) {
        throw Error(Format("he {0} {1} {2}, but has read:{3}", how, amount, name, _texts));
    };
    for (const auto& [name, amount] : paid)
        if (!Says(amount)) fail("pays", name, amount);
    // Gains are checked when something was paid. An unnamed gain passes if it is at least the
    // largest number read: with 20 and 500 on the page, 30 fails and 600 passes.
    for (const auto& [name, amount] : got)
        if (!paid.empty() && !Says(amount) && !Says(LocalizeUtils::GetPlaneFullName(name)) &&
            amount < std::ranges::max(_numbers))
            fail("buys", name, amount);
}

/// By how much things have become less.
Deal::Goods Deal::Less(const Goods& before, const Goods& now) {
    // Things that exist only in now are ignored, so Check calls this in both directions.
    Goods less;
    for (const auto& [name, amount] : before)
        if (const int change = amount - FindOr(now, name, 0); change > 0) less[name] = change;
    return less;
}

bool Deal::Says(int amount) const { return std::ranges::count(_numbers, amount) > 0; }
bool Deal::Says(const Text& name) const { return _texts.Str().find(name.Str()) != std::string::npos; }

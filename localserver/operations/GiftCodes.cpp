/*
 * Looks up typed gift codes in a JSON file and finds the exchange period that belongs to each.
 */
#include "localserver/operations/GiftCodes.h"

#include "engine/core/PerRun.h"
#include "engine/data/Json.h"
#include "engine/data/Texts.h"
#include "engine/system/Files.h"
#include "game/config/CfgDataCollection.h"
#include "game/operations/GiftCodeExchangeCfgData.h"

using namespace engine;

namespace {

/// {"BALLOON26": 1000}: the codes with the numbers of their periods.
const Json& All() {
    static PerRun<Json> codes;
    const std::string path = Files::InstalledFolder() + "/localserver/giftCodes.json";
    // The file is read on first use, and not again while the parsed codes are there.
    if (codes->IsNull()) *codes = Json::ParseObject(Files::Read(path).value_or(""), path);
    return *codes;
}

}  // namespace

// " balloon26 " becomes "BALLOON26". PeriodOf doesn't do this itself, so its callers need to.
Text GiftCodes::Unify(const Text& typed) { return ToUpper(Trim(typed)); }

const GiftCodeExchangePeriod* GiftCodes::PeriodOf(const Text& code) {
    const auto period = All()[code].Number();
    return period ? CfgDataCollection::GetGiftCodeExchangeCfgData().GetPeriod(static_cast<int>(*period))
                  : nullptr;
}

/*
 * Reads an exchange period with its nested list of vouchers, and finds a voucher by its id, or
 * null.
 */
#include "game/operations/FestivalExchangeCfgData.h"

#include "game/common/DataUtil.h"

using namespace engine;

void FestivalExchangePeriod::Read(const ConfigRow& row) {
    BasicActivityCfgPeriod::Read(row);
    // The vouchers are appended, so each period should be read only once, or it would hold them
    // twice.
    row.ForEachRow("vc", [this](const ConfigRow& voucher) {
        voucherList.push_back(
            {.voucherId = voucher.Read<int>("vid"),
             .maxExchangeTimes = voucher.Read<int>("m"),
             .fromRes = DataUtil::ParseActivityResList(voucher.Read<Text>("f", ""), ',', ':'),
             .toRes = voucher.Read<Text>("t")});
    });
}

const FestivalExchangeVoucher* FestivalExchangePeriod::GetFestivalExchangeVoucher(int voucherId) const {
    const auto found = std::ranges::find(voucherList, voucherId, &FestivalExchangeVoucher::voucherId);
    return found != voucherList.end() ? &*found : nullptr;
}

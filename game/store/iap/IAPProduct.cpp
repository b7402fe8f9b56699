/*
 * Looks up a product's goods by kind: the first entry of the kind counts, and the amount is 0
 * without one.
 */
#include "game/store/iap/IAPProduct.h"

#include <algorithm>

namespace IAP {

const IAPRes* IAPProduct::GetIAPRes(IAP::IAPResType type) const {
    const auto res = std::ranges::find(_res, type, &IAPRes::IAPResType);
    return res != _res.end() ? &*res : nullptr;
}

int IAPProduct::Amount(IAP::IAPResType type) const {
    const IAPRes* res = GetIAPRes(type);
    return res ? res->Amount : 0;
}

}  // namespace IAP

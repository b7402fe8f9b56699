/*
 * Builds the catalogue from the "iapData" table, with one list for each kind, and finds products
 * by kind, place or store id. A row becomes a product in ReadProduct, which leaves the goods to
 * ReadContent. The catalogue owns the products, so the plain pointers that Take returns shouldn't
 * be kept across a reload.
 */
#include "game/store/iap/IAPProductManager.h"

#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "game/common/GameConfig.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ConfigTable.h"
#include "game/store/iap/ProductIdCfgData.h"

using namespace engine;

namespace IAP {

namespace {

/// Goods with an id and an amount, such as {"missile": "M2_50"}.
struct Goods {
    // Text, because some columns put a weapon or plane code here and others a number, which ReadId
    // converts.
    Text id;
    int amount;
};

std::optional<Goods> ReadGoods(const ConfigRow& row, std::string_view column) {
    // A missing column means that the product has no such goods, while a malformed one is an
    // error.
    if (!row.Value().Contains(column)) return std::nullopt;
    const auto parts = Split(row.Read<Text>(column), '_');
    // "M2_50" gives the id M2 and the amount 50; "M2" alone has no amount and fails.
    const auto amount = parts.size() > 1 ? ReadNumber<int>(parts[1]) : std::nullopt;
    // The next line reads the amount unchecked, so it counts on Fail not returning.
    if (!amount) row.Fail(column, "it is no id and amount, as in M2_50");
    return Goods{parts[0], *amount};
}

int ReadId(const ConfigRow& row, std::string_view column, const Goods& goods) {
    const auto id = ReadNumber<int>(goods.id);
    if (!id) row.Fail(column, "it begins with no number");
    return *id;
}

void ReadContent(const ConfigRow& row, IAPProduct& product) {
    using enum IAPResType;
    // A missing amount and an amount of 0 both add no entry, so GetIAPRes finds nothing for that
    // kind.
    if (const int amount = row.Read("diamond", 0)) product.AddRes({diamond, amount});
    if (const int amount = row.Read("gold", 0)) product.AddRes({gold, amount});
    if (const auto goods = ReadGoods(row, "missile"))
        product.AddRes({.IAPResType = missile, .Amount = goods->amount, .WeaponId = goods->id});
    if (const auto goods = ReadGoods(row, "cannon"))
        product.AddRes({.IAPResType = cannon, .Amount = goods->amount, .WeaponId = goods->id});
    // Here the id must be a number: "41_2" is two chests with the id 41.
    if (const auto goods = ReadGoods(row, "chest"))
        product.AddRes(
            {.IAPResType = chest, .Amount = goods->amount, .ChestId = ReadId(row, "chest", *goods)});
    // This column holds just the plane's code, without an amount, as a product brings one plane.
    if (const Text code = row.Read<Text>("plane", ""); !code.IsEmpty())
        product.AddRes({.IAPResType = plane, .Amount = 1, .Plane = code});
    if (const auto goods = ReadGoods(row, "blueprint"))
        product.AddRes({.IAPResType = blueprint, .Amount = goods->amount, .Plane = goods->id});
    // The number in front is the diamonds of all the packets together: "100_5" is 5 packets that
    // share 100 diamonds.
    if (const auto goods = ReadGoods(row, "redPackets"))
        product.AddRes({.IAPResType = redPackets,
                        .Amount = goods->amount,
                        .Diamond = ReadId(row, "redPackets", *goods)});
}

Ref<IAPProduct> ReadProduct(const ConfigRow& row) {
    using GameFramework::GameConfig;
    const auto product = Make<IAPProduct>();
    product->IAPType = row.Read<IAPType>("iapType");
    product->index = row.Read<int>("index");
    product->scale = row.Read<float>("scale");
    product->price_CNY = row.Read<float>("price_CNY");
    product->price_USD = row.Read<float>("price_USD");
    // The table's price serves until the store tells its own through UpdateProductPrice.
    product->price = GameConfig::Region() == GameFramework::ServerRegion::China
                         ? Format("￥{0}", product->price_CNY)
                         : Format("${0}", product->price_USD);
    product->primaryKey = row.Read<Text>("primaryKey");
    product->productId = CfgDataCollection::GetProductIdCfgData().FindProductID(product->primaryKey);
    ReadContent(row, *product);
    return product;
}

}  // namespace

void IAPProductManager::LoadConfig() {
    // Filled apart and moved in at the end, so a row that fails leaves the former catalogue whole.
    decltype(_products) products;
    ConfigTable("iapData").ForEachRow([&](const ConfigRow& row) {
        const auto product = ReadProduct(row);
        // None is also the size of the array: the six kinds take the places 0 to 5, and None would
        // be place 6, past the end.
        if (product->IAPType == IAPType::None) row.Fail("iapType", "no product has this kind");
        products[static_cast<size_t>(product->IAPType)].push_back(product);
    });
    _products = std::move(products);
}

// The kind serves as the index, so it has to be one of those before None.
const std::vector<Ref<IAPProduct>>& IAPProductManager::Take(IAPType type) const {
    return _products[static_cast<size_t>(type)];
}

IAPProduct* IAPProductManager::Take(IAPType type, int position) const {
    const auto& products = Take(type);
    // A kind with 3 products has the places 0 to 2; a place below or above gives null.
    return position >= 0 && position < static_cast<int>(products.size()) ? products[position].Get() : nullptr;
}

IAPProduct* IAPProductManager::Take(const Text& productId) const {
    // Products that this build's store doesn't sell have an empty id, so an empty search would
    // find the first of those.
    if (productId.IsEmpty()) return nullptr;
    for (const auto& products : _products)
        for (const auto& product : products)
            if (product->productId == productId) return product.Get();
    return nullptr;
}

std::vector<Text> IAPProductManager::ProductIds() const {
    std::vector<Text> ids;
    for (const auto& products : _products)
        for (const auto& product : products)
            if (!product->productId.IsEmpty()) ids.push_back(product->productId);
    return ids;
}

// The price is kept only in the product, so after a reload the table's price is back until the
// next inventory.
void IAPProductManager::UpdateProductPrice(const Text& productId, const Text& price) {
    if (IAPProduct* product = Take(productId))
        product->price = price;
    else
        Log::Error(Format("{0} does not exist", productId));
}

}  // namespace IAP

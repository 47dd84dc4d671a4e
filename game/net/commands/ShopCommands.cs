namespace Tarnesk.Commands;

public sealed class Gacha : Command<Gacha>
{
    public static RpcCommand DrawGeneration_1(long cardId1, long cardId2, long effectType, long magic) =>
        Once([cardId1, cardId2, effectType, magic]);
    public static RpcCommand DrawGeneration_2(long cardSeqId1, long cardSeqId2, long effectType, long magic) =>
        Once([cardSeqId1, cardSeqId2, effectType, magic]);
    public static RpcCommand GetGeneration_1() => Retryable([]);
    public static RpcCommand GetNeedMagic(long itemId) => Retryable(itemId == 0 ? [] : [itemId]);
    public static RpcCommand GetDischargeList() => Retryable([UserService.Instance.userId]);
    public static RpcCommand GetGeneration_1Info() => Retryable([UserService.Instance.userId]);
    public static RpcCommand GetPosters() => Retryable([]);
    public static RpcCommand GetSelectData() => Retryable([]);
    public static RpcCommand GetRateList(long gachaType) => Retryable([gachaType]);
    public static RpcCommand GetRateSelect(long gachaType, long itemId) => Retryable([gachaType, itemId]);
    public static RpcCommand GetMagic(long drawType, long itemId) => Retryable([drawType, itemId]);
    public static RpcCommand GetFreeItemCount() => Retryable([]);
    public static RpcCommand GetSecondGeneration() => Retryable([]);
    public static RpcCommand DrawSecondSingle(long cardId1, long cardId2, long boostItemId, long itemId) =>
        Once([cardId1, cardId2, boostItemId, itemId], retryable: true);
    public static RpcCommand DrawSecondMulti(long cardId1, long cardId2, long boostItemId, bool useMultiItem) =>
        Once([cardId1, cardId2, boostItemId, useMultiItem], retryable: true);
    public static RpcCommand GetFirstGeneration() => Retryable([]);
    public static RpcCommand DrawFirstSingle(long cardId1, long cardId2, long boostItemId, long itemId) =>
        Once([cardId1, cardId2, boostItemId, itemId], retryable: true);
    public static RpcCommand DrawFirstMulti(long cardId1, long cardId2, long boostItemId, bool useMultiItem) =>
        Once([cardId1, cardId2, boostItemId, useMultiItem], retryable: true);
    public static RpcCommand Share() => Once([], retryable: true);
}

public sealed class SummonsGacha : Command<SummonsGacha>
{
    public static RpcCommand GetStatus() => Retryable([]);
    public static RpcCommand GetDischargeList() => Retryable([]);
    public static RpcCommand GetRateList() => Retryable([]);
    public static RpcCommand MultiSummon(long magic) => Once([magic]);
    public static RpcCommand Summon(long magic) => Once([magic]);
}

public sealed class MagicShop : Command<MagicShop>
{
    public static RpcCommand List() => Retryable([]);
    public static RpcCommand Finish(string paymentId) => Once([paymentId]);
    public static RpcCommand Cancel(string paymentId) => Once([paymentId]);
    public static RpcCommand List_googleplay() => Retryable([]);
    public static RpcCommand Finish_googleplay(string purchaseId, string productId, string price, string signedJson, string signature, string countryCode) =>
        Once([purchaseId, productId, price, signedJson, signature, countryCode]);
    public static RpcCommand List_ios() => Retryable([]);
    public static RpcCommand Finish_ios(string purchaseId, string transactionId, int transactionState, int transactionErrorCode, string transactionErrorDomain, string receipt, string productId, string price, string countryCode) =>
        Once([purchaseId, transactionId, transactionState, transactionErrorCode, transactionErrorDomain, receipt, productId, price, countryCode]);
    public static RpcCommand GetWeekPrizes() => Retryable([]);
}

public sealed class MagicPresent : Command<MagicPresent>
{
    public static RpcCommand GetData() => Retryable([]);
    public static RpcCommand GetInformation(string magicShopId) => Retryable([magicShopId]);
}

public sealed class ItemShop : Command<ItemShop>
{
    public static RpcCommand GetAllLineup() => Retryable([]);
    public static RpcCommand GetLineup(int category) => Retryable([category]);
    public static RpcCommand Buy(int shopId, int quantity, Dictionary<string, long> assumedResource) =>
        Once([shopId, quantity, assumedResource]);
    public static RpcCommand ResetNews(Dictionary<string, int[]> categories) => Once([categories]);
    public static RpcCommand GetItemsetDetail(string goodsId) => Retryable([goodsId]);
}

public sealed class ItemBox : Command<ItemBox>
{
    public static RpcCommand GetMaterialItemsAll(bool confirmed) => Retryable([confirmed]);
    public static RpcCommand GetSupplyItemsAll(bool confirmed) => Retryable([confirmed]);
    public static RpcCommand GetFurnitureItemsAll(bool confirmed) => Retryable([confirmed]);
    public static RpcCommand GetBoosterItemsAll(bool confirmed) => Retryable([confirmed]);
    public static RpcCommand GetGachaGeneration_1ItemsAll(bool confirmed) => Retryable([confirmed]);
    public static RpcCommand GetGachaGeneration_2ItemsAll(bool confirmed) => Retryable([confirmed]);
    public static RpcCommand GetGachaItemsBoost(int generationType, bool confirmed) => Retryable([confirmed, generationType]);
    public static RpcCommand GetGachaItemsOther(int generationType, bool confirmed) => Retryable([confirmed, generationType]);
    public static RpcCommand GetSubCategoryItemsAll(int[] categorys, bool confirmed) => Retryable([categorys]);
    public static RpcCommand Sale(int[] itemIds, int quantity) => Once([itemIds, quantity]);
    public static RpcCommand Use(int itemId, int quantity) => Once([itemId, quantity]);
    public static RpcCommand Use(int itemId, string text, int quantity) => Once([itemId, text, quantity]);
}

public sealed class MysteryShop : Command<MysteryShop>
{
    public static RpcCommand GetList() => Retryable([], isMarked: false);
    public static RpcCommand GetList(int type) => Retryable([type], isMarked: false);
    public static RpcCommand Buy(int shopId, int buyCount, int discountPrice) => Once([shopId, buyCount, discountPrice]);
    public static RpcCommand Reset(int categoryId, int resetPrice) => Once([categoryId, resetPrice]);
}

public sealed class Order : Command<Order>
{
    public static RpcCommand Create(int magicShopId) => Once([magicShopId]);
    public static RpcCommand GetOrder(string[] orderNumber) => Retryable([.. orderNumber], isMarked: false);
    public static RpcCommand GetKwOrder(string orderNumber) => Retryable([orderNumber], isMarked: false);
    public static RpcCommand AfterOrderSuccess() => Once([]);
    public static RpcCommand Pay(string orderNum) => Once([orderNum]);
}

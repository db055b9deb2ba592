using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Handles shop orders and delivers the goods at once, because this server takes no money. Each of the goods can be ordered
/// once a month; otherwise nobody would need other sources of alloy and crystal.
/// </summary>
internal sealed class Payments : IGameFeature
{
    private static readonly List<GoodsRow> rows = ServerContent.Read<List<GoodsRow>>("Goods");

    public void RegisterHandlers(GameServer server)
    {
        server.AddLoginHandler(static (player, login) => login.noFirstPayIds = GetOrdersOfThisMonth(player).Bought);
        server.HandleRequest<C2SPaySubmitOrder, S2CPaySubmitOrder>(ProtoIdDefine.PAY_SUBMIT_ORDER, static (player, request) =>
        {
            var goods = rows.Find(row => row.goodsId == request.goodsId) ?? throw new RequestRejectedException("商品不存在。");
            var orders = GetOrdersOfThisMonth(player);
            if (orders.Bought.Contains(goods.goodsId))
            {
                throw new RequestRejectedException("这件商品本月已经售罄。");
            }

            orders.Bought.Add(goods.goodsId);
            orders.Paid += goods.money;
            var orderId = ++orders.Last;
            Bag.GiveCurrency(player, goods.award);
            player.PushAfterSave(ProtoIdDefine.PAY_SEND_OUT, new S2CPaySendOut
            {
                goodsId = goods.goodsId, orderId = orderId, awardItem = goods.award,
            });
            return new S2CPaySubmitOrder { goodsId = goods.goodsId, orderId = orderId, money = goods.money };
        });
    }

    /// <summary>
    /// Sum of the player's orders in this calendar month, in hundredths of a yuan. Limits the payments of minors.
    /// </summary>
    public static int GetPaidThisMonth(Player player) => GetOrdersOfThisMonth(player).Paid;

    private static Orders GetOrdersOfThisMonth(Player player)
    {
        var (orders, month) = (player.GetData<Orders>(), $"{DateTime.Today:yyyy-MM}");
        if (orders.Month != month)
        {
            (orders.Month, orders.Paid, orders.Bought) = (month, 0, []);
        }

        return orders;
    }

    private sealed class Orders
    {
        public long Last;

        /// <summary>Month of the orders in <see cref="Paid"/> and <see cref="Bought"/>, as "2026-01".</summary>
        public string Month = "";
        public int Paid;

        /// <summary>Ids of the goods ordered in this month.</summary>
        public List<int> Bought = [];
    }

    private sealed record GoodsRow(int goodsId, int money, List<AwardItem> award);
}

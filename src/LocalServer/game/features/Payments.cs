using PB;

namespace FleetClient.LocalServer;

/// <summary>Takes orders for goods and delivers them at once, as nobody asks for money here.</summary>
internal sealed class Payments : IGameFeature
{
    private static readonly List<Goods> Rows = ServerContent.Read<List<Goods>>("Goods");

    public void Join(GameServer server) => server.Answer<C2SPaySubmitOrder, S2CPaySubmitOrder>(
        ProtoIdDefine.PAY_SUBMIT_ORDER, static (player, request) =>
        {
            var goods = Rows.Find(row => row.goodsId == request.goodsId) ?? throw new Refusal("商品不存在。");
            var orderId = ++player.Own<Orders>().Last;
            Bag.Give(player, goods.award);
            player.PushOwn(ProtoIdDefine.PAY_SEND_OUT, new S2CPaySendOut
            {
                goodsId = goods.goodsId, orderId = orderId, awardItem = goods.award,
            });
            return new S2CPaySubmitOrder { goodsId = goods.goodsId, orderId = orderId, money = goods.money };
        });

    private sealed class Orders
    {
        public long Last;
    }

    private sealed record Goods(int goodsId, int money, List<AwardItem> award);
}

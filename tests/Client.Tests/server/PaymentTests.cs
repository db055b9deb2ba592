/*
 * Orders goods as a minor and checks the monthly sum, the sold-out goods and the remaining play
 * time that the server reports, over a new login and a change of month. Connection, server and
 * store come from FeatureRig. The limits arrive as messages of their own, so each test stores the
 * latest in a local variable and waits until it fits.
 */
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Shop orders, and the limits for minors.</summary>
public sealed class PaymentTests : FeatureRig
{
    [Fact]
    public void PlayTimeAndPaymentsOfMinorsAreSaved()
    {
        AntiAddictionInfo? limits = null;
        rig.Client.Listen<S2CAntiAddictionProtect>(
            ProtoIdDefine.ANTI_ADDICTION_PROTECT, message => limits = message.antiAddiction);
        SendRequest<S2CPaySubmitOrder>(ProtoIdDefine.PAY_SUBMIT_ORDER, new C2SPaySubmitOrder { goodsId = 1 });
        SendRequest<S2CPaySubmitOrder>(ProtoIdDefine.PAY_SUBMIT_ORDER, new C2SPaySubmitOrder { goodsId = 2 });
        // Goods 1 costs 600, as the next test shows, so goods 2 adds 3,000.
        rig.WaitUntil(() => limits?.monthPayMoney == 3_600);
        Assert.Equal(
            "这件商品本月已经售罄。", GetRejection(ProtoIdDefine.PAY_SUBMIT_ORDER, new C2SPaySubmitOrder { goodsId = 1 }));

        Disconnect();
        // Without this reset, the wait below would end at once with the limits of the old session.
        limits = null;
        Enter();
        rig.WaitUntil(() => limits is not null);
        Assert.Equal(3_600, limits!.monthPayMoney);
        Assert.Equal([1, 2], loginReply.noFirstPayIds); // sold out
        Assert.InRange(limits.remainOnlineTime, 1, 3_599);
    }

    /// <summary>Minors can also spend as much again. The same month of the previous year is another one.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(-12)]
    public void GoodsCanBeOrderedAgainInANewMonth(int months)
    {
        Disconnect();
        server.RunUnderLock(server.Players.EndAllSessions); // or the next login keeps the data of the session
        // The old order has the price of goods 1: if it still counted, the sum below would be
        // 1,200 and never 600.
        store.Write("player/7/Orders", new Dictionary<string, object>
        {
            ["Month"] = $"{DateTime.Today.AddMonths(months):yyyy-MM}", ["Paid"] = 600, ["Bought"] = new[] { 1 },
        });
        store.Write(
            "player/7/FirstLogin", new Dictionary<string, object> { ["Day"] = DateTime.Today.AddMonths(months), ["Time"] = 1 });
        AntiAddictionInfo? limits = null;
        rig.Client.Listen<S2CAntiAddictionProtect>(
            ProtoIdDefine.ANTI_ADDICTION_PROTECT, message => limits = message.antiAddiction);
        Enter();
        Assert.Empty(loginReply.noFirstPayIds); // nothing is sold out
        SendRequest<S2CPaySubmitOrder>(ProtoIdDefine.PAY_SUBMIT_ORDER, new C2SPaySubmitOrder { goodsId = 1 });
        rig.WaitUntil(() => limits?.monthPayMoney == 600);
        Assert.InRange(limits!.remainOnlineTime, 3_500, 3_600);
    }

    /// <summary>
    /// The first two numbers differ only in the check digit: the 17 digits before it require X, not
    /// 1.
    /// </summary>
    [Theory]
    [InlineData("11010519491231002X", 1)]
    [InlineData("110105194912310021", 0)]
    [InlineData("", 0)]
    public void IdentityCardIsCheckedButNotSaved(string idCard, int expected)
    {
        var reply = SendRequest<S2CAntiAddictionAuth>(
            ProtoIdDefine.ANTI_ADDICTION_AUTH, new C2SAntiAddictionAuth { name = "Vega Lin", idCard = idCard });
        Assert.Equal((expected, expected == 0), (reply.authenticated, reply.errorMsg is not null));
        // The store is closed first, so that the file is read as the store leaves it.
        store.Dispose();
        Assert.DoesNotContain("Vega Lin", File.ReadAllText(storeFile));
    }
}

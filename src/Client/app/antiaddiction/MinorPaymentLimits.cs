using PB;

namespace FleetClient;

/// <summary>Payment limits for minors by age. Amounts are in hundredths of a yuan; messages show whole yuan.</summary>
internal static class MinorPaymentLimits
{
    private const string TooYoungMessage = "根据国家相关规定，不可向8岁以下的玩家提供付费服务。";

    /// <summary>Returns the reason why a payment is rejected, or null if it is allowed.</summary>
    public static string? FindRejection(AntiAddictionInfo limits, int price) => limits.age switch
    {
        < 8 => TooYoungMessage,
        < 16 => FindRejection(limits, price, "8~16岁的玩家"),
        < 18 => FindRejection(limits, price, "16岁以上的未成年玩家"),
        _ => null,
    };

    private static string? FindRejection(AntiAddictionInfo limits, int price, string ageGroup)
    {
        if (price > limits.oncePayLimit)
        {
            return CreateLimitMessage(limits, $"{ageGroup}单次", limits.oncePayLimit);
        }

        return (long)price + limits.monthPayMoney > limits.monthPayLimit
            ? CreateLimitMessage(limits, $"{ageGroup}月累计", limits.monthPayLimit)
            : null;
    }

    private static string CreateLimitMessage(AntiAddictionInfo limits, string paymentLabel, int limit) =>
        $"根据国家相关规定，{paymentLabel}付费不可大于<color=#FF6969FF>{limit / 100}元</color>。\n\n"
        + $"当月剩余可付费金额:<color=#FF6969FF>{(limits.monthPayLimit - limits.monthPayMoney) / 100}元</color>";
}

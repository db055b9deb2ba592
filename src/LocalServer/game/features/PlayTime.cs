using System.Globalization;
using PB;

namespace FleetClient.LocalServer;

/// <summary>Age verification of players, and the limits for play time and payments of minors.</summary>
internal sealed class PlayTime : IGameFeature
{
    private const int AdultAge = 18;
    private const int Verified = 1;

    public void RegisterHandlers(GameServer server)
    {
        server.AddLoginHandler((player, _) => SendLimits(server, player));
        server.HandleRequest<C2SAntiAddictionCheck, S2CAntiAddictionCheck>(
            ProtoIdDefine.ANTI_ADDICTION_CHECK,
            static (player, _) => new S2CAntiAddictionCheck
            {
                authenticated = player.GetData<Identity>().BirthYear > 0 ? Verified : 0,
            });
        server.HandleRequest<C2SAntiAddictionAuth, S2CAntiAddictionAuth>(
            ProtoIdDefine.ANTI_ADDICTION_AUTH, (player, request) =>
            {
                if (string.IsNullOrWhiteSpace(request.name) || ParseBirthYear(request.idCard) is not { } year)
                {
                    return new S2CAntiAddictionAuth { errorMsg = "姓名或身份证号码不正确。" };
                }

                player.GetData<Identity>().BirthYear = year;
                SendLimits(server, player);
                return new S2CAntiAddictionAuth { authenticated = Verified };
            });
        server.RequestHandled += (player, protoId) =>
        {
            if (protoId == ProtoIdDefine.PAY_SUBMIT_ORDER)
            {
                player.RunAfterSave(() => SendLimits(server, player));
            }
        };
    }

    private static void SendLimits(GameServer server, Player player) => player.Push(
        ProtoIdDefine.ANTI_ADDICTION_PROTECT,
        new S2CAntiAddictionProtect { antiAddiction = GetLimits(server, player) });

    private static AntiAddictionInfo GetLimits(GameServer server, Player player)
    {
        var year = player.GetData<Identity>().BirthYear;
        var age = year == 0 ? 0 : DateTime.Today.Year - year;
        return new AntiAddictionInfo
        {
            antiAddictionAuth = year == 0 ? 0 : age >= AdultAge ? 2 : 1,
            age = age,
            remainOnlineTime = (int)Math.Max(0, server.MinorPlayTime.TotalSeconds - GetSecondsSinceFirstLogin(player)),
            oncePayLimit = age < 16 ? 5_000 : 10_000,
            monthPayLimit = age < 16 ? 20_000 : 40_000,
            monthPayMoney = Payments.GetPaidThisMonth(player),
        };
    }

    /// <summary>Time since the first login of today, including the time when the player was logged out.</summary>
    private static double GetSecondsSinceFirstLogin(Player player)
    {
        var (firstLogin, now) = (player.GetData<FirstLogin>(), GameServer.Now);

        // Saved without a time zone, because where daylight saving time begins at midnight, that day has no 00:00.
        var today = DateTime.SpecifyKind(DateTime.Today, DateTimeKind.Unspecified);
        if (firstLogin.Day != today)
        {
            (firstLogin.Day, firstLogin.Time) = (today, now);
        }

        return (now - firstLogin.Time) / 1000.0;
    }

    /// <summary>
    /// Returns the birth year from an 18-character identity card number, whose last character is a check digit. Null if the
    /// number is invalid.
    /// </summary>
    private static int? ParseBirthYear(string? cardNumber)
    {
        const string CheckDigits = "10X98765432";
        var invariant = CultureInfo.InvariantCulture;
        if (cardNumber?.Length != 18 || !cardNumber[..17].All(char.IsAsciiDigit)
            || !DateTime.TryParseExact(cardNumber[6..14], "yyyyMMdd", invariant, DateTimeStyles.None, out var birthDate))
        {
            return null;
        }

        var sum = Enumerable.Range(0, 17).Sum(i => (cardNumber[i] - '0') * ((1 << (17 - i)) % 11));
        return CheckDigits[sum % 11] == char.ToUpperInvariant(cardNumber[17]) ? birthDate.Year : null;
    }

    /// <summary>First login of a day, saved so that a restart of the server grants no further time.</summary>
    private sealed class FirstLogin
    {
        public DateTime Day;

        /// <summary>Server time of the login, in milliseconds.</summary>
        public long Time;
    }

    /// <summary>Verified age of a player. Only the birth year is saved, neither the name nor the card number.</summary>
    private sealed class Identity
    {
        public int BirthYear;
    }
}

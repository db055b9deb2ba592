using System.Globalization;
using PB;

namespace FleetClient.LocalServer;

/// <summary>Age verification of players, and the limits for play time and payments of minors.</summary>
internal sealed class PlayTime : IGameFeature
{
    private const int Adult = 18;
    private const int Proven = 1;

    public void Join(GameServer server)
    {
        server.AtLogin((player, _) => Tell(server, player));
        server.Answer<C2SAntiAddictionCheck, S2CAntiAddictionCheck>(
            ProtoIdDefine.ANTI_ADDICTION_CHECK,
            static (player, _) => new S2CAntiAddictionCheck
            {
                authenticated = player.Own<Identity>().BirthYear > 0 ? Proven : 0,
            });
        server.Answer<C2SAntiAddictionAuth, S2CAntiAddictionAuth>(
            ProtoIdDefine.ANTI_ADDICTION_AUTH, (player, request) =>
            {
                if (string.IsNullOrWhiteSpace(request.name) || BirthYear(request.idCard) is not { } year)
                {
                    return new S2CAntiAddictionAuth { errorMsg = "姓名或身份证号码不正确。" };
                }

                player.Own<Identity>().BirthYear = year;
                Tell(server, player);
                return new S2CAntiAddictionAuth { authenticated = Proven };
            });
        server.Answered += (player, protoId) =>
        {
            if (protoId == ProtoIdDefine.PAY_SUBMIT_ORDER)
            {
                player.OnceKept(() => Tell(server, player));
            }
        };
    }

    private static void Tell(GameServer server, Player player) => player.Push(
        ProtoIdDefine.ANTI_ADDICTION_PROTECT,
        new S2CAntiAddictionProtect { antiAddiction = Describe(server, player) });

    private static AntiAddictionInfo Describe(GameServer server, Player player)
    {
        var year = player.Own<Identity>().BirthYear;
        var age = year == 0 ? 0 : DateTime.Today.Year - year;
        return new AntiAddictionInfo
        {
            antiAddictionAuth = year == 0 ? 0 : age >= Adult ? 2 : 1,
            age = age,
            remainOnlineTime = (int)Math.Max(0, server.MinorsTime.TotalSeconds - SecondsSinceFirstLogin(player)),
            oncePayLimit = age < 16 ? 5_000 : 10_000,
            monthPayLimit = age < 16 ? 20_000 : 40_000,
            monthPayMoney = Payments.PaidThisMonth(player),
        };
    }

    /// <summary>Time since the first login of today, including the time when the player was logged out.</summary>
    private static double SecondsSinceFirstLogin(Player player)
    {
        var (login, now) = (player.Own<FirstLogin>(), GameServer.Now);
        if (login.Day != DateTime.Today)
        {
            (login.Day, login.Time) = (DateTime.Today, now);
        }

        return (now - login.Time) / 1000.0;
    }

    /// <summary>
    /// Returns the birth year from an 18-character identity card number, whose last character is a check digit. Null if the
    /// number is invalid.
    /// </summary>
    private static int? BirthYear(string? card)
    {
        const string Checks = "10X98765432";
        var invariant = CultureInfo.InvariantCulture;
        if (card?.Length != 18 || !card[..17].All(char.IsAsciiDigit)
            || !DateTime.TryParseExact(card[6..14], "yyyyMMdd", invariant, DateTimeStyles.None, out var birth))
        {
            return null;
        }

        var sum = Enumerable.Range(0, 17).Sum(i => (card[i] - '0') * ((1 << (17 - i)) % 11));
        return Checks[sum % 11] == char.ToUpperInvariant(card[17]) ? birth.Year : null;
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

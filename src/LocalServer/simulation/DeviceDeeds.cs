using System.Text.RegularExpressions;

namespace FleetClient.LocalServer;

/// <summary>What a device has done, held against what players read of it.</summary>
public sealed partial class DeviceDeeds
{
    /// <summary>The ships: who uses it, a friend and an enemy within its reach, and one of each beyond.</summary>
    internal const int User = 0, Friend = 1, FarFriend = 2, Enemy = 3, FarEnemy = 4;

    /// <summary>What English texts call jumps and the ships that are named.</summary>
    private const string Jumps = "Jumps", Friends = "riends", Enemies = "nemies";

    /// <summary>Units from one frame to the next that no ship flies.</summary>
    private const float Leap = 20f;

    /// <summary>Hits are rounded, and one may miss.</summary>
    private const float Slack = 0.1f;

    private static readonly string[] names = ["itself", "friends", "friends out of range", "enemies", "enemies out of range"];

    private readonly FightTables.DeviceRow device;
    private readonly FightTables.DeviceDetailRow details;
    private readonly SortedDictionary<(int Ship, string Word), (float Amount, float Seconds)> effects = [];
    private readonly Dictionary<int, int> attacks = [];
    private readonly SortedSet<int> hurt = [];
    private float jump;

    internal DeviceDeeds(FightTables.DeviceRow device) => (this.device, details) = (device, FightTables.Details(device));

    public string Name => device.name["en"];

    /// <summary>What players read of it.</summary>
    public string Says => ShowsDamage ? $"{Text} ({details.damage1} to {details.damage2} damage)" : Text;

    /// <summary>
    /// Whether it does all that its text says and nothing else, by as much and to those whom it names, and hits and jumps as
    /// its numbers say.
    /// </summary>
    public bool IsAsSaid => IsToldBy(Text)
        && Number().Matches(Text).Select(static one => one.Value).Order()
            .SequenceEqual(Number().Matches(device.desc["zh"]).Select(static one => one.Value).Order())
        && !effects.Keys.Select(static effect => effect.Ship).Concat(hurt).Any(static ship => ship is FarFriend or FarEnemy)
        && (jump == 0f || MathF.Abs(jump - details.maxShootRange) < Leap)
        && (!ShowsDamage || IsDamageAsSaid);

    private string Text => device.desc["en"];

    private bool ShowsDamage => details.damage2 > 0 && device.display == 1;

    /// <summary>Of the attack that has hit best. What isn't a ship is gone at the first hit.</summary>
    private int Damage => attacks.Values.DefaultIfEmpty().Max();

    private bool IsDamageAsSaid => hurt.Count == 0 ? Damage > 0
        : Damage >= details.damage1 * (1 - Slack) && Damage <= details.damage2 * (1 + Slack);

    /// <summary>Whether an English text says all of it, and nothing else.</summary>
    public bool IsToldBy(string text) => FindClaims(text).SetEquals(FindDeeds(withTimes: text.Contains(" seconds")));

    /// <summary>What it does, in a line.</summary>
    public override string ToString()
    {
        var parts = effects.Select(static effect =>
            $"{names[effect.Key.Ship]}: {effect.Key.Word} {effect.Value.Amount:+0;-0} for {effect.Value.Seconds:0} s");
        parts = jump > 0f ? parts.Append($"jumps {jump:0}") : parts;
        parts = Damage > 0 ? parts.Append($"{Damage} damage to {string.Join(
            " and ", hurt.Select(static ship => names[ship]).DefaultIfEmpty("shots"))}") : parts;
        return string.Join("; ", parts.DefaultIfEmpty("nothing"));
    }

    internal void AddEffect(int ship, DeviceEffect effect, float change, float seconds)
    {
        var (most, time) = effects.GetValueOrDefault((ship, effect.Word));
        effects[(ship, effect.Word)] = (MathF.MaxMagnitude(most, change), time + seconds);
    }

    internal void AddWay(float length) => jump = length > Leap ? length : jump;

    /// <param name="ship">Below 0 for what is none.</param>
    /// <param name="attack">All its shots share its damage.</param>
    internal void AddHit(int ship, int attack, int damage)
    {
        attacks[attack] = attacks.GetValueOrDefault(attack) + damage;
        if (ship >= 0)
        {
            hurt.Add(ship);
        }
    }

    /// <summary>The words and numbers of a text that can be held against what happens.</summary>
    private static HashSet<string> FindClaims(string text) =>
    [
        .. DeviceEffect.All.Select(static effect => effect.Word).Concat([Jumps, Friends, Enemies]).Where(text.Contains),
        .. Amount().Matches(text).Select(static amount => amount.Value),
    ];

    /// <summary>The claims of a text that would tell of all that has happened.</summary>
    /// <param name="withTimes">What works on those who stay near has no time of its own.</param>
    private HashSet<string> FindDeeds(bool withTimes)
    {
        HashSet<string> claims = jump > 0f ? [Jumps] : [];
        foreach (var ((ship, word), (amount, seconds)) in effects)
        {
            claims.UnionWith(ship switch { Friend => [word, Friends], Enemy => [word, Enemies], _ => [word] });
            if (DeviceEffect.IsRate(word))
            {
                claims.Add($"{amount:0}%");
            }

            if (withTimes)
            {
                claims.Add($"{seconds:0} seconds");
            }
        }

        return claims;
    }

    [GeneratedRegex(@"\d+(%| seconds)")]
    private static partial Regex Amount();

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();
}

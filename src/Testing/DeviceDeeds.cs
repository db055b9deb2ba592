using System.Text.RegularExpressions;
using FleetClient.LocalServer;

namespace FleetClient.Testing;

/// <summary>Measured effects of a device, to compare them with its description for players.</summary>
public sealed partial class DeviceDeeds
{
    /// <summary>Indices of the ships: user, friend and enemy in range, friend and enemy out of range.</summary>
    internal const int User = 0, Friend = 1, FarFriend = 2, Enemy = 3, FarEnemy = 4;

    /// <summary>Words for jumps, allies and enemies in English descriptions.</summary>
    private const string Jumps = "Jumps", Allies = "llies", Enemies = "nemies";

    /// <summary>Distance per frame above which a movement counts as a jump.</summary>
    private const float Leap = 20f;

    /// <summary>Tolerance of comparisons, because damage is rounded and a shot may miss.</summary>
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

    /// <summary>Description that players read, with the damage.</summary>
    public string Says => ShowsDamage ? $"{Text} ({details.damage1} to {details.damage2} damage)" : Text;

    /// <summary>
    /// True if the measured effects match the description in type, strength and targets, and the damage and jump distance
    /// match the table.
    /// </summary>
    public bool IsAsSaid => IsToldBy(Text)
        && Number().Matches(Text).Select(static one => one.Value).Order()
            .SequenceEqual(Number().Matches(device.desc["zh"]).Select(static one => one.Value).Order())
        && !effects.Keys.Select(static effect => effect.Ship).Concat(hurt).Any(static ship => ship is FarFriend or FarEnemy)
        && (jump == 0f || MathF.Abs(jump - details.maxShootRange) < Leap)
        && (!ShowsDamage || IsDamageAsSaid);

    private string Text => device.desc["en"];

    private bool ShowsDamage => details.damage2 > 0 && device.display == 1;

    /// <summary>
    /// Damage of the strongest attack. Targets other than ships are destroyed by the first hit, so their damage says little.
    /// </summary>
    private int Damage => attacks.Values.DefaultIfEmpty().Max();

    private bool IsDamageAsSaid => hurt.Count == 0 ? Damage > 0
        : Damage >= details.damage1 * (1 - Slack) && Damage <= details.damage2 * (1 + Slack);

    /// <summary>True if an English text describes exactly the measured effects.</summary>
    public bool IsToldBy(string text) => FindClaims(text).SetEquals(FindDeeds(withTimes: text.Contains(" seconds")));

    /// <summary>Summary of the measured effects in one line.</summary>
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

    /// <param name="ship">Index of the ship; negative for other targets.</param>
    /// <param name="attack">Id of the attack. The damage of all its projectiles is added up.</param>
    internal void AddHit(int ship, int attack, int damage)
    {
        attacks[attack] = attacks.GetValueOrDefault(attack) + damage;
        if (ship >= 0)
        {
            hurt.Add(ship);
        }
    }

    /// <summary>Extracts the words and numbers from a description that can be compared with the measured effects.</summary>
    private static HashSet<string> FindClaims(string text) =>
    [
        .. DeviceEffect.All.Select(static effect => effect.Word).Concat([Jumps, Allies, Enemies]).Where(text.Contains),
        .. Amount().Matches(text).Select(static amount => amount.Value),
    ];

    /// <summary>Returns the words and numbers that a description of all measured effects would contain.</summary>
    /// <param name="withTimes">True to include durations. Effects that last as long as a ship is near have none.</param>
    private HashSet<string> FindDeeds(bool withTimes)
    {
        HashSet<string> claims = jump > 0f ? [Jumps] : [];
        foreach (var ((ship, word), (amount, seconds)) in effects)
        {
            claims.UnionWith(ship switch { Friend => [word, Allies], Enemy => [word, Enemies], _ => [word] });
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

using System.Text.RegularExpressions;
using FleetClient.LocalServer;

namespace FleetClient.Testing;

/// <summary>Measured effects of a device, to compare them with its description for players.</summary>
public sealed partial class DeviceClaims
{
    /// <summary>Indices of the ships: user, friend and enemy in range, friend and enemy out of range.</summary>
    internal const int User = 0, Ally = 1, FarAlly = 2, Enemy = 3, FarEnemy = 4;

    /// <summary>Words for jumps, allies and enemies in English descriptions.</summary>
    private const string Jumps = "Jumps", Allies = "llies", Enemies = "nemies";

    /// <summary>Distance per frame above which a movement counts as a jump.</summary>
    private const float MinJumpDistance = 20f;

    /// <summary>Tolerance of comparisons, because damage is rounded and a shot may miss.</summary>
    private const float Tolerance = 0.1f;

    private static readonly string[] shipNames = ["itself", "friends", "friends out of range", "enemies", "enemies out of range"];

    private readonly FightTables.DeviceRow device;
    private readonly FightTables.DeviceDetailRow details;
    private readonly SortedDictionary<(int Ship, string Word), (float Amount, float Seconds)> effects = [];
    private readonly Dictionary<int, int> damageByAttack = [];
    private readonly SortedSet<int> damagedShips = [];
    private float jumpDistance;

    internal DeviceClaims(FightTables.DeviceRow device) => (this.device, details) = (device, FightTables.Details(device));

    public string Name => device.name["en"];

    /// <summary>Description that players read, with the damage.</summary>
    public string FullText => ShowsDamage ? $"{Text} ({details.damage1} to {details.damage2} damage)" : Text;

    /// <summary>
    /// True if the measured effects match the description in type, strength and targets, and the damage and jump distance
    /// match the table.
    /// </summary>
    public bool IsValid => IsDescribedBy(Text)
        && NumberRegex().Matches(Text).Select(static match => match.Value).Order()
            .SequenceEqual(NumberRegex().Matches(device.desc["zh"]).Select(static match => match.Value).Order())
        && !effects.Keys.Select(static effect => effect.Ship).Concat(damagedShips).Any(static ship => ship is FarAlly or FarEnemy)
        && (jumpDistance == 0f || MathF.Abs(jumpDistance - details.maxShootRange) < MinJumpDistance)
        && (!ShowsDamage || IsDamageValid);

    private string Text => device.desc["en"];

    private bool ShowsDamage => details.damage2 > 0 && device.display == 1;

    /// <summary>
    /// Damage of the strongest attack. Targets other than ships are destroyed by the first hit, so their damage says little.
    /// </summary>
    private int Damage => damageByAttack.Values.DefaultIfEmpty().Max();

    private bool IsDamageValid => damagedShips.Count == 0 ? Damage > 0
        : Damage >= details.damage1 * (1 - Tolerance) && Damage <= details.damage2 * (1 + Tolerance);

    /// <summary>True if an English text describes exactly the measured effects.</summary>
    public bool IsDescribedBy(string text) =>
        FindClaims(text).SetEquals(FindMeasuredClaims(withTimes: text.Contains(" seconds")));

    /// <summary>Summary of the measured effects in one line.</summary>
    public override string ToString()
    {
        var parts = effects.Select(static effect =>
            $"{shipNames[effect.Key.Ship]}: {effect.Key.Word} {effect.Value.Amount:+0;-0} for {effect.Value.Seconds:0} s");
        parts = jumpDistance > 0f ? parts.Append($"jumps {jumpDistance:0}") : parts;
        parts = Damage > 0 ? parts.Append($"{Damage} damage to {string.Join(
            " and ", damagedShips.Select(static ship => shipNames[ship]).DefaultIfEmpty("shots"))}") : parts;
        return string.Join("; ", parts.DefaultIfEmpty("nothing"));
    }

    internal void AddEffect(int ship, DeviceEffect effect, float change, float seconds)
    {
        var (strongest, totalSeconds) = effects.GetValueOrDefault((ship, effect.Word));
        effects[(ship, effect.Word)] = (MathF.MaxMagnitude(strongest, change), totalSeconds + seconds);
    }

    internal void AddMovement(float distance) => jumpDistance = distance > MinJumpDistance ? distance : jumpDistance;

    /// <param name="ship">Index of the ship; negative for other targets.</param>
    /// <param name="attackId">Id of the attack. The damage of all its projectiles is added up.</param>
    internal void AddHit(int ship, int attackId, int damage)
    {
        damageByAttack[attackId] = damageByAttack.GetValueOrDefault(attackId) + damage;
        if (ship >= 0)
        {
            damagedShips.Add(ship);
        }
    }

    /// <summary>Extracts the words and numbers from a description that can be compared with the measured effects.</summary>
    private static HashSet<string> FindClaims(string text) =>
    [
        .. DeviceEffect.All.Select(static effect => effect.Word).Concat([Jumps, Allies, Enemies]).Where(text.Contains),
        .. AmountRegex().Matches(text).Select(static amount => amount.Value),
    ];

    /// <summary>Returns the words and numbers that a description of all measured effects would contain.</summary>
    /// <param name="withTimes">True to include durations. Effects that last as long as a ship is near have none.</param>
    private HashSet<string> FindMeasuredClaims(bool withTimes)
    {
        HashSet<string> claims = jumpDistance > 0f ? [Jumps] : [];
        foreach (var ((ship, word), (amount, seconds)) in effects)
        {
            claims.UnionWith(ship switch { Ally => [word, Allies], Enemy => [word, Enemies], _ => [word] });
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
    private static partial Regex AmountRegex();

    [GeneratedRegex(@"\d+")]
    private static partial Regex NumberRegex();
}

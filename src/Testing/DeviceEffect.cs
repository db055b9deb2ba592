using static FleetClient.AttributeTypeEnum;

namespace FleetClient.Testing;

/// <summary>An effect of devices on ships, other than damage.</summary>
/// <param name="Word">Word for the effect in English descriptions.</param>
/// <param name="Measure">Returns the current strength of the effect on a ship, given the ship that has used the device.</param>
internal sealed record DeviceEffect(string Word, Func<Spaceship, Spaceship, float> Measure)
{
    public static IReadOnlyList<DeviceEffect> All { get; } =
    [
        new("burst of speed", static (ship, _) => ship.GetMaxSpeed()),
        new("cannot jump", static (ship, _) => ship.GetLocalAttribute(ELocalAttributeType.IsSPForbiddenTransition)),
        new("Silences", static (ship, _) => ship.IsDisableNormalDevice() ? 1f : 0f),
        new("Switches off", static (ship, _) => ship.IsDisableAllDevice() ? 1f : 0f),
        new("vanish", static (ship, _) => ship.IsInvisibility() ? 1f : 0f),
        new("nobody else", static (ship, user) => ship.IsRidicule() && ship.GetTargetSP() == user ? 1f : 0f),
        new("accuracy", static (ship, _) => GetPercent(ship, SP_HitRate)),
        new("critical hits", static (ship, _) => GetPercent(ship, SP_Crit)),
        new("less damage", static (ship, _) => Math.Min(
            -GetPercent(ship, SP_BeHurtRate), GetPercent(ship, SP_MaxFreeDamageRate))),
    ];

    /// <summary>True if a description must state the strength of the effect.</summary>
    public static bool IsRate(string word) => word is "accuracy" or "critical hits" or "less damage";

    private static float GetPercent(Spaceship ship, AttributeTypeEnum type) =>
        (LocalServerManager.Instance.GetShip(ship.EntityId)?.GetCurAttribute(type) ?? 0) / 100f;
}

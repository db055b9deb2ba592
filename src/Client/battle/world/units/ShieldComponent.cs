namespace Orv;

/// <summary>Says whether a ship's shield is up.</summary>
public sealed class ShieldComponent : Entity, IAwake
{
    public bool IsShieldEnabled { get; set; }

    /// <summary>The entity id of the shield; 0 when the ship has none.</summary>
    public int ShieldId { get; set; }
}

public static class ShieldComponentSystem
{
    public static void SetShieldEnabled(this ShieldComponent self, bool enabled) => self.IsShieldEnabled = enabled;
}

namespace Orv;

/// <summary>State of a ship's shield.</summary>
public sealed class ShieldComponent : Entity, IAwake
{
    public bool IsShieldEnabled { get; set; }

    /// <summary>Entity id of the shield; 0 if the ship has none.</summary>
    public int ShieldId { get; set; }
}

public static class ShieldComponentSystem
{
    public static void SetShieldEnabled(this ShieldComponent self, bool enabled) => self.IsShieldEnabled = enabled;
}

namespace FleetClient;

/// <summary>A device that a ship uses by itself.</summary>
public sealed class NormalDevice(int entityId, Spaceship ownerSP, DeviceRData deviceRData)
    : SPBaseDevice(entityId, ownerSP, deviceRData)
{
    public bool CanTrigger() => false;

    /// <summary>Asks to fire at a target that its muzzles see.</summary>
    public void Trigger()
    {
    }

    /// <summary>Asks to lay a mine.</summary>
    public void Trigger2()
    {
    }

    /// <summary>Seconds that a muzzle needs after it.</summary>
    public float CalMuzzleCD() => 0;
}

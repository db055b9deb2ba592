namespace FleetClient;

/// <summary>Fights in the place of the player: chooses whom a ship fights and how it moves, and uses its devices.</summary>
public sealed class AICtrl(Spaceship ownerSP)
{
    private readonly AIEntity aiEntity = new(ownerSP);

    /// <summary>The player leaves this ship's tactical devices to it.</summary>
    public bool IsAutoTriggerTacticalDevice { get; set; } =
        ownerSP.IsHaveCaptain() && BattleUtil.GetIsAutoTriggerTacticalDevice(ownerSP.SpaceshipRData.m_uid);

    public void SetEnable(bool isEnable) => aiEntity.SetEnable(isEnable);

    public void Reset() => aiEntity.Reset();

    public void Destroy()
    {
        aiEntity.Destory();
        IsAutoTriggerTacticalDevice = false;
    }
}

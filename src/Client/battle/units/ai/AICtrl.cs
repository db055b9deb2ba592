namespace FleetClient;

/// <summary>AI of a ship: chooses targets, moves the ship and uses its devices.</summary>
public sealed class AICtrl(Spaceship ownerSP)
{
    private readonly AIEntity aiEntity = new(ownerSP);

    /// <summary>
    /// True if the AI may use the ship's tactical devices. False in replays, which don't contain the setting of that time.
    /// </summary>
    public bool IsAutoTriggerTacticalDevice { get; set; } =
        ownerSP.IsHaveCaptain() && !BattleRDataManager.Instance.IsLOGMode
        && BattleUtil.GetIsAutoTriggerTacticalDevice(ownerSP.SpaceshipRData.m_uid);

    public void SetEnable(bool isEnable) => aiEntity.SetEnable(isEnable);

    public void Reset() => aiEntity.Reset();

    public void Destroy()
    {
        aiEntity.Destory();
        IsAutoTriggerTacticalDevice = false;
    }
}

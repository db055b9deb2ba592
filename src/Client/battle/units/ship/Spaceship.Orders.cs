namespace FleetClient;

// What the player and the computer want of it.
public sealed partial class Spaceship
{
    public void SetBattleStyleType(BattleStyleTypeEnum type)
    {
    }

    public BattleStyleTypeEnum GetBattleStyleType() => BattleStyleTypeEnum.None;

    public void SetEngineControlState(EngineControlStateEnum state)
    {
    }

    public EngineControlStateEnum GetEngineControlState() => EngineControlStateEnum.None;

    /// <summary>Ends whatever the player was about to do with it.</summary>
    public void ClearMoreOper()
    {
    }

    /// <summary>Whether the computer flies it.</summary>
    public void SetAIEnable(bool isEnable)
    {
    }

    /// <summary>Whether it uses its tactical devices by itself.</summary>
    public bool GetIsAutoTriggerTacticalDevice() => false;

    public void SetIsAutoTriggerTacticalDevice(bool value)
    {
    }
}

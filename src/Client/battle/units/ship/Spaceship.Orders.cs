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
}

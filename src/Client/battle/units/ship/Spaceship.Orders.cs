namespace FleetClient;

// What the player and the computer want of it.
public sealed partial class Spaceship
{
    private readonly SPCommandComp? commandComp;

    public void SetBattleStyleType(BattleStyleTypeEnum type) => commandComp?.SetBattleStyleType(type);

    public BattleStyleTypeEnum GetBattleStyleType() => commandComp?.BattleStyleType ?? BattleStyleTypeEnum.None;

    public void SetEngineControlState(EngineControlStateEnum state) => commandComp?.SetEngineControlState(state);

    public EngineControlStateEnum GetEngineControlState() =>
        commandComp?.EngineControlState ?? EngineControlStateEnum.None;

    /// <summary>Ends whatever the player was about to do with it.</summary>
    public void ClearMoreOper()
    {
        LiveEngine?.MovePath.ClearPathPoints();
        HideSTHPointer();
        ShowOrHideSTHLine(false);
        ShowOrHideSTHRange(false, 0f);
        ShowOrHideThrusterEffect(false, "");
    }
}

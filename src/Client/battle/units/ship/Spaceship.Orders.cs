namespace FleetClient;

// Standing orders from the player and the AI.
public sealed partial class Spaceship
{
    private readonly SPCommandComp? commandComp;

    /// <summary>Orders the ship to fight in this style, even if it waits somewhere.</summary>
    public void SetBattleStyleType(BattleStyleTypeEnum type)
    {
        LiveEngine?.MovePath.IsWaiting = false;
        commandComp?.SetBattleStyleType(type);
    }

    public BattleStyleTypeEnum GetBattleStyleType() => commandComp?.BattleStyleType ?? BattleStyleTypeEnum.None;

    public void SetEngineControlState(EngineControlStateEnum state) => commandComp?.SetEngineControlState(state);

    public EngineControlStateEnum GetEngineControlState() =>
        commandComp?.EngineControlState ?? EngineControlStateEnum.None;

    /// <summary>Deletes the ship's path and hides all aiming indicators.</summary>
    public void ClearMoreOper()
    {
        LiveEngine?.MovePath.ClearPathPoints();
        HideSTHPointer();
        ShowOrHideSTHLine(false);
        ShowOrHideSTHRange(false, 0f);
        ShowOrHideThrusterEffect(false, "");
    }
}

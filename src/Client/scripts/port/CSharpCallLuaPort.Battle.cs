namespace FleetClient;

// Script functions for battles: settings, events and the arena.
public sealed partial class CSharpCallLuaPort
{
    public bool IsOpenLens() => port?.IsOpenLens() ?? false;

    public bool IsOpenAction() => port?.IsOpenAction() ?? false;

    /// <summary>True if battles start with a preparation stage.</summary>
    public bool IsOpenEmbattle() => port?.IsOpenEmbattle() ?? true;

    public BattleCameraShakeParam? GetBattleCameraShakeParam() =>
        port?.GetBattleCameraShakeParam();

    public float GetBattleSelectSPRadius() => port?.GetBattleSelectSPRadius() ?? 0f;

    public float GetBattleCameraRotationParam() => port?.GetBattleCameraRotationParam() ?? 0f;

    public float GetBattleCameraZoomMin() => port?.GetBattleCameraZoomMin() ?? 0f;

    public float GetBattleCameraZoomMax() => port?.GetBattleCameraZoomMax() ?? 0f;

    public void FightReplayOver() => port?.FightReplayOver();

    /// <summary>True while the beginner tutorial is running.</summary>
    public bool IsMainGuide() => port?.IsMainGuide() ?? false;

    public string? GetOnlineArenaLvName(int levelId) => port?.GetOnlineArenaLvName(levelId);

    /// <summary>Returns the game mode of an event.</summary>
    public int GetEventLogicType(long eventId) => port?.GetEventLogicType(eventId) ?? 0;
}

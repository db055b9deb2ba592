namespace FleetClient;

// Battles.
public sealed partial class CSharpCallLuaPort
{
    public bool IsOpenLens() => m_cSharpCallLuaInterface?.IsOpenLens() ?? false;

    public bool IsOpenAction() => m_cSharpCallLuaInterface?.IsOpenAction() ?? false;

    /// <summary>Whether a battle shows its stage of preparation.</summary>
    public bool IsOpenEmbattle() => m_cSharpCallLuaInterface?.IsOpenEmbattle() ?? true;

    public BattleCameraShakeParam? GetBattleCameraShakeParam() =>
        m_cSharpCallLuaInterface?.GetBattleCameraShakeParam();

    public float GetBattleSelectSPRadius() => m_cSharpCallLuaInterface?.GetBattleSelectSPRadius() ?? 0f;

    public float GetBattleCameraRotationParam() => m_cSharpCallLuaInterface?.GetBattleCameraRotationParam() ?? 0f;

    public float GetBattleCameraZoomMin() => m_cSharpCallLuaInterface?.GetBattleCameraZoomMin() ?? 0f;

    public float GetBattleCameraZoomMax() => m_cSharpCallLuaInterface?.GetBattleCameraZoomMax() ?? 0f;

    public void FightReplayOver() => m_cSharpCallLuaInterface?.FightReplayOver();

    /// <summary>Whether the first lessons run.</summary>
    public bool IsMainGuide() => m_cSharpCallLuaInterface?.IsMainGuide() ?? false;

    public string? GetOnlineArenaLvName(int levelId) => m_cSharpCallLuaInterface?.GetOnlineArenaLvName(levelId);

    /// <summary>The kind of play that an event is.</summary>
    public int GetEventLogicType(long eventId) => m_cSharpCallLuaInterface?.GetEventLogicType(eventId) ?? 0;
}

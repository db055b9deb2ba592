namespace FleetClient;

/// <summary>What the HUD tells itself. All else that happens in a battle is in <see cref="BattleEvents"/>.</summary>
public static class HUDEvents
{
    /// <summary>A damage number begins (false) or ends.</summary>
    public static readonly EventId<bool, BaseDamageMsgItem> NumberEnded = new(EventIdDefine.Battle_DamageMsg_Is_Finish);

    /// <summary>Whether a damage number goes on adding up.</summary>
    public static readonly EventId<bool, BaseDamageMsgItem> NumberAddsUp = new(EventIdDefine.Battle_DamageMsg_Is_Multi);

    /// <summary>A note begins (false) or ends.</summary>
    public static readonly EventId<bool, BaseBattleNotes> NoteEnded = new(EventIdDefine.Battle_Note_Is_Finish);
}

namespace FleetClient;

/// <summary>Events between parts of the HUD. <see cref="BattleEvents"/> has all other events of a battle.</summary>
public static class HUDEvents
{
    /// <summary>Raised when a damage number starts (false) or ends (true).</summary>
    public static readonly EventId<bool, BaseDamageMsgItem> NumberEnded = new(EventIdDefine.Battle_DamageMsg_Is_Finish);

    /// <summary>Raised when a damage number starts (true) or stops (false) adding up further hits.</summary>
    public static readonly EventId<bool, BaseDamageMsgItem> NumberAddsUp = new(EventIdDefine.Battle_DamageMsg_Is_Multi);

    /// <summary>Raised when a battle note starts (false) or ends (true).</summary>
    public static readonly EventId<bool, BaseBattleNotes> NoteEnded = new(EventIdDefine.Battle_Note_Is_Finish);
}

namespace FleetClient;

/// <summary>Help has come.</summary>
public sealed class SupportNotes : BaseBattleNotes
{
    public override BattleNoteTypeEnum NoteType => BattleNoteTypeEnum.Support;

    public override float GetAddGapValue() => 120f;
}

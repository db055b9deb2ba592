namespace FleetClient;

/// <summary>Note that friendly reinforcements have arrived.</summary>
public sealed class SupportNotes : BaseBattleNotes
{
    public override BattleNoteTypeEnum NoteType => BattleNoteTypeEnum.Support;

    public override float GetAddGapValue() => 120f;
}

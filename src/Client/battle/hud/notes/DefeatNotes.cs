namespace FleetClient;

/// <summary>A ship is lost.</summary>
public sealed class DefeatNotes : BaseBattleNotes
{
    public override BattleNoteTypeEnum NoteType => BattleNoteTypeEnum.Defeat;

    public override float GetAddGapValue() => 40f;
}

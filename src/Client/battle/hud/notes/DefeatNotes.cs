namespace FleetClient;

/// <summary>Note that a ship was destroyed.</summary>
public sealed class DefeatNotes : BaseBattleNotes
{
    public override BattleNoteTypeEnum NoteType => BattleNoteTypeEnum.Defeat;

    public override float GetAddGapValue() => 40f;
}

namespace FleetClient;

/// <summary>More enemies have come.</summary>
public sealed class NewEnemyNotes : BaseBattleNotes
{
    public override BattleNoteTypeEnum NoteType => BattleNoteTypeEnum.NewEnemy;

    /// <param name="textValue">Without one it says so in general.</param>
    public override void Init(string? textValue) => base.Init(
        string.IsNullOrEmpty(textValue) ? LanguageManager.Instance.GetText(TextIdDefine.Id_NewEnemyNotes_Text_0) : textValue);

    public override float GetAddGapValue() => 120f;
}

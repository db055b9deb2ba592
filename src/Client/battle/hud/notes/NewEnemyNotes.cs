namespace FleetClient;

/// <summary>Note that enemy reinforcements have arrived.</summary>
public sealed class NewEnemyNotes : BaseBattleNotes
{
    public override BattleNoteTypeEnum NoteType => BattleNoteTypeEnum.NewEnemy;

    /// <param name="textValue">Null or empty for a general text.</param>
    public override void Init(string? textValue) => base.Init(
        string.IsNullOrEmpty(textValue) ? LanguageManager.Instance.GetText(TextIdDefine.Id_NewEnemyNotes_Text_0) : textValue);

    public override float GetAddGapValue() => 120f;
}

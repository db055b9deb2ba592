namespace Orv;

// Unsaved changes of designers in the skill test.
public static partial class XPlayUtility
{
    /// <summary>
    /// Contents of changed files by project path. Used instead of the saved assets, but only in the skill test.
    /// </summary>
    public static Dictionary<string, string> Drafts { get; } = [];

    /// <summary>True if a skill with this id exists.</summary>
    public static bool HasSkill(int skillId) =>
        PathDefine.GetSkillDataPath(skillId) is var path && (FindDraft(path) is not null || vorpack.Asset.IsAssetExist(path));

    private static string? FindDraft(string path) =>
        MonoBridge.Instance.IsSkillEditorMode ? Drafts.GetValueOrDefault(path) : null;
}

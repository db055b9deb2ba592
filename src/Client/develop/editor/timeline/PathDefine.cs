namespace XPlay;

/// <summary>Project paths of skill and model files.</summary>
public static class PathDefine
{
    /// <summary>Folder of the skill timelines and emitters.</summary>
    public const string SkillDataPath = "Assets/Res/Data/Skill/";

    public const string RoleDataPath = "Assets/Res/Data/Role/";

    /// <summary>Folder of cut scenes that serve as templates for new skills.</summary>
    public const string SkillTemplatePath = "Assets/Res/SkillTemplate/";

    /// <summary>Folder of animations that are only used to test skills.</summary>
    public const string TestAnimationPath = "Assets/Res/Model/TestAnimation/";
}

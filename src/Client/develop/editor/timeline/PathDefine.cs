namespace XPlay;

/// <summary>Where the files of skills and models lie, as project paths.</summary>
public static class PathDefine
{
    /// <summary>Timelines and emitters.</summary>
    public const string SkillDataPath = "Assets/Res/Data/Skill/";

    public const string RoleDataPath = "Assets/Res/Data/Role/";

    /// <summary>Cut scenes that skills are built from.</summary>
    public const string SkillTemplatePath = "Assets/Res/SkillTemplate/";

    /// <summary>Animations to try skills with.</summary>
    public const string TestAnimationPath = "Assets/Res/Model/TestAnimation/";
}

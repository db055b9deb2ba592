namespace XPlay;

/// <summary>Project paths of skill and model files.</summary>
public static class PathDefine
{
    /// <summary>Skill timelines and emitters.</summary>
    public const string SkillDataPath = "Assets/Res/Data/Skill/";

    public const string RoleDataPath = "Assets/Res/Data/Role/";

    /// <summary>Cut scenes used as templates for skills.</summary>
    public const string SkillTemplatePath = "Assets/Res/SkillTemplate/";

    /// <summary>Animations for testing skills.</summary>
    public const string TestAnimationPath = "Assets/Res/Model/TestAnimation/";
}

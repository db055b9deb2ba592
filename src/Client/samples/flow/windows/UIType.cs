/*
 * Names of window types, for use as the uiType keys of UIComponent and UIEventComponent.
 */
namespace Orv;

public static class UIType
{
    public const string Root = "Root";
    public const string UILoading = "UILoading";
    public const string UILogin = "UILogin";
    public const string UILobby = "UILobby";
    public const string UIHelp = "UIHelp";
    public const string UISkillTest = "UISkillTest";
}
